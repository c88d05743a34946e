/*
 * Stores the four hideout tables in one file, as a list of sections that hold a table number and
 * the bytes of that table. When saving, each table produces a complete file, whose header is cut
 * off; when loading, a blank header is put back before the table parses its section. GetTables
 * defines the numbering for both directions. The support and mission tables also pass pairs of
 * values through a pool, and the lookups by level share one backward search.
 */
#include "data/master/guild/MasterBondHideoutData.h"

#include <algorithm>
#include <ranges>
#include <tuple>

namespace game {
namespace {

// A section of the file, which contains one table.
struct BondHideoutChunk {
    std::int32_t type = 0; // number of the table, from 1
    std::vector<std::uint8_t> body;
};

constexpr std::size_t kFileHeaderSize = 4; // size in bytes of a table file's header, which the sections lack

// Returns the last of the levels whose requirement is at most `level`, or null.
template <class Level, class Need>
const Level* FindReached(const std::vector<Level>& levels, Need need, std::int32_t level) {
    // The search starts at the back, so the result is the highest reached level only if the levels
    // are in ascending order of their requirement. With requirements 1, 5 and 10, level 7 fails 10
    // and gets 5. An empty list or a level below all requirements gives null. The view copies
    // nothing, so the result points into the caller's vector.
    const auto reversed = levels | std::views::reverse;
    const auto found = std::ranges::find_if(
        reversed, [&](std::int32_t needed) { return needed <= level; }, need);
    return found == reversed.end() ? nullptr : &*found;
}

} // namespace

MasterBondHideoutLevelData::MasterBondHideoutLevelData() : MasterTable(1) {}
MasterBondHideoutSupportData::MasterBondHideoutSupportData() : MasterTable(1) {}
MasterBondHideoutMissionData::MasterBondHideoutMissionData() : MasterTable(1) {}
MasterBondHideoutPointExchangeData::MasterBondHideoutPointExchangeData() : MasterTable(1) {}
MasterBondHideoutData::MasterBondHideoutData() : MasterTableBase(1) {}

const BondHideoutSupportLevelData* BondHideoutSupportData::GetByLevel(std::int32_t level) const {
    return FindReached(levels, &BondHideoutSupportLevelData::learningLevel, level);
}

const BondHideoutMissionLevelData* BondHideoutMissionData::GetByLevel(std::int32_t level) const {
    return FindReached(levels, &BondHideoutMissionLevelData::needLevel, level);
}

void BondHideoutLevelData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(needExp);
}

void MasterBondHideoutSupportData::Serialize(TableFile& file, std::int32_t /*version*/,
                                             std::vector<BondHideoutSupportData>& rows) {
    using Times = std::pair<std::int32_t, std::int32_t>;
    std::vector<Times> pool;
    const auto serializeTimes = [&](Times& times) {
        file.Int(times.first);
        file.Int(times.second);
    };
    const auto serializeLevel = [&](BondHideoutSupportLevelData& level) {
        file.Int(level.learningLevel);
        file.Int(level.passiveBuffId);
        file.Int(level.titleMsgId);
        file.Int(level.explanationMsgId);
    };
    const auto serializeRow = [&](BondHideoutSupportData& row) {
        file.Int(row.id);
        file.Byte(row.type);
        file.Short(row.sortId);
        file.Int(row.costHideoutPointGroup);
        file.Int(row.costHideoutPointPersonal);
        // This pair is a copy: it takes the two fields into Pooled when writing, and std::tie
        // brings the result back to the row when reading.
        Times times(row.buffTime, row.buffMaxTime);
        file.Pooled<std::uint16_t>(pool, times);
        std::tie(row.buffTime, row.buffMaxTime) = times;
        file.ByteList(row.levels, serializeLevel);
        // The file doesn't contain buffLevel. It is the position in the list, so a change in the
        // order of the levels renumbers them.
        std::int32_t buffLevel = 0;
        for (BondHideoutSupportLevelData& level : row.levels)
            level.buffLevel = ++buffLevel;
    };
    // The rows are serialized inside Pool's callback because their calls of Pooled use the same
    // pool. Both calls name std::uint16_t, so change them together.
    file.Pool<std::uint16_t>(pool, serializeTimes, [&] { file.IntList(rows, serializeRow); });
}

void MasterBondHideoutMissionData::Serialize(TableFile& file, std::int32_t /*version*/,
                                             std::vector<BondHideoutMissionData>& rows) {
    using Texts = std::pair<std::int32_t, std::int32_t>;
    std::vector<Texts> pool;
    const auto serializeTexts = [&](Texts& texts) {
        file.Int(texts.first);
        file.Int(texts.second);
    };
    const auto serializeLevel = [&](BondHideoutMissionLevelData& level) {
        file.Int(level.needLevel);
        // Both message IDs go through the pool as one pair, with the same copy and std::tie as the
        // times of the support table.
        Texts texts(level.titleMsgId, level.explanationMsgId);
        file.Pooled(pool, texts);
        std::tie(level.titleMsgId, level.explanationMsgId) = texts;
        file.Int(level.rewardId);
        file.Int(level.rewardBondHideoutPoint);
        file.Int(level.rewardBondHideoutSoloPoint);
        file.Int(level.rewardBondContribution);
        file.Int(level.rewardBondHideoutExp);
    };
    const auto serializeRow = [&](BondHideoutMissionData& row) {
        file.Int(row.id);
        file.Byte(row.type);
        file.Byte(row.groupType);
        file.Int(row.iconId);
        file.Short(row.sortId);
        file.ByteList(row.levels, serializeLevel);
    };
    file.Pool(pool, serializeTexts, [&] { file.IntList(rows, serializeRow); });
}

void BondHideoutPointExchangeData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Byte(type);
    file.Int(intervalId);
    file.Int(rewardId);
    file.Int(rewardBondContribution);
    file.Int(rewardBondHideoutExp);
    file.Int(costBondHideoutPoint);
    file.Int(costBondHideoutSoloPoint);
}

// The position in this array plus 1 is the section's number in the file. A different order would
// load existing sections into the wrong tables, so a new table must go at the end.
std::array<MasterTableBase*, 4> MasterBondHideoutData::GetTables() {
    return {&masterBondHideoutLevelData, &masterBondHideoutSupportData, &masterBondHideoutMissionData,
            &masterBondHideoutPointExchangeData};
}

void MasterBondHideoutData::Unload() {
    for (MasterTableBase* table : GetTables())
        table->LoadBinary({}); // marks the table as loaded, and empties it
}

void MasterBondHideoutData::SerializeBody(TableFile& file, std::int32_t /*version*/) {
    const std::array<MasterTableBase*, 4> tables = GetTables();
    std::vector<BondHideoutChunk> chunks;
    if (!file.IsReading())
        for (MasterTableBase* table : tables) {
            // SaveBinary returns a complete file, of which the section keeps the bytes from index
            // 4. The number is computed before the section is added, so the first table gets 0 + 1
            // = 1 and the last 4.
            const std::vector<std::uint8_t> whole = table->SaveBinary();
            chunks.push_back(
                {static_cast<std::int32_t>(chunks.size()) + 1, {whole.begin() + kFileHeaderSize, whole.end()}});
        }
    file.ByteList(chunks, [&](BondHideoutChunk& chunk) {
        file.Byte(chunk.type);
        file.IntList(chunk.body, [&](std::uint8_t& byte) { file.Byte(byte); });
    });
    if (!file.IsReading())
        return;
    // Numbers outside 1 to 4 are ignored, so additional sections don't prevent loading. If a
    // number occurs twice, the later section is loaded after the earlier one.
    for (BondHideoutChunk& chunk : chunks)
        if (chunk.type >= 1 && chunk.type <= static_cast<std::int32_t>(tables.size())) {
            // LoadBinary takes a whole file, so zero bytes fill the place of the header that was
            // cut off when saving.
            chunk.body.insert(chunk.body.begin(), kFileHeaderSize, 0);
            tables[static_cast<std::size_t>(chunk.type) - 1]->LoadBinary(chunk.body);
        }
    // A table that has had no data so far gets empty input, so that it counts as loaded. One that
    // is already loaded keeps its rows.
    for (MasterTableBase* table : tables)
        if (!table->IsReady())
            table->LoadBinary({});
}

} // namespace game
