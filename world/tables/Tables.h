#pragma once

#include "data/master/MasterDatas.h"
#include "data/master/MasterTable.h"

#include <algorithm>
#include <cstdint>
#include <source_location>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

namespace game {
enum class AbilityEffectParameter;
struct MapSettingData;
} // namespace game

namespace world {

class Files;

struct CutsceneLine {
    std::string text;
    std::int32_t speaker = 0; // ID of the person who speaks the line; 0: no voice
};

// The sample world's master tables in one language. A source file for each subject adds the rows, as the structs that
// the client reads:
//
//     void AddShops(Tables& tables) {
//         auto& items = *tables.masterItemData;
//         Add(items, 1001, {.name = Text("きずぐすり", "Salve"), .flags = Flags(ItemFlag::UseEnabled)});
//     }
//
// Omitted fields keep their defaults. Tables without rows are also written.
struct Tables : game::MasterDatas {
    // Message tables of NPCs and quests. The first message has the ID 1.
    std::vector<std::pair<std::string, std::vector<std::string>>> messages;
    std::vector<std::pair<std::string, std::vector<CutsceneLine>>> cutscenes; // message tables of cutscenes
};

// Writes the tables in each language, and the icons of items and cards. The icons are rendered from the models of the
// sample world (`made`) and from imported models (`brought`).
void AddTables(Files& files, const Files& made, const Files& brought);

// Returns the text in the language for which the tables are being filled.
const char* Text(const char* japanese, const char* english);

// Breaks a text into lines of at most `width` half-width characters, after punctuation if possible, otherwise between
// words. Reports an error at the caller's source line if the text doesn't fit, or overlaps an image, a button or an
// edge.
std::string BreakLines(const std::string& text, std::size_t width, std::size_t mostLines,
                       std::source_location writer = std::source_location::current());

// Limits for `BreakLines`, in half-width characters and lines.
constexpr std::size_t balloonWidth = 24;
constexpr std::size_t listWidth = 32, listLines = 3;               // of list entries with a button beside them
constexpr std::size_t descriptionWidth = 32, descriptionLines = 2; // of quests and cutscenes in the album

// Adds a row. Rows with the same ID keep their order. Fields that can't be set in the row's braces are set on the
// result, before the next row is added.
template <class Row>
Row& Add(game::MasterTable<Row>& table, std::int32_t id, std::type_identity_t<Row> row = Row()) {
    row.id = id;
    return *table.records.insert(std::ranges::upper_bound(table.records, id, {}, &Row::id), std::move(row));
}

template <class... Flag>
constexpr std::int32_t Flags(Flag... flags) {
    return (0 | ... | static_cast<std::int32_t>(flags));
}

// Adds an effect to the ability with that ID: a number of points, or a percentage of the character's base value.
void AddPoints(Tables& tables, std::int32_t ability, game::AbilityEffectParameter parameter, std::int32_t points);
void AddPercentage(Tables& tables, std::int32_t ability, game::AbilityEffectParameter parameter, std::int32_t percent);

extern const std::int32_t darkHours; // flags for evening and night, for which some maps have separate scenes
// Sets the image of the mini map and its area. `hasExitButton`: players can leave the map by a button, which would
// cover a corner of the usual image.
void SetMiniMap(game::MapSettingData& map, const std::string& scene, bool hasExitButton);

// Tables by subject
void AddLooks(Tables& tables); // appearance and clothes of players and NPCs
void AddMaps(Tables& tables);
void AddItems(Tables& tables);
void AddShops(Tables& tables);
void AddBattle(Tables& tables);   // jobs, skills and monsters
void AddPassives(Tables& tables); // requires items and jobs
void AddJobWeapons(Tables& tables);
void AddPeople(Tables& tables);         // the residents of the village
void AddEquipmentLooks(Tables& tables); // requires all equipment
void AddHideouts(Tables& tables);       // guilds, their halls and their clerk
void AddGuilds(Tables& tables);         // guild support, missions, and items for guild points
void AddQuests(Tables& tables);
void AddJobLessons(Tables& tables); // quests that teach jobs
void AddLessons(Tables& tables);    // tutorials, and their map
void AddCutscenes(Tables& tables);
void AddRunes(Tables& tables); // requires items, jobs and maps
void AddRides(Tables& tables); // requires items, jobs and maps
void AddHousing(Tables& tables);
void AddFishing(Tables& tables); // requires items and people
void AddMining(Tables& tables);  // requires items and people
void AddNumbers(Tables& tables);
void AddSlotMachines(Tables& tables);
void AddCasino(Tables& tables);
void AddPartners(Tables& tables);
void AddMarket(Tables& tables);                       // requires items
void AddMissions(Tables& tables);                     // daily, weekly and panel missions, campaigns, and login bonuses
void AddTalk(Tables& tables);                         // stamps, gestures and lines of partners
void AddStorage(Tables& tables);                      // the warehouse and the present boxes
void AddItemHelp(Files& files, const Tables& tables); // requires the complete tables
// Throws if players can't get an item, or if something sells for more than it costs. Requires the complete tables.
void ExpectSupply(const Tables& tables);
void AddFinishedRooms(Files& files); // templates for the rooms of new players
void AddPresets(Files& files);       // initial appearances for new players
void AddRoutes(Files& files);        // the routes between the maps

} // namespace world
