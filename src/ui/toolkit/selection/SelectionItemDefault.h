#pragma once

#include "engine/ui/Label.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemDefault.h"

namespace Quorvane::KVT {

// An entry that is only a text.
class SelectionItemDefault final : public AbstractSelectionItem<std::string>,
                                   public views::SelectionItemDefault {
public:
    const std::string& ToString() const { return Content(); }

protected:
    void OnAwake() override { text->text.clear(); }
    void OnSetContent(const std::string& content, const std::any&) override { text->text = content; }
};

}  // namespace Quorvane::KVT
