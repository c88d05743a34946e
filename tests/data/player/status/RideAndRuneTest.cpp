/*
 * Checks the lists of mounts, runes and field buffs that follow messages from the server, and what
 * they pass on to the character's totals. Events fill or change a list, and the list then hands
 * out the passive skills of the active mount or equipped rune. Mounts change in two steps, a local
 * reservation and a later apply call, and the apply call uses up the reservation. Times and master
 * tables are passed in as arguments, so the tests need neither a clock nor a server.
 */
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLevelUpData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRunePassiveBuffData.h"
#include "data/player/status/ActiveFieldBuff.h"
#include "data/player/status/CharacterRideList.h"
#include "data/player/status/RuneList.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/RuneMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// Each mount gets one passive skill, ten times its ID, so a passive list shows which mount it came
// from.
CharacterRideList MakeRides(std::initializer_list<std::int32_t> ids) {
    CharacterRideEvent event;
    for (const std::int32_t id : ids) {
        CharacterRideParameter& ride = event.RideCharacters.emplace_back();
        ride.MountId = id;
        ride.HavePassiveSkills = {id * 10};
    }
    CharacterRideList rides;
    rides.FromPacket(event);
    return rides;
}

// A mount can be active without being ridden, but riding also makes it active. Applying mount 2
// therefore deactivates mount 1, and the passives come from mount 2 alone.
TEST(CharacterRideList, AppliesReservedMountAfterServerResponse) {
    CharacterRideList rides = MakeRides({1, 2});
    EXPECT_FALSE(rides.IsSyncRequired());
    rides.ReserveRide(1);
    rides.ApplyRideActive();
    EXPECT_TRUE(rides.IsRideActive());
    EXPECT_FALSE(rides.IsRiding());
    rides.ReserveRide(2);
    rides.ApplyRiding();
    EXPECT_TRUE(rides.IsRiding(2));
    EXPECT_FALSE(rides.TryGetRideStatus(1)->IsRideActive());
    RidePassiveList passive;
    rides.GetRidePassive(passive);
    EXPECT_EQ(passive.passiveList, std::vector{20});

    rides.ApplyRiding(); // dismounts, as no ride is reserved
    EXPECT_FALSE(rides.IsRiding());
    // Dismounting leaves the mount active. It takes an `ApplyRideActive` without a reservation to
    // deactivate it, which also removes its passives.
    EXPECT_EQ(rides.activeRideStatus->rideMasterId, 2);
    rides.ApplyRideActive();
    EXPECT_FALSE(rides.IsRideActive());
    // `passive` still holds skill 20 from above, so the call has to clear the list when no mount
    // is active.
    rides.GetRidePassive(passive);
    EXPECT_FALSE(passive.HasPassive());

    // Reserving an unknown mount has the same effect as reserving none.
    rides.ReserveRide(9); // the player doesn't own this mount
    rides.ApplyRideActive();
    EXPECT_FALSE(rides.IsRideActive());
}

// Entering a field where riding is forbidden ends the ride but keeps the mount active, so its
// passives aren't lost.
TEST(CharacterRideList, DismountsWhereRidingIsNotAllowed) {
    CharacterRideList rides = MakeRides({1});
    rides.ReserveRide(1);
    rides.ApplyRiding();
    EnterFieldEvent event;
    event.Flags = 32;
    rides.OnRecvEnterFieldEvent(event);
    EXPECT_TRUE(rides.IsRiding() && rides.IsRidingAllowed());
    // Every bit except 32 is set, which shows that no other flag allows riding.
    event.Flags = ~32;
    rides.OnRecvEnterFieldEvent(event);
    EXPECT_FALSE(rides.IsRiding() || rides.IsRidingAllowed());
    EXPECT_TRUE(rides.IsRideActive());
}

TEST(CharacterRideStatus, GainsExperienceOnlyUpToTheNextLevel) {
    MasterDatas masterDatas;
    RideCharacterData ride;
    ride.id = 1;
    ride.levelupTableId = 5;
    ride.rarity = 2;
    masterDatas.masterRideCharacterData->records = {ride};
    RideRarityData rarity;
    // The rarity row is found by rarity plus limit break count, here 2 + 1 = 3. It gives the
    // maximum level of 10.
    rarity.id = 3;
    rarity.maxLevel = 10;
    masterDatas.masterRideRarityData->records = {rarity};
    RideLevelUpData levels;
    levels.id = 5;
    levels.levels = {{1, 10}, {2, 50}, {3, 100}, {4, 150}, {5, 200}};
    masterDatas.masterRideLevelUpData->records = {levels};

    const struct {
        // The mount starts with 80 experience. At level 3 it needs 100, so a gain of 20 leaves 0,
        // and a gain of 200 leaves 280 - 100 - 150 = 30. Running past the end of the table gives
        // 0. Gains of 0 or less, and gains at level 10, change nothing.
        std::int32_t level, gain, exp;
    } cases[] = {{3, 200, 30}, {3, 19, 99}, {3, 20, 0}, {3, 1000, 0}, {3, 0, 80}, {3, -5, 80}, {10, 1, 80}};
    for (const auto& c : cases) {
        CharacterRideStatus status;
        status.rideMasterId = 1;
        status.limitBreakCount = 1;
        status.level = c.level;
        status.exp = 80;
        status.AddExp(c.gain, masterDatas);
        EXPECT_EQ(status.exp, c.exp) << c.level << ' ' << c.gain;
        // `AddExp` stores just the remaining experience. The level stays as it was, even when the
        // gain is enough for a new one.
        EXPECT_EQ(status.level, c.level);
    }
}

// Follows a rune through loading, gaining experience and moving from the player to the partner.
TEST(RuneList, EquipsEachRuneOnOneCharacter) {
    MasterDatas masterDatas;
    RuneData rune;
    rune.id = 7;
    rune.levelupTableId = 1;
    rune.passiveTableId = 2;
    masterDatas.masterRuneData->records = {rune};
    RuneLevelUpData levels;
    levels.id = 1;
    levels.levels = {{1, 100}, {2, 200}, {3, 300}, {4, 400}, {5, 500}};
    masterDatas.masterRuneLevelUpData->records = {levels};
    // The rows pair a limit break count with a maximum level, so a rune without limit breaks can
    // reach level 10.
    masterDatas.masterRuneLimitBreakData->records = {{0, 10}, {1, 20}};
    RunePassiveBuffData passives;
    passives.id = 2;
    passives.levels = {{1, {11, 12}}, {5, {13}}, {10, {14}}};
    masterDatas.masterRunePassiveBuffData->records = {passives};

    constexpr std::int32_t kPlayer = 100, kPartner = 101;
    RuneEvent event;
    event.Operation = RuneOperationCode::GetRuneList;
    event.Runes.resize(2);
    event.Runes[0].RuneId = 7;
    event.Runes[0].Level = 5;
    event.Runes[0].EquippedCharacterId = kPlayer;
    event.Runes[1].RuneId = 8;
    event.Runes[1].EquippedCharacterId = kPartner;
    RuneList runes;
    // A failed response must not count as a loaded list, or the client would stop asking for it.
    event.Result = RuneResult::Failure;
    runes.FromPacket(event, masterDatas);
    EXPECT_TRUE(runes.IsSyncRequired());
    event.Result = RuneResult::Success;
    runes.FromPacket(event, masterDatas);
    EXPECT_FALSE(runes.IsSyncRequired());
    EXPECT_EQ(runes.TryGetRuneStatus(7)->growth.nextExp, 500);
    EXPECT_EQ(runes.TryGetRuneStatus(7)->growth.maxLevel, 10);
    RuneStatus& own = runes.list[0];
    own.AddExp(300, masterDatas);
    EXPECT_EQ(own.growth.exp, 300);
    // At its maximum level the rune gains nothing, so its experience stays at 300.
    masterDatas.masterRuneLimitBreakData->records[0].maxLevel = 5; // the rune's own level
    own.AddExp(100, masterDatas);
    EXPECT_EQ(own.growth.exp, 300);

    // The event mentions just rune 7. Rune 8, which the partner had before, must be taken off as
    // well, since a character has one rune at a time.
    event.Operation = RuneOperationCode::EquipRune;
    event.Runes.resize(1);
    event.Runes[0].EquippedCharacterId = kPartner;
    runes.FromPacket(event, masterDatas);
    EXPECT_FALSE(runes.IsEquip(kPlayer));
    EXPECT_EQ(runes.GetEquipRuneId(kPartner), 7);
    EXPECT_FALSE(runes.TryGetRuneStatus(8)->IsEquip());

    RunePassiveList passive;
    runes.GetRunePassive(kPartner, passive, masterDatas);
    EXPECT_EQ(passive.runeMasterId, 7);
    // A rune of level 5 has the passives of the rows for levels 1 and 5. The row for level 10,
    // with skill 14, isn't reached yet.
    EXPECT_EQ(passive.passiveList, (std::vector{11, 12, 13}));
    EXPECT_FALSE(runes.TryGetRuneStatus(7)->HasSkill(14, masterDatas));
    // The list is reused, so a character without a rune must also clear the ID and the passives
    // left from the partner.
    runes.GetRunePassive(kPlayer, passive, masterDatas);
    EXPECT_FALSE(passive.IsEquip() || passive.HasPassive());
}

// Runes 1 and 2 fit the job, while rune 3 belongs to another family and must not be chosen even if
// it is free.
TEST(RuneList, PrefersRunesThatNobodyHasEquipped) {
    constexpr std::int32_t job = 3, family = 2, player = 100, partner = 101;
    MasterDatas masterDatas;
    masterDatas.masterJobFamilyRelationData->records = {{{family}, job}};
    masterDatas.masterRuneData->records.resize(3);
    RuneList runes;
    runes.list.resize(3);
    for (std::int32_t i = 0; i < 3; ++i) {
        masterDatas.masterRuneData->records[i].id = runes.list[i].runeMasterId = i + 1;
        masterDatas.masterRuneData->records[i].jobFamilyId = i < 2 ? family : family + 1;
    }
    const auto choose = [&] {
        const RuneData* const rune = runes.ChooseForJob(job, partner, masterDatas);
        // Master IDs start at 1 here, so 0 can stand for no suitable rune.
        return rune ? rune->id : 0;
    };
    runes.list[0].equippedCharacterId = player;
    EXPECT_EQ(choose(), 2);
    runes.list[1].equippedCharacterId = player;
    // Both fitting runes are on the player. The check leaves open what is chosen then, as long as
    // it isn't rune 3.
    EXPECT_NE(choose(), 3);
    // The rune that the partner already has is preferred to one taken from the player.
    runes.list[1].equippedCharacterId = partner;
    EXPECT_EQ(choose(), 2);
    runes.list.erase(runes.list.begin(), runes.list.begin() + 2);
    EXPECT_EQ(choose(), 0);
}

// A second start event for the same buff replaces its remaining time, and buff 2, which it doesn't
// mention, keeps running.
TEST(ActiveFieldBuff, RenewsABuffInsteadOfStackingIt) {
    const DateTime now(2026, 1, 2);
    const auto after = [&](double seconds) {
        return DateTime(now.ticks + static_cast<std::int64_t>(seconds * DateTime::TicksPerSecond));
    };
    FieldBuffStartEvent event;
    event.BuffStarted.resize(2);
    event.BuffStarted[0].FieldBuffId = 1;
    event.BuffStarted[0].RemainingTimeSec = 60;
    event.BuffStarted[1].FieldBuffId = 2;
    event.BuffStarted[1].RemainingTimeSec = 30;
    ActiveFieldBuff buffs;
    buffs.FromPacket(event, now);
    event.BuffStarted.resize(1);
    event.BuffStarted[0].RemainingTimeSec = 10; // the server shortens the remaining time
    buffs.FromPacket(event, now);
    ASSERT_EQ(buffs.buffList.size(), 2u);
    // `UpdateFieldBuff` returns true when a buff has ended. After 9.6 seconds, buff 1 has 0.4
    // seconds left: it is shown as 0 but stays in the list until the full 10 seconds are over.
    // Buff 2 has 20.4 seconds left, shown as 20.
    EXPECT_FALSE(buffs.UpdateFieldBuff(after(9.6)));
    EXPECT_EQ(buffs.buffList[0].remainingTimeSec, 0);
    EXPECT_EQ(buffs.buffList[1].remainingTimeSec, 20);
    EXPECT_TRUE(buffs.UpdateFieldBuff(after(10)));
    EXPECT_EQ(buffs.buffList.size(), 1u);
    // Unlike a start event, a list event replaces the whole list, so an empty one removes buff 2
    // although its time isn't over.
    buffs.FromPacket(FieldBuffListEvent(), now);
    EXPECT_TRUE(buffs.buffList.empty());
}

} // namespace
} // namespace game
