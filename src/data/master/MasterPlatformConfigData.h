#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A configuration value. The ID is a PlatFormConfigNo.
struct PlatformConfigData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string data;
};

// The configuration that the title screen downloads. If the key is missing, the Try functions return false and leave
// `value` unchanged.
class MasterPlatformConfigData : public MasterTable<PlatformConfigData> {
public:
    MasterPlatformConfigData();

    bool TryGetString(std::int32_t id, std::string& value) const;
    bool TryGetBool(std::int32_t id, bool& value) const;        // only "TRUE" is true
    bool TryGetInt(std::int32_t id, std::int32_t& value) const; // returns false and sets 0 if the value isn't a number
};

} // namespace game
