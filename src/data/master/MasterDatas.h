#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace game {

class MasterSkillData;
class MasterTableBase;

#define TABLE(Class, ...) class Class;
#include "data/master/MasterTables.inc"
#undef TABLE

// Where a file lies: as it is named, or in the folder of a language.
enum class LoadFolder { None, System, Messages, SystemOfDevice };

enum class LoadPhase { Title, CharacterCreate, Field };

// Every master table; MasterTables.inc is the list. They are filled in place as their files arrive, and until then they
// are empty. Include a table's own header to look something up in it.
class MasterDatas {
public:
    MasterDatas();
    ~MasterDatas();

    struct File {
        std::string_view name;
        LoadFolder folder;
        MasterTableBase& table; // for Load
    };
    std::vector<File> GetFiles(LoadPhase phase) const;

    // Through the base: otherwise each table's destructor would be compiled here again.
    struct TableDeleter {
        void operator()(MasterTableBase* table) const;
    };

#define TABLE(Class, field, ...) std::unique_ptr<Class, TableDeleter> field;
#include "data/master/MasterTables.inc"
#undef TABLE
    std::unique_ptr<MasterScriptEventData, TableDeleter> masterHousingScriptData; // comes without a file
    std::unique_ptr<MasterSkillData> masterSkillData;                             // looks up in others
};

} // namespace game
