/*
 * Sets up the world for battle tests and gives them short calls to log in players, start an
 * encounter, use skills and read what the clients were told. A test usually changes the tables
 * first, calls Add and Start, lets time pass with Play or with Select and Update, and ends with
 * Exit. Reading events takes them out of a player's queue, so ReceiveEffects, FindEnd and a test's
 * own Receive calls compete for the same events.
 */
#pragma once

#include "core/const/BattleTypes.h"
#include "core/const/CommandEffectType.h"
#include "core/const/ParameterEffectType.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterCardData.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/battle/Battles.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <deque>
#include <map>
#include <optional>
#include <set>
#include <source_location>
#include <utility>
#include <vector>

namespace game {

// Partners do nothing, as they only have skills that don't exist.
class BattleRules : public ServiceFixture {
protected:
    using Reason = BattleFinishedDisplayReason;
    using Type = ParameterEffectType;

    static constexpr std::int32_t strong = world::LongShot; // a skill that defeats any monster at once
    static constexpr std::int32_t weak = world::SpinningStrike;
    static constexpr std::int32_t wait = 1'000'000; // a skill that doesn't exist
    // The constructor numbers its items by position, starting at 1, so this order has to match its
    // list of effects: the third entry, which cures 200 hit points, is the salve. A test finds the
    // row of an item at records[id - 1].
    static constexpr std::int32_t armor = 1, bell = 2, salve = 3, feast = 4, seed = 5;

    BattleRules() {
        MasterDatas& tables = world.tables;
        // The order counts: a test changes the element of OldQuartz through index 2.
        for (const std::int32_t id : {world::Puffling, world::Dewdrop, world::OldQuartz})
            tables.masterEnemyData->records.emplace_back().id = id;
        using Show = ShowSkillCategory;
        AddSkill(strong, Show::PhysicalAttack, SelectType::EnemySingle, 10'000'000);
        AddSkill(weak, Show::PhysicalAttack, SelectType::EnemySingle, 100);
        AddSkill(world::Escape, Show::Buff, SelectType::FriendOverall, 0);
        for (const ItemEffectInfo& effect : {ItemEffectInfo(),
                                             {{}, CommandEffectType::ReviveItem},
                                             {SelectType::FriendMy, CommandEffectType::AddCureHitPoint, 200},
                                             {SelectType::FriendOverall, CommandEffectType::RateCureHitPoint, 50},
                                             {{}, CommandEffectType::AddPartnerMaxHp, 20}}) {
            ItemData& item = tables.masterItemData->records.emplace_back();
            // The size already includes the new row, so the ids run from 1 to 5, provided that the
            // table was empty before.
            item.id = static_cast<std::int32_t>(tables.masterItemData->records.size());
            item.flags = static_cast<int>(ItemFlag::StackEnabled) | static_cast<int>(ItemFlag::UseEnabled);
            item.itemEffects[0] = effect;
        }
        // The set sorts the ids, so these rows are appended in ascending order whatever the
        // constants are.
        for (const std::int32_t id :
             std::set<std::int32_t>{world::StrongSalve, world::BlueCrystal, world::EtherShard}) {
            tables.masterItemData->records.emplace_back().id = id;
            tables.masterItemData->records.back().flags = static_cast<int>(ItemFlag::StackEnabled);
        }
    }

    void AddSkill(std::int32_t id, ShowSkillCategory category, SelectType target, std::int32_t value) {
        std::vector<SkillData>& skills = world.tables.masterCardData->records; // sorted by ID
        // lower_bound finds the first row whose id isn't smaller, so inserting there keeps the
        // order. The reference is valid until the next insertion, which may move the rows.
        SkillData& skill = *skills.emplace(std::ranges::lower_bound(skills, id, {}, &SkillData::id));
        skill.id = id;
        skill.type = SkillData::SkillDataType::CARD;
        skill.showSkillCategory = category;
        skill.selectType = target;
        skill.attackValue = value; // in percent of the attacker's strength
        skill.activeSkillType = ActiveSkillType::PhysicalAttack;
    }
    static void AddItem(const server::Player& player, std::int32_t itemId, std::int64_t uniqueId, std::int32_t count,
                        bool isLocked = false) {
        ItemDataPacketParameter item;
        item.itemId = itemId;
        item.itemUniqueId = uniqueId;
        item.itemStack = count;
        item.Locked = isLocked;
        player.Put(server::bagShelf, item, uniqueId);
    }
    // Logs in a player whose characters have these hit points and no defence, and who has these skills at hand.
    server::Player& Add(const char* name, std::int32_t hitPoints = 1000,
                        const std::vector<std::int32_t>& skills = {strong, weak}) {
        server::Player& player = LogIn(name);
        for (const std::int32_t id : {player.id, player.GetPartnerId()})
            ChangeStatus(player, id, [&](PlayerStatusPacket& status) {
                // Clearing the base status sets both kinds of defence to zero. A test that needs
                // other values changes them after Add.
                status.baseStatus = {};
                status.baseStatus.life = status.hitPoint = status.maxHitPoint = hitPoints;
                status.baseStatus.power = 100;
                status.skillDecks[0].skillIds = id == player.id ? skills : std::vector<std::int32_t>();
            });
        return player;
    }
    server::Battle& Start(const server::Encounter& encounter, const std::vector<server::Player*>& players) {
        // The encounter is copied into the fixture first, because callers pass temporary objects
        // and the battle keeps referring to it.
        server::Battle& battle =
            world.serviceStates.Get<server::Battles>().Start(world, _encounters.emplace_back(encounter), 0);
        for (server::Player* const player : players) {
            // In a duel the first player stands alone against the others. Each client then
            // confirms that it has entered, and a test that calls Join itself has to do the same.
            battle.Join(*player, battle.IsDuel() && player != players[0]);
            Ask(*player, EnterBattleAckReq());
        }
        return battle;
    }
    void Pass(double time) {
        for (const double end = seconds + time - 0.01; seconds < end;)
            Update();
    }
    // With a target of 0 the server chooses: strikes still reach a monster, and a cure goes to the
    // weakest character.
    void Select(server::Player& player, std::int32_t skill, std::int32_t target = 0, bool isCritical = false) {
        BattleSelectReq request;
        request.critical = isCritical;
        request.characterId = player.id;
        request.actionId = skill;
        request.targetId = target;
        Ask(player, request);
    }
    // Uses the skill again and again until the condition holds.
    template <class Condition>
    void Play(server::Player& player, std::int32_t skill, Condition condition,
              std::source_location caller = std::source_location::current()) {
        // The condition is checked before each use, so nothing is selected if it holds already. It
        // may read events, and what it reads is gone afterwards. After 20,000 steps the failure is
        // reported at the line of the caller, but the test goes on.
        for (int step = 0; step < 20'000; ++step) {
            if (condition())
                return;
            Select(player, skill);
            Update();
        }
        ADD_FAILURE_AT(caller.file_name(), static_cast<int>(caller.line())) << "The battle doesn't come to this point.";
    }
    // Returns the new effects of these types, each with its target.
    std::vector<std::pair<std::int32_t, ParameterEffectInfoPacket>> ReceiveEffects(const server::Player& player,
                                                                                   const std::set<Type>& types) {
        // Effects of other types are dropped with their events, so a later call can't find them.
        // Ask for all the types that are needed at once.
        std::vector<std::pair<std::int32_t, ParameterEffectInfoPacket>> effects;
        for (const ActionEvent& action : Receive<ActionEvent>(player))
            for (const ActionResultPacket& target : action.actionResults)
                for (const ParameterEffectInfoPacket& info : target.effectInfos)
                    if (types.contains(info.GetEffectType()))
                        effects.emplace_back(target.targetId, info);
        return effects;
    }
    // Returns the result of the battle for this player, once there is one.
    std::optional<Reason> FindEnd(const server::Player& player) {
        // The result is kept in _ends because the event can be read just once. So this can be
        // called repeatedly until Exit removes the entry.
        for (const ActionFinishedEvent& event : Receive<ActionFinishedEvent>(player))
            _ends[player.id] = event.Message;
        return _ends.contains(player.id) ? std::optional(_ends.at(player.id)) : std::nullopt;
    }
    void Exit(server::Player& player) { // also forgets the events of this battle
        // Takes a waiting final event out of the queue before the entry is erased. In the opposite
        // order the old result would be stored again and seem to end the next battle.
        FindEnd(player);
        _ends.erase(player.id);
        Receive<ActionEvent>(player);
        Ask(player, ExitBattleReq());
    }
    // Reads the stored status, which can differ from the hit points shown during a battle.
    std::int32_t GetHitPoints(const server::Player& player, std::int32_t characterId) const {
        return player.Get(server::statusShelf, characterId).hitPoint;
    }

private:
    // A deque that grows at its end leaves its elements where they are, while a vector could move
    // them and break the references.
    std::deque<server::Encounter> _encounters; // battles refer to them
    std::map<std::int32_t, Reason> _ends;      // by player
};

} // namespace game
