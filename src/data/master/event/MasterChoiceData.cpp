#include "data/master/event/MasterChoiceData.h"

namespace game {

MasterChoiceData::MasterChoiceData() : MasterTable(3) {}

void ChoiceData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    for (std::string* text : {&name, &description, &buttonName})
        version >= 2 ? file.PooledText(*text) : file.Utf16(*text);
    file.Int(tag);
    file.Int(requireProgress);
    if (version < 3)
        return;
    file.Short(category);
    file.ByteList(values, [&](std::int32_t& value) { file.Int(value); });
    Period::Serialize(file);
    file.PooledText(titleName);
}

void MasterChoiceData::Serialize(TableFile& file, std::int32_t version, std::vector<ChoiceData>& rows) {
    if (version == 1)
        return MasterTable::Serialize(file, version, rows);
    file.TextPool([&] { MasterTable::Serialize(file, version, rows); });
}

} // namespace game
