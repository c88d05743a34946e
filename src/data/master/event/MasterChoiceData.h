#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

// The effect of choosing an option: opens another list of options, or a shop. ChoiceData::values starts with the ID of
// that list or shop.
enum class ScriptChoiceCategory {
    None = 0,
    ScriptChoiceId = 1,
    NpcShop = 2,
};

// An option that a script offers to the player. Options of one list share the ID.
struct ChoiceData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    std::string description;
    std::string buttonName;           // text of the button; empty: no button
    std::int32_t tag = 0;             // value that the script receives if the player selects this option
    std::int32_t requireProgress = 0; // story progress that the player needs to see the option
    ScriptChoiceCategory category{};
    std::vector<std::int32_t> values;
    std::string titleName; // title of the whole list, only set in its first option
};

class MasterChoiceData : public MasterTable<ChoiceData> {
public:
    MasterChoiceData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<ChoiceData>& rows) override;
};

} // namespace game
