#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class CutsceneCategory {
    MainQuest = 1,
    SubQuest = 2,
    Npc = 3,
    Map = 4,
    EventQuest = 5,
    JobQuest = 6,
    DailyQuest = 7,
    WeeklyQuest = 8,
    RandomEvent = 9,
};

enum class CutsceneFlag {
    None = 0,
    PlayVoiceCurrentLanguage = 1, // the one that the player has chosen
};

struct CutsceneData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    CutsceneCategory category{};
    std::int32_t categoryID = 0; // such as the quest; 0: not in the album
    // When the album shows it: for a quest the step of its main sequence behind it, for a map the flag of global
    // progress that unlocks it.
    std::int32_t globalFlag = 0;
    std::int32_t flags = 0; // CutsceneFlag
    std::string scriptName;
    std::string titleName;
    std::string description;
};

class MasterCutsceneData : public MasterTable<CutsceneData> {
public:
    MasterCutsceneData();
};

} // namespace game
