#pragma once

#include "engine/math/Vector.h"

#include <array>
#include <cstdint>

namespace game {

struct ItemCustomBase;
struct ItemData;
enum class ItemCustomizeStandardPositionType;

// One item that the player owns, or may get.
struct UniqueItemData {
    ItemCustomBase ToCustomBasePacket() const;

    std::int64_t uniqueId = 0;
    std::int32_t itemId = 0;
    std::int32_t buildup = 0; // how far it was improved
    std::int32_t stack = 0;   // how many there are
    const ItemData* itemData = nullptr;

    // How it looks when it is worn.
    std::array<engine::Color32, 2> dyeingColors = {engine::Color32{255, 255, 255, 0}, {255, 255, 255, 0}};
    engine::Vector3 accessoryPosition;
    engine::Vector3 accessoryRotation;
    engine::Vector3 accessoryScale = {1, 1, 1};
    bool accessoryMirror = false;
    ItemCustomizeStandardPositionType accessoryStandardPosition{}; // the bone that it is placed by
};

} // namespace game
