#include "data/master/equip/MasterEquipAwakenData.h"

namespace game {

MasterEquipAwakenData::MasterEquipAwakenData() : MasterTable(2) {}

void EquipAwakenData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.ByteList(awakeness, [&](EquipAwakenNeedData& way) {
        if (version >= 2)
            file.Byte(way.variationType);
        file.Byte(way.awakenId);
        file.Short(way.needBuildup);
        file.Byte(way.needLimitBreak);
        file.Int(way.awakenItemMstId);
        file.Int(way.costZell);
        const auto cost = [&](std::size_t i) {
            file.Int(way.costItemMstIds[i]);
            file.Short(way.costItemBuildups[i]);
            file.Int(way.costItemNumbers[i]);
        };
        file.ByteColumns(cost, way.costItemMstIds, way.costItemBuildups, way.costItemNumbers);
    });
}

} // namespace game
