/*
 * Loads configuration rows of an ID and a text, and converts the text to the type a caller wants
 * at each lookup.
 */
#include "data/master/MasterPlatformConfigData.h"

#include <charconv>
#include <string_view>

namespace game {

MasterPlatformConfigData::MasterPlatformConfigData() : MasterTable(1) {}

void PlatformConfigData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Utf8(data);
}

bool MasterPlatformConfigData::TryGetString(std::int32_t id, std::string& value) const {
    const PlatformConfigData* row = GetById(id);
    if (row)
        value = row->data;
    return row;
}

bool MasterPlatformConfigData::TryGetBool(std::int32_t id, bool& value) const {
    const PlatformConfigData* row = GetById(id);
    // The match is exact: "true" gives false, but the function still returns true because the row
    // exists.
    if (row)
        value = row->data == "TRUE";
    return row;
}

bool MasterPlatformConfigData::TryGetInt(std::int32_t id, std::int32_t& value) const {
    const PlatformConfigData* row = GetById(id);
    if (!row)
        return false;
    std::string_view text = row->data;
    // For blank text the search returns npos, so min() removes everything. In the next line npos +
    // 1 wraps to 0, and nothing more is removed.
    text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size()));
    text.remove_suffix(text.size() - (text.find_last_not_of(" \t\r\n") + 1));
    // from_chars accepts a minus but no plus, so "+5" needs this. "+-5" keeps its plus and fails
    // instead of giving -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error == std::errc() && end == text.data() + text.size())
        return true;
    // "12abc" has already stored 12 by now.
    value = 0;
    return false;
}

} // namespace game
