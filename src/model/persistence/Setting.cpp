#include "model/persistence/Setting.h"

#include <type_traits>

#include "engine/data/ParseText.h"
#include "model/persistence/DataStore.h"

namespace Quorvane::KVT {

template <class T>
const T& Setting<T>::operator()() {
    if (value_) return *value_;
    const std::string text = dataStore_->getValue(key_).value_or("");
    if (text.empty()) {
        set(default_);
    } else if constexpr (std::is_same_v<T, bool>) {
        value_ = text == "True";
    } else {
        value_ = default_;
        engine::parseText(text, *value_);
    }
    return *value_;
}

template <class T>
void Setting<T>::set(const T& value) {
    dataStore_->setValue(key_, value);
    value_ = value;
}

template class Setting<bool>;
template class Setting<int>;
template class Setting<float>;
template class Setting<std::string>;

}  // namespace Quorvane::KVT
