#include "data/master/equip/MasterEquipPassiveData.h"

namespace game {

MasterEquipPassiveData::MasterEquipPassiveData() : MasterTable(2) {}

void EquipPassiveData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    if (version >= 2)
        return file.IntList(names, [&](std::string& name) { file.Utf16(name); });
    std::string lines;
    file.Utf16(lines);
    lines += '\n'; // terminate the last name, which can be empty
    for (std::size_t begin = 0, end; (end = lines.find('\n', begin)) != std::string::npos; begin = end + 1)
        names.push_back(lines.substr(begin, end - begin));
}

} // namespace game
