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

// The folder that contains a table's file. None: the file's name includes its path. System and Messages: a folder of
// the client's language. SystemOfDevice: a folder of the operating system's language.
enum class LoadFolder { None, System, Messages, SystemOfDevice };

enum class LoadPhase { Title, CharacterCreate, Field };

// Owns all master tables, which MasterTables.inc lists. A table is empty until its file has been loaded, and is then
// filled in place. To look something up in a table, include its own header.
class MasterDatas {
public:
    MasterDatas();
    ~MasterDatas();

    struct File {
        std::string_view name;
        LoadFolder folder;
        MasterTableBase& table; // call Load() with the loaded file
    };
    std::vector<File> GetFiles(LoadPhase phase) const;

    // Plain pointers to forward-declared classes: hundreds of sources include this header, and there are hundreds of
    // tables.
#define TABLE(Class, field, ...) Class* field = nullptr;
#include "data/master/MasterTables.inc"
#undef TABLE
    MasterScriptEventData* masterHousingScriptData = nullptr; // always empty: it has no file
    std::unique_ptr<MasterSkillData> masterSkillData;         // looks up skills across several tables

private:
    template <class Table>
    void Make(Table*& table);

    std::vector<std::unique_ptr<MasterTableBase>> _tables;
};

} // namespace game
