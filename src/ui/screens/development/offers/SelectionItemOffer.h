#pragma once

#include <string>

#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemOffer.h"

namespace Quorvane::KVT {

// Something that the company can take: a campaign, a booth, a project of a laboratory.
struct Offer {
    std::size_t number = 0;  // in the list that it comes from
    std::string name, description;
    const engine::Picture* picture = nullptr;
    double cost = 0;
    std::string size = {};  // instead of a cost

    bool operator==(const Offer&) const = default;
};

class SelectionItemOffer final : public AbstractSelectionItem<Offer>, public views::SelectionItemOffer {
public:
    bool IsSelectable() override;  // what the company can afford

protected:
    void OnSetContent(const Offer& offer, const std::any& setContentParams) override;
};

}  // namespace Quorvane::KVT
