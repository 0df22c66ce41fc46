#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelStats.h"

namespace Quorvane::KVT {

// The status bar: date, cash and fans.
class PanelStats : public AbstractKVTPanel, public views::PanelStats {
public:
    // Makes room for the close button of the screen that shows.
    void SetIsOffsetForCloseButton(bool isOffset) { isOffsetForCloseButton_ = isOffset; }
    void ShakeCashWidget() {}  // the company lacks the money for something
    bool IsOffsetForCloseButton() const { return isOffsetForCloseButton_; }

private:
    bool isOffsetForCloseButton_ = false;
};

}  // namespace Quorvane::KVT
