/*
 * Checks how the game server keeps and raises a player's progress: experience and jobs, missions,
 * panels, dungeons, chapters, achievements, login bonuses, partners, mounts, runes, and the data
 * that must survive a new login. Each test first fills the master data tables of the fixture's
 * world with a few small rows, then logs players in and sends requests or calls server functions
 * directly. It then compares the answers with the data on the player's shelves. Many tests walk
 * through a table of steps against one player, so a step starts from what the earlier ones left
 * behind, and the order of the rows matters. Time comes from the fixture's `now`, which tests move
 * forwards and backwards to cross days, weeks and periods.
 */
#include "core/const/GameConstant.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/event/MasterLoginBonusCardData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/partner/MasterPartnerLimitBreakData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLevelUpData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/MissionRecords.h"
#include "data/player/quest/QuestEventManager.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Achievements.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Missions.h"
#include "server/game/Progress.h"
#include "world/supply/Encounters.h"
#include "world/tables/Ids.h"

#include <array>
#include <map>
#include <set>
#include <tuple>

namespace game {
namespace {

// Base of the tests below. It gives four jobs three levels with numbers that can be calculated
// from job and level, so that a test can tell which job and level a value came from. It also has
// helpers to add a reward and to ask for one.
class ProgressRules : public ServiceFixture {
protected:
    using MissionCategory = MissionAchievementMissionCategory;

    // The jobs that a new player's own character and partner are expected to have. The experience
    // tests rely on them being different, as the two characters then need different amounts for
    // the same level.
    static constexpr std::int32_t playersJob = world::Novice, partnersJob = world::Companion;

    // Runs before any login, so the job tables are complete when the first character's status is
    // calculated. Tests add their own rows afterwards, also before they log in.
    ProgressRules() {
        now = DateTime(2026, 5, 6, 12); // a Wednesday
        // The set merges equal ids, so a job gets one row even if two of these constants were the
        // same.
        for (const std::int32_t job : std::set<std::int32_t>{playersJob, partnersJob, world::Warrior, world::Bard}) {
            JobStatusData& row = world.tables.masterJobStatusData->records.emplace_back();
            row.id = job;
            for (std::int32_t level = 1; level <= 3; ++level) {
                // Every stat can be recognized: job 1 on level 2 has the base 1200, so its life is
                // 1201 and its power 1202. The second value of the row is the experience needed to
                // leave the level, here 1 * 100 * 2 = 200.
                const std::int32_t base = 1000 * job + 100 * level;
                row.levels.push_back(
                    {level, job * 100 * level, {base + 1, base + 2, base + 3, base + 4, base + 5, {}, {}}});
            }
        }
    }

    // Returns the new row so that a caller can set more than gold, as in `AddReward(id,
    // id).maxCharge = 1`. Use the reference at once, because adding another reward may move the
    // rows.
    QuestRewardData& AddReward(std::int32_t id, std::int32_t gold) {
        QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
        reward.id = id;
        reward.rewardGold = gold;
        return reward;
    }
    // Goes through the same request as a client that collects a reward, and returns the server's
    // verdict. Tests use it both to collect and to find out whether something has been completed;
    // a success pays the reward, so asking changes the state.
    InventoryUpdateResponseCode TakeReward(server::Player& player, std::int32_t id) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::QuestReward;
        request.tradeId = id;
        Ask(player, request);
        return Receive<InventoryUpdateEvent>(player).at(0).responseCode;
    }
};

// Both characters receive the full gain, but each is measured against the table of its own job.
// The test also checks that level, history, stats and skills change together.
TEST_F(ProgressRules, ExperienceRaisesEachCharacterByItsOwnJob) {
    // Skills are tied to levels 2 and 3 of the player's job, so the list at the end shows whether
    // reaching a level taught its skills.
    JobSkillData& skills = world.tables.masterJobSkillData->records.emplace_back();
    skills.id = playersJob;
    skills.levels = {{2, {31}}, {3, {32}}};
    server::Player& mira = LogIn("mira");
    // With 10 hit points left, healing becomes visible: the value stays at 10 on level 1 and jumps
    // to the maximum with the next level.
    for (const std::int32_t id : {mira.id, mira.GetPartnerId()})
        ChangeStatus(mira, id, [](PlayerStatusPacket& status) { status.hitPoint = 10; });
    struct Progress {
        std::int32_t level, experience;
        bool operator==(const Progress&) const = default;
    };
    // The thresholds of the player's job are 100, 200 and 300, those of the partner's job 200, 400
    // and 600. In the fourth row the player has 100 + 200 = 300 points on level 2, pays 200 for
    // level 3 and keeps 100. In the fifth the partner has 200 + 600 = 800, pays 400 and keeps 400,
    // while the player's 700 points exceed the last threshold and drop to 0.
    const struct {
        std::int32_t gain;
        Progress own, partners;
    } steps[] = {{99, {1, 99}, {1, 99}},    // one is missing
                 {1, {2, 0}, {1, 100}},     // exactly enough for the player's character
                 {100, {2, 100}, {2, 0}},   // and for the partner
                 {200, {3, 100}, {2, 200}}, // only the partner has more levels
                 {600, {3, 0}, {3, 400}},   // no experience is kept after the last level
                 {1000, {3, 0}, {3, 0}}};
    for (const auto& [gain, own, partners] : steps) {
        // Asked before the gain. With the row of 600 the partner is still on level 2, so the
        // answer is yes although the player is on the last level. Before the row of 1000 both are
        // on level 3, and the answer is no even though the partner still shows 400 points.
        EXPECT_EQ(server::CanGainExperience(mira), gain != 1000);
        server::GainExperience(mira, gain);
        for (const std::int32_t id : {mira.id, mira.GetPartnerId()}) {
            const PlayerStatusPacket status = mira.Get(server::statusShelf, id);
            const auto& [level, experience] = id == mira.id ? own : partners;
            EXPECT_EQ(status.jobLevel, level) << gain << " " << id;
            EXPECT_EQ(status.jobExp, experience) << gain << " " << id;
            // The entry in the history has to follow the current values, as the history is where a
            // job's level and experience are found again after a job change.
            EXPECT_EQ(status.jobHistory.at(0).JobLv, level) << gain << " " << id;
            EXPECT_EQ(status.jobHistory.at(0).JobExp, experience) << gain << " " << id;
            const std::int32_t base = 1000 * status.jobId + 100 * level;
            EXPECT_EQ(status.hitPoint, level == 1 ? 10 : base + 1) << gain << " " << id; // a new level heals
            EXPECT_EQ(status.maxHitPoint, base + 1) << gain << " " << id;
            EXPECT_EQ(status.jobNextExp, status.jobId * 100 * level) << gain << " " << id;
            const CharacterStatusBasePacket& stats = status.baseStatus;
            EXPECT_EQ((std::array{stats.life, stats.power, stats.vitality, stats.magicPower, stats.magicVitality}),
                      (std::array{base + 1, base + 2, base + 3, base + 4, base + 5}))
                << gain << " " << id;
        }
    }
    // Each skill must appear once and in the order of its level, also after the gains that came
    // when the last level was already reached.
    std::vector<std::int32_t> learned;
    for (const HaveSkillPacket& skill : mira.Get(server::statusShelf, mira.id).haveSkills)
        learned.push_back(skill.skillId);
    EXPECT_EQ(learned, (std::vector<std::int32_t>{31, 32}));
}

// A job change must bring back the level and experience that the job had before, and carry over
// the share of hit points instead of their number.
TEST_F(ProgressRules, EachJobKeepsItsLevel) {
    server::Player& mira = LogIn("mira");
    // Returns the stored status instead of the answer to the request, so a refused change shows up
    // as a job that stayed the same.
    const auto change = [&](std::int32_t job) {
        JobChangeReq request;
        request.JobId = job;
        Ask(mira, request);
        return mira.Get(server::statusShelf, mira.id);
    };
    EXPECT_EQ(change(world::Warrior).jobId, playersJob); // not learned yet
    // Writes two learned jobs directly into the history. Growing to 3 entries leaves entry 0, the
    // current job, untouched. The different levels and experience make a mix-up between jobs
    // visible.
    ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) {
        status.jobHistory.resize(3);
        status.jobHistory[1].JobId = world::Warrior;
        status.jobHistory[1].JobLv = 1;
        status.jobHistory[1].JobExp = 70;
        status.jobHistory[2].JobId = world::Bard;
        status.jobHistory[2].JobLv = 3;
        status.hitPoint = status.maxHitPoint / 2;
    });
    // Less than the 100 points needed for level 2, so nobody is healed here and the half of the
    // hit points remains. The 50 points must be there again whenever the player returns to this
    // job.
    server::GainExperience(mira, 50);
    // The third row goes from level 1 to a job on level 3 and fills the hit points. The fourth
    // goes back to level 1 and stays full, because the share of 1 is kept.
    const struct {
        std::int32_t job, level, experience;
        double hitPoints;                        // the share of the maximum
    } changes[] = {{world::Warrior, 1, 70, 0.5}, // a job of the same level doesn't heal
                   {playersJob, 1, 50, 0.5},
                   {world::Bard, 3, 0, 1},
                   {playersJob, 1, 50, 1}};
    for (const auto& [job, level, experience, hitPoints] : changes) {
        const PlayerStatusPacket status = change(job);
        EXPECT_EQ(status.jobId, job);
        EXPECT_EQ(status.jobLevel, level) << job;
        EXPECT_EQ(status.jobExp, experience) << job;
        EXPECT_EQ(status.maxHitPoint, 1000 * job + 100 * level + 1) << job;
        // The tolerance of 2 points allows for rounding when half of an odd maximum is carried
        // over to another maximum.
        EXPECT_NEAR(status.hitPoint, status.maxHitPoint * hitPoints, 2) << job;
    }
}

// A job is learned by receiving its lesson's quest and then completing it. Some lessons also
// demand another job or a level, which is checked when the quest is received.
TEST_F(ProgressRules, JobsAreLearnedInTheirLessons) {
    server::Player& mira = LogIn("mira");
    // Plays one step of a lesson and tells whether the server accepted it. The answer must come at
    // once, since `at(0)` throws if there is none.
    const auto ask = [&](std::int32_t quest, QuestOperation operation) {
        QuestOperationReq request;
        request.Category = QuestCategory::Job;
        request.QuestId = quest;
        request.OpCode = operation;
        Ask(mira, request);
        return Receive<QuestOperationEvent>(mira).at(0).Result == OperationResult::Success;
    };
    // Compares whole maps, so a job that was learned by mistake would be noticed as well.
    const auto getLevels = [&] {
        std::map<std::int32_t, std::int32_t> levels; // by job
        for (const JobHistoryParam& job : mira.Get(server::statusShelf, mira.id).jobHistory)
            levels[job.JobId] = job.JobLv;
        return levels;
    };
    using enum QuestOperation;
    EXPECT_FALSE(ask(world::HealingLesson, Receive)) << "before Warrior";
    EXPECT_FALSE(ask(world::SwordLesson, Achievement)) << "without having begun";
    EXPECT_TRUE(ask(world::SwordLesson, Receive));
    EXPECT_TRUE(ask(world::SwordLesson, Cancel));
    EXPECT_FALSE(ask(world::SwordLesson, Achievement)) << "after a cancellation";
    EXPECT_TRUE(ask(world::SwordLesson, Receive));
    EXPECT_TRUE(ask(world::SwordLesson, Achievement));
    EXPECT_EQ(getLevels(), (std::map<std::int32_t, std::int32_t>{{playersJob, 1}, {world::Warrior, 1}}));
    // Takes the player from level 1 to 2, and the 200 points below from 2 to 3. Both gains go to
    // the first job, since learning Warrior doesn't switch to it; the last comparison still has
    // Warrior on level 1.
    server::GainExperience(mira, 100);
    EXPECT_FALSE(ask(world::SongLesson, Receive)) << "on level 2";
    server::GainExperience(mira, 200);
    EXPECT_TRUE(ask(world::SongLesson, Receive)) << "on level 3";
    EXPECT_TRUE(ask(world::SongLesson, Achievement));
    EXPECT_TRUE(ask(world::SongLesson, Achievement)); // the response to the first request may have been lost
    EXPECT_EQ(getLevels(),
              (std::map<std::int32_t, std::int32_t>{{playersJob, 3}, {world::Warrior, 1}, {world::Bard, 1}}));
}

// Covers daily and weekly counts, a limit to certain weekdays, and two missions that count other
// missions. The visits sit just before and after midnight, where a wrong day or week would show.
TEST_F(ProgressRules, MissionsCountInTheirDayAndWeek) {
    constexpr std::int32_t daily = 11, weekly = 12, allDaily = 13, manyDaily = 14;
    // A weekday is a bit whose number counts from Sunday as 0, so Monday is bit 1 and Tuesday bit
    // 2.
    constexpr std::int32_t monday = 1 << 1, tuesday = 1 << 2;
    using enum MissionAchievementFlag;
    // The weekly mission has 0 as its monster, which stands for any monster: Dewdrops count for
    // it, but not for the daily one. `allDaily` exists on Mondays alone, and its 0 as a count
    // means that all daily missions of the day are needed.
    const struct {
        std::int32_t id;
        MissionAchievementFlag flag;
        MissionCategory category;
        std::int32_t monster, count, days;
    } missions[] = {{daily, Daily, MissionCategory::KillByEnemyId, world::Puffling, 2, monday | tuesday},
                    {weekly, Weekly, MissionCategory::KillByEnemyId, 0, 7, 0},
                    {allDaily, Daily, MissionCategory::DailyAllComplete, 0, 0, monday},
                    {manyDaily, Weekly, MissionCategory::DailyCompleteCount, 0, 3, 0}};
    for (const auto& [id, flag, category, monster, count, days] : missions) {
        MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
        // Mission and reward share one id, so a single number is enough to ask for the reward and
        // to name the mission in the expected results.
        mission.id = mission.questRewardId = id;
        mission.flags = static_cast<int>(flag);
        mission.missionCategory = category;
        mission.optionValue = monster;
        mission.targetCount = count;
        mission.dayOfWeekFlags = days;
        AddReward(id, 10);
    }
    // The four defeats on the first Sunday belong to the week before. From Monday on the weekly
    // count goes 1, 2, 3, 4, 6 and reaches 7 on the next Sunday. `manyDaily` needs three: `daily`
    // and `allDaily` on Monday and `daily` on Tuesday, so `allDaily` counts as a daily mission
    // too. In the last row the new week has only two of them.
    const struct {
        DateTime date;
        std::int32_t monster, count; // defeated monsters
        std::set<std::int32_t> rewards;
    } visits[] = {{DateTime(2026, 5, 10, 23, 59), world::Puffling, 4, {}}, // a Sunday
                  {DateTime(2026, 5, 11, 0, 1), world::Puffling, 1, {}},
                  {DateTime(2026, 5, 11, 12), world::Dewdrop, 1, {}},
                  {DateTime(2026, 5, 11, 23, 59), world::Puffling, 1, {daily, allDaily}},
                  {DateTime(2026, 5, 12, 0, 1), world::Dewdrop, 1, {}},
                  {DateTime(2026, 5, 12, 12), world::Puffling, 2, {daily, manyDaily}},
                  {DateTime(2026, 5, 13, 12), world::Puffling, 0, {}},
                  {DateTime(2026, 5, 17, 23, 59), world::Dewdrop, 1, {weekly}}, // a Sunday
                  {DateTime(2026, 5, 18, 0, 1), world::Puffling, 1, {}},
                  {DateTime(2026, 5, 18, 0, 2), world::Puffling, 7, {daily, allDaily, weekly}}};
    server::Player& mira = LogIn("mira");
    for (const auto& [now, monster, count, rewards] : visits) {
        this->now = now;
        server::CountForMissions(mira, MissionCategory::KillByEnemyId, monster, count);
        std::set<std::int32_t> given;
        // The second round asks for everything again. A reward that is paid twice fails at the
        // insertion, as its id is already in the set.
        for (int i = 0; i < 2; ++i) // each only once
            for (const std::int32_t id : {daily, weekly, allDaily, manyDaily})
                if (TakeReward(mira, id) == InventoryUpdateResponseCode::Success) {
                    EXPECT_TRUE(given.insert(id).second) << id;
                }
        EXPECT_EQ(given, rewards) << now.ToText();
    }
    // Eight rewards of 10 gold: two on Monday, two on Tuesday, one on Sunday and three on the
    // following Monday, on top of the 1000 gold of a new player.
    EXPECT_EQ(mira.Get(server::walletShelf).gold, 1000 + 10 * 8);
}

// A client with the missions of the progress flags. `playedDay` is the date that it knows from its login.
class ShownMissions : public ProgressRules {
protected:
    using Counts = std::map<std::int32_t, std::int32_t>; // by mission

    // Hides nothing from the tests above, but gives all tests of this class the same two missions:
    // 5 defeats in a day and 20 in a week.
    static constexpr std::int32_t daily = 11, weekly = 12;

    ShownMissions() {
        for (const std::int32_t id : {daily, weekly}) {
            MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
            mission.id = mission.questRewardId = id;
            mission.flags =
                static_cast<int>(id == daily ? MissionAchievementFlag::Daily : MissionAchievementFlag::Weekly);
            mission.missionCategory = MissionCategory::KillByEnemyId;
            mission.targetCount = id == daily ? 5 : 20;
            // All seven weekday bits are set, so the daily mission exists every day unless a test
            // changes this.
            mission.dayOfWeekFlags = 127;
            AddReward(id, 10);
        }
    }

    // Begins a new session on the given date, ending the current one first. The clock is set
    // before the login, because the server chooses the missions for the date at that moment and
    // sends them with the progress flags.
    void Start(DateTime date) {
        if (mira)
            LogOut(*mira);
        // The two dates start out equal and drift apart when a test changes only `now`. That is a
        // client which still believes in the day of its login while the server's clock has moved
        // on.
        now = playedDay = date;
        mira = &LogIn("mira");
        _flags.FromPacket(Receive<StoryProgressEvent>(*mira).back().storyProgress);
    }
    // Reads the client's own copy of the flags. The copy changes in `Start` and `Send` only, so
    // counts that the server adds during a session appear here after the next `Start`.
    Counts GetShown() const {
        Counts counts;
        for (const MissionRecords::Record& record : MissionRecords::Load(_flags).list)
            counts[record.id] = record.count;
        return counts;
    }
    std::vector<std::int32_t> GetReceived() const { // missions whose reward was taken
        std::vector<std::int32_t> received;
        for (const MissionRecords::Record& record : MissionRecords::Load(_flags).list)
            if (record.received)
                received.push_back(record.id);
        return received;
    }
    // True if the records carry another date than the day of the login. The list may still hold
    // the weekly mission then, so an empty list is not the sign to look for.
    bool HasToChoose() const { return MissionRecords::Load(_flags).day.ticks != playedDay.GetDate().ticks; }
    // Stores the records in the client's flags first and then sends the whole set of flags, as the
    // update has no way to send the missions alone. What is sent is merely the client's claim; the
    // tests check how much of it the server accepts.
    void Send(const MissionRecords& records) {
        records.Save(_flags);
        StoryProgressUpdateReq request;
        request.storyProgress = _flags.ToStoryProgressPacket();
        Ask(*mira, request);
    }
    // Behaves like a client that has chosen its missions for the day it knows. The records have
    // just their ids set, without progress, so whatever a later login shows was counted by the
    // server and not taken from this message.
    void Play(std::int32_t monsters) {
        Send({.day = playedDay.GetDate(), .list = {{daily}, {weekly}}});
        server::CountForMissions(*mira, MissionCategory::KillByEnemyId, world::Puffling, monsters);
    }

    // A pointer, since each `Start` logs in again and gets another player object. It is null until
    // the first `Start`, which is how that call knows that there is no session to end.
    server::Player* mira = nullptr;
    DateTime playedDay;

private:
    SaveData _flags;
};

// The client replaces its missions when it sees another date. The server gives them back on their own day and week.
TEST_F(ShownMissions, BelongToTheirDayAndWeek) {
    // The counts of 2026-07-16 show both rules: the day begins without a daily count, but the week
    // still has the 3 of Wednesday. Going back to the 15th brings its 3 back, with 3 + 2 = 5 for
    // the week. The last visit finds the 2 of its own day and 3 + 2 + 1 + 4 = 10 for the week. The
    // visit to 2021 and the next Monday touch neither.
    const struct {
        DateTime date;
        Counts shown;
        std::int32_t monsters;
    } visits[] = {
        {DateTime(2026, 7, 15, 12), {}, 3}, // a Wednesday
        {DateTime(2021, 4, 1, 12), {}, 1},
        {DateTime(2026, 7, 16, 0, 1), {{weekly, 3}}, 2},
        {DateTime(2026, 7, 15, 23, 59), {{daily, 3}, {weekly, 5}}, 1},
        {DateTime(2026, 7, 19, 23, 59), {{weekly, 6}}, 4},
        {DateTime(2026, 7, 20, 0, 1), {}, 2}, // a Monday
        {DateTime(2026, 7, 16, 12), {{daily, 2}, {weekly, 10}}, 0},
    };
    for (const auto& [date, shown, monsters] : visits) {
        Start(date);
        EXPECT_EQ(GetShown(), shown) << date.ToText();
        // A client must choose exactly when the server has no daily mission for that day.
        // Otherwise the records bear the date of the login and are used as they are.
        EXPECT_EQ(HasToChoose(), !shown.contains(daily)) << date.ToText();
        Play(monsters);
    }
    for (int month = 1; month <= 6; ++month) // a day is only forgotten after weeks of play
        for (int day = 1; day <= 10; ++day) {
            // Adds 6 * 10 = 60 days with one defeat each, all of them later than the days above.
            Start(DateTime(2027, month, day));
            Play(1);
        }
    // The day had 2 defeats and its week 10 before. Both are gone now, so the client starts with
    // an empty list.
    Start(DateTime(2026, 7, 16, 12));
    EXPECT_EQ(GetShown(), Counts());
}

// The player leaves the game in a menu that was opened before midnight.
TEST_F(ShownMissions, AreChosenAgainIfYesterdaysCannotBeCompletedToday) {
    // Bit 3 counted from Sunday. The change is made before the first login, and the search needs
    // no check for a missing row because the constructor has added the mission.
    constexpr std::int32_t onWednesdays = 1 << 3;
    std::ranges::find(world.tables.masterMissionAchievementData->records, daily, &MissionAchievementData::id)
        ->dayOfWeekFlags = onWednesdays;
    Start(DateTime(2026, 7, 15, 23, 59)); // a Wednesday
    Play(1);
    // Moves only the server's clock, so the next `Play` still sends Wednesday's date on a
    // Thursday. That defeat counts for the week, making 2, but not for the daily mission, which
    // doesn't exist on Thursdays.
    now = DateTime(2026, 7, 16, 0, 1);
    Play(1);
    Start(now);
    EXPECT_EQ(GetShown(), (Counts{{weekly, 2}}));
    EXPECT_TRUE(HasToChoose());
}

// A client could try to have its missions forgotten by naming other dates. What was paid depends
// on the server's clock, which stands still during this whole test.
TEST_F(ShownMissions, ArePaidOnceWhateverDatesTheClientSends) {
    Start(DateTime(2026, 7, 15, 12));
    // Twenty defeats complete the daily mission (5) and the weekly one (20) together.
    Play(20);
    for (const std::int32_t mission : {daily, weekly})
        EXPECT_EQ(TakeReward(*mira, mission), InventoryUpdateResponseCode::Success);
    // Repeats the attempt with and without a login after each message, because the login is when
    // the server gives stored missions back.
    for (const bool logsIn : {false, true}) {
        // Seventy different dates from 2000 to 2069 are more than the 60 days of play that make
        // the server forget a day in `BelongToTheirDayAndWeek`. Dates without any play on them
        // must not have that effect.
        for (int i = 0; i < 70; ++i) {
            Send({.day = DateTime(2000 + i, 1, 1), .list = {{daily}, {weekly}}});
            if (logsIn)
                Start(now);
        }
        // Enough to complete both missions once more if the counts had been reset. The result has
        // to be `AlreadyRewarded`, not merely some refusal.
        server::CountForMissions(*mira, MissionCategory::KillByEnemyId, world::Puffling, 20);
        for (const std::int32_t mission : {daily, weekly})
            EXPECT_EQ(TakeReward(*mira, mission), InventoryUpdateResponseCode::AlreadyRewarded) << logsIn;
    }
}

// The system clock is a day ahead at the start of the game, and corrected while Mira plays.
TEST_F(ShownMissions, CanBePlayedAgainAfterAWrongClock) {
    // A Thursday and a Friday of the same week, although the year changes between them. The weekly
    // count is therefore shared by both days, while the daily one is separate.
    const DateTime lastDay(2026, 12, 31, 12), newYear(2027, 1, 1, 12);
    Start(newYear);
    // From here the client believes in the new year and the server in the day before. The 5
    // defeats and the reward must be booked on the server's day.
    now = lastDay;
    Play(5);
    EXPECT_EQ(TakeReward(*mira, daily), InventoryUpdateResponseCode::Success);
    // The client reports the finished and paid mission under its own, wrong date. If the server
    // stored that as it is, the mission would already be used up when this date really comes.
    Send({.day = newYear.GetDate(), .list = {{daily, 5, true}, {weekly, 5}}});

    Start(lastDay);
    EXPECT_EQ(GetShown(), (Counts{{daily, 5}, {weekly, 5}}));
    EXPECT_EQ(GetReceived(), std::vector{daily});
    EXPECT_EQ(TakeReward(*mira, daily), InventoryUpdateResponseCode::AlreadyRewarded);

    // The weekly 5 remain, but the daily mission that was claimed for this date is gone, along
    // with its mark as paid.
    Start(newYear);
    EXPECT_EQ(GetShown(), (Counts{{weekly, 5}}));
    EXPECT_EQ(GetReceived(), std::vector<std::int32_t>());
    EXPECT_TRUE(HasToChoose());
    Send({.day = newYear.GetDate(), .list = {{weekly, 5}}}); // another change, before the client has chosen missions
    // The records sent before bear today's date but contain no daily mission. They must not pass
    // for a choice, or the client would have no daily mission for the rest of the day.
    Start(newYear);
    EXPECT_TRUE(HasToChoose());
    Play(5);
    EXPECT_EQ(TakeReward(*mira, daily), InventoryUpdateResponseCode::Success);
}

// A campaign replaces the reward of a mission for a few days. The two rewards belong to one
// completion, so a player gets one of them and not both.
TEST_F(ProgressRules, MissionsHaveOneRewardAlsoDuringACampaign) {
    constexpr std::int32_t usual = 11, special = 12, campaign = 5;
    IntervalQuestEventData period;
    period.id = campaign;
    period.startTimeIntervalString = "2026/05/05";
    period.endTimeIntervalString = "2026/05/07";
    MasterIntervalQuestEventData& periods = *world.tables.masterIntervalQuestEventData;
    periods.records = {period};
    // Saving and loading turns the text of the dates into the values that the server compares.
    // Without this step the period would have its texts but no parsed dates.
    periods.LoadBinary(periods.SaveBinary()); // parses the dates
    MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
    mission.id = 1;
    mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
    mission.missionCategory = MissionCategory::Chat;
    mission.targetCount = 1;
    mission.questRewardId = usual;
    // While campaign 5 runs, the reward 12 takes the place of 11.
    mission.intervalRewards = {{campaign, special}};
    for (const std::int32_t id : {usual, special})
        AddReward(id, 10);
    server::Player& mira = LogIn("mira");
    using enum InventoryUpdateResponseCode;
    // All dates lie in the week of 4 May, so there is one completion for the weekly mission. It is
    // reached with the first chat line, but the special reward can't be found until the campaign
    // has begun. After it was paid, the usual one counts as paid too.
    const struct {
        DateTime date;
        std::int32_t reward;
        InventoryUpdateResponseCode result;
    } steps[] = {{DateTime(2026, 5, 4, 12), special, NotFoundQuestRewardId}, // before the campaign
                 {DateTime(2026, 5, 6, 12), special, Success},
                 {DateTime(2026, 5, 6, 12), usual, AlreadyRewarded}};
    for (const auto& [now, reward, result] : steps) {
        this->now = now;
        server::CountForMissions(mira, MissionCategory::Chat);
        EXPECT_EQ(TakeReward(mira, reward), result) << now.ToText() << " " << reward;
    }
}

// A panel has two periods: progress counts from the start to the end, but rewards can be collected
// until a later deadline.
TEST_F(ProgressRules, PanelsCountUntilTheirEndAndRewardLonger) {
    constexpr std::int32_t panel = 1, pufflings = 2, chat = 5; // the goal is three Pufflings, and one chat line
    const DateTime start(2026, 5, 10), end(2026, 5, 12), deadline(2026, 5, 14);
    PanelMissionData& row = world.tables.masterPanelMissionData->records.emplace_back();
    row.id = panel;
    row.startTime = start;
    row.endTime = end;
    row.receiveTime = deadline;
    row.rewardId = 9;
    for (const std::int32_t block : {pufflings, chat}) {
        // Two blocks with the same panel id make up the panel. Each uses its block id as the id of
        // its reward, while the panel itself has reward 9.
        PanelMissionBlockData& mission = world.tables.masterPanelMissionBlockData->records.emplace_back();
        mission.id = panel;
        mission.blockId = mission.rewardId = block;
    }
    for (const std::int32_t reward : {pufflings, chat, 9}) {
        PanelMissionRewardData& gold = world.tables.masterPanelMissionRewardData->records.emplace_back();
        gold.id = reward;
        gold.rewardZell = 10;
    }
    using enum PanelMissionResult;
    // The start, the end and the deadline still belong to their periods; one tick outside of them
    // is refused. The two defeats after the end must not count: with the two from before they
    // would make four, and that row would succeed. The next row goes back to the end itself, where
    // the third defeat completes the block.
    const struct {
        const char* name;
        DateTime date;
        std::int32_t monster, count;
        std::int32_t block; // whose reward the player wants; 0: that of the panel
        PanelMissionResult result;
    } steps[] = {{"before the start", DateTime(start.ticks - 1), world::Puffling, 3, pufflings, OutOfPeriod},
                 {"another monster", start, world::Dewdrop, 3, pufflings, NotAchieved},
                 {"two of three", start, world::Puffling, 2, pufflings, NotAchieved},
                 {"after the end", DateTime(end.ticks + 1), world::Puffling, 2, pufflings, NotAchieved},
                 {"the third", end, world::Puffling, 1, pufflings, Success},
                 {"again", end, world::Puffling, 3, pufflings, ReceiptFailure},
                 {"one of two missions", end, 0, 0, 0, NotAchieved},
                 {"both missions", end, 0, 1, 0, Success},
                 {"before the deadline", deadline, 0, 0, chat, Success},
                 {"after the deadline", DateTime(deadline.ticks + 1), 0, 0, chat, OutOfPeriod}};
    server::Player& mira = LogIn("mira");
    for (const auto& [name, now, monster, count, block, result] : steps) {
        this->now = now;
        // A count of 0 marks a step that just asks for a reward. Otherwise monster 0 stands for a
        // chat line.
        if (count > 0)
            server::CountForMissions(mira, monster == 0 ? MissionCategory::Chat : MissionCategory::KillByEnemyId,
                                     monster, count);
        // Discards what arrived before, such as news about the progress made above, so that
        // `at(0)` is the answer to the request that follows.
        Receive<PanelMissionEvent>(mira);
        PanelMissionReq request;
        request.Operation = block == 0 ? PanelMissionOperationCode::GetPanelMissionCompleteReward
                                       : PanelMissionOperationCode::GetPanelMissionBlockReward;
        request.PanelMissionParam.panelMissionId = panel;
        request.PanelMissionParam.panelBlockList.emplace().emplace_back().blockId = block;
        Ask(mira, request);
        EXPECT_EQ(Receive<PanelMissionEvent>(mira).at(0).Result, result) << name;
    }
    // Three payments of 10: the block of the Pufflings, the whole panel and the block of the chat
    // line.
    EXPECT_EQ(mira.Get(server::walletShelf).gold, 1000 + 3 * 10);
}

// The reward of a dungeon depends on a victory during the current run. A run survives entering the
// same map again, but ends when the player goes to another map.
TEST_F(ProgressRules, DungeonsRewardOneVictoryInEachRun) {
    constexpr std::int32_t dungeon = 4, reward = 60;
    QuestEventData& cave = world.tables.masterQuestEventData->records.emplace_back();
    cave.id = dungeon;
    cave.mapId = world::GlitterCave;
    cave.hollinRewardId = reward;
    AddReward(reward, 10);
    constexpr std::int32_t twoRuns = 61;
    // A second way to see the runs: this weekly mission counts finished dungeon runs and pays one
    // gem after two of them. Its reward has no gold, so the gold at the end comes from the dungeon
    // alone.
    MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
    mission.id = 1;
    mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
    mission.missionCategory = MissionCategory::QuestEvent;
    mission.targetCount = 2;
    mission.questRewardId = twoRuns;
    AddReward(twoRuns, 0).rewardGem = 1;
    server::Player& mira = LogIn("mira");
    // Changes the map the way a warp does. The place is set between leaving and entering, so that
    // whatever happens on entering a field already sees the new map.
    const auto enter = [&](std::int32_t map) {
        server::Place place = mira.GetPlace();
        place.mapId = map;
        mira.LeaveField();
        mira.SetPlace(place);
        mira.EnterField();
    };
    // Runs everything that is registered for a won battle, without fighting one. The encounter is
    // empty, as the map and the chosen dungeon are what counts here.
    const auto win = [&] {
        for (const auto hook : world.services.winBattle)
            hook(mira, world::Encounter());
    };
    // Chooses the dungeon as the client does before departure: the choice is written into the
    // progress flags, which then go back to the server. `SetProgress` is needed because `progress`
    // is a copy.
    SaveData progress;
    progress.FromPacket(server::GetProgress(mira));
    QuestEventManager run;
    run.SetSelectedQuestEventId(dungeon);
    run.SetQuestEventDatasBeforeDeperture(world::Meadow, {}, 0, now, world.tables, progress);
    server::SetProgress(mira, progress.ToStoryProgressPacket());

    using enum InventoryUpdateResponseCode;
    // The dungeon is already chosen, but this map is not the dungeon's. If the victory counted,
    // the first request in the loop would succeed.
    enter(world::Cave);
    win(); // outside of the dungeon
    enter(world::GlitterCave);
    // The second visit must begin like the first, with a reward that isn't found instead of one
    // that was already paid. This shows that the change of map at the end of the loop has started
    // a new run.
    for (int visit = 0; visit < 2; ++visit) {
        EXPECT_EQ(TakeReward(mira, reward), NotFoundQuestRewardId) << "before the victory";
        win();
        // Also holds in the second visit, straight after the second victory: winning alone doesn't
        // complete the mission. It is complete after the loop, when the reward was taken and the
        // dungeon left.
        EXPECT_NE(TakeReward(mira, twoRuns), Success);
        EXPECT_EQ(TakeReward(mira, reward), Success);
        // Another victory in the same run, which must not bring a second reward, not even after
        // the map is entered again.
        win();
        enter(world::GlitterCave); // after a lost connection
        EXPECT_EQ(TakeReward(mira, reward), AlreadyRewarded);
        enter(world::Cave);
        enter(world::GlitterCave);
    }
    EXPECT_EQ(TakeReward(mira, twoRuns), Success);
    EXPECT_EQ(mira.Get(server::walletShelf).gold, 1000 + 2 * 10);
}

// Skipping works for main quests whose required quests are done. It must have the same effects as
// playing the chapter: the quest is marked as complete, the reward is paid and the achievement is
// counted.
TEST_F(ProgressRules, OnlyTheNextChapterCanBeSkipped) {
    constexpr std::int32_t first = 11, second = 12, side = 13;
    for (const std::int32_t id : {first, second, side}) {
        QuestData& quest = world.tables.masterQuestData->records.emplace_back();
        quest.id = id;
        // The bits are 1, 2 and 3 for the quests 11, 12 and 13. Giving bit and id different
        // numbers matters below, where completed quests are looked up by bit but offered ones by
        // id.
        quest.clearBitNum = id - 10;
        quest.questCategory = id == side ? QuestCategory::Sub : QuestCategory::Main;
        quest.questRewardId = id;
        if (id == second)
            quest.needClearQuestIds = {first};
        // The gold equals the quest's id, so the wallet tells which quests were paid: 11 after the
        // first and 11 + 12 = 23 after both.
        AddReward(id, id).maxCharge = 1;
        AchieveData& achievement = world.tables.masterAchieveData->records.emplace_back();
        achievement.id = id;
        achievement.ReferParam = AchievementCategory::MAINQUEST_CLEAR;
        achievement.ConditionIDAry = {id};
        achievement.ConditionCount = 1;
    }
    server::Player& mira = LogIn("mira");
    SaveData progress;
    progress.FromPacket(server::GetProgress(mira));
    // The side quest is offered too, so its refusal below is due to its category and not to a
    // missing offer. The second chapter isn't offered, yet it can be skipped as soon as the first
    // one is done.
    progress.SetQuestOffer(first);
    progress.SetQuestOffer(side);
    server::SetProgress(mira, progress.ToStoryProgressPacket());
    // Discards the achievements announced so far, so that the last line of the test counts just
    // those of the skipped chapters.
    Receive<AchievementInfoEvent>(mira);
    // The second chapter fails at first, because it needs the first, and succeeds at the end.
    // Skipping the first one twice gives its own result and no more gold. Quest 99 has no row in
    // the table.
    const struct {
        std::int32_t quest;
        QuestSkipResult result;
        std::int32_t gold;
    } steps[] = {{second, QuestSkipResult::Failure, 0},
                 {side, QuestSkipResult::Failure, 0},
                 {99, QuestSkipResult::Failure, 0},
                 {first, QuestSkipResult::Success, first},
                 {first, QuestSkipResult::AlreadyQuestClear, first},
                 {second, QuestSkipResult::Success, first + second}};
    for (const auto& [quest, result, gold] : steps) {
        QuestSkipReq request;
        request.SkipId = quest;
        Ask(mira, request);
        EXPECT_EQ(Receive<QuestSkipEvent>(mira).at(0).Result, result) << quest;
        EXPECT_EQ(mira.Get(server::walletShelf).gold, 1000 + gold) << quest;
    }
    // Reads the progress again, since the copy from before the skips knows nothing about them.
    progress.FromPacket(server::GetProgress(mira));
    EXPECT_TRUE(progress.IsQuestComplete(1));
    EXPECT_TRUE(progress.IsQuestComplete(2));
    EXPECT_FALSE(progress.IsQuestComplete(3));
    EXPECT_FALSE(progress.IsQuestOffer(first)); // its place is free for others
    EXPECT_TRUE(progress.IsQuestOffer(side));
    EXPECT_EQ(Receive<AchievementInfoEvent>(mira).size(), 2u);
}

// Repeated reports of the same quest must not raise an achievement freely. A repeatable quest
// counts once on each day, the others once altogether, and logins count by days.
TEST_F(ProgressRules, AchievementsCountQuestsOnceADay) {
    constexpr std::int32_t visits = 1, chapter = 11, errand = 12, letter = 13;
    world.tables.masterAchieveData->records.emplace_back().id = visits;
    world.tables.masterAchieveData->records[0].ReferParam = AchievementCategory::LOGIN_TOTAL;
    world.tables.masterAchieveData->records[0].ConditionCount = 10;
    // Only the errand can be repeated. All goals are 10, which no count in this test reaches, so
    // the list at the end shows plain progress.
    for (const auto& [id, category, flags] : {std::tuple{chapter, QuestCategory::Main, QuestFlag::None},
                                              std::tuple{errand, QuestCategory::Daily, QuestFlag::Repeat},
                                              std::tuple{letter, QuestCategory::Sub, QuestFlag::None}}) {
        QuestData& quest = world.tables.masterQuestData->records.emplace_back();
        quest.id = id;
        quest.questCategory = category;
        quest.flags = static_cast<int>(flags);
        AchieveData& achievement = world.tables.masterAchieveData->records.emplace_back();
        achievement.id = id;
        achievement.ReferParam = id == chapter  ? AchievementCategory::MAINQUEST_CLEAR
                                 : id == errand ? AchievementCategory::DAILY_CLEAR
                                                : AchievementCategory::SUBQUEST_CLEAR;
        achievement.ConditionCount = 10;
    }

    // Three visits on two days, with every quest reported in each of them. The first two lie
    // almost 24 hours apart and still belong to one day; the last follows two minutes later on the
    // next day.
    for (const auto& now : {DateTime(2026, 5, 6, 0, 1), DateTime(2026, 5, 6, 23, 59), DateTime(2026, 5, 7, 0, 1)}) {
        this->now = now;
        server::Player& mira = LogIn("mira");
        for (const std::int32_t quest : {chapter, errand, letter}) {
            AchievementQuestCompletedReq request;
            request.QuestId = quest;
            Ask(mira, request);
        }
        LogOut(mira);
    }
    // The clock still stands on the second day, so this login adds nothing to the two days counted
    // before.
    server::Player& mira = LogIn("mira");
    Ask(mira, AchievementMidListReq());
    std::map<std::int32_t, std::int32_t> counts;
    // A copy, because the received events are a temporary that is gone before the loop would read
    // its list.
    const AchievementMidListEvent list = Receive<AchievementMidListEvent>(mira).at(0);
    for (const AchievementParameter& achievement : list.Achievement)
        counts[achievement.AchieveID] = achievement.CurrentState;
    EXPECT_EQ(counts, (std::map<std::int32_t, std::int32_t>{{visits, 2}, {chapter, 1}, {errand, 2}, {letter, 1}}));
}

// With an interval, an achievement counts and pays within that period alone. Mira collects in time
// and Tom comes too late.
TEST_F(ProgressRules, AchievementsCountAndRewardInTheirPeriod) {
    using Result = AchievementGetRewardEvent::AchievementGetRewardResult;
    AchieveData& achievement = world.tables.masterAchieveData->records.emplace_back();
    achievement.id = 1;
    achievement.ReferParam = AchievementCategory::GACHA_TOTAL;
    achievement.ConditionCount = 3;
    achievement.rewardGem = 7;
    AchievementIntervalData period;
    period.id = 1;
    period.startTimeIntervalString = "2026/05/05";
    period.endTimeIntervalString = "2026/05/07";
    MasterAchievementIntervalData& periods = *world.tables.masterAchievementIntervalData;
    periods.records = {period};
    periods.LoadBinary(periods.SaveBinary()); // parses the dates
    // If the 3 from the minute before the period counted, the second row would already succeed.
    // Instead the count goes 0, 2, 3. The last row adds 3 more and finds no further reward.
    const struct {
        DateTime date;
        std::int32_t count;
        Result result;
    } steps[] = {{DateTime(2026, 5, 4, 23, 59), 3, Result::NOT_FOUND_REWARD},
                 {DateTime(2026, 5, 5), 2, Result::NOT_FOUND_REWARD},
                 {DateTime(2026, 5, 5), 1, Result::SUCSESS},
                 {DateTime(2026, 5, 5), 3, Result::NOT_FOUND_REWARD}};
    server::Player &mira = LogIn("mira"), &tom = LogIn("tom");
    // Tom reaches the goal on 6 May, the fixture's first date, which lies within the period. His
    // reward is thus missing at the end because of the date and not because of his progress.
    server::Achieve(tom, AchievementCategory::GACHA_TOTAL, 0, 3);
    const auto take = [&](server::Player& player) {
        AchievementGetRewardReq request;
        request.AchievementID = 1;
        Ask(player, request);
        return Receive<AchievementGetRewardEvent>(player).at(0).Result;
    };
    for (const auto& [now, count, result] : steps) {
        this->now = now;
        server::Achieve(mira, AchievementCategory::GACHA_TOTAL, 0, count);
        EXPECT_EQ(take(mira), result) << now.ToText();
    }
    EXPECT_EQ(mira.Get(server::walletShelf).gem, 7);
    // One minute after the end. Reaching the goal in time doesn't help a player who asks for the
    // reward later.
    now = DateTime(2026, 5, 7, 0, 1);
    EXPECT_EQ(take(tom), Result::OUT_OF_INTERVAL);
}

// The card has two stamps. A player who disconnects before the field appears sees the same stamp again.
TEST_F(ProgressRules, LoginBonusesAreGivenOnceADay) {
    LoginBonusCardData& card = world.tables.masterLoginBonusCardData->records.emplace_back();
    card.id = world::DailyCard;
    card.max = 2;
    // The rewards of the stamps have consecutive ids, beginning with the one of the first stamp.
    // The amounts 10 and 200 show in the total which stamp was paid.
    AddReward(world::FirstLoginBonus, 10);
    AddReward(world::FirstLoginBonus + 1, 200);
    // The second login repeats stamp 1 without paying again, since the card wasn't seen the first
    // time. After the second stamp the card starts anew: 210 + 10 = 220. The days missed before 10
    // May don't change the order of the stamps.
    const struct {
        DateTime date;
        bool isSeen;
        std::int32_t stamp; // 0: no card
        std::int32_t gold;
    } logins[] = {{DateTime(2026, 5, 6, 0, 1), false, 1, 10},
                  {DateTime(2026, 5, 6, 12), true, 1, 10},
                  {DateTime(2026, 5, 6, 23, 59), true, 0, 10},
                  {DateTime(2026, 5, 7, 0, 1), true, 2, 210},
                  {DateTime(2026, 5, 10, 12), true, 1, 220}};
    server::Player& mira = LogIn("mira");
    // A login of the fixture leaves the player in a field, while a bonus is given before the field
    // appears. Entering it in the loop is what marks the card as seen.
    mira.LeaveField();
    for (const auto& [now, isSeen, stamp, gold] : logins) {
        this->now = now;
        const std::vector<LoginBonusParameter> bonus = server::GiveLoginBonus(mira);
        EXPECT_EQ(bonus.empty() ? 0 : bonus[0].Contents.DaysCount, stamp) << now.ToText();
        EXPECT_EQ(mira.Get(server::walletShelf).gold, 1000 + gold) << now.ToText();
        if (isSeen) {
            mira.EnterField();
            mira.LeaveField();
        }
    }
    // This reward has a row in the same table as quest rewards, but a client must not get it by
    // asking for its id.
    EXPECT_EQ(TakeReward(mira, world::FirstLoginBonus), InventoryUpdateResponseCode::NotFoundQuestRewardId);

    // Without room in the bag, the present goes to the present box.
    world.tables.masterItemData->records.emplace_back().id = 5;
    world.tables.masterQuestRewardData->records.back().rewardItemIds = {5};
    world.tables.masterQuestRewardData->records.back().rewardItemNums = {2};
    mira.Put(server::walletShelf, {});
    now = DateTime(2026, 5, 11, 12);
    // Stamp 2 follows the stamp 1 of the day before. The field isn't entered in between, so both
    // calls show it, but the present is sent with the first call alone.
    for (int login = 0; login < 2; ++login)
        EXPECT_EQ(server::GiveLoginBonus(mira).at(0).Contents.DaysCount, 2);
    Update();
    EXPECT_EQ(Receive<NumberDeliveryBoxEvent>(mira).back().Number, 2); // the gold and the items, once
}

// Changes as much as possible in one session, mixes in requests that must be refused, and compares
// everything after a new login.
TEST_F(ProgressRules, PlayersComeBackAsTheyLeft) {
    JobSkillData& skills = world.tables.masterJobSkillData->records.emplace_back();
    skills.id = playersJob;
    skills.levels.emplace_back().level = 1;
    // Seven skills for a deck of six, so that a valid deck can be told from the learned list and
    // 38 is a skill that nobody has.
    for (std::int32_t id = 31; id <= 37; ++id) {
        skills.levels[0].skillIds.push_back(id);
        world.tables.masterCardData->records.emplace_back().id = id;
    }
    server::Player* mira = &LogIn("mira");
    const std::int32_t id = mira->id;
    const auto choose = [&](std::int32_t character, std::int32_t selected, std::int32_t updated,
                            const std::vector<std::int32_t>& skillIds) {
        DeckChoiceReq request;
        request.characterId = character;
        request.selectedDeckIndex = selected;
        request.updateDeckIndex = updated;
        request.skillDeck.skillIds = skillIds;
        Ask(*mira, request);
    };
    const std::vector<std::int32_t> deck{37, 36, 35, 34, 33, 32};
    // Selects deck 2 but fills deck 1, so the two indices can't be mixed up unnoticed. The refused
    // requests for this character select deck 0, so if one of them were accepted, the selection
    // checked at the end would be wrong.
    choose(id, 2, 1, deck);
    // The server refuses these:
    choose(id, 0, 1, {31, 31, 32, 33, 34, 35}); // the same skill twice
    choose(id, 0, 1, {31, 32, 33, 34, 35});     // too few
    choose(id, 0, 1, {31, 32, 33, 34, 35, 38}); // not learned
    choose(id, 0, 3, deck);                     // a deck that doesn't exist
    choose(id + 1, 1, 1, deck);                 // the partner hasn't learned these skills

    MoveReq move;
    move.position = engine::Vector3(3, 0, 4);
    move.rotationY = 90;
    Ask(*mira, move);
    // The home point is taken from where the player stands now. The move after it makes home and
    // current position differ.
    Ask(*mira, SetHomePointReq());
    move.position = engine::Vector3(5, 0, 6);
    Ask(*mira, move);
    StoryProgressUpdateReq update;
    SaveData progress;
    progress.FromPacket(server::GetProgress(*mira));
    // One finished quest, and one that is offered and has its own working data, as the flags store
    // these in different ways.
    progress.SetQuestComplete(7, true);
    progress.SetQuestOffer(8);
    progress.FlushQuestData(8, {1, 2, 3});
    update.storyProgress = progress.ToStoryProgressPacket();
    Ask(*mira, update);
    update.storyProgress.flags.resize(10);
    Ask(*mira, update); // refused, as it would delete all progress
    ChangeLeaderReq leader;
    leader.Index = 1;
    Ask(*mira, leader);
    LogOut(*mira);

    mira = &LogIn("mira");
    // The name must lead to the same player. The partner's id is the one after it, which the check
    // of the leader uses.
    EXPECT_EQ(mira->id, id);
    EXPECT_EQ(mira->GetLeaderId(), id + 1);
    EXPECT_EQ(engine::Vector3(mira->GetPlace().position), engine::Vector3(5, 0, 6));
    EXPECT_EQ(mira->GetPlace().rotationY, 90);
    EXPECT_EQ(engine::Vector3(world.GetHome(id).position), engine::Vector3(3, 0, 4));
    // From here on the test looks at what the login sends to the client, not just at what the
    // server has stored.
    const StatusEvent status = Receive<StatusEvent>(*mira).at(0);
    EXPECT_EQ(status.LeaderIndex, 1);
    EXPECT_EQ(status.playerStatuses.at(0).currentSkillDeckIndex, 2);
    EXPECT_EQ(status.playerStatuses.at(0).skillDecks.at(1).skillIds, deck);
    EXPECT_EQ(status.playerStatuses.at(1).currentSkillDeckIndex, 0);
    progress.FromPacket(Receive<StoryProgressEvent>(*mira).at(0).storyProgress);
    EXPECT_TRUE(progress.IsQuestComplete(7));
    // Stops the test if the quest is missing, as the next line follows the pointer to it.
    ASSERT_TRUE(progress.IsQuestOffer(8));
    EXPECT_EQ(progress.GetOfferQuest(8)->data, (QuestWork{1, 2, 3}));
}

// Each kind of small list is stored on its own, and a new request changes the rows it names while
// leaving the others alone.
TEST_F(ProgressRules, SettingsFavouritesAndTalksAreKept) {
    server::Player* mira = &LogIn("mira");
    // Writes the same rows as settings and as favourites, so one helper serves all operations; the
    // operation decides which of them the server reads. The result contains the rows of all
    // answers, and a favourite that comes twice fails the check.
    const auto ask = [&](SortIdOperationCode operation,
                         const std::vector<std::pair<std::int32_t, std::int32_t>>& rows) {
        SortIdReq request;
        request.OperationBinary = operation;
        auto& settings = request.SystemConfigDataParams.emplace();
        auto& favourites = request.SortParams.emplace();
        for (const auto& [id, value] : rows) {
            settings.emplace_back().configKey = id;
            settings.back().configValue = value;
            favourites.emplace_back().id = id;
            favourites.back().sortIndex = value;
        }
        Ask(*mira, request);
        std::map<std::int32_t, std::int32_t> kept;
        for (const SortIdEvent& answer : Receive<SortIdEvent>(*mira)) {
            for (const SystemConfigDataParameter& each : answer.SystemConfigDataParams)
                kept[each.configKey] = each.configValue;
            for (const SortIdParameter& each : answer.SortParams)
                EXPECT_TRUE(kept.emplace(each.id, each.sortIndex).second) << each.id;
        }
        return kept;
    };
    const auto talk = [&](std::int32_t id, std::uint16_t next) {
        PartnerActionsReq request;
        request.partnerActionId = id;
        request.nextSequenceId = next;
        Ask(*mira, request);
    };
    using enum SortIdOperationCode;
    using Values = std::map<std::int32_t, std::int32_t>;
    ask(SetSystemConfigData, {{1, 30}, {2, 40}});
    // Names key 2 alone. Key 1 must still be 30 after the new login.
    ask(SetSystemConfigData, {{2, 50}});
    ask(SetStampSorting, {{5, 1}, {6, 2}});
    ask(SetStampSorting, {{5, 0}, {7, 3}}); // removes the first one
    ask(SetStampSorting, {{6, 4}});         // moves the second one
    // Stamps and emotions have separate lists, so this must not show up among the stamps or
    // replace them.
    ask(SetEmotionSorting, {{8, 1}});
    talk(21, 4);
    talk(22, 5);
    LogOut(*mira);
    mira = &LogIn("mira");
    // Discards the lists sent at the login, since the helper would mix them into its first result.
    Receive<SortIdEvent>(*mira);
    // Key 3 was never set, and the answer leaves it out instead of inventing a value.
    EXPECT_EQ(ask(GetSystemConfigData, {{1, 0}, {2, 0}, {3, 0}}), (Values{{1, 30}, {2, 50}}));
    EXPECT_EQ(ask(GetStampSorting, {}), (Values{{6, 4}, {7, 3}}));
    EXPECT_EQ(ask(GetEmotionSorting, {}), (Values{{8, 1}}));
    const auto answers = Receive<ManyPartnerActionsEvent>(*mira).at(0).manyAnswers;
    Values talks;
    for (const LastQandAParam& last : answers)
        talks[last.partnerActionId] = last.nextSequenceid;
    EXPECT_EQ(talks, (Values{{21, 4}, {22, 5}}));
}

TEST_F(ProgressRules, HomePointCannotBeInAHouse) { // which others may close
    server::Player& mira = LogIn("mira");
    server::Place room = mira.GetPlace();
    // An owner makes the place a room in a house; the place outside has 0 as its owner. The map
    // and position stay the same, so the owner is the reason for the refusal.
    room.ownerId = room.roomId = mira.id;
    for (const server::Place& place : {mira.GetPlace(), room}) {
        mira.SetPlace(place);
        Ask(mira, SetHomePointReq());
        EXPECT_EQ(Receive<SetHomePointEvent>(mira).at(0).result, place.ownerId == 0);
        // After the second request the home is still the place outside: a refusal leaves the
        // earlier home point as it was.
        EXPECT_EQ(world.GetHome(mira.id).ownerId, 0);
    }
}

// The server may have restarted meanwhile, or the activity may have ended.
TEST_F(ProgressRules, PlayersLogInWhereTheyWereBeforeAnActivityThatHasEnded) {
    server::Player* mira = &LogIn("mira");
    const std::int32_t id = mira->id;
    server::Place before = mira->GetPlace(), activity = before;
    before.mapId = world::Cave;
    activity.mapId = world::DuelGround;
    mira->SetPlace(before);
    server::WarpToActivity(*mira, activity, {});
    LogOut(*mira);
    mira = &LogIn("mira");
    EXPECT_EQ(mira->GetPlace().mapId, activity.mapId) << "while it is running";
    LogOut(*mira);
    server::ForgetActivity(world, id);
    EXPECT_EQ(LogIn("mira").GetPlace().mapId, before.mapId);
}

// Each limit break has its own price and its own gain, and is refused without any change if the
// player can't pay or has no step left.
TEST_F(ProgressRules, PartnersLearnMoreAfterEachLimitBreak) {
    constexpr std::int32_t ribbon = 5;
    world.tables.masterItemData->records.emplace_back().id = ribbon;
    for (const std::int32_t step : {1, 2}) {
        PartnerLimitBreakData& row = world.tables.masterPartnerLimitbreakData->records.emplace_back();
        row.id = step;
        // The steps add 10 and 20 to the limit and cost 2 and 4 ribbons.
        row.Rate = 10 * step;
        row.CostItem1Id = ribbon;
        row.CostItem1Num = 2 * step;
    }
    server::Player& mira = LogIn("mira");
    // A new partner has a limit of 20. One ribbon is too few; five pay for the first step and
    // leave 3, which is too few for the second. Four pay for it exactly: 30 + 20 = 50. Nine buy
    // nothing more, since there is no third step.
    const struct {
        std::int32_t ribbons, limit, left;
    } steps[] = {{1, 20, 1}, {5, 30, 3}, {3, 30, 3}, {4, 50, 0}, {9, 50, 9}};
    for (const auto& [ribbons, limit, left] : steps) {
        ItemDataPacketParameter item;
        item.itemId = ribbon;
        item.itemUniqueId = 1;
        item.itemStack = ribbons;
        // Sets the ribbons anew for each step by overwriting the same slot, so nothing is left
        // over from the step before.
        mira.Put(server::bagShelf, item, 1);
        Ask(mira, PartnerBuildUpLimitBreakReq());
        Receive<PartnerBuildStateEvent>(mira);
        Ask(mira, PartnerBuildStateReq());
        EXPECT_EQ(Receive<PartnerBuildStateEvent>(mira).at(0).buildLimit, limit) << ribbons;
        EXPECT_EQ(mira.Get(server::bagShelf, 1).itemStack, left) << ribbons;
    }
}

// Covers the whole life of a mount: opening it for carrots, gaining experience while it is active,
// stopping at a limit and raising that limit.
TEST_F(ProgressRules, OnlyTheActiveMountGrowsUpToItsLimit) {
    constexpr std::int32_t snail = 1, sheep = 2, carrot = 5;
    MasterDatas& tables = world.tables;
    tables.masterItemData->records.emplace_back().id = carrot;
    for (const std::int32_t id : {snail, sheep}) {
        RideCharacterData& kind = tables.masterRideCharacterData->records.emplace_back();
        kind.id = id;
        // The mounts share the same tables for levels and passive skills. One limit break is
        // allowed, so the limit can rise from rank 1 to rank 2.
        kind.levelupTableId = kind.passiveTableId = kind.rarity = kind.maxLimitBreak = 1;
        kind.itemId = carrot;
        kind.itemCount = 2;
    }
    for (const std::int32_t rank : {1, 2}) {
        RideRarityData& row = tables.masterRideRarityData->records.emplace_back();
        row.id = rank;
        // Rank 1 ends at level 2 and rank 2 at level 3.
        row.maxLevel = rank + 1;
    }
    tables.masterRideLevelUpData->records.emplace_back().id = 1;
    tables.masterRideLevelUpData->records[0].levels = {{1, 100}, {2, 200}, {3, 300}};
    tables.masterRidePassiveBuffData->records.emplace_back().id = 1;
    tables.masterRidePassiveBuffData->records[0].levels = {{1, {41}}, {3, {43}}};
    tables.masterRideLimitBreakData->records.emplace_back().id = snail;
    // The first limit break costs 50 gold and 3 carrots. The second would be affordable with the
    // gold that remains, so it is refused because of `maxLimitBreak` and not for lack of money.
    tables.masterRideLimitBreakData->records[0].levels = {{1, 50, {{carrot, 3}}}, {2, 50, {}}};

    server::Player& mira = LogIn("mira");
    ItemDataPacketParameter carrots;
    carrots.itemId = carrot;
    carrots.itemUniqueId = 1;
    carrots.itemStack = 8;
    mira.Put(server::bagShelf, carrots, 1);
    // The experience gained between two requests may cause events of its own. Discarding them
    // first makes `at(0)` the answer to this request.
    const auto ask = [&](CharacterRideOperationCode operation, std::int32_t mount) {
        Receive<CharacterRideEvent>(mira);
        CharacterRideReq request;
        request.Operation = operation;
        request.RideCharacter = mount;
        Ask(mira, request);
        return Receive<CharacterRideEvent>(mira).at(0);
    };
    using enum CharacterRideOperationCode;
    // Of 8 carrots, each new mount takes 2 and the limit break 3, leaving 1; opening the same
    // snail again is free. The first 99 points are lost, as no mount is active yet. With 99 + 1 =
    // 100 the snail reaches level 2, where 500 points have no effect until the limit is raised.
    // Then 199 points stay below the 200 needed, and 500 more lead to the last level.
    const struct {
        const char* name;
        CharacterRideOperationCode operation;
        std::int32_t mount, gain; // first the request, then the experience
        std::int32_t level, experience, gold, carrots;
    } steps[] = {{"a snail", OpenRideCharacter, snail, 99, 1, 0, 1000, 6},
                 {"the same snail", OpenRideCharacter, snail, 0, 1, 0, 1000, 6},
                 {"a sheep", OpenRideCharacter, sheep, 0, 1, 0, 1000, 4},
                 {"99 points", SetActive, snail, 99, 1, 99, 1000, 4},
                 {"exactly enough", GetCharacterList, 0, 1, 2, 0, 1000, 4},
                 {"more than the limit", GetCharacterList, 0, 500, 2, 0, 1000, 4},
                 {"a higher limit", LimitBreak, snail, 199, 2, 199, 950, 1},
                 {"the last level", GetCharacterList, 0, 500, 3, 0, 950, 1},
                 {"no higher limit", LimitBreak, snail, 0, 3, 0, 950, 1}};
    for (const auto& [name, operation, mount, gain, level, experience, gold, left] : steps) {
        ask(operation, mount);
        server::GainExperience(mira, gain);
        const std::vector<CharacterRideParameter> mounts = ask(GetCharacterList, 0).RideCharacters;
        EXPECT_EQ(mounts.at(0).Level, level) << name;
        EXPECT_EQ(mounts.at(0).Exp, experience) << name;
        EXPECT_EQ(mounts.at(0).HavePassiveSkills.size(), level == 3 ? 2u : 1u) << name;
        EXPECT_EQ(mira.Get(server::walletShelf).gold, gold) << name;
        EXPECT_EQ(mira.Get(server::bagShelf, 1).itemStack, left) << name;
    }
    // The sheep was opened but never made active, so none of the experience went to it.
    EXPECT_EQ(ask(GetCharacterList, 0).RideCharacters.at(1).Level, 1);
}

// Runes gain experience through the character that wears them, and a character wears one at a time
// here.
TEST_F(ProgressRules, OnlyEquippedRunesGrow) {
    constexpr std::int32_t oak = 7, elm = 8;
    for (const std::int32_t id : {oak, elm}) {
        RuneData& kind = world.tables.masterRuneData->records.emplace_back();
        kind.id = id;
        kind.levelupTableId = 1;
        world.tables.masterRuneOpenMaterialData->records.emplace_back().id = id;
    }
    world.tables.masterRuneLevelUpData->records.emplace_back().id = 1;
    // Leaving level 1 takes 100 points, for both runes, as they use the same table.
    world.tables.masterRuneLevelUpData->records[0].levels = {{1, 100}, {2, 200}, {3, 300}};
    world.tables.masterRuneLimitBreakData->records = {{0, 3}};
    server::Player& mira = LogIn("mira");
    const auto ask = [&](RuneOperationCode operation, std::int32_t rune, std::int32_t character = 0) {
        RuneReq request;
        request.Operation = operation;
        request.RuneId = rune;
        request.CharacterId = character;
        Ask(mira, request);
        return Receive<RuneEvent>(mira).at(0);
    };
    using enum RuneOperationCode;
    ask(OpenRune, oak);
    ask(OpenRune, elm);
    using Growth = std::vector<std::pair<std::int32_t, std::int32_t>>; // levels and experience
    // Oak gets 99 + 1 = 100 points and rises to level 2. Then elm moves from the partner to Mira
    // and takes oak's place: it gains 10 once, not once for each character, and oak gains nothing.
    // After elm is removed, neither of them grows.
    const struct {
        RuneOperationCode operation;
        std::int32_t rune, character, gain;
        Growth growth;
    } steps[] = {{EquipRune, oak, mira.id, 99, {{1, 99}, {1, 0}}},
                 {EquipRune, elm, mira.GetPartnerId(), 1, {{2, 0}, {1, 1}}},
                 {EquipRune, elm, mira.id, 10, {{2, 0}, {1, 11}}}, // instead of the first rune
                 {RemoveEquipRune, elm, mira.id, 10, {{2, 0}, {1, 11}}}};
    for (const auto& [operation, rune, character, gain, growth] : steps) {
        EXPECT_EQ(ask(operation, rune, character).Result, RuneResult::Success);
        server::GainExperience(mira, gain);
        Growth now;
        for (const RuneParameter& each : ask(GetRuneList, 0).Runes)
            now.emplace_back(each.Level, each.Exp);
        EXPECT_EQ(now, growth) << gain;
    }
}

// A player may rename their own character and partner, and nobody else's. The name of a player
// must be free, but one's own current name is accepted.
TEST_F(ProgressRules, PlayersNameOnlyTheirOwnCharacters) {
    server::Player &mira = LogIn("mira"), &tom = LogIn("tom");
    const struct {
        std::int32_t character;
        const char* name;
        bool isAccepted;
    } cases[] = {{mira.id, "tom", false},
                 {mira.id, "mira", true},
                 {mira.id, "a name that is too long", false},
                 {tom.id, "Tim", false},
                 {tom.GetPartnerId(), "Tim", false},
                 {mira.GetPartnerId(), "tom", true}, // several partners can have the same name
                 {mira.id, "Mirabel", true}};
    for (const auto& [character, name, isAccepted] : cases) {
        ScenarioInputReq request;
        // The character to be named travels in the field for the scenario.
        request.scenarioId = character;
        request.inputString = name;
        Ask(mira, request);
        EXPECT_EQ(Receive<ScenarioInputEvent>(mira).at(0).result == ScenarioInputResponseCode::Success, isAccepted)
            << name;
    }
    EXPECT_EQ(mira.Get(server::statusShelf, mira.id).name, "Mirabel");
    // The second argument is the player who asks. Once Mira has her new name, Tom could take the
    // old one, while the new one is taken for him.
    EXPECT_FALSE(world.store.IsNameTaken("mira", tom.id));
    EXPECT_TRUE(world.store.IsNameTaken("Mirabel", tom.id));
}

} // namespace
} // namespace game
