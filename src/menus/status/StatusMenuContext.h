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

// The character of the player's who wears something, and where.
struct EquipWearer {
    std::int32_t characterId = 0; // 0 for nobody
    ItemEquipType type{};
    std::int32_t index = 0;
};

// What the status menu, its screens and their panels share: which character is shown, and which of its slots is chosen.
struct StatusMenuContext {
    explicit StatusMenuContext(const FieldContext& field);

    void SetCurrentCharacter(std::int32_t index);          // by its place in characterIds
    CharacterData& GetCharacterData() const;               // of the shown character, as is the status
    CharacterStatus& GetStatus() const;                    // ask for it each time, as the server replaces it
    const std::string& GetText(std::int32_t number) const; // from the status menu's messages
    bool IsNetworkVersionLater(std::int32_t version) const;
    // Finds something that is worn in this slot, in whichever inventory it is; null when it is gone.
    std::shared_ptr<UniqueItemData> FindItem(std::int64_t uniqueId, EquipsIndex slot) const;
    const ItemData* GetItemData(const UniqueItemData* item) const; // null for null, and for an unknown item
    // If both characters wear the same look from the wardrobe, this is the shown one.
    EquipWearer FindWearer(std::int64_t uniqueId) const;

    const FieldContext& fieldContext;
    std::vector<std::int32_t> characterIds; // the player's own characters in the party
    std::int32_t currentCharacterIndex = 0;
    std::shared_ptr<Character> currentCharacter;

    ItemEquipType itemListEquipType = ItemEquipType::Equip; // the set that is changed
    // The chosen slot of that set: an EquipsIndex, or a place of sub-equipment; -1 for none.
    std::int32_t selectPartsIndex = 0;
};

} // namespace game
