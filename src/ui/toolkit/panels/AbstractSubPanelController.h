#pragma once

#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Event.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"

namespace Quorvane::KVT {

// Shows one part of a screen at a time and writes the screen's title from it.
class AbstractSubPanelController {
public:
    using SubPanels = std::vector<engine::Ref<AbstractSubPanel>>;

    virtual ~AbstractSubPanelController() = default;

    void Initialize(const SubPanels& subPanels, engine::Component& panelRoot);
    void ChangeToSubPanel(AbstractSubPanel* subPanel, int entryId);
    void ChangeToStart() { ChangeToSubPanel(subPanelStart_.get(), subPanelEntryId_); }

    AbstractSubPanel* CurrentSubPanel() const { return currentSubPanel_.get(); }
    bool GetIsInStartPanel() const;
    SubPanels GetSubPanels(bool includeStartPanel) const;
    engine::Event<AbstractSubPanelController&> OnSubPanelChanged;

protected:
    virtual void OnInitialize(const SubPanels&) {}
    virtual void OnChangeSubPanel();

    SubPanels subPanels_;
    static inline const Common::Logger log_{"Quorvane.KVT.AbstractSubPanelController"};

private:
    void FindStart();

    engine::Ref<engine::Component> panelRoot_;
    engine::Ref<AbstractSubPanel> subPanelStart_, currentSubPanel_;
    int subPanelEntryId_ = 0;
};

class ControllerForSubMenus final : public AbstractSubPanelController {};

// Its parts follow one another.
class ControllerForPages final : public AbstractSubPanelController {
public:
    void ChangeToNextPage();
    bool IsFinalPage() const;
    int PageId() const { return pageId_; }

protected:
    void OnInitialize(const SubPanels&) override { pageId_ = 0; }
    void OnChangeSubPanel() override;

private:
    int pageId_ = 0;
};

}  // namespace Quorvane::KVT
