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
}

namespace world {

class Files;

struct CutsceneLine {
    std::string text;
    std::int32_t speaker = 0; // who is heard; 0 for nobody
};

// The sample world's master tables in one language. A source for each subject has their rows, as the structs that the
// game reads:
//
//     void AddShops(Tables& tables) {
//         auto& items = *tables.masterItemData;
//         Add(items, 1001, {.name = Text("きずぐすり", "Salve"), .flags = Flags(ItemFlag::UseEnabled)});
//     }
//
// What a row leaves out keeps its default. A table without a row here is written too, empty.
struct Tables : game::MasterDatas {
    // A message table of its own, for somebody who speaks or a quest. The first text has the number 1.
    std::vector<std::pair<std::string, std::vector<std::string>>> messages;
    std::vector<std::pair<std::string, std::vector<CutsceneLine>>> cutscenes; // the same for scenes of the story
};

// Writes the tables in each language, and the pictures of items and cards, which it draws of models that are made
// already or that others have brought.
void AddTables(Files& files, const Files& made, const Files& brought);

// The text in the language for which the tables are being filled.
const char* Text(const char* japanese, const char* english);

// Breaks a text into lines of so many half-width characters, behind marks or at least between words. What doesn't fit
// or is in the way of a picture, a button or an edge is a mistake of whoever wrote it, there.
std::string BreakLines(const std::string& text, std::size_t width, std::size_t mostLines,
                       std::source_location writer = std::source_location::current());
constexpr std::size_t balloonWidth = 24;
constexpr std::size_t listWidth = 32, listLines = 3;               // of what is listed with a button beside it
constexpr std::size_t descriptionWidth = 32, descriptionLines = 2; // of quests and scenes, in the album

// Rows that share an id stay in the order in which they are added. What a row's braces can't take is set on the result,
// before the next row.
template <class Row>
Row& Add(game::MasterTable<Row>& table, std::int32_t id, std::type_identity_t<Row> row = Row()) {
    row.id = id;
    return *table.records.insert(std::ranges::upper_bound(table.records, id, {}, &Row::id), std::move(row));
}

template <class... Flag>
constexpr std::int32_t Flags(Flag... flags) {
    return (0 | ... | static_cast<std::int32_t>(flags));
}

// What the ability of that number does for a character: so many points more, or percent of what they have by
// themselves.
void AddPoints(Tables& tables, std::int32_t ability, game::AbilityEffectParameter parameter, std::int32_t points);
void AddPercentage(Tables& tables, std::int32_t ability, game::AbilityEffectParameter parameter, std::int32_t percent);

extern const std::int32_t darkHours; // of maps that have scenes of their own for the evening and the night

// The subjects.
void AddLooks(Tables& tables); // what players and people can wear
void AddMaps(Tables& tables);
void AddItems(Tables& tables);
void AddShops(Tables& tables);
void AddBattle(Tables& tables);   // jobs, skills and monsters
void AddPassives(Tables& tables); // once there are items and jobs
void AddJobWeapons(Tables& tables);
void AddPeople(Tables& tables);         // of the village
void AddEquipmentLooks(Tables& tables); // once there is all equipment
void AddHideouts(Tables& tables);       // and all else about guilds
void AddGuilds(Tables& tables);         // what their hideouts offer
void AddQuests(Tables& tables);
void AddJobLessons(Tables& tables); // by which players learn jobs
void AddLessons(Tables& tables);    // and where they take place
void AddCutscenes(Tables& tables);
void AddRunes(Tables& tables); // once there are items, jobs and maps
void AddRides(Tables& tables); // once there are items, jobs and maps
void AddHousing(Tables& tables);
void AddFishing(Tables& tables); // once there are items and people
void AddMining(Tables& tables);  // once there are items and people
void AddNumbers(Tables& tables);
void AddSlotMachines(Tables& tables);
void AddCasino(Tables& tables);
void AddPartners(Tables& tables);
void AddMarket(Tables& tables);   // once there are items
void AddMissions(Tables& tables); // for days, weeks and panels, campaigns, and what the login brings
void AddTalk(Tables& tables);     // stamps, gestures and what partners say
void AddStorage(Tables& tables);  // the warehouse, and what waits in boxes
void AddItemHelp(Files& files, const Tables& tables); // once the tables are complete
void AddFinishedRooms(Files& files);                  // to copy for new players
void AddPresets(Files& files);                        // looks for new players to begin with
void AddRoutes(Files& files);                         // the ways between the maps

} // namespace world
