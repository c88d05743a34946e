#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <vector>

namespace game {

class HumanAvatarData;
class MasterDatas;
enum class ArmorType;
struct ItemData;

enum class AvatarDataCategory {
    None = 0,
    Armor = 1,
    Weapon = 2,
    Accessory = 3,
};

// Determines which part of a character shows an item, and the item's default colours. `avatarId` is the ID of a row in
// the table for the item's category.
class UpdateAvatarUtil {
public:
    static AvatarDataCategory GetAvatarCategory(const ItemData& itemData);
    // Returns Max for items that aren't armour.
    static ArmorType GetAvatarArmorType(const ItemData& itemData, std::int32_t avatarId,
                                        const MasterDatas& masterDatas);

    // The default colours, from the palette. Returns null, or 0, if there are none.
    static const std::vector<std::int32_t>* GetAvatarColorIdArray(const ItemData& itemData, std::int32_t avatarId,
                                                                  const MasterDatas& masterDatas);
    static std::int32_t GetAvatarColorId(const ItemData& itemData, std::int32_t avatarId,
                                         const MasterDatas& masterDatas, std::int32_t subColorIndex);
    static bool IsColorCustomize(engine::Color32 subColor);

    // Sets the default colours of everything that hasn't been dyed, and adds the second half of paired weapons.
    static void ModifyHumanAvatar(HumanAvatarData& humanAvatar, const MasterDatas& masterDatas);
};

} // namespace game
