#pragma once

#include "core/const/BattleTypes.h"
#include "data/player/status/CharacterStatusParameter.h"
#include "data/player/status/StatusSkill.h"
#include "net/message/battle/BattleMessages.h"
#include "server/game/battle/SkillEffects.h"

#include <cstdint>
#include <deque>
#include <optional>
#include <string>
#include <vector>

namespace game {
struct SkillData;
} // namespace game

namespace world {
struct MonsterKind;
} // namespace world

namespace server {

using world::MonsterKind;

class Player;
class World;

// A planned action. Times are relative to the start of the battle.
struct FighterAction {
    std::int32_t skillId = 0;
    std::int32_t usedSkillId = 0; // chosen from the hand; a combo with another fighter changes only `skillId`
    std::int32_t targetId = 0;
    std::int32_t partnerId = 0; // a second fighter who takes part, or 0
    bool isCritical = false;
    double end = 0;
};

// A status effect on a fighter.
struct FighterState {
    StateEffect effect;
    std::int32_t skillId = 0;
    std::int32_t value = 0; // points for changed stats, otherwise `effect.value`
    double end = 0;         // in battle time, for states with a duration
    double nextPulse = 0;   // the next tick of a recovery or poison
};

// A participant of a battle: a player's character, a partner or a monster.
class Fighter {
public:
    static Fighter MakeCharacter(Player& player, std::int32_t characterId);
    static Fighter MakeMonster(World& world, const MonsterKind& kind, std::int32_t index);

    bool IsMonster() const { return monster != nullptr; }
    bool IsPlayed() const { return playerId != 0 && id == leaderId; } // controlled by a player
    bool IsDown() const { return hitPoint <= 0; }
    bool CanBeWoken() const { return IsDown() && !hasGivenUp; }
    bool Is(State state) const;
    game::CharacterStatusEquipParameter GetStrength() const; // including status effects
    std::int32_t Sum(State state) const;                     // total of all states of this kind
    double GetRate(const game::SkillData& skill) const;      // damage factor, by the level of the skill

    // Draws the skill that replaces a used one in the hand, or the same one if there is no other. The hand always
    // contains an attack.
    std::int32_t Draw(std::int32_t usedSkillId, const World& world);
    bool HasInHand(std::int32_t skillId) const;
    // Sorts the hand and the deck: one attack first, then all other kinds of skills, then the remaining attacks.
    void SortHand(const World& world);

    game::BattleEntrantEvent entrant; // sent to clients; contains the initial hit points
    std::int32_t id = 0;
    const MonsterKind* monster = nullptr;    // null for characters
    bool isOpponent = false;                 // on the other side: monsters, and the challenged player in a duel
    std::int32_t playerId = 0, leaderId = 0; // the owner, and the character that the owner controls; 0 for monsters
    std::int32_t job = 0, level = 1;
    game::ElementalType element{};
    game::CharacterStatusEquipParameter strength; // excluding status effects
    std::int32_t hitPoint = 0;
    std::int32_t hate = 0;   // its opponents', which increases with its actions
    std::int64_t damage = 0; // total dealt to opponents
    std::vector<FighterState> states;

    game::StatusSkill skills; // learned skills
    std::vector<std::int32_t> hand;
    std::deque<std::int32_t> deck; // skills that aren't in the hand
    std::int32_t usedSkills = 0;   // number of skills used so far, shown by the client as a cycle of 1 to 3
    std::int32_t targetId = 0;
    std::optional<FighterAction> action, nextAction; // the one in preparation, and the one queued after it
    std::int32_t lastSkillId = 0;                    // the running skill, for combos of other fighters; 0 for none
    double freeAt = 0;                               // time of the next possible action
    double safeUntil = 0;                            // until then, opponents can't hit it

    std::int32_t chain = 0, chainTargetId = 0; // consecutive hits on the same target, within the time limit
    double chainEnd = 0;
    bool hasGivenUp = false; // defeated, and its player doesn't want to revive
    bool hasHelped = false;  // has acted in this battle
};

} // namespace server
