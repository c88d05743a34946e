/*
 * Lays out the rune table, whose two texts are inline UTF-16 in version 1 and pooled from version
 * 2.
 */
#include "data/master/rune/MasterRuneData.h"

namespace game {

MasterRuneData::MasterRuneData() : MasterTable(2) {}

void RuneData::Serialize(TableFile& file, std::int32_t version) {
    const auto text = [&](std::string& value) { version >= 2 ? file.PooledText(value) : file.Utf16(value); };
    file.Int(id);
    text(name);
    text(explanation);
    file.Int(displayJobId);
    file.Int(jobFamilyId);
    file.Int(levelupTableId);
    file.Int(passiveTableId);
}

void MasterRuneData::Serialize(TableFile& file, std::int32_t version, std::vector<RuneData>& rows) {
    const auto list = [&] { MasterTable::Serialize(file, version, rows); };
    // Makes the same version choice as the text lambda of the rows, because PooledText is used
    // only inside TextPool here.
    version >= 2 ? file.TextPool(list) : list();
}

} // namespace game
