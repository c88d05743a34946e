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

// The player's character that wears an item, and the slot in which it is worn.
struct EquipWearer {
    std::int32_t characterId = 0; // 0 for none
    ItemEquipType type{};
    std::int32_t index = 0;
};

// Shared by the status menu, its screens and their panels: the displayed character, and its selected slot.
struct StatusMenuContext {
    explicit StatusMenuContext(const FieldContext& field);

    void SetCurrentCharacter(std::int32_t index); // index in characterIds
    CharacterData& GetCharacterData() const;      // data of the displayed character
    CharacterStatus& GetStatus() const; // status of the displayed character; don't store it, as the server replaces it
    const std::string& GetText(std::int32_t number) const; // returns one of the status menu's messages
    bool IsNetworkVersionLater(std::int32_t version) const;
    // Returns the item worn in this slot from the inventory that contains it; null if it no longer exists.
    std::shared_ptr<UniqueItemData> FindItem(std::int64_t uniqueId, EquipsIndex slot) const;
    const ItemData* GetItemData(const UniqueItemData* item) const; // null if `item` is null or unknown
    // Returns the character that wears this item, and the slot. If both characters wear the same appearance from the
    // wardrobe, returns the displayed one.
    EquipWearer FindWearer(std::int64_t uniqueId) const;

    const FieldContext& fieldContext;
    std::vector<std::int32_t> characterIds; // the player's own characters in the party
    std::int32_t currentCharacterIndex = 0;
    std::shared_ptr<Character> currentCharacter;

    ItemEquipType itemListEquipType = ItemEquipType::Equip; // type of the set being edited
    // The selected slot of the edited set: an EquipsIndex, or an index of sub-equipment; -1 for none.
    std::int32_t selectPartsIndex = 0;
};

} // namespace game
