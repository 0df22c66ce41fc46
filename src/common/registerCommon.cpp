/*
 * Hands the registry an adder built from the caller's services and types, then registers the label
 * together with TextLocalizerRichText.
 */
#include "common/registerCommon.h"

#include "common/controller/AddComponents.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "registry/common.h"

namespace Quorvane::Common {

void registerCommon(engine::Services& services, engine::ComponentTypes& types) {
    registry::common(AddComponents{services, types});
    types.add<engine::Label, TextLocalizerRichText>("Label");
}

}  // namespace Quorvane::Common
