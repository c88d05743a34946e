/*
 * Brings the parameters and hit points of the player's characters into line with their equipment,
 * in the stored data and in the characters present in the field.
 */
#include "field/OwnCharacters.h"

#include "character/avatar/UpdateAvatar.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"

#include <algorithm>
#include <ranges>

namespace game {

// Calculate the partner first, since the player's parameters depend on the partner's.
void RenewOwnCharacters(const FieldContext& context) {
    // The player comes first in the list, so the reverse order reaches the partner before the
    // player.
    for (const CharacterData& own : std::views::reverse(context.saveData->characterDatas)) {
        if (!own.status)
            continue;
        own.status->CalculateParameterAll(*context.masterDatas, *context.saveData, context.userData->inventory,
                                          *context.gameConfigData);
        // The character may be absent from the field; then just the stored data changes.
        if (const auto character = context.characterManager->GetUserById(own.id))
            SetGreatestHitPoint(*character, own.status->parameter.equipParam.maxHitPoint);
    }
}

std::int32_t UnequipDualWeapon(const FieldContext& context, const CharacterData& owner) {
    CharacterStatus& status = *owner.status;
    const std::string token = context.authenticate->GetAuthToken();
    // The weapon may also be part of the avatar's looks. Those are changed by a command of their
    // own, which makes two responses to expect instead of one.
    const bool isSeen = status.avatarData.GetItemUniqueId(EquipsIndex::SubWeapon) != 0;
    if (isSeen) {
        status.avatarData.ChangeEquip(EquipsIndex::SubWeapon, 0);
        context.sendBuffer->SendChangeAvatarEquip(owner.id, status.avatarData, token, *context.gameConfigData);
    }
    status.equipData.ChangeEquip(EquipsIndex::SubWeapon, 0);
    context.sendBuffer->SendChangeEquip(owner.id, status.equipData, token, *context.gameConfigData);
    if (const auto character = context.characterManager->GetUserById(owner.id)) {
        context.updateAvatar->UpdateHumanAvatarByCharacter(character, true, *context.masterDatas, *context.saveData,
                                                           *context.userData);
        character->DestroyBattleMotion();
    }
    // Has to follow the change of `equipData`, or the weapon would still count.
    status.CalculateParameterAll(*context.masterDatas, *context.saveData, context.userData->inventory,
                                 *context.gameConfigData);
    return isSeen ? 2 : 1;
}

void SetGreatestHitPoint(Character& character, std::int32_t most) {
    // At least 1, to avoid a division by zero. The 64-bit type keeps the product below from
    // overflowing.
    const std::int64_t before = std::max(character.maxHitPoint, 1);
    // Adding half the divisor rounds to the nearest: 50 of 120 with a new maximum of 150 gives
    // (7500 + 60) / 120 = 63.
    const std::int64_t hitPoint = (std::int64_t{character.hitPoint} * most + before / 2) / before;
    character.maxHitPoint = most;
    // Rounding must not kill: 1 of 1000 scaled to 400 gives 0, which is raised to 1. A character
    // at 0 stays at 0.
    character.SetHitPoint(static_cast<std::int32_t>(std::max<std::int64_t>(hitPoint, character.hitPoint > 0)));
}

} // namespace game
