#pragma once

#include "data/master/MasterTable.h"
#include "engine/math/Vector.h"

#include <string>

namespace game {

enum class QuestProgressGoalType {
    World = 0,
    Npc = 1,
    Trigger = 2,
};

enum class QuestProgressSubCountTarget {
    None = 0,
    KillCount = 1,
    BattleCount = 2,
};

struct QuestProgressSubCountData {
    QuestProgressSubCountTarget target = QuestProgressSubCountTarget::KillCount;
    std::int32_t enemyId = 0;
    std::int32_t count = 0;
};

struct QuestProgressItemData {
    std::int32_t itemId = 0;
    std::int32_t count = 0;
};

struct QuestProgressKeyItemData {
    std::int32_t itemId = 0;
    std::int32_t count = 0;
};

// A step of a quest. The ID is that of the quest, which has several.
struct QuestProgressData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t sequence = 0; // the quest's sequence during this step; -1: the quest isn't accepted yet
    std::string journal;
    std::vector<QuestProgressSubCountData> subCountDatas;
    std::vector<QuestProgressItemData> itemDatas; // items that the player must collect
    std::vector<QuestProgressKeyItemData> keyItemDatas;
    std::int32_t mapGoalId = 0;
    QuestProgressGoalType goalType{};
    std::int32_t goalObjectId = 0; // ID of an NPC or a trigger
    engine::Vector3 goalOffset;
};

class MasterQuestProgressData : public MasterTable<QuestProgressData> {
public:
    MasterQuestProgressData();

    std::span<const QuestProgressData> GetListByQuestId(std::int32_t questId) const { return GetListById(questId); }

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<QuestProgressData>& rows) override;
};

} // namespace game
