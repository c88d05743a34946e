/*
 * Builds the list of characters that the menu can display, and looks up data, status and worn
 * items for the one selected. The list is filled once in the constructor, and
 * currentCharacterIndex then picks the id by which the save data is searched on each call.
 * SetCurrentCharacter changes the index and the runtime character together, because callers read
 * both.
 */
#include "menus/status/StatusMenuContext.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"

#include <algorithm>

namespace game {

StatusMenuContext::StatusMenuContext(const FieldContext& field) : fieldContext(field) {
    const SaveData& saveData = *field.saveData;
    // List only the player's own characters. The party can also contain those of other players.
    for (std::int32_t i = 0; i < GameConstant::SaveDataPartyMemberMax; ++i) {
        const std::int32_t id = saveData.GetPartyMemberId(i);
        // GetStatus dereferences the status without a check, so a member that has none is not
        // listed.
        if (id != 0 && saveData.GetCharacterStatus(id) && field.characterManager->GetUserById(id))
            characterIds.push_back(id);
    }
    // The leader is the fallback, so index 0 exists for the call below even if no member passed
    // the test.
    if (characterIds.empty())
        characterIds.push_back(saveData.GetLeader().id);
    SetCurrentCharacter(0);
}

// The index is not checked and must be within characterIds.
void StatusMenuContext::SetCurrentCharacter(std::int32_t index) {
    currentCharacterIndex = index;
    currentCharacter = fieldContext.characterManager->GetUserById(characterIds[static_cast<std::size_t>(index)]);
}

CharacterData& StatusMenuContext::GetCharacterData() const {
    return *fieldContext.saveData->GetCharacterData(characterIds[static_cast<std::size_t>(currentCharacterIndex)]);
}
CharacterStatus& StatusMenuContext::GetStatus() const { return *GetCharacterData().status; }

const std::string& StatusMenuContext::GetText(std::int32_t number) const {
    return fieldContext.messageResource->statusMenuMessage.GetMessage(number);
}
bool StatusMenuContext::IsNetworkVersionLater(std::int32_t version) const {
    return fieldContext.gameConfigData->IsNetworkVersionLater(version);
}

std::shared_ptr<UniqueItemData> StatusMenuContext::FindItem(std::int64_t uniqueId, EquipsIndex slot) const {
    return CharacterStatusUtil::GetEquipItem(uniqueId, slot, fieldContext.userData->inventory,
                                             GetCharacterData().inventory);
}
const ItemData* StatusMenuContext::GetItemData(const UniqueItemData* item) const {
    return item ? item->GetItemData(*fieldContext.masterDatas) : nullptr;
}

EquipWearer StatusMenuContext::FindWearer(std::int64_t uniqueId) const {
    const std::vector<std::int64_t>& looks = GetStatus().avatarData.itemUniqueIds;
    // An id of 0 is not accepted as a look, even if the list contains zeros. With looks {5, 9, 7},
    // id 7 gives index 2 and the type Avatar.
    if (const auto found = std::ranges::find(looks, uniqueId); uniqueId != 0 && found != looks.end())
        return {GetCharacterData().id, ItemEquipType::Avatar, static_cast<std::int32_t>(found - looks.begin())};
    EquipWearer wearer;
    wearer.characterId = fieldContext.saveData->GetEquipCharacterId(uniqueId, wearer.type, wearer.index);
    return wearer;
}

} // namespace game
