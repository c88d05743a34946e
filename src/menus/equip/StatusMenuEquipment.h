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

// Changes what the shown character wears. Things are tried on in the character's own sets, so that the model and the
// numbers follow; whatever else happens first puts back what is really worn. The server is told of what is put on or
// taken off, and has the last word.
class StatusMenuEquipment {
public:
    explicit StatusMenuEquipment(StatusMenuContext& context);

    void SelectCharacter();                                    // who is shown now, dressed as he is
    void SelectSet(ItemEquipType type);                        // which set is changed
    EquipData& GetEquipData() const;                           // it, with what is tried on
    void RestoreEquipData();                                   // as it is worn
    void TryOn(const UniqueItemData& item);                    // in the chosen slot
    void ChangeEquip(const UniqueItemData& item, bool attach); // there for good; false takes it off
    // From whichever of the own characters wears it: who now looks different; null for nobody.
    std::shared_ptr<Character> TakeFromHolder(const UniqueItemData& item);
    void TakeOffSecondWeapon();      // without the rune, it may not be held
    void CalculateParameter() const; // of who is shown

    // Whether a weapon that is only worn for its look comes off when one is put on (null: taken off) in that slot.
    bool IsRemoveAvatarWeapon(const ItemData* item, std::int32_t characterId, EquipsIndex slot) const;

    void OnRecvStatusEvent(); // the server has told anew what all of the player's characters are
    bool TakeRefusal() { return std::exchange(_isRefused, false); } // whether it hasn't taken a change

private:
    struct WornSets {
        EquipData equip, avatar, sub;
    };
    static EquipData& Select(ItemEquipType type, CharacterStatus& status);

    void Remember();                                        // what the sets hold now is worn
    void Put(EquipsIndex slot, const UniqueItemData* item); // null takes off what is there
    void UpdateAvatarWeapon(std::int32_t characterId, EquipsIndex slot);
    void ChangeMotionCategory(EquipsIndex slot, const ItemData* item) const;
    void Send(std::int32_t characterId, ItemEquipType type);
    void ShowHitPoints(std::int32_t characterId) const;
    const ItemData* GetWorn(const CharacterStatus& status, EquipsIndex slot) const;

    StatusMenuContext& _context;
    std::shared_ptr<CharacterStatus> _status; // as the server told it last
    WornSets _worn;
    std::int32_t _changesInFlight = 0; // that the server hasn't answered
    bool _isRefused = false;
};

} // namespace game
