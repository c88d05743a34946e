#pragma once

#include "server/game/World.h"
#include "server/game/battle/Fighter.h"
#include "world/supply/Encounters.h"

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

using world::FindEncounter, world::FindMonster;

void ShowFighting(const Player& player, bool isFighting); // hides or shows both characters for the players around

// Simulates one battle, from the encounter until the last player has left it. Driven by Update. Skills are in
// BattleActions.cpp.
//
// A client enters by acknowledging the request to enter, and receives no other events of the battle before that. The
// battle begins with the first choice of a player, so that no player is hit while their client still loads; a duel
// begins only once both players have entered.
class Battle {
public:
    // `series` is 0 for a battle that follows no other.
    Battle(World& world, const Encounter& encounter, std::int32_t symbolId, std::int32_t series = 0);

    // Adds the player and the partner, before the battle begins or while it runs. `usedSkills`: the number of skills
    // that the player has used in the previous battles of the series.
    void Join(Player& player, bool isOpponent = false, std::int32_t usedSkills = 0);
    // Adds a player who was called by a friend. The player may be busy with a menu, and enters only once that is
    // closed. Until then, the player neither acts nor can be hit, and the battle may end without them. After some
    // seconds, others can take their place.
    void Invite(Player& player, std::int32_t friendId);
    // Call this after each request of a player, who may use items or change the equipment, job or skills before
    // entering. If the skills in the hand have changed, the client is called again.
    void RefreshInvited(Player& player);
    void Acknowledge(Player& player);
    void Select(const Player& player, const game::BattleSelectReq& request);
    void Reply(Player& player, const game::ResurrectionChoicesReplyReq& request);
    void Leave(std::int32_t playerId); // immediately: the connection was lost, or the client has left
    void Update();

    // Also returns true for invited players who haven't entered yet, but only until the battle is won or lost.
    bool HasPlayer(std::int32_t playerId) const;
    bool HasEntered(std::int32_t playerId) const;
    bool MayEnter(std::int32_t playerId) const { return _players.contains(playerId) && !HasEntered(playerId); }
    std::vector<Player*> GetMissing() const;     // invited players who haven't entered
    bool CanJoin(std::size_t players = 1) const; // whether there is space for this many players
    bool IsDecided() const { return _isDecided; }
    bool IsWon() const { return _isWon; }
    bool HasLost(std::int32_t playerId) const; // false for players who have escaped in time
    bool GoesOn(std::int32_t playerId) const;  // whether the player continues with the next battle of the series
    bool IsOver() const { return _players.empty(); }
    bool IsDuel() const;               // between two players, without costs and rewards
    const Encounter* FindNext() const; // the next battle of the series after a victory; null if none
    std::int32_t GetUsedSkills(std::int32_t playerId) const;

    // The monster that the player has touched on the map; 0 for none. Reset to 0 once the battle is decided: other
    // players can then fight the monster again, while the players of this battle may still be leaving.
    std::int32_t symbolId;
    const std::int32_t series; // ID shared by all battles of a series
    const Encounter& encounter;

private:
    struct Participant {
        bool isOpponent = false;
        bool isInvited = false; // joins at a friend's invitation, not at their own request
        bool isThere = false;   // the client has acknowledged the request to enter
        double choiceEnd = 0;   // deadline for the decision to revive; 0 when there is nothing to decide
        std::optional<game::BattleFinishedDisplayReason> end = {}; // as sent to the client
        std::vector<std::int32_t> announced = {}; // fighters that the client waits for before it shows the battle

        // For invited players:
        std::int32_t friendId = 0; // the inviter
        double inviteTime = 0;     // by the world's clock
        bool isReminded = false;
        std::optional<double> withdrawTime = {};                 // when the invitation was withdrawn
        std::vector<std::vector<std::int32_t>> formerHands = {}; // of earlier calls; see TakeNewSkill
    };

    Fighter* Find(std::int32_t id);
    std::vector<Fighter*> List(bool opponents, bool alsoDown = false);
    // Like List, but without fighters that can't be affected because their players' clients haven't entered or still
    // load.
    std::vector<Fighter*> ListFor(const Fighter& fighter, bool opponents, bool alsoDown = false);
    int Roll(int from, int to); // inclusive

    // Returns the players whose clients have acknowledged the request to enter. Until then, a client receives nothing
    // else.
    std::vector<Player*> GetThere() const;
    void Send(const game::EventPacketBase& event); // to all players in GetThere()
    void Show(const Fighter& fighter);             // sends the fighter to all players in GetThere()
    void AddPlayer(Player& player, Participant participant, std::int32_t usedSkills);
    void AddFighters(Player& player, const Participant& participant, std::int32_t usedSkills);
    void CallIn(Player& player); // requests the client to enter
    // Updates the fighters of an invited player. Returns true if the hand has changed, which the client has to know.
    bool RefreshFighters(Player& player, Participant& participant);
    bool HasFreePlace(std::size_t players) const;
    bool IsLate(const Participant& participant) const; // whether others can take the player's place
    void Withdraw(std::int32_t playerId);              // withdraws an invitation
    void MakePlace();                                  // for a new player, instead of one who is late
    void RemindMissing();
    static game::BattleEntrantEvent Describe(const Fighter& fighter, const Participant& viewer);
    void SendRaid();
    void AddMonster(std::int32_t kind);
    void Begin();
    void Finish(bool isWon);
    // Ends the battle for one of the players, while the others may continue. Returns false if it had ended for this
    // player before.
    bool End(Player& player, game::BattleFinishedDisplayReason reason);
    void SendBattleEnd(Player& player);
    void GiveUp(Player& player);
    bool HasEnded(std::int32_t playerId, game::BattleFinishedDisplayReason reason) const;
    // Gives the player the rewards of the battle. Players who have left it are notified immediately.
    void Reward(Player& player, game::ActionFinishedEvent& event, bool isGone = false);
    void RewardPlayersWhoGaveUp();
    void KeepHitPoints(Player& player);
    void RememberRaid();
    void SendAway(std::int32_t playerId); // removes the fighters of a player who has left
    bool HasHelped(std::int32_t playerId) const;
    game::BattleFinishedDisplayReason GetEnd(std::int32_t playerId) const;
    void OfferRevival(Player& player);
    void CheckEnd();

    // Fighters' actions (BattleActions.cpp).
    void UpdateFighter(Fighter& fighter);
    void UpdateStates(Fighter& fighter);
    void Decide(Fighter& fighter); // for fighters without a player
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
                         std::int32_t amount); // remaining hits or milliseconds of the state
    void Revive(Fighter& target, game::ActionEvent& event);
    void Chain(Fighter& fighter, std::int32_t targetId, game::ActionEvent& event);
    void ChainCard(Fighter& fighter);
    void CountDown(Fighter& fighter, Lasts lasts);

    World& _world;
    std::list<Fighter> _fighters; // fighters who have left are in _gone
    std::vector<Fighter> _gone;
    std::map<std::int32_t, Participant> _players;
    std::vector<std::int32_t> _defeated; // MonsterKind IDs of defeated monsters
    std::minstd_rand _dice{std::random_device{}()};
    double _lastUpdate = 0;
    bool _isWanted = false; // a player has made the first choice
    double _waited = 0;     // seconds spent waiting for the first choice
    double _time = 0;       // seconds since the battle began, excluding pauses
    double _pause = 0;      // seconds for which the other fighters are paused while one fighter's skill is shown
    std::int32_t _pausedBy = 0;
    bool _hasBegun = false, _isDecided = false, _isWon = false;
    std::int32_t _monsterCount = 0; // total, including defeated ones
    std::int32_t _lastHitBy = 0;    // the player whose side has defeated the last monster
};

} // namespace server
