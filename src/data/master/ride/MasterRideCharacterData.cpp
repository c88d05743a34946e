/*
 * Lays out the rows of the mount table and the mount appearance table, field by field in file
 * order. Version 1 keeps each text inline as UTF-16, while later versions use PooledText, so the
 * table-level overrides wrap the whole row list in TextPool. Row and table code must switch at the
 * same version.
 */
#include "data/master/ride/MasterRideCharacterData.h"

namespace game {

// The 3 matches the highest version that RideCharacterData::Serialize tests for.
MasterRideCharacterData::MasterRideCharacterData() : MasterTable(3) {}
MasterRideOpenLookData::MasterRideOpenLookData() : MasterTable(2) {}

void RideCharacterData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    if (version >= 2) {
        file.PooledText(name);
        file.PooledText(explanation);
        // Version 1 has no such text, so this field is left untouched for its rows.
        file.PooledText(detailExplanation);
    } else {
        file.Utf16(name);
        file.Utf16(explanation);
    }
    // The order of this list is the order in the file.
    for (std::int32_t* value :
         {&openLookId, &levelupTableId, &passiveTableId, &rarity, &maxLimitBreak, &itemId, &itemCount})
        file.Int(*value);
    if (version >= 3)
        file.Byte(flags);
}

void MasterRideCharacterData::Serialize(TableFile& file, std::int32_t version, std::vector<RideCharacterData>& rows) {
    if (version == 1)
        return MasterTable::Serialize(file, version, rows);
    file.TextPool([&] { MasterTable::Serialize(file, version, rows); });
}

void RideOpenLookData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Int(rideMasterId);
    file.Int(avatarLookId);
    for (std::string* text : {&name, &explanation})
        version >= 2 ? file.PooledText(*text) : file.Utf16(*text);
    file.Int(itemId);
    file.Int(itemCount);
}

void MasterRideOpenLookData::Serialize(TableFile& file, std::int32_t version, std::vector<RideOpenLookData>& rows) {
    if (version == 1)
        return MasterTable::Serialize(file, version, rows);
    file.TextPool([&] { MasterTable::Serialize(file, version, rows); });
}

} // namespace game
