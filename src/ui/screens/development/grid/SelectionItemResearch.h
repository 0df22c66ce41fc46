#pragma once

#include "ui/screens/development/grid/AbstractSelectionItemResearch.h"

namespace Quorvane::KVT {

// Something to research, or the entry that leads to the list of topics.
class SelectionItemResearch final : public AbstractSelectionItemResearch {
public:
    bool IsNewTopic() const;

protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& item, const std::any& setContentParams) override;
};

}  // namespace Quorvane::KVT
