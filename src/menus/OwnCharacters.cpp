/*
 * Recalculates the parameters of the player's own characters from the save data, then carries the
 * new maximum hit points over to those present in the field.
 */
#include "menus/OwnCharacters.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldContext.h"

#include <ranges>

namespace game {

// The partner counts first, since the player's numbers depend on the partner's.
void RenewOwnCharacters(const FieldContext& context) {
    for (const CharacterData& own : std::views::reverse(context.saveData->characterDatas)) {
        // Characters without a status have nothing to calculate.
        if (!own.status)
            continue;
        own.status->CalculateParameterAll(*context.masterDatas, *context.saveData, context.userData->inventory,
                                          *context.gameConfigData);
        // Null if the character isn't in the field; its status is still up to date then.
        if (const auto character = context.characterManager->GetUserById(own.id)) {
            character->maxHitPoint = own.status->parameter.equipParam.maxHitPoint;
            // Sets the same value again so that it is measured against the new maximum.
            character->SetHitPoint(character->hitPoint);
        }
    }
}

} // namespace game
