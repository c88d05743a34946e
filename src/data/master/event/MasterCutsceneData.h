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
    PlayVoiceCurrentLanguage = 1, // the language chosen by the player
};

struct CutsceneData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    CutsceneCategory category{};
    std::int32_t categoryID = 0; // album category, such as the quest; 0: not in the album
    // When it appears in the album. For a quest, the step of its main sequence that follows the cutscene; for a map,
    // the global progress flag that unlocks it.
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
