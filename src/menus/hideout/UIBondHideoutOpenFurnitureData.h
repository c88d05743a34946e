#pragma once

#include "ui/menuwidgets/cost/UINpcShopItemData.h"

#include <cstdint>
#include <string>

namespace game {

// Furniture that the hideout hasn't unlocked yet.
struct UIBondHideoutOpenFurnitureItemData {
    std::int32_t furnitureId = 0;
    std::int32_t limitTime = -1; // remaining time in seconds; -1 for no limit
    std::string name;
};

// A material for a piece of furniture.
struct UIBondHideoutOpenFurnitureMaterialItemData {
    enum class ButtonType : std::int32_t { None = 0, Use = 1, UseDisabled = 2, Finished = 3 };

    ButtonType buttonType = ButtonType::None;
    UINpcShopMaterialItemData::MaterialType materialType{};
    const ItemData* itemData = nullptr; // null if the material isn't an item
    std::int32_t useNum = 0, needNum = 0, haveNum = 0;
    std::int32_t itemIconType = -1;
};

} // namespace game
