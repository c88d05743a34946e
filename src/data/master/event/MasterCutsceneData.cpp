#include "data/master/event/MasterCutsceneData.h"

namespace game {

MasterCutsceneData::MasterCutsceneData() : MasterTable(3) {}

void CutsceneData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Byte(category);
    file.Int(categoryID);
    if (version >= 2)
        file.Short(globalFlag);
    if (version >= 3)
        file.Byte(flags);
    file.Utf8(scriptName);
    file.Utf16(titleName);
    file.Utf16(description);
}

} // namespace game
