#pragma once

#include "core/const/EquipmentTypes.h"
#include "data/player/item/EquipData.h"
#include "field/FieldContext.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class Character;
class CharacterStatus;
struct CharacterData;
struct ItemData;

// Who of the player's characters has something on, and where.
struct EquipWearer {
    std::int32_t characterId = 0; // 0: nobody
    ItemEquipType type{};
    std::int32_t index = 0;
};

// What the status menu, its screens and their panels share: who is shown, and which of his slots is chosen.
struct StatusMenuContext {
    explicit StatusMenuContext(const FieldContext& field);

    void SetCurrentCharacter(std::int32_t index);          // of characterIds
    CharacterData& GetCharacterData() const;               // of who is shown, as the next
    CharacterStatus& GetStatus() const;                    // ask each time: the server replaces it
    const std::string& GetText(std::int32_t number) const; // of the status menu
    bool IsNetworkVersionLater(std::int32_t version) const;
    // Something worn in that slot, wherever it lies; null when it is gone.
    std::shared_ptr<UniqueItemData> FindItem(std::int64_t uniqueId, EquipsIndex slot) const;
    const ItemData* GetItemData(const UniqueItemData* item) const; // null for null, and for one that isn't known
    // Both characters may wear the same look from the wardrobe: then it is the one who is shown.
    EquipWearer FindWearer(std::int64_t uniqueId) const;

    const FieldContext& fieldContext;
    std::vector<std::int32_t> characterIds; // the player's own who are in the party
    std::int32_t currentCharacterIndex = 0;
    std::shared_ptr<Character> currentCharacter;

    ItemEquipType itemListEquipType = ItemEquipType::Equip; // which of the sets is changed
    std::int32_t selectPartsIndex = 0;                      // its slot, an EquipsIndex but for sub-equipment; -1: none
};

} // namespace game
