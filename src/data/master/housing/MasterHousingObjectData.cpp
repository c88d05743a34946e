/*
 * Serializes placeable objects in two layouts. Version 1 always contains the adjustment limits,
 * while version 2 adds an item ID and stores the limits and the linked IDs only if their flags are
 * set.
 */
#include "data/master/housing/MasterHousingObjectData.h"

namespace game {

MasterHousingObjectData::MasterHousingObjectData() : MasterTable(2) {}

void HousingObjectData::Serialize(TableFile& file, std::int32_t version) {
    const auto bytes = [&](std::int32_t& x, std::int32_t& y, std::int32_t& z) {
        file.Byte(x);
        file.Byte(y);
        file.Byte(z);
    };
    file.Int(id);
    if (version >= 2)
        file.Int(itemMstId);
    file.Byte(category);
    file.Utf8(modelName);
    file.Byte(colliderType);
    // The file holds sizes, but the shape exposes maximum positions, which count from 0: a maximum
    // of 2 is stored as 3.
    std::int32_t x = shapeData.maxPosX + 1, y = shapeData.maxPosY + 1, z = shapeData.maxPosZ + 1;
    bytes(x, y, z);
    shapeData = HousingObjectShapeData(x, y, z);
    if (version < 2)
        bytes(adjustLimitX, adjustLimitY, adjustLimitZ);
    file.Byte(flags);
    file.Int(point);
    if (version < 2)
        return;
    // The flags must already be serialized here, since they decide which fields follow.
    if (HasOptionFlag(HousingObjectFlag::AdjustEnabled))
        bytes(adjustLimitX, adjustLimitY, adjustLimitZ);
    if (HasOptionFlag(HousingObjectFlag::GimmickEnabled))
        file.Int(gimmickId);
    if (HasOptionFlag(HousingObjectFlag::TriggerEnabled))
        file.Int(triggerId);
    if (HasOptionFlag(HousingObjectFlag::AmbientEnabled))
        file.Int(ambientId);
}

} // namespace game
