/*
 * Collects experience gains per character and, when a countdown runs out, plays them all on the
 * nameplates at once.
 */
#include "field/info/ExpTargetList.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "field/FieldResource.h"

#include <algorithm>
#include <utility>

namespace game {

void ExpTargetList::AddTarget(const ExpTarget& target) {
    // A later gain for the same character replaces the waiting one entirely, including its
    // starting values.
    const auto known = std::ranges::find(_targets, target.characterId, &ExpTarget::characterId);
    if (known != _targets.end())
        *known = target;
    else
        _targets.push_back(target);
}

void ExpTargetList::Update(float deltaTime, ExpNameplates& nameplates, const CharacterManager& characterManager,
                           const FieldResource& fieldResource) {
    // Fires once, on the frame that crosses zero: 0.1 minus 0.2 gives -0.1, and later frames stop
    // at the first test.
    if (_wait <= 0 || (_wait -= deltaTime) > 0)
        return;
    // The list is emptied before the loop, so no gain is shown twice.
    for (const ExpTarget& target : std::exchange(_targets, {})) {
        nameplates.showExpStart(target.characterId, target.prevBaseLevel, target.nextBaseLevel, target.prevBaseExp,
                                target.nextBaseExp, target.prevBaseNextExp, target.nextBaseNextExp);
        SoundManager::PlaySE(SoundConstant::SE_UI_LEVELGAUGE_GROW);
        if (target.prevBaseLevel == target.nextBaseLevel)
            continue;
        nameplates.showBaseLevelUp(target.characterId);
        // A character who has left gets no effect or level-up sound.
        if (const auto character = characterManager.GetUserById(target.characterId)) {
            FieldResource::PlayEffect(fieldResource.jobLevelUpEffectResource, character->GetTransform());
            SoundManager::PlaySE(SoundConstant::SE_BTL_LEVELUP);
        }
    }
}

} // namespace game
