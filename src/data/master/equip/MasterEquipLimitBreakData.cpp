#include "data/master/equip/MasterEquipLimitBreakData.h"

namespace game {

MasterEquipLimitBreakData::MasterEquipLimitBreakData() : MasterTable(3) {}

void MasterEquipLimitBreakData::Serialize(TableFile& file, std::int32_t version,
                                          std::vector<EquipLimitBreakData>& rows) {
    std::vector<CharacterStatusEquipParameter> statuses;
    const auto list = [&] {
        file.IntList(rows, [&](EquipLimitBreakData& row) {
            file.Int(row.id);
            file.Int(row.limitBreak);
            version >= 3 ? file.Pooled(statuses, row.status) : row.status.Serialize(file);
            if (version >= 2)
                file.Int(row.abilityId);
        });
    };
    if (version < 3)
        return list();
    file.Pool(
        statuses, [&](CharacterStatusEquipParameter& status) { status.Serialize(file); }, list);
}

} // namespace game
