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

namespace server {

class Player;
class World;
struct MonsterKind;

// What somebody is going to do. The time is the battle's.
struct FighterAction {
    std::int32_t skillId = 0;
    std::int32_t usedSkillId = 0; // the one in the hand; a friend's help can make another skill of it
    std::int32_t targetId = 0;
    std::int32_t partnerId = 0; // who takes part in it, or 0
    bool isCritical = false;
    double end = 0;
};

// A state that somebody is in.
struct FighterState {
    StateEffect effect;
    std::int32_t skillId = 0;
    std::int32_t value = 0; // as the game was told
    double end = 0;         // the battle's time, for those that last for one
    double nextPulse = 0;   // of a recovery or a poison
};

// Somebody in a battle: a player's character, a partner or a monster.
class Fighter {
public:
    static Fighter MakeCharacter(Player& player, std::int32_t characterId);
    static Fighter MakeMonster(World& world, const MonsterKind& kind, std::int32_t index);

    bool IsMonster() const { return monster != nullptr; }
    bool IsPlayed() const { return playerId != 0 && id == leaderId; } // by a person
    bool IsDown() const { return hitPoint <= 0; }
    bool CanBeWoken() const { return IsDown() && !hasGivenUp; }
    bool Is(State state) const;
    game::CharacterStatusEquipParameter GetStrength() const; // with the states
    std::int32_t Sum(State state) const;                     // all states of this kind together
    double GetRate(const game::SkillData& skill) const;      // of its strength, by how well it knows the skill

    // The one that replaces the skill in the hand, or the same if there is no other. Something to hit with is always
    // at hand.
    std::int32_t Draw(std::int32_t usedSkillId, const World& world);
    bool HasInHand(std::int32_t skillId) const;
    void SortHand(const World& world); // an attack first and then none, so that the first one always is an attack

    game::BattleEntrantEvent entrant; // how the game is told of it; its hit points are those of the beginning
    std::int32_t id = 0;
    const MonsterKind* monster = nullptr;    // null for characters
    bool isOpponent = false;                 // on the other side: monsters, and in a duel who was asked for it
    std::int32_t playerId = 0, leaderId = 0; // whose it is, and whom that player plays; 0 for monsters
    std::int32_t job = 0, level = 1;
    game::ElementalType element{};
    game::CharacterStatusEquipParameter strength; // without the states
    std::int32_t hitPoint = 0;
    std::int32_t hate = 0;
    std::vector<FighterState> states;

    game::StatusSkill skills; // that it has learned
    std::vector<std::int32_t> hand;
    std::deque<std::int32_t> deck; // what isn't in the hand
    std::int32_t usedSkills = 0;   // from 1 to 3 and again, as the game counts them
    std::int32_t targetId = 0;
    std::optional<FighterAction> action, nextAction; // what it prepares, and what it has been told to do then
    std::int32_t lastSkillId = 0;                    // while that goes on, friends can join in
    double freeAt = 0;                               // when it can do something again
    double safeUntil = 0;                            // before, opponents can't hit it

    std::int32_t chain = 0, chainTargetId = 0; // hits on the same one, in time
    double chainEnd = 0;
    bool hasGivenUp = false; // down, and its player doesn't want it up again
    bool hasHelped = false;  // done anything at all
};

} // namespace server
