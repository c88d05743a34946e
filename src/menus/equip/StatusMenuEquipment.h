#pragma once

#include "core/const/EquipmentTypes.h"
#include "data/player/item/EquipData.h"

#include <cstdint>
#include <memory>
#include <utility>

namespace game {

class Character;
class CharacterStatus;
struct ItemData;
struct StatusMenuContext;

// Changes the equipment of the displayed character. Items are previewed in the character's own sets, so that the model
// and the stats change as well. Any other action first restores the actual equipment. Changes are sent to the server,
// which may refuse them.
class StatusMenuEquipment {
public:
    explicit StatusMenuEquipment(StatusMenuContext& context);

    void SelectCharacter();                 // selects the displayed character, with its actual equipment
    void SelectSet(ItemEquipType type);     // selects the set to edit
    EquipData& GetEquipData() const;        // the selected set, including the preview
    void RestoreEquipData();                // ends the preview
    void TryOn(const UniqueItemData& item); // previews the item in the selected slot
    void ChangeEquip(const UniqueItemData& item, bool attach); // equips or unequips the item in the selected slot
    // Unequips the item from the player's character that has it equipped. Returns that character; null if none.
    std::shared_ptr<Character> TakeFromHolder(const UniqueItemData& item);
    void TakeOffSecondWeapon();      // unequips the second weapon if the required rune is missing
    void CalculateParameter() const; // calculates the stats of the displayed character

    // Returns whether a cosmetic weapon is removed when `item` is equipped in `slot`, or when the slot is emptied
    // (null).
    bool IsRemoveAvatarWeapon(const ItemData* item, std::int32_t characterId, EquipsIndex slot) const;

    void OnRecvStatusEvent(); // the server has sent the status of all the player's characters
    // Returns whether the server has refused a change since the last call.
    bool TakeRefusal() { return std::exchange(_isRefused, false); }

private:
    struct WornSets {
        EquipData equip, avatar, sub;
    };
    static EquipData& Select(ItemEquipType type, CharacterStatus& status);

    void Remember();                                        // saves the current sets for RestoreEquipData
    void Put(EquipsIndex slot, const UniqueItemData* item); // null empties the slot
    void UpdateAvatarWeapon(std::int32_t characterId, EquipsIndex slot);
    void ChangeMotionCategory(EquipsIndex slot, const ItemData* item) const;
    void Send(std::int32_t characterId, ItemEquipType type);
    void ShowHitPoints(std::int32_t characterId) const;
    const ItemData* GetWorn(const CharacterStatus& status, EquipsIndex slot) const;

    StatusMenuContext& _context;
    std::shared_ptr<CharacterStatus> _status; // last status received from the server
    WornSets _worn;
    std::int32_t _changesInFlight = 0; // changes without a server response yet
    bool _isRefused = false;
};

} // namespace game
