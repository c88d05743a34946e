#pragma once

#include "server/game/World.h"
#include "server/game/battle/Encounters.h"
#include "server/game/battle/Fighter.h"

#include <cstdint>
#include <list>
#include <map>
#include <optional>
#include <random>
#include <vector>

namespace game {
struct ActionEvent;
struct BattleSelectReq;
struct ResurrectionChoicesReplyReq;
enum class ActionResponse;
enum class BattleFinishedDisplayReason;
} // namespace game

namespace server {

// One battle, from the encounter until the last player has left it. It goes by Update; what skills do is in
// BattleActions.cpp.
//
// The game asks to enter with an acknowledgement, and only then hears of the battle. It begins with the first choice
// that somebody makes, so that nobody is hit while the game still loads; a duel only once both are there.
class Battle {
public:
    // The series is 0 for one that follows no other.
    Battle(World& world, const Encounter& encounter, std::int32_t symbolId, std::int32_t series = 0);

    // The player joins with the partner, before the battle begins or while it runs. usedSkills is how many skills the
    // player has used in the battles of the series before.
    void Join(Player& player, bool isOpponent = false, std::int32_t usedSkills = 0);
    // Draws a player in by a friend. The player may be busy with a menu, and enters only once that is closed. Until
    // then the player neither acts nor can be hit, and the battle may end without them.
    void Invite(Player& player);
    void Acknowledge(Player& player);
    void Select(const Player& player, const game::BattleSelectReq& request);
    void Reply(Player& player, const game::ResurrectionChoicesReplyReq& request);
    void Leave(std::int32_t playerId); // at once: the connection is lost, or the game has left
    void Update();

    bool HasPlayer(std::int32_t playerId) const; // not somebody who has missed it
    bool HasEntered(std::int32_t playerId) const;
    bool MayEnter(std::int32_t playerId) const { return _players.contains(playerId) && !HasEntered(playerId); }
    std::vector<Player*> GetMissing() const;     // invited players who haven't entered
    bool CanJoin(std::size_t players = 1) const; // whether there is room for so many
    bool IsDecided() const { return _isDecided; }
    bool IsWon() const { return _isWon; }
    bool HasLost(std::int32_t playerId) const; // who has run away in time hasn't
    bool GoesOn(std::int32_t playerId) const;  // to the next one of the series
    bool IsOver() const { return _players.empty(); }
    bool IsDuel() const;               // between two players. It costs and brings nothing
    const Encounter* FindNext() const; // that follows once this one is won; null for none
    std::int32_t GetUsedSkills(std::int32_t playerId) const;

    // Of the monster that was touched on the map; 0 for none, or once it has heard how the battle ended: others may
    // fight it again while somebody is still in this one.
    std::int32_t symbolId;
    const std::int32_t series; // the same for all battles that follow each other
    const Encounter& encounter;

private:
    struct Participant {
        bool isOpponent = false;
        bool isInvited = false; // by a friend, and not by an own request
        bool isThere = false;   // has acknowledged
        double choiceEnd = 0;   // until then the player can decide about reviving; 0 when there is nothing to decide
        std::optional<game::BattleFinishedDisplayReason> end = {}; // that the game was told
        std::vector<std::int32_t> announced = {};                  // for whom its game waits before it shows the battle
    };

    Fighter* Find(std::int32_t id);
    std::vector<Fighter*> List(bool opponents, bool alsoDown = false);
    // The same, without those whom the fighter can't affect, as their players' clients haven't entered or still load.
    std::vector<Fighter*> ListFor(const Fighter& fighter, bool opponents, bool alsoDown = false);
    int Roll(int from, int to); // both included

    // A game that hasn't acknowledged yet hears nothing of the battle but that it is to enter.
    std::vector<Player*> GetThere() const;
    void Send(const game::EventPacketBase& event); // to everybody who is there
    void Show(const Fighter& fighter);             // likewise
    void AddPlayer(Player& player, Participant participant, std::int32_t usedSkills);
    static game::BattleEntrantEvent Describe(const Fighter& fighter, const Participant& viewer);
    void SendRaid();
    void AddMonster(std::int32_t kind);
    void Begin();
    void Finish(bool isWon);
    // The battle ends for one of the players; the others may go on. False when it was over for this one already.
    bool End(Player& player, game::BattleFinishedDisplayReason reason);
    void TellEnd(Player& player);
    void GiveUp(Player& player);
    bool HasEnded(std::int32_t playerId, game::BattleFinishedDisplayReason reason) const;
    // What the battle has brought to the player. Who isn't in it any more hears of it at once.
    void Reward(Player& player, game::ActionFinishedEvent& event, bool isGone = false);
    void RewardTheGone();
    void KeepHitPoints(Player& player);
    void RememberRaid();
    void SendAway(std::int32_t playerId); // the fighters of somebody who has left
    bool HasHelped(std::int32_t playerId) const;
    game::BattleFinishedDisplayReason GetEnd(std::int32_t playerId) const;
    void AskAboutReviving(Player& player);
    void CheckEnd();

    // What the fighters do (BattleActions.cpp).
    void UpdateFighter(Fighter& fighter);
    void UpdateStates(Fighter& fighter);
    void Decide(Fighter& fighter); // for those whom nobody plays
    void Prepare(Fighter& fighter, FighterAction action);
    void Act(Fighter& fighter);
    void Affect(Fighter& fighter, const std::vector<Fighter*>& targets, const game::SkillData& skill,
                const FighterAction& action, game::ActionEvent& event);
    void TakeNewSkill(Fighter& fighter, std::int32_t usedSkillId, game::ActionEvent& event);
    void Fail(const Fighter& fighter, const FighterAction& action, game::ActionResponse why);
    std::vector<Fighter*> GetTargets(const Fighter& fighter, const game::SkillData& skill, std::int32_t targetId);
    void Hit(Fighter& fighter, Fighter& target, const game::SkillData& skill, const FighterAction& action,
             game::ActionEvent& event);
    void Heal(Fighter& fighter, Fighter& target, const game::SkillData& skill, game::ActionEvent& event);
    void AddStates(Fighter& fighter, const std::vector<Fighter*>& targets, std::int32_t skillId,
                   game::ActionEvent& event);
    static void AddState(game::ActionEvent& event, const Fighter& target, const FighterState& state,
                         std::int32_t amount); // of hits or milliseconds that are left of the state
    void Revive(Fighter& target, game::ActionEvent& event);
    void Chain(Fighter& fighter, std::int32_t targetId, game::ActionEvent& event);
    void ChainCard(Fighter& fighter);
    void CountDown(Fighter& fighter, Lasts lasts);

    World& _world;
    std::list<Fighter> _fighters; // who has left is in _gone
    std::vector<Fighter> _gone;
    std::map<std::int32_t, Participant> _players;
    std::vector<std::int32_t> _defeated; // kinds of monsters
    std::minstd_rand _dice{std::random_device{}()};
    double _lastUpdate = 0;
    double _decisionTime = 0; // by the world's clock
    bool _isWanted = false;   // somebody has made a first choice
    double _waited = 0;       // seconds for the first choice
    double _time = 0;         // seconds since the battle began, without the pauses
    double _pause = 0;        // seconds for which the others stand still, while one fighter shows a skill
    std::int32_t _pausedBy = 0;
    bool _hasBegun = false, _isDecided = false, _isWon = false;
    std::int32_t _monsterCount = 0; // that have ever been in it
    std::int32_t _lastHitBy = 0;    // the player whose side has beaten the last monster
};

} // namespace server
