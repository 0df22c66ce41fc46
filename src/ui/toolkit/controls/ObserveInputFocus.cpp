#include "ui/toolkit/controls/ObserveInputFocus.h"

#include "engine/ui/TextField.h"
#include "model/Date.h"

namespace Quorvane::KVT {

void ObserveInputFocus::awake() {
    object().get<engine::TextField>()->editingBegan.add<&ObserveInputFocus::OnSelect>(this);
}
void ObserveInputFocus::OnSelect() { lastFocus_ = Date::now(); }

void ObserveInputFocus::update() {
    if (object().get<engine::TextField>()->isFocused()) onFocusTimer((Date::now() - lastFocus_) / 1000);
}

}  // namespace Quorvane::KVT
