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

    void SelectCharacter();                 // the character that is shown now, in what the character really wears
    void SelectSet(ItemEquipType type);     // which of the character's sets is changed
    EquipData& GetEquipData() const;        // the chosen set, with what is tried on
    void RestoreEquipData();                // takes off what is only tried on
    void TryOn(const UniqueItemData& item); // in the chosen slot
    void ChangeEquip(const UniqueItemData& item, bool attach); // in the chosen slot, for good; false takes it off
    // Takes the item from the one of the player's characters who wears it. Returns that character; null when nobody
    // does.
    std::shared_ptr<Character> TakeFromHolder(const UniqueItemData& item);
    void TakeOffSecondWeapon();      // that can't be held any more, without the rune for it
    void CalculateParameter() const; // of the shown character

    // Whether a weapon that is only worn for its look comes off when one is put on (null: taken off) in that slot.
    bool IsRemoveAvatarWeapon(const ItemData* item, std::int32_t characterId, EquipsIndex slot) const;

    void OnRecvStatusEvent(); // the server has told anew what all of the player's characters are
    // Whether the server has refused a change since the last call.
    bool TakeRefusal() { return std::exchange(_isRefused, false); }

private:
    struct WornSets {
        EquipData equip, avatar, sub;
    };
    static EquipData& Select(ItemEquipType type, CharacterStatus& status);

    void Remember();                                        // remembers what the sets hold now as really worn
    void Put(EquipsIndex slot, const UniqueItemData* item); // null takes off what is there
    void UpdateAvatarWeapon(std::int32_t characterId, EquipsIndex slot);
    void ChangeMotionCategory(EquipsIndex slot, const ItemData* item) const;
    void Send(std::int32_t characterId, ItemEquipType type);
    void ShowHitPoints(std::int32_t characterId) const;
    const ItemData* GetWorn(const CharacterStatus& status, EquipsIndex slot) const;

    StatusMenuContext& _context;
    std::shared_ptr<CharacterStatus> _status; // as the server has last told it
    WornSets _worn;
    std::int32_t _changesInFlight = 0; // changes that the server hasn't answered yet
    bool _isRefused = false;
};

} // namespace game
