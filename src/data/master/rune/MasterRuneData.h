#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

struct RuneData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    std::string explanation;
    std::int32_t displayJobId = 0;   // ID of the job whose icon the rune shows
    std::int32_t jobFamilyId = 0;    // the rune supports skills whose jobLimit is this job family
    std::int32_t levelupTableId = 0; // ID in MasterRuneLevelUpData
    std::int32_t passiveTableId = 0; // ID in MasterRunePassiveBuffData
};

class MasterRuneData : public MasterTable<RuneData> {
public:
    MasterRuneData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<RuneData>& rows) override;
};

} // namespace game
