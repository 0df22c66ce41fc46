#include "model/persistence/SaveDataCharacter.h"

#include "app/helpers/KVTExtensions.h"
#include "model/persistence/SaveCopy.h"
#include "model/persistence/Serializers.h"
#include "model/ports/ICharacterView.h"

namespace Quorvane::KVT {

template <class Owner, class Data, class Copy>
static void copyMember(Owner& member, Data& data, Copy copy) {
    copy(member.boostLevel, data.boostLevel);
    copy(member.boostRechargeProgress, data.boostRechargeProgress);
    copy(member.bugFixingDelta, data.bugFixingDelta);
    copy(member.relaxDelta, data.relaxDelta);
    copy(member.slot, data.slot);
    copy(member.contractProgress, data.contractProgress);
    copy(member.currentAnimation, data.currentAnimation);
    copy(member.currentFeature, data.currentFeature);
    copy(member.designFactor, data.dF);
    copy(member.dLeft, data.dLeft);
    copy(member.efficiency, data.efficiency);
    copy(member.engineProgress, data.engineProgress);
    copy(member.experience, data.experience);
    copy(member.flags, data.flags);
    copy(member.id, data.id);
    copy(member.maxBoostLevel, data.maxBoostLevel);
    copy(member.name, data.name);
    copy(member.nextAnimation, data.nextAnimation);
    copy(member.onFire, data.onFire);
    copy(member.qualityFactor, data.qualityF);
    copy(member.researchFactor, data.researchF);
    copy(member.rLeft, data.rLeft);
    copy(member.salary, data.salary);
    copy(member.sex, data.sex);
    copy(member.speedFactor, data.speedF);
    copy(member.state, data.state);
    copy(member.technologyFactor, data.tF);
    copy(member.tLeft, data.tLeft);
    copy(member.working, data.working);
}

SaveDataCharacter Character::save() {
    SaveDataCharacter data;
    copyMember(*this, data, intoSave);
    data.visual = madeOverlay().saveState();
    data.spawnedPoints = KVTExtensions::map(spawnedPoints, &SpawnedPointsSerializer::save);
    return data;
}

std::shared_ptr<Character> Character::load(const SaveDataCharacter& data) {
    const auto member = std::make_shared<Character>();
    copyMember(*member, data, fromSave);
    member->visualData = data.visual;
    member->spawnedPoints = KVTExtensions::map(data.spawnedPoints, &SpawnedPointsSerializer::load);
    member->Initialize();
    return member;
}

}  // namespace Quorvane::KVT
