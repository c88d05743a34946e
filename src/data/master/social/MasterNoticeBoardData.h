#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// Whether a notice names its writer.
enum class NameDispSetting {
    NoDisp = 0,
    ForceDisp = 1,
    Select = 2, // as the writer wants
};

// A board in the field that players can write on.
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
    std::int32_t LogMax = 0; // how many notices are kept
    NameDispSetting NameDisp{};
    bool IsWrite = true;
    std::int32_t NpcID = 0; // who has it
};

class MasterNoticeBoardData : public MasterTable<NoticeBoardData> {
public:
    MasterNoticeBoardData();
};

} // namespace game
