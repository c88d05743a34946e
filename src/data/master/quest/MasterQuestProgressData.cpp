/*
 * Reads and writes the steps of quests with their goals, counters and items. Four file versions
 * differ in how lists, counts and journal texts are stored, and small lambdas hide these
 * differences from the field sequence.
 */
#include "data/master/quest/MasterQuestProgressData.h"

namespace game {

MasterQuestProgressData::MasterQuestProgressData() : MasterTable(4) {}

void QuestProgressData::Serialize(TableFile& file, std::int32_t version) {
    const auto list = [&](auto& elements, auto each) {
        // Version 1 has exactly three places in each list, while later versions store lists of
        // varying length.
        if (version == 1)
            file.FixedList(elements, 3, each);
        else
            file.ByteList(elements, each);
    };
    const auto count = [&](std::int32_t& value) { version < 3 ? file.Byte(value) : file.Short(value); };
    const auto item = [&](auto& element) {
        file.Int(element.itemId);
        count(element.count);
    };
    file.Int(id);
    file.SByte(sequence);
    version >= 4 ? file.PooledText(journal) : file.Utf16(journal);
    list(subCountDatas, [&](QuestProgressSubCountData& element) {
        // Without this byte, the target keeps its default, KillCount.
        if (version > 1)
            file.Byte(element.target);
        file.Int(element.enemyId);
        count(element.count);
    });
    list(itemDatas, item);
    list(keyItemDatas, item);
    file.Int(mapGoalId);
    file.Byte(goalType);
    file.Int(goalObjectId);
    file.Vec3(goalOffset);
}

void MasterQuestProgressData::Serialize(TableFile& file, std::int32_t version, std::vector<QuestProgressData>& rows) {
    if (version < 4)
        return MasterTable::Serialize(file, version, rows);
    // The rows must be serialized inside this call, because their journals go through PooledText,
    // which depends on the pool.
    file.TextPool([&] { MasterTable::Serialize(file, version, rows); });
}

} // namespace game
