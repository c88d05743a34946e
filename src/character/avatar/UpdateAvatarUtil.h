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

// What there is to know about an item that is worn for its look. The avatar's id is the row of the item's kind.
class UpdateAvatarUtil {
public:
    static AvatarDataCategory GetAvatarCategory(const ItemData& itemData);
    // Max for what isn't armour.
    static ArmorType GetAvatarArmorType(const ItemData& itemData, std::int32_t avatarId,
                                        const MasterDatas& masterDatas);

    // The colours that it has until it is dyed, from the palette: null, or 0, where it has none.
    static const std::vector<std::int32_t>* GetAvatarColorIdArray(const ItemData& itemData, std::int32_t avatarId,
                                                                  const MasterDatas& masterDatas);
    static std::int32_t GetAvatarColorId(const ItemData& itemData, std::int32_t avatarId,
                                         const MasterDatas& masterDatas, std::int32_t subColorIndex);
    static bool IsColorCustomize(engine::Color32 subColor);

    // Gives its colours to everything that nobody has dyed, and the other half to a weapon that belongs to a pair.
    static void ModifyHumanAvatar(HumanAvatarData& humanAvatar, const MasterDatas& masterDatas);
};

} // namespace game
