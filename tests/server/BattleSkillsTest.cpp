/*
 * Plays whole battles on the server and checks what skills do to fighters, looking almost only at
 * the messages that players receive. A test first adds or alters skill records and player states,
 * then starts a battle, chooses skills, lets time pass and reads the resulting action events.
 * Receiving consumes messages, so the tests often receive once just to discard what came before
 * the step they measure. Helpers therefore share one queue per player, and the order of their
 * calls matters. Where chance decides, a test repeats a skill until the effect appears or counts
 * over many tries.
 */
#include "net/message/StatusMessages.h"
#include "server/BattleRulesFixture.h"

#include <array>
#include <cmath>
#include <tuple>

namespace game {
namespace {

// Adds to the common battle rules the skills that many tests need, and helpers that turn streams
// of events into plain sets and lists that can be compared.
class BattleSkills : public BattleRules {
protected:
    using Show = ShowSkillCategory;
    using Ids = std::vector<std::int32_t>;
    using StateOnFighter = std::tuple<std::int32_t, Type, std::int32_t, long>; // fighter, type, value, seconds or hits

    static constexpr std::int32_t strike = world::Breeze; // neither defeats a monster nor changes its state

    // GoogleTest builds a new fixture for each test, so these five skills are present everywhere,
    // while rarer ones are added by the test that needs them.
    BattleSkills() {
        AddSkill(strike, Show::PhysicalAttack, SelectType::EnemySingle, 100);
        for (const std::int32_t id : {world::Encourage, world::SoftRain})
            AddSkill(id, Show::Buff, SelectType::FriendMy, 0);
        for (const std::int32_t id : {world::ShieldBash, world::PinningShot})
            AddSkill(id, Show::Debuff, SelectType::EnemySingle, 0);
    }

    // Gives access to the record itself, so that a test can change one property of a skill. The ID
    // must have been added before, because the result of the search is dereferenced without a
    // check for the end.
    SkillData& GetSkill(std::int32_t id) {
        return *std::ranges::find(world.tables.masterCardData->records, id, &SkillData::id);
    }
    // Runs one update after the choice, so that tests can read the effects of a skill without
    // preparation time right after this call. A target of 0 names nobody in particular.
    void Use(server::Player& player, std::int32_t skill, std::int32_t target = 0) {
        Select(player, skill, target);
        Update();
    }
    // Replaces the whole first deck of the partner. The tests do this before they start the
    // battle.
    static void Teach(const server::Player& player, const std::vector<std::int32_t>& partnersSkills) {
        ChangeStatus(player, player.GetPartnerId(),
                     [&](PlayerStatusPacket& status) { status.skillDecks[0].skillIds = partnersSkills; });
    }
    // Returns the states that a player is shown who enters the battle for a moment.
    std::set<StateOnFighter> Look(server::Battle& battle, server::Player& newcomer) {
        // A newcomer has to be told which states are already active, so this shows what the server
        // stores and not merely what it once announced.
        battle.Join(newcomer);
        // Drops all actions from before the acknowledgement. Only the answer to it may be counted
        // below.
        Receive<ActionEvent>(newcomer);
        Ask(newcomer, EnterBattleAckReq());
        std::set<StateOnFighter> states;
        for (const ActionEvent& action : Receive<ActionEvent>(newcomer))
            for (const ActionResultPacket& target : action.actionResults)
                for (const ParameterEffectInfoPacket& info : target.effectInfos) {
                    EXPECT_EQ(action.actionResponse, ActionResponse::ResumeBuff);
                    // The same field holds the remaining milliseconds or the remaining hits. For
                    // example, 12'000 becomes 12 seconds, while 3 stays three hits.
                    const bool isTimed = info.value2 > 100; // in milliseconds
                    // A set would silently swallow a state that is reported twice, so a failed
                    // insertion has to fail the test.
                    EXPECT_TRUE(states
                                    .emplace(target.targetId, info.GetEffectType(), info.value1,
                                             isTimed ? std::lround(info.value2 / 1000.) : info.value2)
                                    .second);
                }
        // Leaving lets a test call this again later with the same newcomer.
        Exit(newcomer);
        return states;
    }
    // Returns the IDs of the monsters in the battle that the player has just entered.
    std::vector<std::int32_t> GetMonsters(const server::Player& player) {
        // Consumes the entrant events. A second call therefore returns only the monsters that have
        // arrived since the first one.
        std::vector<std::int32_t> monsters;
        for (const BattleEntrantEvent& entrant : Receive<BattleEntrantEvent>(player))
            if (entrant.objectType == ObjectType::BattleEnemy)
                monsters.push_back(entrant.objectId);
        return monsters;
    }
    // Returns the successful actions of a fighter since the last call.
    std::vector<ActionEvent> GetActions(const server::Player& viewer, std::int32_t fighterId) {
        // Takes the actions of all fighters from the queue and keeps those of one. The others are
        // lost to later calls for the same viewer.
        std::vector<ActionEvent> actions = Receive<ActionEvent>(viewer);
        std::erase_if(actions, [=](const ActionEvent& action) {
            return action.attackerId != fighterId || action.actionResponse != ActionResponse::Success;
        });
        return actions;
    }
};

// Tom is stunned while he prepares a skill. He has already chosen the next one, too.
TEST_F(BattleSkills, StunnedPlayersNeitherActNorChoose) {
    // Three seconds of preparation leave time for the stun to arrive before the skill is carried
    // out.
    GetSkill(weak).castMsTime = 3000;
    // With a million hit points, both outlast the shots that are repeated until one of them stuns.
    server::Player &mira = Add("mira", 1'000'000, {world::PinningShot, strong}), &tom = Add("tom", 1'000'000);
    Start({.monsters = {}, .regulation = static_cast<int>(BattleRegulationFlag::PvPBattle)}, {&mira, &tom});
    Use(tom, weak);
    Select(tom, weak);
    // A shot stuns only with some probability, hence the repetition.
    Play(mira, world::PinningShot, [&] { return !ReceiveEffects(mira, {Type::Stun}).empty(); });
    // Longer than the preparation of 3 seconds, so the first skill would have succeeded by now
    // without the stun.
    Pass(3.3);
    std::vector<ActionResponse> responses;
    // Gathers the responses to Tom's own actions since the last call. The exchange empties the
    // list, so each call starts afresh. Changes of the target are no part of a skill's course and
    // are left out.
    const auto listen = [&] {
        for (const ActionEvent& action : Receive<ActionEvent>(tom))
            if (action.attackerId == tom.id && action.actionResponse != ActionResponse::TargetChanged)
                responses.push_back(action.actionResponse);
        return std::exchange(responses, {});
    };
    // The skill was announced and then broken off. A third entry would mean that the next skill
    // had begun despite the stun.
    EXPECT_EQ(listen(), (std::vector{ActionResponse::AttackWarining, ActionResponse::SuddenEffect}));
    Select(tom, strong);
    EXPECT_FALSE(Receive<BattleSelectEvent>(tom).back().success);
    // Discards whatever the refused choice has caused, so that the last check sees only what
    // happens afterwards.
    listen();
    Pass(4);
    // The skill that was chosen before the stun is still waiting, and is now prepared and carried
    // out. The refused one must not appear.
    EXPECT_EQ(listen(), (std::vector{ActionResponse::AttackWarining, ActionResponse::Success}));
}

TEST_F(BattleSkills, StatesEndAfterTheirTimeOrTheirHits) {
    server::Player &mira = Add("mira", 1000, {world::Encourage, world::ShieldBash, strike}), &tom = Add("tom");
    // A hundred times the usual hit points keep the monster alive, because its state has to be
    // inspected at the end.
    server::Battle& battle = Start({.monsters = {world::OldQuartz}, .hitPointPercent = 10'000}, {&mira});
    const std::int32_t monster = GetMonsters(mira).at(0);
    Use(mira, world::Encourage);
    // The delay makes the two uses distinguishable. If the first one remained, its states would
    // show up with five seconds less.
    Pass(5);
    Use(mira, world::Encourage); // replaces the first one
    Use(mira, world::ShieldBash);
    // Only a strike that hits uses up one of the four counts, so misses are repeated. Three are
    // left after this.
    Play(mira, strike, [&] { return !ReceiveEffects(mira, {Type::Damage, Type::Critical}).empty(); });
    Pass(8);
    const StateOnFighter bashed{monster, Type::AddDefenseCountOn, -8, 3}; // a quarter of 34, for four hits
    const std::set<StateOnFighter> left = Look(battle, tom);
    // Two states on Mira from a single Encourage and one on the monster. A second Encourage that
    // was added instead of replacing the first would give five.
    ASSERT_EQ(left.size(), 3u);
    EXPECT_TRUE(left.contains(bashed));
    for (const auto& [id, type, value, rest] : left)
        if (id == mira.id) {
            EXPECT_TRUE(type == Type::AddAttack || type == Type::AddMagicAttack);
            EXPECT_EQ(value, type == Type::AddAttack ? 20 : 1);
            // The states last 20 seconds and 8 have passed, so about 12 remain. The tolerance
            // absorbs rounding and the length of the updates.
            EXPECT_NEAR(rest, 20 - 8, 1);
        }
    // Together 21 seconds have passed, one more than Encourage lasts. The state that counts hits
    // does not care about time and keeps its three.
    Pass(13);
    EXPECT_EQ(Look(battle, tom), std::set{bashed});
}

TEST_F(BattleSkills, CuresRemoveOnlyWhatWeakens) {
    AddSkill(world::PollenSneeze, Show::Debuff, SelectType::EnemySingle, 0);
    server::Player &mira = Add("mira", 1000, {world::Encourage, world::SoftRain, strike}), &tom = Add("tom");
    server::Battle& battle = Start({.monsters = {world::Puffling}}, {&mira});
    Use(mira, world::Encourage);
    // Mira does nothing until the monster has lowered her attack. Her own Encourage affects the
    // same type, so only a negative value proves it.
    Play(mira, wait, [&] {
        return std::ranges::any_of(ReceiveEffects(mira, {Type::AddAttack}), [&](const auto& effect) {
            return effect.first == mira.id && effect.second.value1 < 0;
        });
    });
    // The sign of the value tells a strengthening from a weakening of the same type. The multiset
    // keeps equal entries apart, so a state that exists twice is noticed.
    const auto getTypes = [&] {
        std::multiset<std::pair<Type, bool>> types; // whether it is good for the player
        for (const auto& [id, type, value, rest] : Look(battle, tom))
            if (id == mira.id)
                types.emplace(type, value > 0);
        return types;
    };
    const std::multiset<std::pair<Type, bool>> good{{Type::AddAttack, true}, {Type::AddMagicAttack, true}};
    auto expected = good;
    expected.emplace(Type::AddAttack, false);
    EXPECT_EQ(getTypes(), expected);
    Use(mira, world::SoftRain);
    // Only the lowered attack has disappeared. Both states of Encourage have survived, and the
    // cure has added its own lasting recovery.
    expected = good;
    expected.emplace(Type::ContinuousRecoveryTimeOn, true);
    EXPECT_EQ(getTypes(), expected);
}

TEST_F(BattleSkills, DefeatEndsAllStates) {
    AddSkill(world::StoneFist, Show::PhysicalAttack, SelectType::EnemyOverall, 100);
    AddSkill(world::WakingCall, Show::Heal, SelectType::FriendPartner, 0);
    server::Player &mira = Add("mira", 1'000'000, {world::Encourage, strike}),
                   &tom = Add("tom", 1'000'000, {world::WakingCall, strike}), &lou = Add("lou");
    // With one hit point, Mira falls at the first blow, while Tom has enough to survive and wake
    // her.
    ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) { status.hitPoint = 1; });
    server::Battle& battle = Start({.monsters = {world::OldQuartz}}, {&mira, &tom});
    Use(mira, world::Encourage);
    // The choices for a resurrection are offered once she is defeated.
    Play(mira, wait, [&] { return !Receive<ResurrectionChoicesEvent>(mira).empty(); });
    Play(tom, world::WakingCall, [&] { return !ReceiveEffects(tom, {Type::Revive}).empty(); });
    // Lou looks after Mira has been revived, so the states must neither survive the defeat nor
    // return with her.
    EXPECT_TRUE(Look(battle, lou).empty());
}

TEST_F(BattleSkills, ReachTheFightersThatTheyAreFor) {
    server::Player &mira = Add("mira", 1000, {weak, world::Encourage, world::SoftRain}), &tom = Add("tom");
    Start({.monsters = {world::Puffling, world::Dewdrop, world::Puffling}, .hitPointPercent = 100'000}, {&mira, &tom});
    const std::vector<std::int32_t> monsters = GetMonsters(mira);
    const std::int32_t partner = mira.GetPartnerId();
    // The last row shows that Escape takes along only the player and her own partner, even if its
    // type names all friends. It comes last because the other rows need Mira in the battle.
    const struct {
        std::int32_t skill;
        SelectType type;
        std::set<std::int32_t> reached;
    } cases[] = {
        {weak, SelectType::EnemySingle, {monsters.at(1)}},
        {weak, SelectType::EnemyOverall, {monsters.begin(), monsters.end()}},
        {world::Encourage, SelectType::FriendMy, {mira.id}},
        {world::Encourage, SelectType::FriendOverall, {mira.id, partner, tom.id, tom.GetPartnerId()}},
        {world::Escape, SelectType::FriendOverall, {mira.id, partner}},
    };
    for (const auto& [skill, type, expected] : cases) {
        GetSkill(skill).selectType = type;
        Receive<ActionEvent>(tom);
        // The middle monster is passed even to skills for friends, which have to ignore it. For
        // attacks, it differs from the first and the last one, so a default choice would be
        // noticed.
        Use(mira, skill, monsters.at(1));
        // Collects whom the skill has affected, as seen by Tom. Changes of hate and of the action
        // count are side effects that say nothing about the reach.
        std::set<std::int32_t> reached;
        for (const ActionEvent& action : GetActions(tom, mira.id))
            for (const ActionResultPacket& target : action.actionResults)
                for (const ParameterEffectInfoPacket& info : target.effectInfos)
                    if (info.GetEffectType() != Type::AddHate && info.GetEffectType() != Type::UpdateActionCount)
                        reached.insert(target.targetId);
        EXPECT_EQ(reached, expected) << skill << " " << static_cast<int>(type);
    }
}

TEST_F(BattleSkills, PartnersAttackThePlayersTarget) {
    server::Player &mira = Add("mira", 1000, {strong, weak}), &tom = Add("tom");
    Teach(mira, {strike});
    Start({.monsters = {world::Puffling, world::Dewdrop, world::Puffling}, .hitPointPercent = 100'000}, {&mira, &tom});
    const std::vector<std::int32_t> monsters = GetMonsters(mira);
    // Starts with the last monster and then changes to the middle one, so neither the first
    // monster nor a target that is kept from before can pass.
    for (const std::int32_t target : {monsters.at(2), monsters.at(1)}) {
        // Skill 0 changes only the target, and Mira herself does not act.
        Select(mira, 0, target);
        const auto changes = Receive<ActionEvent>(tom);
        ASSERT_EQ(changes.size(), 1u); // friends see the new target
        EXPECT_EQ(changes[0].actionResponse, ActionResponse::TargetChanged);
        EXPECT_EQ(changes[0].targetId, target);
        Pass(10);
        const auto strikes = GetActions(tom, mira.GetPartnerId());
        EXPECT_GT(strikes.size(), 3u);
        for (const ActionEvent& action : strikes)
            EXPECT_EQ(action.targetId, target);
    }
}

TEST_F(BattleSkills, PartnersHealAndWakeThoseWhoNeedIt) {
    AddSkill(world::FirstAid, Show::Heal, SelectType::FriendPartner, 1);
    AddSkill(world::WakingCall, Show::Heal, SelectType::FriendPartner, 0);
    AddSkill(world::StoneFist, Show::PhysicalAttack, SelectType::EnemyOverall, 1000);
    // Each row lists exactly the skills that the partner should use. A healthy player needs none
    // but the strike, a wounded one is healed as well, and a defeated one is first woken and then
    // healed.
    const struct {
        std::int32_t hitPoints, monster; // of the player, in percent; the Quartz strikes
        std::set<std::int32_t> skills;
    } cases[] = {{100, world::Dewdrop, {strike}},
                 {50, world::Dewdrop, {strike, world::FirstAid}},
                 {0, world::OldQuartz, {strike, world::FirstAid, world::WakingCall}}};
    for (const auto& [hitPoints, monster, skills] : cases) {
        server::Player &mira = Add("mira", 1'000'000), &tom = Add("tom");
        Teach(mira, {world::FirstAid, world::WakingCall, strike});
        // Of a million hit points, 50 percent are 500'000. Zero percent becomes 1, since Mira has
        // to enter the battle alive and is then defeated by the Quartz.
        ChangeStatus(mira, mira.id,
                     [=](PlayerStatusPacket& status) { status.hitPoint = std::max(hitPoints * 10'000, 1); });
        Start({.monsters = {monster}, .hitPointPercent = 1'000'000}, {&mira, &tom});
        Select(mira, wait);
        std::set<std::int32_t> used;
        // Watches for 80 seconds in total, so that every suitable skill gets its turn. The set
        // must match exactly, so a needless cure fails too.
        for (int i = 0; i < 40; ++i) {
            Pass(2);
            for (const ActionEvent& action : GetActions(tom, mira.GetPartnerId()))
                used.insert(action.actionId);
        }
        EXPECT_EQ(used, skills) << hitPoints;
        // The next row adds players with the same names again.
        LogOut(mira);
        LogOut(tom);
    }
}

TEST_F(BattleSkills, NobodyCanBeWokenWhoIsAwake) {
    AddSkill(world::WakingCall, Show::Heal, SelectType::FriendPartner, 0);
    server::Player& mira = Add("mira", 1000, {world::WakingCall, strike});
    ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) { status.hitPoint = 500; });
    Start({.monsters = {world::OldQuartz}}, {&mira});
    Use(mira, world::WakingCall);
    const auto actions = Receive<ActionEvent>(mira);
    ASSERT_EQ(actions.size(), 1u);
    EXPECT_EQ(actions[0].actionResponse, ActionResponse::TargetNotFound);
    Use(mira, world::Escape);
    // The refused skill has not healed her either.
    EXPECT_EQ(GetHitPoints(mira, mira.id), 500);
}

// The partner strikes about every two seconds, or without any delay during the tune.
TEST_F(BattleSkills, MerryTuneShortensPreparationAndPauses) {
    AddSkill(world::MerryTune, Show::Buff, SelectType::FriendOverall, 0);
    GetSkill(strike).castMsTime = 500;
    server::Player& mira = Add("mira", 1000, {world::MerryTune, strong});
    Teach(mira, {strike});
    Start({.monsters = {world::OldQuartz}, .hitPointPercent = 100'000}, {&mira});
    // Counts the partner's strikes within 12 seconds. Earlier events are discarded first.
    const auto countStrikes = [&] {
        Receive<ActionEvent>(mira);
        Pass(12);
        return GetActions(mira, mira.GetPartnerId()).size();
    };
    Select(mira, wait);
    // A strike every two seconds makes about six.
    EXPECT_LT(countStrikes(), 8u);
    Use(mira, world::MerryTune);
    // More than 40 strikes in 12 seconds leave less than 0.3 seconds for each. The preparation
    // alone takes 0.5 seconds and would allow 24 at most, so the tune must shorten it as well as
    // the pauses.
    EXPECT_GT(countStrikes(), 40u);
}

TEST_F(BattleSkills, MonstersCallFriendsUntilTheyAreThree) {
    AddSkill(world::CallFriends, Show::Buff, SelectType::FriendMy, 0);
    server::Player& mira = Add("mira");
    Start({.monsters = {world::OldQuartz}, .friends = world::Glimmerbat}, {&mira});
    EXPECT_EQ(GetMonsters(mira).size(), 1u);
    Select(mira, wait);
    Pass(40);
    const std::vector<std::int32_t> friends = GetMonsters(mira);
    // The first monster was already consumed above, so two newcomers make three. The 40 seconds
    // would leave room for more if there were no limit.
    ASSERT_EQ(friends.size(), 2u);
    // Defeats one of the friends, which opens a place.
    while (ReceiveEffects(mira, {Type::Death}).empty())
        Use(mira, strong, friends[0]);
    Pass(20);
    // Exactly one monster has filled the gap.
    EXPECT_EQ(GetMonsters(mira).size(), 1u);
}

// Some skills stop all other fighters while they are shown. Only the player who has used one can skip the rest of it.
TEST_F(BattleSkills, GreatSkillsStopTheOthersUntilTheirUserSkipsThem) {
    GetSkill(weak).allStopMsTime = 5000;
    server::Player &mira = Add("mira"), &tom = Add("tom", 1000, {strike, strong});
    Start({.monsters = {world::OldQuartz}, .hitPointPercent = 10'000}, {&mira, &tom});
    // Asks to skip on behalf of the given player and tells whether Tom could act in the following
    // update. His waiting strike thus serves as the sign that the stop is over.
    const auto skip = [&](server::Player& player) {
        BattleSelectReq request;
        request.characterId = player.id;
        request.comboSkip = true;
        Ask(player, request);
        Update();
        return !GetActions(tom, tom.id).empty();
    };
    // In the first round Mira skips the rest, in the second one the stop runs its full length.
    for (const bool isSkipped : {true, false}) {
        Use(mira, weak);
        Select(tom, strike);
        Pass(2);
        EXPECT_FALSE(skip(tom));
        if (isSkipped) {
            EXPECT_TRUE(skip(mira));
            continue;
        }
        // Four of the five seconds are over, and Tom is still held. After another 1.2 seconds he
        // strikes.
        Pass(2);
        EXPECT_TRUE(GetActions(tom, tom.id).empty());
        Pass(1.2);
        EXPECT_FALSE(GetActions(tom, tom.id).empty());
    }
}

TEST_F(BattleSkills, MoonlitStrikeCostsHitPointsButNeverTheLastOne) {
    AddSkill(world::MoonlitStrike, Show::PhysicalAttack, SelectType::EnemySingle, 1000);
    server::Player& mira = Add("mira", 1000, {world::MoonlitStrike, strong});
    ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) { status.hitPoint = 120; });
    Start({.monsters = {world::OldQuartz}, .hitPointPercent = 10'000}, {&mira});
    std::vector<std::int32_t> left;
    for (int i = 0; i < 5; ++i) {
        Use(mira, world::MoonlitStrike);
        // The extra hit is reported separately but is also part of the total. With 400 of ordinary
        // damage it is 100, and five times that is the total of 500. A missing extra counts as 0
        // and fails. This also covers the uses that cost nothing.
        for (const auto& [id, effect] : ReceiveEffects(mira, {Type::UsedHp, Type::Damage, Type::Critical}))
            if (effect.GetEffectType() == Type::UsedHp)
                left.push_back(effect.value2);
            else // a quarter more damage, in a hit of its own
                EXPECT_NEAR(effect.Value3.value_or(IntegerParameter()).Value * 5., effect.value1, 10);
    }
    // Each use costs 50, so 120 becomes 70 and then 20. The third takes only 19 to leave the last
    // point, and the remaining two of the five uses report no cost at all.
    EXPECT_EQ(left, (std::vector{70, 20, 1}));
}

TEST_F(BattleSkills, SwallowsTurnStrikesTwice) {
    AddSkill(world::SwallowsTurn, Show::PhysicalAttack, SelectType::EnemySingle, 100);
    server::Player& mira = Add("mira", 1000, {world::SwallowsTurn, strong});
    Start({.monsters = {world::OldQuartz}, .hitPointPercent = 10'000}, {&mira});
    Use(mira, world::SwallowsTurn);
    std::vector<std::int32_t> strikes;
    // Misses are included, because each of the two strikes can miss by chance and still has to be
    // reported with its index.
    for (const auto& [id, effect] : ReceiveEffects(mira, {Type::Damage, Type::Critical, Type::Miss}))
        strikes.push_back(effect.index);
    EXPECT_EQ(strikes, (std::vector{0, 1}));
}

// Of 100 shots, 70 usually stun. Where the time is limited, 17 do.
TEST_F(BattleSkills, RaidMonstersAreRarelyStunned) {
    server::Player& mira = Add("mira", 1000, {world::PinningShot, strong});
    for (const std::int32_t limit : {0, 6000}) {
        Start({.monsters = {world::OldQuartz}, .seconds = limit}, {&mira});
        std::size_t stunned = 0;
        for (int shot = 0; shot < 100; ++shot) {
            Use(mira, world::PinningShot);
            stunned += ReceiveEffects(mira, {Type::Stun}).size();
        }
        // The limit of 45 lies roughly midway between 17 and 70. Both are more than five standard
        // deviations away, so chance hardly ever fails the test.
        const bool isRare = stunned < 45;
        EXPECT_EQ(isRare, limit != 0) << stunned;
        Exit(mira);
    }
}

TEST_F(BattleSkills, HandComesFromTheSelectedDeck) {
    GetSkill(world::PinningShot).jobLimit = 99; // for other jobs
    server::Player& mira = Add("mira");
    // Puts the skills into the second deck and selects it, so a hand that was dealt from the first
    // deck would differ. Returns the hand with which the battle begins.
    const auto begin = [&](const std::vector<std::int32_t>& skills, BattleRegulationFlag regulation) {
        ChangeStatus(mira, mira.id, [&](PlayerStatusPacket& status) {
            status.skillDecks.resize(2);
            status.skillDecks[1].skillIds = skills;
            status.currentSkillDeckIndex = 1;
        });
        Start({.monsters = {world::OldQuartz}, .regulation = static_cast<int>(regulation), .hitPointPercent = 10'000},
              {&mira});
        return Receive<EnterBattleEvent>(mira).at(0).skillIds;
    };
    // The skill for other jobs is passed over, and the next three form the hand. ShieldBash stays
    // behind as the only one not yet dealt.
    EXPECT_EQ(begin({world::PinningShot, strike, world::Encourage, world::SoftRain, world::ShieldBash},
                    BattleRegulationFlag::None),
              (Ids{strike, world::Encourage, world::SoftRain}));
    // Uses a skill and returns the one that takes its place in the hand.
    const auto replace = [&](std::int32_t skill) {
        Receive<ActionEvent>(mira);
        Use(mira, skill);
        return GetActions(mira, mira.id).at(0).replaceSkills.at(0).addSkillId;
    };
    EXPECT_EQ(replace(strike), strike); // the only attack, which is always at hand
    EXPECT_EQ(replace(world::Encourage), world::ShieldBash);
    Exit(mira);
    // One attack first, and the others last
    EXPECT_EQ(begin({world::Encourage, strike, weak, world::SoftRain, world::ShieldBash},
                    BattleRegulationFlag::SkillPalleteFixedOrder),
              (Ids{strike, world::Encourage, world::SoftRain}));
}

TEST_F(BattleSkills, TrainingRaisesTheDamage) {
    GetSkill(strike).levelupId = 1;
    server::Player& mira = Add("mira", 1000, {strike, strong});
    // The zeros matter, because a value above 0 ends the repetition below.
    std::array<std::int32_t, 2> damages{};
    for (std::size_t i = 0; i < damages.size(); ++i) {
        ChangeStatus(mira, mira.id, [=](PlayerStatusPacket& status) {
            status.haveSkills.resize(1);
            status.haveSkills[0].skillId = strike;
            status.haveSkills[0].skillLevel = i == 0 ? 1 : 401; // twice the damage
        });
        Start({.monsters = {world::OldQuartz}, .hitPointPercent = 100'000}, {&mira});
        // Repeats the strike until it causes ordinary damage. A critical hit would distort the
        // comparison and is ignored.
        Play(mira, strike, [&] {
            for (const auto& [id, hit] : ReceiveEffects(mira, {Type::Damage}))
                damages[i] = hit.value1;
            return damages[i] > 0;
        });
        Exit(mira);
    }
    // Allows for the random spread of the damage. If the first hit was 100, the second must lie
    // between 160 and 240, so an unchanged strike fails clearly.
    EXPECT_NEAR(damages[1], 2 * damages[0], 0.4 * damages[0]);
}

// Mira's strike becomes an arrow shower if it follows a spell of another fighter at once.
TEST_F(BattleSkills, CombosFollowTheSkillOfAnotherFighter) {
    AddSkill(world::ArrowShower, Show::PhysicalAttack, SelectType::EnemySingle, 100);
    // Keeps the first strike going for three seconds, so that the next skill can still follow it.
    GetSkill(strike).effectMsTime = 3000;
    // If this skill follows the strike of another fighter, it is carried out as the arrow shower.
    GetSkill(weak).matchComboDerive = world::ArrowShower;
    GetSkill(weak).matchComboTrigger = {strike};
    server::Player &mira = Add("mira", 1000, {weak, strike, strong}), &tom = Add("tom", 1000, {strike, strong});
    Start({.monsters = {world::OldQuartz}, .hitPointPercent = 100'000}, {&mira, &tom});
    // The combo is what Mira requests, while the skill and the partner are what must result. Only
    // the first row meets both conditions, the right combo and another fighter's strike. The
    // others fall back to the chosen skill with no partner, which is 0.
    const struct {
        const char* name;
        server::Player* first;
        std::int32_t combo, skill, partner;
    } cases[] = {{"after Tom's strike", &tom, world::ArrowShower, world::ArrowShower, tom.id},
                 {"another combo", &tom, strong, weak, 0},
                 {"without a combo", &tom, 0, weak, 0},
                 {"after Mira's own strike", &mira, world::ArrowShower, weak, 0}};
    for (const auto& [name, first, combo, skill, partner] : cases) {
        Use(*first, strike);
        // Removes the strike itself, which in the last row is Mira's own and would be counted as a
        // second action.
        Receive<ActionEvent>(mira);
        BattleSelectReq request;
        request.characterId = mira.id;
        request.actionId = weak;
        request.comboId = combo;
        Ask(mira, request);
        // Longer than the three seconds of the strike, so that it cannot serve as the beginning of
        // a combo in the next row.
        Pass(4);
        const auto actions = GetActions(mira, mira.id);
        ASSERT_EQ(actions.size(), 1u) << name;
        EXPECT_EQ(actions[0].actionId, skill) << name;
        EXPECT_EQ(actions[0].subAttackerId, partner) << name;
    }
}

// Players can make every strike critical by a well-timed tap, but not in all battles.
TEST_F(BattleSkills, SomeBattlesForbidCriticalStrikes) {
    server::Player& mira = Add("mira", 1000, {strike, strong});
    for (const auto regulation : {BattleRegulationFlag::None, BattleRegulationFlag::CriticalDisabled}) {
        Start({.monsters = {world::OldQuartz}, .regulation = static_cast<int>(regulation), .hitPointPercent = 100'000},
              {&mira});
        std::size_t critical = 0;
        for (int i = 0; i < 60; ++i) {
            // The last argument reports the well-timed tap.
            Select(mira, strike, 0, true);
            Update();
            critical += ReceiveEffects(mira, {Type::Critical}).size();
        }
        // Thirty lies halfway between the usual 3 and 57 of 60 strikes, so chance does not blur
        // the two cases.
        EXPECT_EQ(critical < 30, regulation == BattleRegulationFlag::CriticalDisabled) << critical; // 3 or 57
        Exit(mira);
    }
}

} // namespace
} // namespace game
