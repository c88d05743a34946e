/*
 * Tests how status, level-up, buff, trade and job weapon events change the player's own two
 * characters, the chat log and the experience shown on the field. The fixture sends a first status
 * event, so each test begins with Mira and Tom at level 5 of job 1, with Mira alone in the party.
 * MakeLevelUp then copies the current state of a character into an event, and a test alters just
 * the values whose effect it wants to see.
 */
#include "data/master/MasterAbilityEffect.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/info/OtherPlayers.h"
#include "field/net/ReceiverFixture.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/TradeMessages.h"

namespace game {
namespace {

// The characters are created through OnRecvStatusEvent and not filled in by hand, so all tests
// here depend on that handler working.
struct StatusEvents : ReceiverTest {
    StatusEvents() {
        messages.fieldMessage = MakeTexts({3001, 3002, 3003, 3004, 3005, 3006, 3007, 3008});
        messages.runeMessage = MakeTexts({10001, 10002});
        // Job 2 and skill 40 need names because the log lines contain them.
        auto& job = masterDatas.masterJobData->records.emplace_back();
        job.id = 2;
        job.jobName = "Monk";
        auto& skill = masterDatas.masterJobSkillPassiveData->records.emplace_back();
        skill.id = 40;
        skill.name = "Calm";
        StatusEvent event;
        // Index 1 is the second entry below, which makes Tom the leader.
        event.LeaderIndex = 1;
        for (const std::int32_t id : {kPlayer, kPartner}) {
            PlayerStatusPacket& status = event.playerStatuses.emplace_back();
            status.characterId = id;
            status.name = id == kPlayer ? "Mira" : "Tom";
            status.jobId = 1;
            status.jobLevel = 5;
            status.baseStatus.life = 50;
        }
        // The rune is optional in the packet: emplace creates it, and the next line may only then
        // access it. Mira's entry has none.
        event.playerStatuses[1].runeParam.emplace().RuneId = 3;
        event.playerStatuses[1].runeParam->EquippedCharacterId = kPartner;
        receiver.OnRecvStatusEvent(event);
        // Tom is left out on purpose, so his level-ups are not logged.
        saveData.AddPartyMemberId(kPlayer);
    }

    // Sent unaltered, the event repeats the current job, level and life, so it announces no
    // change. The status is dereferenced directly, so characterId must belong to one of the
    // player's own characters; a test that needs an unknown ID sets it afterwards.
    LevelUpEvent MakeLevelUp(std::int32_t characterId) const {
        const CharacterStatus& status = *saveData.GetCharacterStatus(characterId);
        LevelUpEvent event;
        event.objectType = ObjectType::User;
        event.characterId = characterId;
        event.afterJobId = status.growth.jobId;
        event.afterJobLevel = status.growth.baseLevel;
        event.afterBaseStatus.life = status.baseParameter.life;
        return event;
    }
};

TEST_F(StatusEvents, StatusEventReplacesCharacterData) {
    EXPECT_EQ(saveData.GetLeader().name, "Tom");
    EXPECT_EQ(saveData.GetPlayer().status->growth.baseLevel, 5);
    // Only the partner is linked to build data, and it points into userData instead of being a
    // copy.
    EXPECT_EQ(saveData.GetPartner().status->buildData, &userData.partnerBuildData);
    EXPECT_FALSE(saveData.GetPlayer().status->buildData);
    EXPECT_EQ(saveData.GetPartner().status->runePassive.runeMasterId, 3);

    CharacterJob& jobs = saveData.GetPlayer().status->jobData; // must stay, as the event contains no job list
    jobs.jobList.push_back({.jobId = 2});
    jobs.updateJobList = false;
    StatusEvent again;
    again.playerStatuses.emplace_back().characterId = kPlayer;
    receiver.OnRecvStatusEvent(again);
    // The status is fetched again instead of using jobs, which stays correct even if the event has
    // put a new status in place.
    EXPECT_TRUE(saveData.GetPlayer().status->jobData.HasJob(2));
    EXPECT_FALSE(saveData.GetPlayer().status->jobData.updateJobList);

    StatusEvent endless;
    // Index 7 lies outside the three entries, so the leader falls back to 0. Three entries are
    // also one more than player and partner.
    endless.LeaderIndex = 7;
    endless.playerStatuses.resize(3);
    receiver.OnRecvStatusEvent(endless);
    EXPECT_EQ(saveData.leaderCharacterIndex, 0);
}

TEST_F(StatusEvents, LevelUpIsLogged) {
    LevelUpEvent event = MakeLevelUp(kPlayer);
    event.afterJobLevel = 6;
    event.afterBaseStatus.life = 55;
    // The skill is listed twice but must be logged once.
    event.learnSkillIds = {40, 40};
    saveData.GetPlayer().status->jobData.updateJobList = false;
    receiver.OnRecvLevelUpEvent(event);
    // Level 5 to 6, life 50 to 55 and the new skill give one line each. The life line shows the
    // new value 55, not the gain of 5.
    EXPECT_EQ(TakeLines(ChatCategory::JobLevelUp), (Lines{"3001 Mira 6", "3002 Mira 55", "3007 Mira Calm"}));
    EXPECT_TRUE(saveData.GetPlayer().status->jobData.updateJobList); // the job menu must ask for the new levels

    // A new job is logged in its own category, together with the level line. The event still
    // carries life 55 and skill 40, but Mira has both already, so no lines are added for them.
    event.afterJobId = 2;
    event.afterJobLevel = 1;
    receiver.OnRecvLevelUpEvent(event);
    EXPECT_EQ(TakeLines(ChatCategory::JobChange), (Lines{"3008 Mira Monk", "3001 Mira 1"}));
    EXPECT_EQ(saveData.GetPlayer().status->growth.jobId, 2);
}

TEST_F(StatusEvents, BuffsApplyImmediately) {
    AbilityEffectData& effect = masterDatas.masterAbilityEffectData->records.emplace_back();
    effect.id = 70;
    effect.targetTerm = CharacterBuffTargetTerm::AddB;
    effect.targetParam = AbilityEffectParameter::MaxHP;
    effect.add2 = 30;
    // A reference into the status, so each comparison below reads the current value.
    const CharacterParameter& player = saveData.GetPlayer().status->parameter;
    const std::int32_t before = player.equipParam.maxHitPoint;
    FieldBuffListEvent event;
    event.BuffList.resize(1);
    event.BuffList[0].FieldBuffId = 70;
    event.BuffList[0].RemainingTimeSec = 60;
    receiver.OnRecvFieldBuffListEvent(event);
    EXPECT_EQ(player.equipParam.maxHitPoint, before + 30);

    FieldBuffStartEvent start; // by an item, which is used up
    start.Result = FieldBuffStartResult::Success;
    start.InventoryChanged.InventoryLose.emplace_back().itemUniqueId = 8;
    // The started buff is the one that already runs. The bonus must stay at 30 and not add up to
    // 60.
    start.BuffStarted = event.BuffList;
    // The event takes the item away, so it has to be in the bag first.
    userData.inventory.bag.AddItem(start.InventoryChanged.InventoryLose[0]);
    receiver.OnRecvFieldBuffStartEvent(start);
    EXPECT_TRUE(userData.inventory.bag.IsEmpty());
    EXPECT_EQ(player.equipParam.maxHitPoint, before + 30);

    // 61 seconds is just past the remaining 60. UpdateFieldBuff reports that a buff has run out,
    // and RefreshBuffs then brings the parameters back to the value from before.
    context.serverDateTime.ticks += 61 * DateTime::TicksPerSecond;
    EXPECT_TRUE(userData.fieldBuff.UpdateFieldBuff(context.serverDateTime));
    receiver.RefreshBuffs();
    EXPECT_EQ(player.equipParam.maxHitPoint, before);
}

TEST_F(StatusEvents, LevelUpRestoresHitPoints) {
    const auto player = characters.AddLeaderCharacter({}, 0, kPlayer, nullptr, "Mira");
    const auto partner = characters.AddLeaderCharacter({}, 0, kPartner, nullptr, "Tom");
    // The character on the field shares its status with the save data, so values calculated for
    // one are seen by the other.
    player->characterStatus = saveData.GetPlayer().status;
    LevelUpEvent event = MakeLevelUp(kPlayer);
    event.afterBaseStatus.life = 80;
    // Set by hand to give a known proportion: 10 of 20 is one half, and this half must carry over
    // to the new maximum.
    player->maxHitPoint = 20;
    player->hitPoint = 10;
    receiver.OnRecvLevelUpEvent(event); // raises the status, but not the level
    const std::int32_t most = saveData.GetPlayer().status->parameter.equipParam.maxHitPoint;
    EXPECT_GT(most, 20);
    EXPECT_EQ(player->maxHitPoint, most);
    EXPECT_EQ(player->hitPoint, most / 2); // the same proportion as before
    // Now the level itself rises from 5 to 6, which fills the hit points up instead of keeping the
    // half.
    event.afterJobLevel = 6;
    receiver.OnRecvLevelUpEvent(event);
    EXPECT_EQ(player->hitPoint, most);

    // A deliberately wrong maximum. It shows that an event for the partner also refreshes the
    // player's character.
    player->maxHitPoint = 1;
    receiver.OnRecvLevelUpEvent(MakeLevelUp(kPartner));
    EXPECT_EQ(player->maxHitPoint, most);
}

TEST_F(StatusEvents, BothCharactersGainExperience) {
    saveData.AddPartyMemberId(kPartner);
    JobStatusData& job = masterDatas.masterJobStatusData->records.emplace_back();
    job.id = 1;
    // Each level from 1 to 6 needs 100 experience points.
    for (std::int32_t level = 1; level <= 6; ++level)
        job.levels.push_back({level, 100, {}});
    saveData.GetPartner().status->growth.baseExp = 80;
    TradePacketParameter gain;
    // Mira goes from 0 to 30. Tom reaches 80 + 30 = 110, which passes the 100 of his level and
    // leaves 10.
    gain.baseExp = 30;
    receiver.UpdateExp(gain, TradeType::None);
    EXPECT_EQ(saveData.GetPlayer().status->growth.baseExp, 30);
    EXPECT_EQ(saveData.GetPartner().status->growth.baseExp, 10); // towards the next level, which the server announces
}

TEST_F(StatusEvents, LevelUpsOutsideThePartyAreNotLogged) {
    LevelUpEvent event = MakeLevelUp(kPartner);
    event.afterJobLevel = 6;
    event.learnSkillIds = {40};
    receiver.OnRecvLevelUpEvent(event);
    // Only the log stays silent for Tom; his level and skill are still updated below.
    EXPECT_TRUE(TakeLines(ChatCategory::JobLevelUp).empty());
    EXPECT_EQ(saveData.GetPartner().status->growth.baseLevel, 6);
    EXPECT_TRUE(saveData.GetPartner().status->statusSkill.ContainsLearnSkill(40));
    // This ID belongs to neither character. Nothing is compared, as the call just has to return
    // normally.
    event.characterId = 999;
    receiver.OnRecvLevelUpEvent(event);
}

TEST_F(StatusEvents, RunesLevelUpWithTheirCharacter) {
    auto& row = masterDatas.masterRuneData->records.emplace_back();
    row.id = 3;
    row.name = "Oak";
    // Tom's own level stays at 5, so the one line in the log comes from the rune. It is logged
    // although Tom is not in the party.
    LevelUpEvent event = MakeLevelUp(kPartner);
    RuneParameter& rune = event.LevelUpRuneParameters.emplace_back();
    rune.RuneId = 3;
    rune.Level = 9;
    rune.EquippedCharacterId = kPartner;
    receiver.OnRecvLevelUpEvent(event);
    EXPECT_EQ(TakeLines(ChatCategory::JobLevelUp), Lines{"10001 Oak 9"});
    EXPECT_EQ(userData.runeList.TryGetRuneStatus(3)->growth.level, 9);
}

TEST_F(StatusEvents, JobWeaponsGetTheirAbilities) {
    auto item = std::make_shared<UniqueItemData>();
    item->uniqueId = 8;
    userData.inventory.bag.items.push_back(item);
    JobWeaponEvent event;
    event.Operation = JobWeaponOperationCode::SendAbilityInfo;
    event.TargetWeapons.resize(2);
    // Both entries name the same weapon, but only the first has abilities. The second must not
    // clear the three that were set.
    event.TargetWeapons[0].uniqueId = event.TargetWeapons[1].uniqueId = 8;
    event.TargetWeapons[0].abilities.emplace(3);
    receiver.OnRecvJobWeaponEvent(event);
    EXPECT_EQ(item->jobWeaponAbilities.size(), 3u);
}

TEST_F(StatusEvents, ExperienceIsShownAboveTheCharacter) {
    // Stores the character, the levels and the experience before and after, and leaves out the
    // last two arguments.
    struct Plates : ExpNameplates {
        void showExpStart(std::int32_t id, std::int32_t prevBaseLevel, std::int32_t nextBaseLevel,
                          std::int32_t prevBaseExp, std::int32_t nextBaseExp, std::int32_t, std::int32_t) override {
            shown = {id, prevBaseLevel, nextBaseLevel, prevBaseExp, nextBaseExp};
        }
        void showBaseLevelUp(std::int32_t) override {}
        std::vector<std::int32_t> shown;
    } plates;
    // Lets the waiting experience be shown, then empties the record. A step that shows nothing
    // therefore returns an empty list and not the previous values.
    const auto take = [&] {
        field.others->expTargetList.Update(1, plates, characters, *GlobalData::fieldResource);
        return std::exchange(plates.shown, {});
    };
    auto& job = masterDatas.masterJobStatusData->records.emplace_back();
    job.id = 1;
    job.levels.resize(9);
    // Levels start at 1, so index 4 is level 5, Mira's level. Her 30 points stay below 100, and
    // the level shown does not change.
    job.levels[4].nextExp = 100;
    TradePacketParameter gain;
    gain.baseExp = 30;
    receiver.UpdateExp(gain, TradeType::ExtraDrop);
    EXPECT_EQ(take(), (std::vector<std::int32_t>{kPlayer, 5, 5, 0, 30}));
    LevelUpEvent event = MakeLevelUp(kPlayer);
    event.afterJobLevel = 6;
    event.afterJobExp = 7;
    receiver.OnRecvLevelUpEvent(event);
    // The display starts from the 30 points shown before and ends at level 6 with the 7 points
    // from the event.
    EXPECT_EQ(take(), (std::vector<std::int32_t>{kPlayer, 5, 6, 30, 7}));
    event.afterJobId = 2;
    event.afterJobLevel = 1;
    receiver.OnRecvLevelUpEvent(event); // each job has its own level
    EXPECT_TRUE(take().empty());
}

} // namespace
} // namespace game
