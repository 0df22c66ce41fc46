#pragma once

#include <string>
#include <string_view>

#include "engine/data/Json.h"

namespace Quorvane::Common {

// How the common library turns records into JSON and back. An implementation chooses the converters.
class IJsonSerializer {
public:
    virtual ~IJsonSerializer() = default;

    template <class T>
    T Deserialize(std::string_view json) const {
        return engine::fromJson<T>(json, GetConverters());
    }
    template <class T>
    std::string Serialize(const T& value) const {
        return engine::toJson(value, GetConverters());
    }

protected:
    virtual const engine::Converters& GetConverters() const = 0;
};

// Plain records, without any converter.
class DefaultJsonSerializer : public IJsonSerializer {
protected:
    const engine::Converters& GetConverters() const override {
        static const engine::Converters none;
        return none;
    }
};

}  // namespace Quorvane::Common
