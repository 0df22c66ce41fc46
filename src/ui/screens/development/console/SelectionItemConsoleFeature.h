#pragma once

#include "ui/screens/development/grid/SelectionItemEngineFeature.h"

namespace Quorvane::KVT {

// A part that a console can have: one of an engine's, at a far higher price. Those of the last console are
// chosen from the start, and always one for graphics.
class SelectionItemConsoleFeature final : public SelectionItemEngineFeature {
protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& part, const std::any& setContentParams) override;
    double GetPrice(const ResearchItem& part) const override;
};

}  // namespace Quorvane::KVT
