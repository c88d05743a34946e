#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <string>

namespace game {

// What a choice opens: the first of its values says which.
enum class ScriptChoiceCategory {
    None = 0,
    ScriptChoiceId = 1,
    NpcShop = 2,
};

// One of the answers that a script lets the player choose from; those of a list share the id.
struct ChoiceData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    std::string description;
    std::string buttonName;           // empty: without a button
    std::int32_t tag = 0;             // what the script gets
    std::int32_t requireProgress = 0; // from which progress in the story on it is offered
    ScriptChoiceCategory category{};
    std::vector<std::int32_t> values;
    std::string titleName; // the title of the whole list; only its first answer has one
};

class MasterChoiceData : public MasterTable<ChoiceData> {
public:
    MasterChoiceData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<ChoiceData>& rows) override;
};

} // namespace game
