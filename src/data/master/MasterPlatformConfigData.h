#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A value of the configuration, under a number of PlatFormConfigNo.
struct PlatformConfigData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string data;
};

// The configuration that the title downloads. Each call leaves the value alone when the key isn't there, and then
// answers false.
class MasterPlatformConfigData : public MasterTable<PlatformConfigData> {
public:
    MasterPlatformConfigData();

    bool TryGetString(std::int32_t id, std::string& value) const;
    bool TryGetBool(std::int32_t id, bool& value) const;        // only "TRUE" is true
    bool TryGetInt(std::int32_t id, std::int32_t& value) const; // what isn't a number is 0, and answers false
};

} // namespace game
