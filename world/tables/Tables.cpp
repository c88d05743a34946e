#include "world/tables/Tables.h"

#include "world/text/Messages.h"
#include "world/tools/Files.h"

#include <stdexcept>
#include <string>

namespace world {
namespace {

bool isJapanese = true;

// A table is a bundle of its own, which its file's name names. One without a language is the same in each.
void AddTable(Files& files, const std::string& folder, const game::MasterDatas::File& file) {
    const std::string name(file.name), path = (file.folder == game::LoadFolder::None ? "" : folder) + name;
    std::vector<std::uint8_t> bytes = file.table.SaveBinary();
    const auto other = files.GetAll().find(path + "/table.bytes");
    if (other != files.GetAll().end() && other->second != bytes)
        throw std::runtime_error(name + " has texts, but there is only one for all languages");
    files.Add(path + "/table.bytes", std::move(bytes));
}

} // namespace

const char* Text(const char* japanese, const char* english) { return isJapanese ? japanese : english; }

void AddTables(Files& files) {
    for (const std::string language : {"ja", "en"}) {
        isJapanese = language == "ja";
        Tables tables;
        AddLooks(tables);
        AddMaps(tables);
        AddPeople(tables);
        AddItems(tables);
        AddBattle(tables);
        AddQuests(tables);
        AddTalk(tables);
        for (const auto phase : {game::LoadPhase::Title, game::LoadPhase::CharacterCreate, game::LoadPhase::Field})
            for (const game::MasterDatas::File& file : tables.GetFiles(phase))
                AddTable(files, "system/" + language + "/", file);
        for (const auto& [name, texts] : tables.messages)
            files.Add("messages/" + language + "/" + name + ".msg/table.bytes", PackMessages(texts));
        if (!isJapanese) // it has no texts
            AddItemHelp(files, tables);
    }
    AddRoutes(files);
}

} // namespace world
