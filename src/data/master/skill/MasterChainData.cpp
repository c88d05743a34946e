/*
 * Loads skill chains, grouped by chain ID, from two file layouts. From version 2 on, the file
 * nests the counts in their chain, and ChainData::Serialize handles each chain. Version 1 is a
 * flat list of counts, which the table groups into chains while reading. Both paths share
 * SerializeChainCount for the fields of a count.
 */
#include "data/master/skill/MasterChainData.h"

namespace game {
namespace {

// Reads or writes one count of a chain. In version 1 of the file, each count contains the ID of its chain.
void SerializeChainCount(TableFile& file, std::int32_t version, ChainCountData& count, std::int32_t& chain) {
    file.Int(count.chainId);
    file.Int(count.chainCount);
    // From version 2 on, `chain` isn't touched, as ChainData::Serialize has already handled the
    // ID.
    if (version == 1)
        file.Short(chain);
    file.Byte(count.increaseByUseSkillType);
    file.Byte(count.increaseByUseSkillActiveActionAttribute);
    file.Byte(count.increaseByUseSkillRequirementWeaponFamily);
    file.Byte(count.increaseBySkillFamily);
    file.Int(count.increaseByTimeCoursePeriodMs);
    file.Byte(count.increaseByTimeCourseResetCondition);
    file.Bool(count.stopByTargetChange);
    file.Int(count.stopByTimeCoursePeriodMs);
    file.Bool(count.stopByUseSkill);
    file.Byte(count.invokeTrigger);
    file.Int(count.chainEffectId);
    if (version >= 2)
        file.Int(count.cardId);
    file.Utf16(count.explanation);
}

} // namespace

MasterChainData::MasterChainData() : MasterTable(2) {}

void ChainData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.ByteList(chainCounts, [&](ChainCountData& count) { SerializeChainCount(file, version, count, id); });
}

void MasterChainData::Serialize(TableFile& file, std::int32_t version, std::vector<ChainData>& rows) {
    if (version >= 2)
        return MasterTable::Serialize(file, version, rows);
    std::vector<ChainCountData> counts;
    file.IntList(counts, [&](ChainCountData& count) {
        std::int32_t chain = 0;
        SerializeChainCount(file, version, count, chain);
        // Chains are kept in order of first appearance, and counts in file order within each. For
        // example, counts of chains 5, 7, 5 give two rows: 5 with two counts, and 7 with one.
        auto row = std::ranges::find(rows, chain, &ChainData::id);
        if (row == rows.end()) {
            // Inserting at the end can reallocate the vector, so `row` must be replaced by the
            // returned iterator.
            row = rows.emplace(row);
            row->id = chain;
        }
        row->chainCounts.push_back(count);
    });
}

} // namespace game
