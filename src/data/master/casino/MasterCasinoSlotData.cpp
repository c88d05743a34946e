/*
 * Serializes slot machines, the symbols on their reels and the key-value settings. All three
 * formats ignore the version.
 */
#include "data/master/casino/MasterCasinoSlotData.h"

namespace game {

MasterCasinoSlotData::MasterCasinoSlotData() : MasterTable(1) {}
MasterCasinoSlotWheelData::MasterCasinoSlotWheelData() : MasterTable(1) {}
MasterCasinoSlotConfigData::MasterCasinoSlotConfigData() : MasterTable(1) {}

void CasinoSlotData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Utf16(name);
    file.Utf16(path);
    file.Int(infomationId);
}

// The file stores the reels interleaved: symbols at the same position are adjacent.
void CasinoSlotWheelData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Byte(patternNum);
    // Reading needs the elements to exist before the loop fills them. Writing resizes too, so
    // patternNum must match the reels, or they are cut or padded with zeros.
    for (std::vector<std::uint8_t>& reel : wheel)
        reel.resize(static_cast<std::size_t>(patternNum));
    // With patternNum 2 the file has six bytes: position 0 of reels 0, 1 and 2, then position 1 of
    // each.
    for (std::size_t i = 0; i < wheel[0].size(); ++i)
        for (std::vector<std::uint8_t>& reel : wheel)
            file.Byte(reel[i]);
}

void CasinoSlotConfigData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(value);
}

} // namespace game
