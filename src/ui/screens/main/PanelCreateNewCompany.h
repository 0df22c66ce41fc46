#pragma once

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelCreateNewCompany.h"

namespace Quorvane::KVT {

// Founds a company: its name, its founder and how long the career lasts.
class PanelCreateNewCompany : public AbstractKVTPanel, public views::PanelCreateNewCompany {};

}  // namespace Quorvane::KVT
