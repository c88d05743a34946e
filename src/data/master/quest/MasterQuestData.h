#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class QuestCategory {
    Main = 1,
    Sub = 2,
    Job = 3,
    Daily = 4,
    Weekly = 5,
    Event = 6,
};

enum class QuestFlag {
    None = 0,
    Cancel = 1,
    Repeat = 2,
    KeyQuest = 4,
};

enum class QuestLogicalOperator {
    None = 0,
    And = 1,
    Or = 2,
};

struct QuestData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsCancel() const { return flags & static_cast<int>(QuestFlag::Cancel); }
    bool IsRepeat() const { return flags & static_cast<int>(QuestFlag::Repeat); }
    bool IsKeyQuest() const { return flags & static_cast<int>(QuestFlag::KeyQuest); }

    std::string messageName; // name of the quest's own message table; can be empty
    QuestCategory questCategory{};
    std::string questTitleName;
    std::string questDescription;
    std::int32_t clearBitNum = 0; // index of the quest for SaveData::IsQuestComplete
    std::int32_t scenarioId = 0;  // determines the order in lists
    std::int32_t flags = 0;       // QuestFlag
    std::int32_t intervalId = 0;  // interval in which the quest can be accepted; 0: always
    std::vector<std::int32_t> needClearQuestIds;
    std::vector<QuestLogicalOperator> needClearQuestLogicalOperators; // one operator for each required quest
    std::int32_t needGlobalFlagBitNum = 0; // global progress flag required to accept the quest; 0 or less: none
    std::int32_t questRewardId = 0;

private:
    void SerializeNeeds(TableFile& file, std::int32_t version);
};

class MasterQuestData : public MasterTable<QuestData> {
public:
    MasterQuestData();
};

} // namespace game
