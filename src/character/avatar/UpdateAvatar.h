#pragma once

#include "core/const/EquipmentTypes.h"
#include "data/player/HumanAvatarData.h"
#include "data/player/UpdateAvatarUtil.h"
#include "data/player/item/EquippedData.h"

#include <array>
#include <cstdint>
#include <memory>

namespace game {

class Character;
class CharacterInventory;
class CharacterLoader;
class SaveData;
class UserData;
struct CharacterData;
struct EquipData;
struct Inventory;

// The visible item of one slot.
struct UpdateAvatarData {
    void SetAvatar(std::int32_t avatarId, AvatarDataCategory newCategory); // resets the player's adjustments

    AvatarAccessoryInfo info; // its ID is that of the model, 0 for none
    AvatarDataCategory category{};
    ArmorType armorType{};
    bool update = true;   // false if an item of another slot covers this one
    bool changed = false; // the slot contains an item, or is covered by one
};

// Determines which items of a character are visible. Cosmetic items are worn over equipment. Writes the result to the
// character's appearance, and updates the parts of the model that have changed.
class UpdateAvatar {
public:
    explicit UpdateAvatar(CharacterLoader& characterLoader) : _characterLoader(characterLoader) {}

    // For the player's own characters. The appearance changes immediately, the model when its new parts are loaded.
    void UpdateHumanAvatarByCharacter(const std::shared_ptr<Character>& character, bool updateModel,
                                      const MasterDatas& masterDatas, SaveData& saveData, const UserData& userData);
    void UpdateHumanAvatarByCharacterId(std::int32_t characterId, const MasterDatas& masterDatas, SaveData& saveData,
                                        const UserData& userData);
    // Updates the appearance for the current content of the slots.
    void UpdateHumanAvatar(HumanAvatarData& targetHumanAvatar, HumanAvatarData& saveHumanAvatar,
                           const CharacterData& characterData, const MasterDatas& masterDatas);

    // The current slots for equipment and for cosmetic items. A menu can put other items there for a preview.
    EquippedDatas& GetEquipDatas() { return _equipDatas; }
    EquippedDatas& GetAvatarDatas() { return _avatarDatas; }
    void UpdateEquipDatasByCharacterId(std::int32_t characterId, const MasterDatas& masterDatas,
                                       const SaveData& saveData, const UserData& userData);
    void UpdateEquipDatasByEquipData(const EquipData& equipData, const EquipData& avatarData,
                                     const MasterDatas& masterDatas, const Inventory& inventory,
                                     const CharacterInventory& charaInventory);
    static void UpdateEquipData(EquippedDatas& equippedDatas, const EquipData& equipData,
                                const MasterDatas& masterDatas, const Inventory& inventory,
                                const CharacterInventory& charaInventory);
    // Returns the visible item of each slot: the equipment, unless a cosmetic item hides it.
    EquippedDatas GetVisibleEquipData(const MasterDatas& masterDatas, bool canDualWeapon) const;

private:
    void SetUpdateAvatarData(GenderType gender, const MasterDatas& masterDatas, bool canDualWeapon);
    void SetAvatarIds(GenderType gender, const EquippedDatas& items, bool isEquipment, const MasterDatas& masterDatas,
                      bool canDualWeapon);
    void SetWeaponSet(const MasterDatas& masterDatas);

    struct Uncovered {
        bool hair = true, face = true;
    };
    Uncovered GetUncovered() const;
    UpdateAvatarData GetShown(EquipsIndex slot, const CharacterData& characterData) const;
    void UpdateModel(const std::shared_ptr<Character>& target, const CharacterData& characterData);
    void UpdateHumanAvatarData(HumanAvatarData& look, const CharacterData& characterData) const;

    EquippedDatas _equipDatas, _avatarDatas;
    std::array<UpdateAvatarData, static_cast<std::size_t>(EquipsIndex::Max)> _updateAvatarDatas;
    CharacterLoader& _characterLoader;
};

} // namespace game
