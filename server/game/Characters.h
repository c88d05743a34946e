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

// Each player has two characters, a leader and a follower. Their statuses are records of the player, numbered by
// character ID.
constexpr Shelf<game::PlayerStatusPacket> statusShelf{"status"};
constexpr Shelf<game::IntegerParameter> titleShelf{"title"}; // a trophy's ID
constexpr Shelf<game::MyMoodEvent> moodShelf{"mood"};
constexpr Shelf<game::DateTimePacket> lastSeenShelf{"last seen"}; // the time of the last login or logout

// Resets a character to this level of its job: with full hit points, and all skills learned up to that level.
void SetLevel(game::PlayerStatusPacket& status, const game::JobStatusLevelData& level, const game::MasterDatas& tables);

// Switches the character to a job, at the level that the character has reached in it. Returns false if the character
// hasn't learned the job.
bool SetJob(game::PlayerStatusPacket& status, std::int32_t jobId, const game::MasterDatas& tables);
// Makes the event that notifies the client of a character's new level. `knownSkills`: the number of skills that it had
// learned before.
game::LevelUpEvent MakeLevelUp(const game::PlayerStatusPacket& status, std::size_t knownSkills);

// Adds experience to both of the player's characters.
void GainExperience(Player& player, std::int32_t experience);
// Returns false when both characters, and whatever else gains experience with them, have reached their last level.
bool CanGainExperience(const Player& player);

// Adds experience to something with a level table of its own, such as a mount, up to its current level cap. Returns
// false if it is there already.
template <class Grown, class Levels>
bool GainLevels(Grown& grown, std::int32_t experience, std::int32_t mostLevel, const Levels& levels) {
    const auto isFull = [&] { return grown.Level >= mostLevel || !levels.GetByLevel(grown.Level); };
    const bool canGain = !isFull();
    std::int64_t total = std::int64_t{grown.Exp} + experience;
    for (const auto* next = levels.GetByLevel(grown.Level);
         grown.Level < mostLevel && next && total >= next->nextLevelExp; next = levels.GetByLevel(grown.Level)) {
        total -= next->nextLevelExp;
        ++grown.Level;
    }
    grown.Exp = isFull() ? 0 : static_cast<std::int32_t>(total);
    return canGain;
}

// Returns the item that the character wears in a slot, out of those in `worn`, or null for an empty slot.
const game::ItemData* GetWorn(const Player& player, const std::vector<std::int64_t>& worn, game::EquipsIndex slot);

// Unequips what the hands can't hold any more. A second weapon in the left hand requires a rune with the dual-wield
// ability. A weapon worn for its appearance requires an equipped weapon of the same kind.
void UnequipIncompatibleWeapons(const Player& player, game::PlayerStatusPacket& status);

// Updates the saved equipment sets after items have been transformed. `transformed` maps old unique IDs to new ones.
void RenewTemplates(Player& player, const std::map<std::int64_t, std::int64_t>& transformed);

// The partner has runes instead of jobs. Equips an unlocked rune of that job's family, unless one is equipped already.
void WearRuneForJob(Player& player, std::int32_t jobId);

// Checks a skill deck: enough skills, all of them learned, and no duplicates.
bool IsDeck(const game::SkillDeckPacket& deck, const game::PlayerStatusPacket& status, const game::MasterDatas& tables);

void LearnSkills(Player& player, const std::vector<std::int32_t>& skillIds); // for the player's main character

void SendStatus(const Player& player);

// Calculates a character's stats with its equipment and skills, as the client does for its menus. Includes temporary
// buffs of both characters, unless hasSharedBuffs is false.
game::CharacterStatus GetStatus(const Player& player, std::int32_t characterId, bool hasSharedBuffs = true);

// Makes the event that adds one of the player's characters to a map, for other players.
game::FieldEntrantEvent MakeEntrant(const Player& player, std::int32_t characterId);
// The same for the player's own client, which adds the equipment itself.
game::FieldEntrantEvent MakeOwnEntrant(const Player& player, std::int32_t characterId);
// Shows both characters to the other players. The player's own client adds the partner itself.
void ShowToOthers(const Player& player);
void HideFromOthers(const Player& player);
void RefreshForOthers(Player& player); // after a visible change

} // namespace server
