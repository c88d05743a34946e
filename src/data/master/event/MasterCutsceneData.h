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
    PlayVoiceCurrentLanguage = 1, // play voices in the operating system's language instead of Japanese
};

struct CutsceneData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    CutsceneCategory category{};
    std::int32_t categoryID = 0; // category in the album, such as the quest's ID; 0: not in the album
    // The progress that adds the cutscene to the album. For a quest, the step of its main sequence that follows the
    // cutscene; for a map, a global progress flag.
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
