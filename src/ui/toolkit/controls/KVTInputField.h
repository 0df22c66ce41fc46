#pragma once

#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/ui/TextField.h"

namespace Quorvane::KVT {

// A text field that is cleared whenever editing begins, and gets its text back if nothing was typed.
class KVTInputField : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<engine::TextField> inputField;

    REFLECT(KVTInputField, inputField);

    void awake() override {
        Cached(inputField)->editingBegan.add<&KVTInputField::StartEdit>(this);
        inputField->editingEnded.add<&KVTInputField::EndEdit>(this);
    }

private:
    void StartEdit() {
        textOnSelect_ = inputField->text();
        inputField->setText({});
    }
    void EndEdit(const std::string& value) {
        if (value.empty()) inputField->setText(textOnSelect_);
    }

    std::string textOnSelect_;
};

}  // namespace Quorvane::KVT
