#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// Visibility of the author's name in posts.
enum class NameDispSetting {
    NoDisp = 0,
    ForceDisp = 1,
    Select = 2, // the author can show or hide the name
};

// A notice board on a map, where players can post messages.
struct NoticeBoardData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Utf16(Title);
        file.Int(LogMax);
        file.Byte(NameDisp);
        bool isReadOnly = !IsWrite;
        file.Bool(isReadOnly);
        IsWrite = !isReadOnly;
        file.Int(NpcID);
    }

    std::string Title;
    std::int32_t LogMax = 0; // maximum number of posts
    NameDispSetting NameDisp{};
    bool IsWrite = true;
    std::int32_t NpcID = 0; // ID of the NPC that represents the board
};

class MasterNoticeBoardData : public MasterTable<NoticeBoardData> {
public:
    MasterNoticeBoardData();
};

} // namespace game
