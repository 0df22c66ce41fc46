#pragma once

#include <memory>

#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemApplicant.h"

namespace Quorvane::KVT {

struct ApplicantData;

// Somebody who would like to work for the company.
class SelectionItemApplicant final : public AbstractSelectionItem<std::shared_ptr<ApplicantData>>,
                                     public views::SelectionItemApplicant {
protected:
    void OnSetContent(const std::shared_ptr<ApplicantData>& applicant,
                      const std::any& setContentParams) override;
};

}  // namespace Quorvane::KVT
