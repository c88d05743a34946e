/*
 * Reads and writes the chosen missions at fixed bit positions in the save data's global flags. A
 * date and a count come first, then one block of equal size per mission. Load and Save share the
 * constants below, so both follow any change of the layout, but flags already stored would be
 * misread.
 */
#include "data/player/quest/MissionRecords.h"

#include "data/player/SaveData.h"

namespace game {
namespace {

// Bit positions of the missions in the progress flags.
constexpr std::int32_t GlobalFlagBitVersion = 19968;
constexpr std::int32_t GlobalFlagBitYear = 19976;
constexpr std::int32_t GlobalFlagBitMonth = 20000;
constexpr std::int32_t GlobalFlagBitDay = 20032;
constexpr std::int32_t GlobalFlagBitCount = 20072;
constexpr std::int32_t GlobalFlagBitMissionStart = 20120;
// Holds a 32-bit ID, a 16-bit count and an 8-bit received flag. The third mission thus starts at
// 20120 + 2 * 56 = 20232, with its count at 20264 and its flag at 20280.
constexpr std::int32_t GlobalFlagBitMissionSize = 56;
constexpr std::int32_t GlobalFlagBitMissionCount = 32;    // offset within a mission's bits
constexpr std::int32_t GlobalFlagBitMissionReceived = 48; // offset within a mission's bits

} // namespace

MissionRecords MissionRecords::Load(const SaveData& flags) {
    MissionRecords records;
    // If the stored fields form no date, the day falls back to the default DateTime.
    records.day = DateTime::Make(flags.GetGlobalFlagS16(GlobalFlagBitYear), flags.GetGlobalFlagS8(GlobalFlagBitMonth),
                                 flags.GetGlobalFlagS8(GlobalFlagBitDay))
                      .value_or(DateTime());
    const std::int32_t count = flags.GetGlobalFlagS8(GlobalFlagBitCount);
    for (std::int32_t i = 0; i < count; ++i) {
        const std::int32_t bit = GlobalFlagBitMissionStart + i * GlobalFlagBitMissionSize;
        records.list.push_back({.id = flags.GetGlobalFlagS32(bit),
                                .count = flags.GetGlobalFlagS16(bit + GlobalFlagBitMissionCount),
                                .received = flags.GetGlobalFlagS8(bit + GlobalFlagBitMissionReceived) != 0});
    }
    return records;
}

void MissionRecords::Save(SaveData& flags) const {
    flags.SetGlobalFlagS8(GlobalFlagBitVersion, 1);
    flags.SetGlobalFlagS16(GlobalFlagBitYear, day.GetYear());
    flags.SetGlobalFlagS8(GlobalFlagBitMonth, day.GetMonth());
    flags.SetGlobalFlagS8(GlobalFlagBitDay, day.GetDay());
    // Blocks beyond the list keep their old bits. Load ignores them because it stops at this
    // count.
    flags.SetGlobalFlagS8(GlobalFlagBitCount, static_cast<std::int32_t>(list.size()));
    std::int32_t bit = GlobalFlagBitMissionStart;
    for (const Record& record : list) {
        flags.SetGlobalFlagS32(bit, record.id);
        flags.SetGlobalFlagS16(bit + GlobalFlagBitMissionCount, record.count);
        flags.SetGlobalFlagS8(bit + GlobalFlagBitMissionReceived, record.received);
        bit += GlobalFlagBitMissionSize;
    }
}

} // namespace game
