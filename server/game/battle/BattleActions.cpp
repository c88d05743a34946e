/*
 * Carries out what fighters do in a running battle. On an update, a fighter's states tick first,
 * then a finished cast takes effect or a new action starts, chosen by a player beforehand or by
 * weighted chance for the others. Prepare picks targets and starts the cast; Act picks them again
 * when it ends and has one event filled with the results, which goes out as a whole. A chain
 * attack follows in an event of its own. All times are compared with the battle's own clock,
 * _time, and hit points change on the fighter before the new value is written to the event.
 */
#include "core/const/BattleTypes.h"
#include "data/master/skill/MasterChainData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/status/ElementalUtil.h"
#include "net/message/battle/BattleMessages.h"
#include "server/game/Missions.h"
#include "server/game/battle/Battle.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <utility>

// Rule-based battle AI, and the effects of the fighters' actions.

namespace server {
namespace {

using game::ActionEvent, game::ActionResponse, game::SkillData;
using Type = game::ParameterEffectType;

constexpr double pulse = 2;               // seconds between ticks of a recovery or poison
constexpr double partnerPause = 1.6;      // seconds between a partner's decisions
constexpr double chainTime = 10;          // seconds within which the next hit continues a chain
constexpr std::int32_t bad = 1, good = 2; // groups of states for removal by cures
constexpr std::int32_t anyAttack = 7;     // BattleActiveBuffActionCategory::AllAttack
constexpr std::int32_t notShown = 9;      // the index of a hit without an animation
constexpr std::size_t mostMonsters = 3;   // including reinforcements

// Collects all effects on one target in a single result, which is created at the first effect. Use
// the returned reference before the next call, which may add to the same containers.
game::ParameterEffectInfoPacket& Add(ActionEvent& event, const Fighter& target, Type type, std::int32_t value = 0,
                                     std::int32_t value2 = 0, std::int32_t index = 0) {
    auto result = std::ranges::find(event.actionResults, target.id, &game::ActionResultPacket::targetId);
    if (result == event.actionResults.end()) {
        result = event.actionResults.emplace(result);
        result->targetId = target.id;
    }
    game::ParameterEffectInfoPacket& info = result->effectInfos.emplace_back();
    info.type = static_cast<std::int32_t>(type);
    info.index = index;
    info.value1 = value;
    info.value2 = value2;
    return info;
}

// The target is copied from the action as it is now, so callers that have selected targets put the
// first one into the action beforehand.
ActionEvent MakeEvent(const Fighter& fighter, const FighterAction& action, ActionResponse response) {
    ActionEvent event;
    event.attackerId = fighter.id;
    event.subAttackerId = action.partnerId;
    event.actionId = action.skillId;
    event.targetId = action.targetId;
    event.actionResponse = response;
    return event;
}

bool IsForFriends(const SkillData& skill) {
    return skill.selectType == game::SelectType::FriendMy || skill.selectType == game::SelectType::FriendPartner ||
           skill.selectType == game::SelectType::FriendOverall;
}

// Multiplied in 64 bits, so that large hit points don't overflow, and rounded down: 599 of 1000
// gives 59, which Decide still treats as hurt, while 600 gives 60. A maximum of 0 is treated as 1
// to avoid a division by zero.
std::int32_t GetShare(const Fighter& fighter) { // remaining hit points in percent
    return static_cast<std::int32_t>(std::int64_t{100} * fighter.hitPoint / std::max(fighter.strength.maxHitPoint, 1));
}

} // namespace

// States come first, so that an expired stun no longer blocks the fighter in the same update.
// After a cast has ended or been interrupted, the next action starts in a later update at the
// earliest.
void Battle::UpdateFighter(Fighter& fighter) {
    UpdateStates(fighter);
    if (fighter.IsDown()) {
        // Both the running and the queued action are dropped, so that a revived fighter doesn't
        // continue with a choice from before the defeat.
        fighter.action.reset();
        fighter.nextAction.reset();
        return;
    }
    if (fighter.chain > 0 && _time > fighter.chainEnd)
        fighter.chain = 0;
    const bool isStunned = fighter.Is(State::Stun);
    if (fighter.action) {
        // A stun interrupts the cast. The action is taken out and lost, its skill stays in the
        // hand because TakeNewSkill isn't reached, and the fighter waits for at least a second.
        if (isStunned) {
            Fail(fighter, *std::exchange(fighter.action, std::nullopt), ActionResponse::SuddenEffect);
            fighter.freeAt = _time + 1;
        } else if (_time >= fighter.action->end) {
            Act(fighter);
        }
        return;
    }
    if (_time < fighter.freeAt)
        return;
    fighter.lastSkillId = 0;
    // Returns before the queued action is taken out, so a player's choice survives the stun and is
    // carried out afterwards.
    if (isStunned)
        return;
    if (const auto next = std::exchange(fighter.nextAction, std::nullopt))
        Prepare(fighter, *next);
    else if (!fighter.IsPlayed())
        Decide(fighter);
}

void Battle::UpdateStates(Fighter& fighter) {
    ActionEvent event;
    event.actionId = world::Aftereffect;
    event.targetId = fighter.id;
    for (FighterState& own : fighter.states) {
        const bool heals = own.effect.state == State::Recovery;
        if ((!heals && own.effect.state != State::Poison) || _time < own.nextPulse || fighter.IsDown())
            continue;
        // Advances from the planned time and not from _time, so late updates don't shift the
        // rhythm. If several ticks are overdue, each update catches up on one of them.
        own.nextPulse += pulse;
        // The value is a percentage of the maximum: 5 with 1500 hit points gives 75 per tick. With
        // 10 hit points the division gives 0, which is raised to 1.
        const std::int32_t amount = std::max(fighter.strength.maxHitPoint * std::abs(own.value) / 100, 1);
        if (heals) {
            fighter.hitPoint = std::min(fighter.hitPoint + amount, fighter.strength.maxHitPoint);
            Add(event, fighter, Type::AddCureHitPoint, amount, fighter.hitPoint);
        } else {
            fighter.hitPoint = std::max(fighter.hitPoint - amount, 1); // poison alone can't defeat a fighter
            Add(event, fighter, Type::ReactionHP, amount, fighter.hitPoint);
        }
    }
    // Runs after the ticks, so a tick that is due at the very end still counts: a poison of 10
    // seconds ticks at 2, 4, 6, 8 and 10. States that last for hits or attacks expire by their
    // count, which CountDown lowers without removing them from the list.
    std::erase_if(fighter.states, [&](const FighterState& own) {
        return own.effect.lasts == Lasts::Time ? _time >= own.end : own.effect.amount <= 0;
    });
    if (!event.actionResults.empty())
        Send(event);
}

// The comparison yields 1 for states of the given kind and 0 for others, so the milliseconds in
// the amount of a timed state stay untouched.
void Battle::CountDown(Fighter& fighter, Lasts lasts) {
    for (FighterState& own : fighter.states)
        own.effect.amount -= own.effect.lasts == lasts;
}

// Decisions of partners and monsters

void Battle::Decide(Fighter& fighter) {
    const auto friends = ListFor(fighter, fighter.isOpponent), opponents = ListFor(fighter, !fighter.isOpponent);
    if (opponents.empty())
        return;
    const auto isHurt = [](const Fighter* other) { return GetShare(*other) < 60; };
    const bool needsHealing = std::ranges::any_of(friends, isHurt);
    const auto all = ListFor(fighter, fighter.isOpponent, true);
    const bool needsWaking = !fighter.IsMonster() && std::ranges::any_of(all, &Fighter::CanBeWoken);
    std::vector<std::int32_t> choices;
    for (const std::int32_t id : fighter.hand) {
        const SkillData* const skill = _world.tables.masterSkillData->GetById(id);
        if (!skill || skill->id == world::Escape)
            continue;
        // The weights decide how often a skill is chosen. A partner with an attack, a heal and a
        // support skill has 3, 15 and 1 while a friend is below 60 percent, so the heal is chosen
        // in 15 of 19 cases. With nobody hurt, the heal has weight 0. For monsters, the weight
        // comes from their skill list, which must contain each skill in the hand.
        int weight = 3;
        if (fighter.monster)
            weight = std::ranges::find(fighter.monster->skills, id, &std::pair<std::int32_t, int>::first)->second;
        if (GetEffects(id).revives)
            weight = needsWaking ? 50 : 0;
        else if (skill->showSkillCategory == game::ShowSkillCategory::Heal)
            weight = needsHealing ? weight * 5 : 0;
        else if (!skill->IsDamageEffect() && !fighter.monster)
            weight = 1;
        // Each skill is entered as often as its weight says, so that a uniform roll over the list
        // respects the weights. Weight 0 leaves it out.
        choices.insert(choices.end(), static_cast<std::size_t>(weight), id);
    }
    if (choices.empty()) {
        fighter.freeAt = _time + 1;
        return;
    }
    // Three times in four this is the most hated opponent, otherwise a random one, which may be
    // the same. With two opponents, the most hated is therefore chosen in 7 of 8 cases.
    if (fighter.IsMonster()) { // usually the target with the most hate
        fighter.targetId = Roll(1, 4) > 1 ? (*std::ranges::max_element(opponents, {}, &Fighter::hate))->id
                                          : opponents[static_cast<std::size_t>(Roll(0, std::ssize(opponents) - 1))]->id;
    } else if (const Fighter* const leader = Find(fighter.leaderId)) {
        // Partners attack what their leader has targeted. Without a leader, the previous target
        // stays; if it can't be hit any more, GetTargets falls back to another one.
        fighter.targetId = leader->targetId;
    }
    FighterAction action;
    action.skillId = action.usedSkillId =
        choices[static_cast<std::size_t>(Roll(0, static_cast<int>(choices.size()) - 1))];
    Prepare(fighter, action);
}

// Skill execution

std::vector<Fighter*> Battle::GetTargets(const Fighter& fighter, const SkillData& skill, std::int32_t targetId) {
    // The first target returned is the main one: Prepare and Act write it into the action, and
    // chains count hits on it. The list can be empty, which both callers treat as a failure.
    const bool revives = GetEffects(skill.id).revives;
    // The comparison selects the side: an attack by a player's fighter gives false == false, so
    // the opponents are listed; a friendly skill gives false == true, so the own side is. For
    // monsters, both results are reversed.
    std::vector<Fighter*> targets = ListFor(fighter, fighter.isOpponent == IsForFriends(skill), revives);
    if (revives)
        std::erase_if(targets, [](const Fighter* target) { return !target->CanBeWoken(); });
    // Reduces the list to one target. If the wanted fighter isn't in it, for example because it
    // was defeated during the cast, the first one in the list takes its place.
    const auto takeFirst = [&](std::int32_t id) {
        const auto wanted = std::ranges::find(targets, id, &Fighter::id);
        if (wanted != targets.end())
            std::iter_swap(targets.begin(), wanted);
        if (targets.size() > 1)
            targets.resize(1);
    };
    if (skill.id == world::Escape) // only the player's own fighters escape
        std::erase_if(targets, [&](const Fighter* target) { return target->playerId != fighter.playerId; });
    switch (skill.selectType) {
        case game::SelectType::EnemySingle:
            takeFirst(targetId);
            break;
        case game::SelectType::FriendMy:
            takeFirst(fighter.id);
            break;
        case game::SelectType::FriendPartner: // the friend with the lowest percentage of hit points
            if (!targets.empty())
                takeFirst((*std::ranges::min_element(targets, {}, [](const Fighter* f) { return GetShare(*f); }))->id);
            break;
        case game::SelectType::FriendOverall: // the fighter itself first, as the area's centre
            std::ranges::stable_partition(targets, [&](const Fighter* target) { return target->id == fighter.id; });
            break;
        // Skills for an area keep all targets and only move the wanted one to the front; the
        // others keep their order.
        default:
            std::ranges::stable_partition(targets, [=](const Fighter* target) { return target->id == targetId; });
            break;
    }
    return targets;
}

// Starts from the fighter's current target, not from the one in the action, which is overwritten
// here.
void Battle::Prepare(Fighter& fighter, FighterAction action) {
    const SkillData* const skill = _world.tables.masterSkillData->GetById(action.skillId);
    const auto targets = skill ? GetTargets(fighter, *skill, fighter.targetId) : std::vector<Fighter*>();
    if (targets.empty()) {
        // Without this wait, a fighter that decides by itself could fail again at the next update
        // and send an event each time.
        fighter.freeAt = _time + 0.5;
        return Fail(fighter, action, ActionResponse::TargetNotFound);
    }
    action.targetId = targets[0]->id;
    // The states' sum is in milliseconds and may be negative: a cast of 1500 with a sum of -500
    // takes one second. It can't fall below 0.
    const std::int32_t cast = std::max(skill->castMsTime + fighter.Sum(State::CastTime), 0);
    action.end = _time + cast / 1000.;
    // Must be stored before Act is called, which takes the action from the fighter. A skill
    // without a cast takes effect at once, without the warning event.
    fighter.action = action;
    if (cast == 0)
        return Act(fighter);
    Send(MakeEvent(fighter, action, ActionResponse::AttackWarining));
}

void Battle::Fail(const Fighter& fighter, const FighterAction& action, ActionResponse why) {
    Send(MakeEvent(fighter, action, why));
}

// Needs a stored action. Its skill is known to exist, because Prepare stores an action only after
// finding the skill.
void Battle::Act(Fighter& fighter) {
    FighterAction action = *std::exchange(fighter.action, std::nullopt);
    const SkillData& skill = *_world.tables.masterSkillData->GetById(action.skillId);
    const SkillEffects& effects = GetEffects(skill.id);
    // Selected again, because fighters may have been defeated, revived or have left during the
    // cast.
    const std::vector<Fighter*> targets = GetTargets(fighter, skill, action.targetId);
    const double effectTime = skill.GetEffectTime();
    // Set before the checks that can fail, so that a failed action costs as much time as a
    // successful one.
    fighter.freeAt = _time + effectTime;
    // Varies the monster's pause by 20 percent either way: 5 seconds become 4 to 6. Partners wait
    // 1.6 seconds plus the sum of their states in milliseconds, so -600 leaves one second.
    if (fighter.monster)
        fighter.freeAt += static_cast<double>(fighter.monster->pause) * Roll(80, 120) / 100;
    else if (!fighter.IsPlayed())
        fighter.freeAt += std::max(partnerPause + fighter.Sum(State::CoolDownTime) / 1000., 0.);
    if (targets.empty())
        return Fail(fighter, action, ActionResponse::TargetNotFound);
    action.targetId = targets[0]->id;
    // Fails before TakeNewSkill, so the skill isn't used up.
    if (effects.calls && (encounter.friends == 0 || List(true).size() >= mostMonsters))
        return Fail(fighter, action, ActionResponse::NoOneHasCome);

    ActionEvent event = MakeEvent(fighter, action, ActionResponse::Success);
    event.attackCount = effects.hits;
    fighter.lastSkillId = skill.id;
    fighter.hasHelped = true;
    // Affect may change the chain. Comparing afterwards lets the chain attack follow once the
    // event of the skill itself has been sent.
    const std::int32_t oldChain = fighter.chain;
    Affect(fighter, targets, skill, action, event);
    TakeNewSkill(fighter, action.usedSkillId, event);
    Send(event);
    if (skill.allStopMsTime > 0) {
        _pause = skill.allStopMsTime / 1000.;
        _pausedBy = fighter.playerId;
    }
    if (skill.id == world::Escape) {
        // Copied because the fighter no longer exists after SendAway; nothing below may use the
        // reference, hence the return.
        const std::int32_t playerId = fighter.playerId;
        if (Player* const player = _world.FindPlayer(playerId))
            if (End(*player, game::BattleFinishedDisplayReason::Escape))
                SendBattleEnd(*player);
        return SendAway(playerId); // destroys the fighter
    }
    if (fighter.chain != oldChain)
        ChainCard(fighter);
}

// Replaces the used skill in the fighter's hand with the next one.
void Battle::TakeNewSkill(Fighter& fighter, std::int32_t usedSkillId, ActionEvent& event) {
    if (fighter.IsPlayed() && fighter.HasInHand(usedSkillId)) {
        game::ActionReplaceSkillPacket& replaced = event.replaceSkills.emplace_back();
        replaced.usedSkillId = usedSkillId;
        replaced.addSkillId = fighter.Draw(usedSkillId, _world);
        // Earlier hands without the used skill are dropped; the rest get the same replacement. If
        // 5 is replaced by 9, {5, 6, 7} becomes {9, 6, 7} and {6, 7, 8} is removed. The removal
        // comes first, so that the search in the loop always succeeds.
        auto& formerHands = _players.at(fighter.playerId).formerHands; // the client may still have one of them
        std::erase_if(formerHands,
                      [=](const auto& hand) { return std::ranges::find(hand, usedSkillId) == hand.end(); });
        for (std::vector<std::int32_t>& hand : formerHands)
            *std::ranges::find(hand, usedSkillId) = replaced.addSkillId;
        fighter.usedSkills = fighter.usedSkills % 3 + 1; // the client's counter of used skills cycles from 1 to 3
    } else if (!fighter.IsMonster() && !fighter.IsPlayed()) {
        fighter.Draw(usedSkillId, _world);
    }
}

// Skill effects

void Battle::Affect(Fighter& fighter, const std::vector<Fighter*>& targets, const SkillData& skill,
                    const FighterAction& action, ActionEvent& event) {
    const SkillEffects& effects = GetEffects(skill.id);
    if (effects.hitPoints > 0) {
        // A percentage of the maximum, but at least one hit point is left: 10 percent of 1000
        // costs 100, yet a fighter with 60 left pays 59.
        const std::int32_t cost =
            std::min(fighter.strength.maxHitPoint * effects.hitPoints / 100, fighter.hitPoint - 1);
        fighter.hitPoint -= cost;
        if (cost > 0)
            Add(event, fighter, Type::UsedHp, cost, fighter.hitPoint, notShown);
    }
    if (skill.id == world::Escape)
        for (const Fighter* const own : List(fighter.isOpponent))
            if (own->playerId == fighter.playerId)
                Add(event, *own, Type::Escape);
    for (Fighter* const target : targets)
        if (skill.IsDamageEffect())
            Hit(fighter, *target, skill, action, event);
        else if (effects.revives)
            Revive(*target, event);
        else if (skill.showSkillCategory == game::ShowSkillCategory::Heal && skill.attackValue > 0)
            Heal(fighter, *target, skill, event);
    // Follows the hits, so that defeated targets get no states and new ones that last for a number
    // of hits aren't used up by this skill. It also follows a revival, since fighters who are down
    // are skipped.
    AddStates(fighter, targets, skill.id, event);
    for (Fighter* const target : targets) // to animate the skill, the client needs a result for each target
        if (std::ranges::find(event.actionResults, target->id, &game::ActionResultPacket::targetId) ==
            event.actionResults.end())
            Add(event, *target, Type::None);
    if (effects.calls) {
        // The new monster is expected at the end of the list. As this is a std::list, adding it
        // leaves the references to the fighter and the targets valid. Clients are shown the
        // monster before the event that announces it.
        AddMonster(encounter.friends);
        Show(_fighters.back());
        _fighters.back().freeAt = _time + 3;
        Add(event, fighter, Type::AddMember);
    }
    if (!fighter.IsMonster() && effects.addedHate != 0) {
        fighter.hate += effects.addedHate;
        Add(event, fighter, Type::AddHate, effects.addedHate, 0, notShown);
    }
    // Counted once per skill and after all strikes, so a state that lasts for one attack still
    // counts for each target.
    if (skill.IsDamageEffect())
        CountDown(fighter, Lasts::Attacks);
    Add(event, fighter, Type::UpdateActionCount, static_cast<std::int32_t>(skill.showSkillCategory), 0, notShown);
    if (skill.IsDamageEffect() && !fighter.IsMonster())
        Chain(fighter, action.targetId, event);
}

// The target must be standing when this is called. Used for skills and, with an empty action, for
// chain attacks.
void Battle::Hit(Fighter& fighter, Fighter& target, const SkillData& skill, const FighterAction& action,
                 ActionEvent& event) {
    const SkillEffects& effects = GetEffects(skill.id);
    const bool isMagic = skill.showSkillCategory == game::ShowSkillCategory::MagicAttack;
    const auto own = fighter.GetStrength(), others = target.GetStrength();
    const double attack = isMagic ? own.magicAttack : own.attack,
                 defense = isMagic ? others.magicDefense : others.defense;
    const game::ElementalWeakType weak = game::ElementalUtil::GetWeak(skill.elementalType, target.element);
    // In a tutorial, a monster is only defeated by a skill that the player has chosen for it, not by a chain, and only
    // once it has lost half of its hit points. So it survives until the tutorial has explained it, however strong the
    // weapon.
    const std::int32_t half = target.strength.maxHitPoint / 2;
    // Chain attacks pass an empty action with skill ID 0 and therefore don't count as chosen.
    const bool isChosen = fighter.IsPlayed() && action.skillId != 0 && action.targetId == target.id;
    const bool isSpared = encounter.isTutorial && target.IsMonster() && !(isChosen && target.hitPoint <= half);
    // With a maximum of 1000, a strong first skill leaves 500, even with several strikes, as this
    // is decided before the first one. A monster that already has 300 left keeps 300 against a
    // chain attack; the minimum prevents that it is raised to 500.
    const std::int32_t least = isSpared ? std::min(target.hitPoint, half) : 0;
    std::int32_t strike = 0;
    for (; strike < effects.strikes && !target.IsDown(); ++strike) {
        // An avoided or missed strike doesn't use up states that last for a number of hits; one
        // that meets invincibility does.
        if (target.Is(State::Avoid)) {
            Add(event, target, Type::Avoid, 0, 0, strike);
            continue;
        }
        if (target.Is(State::Invincible)) {
            Add(event, target, Type::DamageGuard, 0, target.hitPoint, strike);
            CountDown(target, Lasts::Hits);
            continue;
        }
        if (Roll(1, 100) > 95) {
            Add(event, target, Type::Miss, 0, 0, strike);
            continue;
        }
        const bool isGuarded = target.Is(State::Guard), isCritical = action.isCritical || Roll(1, 100) > 95;
        // With attack 200, a defense of 100 gives about 133 and a defense of 200 gives 100, before
        // the skill's rate and a variation of 8 percent. More defense lowers the damage gradually
        // without making it negative.
        double damage = attack * attack / (attack + defense) * fighter.GetRate(skill) * Roll(92, 108) / 100;
        if (isCritical)
            damage *= 1.5 + fighter.Sum(State::CriticalEffect) / 100.;
        damage *= weak == game::ElementalWeakType::Weak ? 1.5 : weak == game::ElementalWeakType::ReverseWeak ? 0.7 : 1;
        // Percentages of all such states are added up: 30 gives a factor of 1.3. However strong
        // the protection, a tenth of the damage remains.
        damage *= std::max(100 + target.Sum(State::DamageTaken), 10) / 100.;
        if (isGuarded)
            damage *= 0.35;
        // The extra hit is a percentage of the damage and part of the total: 200 with 20 percent
        // gives 240, of which 40 are also sent separately.
        const auto extra = static_cast<std::int32_t>(damage * effects.extraHit / 100);
        const std::int32_t total = std::max(static_cast<std::int32_t>(damage), 1) + extra;
        target.hitPoint = std::max(target.hitPoint - total, least);
        // Counts the full strike, even where it exceeds the hit points that were left.
        fighter.damage += total;
        const Type type = isGuarded    ? isCritical ? Type::CriticalGuard : Type::DamageGuard
                          : isCritical ? Type::Critical
                                       : Type::Damage;
        game::ParameterEffectInfoPacket& info = Add(event, target, type, total, target.hitPoint, strike);
        if (extra > 0)
            info.Value3.emplace(extra);
        info.critical = isCritical;
        info.weak = weak == game::ElementalWeakType::Weak;
        CountDown(target, Lasts::Hits);
        if (!fighter.IsMonster()) {
            const std::int32_t hate = std::max(total * effects.hate / 100, 1);
            fighter.hate += hate;
            Add(event, fighter, Type::AddHate, hate, 0, notShown);
        }
    }
    if (!target.IsDown())
        return;
    // The loop has counted past the deadly strike, so strike - 1 is its index, and the defeat is
    // tied to that strike.
    if (!target.states.empty()) // clients wouldn't remove a defeated fighter's status effects until they expire
        for (const std::int32_t group : {bad, good})
            Add(event, target, Type::RemoveBuff, group, 0, strike - 1);
    Add(event, target, Type::Death, 0, 0, strike - 1);
    target.states.clear();
    // Ends the target's cast, so that it doesn't take effect after the defeat.
    target.action.reset();
    if (target.monster) {
        _defeated.push_back(target.monster->id);
        for (Player* const player : GetThere())
            CountForMissions(*player, game::MissionAchievementMissionCategory::KillByEnemyId, target.monster->id);
        _lastHitBy = fighter.playerId;
    } else if (Player* const player = target.IsPlayed() ? _world.FindPlayer(target.playerId) : nullptr) {
        OfferRevival(*player);
    }
}

void Battle::Heal(Fighter& fighter, Fighter& target, const SkillData& skill, ActionEvent& event) {
    const std::int32_t power = 10 + fighter.GetStrength().magicAttack / 2,
                       amount = std::max(static_cast<std::int32_t>(power * fighter.GetRate(skill)), 1);
    // The hit points stop at the maximum, while the event carries the full amount.
    target.hitPoint = std::min(target.hitPoint + amount, target.strength.maxHitPoint);
    Add(event, target, Type::AddCureHitPoint, amount, target.hitPoint);
}

void Battle::Revive(Fighter& target, ActionEvent& event) {
    target.hitPoint = target.strength.maxHitPoint;
    // Takes back an earlier decision to give up. For a played fighter, the deadline is cleared as
    // well, since there is nothing left to decide.
    target.hasGivenUp = false;
    target.freeAt = _time + 2;
    if (const auto player = _players.find(target.playerId); player != _players.end() && target.IsPlayed())
        player->second.choiceEnd = 0;
    Add(event, target, Type::Revive, target.hitPoint);
}

void Battle::AddStates(Fighter& fighter, const std::vector<Fighter*>& targets, std::int32_t skillId,
                       ActionEvent& event) {
    const SkillEffects& effects = GetEffects(skillId);
    // Cures come before the new states, so that a skill can't remove what it adds itself. Clients
    // are told only if something was removed.
    for (Fighter* const target : targets)
        if (effects.cures && std::erase_if(target->states, [](const FighterState& own) {
                                 return IsBad(own.effect.state, own.effect.value);
                             }) > 0)
            Add(event, *target, Type::RemoveBuff, bad);
    for (const StateEffect& effect : effects.states) {
        // A state for the fighter itself is rolled and added once, however many targets there are.
        // Otherwise each target has its own roll.
        for (Fighter* const target : effect.isOwn ? std::vector<Fighter*>{&fighter} : targets) {
            // Where the encounter has seconds set, a monster is stunned with a quarter of the
            // chance: 60 becomes 15.
            const bool resists = effect.state == State::Stun && encounter.seconds > 0 && target->IsMonster();
            if (target->IsDown() || Roll(1, 100) > (resists ? effect.chance / 4 : effect.chance))
                continue;
            const game::CharacterStatusEquipParameter& strength = target->strength;
            // Turns a percentage into a fixed amount: 10 percent of 250 is 25. If the division
            // gives 0, as with 10 percent of 5, the result is 1 or -1, so that the state still has
            // an effect.
            const auto takeShare = [&](std::int32_t whole) {
                const std::int32_t share = whole * effect.value / 100;
                return share != 0 ? share : effect.value > 0 ? 1 : -1;
            };
            const std::int32_t value = effect.state == State::Attack         ? takeShare(strength.attack)
                                       : effect.state == State::Defense      ? takeShare(strength.defense)
                                       : effect.state == State::MagicAttack  ? takeShare(strength.magicAttack)
                                       : effect.state == State::MagicDefense ? takeShare(strength.magicDefense)
                                                                             : effect.value;
            // Using the same skill again renews its state instead of stacking it. The same kind of
            // state from another skill stays alongside.
            std::erase_if(target->states, [&](const FighterState& old) {
                return old.skillId == skillId && old.effect.state == effect.state;
            });
            target->states.push_back({effect, skillId, value, _time + effect.amount / 1000., _time + pulse});
            AddState(event, *target, target->states.back(), effect.amount);
        }
    }
}

void Battle::AddState(ActionEvent& event, const Fighter& target, const FighterState& state, std::int32_t amount) {
    const StateEffect& effect = state.effect;
    game::ParameterEffectInfoPacket& info =
        Add(event, target, GetEffectType(effect.state, effect.value, effect.lasts), state.value, amount);
    info.groupId1 = IsBad(effect.state, effect.value) ? bad : good;
    if (effect.lasts == Lasts::Attacks)
        info.Value3.emplace(anyAttack);
}

// Chains: after consecutive hits on the same target, the player's other character joins in, if masterChainData has a
// chain for the attacker's job.

void Battle::Chain(Fighter& fighter, std::int32_t targetId, ActionEvent& event) {
    const game::ChainData* const row = _world.tables.masterChainData->GetById(fighter.job);
    if (!row || row->chainCounts.empty())
        return;
    // Another main target restarts the count at 1. The count rises with each attack, whether or
    // not its strikes have landed.
    fighter.chain = fighter.chainTargetId == targetId ? fighter.chain + 1 : 1;
    // The last row must hold the highest count. If that is 5, the sixth attack in a row starts
    // again at 1.
    if (fighter.chain > row->chainCounts.back().chainCount)
        fighter.chain = 1;
    fighter.chainTargetId = targetId;
    fighter.chainEnd = _time + chainTime;
    // The count is packed above the lower 24 bits, which hold the job: count 3 and job 12 give
    // 50331660.
    Add(event, fighter, Type::ChainChange, fighter.chain << 24 | fighter.job,
        static_cast<std::int32_t>(chainTime * 1000), notShown);
}

void Battle::ChainCard(Fighter& fighter) {
    const game::ChainData* const row = _world.tables.masterChainData->GetById(fighter.job);
    // The count must match a row exactly; at other counts, no chain attack follows.
    const game::ChainCountData* const count =
        row ? game::FindRow(row->chainCounts, &game::ChainCountData::chainCount, fighter.chain) : nullptr;
    const SkillData* const skill = count ? _world.tables.masterSkillData->GetById(count->cardId) : nullptr;
    Fighter* const target = Find(fighter.chainTargetId);
    if (!skill || !skill->IsDamageEffect() || !target || target->IsDown())
        return;
    Fighter* helper = nullptr;
    // The helper is another fighter of the same player who isn't casting, so a cast isn't
    // disturbed. Without one, there is no chain attack.
    for (Fighter* const other : List(fighter.isOpponent))
        if (other->id != fighter.id && other->playerId == fighter.playerId && !other->action)
            helper = other;
    if (!helper)
        return;
    ActionEvent event; // the client expects the target as the attacker here
    event.attackerId = target->id;
    event.targetId = helper->id;
    event.actionResponse = ActionResponse::Chain;
    Add(event, fighter, Type::ChainChange, fighter.chain << 24 | fighter.job,
        static_cast<std::int32_t>(chainTime * 1000), notShown);
    // Calls Hit directly and not Affect, so the helper pays no hit points, uses no skill from the
    // hand and can't start a further chain.
    Hit(*helper, *target, *skill, {}, event);
    // The maximum keeps a longer wait that the helper already has.
    helper->freeAt = std::max(helper->freeAt, _time + skill->GetEffectTime());
    Send(event);
}

} // namespace server
