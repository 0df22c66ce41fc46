#include "model/persistence/SaveDataCharacter.h"
#include "app/helpers/KVTExtensions.h"
#include "model/persistence/Serializers.h"
#include "model/ports/ICharacterView.h"

namespace Quorvane::KVT {

SaveDataCharacter Character::save() {
    SaveDataCharacter data;
    data.boostLevel = boostLevel;
    data.boostRechargeProgress = boostRechargeProgress;
    data.bugFixingDelta = bugFixingDelta;
    data.relaxDelta = relaxDelta;
    data.slot = slot;
    data.contractProgress = contractProgress;
    data.currentAnimation = currentAnimation;
    data.currentFeature = currentFeature;
    data.dF = designFactor;
    data.dLeft = dLeft;
    data.efficiency = efficiency;
    data.engineProgress = engineProgress;
    data.experience = experience;
    data.flags = flags;
    data.id = id;
    data.maxBoostLevel = maxBoostLevel;
    data.name = name;
    data.nextAnimation = nextAnimation;
    data.onFire = onFire;
    data.qualityF = qualityFactor;
    data.researchF = researchFactor;
    data.rLeft = rLeft;
    data.salary = salary;
    data.sex = sex;
    data.speedF = speedFactor;
    data.state = state;
    data.tF = technologyFactor;
    data.tLeft = tLeft;
    data.visual = madeOverlay().saveState();
    data.working = working;
    data.spawnedPoints = KVTExtensions::map(spawnedPoints, &SpawnedPointsSerializer::save);
    return data;
}

std::shared_ptr<Character> Character::load(const SaveDataCharacter& data) {
    const auto member = std::make_shared<Character>();
    member->boostLevel = data.boostLevel;
    member->boostRechargeProgress = data.boostRechargeProgress;
    member->bugFixingDelta = data.bugFixingDelta;
    member->relaxDelta = data.relaxDelta;
    member->slot = data.slot;
    member->contractProgress = data.contractProgress;
    member->currentAnimation = data.currentAnimation;
    member->currentFeature = data.currentFeature;
    member->designFactor = data.dF;
    member->dLeft = data.dLeft;
    member->efficiency = data.efficiency;
    member->engineProgress = data.engineProgress;
    member->experience = data.experience;
    member->flags = data.flags;
    member->id = data.id;
    member->maxBoostLevel = data.maxBoostLevel;
    member->name = data.name;
    member->nextAnimation = data.nextAnimation;
    member->onFire = data.onFire;
    member->qualityFactor = data.qualityF;
    member->researchFactor = data.researchF;
    member->rLeft = data.rLeft;
    member->salary = data.salary;
    member->sex = data.sex;
    member->speedFactor = data.speedF;
    member->state = data.state;
    member->technologyFactor = data.tF;
    member->tLeft = data.tLeft;
    member->visualData = data.visual;
    member->working = data.working;
    member->spawnedPoints = KVTExtensions::map(data.spawnedPoints, &SpawnedPointsSerializer::load);
    member->Initialize();
    return member;
}

}  // namespace Quorvane::KVT
