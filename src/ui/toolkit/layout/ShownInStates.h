#pragma once

#include <string>

#include "engine/core/Object.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

class GameController;

// Fades its object's canvas group in where it belongs and hides it elsewhere. Whatever moves below it goes
// on. For parts of overlays, which are there in every state.
class ShownInStates : public engine::Component {
public:
    std::string only, except;  // names of states, with spaces between them

    REFLECT(ShownInStates, only, except);

    void enabled() override;

private:
    bool BelongsHere() const;

    engine::Inject<GameController> gameController_;
};

}  // namespace Quorvane::KVT
