/*
 * Runs one battle of players and their partners against monsters, or against another player in a
 * duel. Join and Invite put a player into _players and two characters into _fighters, and
 * Acknowledge marks the player as there, from when on Send reaches the client. Update moves the
 * battle's own clock _time, starts the battle and lets the fighters act, while Select only stores
 * the next action. CheckEnd looks for a decision and Finish records it, giving each player who is
 * there one end reason, after which results and rewards go out. Fighters who leave are copied to
 * _gone, so that their deeds still count for rewards, raids and a return.
 */
#include "server/game/battle/Battle.h"

#include "core/const/BattleTypes.h"
#include "core/const/CommandEffectType.h"
#include "data/master/MasterConsecutiveBattleData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/status/CharacterStatus.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "platform/math/MathHelper.h"
#include "server/game/Boxes.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"
#include "server/game/Inventory.h"
#include "server/game/Loot.h"
#include "server/game/Missions.h"
#include "server/game/Progress.h"
#include "server/game/battle/Raids.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace server {
namespace {

using game::ResurrectionChoicesReplyEvent;
using Reason = game::BattleFinishedDisplayReason;

constexpr double longestStep = 0.5; // longest time step of an update, in seconds
constexpr double longestWait = 60;  // seconds for the first choice of a player
constexpr double reviveTime = 30;   // seconds for the decision to revive
constexpr double entranceTime = 3;  // seconds for which players who join a running battle can't be hit
// Seconds after a battle's end in which invited players can still enter it, as their clients may not know of the end
// yet.
constexpr double latestEntry = 60;
constexpr std::int32_t reviveGems = 5;
constexpr std::size_t mostUsers = 8;
constexpr double reminderTime = 3, longestAbsence = 5; // seconds since the invitation

// The regulation is a set of bits, and the masked value turns into true if it isn't zero.
bool Has(const Encounter& encounter, game::BattleRegulationFlag flag) {
    return encounter.regulation & static_cast<std::int32_t>(flag);
}

game::BattleLeavingEvent MakeLeaving(std::int32_t characterId) {
    game::BattleLeavingEvent event;
    event.objectId = characterId;
    event.objectType = game::ObjectType::User;
    return event;
}

// The list is a parameter because current fighters and those in _gone are asked separately.
template <class Fighters>
bool HaveHelped(const Fighters& fighters, std::int32_t playerId) { // the player or the partner
    return std::ranges::any_of(
        fighters, [=](const Fighter& fighter) { return fighter.playerId == playerId && fighter.hasHelped; });
}

std::int32_t AddPercentage(std::int32_t amount, std::int32_t percent) { // rounded up, so it adds at least 1
    return amount + game::MathHelper::Ceil(amount * percent, 100);
}

} // namespace

void ShowFighting(const Player& player, bool isFighting) {
    for (const std::int32_t id : {player.id, player.GetPartnerId()}) {
        game::EntrantBattleChangedEvent change;
        change.objectId = id;
        change.objectType = game::ObjectType::User;
        change.isBattle = isFighting;
        player.SendAround(change);
    }
}

// With 0 for ownSeries, the battle starts a series under a new object ID. Any other value is kept,
// so that several battles can share one series.
Battle::Battle(World& world, const Encounter& ownEncounter, std::int32_t ownSymbolId, std::int32_t ownSeries)
    : symbolId(ownSymbolId),
      series(ownSeries != 0 ? ownSeries : world.MakeObjectId()),
      encounter(ownEncounter),
      _world(world),
      _lastUpdate(world.clock()) {
    for (const std::int32_t kind : encounter.monsters)
        AddMonster(kind);
}

// Adds nothing for an unknown kind. The values are percentages applied one after the other in
// whole numbers: 200 hit points with a strength of 150 become 300, and with a hitPointPercent of
// 300 then 900. The maximum and the values shown to clients are set last, so that they match the
// scaled result.
void Battle::AddMonster(std::int32_t kind) {
    const MonsterKind* const monster = FindMonster(kind);
    if (!monster)
        return;
    Fighter& fighter = _fighters.emplace_back(Fighter::MakeMonster(_world, *monster, _monsterCount++));
    for (std::int32_t* const value : {&fighter.strength.attack, &fighter.strength.magicAttack, &fighter.hitPoint})
        *value = *value * encounter.strength / 100;
    fighter.hitPoint = fighter.hitPoint * encounter.hitPointPercent / 100;
    fighter.strength.maxHitPoint = fighter.entrant.hitPoint = fighter.entrant.maxHitPoint = fighter.hitPoint;
}

Fighter* Battle::Find(std::int32_t id) {
    const auto found = std::ranges::find(_fighters, id, &Fighter::id);
    return found == _fighters.end() ? nullptr : &*found;
}

// Also lists fighters whose players haven't entered yet, unlike ListFor.
std::vector<Fighter*> Battle::List(bool opponents, bool alsoDown) {
    std::vector<Fighter*> list;
    for (Fighter& fighter : _fighters)
        if (fighter.isOpponent == opponents && (alsoDown || !fighter.IsDown()))
            list.push_back(&fighter);
    return list;
}

// `opponents` names a side of the battle and isn't relative to `fighter`. Players who haven't
// entered are left out. Those who have just entered are hidden from the other side until
// safeUntil, but not from their own.
std::vector<Fighter*> Battle::ListFor(const Fighter& fighter, bool opponents, bool alsoDown) {
    std::vector<Fighter*> list = List(opponents, alsoDown);
    std::erase_if(list, [&](const Fighter* other) {
        return !(other->IsMonster() || HasEntered(other->playerId)) ||
               (other->isOpponent != fighter.isOpponent && _time < other->safeUntil);
    });
    return list;
}

// Both limits are included. The upper one is raised to the lower one if necessary, as the
// distribution requires ordered limits: Roll(5, 3) returns 5.
int Battle::Roll(int from, int to) { return std::uniform_int_distribution(from, std::max(from, to))(_dice); }

// Players who have disconnected may still have an entry until the next Update, so each is looked
// up in the world again.
std::vector<Player*> Battle::GetThere() const {
    std::vector<Player*> there;
    for (const auto& [playerId, participant] : _players)
        if (Player* const player = participant.isThere ? _world.FindPlayer(playerId) : nullptr)
            there.push_back(player);
    return there;
}

void Battle::Send(const game::EventPacketBase& event) {
    for (const Player* const player : GetThere())
        player->Send(event);
}

// In a duel, each side sees the other one as enemies.
game::BattleEntrantEvent Battle::Describe(const Fighter& fighter, const Participant& viewer) {
    // Changes a copy, because the same fighter looks different to each side of a duel.
    game::BattleEntrantEvent entrant = fighter.entrant;
    if (!fighter.IsMonster() && fighter.isOpponent != viewer.isOpponent) {
        entrant.objectType = game::ObjectType::BattleEnemy;
        entrant.enemyIndex = fighter.IsPlayed() ? 0 : 1;
    }
    return entrant;
}

// Can't use Send, as the event depends on the viewer.
void Battle::Show(const Fighter& fighter) {
    for (const Player* const player : GetThere())
        player->Send(Describe(fighter, _players.at(player->id)));
}

// Joining and leaving

bool Battle::IsDuel() const { return Has(encounter, game::BattleRegulationFlag::PvPBattle); }

// Late invited players count as free places, since MakePlace can remove them. With 8 users of whom
// one player is late, a single new player needs 1 - 1 = 0 further places and may join. The minimum
// keeps the unsigned difference from wrapping around.
bool Battle::CanJoin(std::size_t players) const {
    const auto late = std::ranges::count_if(_players, [&](const auto& entry) { return IsLate(entry.second); });
    return !_isDecided && !IsDuel() && !encounter.isTutorial &&
           HasFreePlace(players - std::min(players, static_cast<std::size_t>(late)));
}

// The limit counts characters, and each player brings two. With 6 users, one more player fits (6 +
// 2 = 8), but two don't (10).
bool Battle::HasFreePlace(std::size_t players) const {
    const auto users = std::ranges::count_if(_fighters, [](const Fighter& fighter) { return !fighter.IsMonster(); });
    return static_cast<std::size_t>(users) + 2 * players <= mostUsers;
}

// A withdrawn invitation isn't late any more, so its place isn't counted or freed a second time.
bool Battle::IsLate(const Participant& participant) const {
    return participant.isInvited && !participant.isThere && !participant.withdrawTime &&
           _world.clock() >= participant.inviteTime + longestAbsence;
}

bool Battle::HasEntered(std::int32_t playerId) const {
    const auto participant = _players.find(playerId);
    return participant != _players.end() && participant->second.isThere;
}

// Also true for players who are still on their way. Only a withdrawn invitation that wasn't
// followed makes it false, although the entry itself stays for a while.
bool Battle::HasPlayer(std::int32_t playerId) const {
    const auto participant = _players.find(playerId);
    return participant != _players.end() &&
           (participant->second.isThere || !participant->second.isInvited || !participant->second.withdrawTime);
}

// Includes players whose invitation was withdrawn, which CheckEnd relies on when it compares the
// number with that of all entries.
std::vector<Player*> Battle::GetMissing() const {
    std::vector<Player*> missing;
    for (const auto& [playerId, participant] : _players)
        if (Player* const player = _world.FindPlayer(playerId); player && participant.isInvited && !participant.isThere)
            missing.push_back(player);
    return missing;
}

// The player isn't there yet, as this takes the client's Acknowledge. Other players see the fight
// at once, whereas for invited players this waits until they enter.
void Battle::Join(Player& player, bool isOpponent, std::int32_t usedSkills) {
    AddPlayer(player, {.isOpponent = isOpponent}, usedSkills);
    ShowFighting(player, true);
}

void Battle::Invite(Player& player, std::int32_t friendId) {
    AddPlayer(player, {.isInvited = true, .friendId = friendId, .inviteTime = _world.clock()}, 0);
}

// Requires an entry in _players, and keeps it with a time stamp. A client that was already
// entering can therefore still be answered by Acknowledge, until Update deletes the entry after
// latestEntry seconds.
void Battle::Withdraw(std::int32_t playerId) {
    _players.at(playerId).withdrawTime = _world.clock();
    if (const Player* const player = _world.FindPlayer(playerId))
        player->Send(game::EnterBattleEvent());
}

// Reminds each invited player once. FindPlayer's result is used unchecked, so this has to run
// after Update has removed the entries of disconnected players.
void Battle::RemindMissing() {
    for (auto& [playerId, participant] : _players)
        if (participant.isInvited && !participant.isThere && !participant.withdrawTime && !participant.isReminded &&
            _world.clock() >= participant.inviteTime + reminderTime) {
            participant.isReminded = true;
            const std::string name = GetCharacterName(_world, participant.friendId);
            _world.FindPlayer(playerId)->Announce(
                (name + "さんが戦っています。また歩けるようになると、あなたも参加します。").c_str(),
                (name + " is in a battle. You join it as soon as you walk again.").c_str());
        }
}

// Removes late players one by one, only until one more player fits. Neither Withdraw nor SendAway
// erases from _players, so the iterator stays valid. If nobody is late, the battle stays as full
// as it was, so callers have to ask CanJoin before.
void Battle::MakePlace() {
    for (auto other = _players.begin(); other != _players.end() && !HasFreePlace(1); ++other)
        if (IsLate(other->second)) {
            Withdraw(other->first);
            SendAway(other->first);
        }
}

// The order matters: places are freed before the new fighters are counted, and CallIn needs both
// the fighters and the entry in _players. Assigning the entry replaces an older one of the same
// player, including its list of announced fighters.
void Battle::AddPlayer(Player& player, Participant participant, std::int32_t usedSkills) {
    MakePlace();
    AddFighters(player, participant, usedSkills);
    _players[player.id] = std::move(participant);
    CallIn(player);
}

void Battle::CallIn(Player& player) {
    // Not checked for null, so the player's fighters must be in the list before this call.
    const Fighter& leader = *Find(player.GetLeaderId());
    game::EnterBattleEvent event;
    event.enemyPartyId = encounter.id;
    event.layoutId = encounter.layout;
    event.battleRegulation = encounter.regulation;
    event.skillIds = leader.hand;
    event.UsedSkillNum = leader.usedSkills;
    std::vector<std::int32_t>& announced = _players.at(player.id).announced;
    if (announced.empty()) // a repeated call lists the same fighters, as the client may already have entered
        for (const Fighter& fighter : _fighters)
            if (!fighter.IsDown())
                announced.push_back(fighter.id);
    event.characterIds = announced;
    player.Send(event);
}

// Keeps an invited player's fighters up to date until the client enters. It is called in again
// only if the hand has changed, because that is what the first call has told it.
void Battle::RefreshInvited(Player& player) {
    const auto found = _players.find(player.id);
    if (found != _players.end() && found->second.isInvited && !found->second.isThere && !found->second.withdrawTime &&
        RefreshFighters(player, found->second))
        CallIn(player);
}

// Builds each character anew, but copies only what comes from the player's data. Hate, damage and
// times, which belong to this battle, stay as they are. Returns whether the played character has
// another hand.
bool Battle::RefreshFighters(Player& player, Participant& participant) {
    bool hasNewHand = false;
    for (Fighter& fighter : _fighters) {
        if (fighter.playerId != player.id)
            continue;
        Fighter now = Fighter::MakeCharacter(player, fighter.id);
        if (Has(encounter, game::BattleRegulationFlag::SkillPalleteFixedOrder))
            now.SortHand(_world);
        // A character who wasn't the played one before counts as a new hand, even if the skills
        // are equal. The former hand is kept for Select, as the client may still choose from it.
        if (now.IsPlayed() && (now.hand != fighter.hand || !fighter.IsPlayed())) {
            hasNewHand = true;
            participant.formerHands.push_back(fighter.hand);
        }
        fighter.leaderId = now.leaderId;
        fighter.job = now.job;
        fighter.level = now.level;
        fighter.strength = now.strength;
        fighter.hitPoint = now.hitPoint;
        fighter.skills = std::move(now.skills);
        fighter.hand = std::move(now.hand);
        fighter.deck = std::move(now.deck);
    }
    return hasNewHand;
}

void Battle::AddFighters(Player& player, const Participant& participant, std::int32_t usedSkills) {
    for (const std::int32_t id : {player.GetLeaderId(), player.GetFollowerId()}) {
        _fighters.push_back(Fighter::MakeCharacter(player, id));
        Fighter& fighter = _fighters.back();
        fighter.isOpponent = participant.isOpponent;
        // Someone who returns to the same battle takes over the earlier deeds, which RememberRaid
        // relies on when it skips the entries in _gone of fighters who are back.
        if (const auto before = std::ranges::find(_gone, id, &Fighter::id); before != _gone.end()) {
            fighter.hate = before->hate;
            fighter.damage = before->damage;
            fighter.hasHelped = before->hasHelped;
        }
        // Duels start with full hit points. KeepHitPoints ignores duels in turn, so the player's
        // stored hit points aren't affected.
        if (IsDuel())
            fighter.hitPoint = fighter.strength.maxHitPoint;
        fighter.entrant.hitPoint = fighter.hitPoint;
        fighter.entrant.maxHitPoint = fighter.strength.maxHitPoint;
        fighter.freeAt = _time + 1.5;
        if (Has(encounter, game::BattleRegulationFlag::SkillPalleteFixedOrder))
            fighter.SortHand(_world);
        if (fighter.IsPlayed())
            fighter.usedSkills = usedSkills;
        Show(fighter);
    }
}

// Called when the client reports that it has entered. Sends it everything that has happened since
// it was called in. A repeated report does nothing.
void Battle::Acknowledge(Player& player) {
    const auto participant = _players.find(player.id);
    if (participant == _players.end() || participant->second.isThere)
        return;
    // The fighters are missing only if MakePlace has sent them away. An invitation that Finish has
    // withdrawn still has its fighters, and is handled at the end by _isDecided.
    const bool isReplaced = participant->second.withdrawTime && !Find(player.id); // just before the client has entered
    const bool isTooLate = isReplaced && !CanJoin();
    if (isReplaced && !isTooLate) {
        // Runs before isThere is set, so the player doesn't get the fighters from Show here, but
        // once with the full list below.
        MakePlace();
        AddFighters(player, participant->second, 0);
    }
    // Must come before SendRaid, which reaches only players who are there.
    participant->second.isThere = true;
    if (participant->second.isInvited) {
        // Takes over changes that were made while the client was loading.
        RefreshFighters(player, participant->second);
        ShowFighting(player, true);
    }
    for (Fighter& fighter : _fighters) {
        if (fighter.playerId != player.id)
            continue;
        fighter.safeUntil = _hasBegun ? _time + entranceTime : 0;
        // Example for an invitation at 10 seconds and an entry at 14: freeAt was 11.5, so the
        // player's character can act from 14 on and the partner from 15.5. In a running battle,
        // both can't be hit until 17.
        fighter.freeAt = std::max(fighter.freeAt, _time + (fighter.IsPlayed() ? 0 : 1.5));
    }
    // Counted on entry, so that an invitation that isn't followed doesn't count.
    CountForMissions(player, game::MissionAchievementMissionCategory::BattleCount);
    CountForQuests(player, game::QuestProgressSubCountTarget::BattleCount);
    SendRaid();
    const auto isAnnounced = [&](std::int32_t id) {
        return std::ranges::find(participant->second.announced, id) != participant->second.announced.end();
    };
    std::vector<game::BattleLeavingEvent> leavings; // of fighters who have left since they were announced
    // The client was told these IDs by CallIn. It first gets the fighters' descriptions, and the
    // events of their leaving only after all other fighters and states.
    for (const Fighter& fighter : _gone)
        if (isAnnounced(fighter.id) && !Find(fighter.id)) {
            player.Send(Describe(fighter, participant->second));
            leavings.push_back(MakeLeaving(fighter.id));
        }
    std::map<std::int32_t, game::ActionEvent> states; // active buffs and other status effects, by skill ID
    for (Fighter& fighter : _fighters) {
        // Defeated monsters are left out unless they were announced. Defeated players are always
        // described, as they may be revived.
        if (fighter.IsMonster() && fighter.IsDown() && !isAnnounced(fighter.id))
            continue;
        fighter.entrant.hitPoint = fighter.hitPoint;
        fighter.entrant.maxHitPoint = fighter.strength.maxHitPoint;
        player.Send(Describe(fighter, participant->second));
        for (const FighterState& state : fighter.states) {
            // States from the same skill share one event, to which each affected fighter is added.
            game::ActionEvent& event = states[state.skillId];
            event.actionResponse = game::ActionResponse::ResumeBuff;
            event.actionId = state.skillId;
            // Effects that last for a time send the remaining milliseconds: with an end at 12.5
            // and a time of 10, this is 2500. Others send their amount.
            AddState(event, fighter, state,
                     state.effect.lasts == Lasts::Time ? static_cast<std::int32_t>((state.end - _time) * 1000)
                                                       : state.effect.amount);
        }
    }
    for (const auto& [skillId, event] : states)
        player.Send(event);
    for (const game::BattleLeavingEvent& leaving : leavings)
        player.Send(leaving);
    // The battle was decided while this client was still loading, or has no place left. If it was lost, the player
    // isn't treated as defeated, and therefore isn't warped home.
    if (_isDecided || isTooLate) {
        // A duel reports its true result, even a defeat. End returns false if the player already
        // has a result, which prevents a second one.
        if (End(player, _isWon || IsDuel() ? GetEnd(player.id) : Reason::WatchFinish))
            SendBattleEnd(player);
    }
}

// Converts the remaining battle time into a point in UTC. As _time stands still during a pause,
// this is the deadline only if no further pause follows. The hit points are those of the
// healthiest monster that is left.
void Battle::SendRaid() {
    if (!Has(encounter, game::BattleRegulationFlag::RaidBattle))
        return;
    game::RaidInformationEvent event;
    const double left = encounter.seconds - _time;
    event.LimitedAt.ticksOfUniversalTime =
        _world.GetTime().ticks + static_cast<std::int64_t>(left * game::DateTime::TicksPerSecond);
    for (const Fighter* const monster : List(true))
        event.HP = std::max(event.HP, monster->hitPoint);
    event.JoinCount = static_cast<std::int32_t>(_players.size());
    Send(event);
}

// Requires the player's entry in _players, so Leave erases it only afterwards. An older copy in
// _gone is replaced, so each fighter is there at most once.
void Battle::SendAway(std::int32_t playerId) {
    for (auto fighter = _fighters.begin(); fighter != _fighters.end();) {
        if (fighter->playerId != playerId) {
            ++fighter;
            continue;
        }
        const game::BattleLeavingEvent event = MakeLeaving(fighter->id);
        std::erase_if(_gone, [&](const Fighter& other) { return other.id == fighter->id; });
        _gone.push_back(*fighter);
        // Those who gave up have an end reason too, but keep their merits, which
        // RewardPlayersWhoGaveUp needs. The damage is kept in both cases, for the raid's result.
        if (_players.at(playerId).end && !fighter->hasGivenUp) { // the player has escaped, or already has the rewards
            _gone.back().hate = 0;
            _gone.back().hasHelped = false;
        }
        fighter = _fighters.erase(fighter);
        for (const Player* const other : GetThere())
            if (other->id != playerId)
                other->Send(event);
    }
}

// Hit points are stored while the fighters are still in the list, then the fighters go, and the
// entry goes last. If nobody is left, the battle is closed without Finish, and so without rewards.
void Battle::Leave(std::int32_t playerId) {
    if (!_players.contains(playerId))
        return;
    Player* const player = _world.FindPlayer(playerId);
    // Hit points are already stored if the battle had ended for the player before, and a level-up may have healed them
    // since. Players who haven't entered keep their own.
    if (player && HasEntered(playerId) && !_players.at(playerId).end)
        KeepHitPoints(*player);
    SendAway(playerId);
    _players.erase(playerId);
    if (_players.empty())
        _isDecided = true;
    else
        CheckEnd();
}

// Players' choices

void Battle::Select(const Player& player, const game::BattleSelectReq& request) {
    Fighter* const fighter = Find(request.characterId);
    if (!fighter || fighter->playerId != player.id || !fighter->IsPlayed() || _isDecided)
        return;
    if (!_players.at(player.id).isThere) // the client hasn't entered this battle, and refers to the previous one
        return;
    // Even a request that only changes the target counts as a wish to begin, which Update waits
    // for.
    _isWanted = true;
    // Only the player whose action has caused the pause can skip it.
    if (request.comboSkip && *request.comboSkip && _pause > 0 && _pausedBy == player.id) {
        _pause = 0;
        game::ActionEvent skip;
        skip.actionResponse = game::ActionResponse::ComboSkip;
        skip.attackerId = fighter->id;
        Send(skip);
    }
    if (const Fighter* const target = Find(request.targetId); target && target->id != fighter->targetId) {
        fighter->targetId = target->id;
        game::ActionEvent change;
        change.actionResponse = game::ActionResponse::TargetChanged;
        change.attackerId = fighter->id;
        change.targetId = target->id;
        Send(change);
    }
    // The request contained only a target or a skip.
    if (request.actionId == 0)
        return;

    const game::SkillData* const skill = _world.tables.masterSkillData->GetById(request.actionId);
    const bool isEscape = request.actionId == world::Escape;
    // Puts the former hand back, so that a choice from it is accepted below. If several former
    // hands contain the skill, the latest one is used.
    if (!isEscape && !fighter->HasInHand(request.actionId)) // the client had entered before it received the latest hand
        for (const std::vector<std::int32_t>& hand : _players.at(player.id).formerHands)
            if (std::ranges::find(hand, request.actionId) != hand.end())
                fighter->hand = hand;
    FighterAction action;
    action.skillId = action.usedSkillId = request.actionId;
    action.isCritical = request.critical && !Has(encounter, game::BattleRegulationFlag::CriticalDisabled);
    // The client proposes the combo, but it counts only if it belongs to the chosen skill and
    // another fighter's last skill triggers it. skillId then becomes the combo, while usedSkillId
    // remains the skill from the hand. A monster's skill can be the trigger too, but gives no
    // partner.
    if (skill && request.comboId != 0 && request.comboId == skill->matchComboDerive)
        for (const Fighter& other : _fighters)
            if (other.id != fighter->id && other.lastSkillId != 0 &&
                std::ranges::find(skill->matchComboTrigger, other.lastSkillId) != skill->matchComboTrigger.end()) {
                action.skillId = request.comboId;
                action.partnerId = other.IsMonster() ? 0 : other.id;
            }

    game::BattleSelectEvent answer;
    answer.success =
        skill && !fighter->IsDown() && !fighter->Is(State::Stun) &&
        (isEscape ? !Has(encounter, game::BattleRegulationFlag::EscapeDisabled) : fighter->HasInHand(request.actionId));
    answer.characterId = fighter->id;
    answer.actionId = request.actionId;
    answer.targetId = fighter->targetId;
    player.Send(answer);
    if (!answer.success)
        return Fail(*fighter, action, game::ActionResponse::SuddenEffect); // the client waits for a result
    // Replaces an earlier choice that hasn't been carried out yet.
    fighter->nextAction = action;
}

// Defeat and revival

void Battle::OfferRevival(Player& player) {
    // A choiceEnd of 0 means that no offer is open: Reply then refuses to revive, and CheckEnd no
    // longer waits for the player. The server allows 30 + 15 = 45 seconds, though the client is
    // told 30.
    Participant& participant = _players.at(player.id);
    const bool isAllowed = !Has(encounter, game::BattleRegulationFlag::ReviveDisabled);
    game::ResurrectionChoicesEvent event;
    event.Choice = isAllowed ? game::ResurrectionChoicesEvent::ChoiceMode::DialogReviveOrNot
                             : game::ResurrectionChoicesEvent::ChoiceMode::Stay;
    event.RemainingTimeSec = static_cast<std::int32_t>(reviveTime);
    event.needGem = reviveGems;
    participant.choiceEnd = isAllowed ? _world.clock() + reviveTime + 15 : 0; // the client starts its countdown later
    player.Send(event);
}

// Finds the first reason to refuse, otherwise takes the price, and only then revives or gives up.
// Each request gets an answer, also without a battle.
void Battle::Reply(Player& player, const game::ResurrectionChoicesReplyReq& request) {
    using Result = ResurrectionChoicesReplyEvent::ResultEnum;
    using Choice = game::ResurrectionChoicesReply;
    const auto participant = _players.find(player.id);
    Fighter* const leader = Find(player.GetLeaderId());
    ResurrectionChoicesReplyEvent answer;
    Exchange price(player);
    if (participant == _players.end() || !leader || _isDecided) {
        answer.Result = Result::FailureUnknown;
    } else if (!leader->IsDown()) {
        answer.Result = Result::FailureAlreadyRevived;
    } else if (participant->second.choiceEnd == 0) {
        answer.Result = Result::FailureUnknown;
    } else if (request.Reply == Choice::NoReviveHere) {
        answer.Result = Result::Success;
    } else if (request.Reply == Choice::ReviveHereUseGem) {
        price.wallet.gem -= reviveGems;
        answer.Result = price.Finish() == Exchange::Result::Success ? Result::Success : Result::FailureGemShortage;
    } else if (request.Reply == Choice::ReviveHereUseItem) {
        answer.Result = Result::FailureItemShortage;
        // Tries just the first item that is suited and not locked, and then stops.
        for (const auto& [uniqueId, item] : price.bag) {
            const game::ItemData* const kind = _world.tables.masterItemData->GetById(item.itemId);
            if (!kind || item.Locked || kind->itemEffects[0].type != game::CommandEffectType::ReviveItem)
                continue;
            price.Take(std::int64_t{uniqueId});
            if (price.Finish() == Exchange::Result::Success)
                answer.Result = Result::Success;
            price.SendUpdate(game::TradeType::None);
            break;
        }
    } else {
        // Reviving is free up to and including the job's limit: with a limit of 20, level 20
        // passes and level 21 doesn't.
        const game::JobData* const job = _world.tables.masterJobData->GetById(leader->job);
        answer.Result =
            job && job->levelFreeRevive >= leader->level ? Result::Success : Result::FailureFreeResurrectionShortage;
    }
    // Read after the exchange, so that the client sees the remaining gems.
    answer.AfterGem = player.Get(walletShelf).gem;
    player.Send(answer);
    if (answer.Result != Result::Success)
        return;
    // Closed only after a success, so the player can choose another way if the payment fails.
    participant->second.choiceEnd = 0;
    if (request.Reply == Choice::NoReviveHere)
        return GiveUp(player);
    game::ActionEvent event;
    event.actionResponse = game::ActionResponse::Revive;
    event.attackerId = event.targetId = leader->id;
    event.actionId = world::WakingCall;
    Revive(*leader, event);
    Send(event);
}

// Beginning and end

void Battle::Begin() {
    // Monsters wait between 2.5 and 4 seconds, in steps of 0.1: a roll of 7 gives 3.2. Partners
    // wait 1.5 seconds, and players not at all.
    _hasBegun = true;
    for (Fighter& fighter : _fighters) // delays monsters, so that players aren't hit immediately
        fighter.freeAt = fighter.IsMonster() ? 2.5 + Roll(0, 15) * 0.1 : fighter.IsPlayed() ? 0 : 1.5;
}

void Battle::Update() {
    // If the server was stuck for 3 seconds, the battle moves on by only 0.5. A clock that goes
    // backwards counts as no time.
    const double now = _world.clock(), step = std::clamp(now - _lastUpdate, 0., longestStep);
    _lastUpdate = now;
    // withdrawTime can be read here, because HasPlayer is false for an existing entry only if it
    // is set.
    std::erase_if(_players, [&](const auto& entry) {
        return !_world.FindPlayer(entry.first) ||
               (!HasPlayer(entry.first) && now > *entry.second.withdrawTime + latestEntry);
    });
    if (_isDecided || _players.empty())
        return;
    RemindMissing();
    if (!_hasBegun) {
        const std::size_t there = GetThere().size();
        // The wait counts only while somebody is there, so slow loading doesn't use it up.
        if (there > 0)
            _waited += step;
        // Begins after a first choice, for which a duel also needs all players, or when the wait
        // is over.
        if (!(_isWanted && (!IsDuel() || there == _players.size())) && _waited < longestWait)
            return;
        // The player who has come wins: Finish(true) is a victory of the side that isn't the
        // opponents'.
        if (IsDuel() && there < _players.size()) // the opponent hasn't come
            return Finish(!_players.at(GetThere().at(0)->id).isOpponent);
        Begin();
    }
    // GiveUp removes fighters but no entries of _players, so this loop stays valid.
    for (auto& [playerId, participant] : _players)
        if (participant.choiceEnd != 0 && now > participant.choiceEnd && !_isDecided) {
            participant.choiceEnd = 0;
            _world.FindPlayer(playerId)->Send(game::ResurrectionChoicesEvent()); // closes the prompt to revive
            GiveUp(*_world.FindPlayer(playerId));
        }
    if (_isDecided)
        return;
    // Fighters and _time stand still in a pause. The deadlines for a revival go on, since they use
    // the world's clock.
    if (_pause > 0) {
        _pause -= step;
        return CheckEnd();
    }
    _time += step;
    // Goes through a copy of the IDs and finds each fighter again, because an action can change
    // _fighters.
    std::vector<std::int32_t> ids;
    for (const Fighter& fighter : _fighters)
        ids.push_back(fighter.id);
    for (const std::int32_t id : ids) // some fighters may leave during the loop
        if (Fighter* const fighter = Find(id);
            fighter && !_isDecided && (fighter->IsMonster() || HasEntered(fighter->playerId)))
            UpdateFighter(*fighter);
    // A limit of 0 means none. Running out of time is a defeat.
    if (encounter.seconds > 0 && _time > encounter.seconds)
        return Finish(false);
    CheckEnd();
}

void Battle::CheckEnd() {
    // A side loses as soon as its player is down. If both are down at once, the opponents win,
    // since the other side is checked first.
    if (IsDuel() && !_isDecided) { // partners don't continue alone
        for (const bool opponents : {false, true})
            if (std::ranges::none_of(List(opponents), &Fighter::IsPlayed))
                return Finish(opponents);
        return;
    }
    if (_isDecided)
        return;
    if (GetMissing().size() == _players.size()) // only invited players are left, who haven't entered
        return Finish(false);
    if (!_hasBegun)
        return;
    // Checked before the players' defeat, so it is a victory if the last monster and the last
    // player fall together.
    if (List(true).empty())
        return Finish(true);
    // Defeated fighters may still be revived, by their players' choice or by a friend with such a skill.
    const bool isFighting = std::ranges::any_of(_fighters, [&](const Fighter& fighter) {
        if (fighter.IsMonster() || fighter.hasGivenUp)
            return false;
        const auto player = _players.find(fighter.playerId);
        if (player == _players.end() || (player->second.isInvited && !player->second.isThere))
            return false;
        // A defeated player still counts while an offer to revive is open.
        if (fighter.IsPlayed())
            return !fighter.IsDown() || player->second.choiceEnd != 0;
        const Fighter* const leader = Find(fighter.leaderId); // the partner fights on while its player can be revived
        return !fighter.IsDown() && leader && !leader->hasGivenUp;
    });
    if (!isFighting)
        Finish(false);
}

// Players who decline to revive leave before the battle is decided. They still get a share of the rewards.
void Battle::GiveUp(Player& player) {
    // Marks the partner as well, and does so before CheckEnd, which may then find that nobody
    // fights on. In that case Finish has already sent the result. Otherwise End must come before
    // SendAway, as it reads the hit points from the fighters in the list.
    for (Fighter& fighter : _fighters)
        fighter.hasGivenUp |= fighter.playerId == player.id;
    CheckEnd();
    if (_isDecided || !End(player, Reason::Lose))
        return;
    SendBattleEnd(player);
    SendAway(player.id);
}

void Battle::Finish(bool isWon) {
    // Set first, so that nothing called from here can decide the battle again.
    _isDecided = true;
    _isWon = isWon;
    for (const auto& [playerId, participant] : _players)
        if (participant.isInvited && !participant.isThere && !participant.withdrawTime)
            Withdraw(playerId);
    std::vector<Player*> others = GetThere();
    // Leaves out players who already have a result.
    std::erase_if(others, [&](Player* player) { return !End(*player, GetEnd(player->id)); });
    for (Player* const player : others) // after all hit points are stored, as a reward may heal all players
        SendBattleEnd(*player);
    RewardPlayersWhoGaveUp();
    if (Has(encounter, game::BattleRegulationFlag::RaidBattle))
        RememberRaid();
}

// _isWon tells whether the side that isn't the opponents' has won, so equal values mean defeat: a
// victory for an opponent, or a loss for the others. The next wave is checked before HasHelped, so
// those who haven't helped go on too.
game::BattleFinishedDisplayReason Battle::GetEnd(std::int32_t playerId) const {
    return _isWon == _players.at(playerId).isOpponent ? Reason::Lose
           : IsDuel()                                 ? Reason::Win
           : FindNext()                               ? Reason::NextWave
           : HasHelped(playerId)                      ? Reason::Win
                                                      : Reason::WatchFinish;
}

const Encounter* Battle::FindNext() const {
    std::int32_t wave = 0, waves = 0;
    const auto* const row = _world.tables.masterConsecutiveBattleData->GetByEnemyPartyId(encounter.id, wave, waves);
    // Waves are counted from 0: of three, waves 0 and 1 have a next one, and wave 2 doesn't.
    return row && wave + 1 < waves ? FindEncounter(row->enemyPartys[static_cast<std::size_t>(wave) + 1].enemyPartyId)
                                   : nullptr;
}

bool Battle::HasHelped(std::int32_t playerId) const { return HaveHelped(_fighters, playerId); }

std::int32_t Battle::GetUsedSkills(std::int32_t playerId) const {
    const auto leader = std::ranges::find_if(
        _fighters, [=](const Fighter& fighter) { return fighter.playerId == playerId && fighter.IsPlayed(); });
    return leader == _fighters.end() ? 0 : leader->usedSkills;
}

// Stores the raid for all players who have helped, even if they have disconnected since.
void Battle::RememberRaid() {
    struct Deeds {
        std::int64_t damage = 0;
        bool hasHelped = false;
    };
    std::map<std::int32_t, Deeds> all; // by player
    const auto add = [&](const Fighter& fighter) {
        Deeds& deeds = all[fighter.playerId];
        deeds.damage += fighter.damage;
        deeds.hasHelped |= fighter.hasHelped;
    };
    std::ranges::for_each(_fighters, add);
    // Fighters who have returned took over their former damage, so adding the old copy would count
    // it twice.
    for (const Fighter& fighter : _gone)
        if (!Find(fighter.id))
            add(fighter);
    all.erase(0); // the monsters' entry
    std::erase_if(all, [](const auto& entry) { return !entry.second.hasHelped; });
    // Compares only players who have helped, and a tie counts for each: with a damage of 500, 500
    // and 300, the first two have done the most.
    for (const auto& [player, deeds] : all)
        KeepRaid(_world, player,
                 {.monster = encounter.monsters.at(0),
                  .players = static_cast<std::int32_t>(all.size()),
                  .isWon = _isWon,
                  .hasDoneMost =
                      std::ranges::all_of(all, [&](const auto& other) { return other.second.damage <= deeds.damage; }),
                  .hasBeatenIt = _lastHitBy == player});
}

bool Battle::HasLost(std::int32_t playerId) const { return HasEnded(playerId, Reason::Lose); }
bool Battle::GoesOn(std::int32_t playerId) const { return HasEnded(playerId, Reason::NextWave); }
bool Battle::HasEnded(std::int32_t playerId, Reason reason) const {
    const auto participant = _players.find(playerId);
    return participant != _players.end() && participant->second.end == reason;
}

// Returns false if the player already has a result, so that callers don't send or reward twice.
// The reason must be set before KeepHitPoints, which asks HasLost.
bool Battle::End(Player& player, Reason reason) {
    Participant& participant = _players.at(player.id);
    if (participant.end)
        return false;
    participant.end = reason;
    participant.choiceEnd = 0;
    KeepHitPoints(player);
    return true;
}

// Requires that End has set a reason. Each wave of a series gives its own reward, but a duel gives
// none, as it neither shows a result nor has a next battle here.
void Battle::SendBattleEnd(Player& player) {
    const Reason reason = *_players.at(player.id).end;
    game::ActionFinishedEvent event;
    event.Message = reason;
    event.EnemyPartyId = encounter.id;
    event.NextBattle = reason == Reason::NextWave;
    event.ShowResult = reason == Reason::Win && !IsDuel();
    event.BattleElapsedTime.emplace(static_cast<std::int32_t>(_time));
    if ((event.ShowResult || event.NextBattle) && HasHelped(player.id))
        Reward(player, event);
    player.Send(event);
    if (reason == Reason::Lose && !IsDuel()) // explains to players why they are at another position
        _isDecided ? player.Announce("戦闘に敗れ、安全な場所まで運ばれました。",
                                     "You lost the battle, and were brought to safety.")
                   : player.Announce("安全な場所まで運ばれました。仲間はまだ戦っています。",
                                     "You were brought to safety. Your friends are still fighting.");
}

// Only the played character's copy leads to a reward, so that it is given once per player, though
// the partner's help counts too. Players who have come back are skipped, as they get theirs with
// SendBattleEnd.
void Battle::RewardPlayersWhoGaveUp() {
    for (const Fighter& fighter : _gone) {
        Player* const player = _world.FindPlayer(fighter.playerId);
        if (!_isWon || !player || !fighter.IsPlayed() || !fighter.hasGivenUp || !HaveHelped(_gone, player->id) ||
            Find(fighter.id))
            continue;
        // This event isn't sent. Reward therefore gets true for isGone, and sends the changes as
        // separate updates.
        game::ActionFinishedEvent unseen;
        Reward(*player, unseen, true);
        player->Announce("仲間が戦闘に勝ち、報酬を受け取りました。",
                         "Your friends won the battle, and you received your reward.");
    }
}

void Battle::Reward(Player& player, game::ActionFinishedEvent& event, bool isGone) {
    Exchange gains(player);
    for (const std::int32_t id : _defeated)
        if (const MonsterKind* const kind = FindMonster(id)) {
            event.enemyIds.push_back(id); // the client counts all of them for its quests
            CountForQuests(player, game::QuestProgressSubCountTarget::KillCount, id);
            event.baseExp += kind->experience;
            event.gold += kind->gold;
        }
    const game::CharacterStatus own = GetStatus(player, player.id),
                                partner = GetStatus(player, player.GetPartnerId(), false);
    // Both characters' bonuses are added up first: 5 and 10 percent give 15 percent of the sum,
    // not one after the other. Job experience equals the increased base experience.
    event.baseExp = AddPercentage(event.baseExp, own.GetBattleExpBonus() + partner.GetBattleExpBonus());
    event.gold = AddPercentage(event.gold, own.GetBattleMoneyBonus() + partner.GetBattleMoneyBonus());
    event.jobExp = event.baseExp;
    game::TradePacketParameter earned, left;
    earned.gold = event.gold;
    earned.baseExp = event.baseExp;
    // Separate from the item reward below, so that a full bag can't hold back gold and experience.
    gains.Give(earned);
    gains.Finish();
    if (isGone)
        gains.SendUpdate(game::TradeType::None);

    // Each defeated monster rolls for each of its drops: a chance of 25 succeeds for 25 of the 100
    // possible rolls, 0 for none and 100 for all.
    for (const std::int32_t id : _defeated)
        if (const MonsterKind* const kind = FindMonster(id))
            for (const auto& [item, chance] : kind->drops)
                if (const game::ItemData* const row = _world.tables.masterItemData->GetById(item);
                    row && Roll(1, 100) <= chance) {
                    auto found = std::ranges::find(left.itemDatas, item, &game::ItemDataPacketParameter::itemId);
                    // Two pieces of a stackable item become one entry with a stack of 2, while
                    // other items get an entry for each piece.
                    if (found == left.itemDatas.end() || !row->IsStack()) {
                        found = left.itemDatas.emplace(left.itemDatas.end());
                        found->itemId = item;
                        found->itemStack = 0;
                    }
                    ++found->itemStack;
                }
    if (!left.itemDatas.empty())
        event.dropChestId = LeaveChest(player, left, _defeated.back());

    // Puts rewards into the bag immediately, or into the reward box if the bag is full.
    Exchange found(player);
    game::TradePacketParameter reward;
    if (encounter.reward != 0) {
        if (const game::QuestRewardData* const row = _world.tables.masterQuestRewardData->GetById(encounter.reward)) {
            reward = MakeBargain(*row).get;
            event.RewardParam.QuestRewardIds.push_back(encounter.reward);
        }
    }
    found.Give(reward);
    if (found.Finish() == Exchange::Result::Success) {
        event.RewardParam.BagDiff = found.GetChanges();
        if (isGone)
            found.SendUpdate(game::TradeType::None);
    } else {
        // The rewards didn't reach the bag, so the event doesn't list them.
        event.RewardParam.QuestRewardIds.clear();
        PutIntoRewardBox(player, reward, game::TemporaryRewardBoxType::AreaBoss,
                         {player.GetPlace().mapId, encounter.monsters.back()});
    }
    for (const auto win : _world.services.winBattle)
        win(player, encounter);
}

void Battle::KeepHitPoints(Player& player) {
    if (IsDuel())
        return;
    for (const std::int32_t id : {player.id, player.GetPartnerId()})
        if (const Fighter* const fighter = Find(id)) {
            game::PlayerStatusPacket status = player.Get(statusShelf, id);
            const std::int64_t most = fighter->strength.maxHitPoint;
            // Keeps the share, not the number, as the maximum in battle can differ from the stored
            // one: 300 of 600 with a stored maximum of 500 gives 250. Survivors keep at least 1.
            // The product is calculated in 64 bits, so that it can't overflow.
            status.hitPoint = fighter->IsDown() || HasLost(player.id) // defeated players are healed afterwards
                                  ? status.maxHitPoint
                                  : static_cast<std::int32_t>(std::max<std::int64_t>(
                                        std::int64_t{status.maxHitPoint} * fighter->hitPoint / most, 1));
            player.Put(statusShelf, status, id);
        }
}

} // namespace server
