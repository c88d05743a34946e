#pragma once

#include "net/message/ConnectionMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "server/game/World.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace game {
class CharacterStatus;
struct ItemData;
struct JobStatusLevelData;
enum class EquipsIndex;
} // namespace game

namespace server {

// Each player has two characters, of which one leads and the other one follows. Their statuses are a player's records,
// by the characters' ids.
constexpr Shelf<game::PlayerStatusPacket> statusShelf{"status"};
constexpr Shelf<game::IntegerParameter> titleShelf{"title"}; // a trophy's id
constexpr Shelf<game::MyMoodEvent> moodShelf{"mood"};
constexpr Shelf<game::DateTimePacket> lastSeenShelf{"last seen"}; // when the player came or went last

// Makes a character what it is at a level of its job, unhurt, with all that it has learned until then.
void SetLevel(game::PlayerStatusPacket& status, const game::JobStatusLevelData& level, const game::MasterDatas& tables);

// The character takes up a job where it left it; false for one that it hasn't learned.
bool SetJob(game::PlayerStatusPacket& status, std::int32_t jobId, const game::MasterDatas& tables);
// Tells the game what has become of a character, which had learned `knownSkills` skills before.
game::LevelUpEvent MakeLevelUp(const game::PlayerStatusPacket& status, std::size_t knownSkills);

// Both of the player's characters gain it.
void GainExperience(Player& player, std::int32_t experience);

// Gives experience to what has a table of levels of its own, such as a mount, up to a level that it can't pass yet.
template <class Grown, class Levels>
void GainLevels(Grown& grown, std::int32_t experience, std::int32_t mostLevel, const Levels& levels) {
    std::int64_t total = std::int64_t{grown.Exp} + experience;
    for (const auto* next = levels.GetByLevel(grown.Level);
         grown.Level < mostLevel && next && total >= next->nextLevelExp; next = levels.GetByLevel(grown.Level)) {
        total -= next->nextLevelExp;
        ++grown.Level;
    }
    grown.Exp = grown.Level < mostLevel && levels.GetByLevel(grown.Level) ? static_cast<std::int32_t>(total) : 0;
}

// What the character wears in a slot, as one of those in `worn`; null for nothing.
const game::ItemData* GetWorn(const Player& player, const std::vector<std::int64_t>& worn, game::EquipsIndex slot);

// Puts away what the hands can't hold any more. Only a rune's gift lets a character have a weapon in its left hand,
// too, beside the one in the right; and one that is worn for its look needs another one of its kind below.
void TidyHands(const Player& player, game::PlayerStatusPacket& status);

// Saved sets of equipment keep things that have become other ones, by their unique ids before and after.
void RenewTemplates(Player& player, const std::map<std::int64_t, std::int64_t>& transformed);

// The partner has runes in place of jobs. It takes up an open one of that job's family, unless it wears one already.
void WearRuneForJob(Player& player, std::int32_t jobId);

// Whether the character can keep this deck: enough skills, all learned, and none of them twice.
bool IsDeck(const game::SkillDeckPacket& deck, const game::PlayerStatusPacket& status, const game::MasterDatas& tables);

void LearnSkills(Player& player, const std::vector<std::int32_t>& skillIds); // for the player's own character

void TellStatus(const Player& player);

// The values of a character with all that it wears and has learned, as the game works them out for its menus. What
// strengthens both characters for a while is included, unless hasSharedBuffs is false.
game::CharacterStatus GetStatus(const Player& player, std::int32_t characterId, bool hasSharedBuffs = true);

// How one of the player's characters comes to a map. The player's own game puts on the clothes by itself.
game::FieldEntrantEvent MakeEntrant(const Player& player, std::int32_t characterId, bool isOwn);
// Both characters appear to the others. The player's own game brings the partner along by itself.
void ShowToOthers(const Player& player);
void HideFromOthers(const Player& player);
void ShowAnew(Player& player); // after a change that they can see

} // namespace server
