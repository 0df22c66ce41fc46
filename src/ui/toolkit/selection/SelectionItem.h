#pragma once

#include <any>
#include <functional>
#include <string>

#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

// Lets an item override its list's rule on whether a second tap deselects it.
enum class ToggleModeOverride { Disabled, OverrideToTrue, OverrideToFalse };

// An item of a list. Items are pooled: SetUp runs before each use.
class SelectionItem : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<KVTButtonContainer> button;  // default: the first one among the children

    REFLECT(SelectionItem, button);

    std::function<void(SelectionItem&)> OnItemClickedCallback;

    bool IsSelected() const { return isSelected_; }
    void SetIsSelected(bool isSelected);
    void SetIsInteractable(bool isInteractable);  // only changes the looks; clicks still arrive
    void SetActive(bool isActive) { object().setActive(isActive); }
    virtual bool IsSelectable() { return true; }
    void OnItemClicked();  // also by code, for what is chosen at first

    bool Toggles(bool listToggles) const;
    const std::string& MultiSelectionGroup() const { return multiSelectionGroup; }

    void SetUp();
    void awake() override {
        if (!isSetUp_) SetUp();  // a hidden page may be filled before it first shows
    }
    void enabled() override { SetAnimatorSelected(); }

protected:
    virtual void OnAwake() {}
    virtual void OnSetSelected(bool) {}

    KVTButtonContainer* Button() { return Cached(button); }

    ToggleModeOverride toggleModeOverride = ToggleModeOverride::Disabled;
    std::string multiSelectionGroup;

private:
    void SetAnimatorSelected();

    bool isSelected_ = false, isSetUp_ = false;
};

// An item that shows a value.
template <class ContentType>
class AbstractSelectionItem : public SelectionItem {
public:
    const ContentType& Content() const { return content_; }
    void SetContent(const ContentType& content, const std::any& setContentParams) {
        content_ = content;
        OnSetContent(content, setContentParams);
    }

protected:
    virtual void OnSetContent(const ContentType& content, const std::any& setContentParams) = 0;

private:
    ContentType content_{};
};

}  // namespace Quorvane::KVT
