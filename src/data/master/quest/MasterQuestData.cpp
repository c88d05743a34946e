/*
 * Reads and writes quest rows, including the quests that must be completed before each one. The
 * main difficulty is that these requirements have three layouts, which SerializeNeeds turns into
 * the same pair of parallel lists.
 */
#include "data/master/quest/MasterQuestData.h"

namespace game {

MasterQuestData::MasterQuestData() : MasterTable(6) {}

void QuestData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Utf8(messageName);
    file.Byte(questCategory);
    file.Utf16(questTitleName);
    file.Utf16(questDescription);
    file.Short(clearBitNum);
    if (version >= 4)
        file.Short(scenarioId);
    file.Byte(flags);
    file.Int(intervalId);
    SerializeNeeds(file, version);
    if (version >= 2)
        file.Int(needGlobalFlagBitNum);
    if (version >= 6)
        file.Int(questRewardId);
}

// Reads or writes the quests that must be completed first. Up to version 4 of the file, all of them are required.
void QuestData::SerializeNeeds(TableFile& file, std::int32_t version) {
    if (version >= 5) {
        // Handles the ID and operator of one requirement together, so that both lists keep
        // matching indexes.
        const auto need = [&](std::size_t i) {
            file.Int(needClearQuestIds[i]);
            file.Byte(needClearQuestLogicalOperators[i]);
        };
        return file.ByteColumns(need, needClearQuestIds, needClearQuestLogicalOperators);
    }
    // Files before version 3 have two integers here that the row doesn't keep. They must still be
    // passed over, or the fields after them would be misread.
    if (version < 3) {
        file.SkipInt();
        file.SkipInt();
    }
    file.FixedList(needClearQuestIds, version < 3 ? 1 : 5, [&](std::int32_t& quest) { file.Int(quest); });
    // The old layouts have no operators, so they are derived here. The first entry has nothing
    // before it to combine with, and 0 marks an unused place: IDs 12, 0, 15 give None, None, And.
    for (const std::int32_t quest : needClearQuestIds)
        needClearQuestLogicalOperators.push_back(needClearQuestLogicalOperators.empty() || quest == 0
                                                     ? QuestLogicalOperator::None
                                                     : QuestLogicalOperator::And);
}

} // namespace game
