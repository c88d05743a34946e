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
        MasterTableBase& table; // call its Load with the file
    };
    std::vector<File> GetFiles(LoadPhase phase) const;

    // Plain pointers, since this header is read by hundreds of sources, and there are hundreds of tables.
#define TABLE(Class, field, ...) Class* field = nullptr;
#include "data/master/MasterTables.inc"
#undef TABLE
    MasterScriptEventData* masterHousingScriptData = nullptr; // stays empty: no file belongs to it
    std::unique_ptr<MasterSkillData> masterSkillData;         // looks skills up in several of the tables

private:
    template <class Table>
    void Make(Table*& table);

    std::vector<std::unique_ptr<MasterTableBase>> _tables;
};

} // namespace game
