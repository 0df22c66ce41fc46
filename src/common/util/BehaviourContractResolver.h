#pragma once

#include "engine/data/Converters.h"

namespace Quorvane::Common {

// Writes a component as JSON without what every component has, whatever its class lists:
//
//     std::string text = engine::toJson(component, BehaviourContractResolver::Instance());
class BehaviourContractResolver : public engine::Converters {
public:
    static const BehaviourContractResolver& Instance();

private:
    BehaviourContractResolver();
};

}  // namespace Quorvane::Common
