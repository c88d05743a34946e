/*
 * Checks the rules for mounts by sending CharacterRideReq messages to a test world and comparing
 * the replies with the bag, the wallet and the stored status. A shared fixture fills the master
 * tables with two mounts, their prices, one extra look and one find, and logs in Mira with carrots
 * to pay for them. The tests add further rows where they need them, before they send requests.
 * Finds depend on time, which the tests advance by hand with Update and the seconds counter.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"
#include "server/game/Rides.h"
#include "world/tables/Ids.h"

#include <set>
#include <tuple>

namespace game {
namespace {

class RideRules : public ServiceFixture {
protected:
    using Code = CharacterRideOperationCode;
    using Result = CharacterRideOperationResult;

    static constexpr std::int32_t snail = 1, sheep = 2, carrot = 5, herb = 6, plainSnail = 11, redSnail = 12,
                                  plainSheep = 21;

    // The 10 carrots cover opening both mounts at 2 each and the red look at 3, which leaves 3.
    // Tests rely on the order of the rows: records[0] of the ride table is the snail, as it is
    // added first.
    RideRules() {
        for (const std::int32_t id : {carrot, herb}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = static_cast<int>(ItemFlag::StackEnabled);
        }
        for (const std::int32_t id : {snail, sheep}) {
            RideCharacterData& kind = world.tables.masterRideCharacterData->records.emplace_back();
            kind.id = id;
            kind.openLookId = id == snail ? plainSnail : plainSheep;
            kind.itemId = carrot;
            kind.itemCount = 2;
        }
        RideOpenLookData& look = world.tables.masterRideOpenLookData->records.emplace_back();
        look.id = redSnail;
        look.rideMasterId = snail;
        look.itemId = carrot;
        look.itemCount = 3;
        // The id of a find is the offset rideFinds plus the id of the mount. Ids and amounts are
        // parallel lists: 3 herbs in return for 1 carrot. The sheep gets no row here.
        QuestRewardData& find = world.tables.masterQuestRewardData->records.emplace_back();
        find.id = world::rideFinds + snail;
        find.rewardItemIds = {herb};
        find.rewardItemNums = {3};
        find.costItemIds = {carrot};
        find.costItemNums = {1};
        mira = &LogIn("mira");
        Give(*mira, carrot, 10);
    }
    // Sends one request as Mira and returns just the result of the reply. GetHarvestItem passes 0
    // as the mount and still gets the snail's find, as the server goes by the mount that she
    // rides.
    Result Want(Code operation, std::int32_t mount, std::int32_t look = 0) {
        CharacterRideReq request;
        request.Operation = operation;
        request.RideCharacter = mount;
        request.RideCharacterLookId = look;
        return Ask<CharacterRideEvent>(*mira, request).Result;
    }

    server::Player* mira = nullptr;
};

TEST_F(RideRules, OnlyOneMountIsActive) {
    for (const std::int32_t mount : {snail, sheep})
        EXPECT_EQ(Want(Code::OpenRideCharacter, mount), Result::Success);
    // Logs out and in first, so that the answer comes from what was kept beyond the session. The
    // set holds pairs of a mount and whether it is ridden; a second active mount would add a
    // second pair and fail the comparison.
    const auto getActive = [this] { // also after a login
        LogOut(*mira);
        mira = &LogIn("mira");
        CharacterRideReq request;
        request.Operation = Code::GetCharacterList;
        std::set<std::pair<std::int32_t, bool>> active;
        const auto rides = Ask<CharacterRideEvent>(*mira, request).RideCharacters;
        for (const CharacterRideParameter& ride : rides)
            if (ride.IsActive || ride.IsRiding)
                active.emplace(ride.MountId, ride.IsRiding);
        const auto own = mira->Get(server::statusShelf, mira->id).ridingCharacterParam;
        EXPECT_EQ(own ? own->MountId : 0, active.empty() ? 0 : active.begin()->first);
        return active;
    };
    using Active = std::set<std::pair<std::int32_t, bool>>;
    Want(Code::SetActive, snail);
    EXPECT_EQ(getActive(), (Active{{snail, false}}));
    Want(Code::StartRiding, sheep);
    EXPECT_EQ(getActive(), (Active{{sheep, true}}));
    for (const std::int32_t mount : {snail, sheep}) { // from one to the other
        Want(Code::StartRiding, mount);
        EXPECT_EQ(getActive(), (Active{{mount, true}}));
    }
    // StartRiding is a toggle for the mount that is already ridden. The sheep stays active, but is
    // no longer ridden.
    Want(Code::StartRiding, sheep); // dismounts
    EXPECT_EQ(getActive(), (Active{{sheep, false}}));
    // SetActive is a toggle as well: repeated for the active mount, it leaves none active.
    Want(Code::SetActive, sheep);
    EXPECT_EQ(getActive(), Active());
}

TEST_F(RideRules, LooksAreBoughtOnceForTheirMount) {
    for (const std::int32_t mount : {snail, sheep})
        Want(Code::OpenRideCharacter, mount);
    EXPECT_EQ(Want(Code::SetLookRideCharacter, snail, redSnail), Result::NotFoundLookCharacter);
    EXPECT_EQ(Want(Code::OpenLookRideCharacter, sheep, redSnail), Result::NotFoundLookCharacter);
    EXPECT_EQ(Want(Code::OpenLookRideCharacter, snail, redSnail), Result::Success);
    EXPECT_EQ(Want(Code::OpenLookRideCharacter, snail, redSnail), Result::AlreadyOpenCharacter);
    EXPECT_EQ(Want(Code::SetLookRideCharacter, snail, redSnail), Result::Success);
    // Two mounts at 2 and one look at 3 leave 3 carrots, so the refused purchases took nothing.
    // Had the second one been charged, 0 would be left.
    EXPECT_EQ(Count(*mira), (Amounts{{carrot, 10 - 2 - 2 - 3}}));
}

TEST_F(RideRules, FindsAreTakenOnceAndInTime) {
    Want(Code::OpenRideCharacter, snail);
    Want(Code::StartRiding, snail);
    Update(1); // notices that the player rides
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::Failure);
    Update(31);
    // A find can be taken for 60 seconds. This stops a second short of the limit; the later wait
    // of 61 passes it.
    seconds += 59;
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::Success);
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::Failure);
    EXPECT_EQ(Count(*mira), (Amounts{{carrot, 7}, {herb, 3}}));
    Update(121);
    seconds += 61;
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::HarvestTimeLimit);
    EXPECT_EQ(Count(*mira), (Amounts{{carrot, 7}, {herb, 3}}));
}

TEST_F(RideRules, EachLimitHasItsOwnPrice) {
    // The price table has a third row, so the third attempt fails because of this maximum and not
    // for lack of a price.
    world.tables.masterRideCharacterData->records[0].maxLimitBreak = 2;
    world.tables.masterRideLimitBreakData->records.emplace_back().id = snail;
    // A row holds the number of the limit, the gold and the items. The first costs 50 gold, 3
    // carrots and 1 herb, so 1000 gold become 950, and the 8 carrots left after opening become 5.
    world.tables.masterRideLimitBreakData->records[0].levels = {
        {1, 50, {{carrot, 3}, {herb, 1}}}, {2, 70, {{herb, 2}}}, {3, 0, {}}};
    Give(*mira, herb, 5);
    Want(Code::OpenRideCharacter, snail);
    const struct {
        Result result;
        std::int32_t gold;
        Amounts left;
    } steps[] = {{Result::Success, 950, {{carrot, 5}, {herb, 4}}},
                 {Result::Success, 880, {{carrot, 5}, {herb, 2}}},
                 {Result::LimitBreakCountOver, 880, {{carrot, 5}, {herb, 2}}}};
    for (const auto& [result, gold, left] : steps) {
        Receive<InventoryUpdateEvent>(*mira);
        EXPECT_EQ(Want(Code::LimitBreak, snail), result);
        EXPECT_EQ(mira->Get(server::walletShelf).gold, gold);
        EXPECT_EQ(Count(*mira), left);
        EXPECT_EQ(Receive<InventoryUpdateEvent>(*mira).size(), result == Result::Success ? 1u : 0u);
    }
}

TEST_F(RideRules, OthersSeeTheMountAndItsLook) {
    server::Player& tom = LogIn("tom");
    const auto getSeen = [&] { // the look of the mount that Tom sees Mira on; 0 for none
        Update(60);
        // Stays -1 if Tom hears nothing about Mira, which differs from 0, where he sees her
        // without a mount. If several events name her, the last one counts.
        std::int32_t look = -1;
        for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(tom))
            if (entrant.objectId == mira->id)
                look = entrant.RideCharacterLook ? entrant.RideCharacterLook->LookId : 0;
        return look;
    };
    Want(Code::OpenRideCharacter, snail);
    Want(Code::OpenLookRideCharacter, snail, redSnail);
    getSeen();
    Want(Code::StartRiding, snail);
    EXPECT_EQ(getSeen(), plainSnail);
    Want(Code::SetLookRideCharacter, snail, redSnail);
    EXPECT_EQ(getSeen(), redSnail);
    Want(Code::SetLookRideCharacter, snail, plainSnail); // is still there
    EXPECT_EQ(getSeen(), plainSnail);
    Want(Code::StartRiding, snail);
    EXPECT_EQ(getSeen(), 0);
}

TEST_F(RideRules, RidersDismountWhereMountsMayNotGo) {
    enum Area : std::int32_t { Meadow = 1, Hall, Cellar };
    // The meadow has both a day and night cycle and a waypoint. The hall lacks the waypoint and
    // the cellar the cycle, to show that one missing condition is enough to forbid riding.
    for (const std::int32_t id : {Meadow, Hall, Cellar}) {
        MapData& map = world.tables.masterMapData->records.emplace_back();
        map.id = id;
        map.mapSettingData.dayNightCycleFlags = id == Cellar ? 0 : 1; // a cellar has no night
        map.mapSettingData.waypointName = id == Hall ? "" : "way";
    }
    Want(Code::OpenRideCharacter, snail);
    for (const auto& [area, room, mayRide] :
         {std::tuple{Meadow, 0, true}, {Hall, 0, false}, {Cellar, 0, false}, {Meadow, 3, false}}) {
        // Starts over in the open meadow, where she has to be able to mount. As StartRiding is a
        // toggle, a round must end with her on foot: in the meadow its last request dismounts her,
        // elsewhere the move has already done so.
        server::Place place = mira->GetPlace();
        place.mapId = Meadow;
        place.roomId = 0;
        mira->SetPlace(place);
        EXPECT_EQ(Want(Code::StartRiding, snail), Result::Success);
        place.mapId = area;
        place.roomId = room;
        mira->SetPlace(place);
        EXPECT_EQ(server::MayRide(*mira), mayRide) << area << " " << room;
        // There is no Update in between, so SetPlace itself has to dismount her. The mount remains
        // her active one, or the parameter would be empty.
        EXPECT_EQ(mira->Get(server::statusShelf, mira->id).ridingCharacterParam->IsRiding, mayRide) << area << room;
        EXPECT_EQ(Want(Code::StartRiding, snail), mayRide ? Result::Success : Result::Failure)
            << "in a meadow, dismounts";
    }
}

TEST_F(RideRules, NewLevelsTeachAbilitiesToTheRider) {
    world.tables.masterRideCharacterData->records[0].levelupTableId = 1;
    world.tables.masterRideCharacterData->records[0].passiveTableId = 1;
    world.tables.masterRideLevelUpData->records.emplace_back().id = 1;
    // Level 1 asks for 100 experience, so the 100 gained below lead exactly to level 2, where
    // ability 42 joins 41.
    world.tables.masterRideLevelUpData->records[0].levels = {{1, 100}, {2, 200}};
    world.tables.masterRidePassiveBuffData->records.emplace_back().id = 1;
    world.tables.masterRidePassiveBuffData->records[0].levels = {{1, {41}}, {2, {42}}};
    world.tables.masterRideRarityData->records.emplace_back().maxLevel = 9;
    Want(Code::OpenRideCharacter, snail);
    // An active mount gains experience even if it isn't ridden.
    Want(Code::SetActive, snail);
    Receive<LevelUpEvent>(*mira);
    server::GainExperience(*mira, 100);
    Want(Code::GetCharacterList, 0); // sends the last events
    const std::vector<std::int32_t> abilities{41, 42};
    const auto events = Receive<LevelUpEvent>(*mira);
    ASSERT_EQ(events.size(), 1u);
    EXPECT_EQ(events[0].objectType, ObjectType::Pet);
    EXPECT_EQ(events[0].LevelUpRideParameter.MountId, snail);
    EXPECT_EQ(events[0].LevelUpRideParameter.Level, 2);
    EXPECT_EQ(events[0].learnSkillIds, abilities);
    EXPECT_EQ(mira->Get(server::statusShelf, mira->id).ridingCharacterParam->HavePassiveSkills, abilities);
}

TEST_F(RideRules, EachMountKeepsItsFindForATreat) {
    QuestRewardData& find = world.tables.masterQuestRewardData->records.emplace_back(); // wants nothing
    find.id = world::rideFinds + sheep;
    find.rewardItemIds = {herb};
    find.rewardItemNums = {1};
    for (const std::int32_t mount : {snail, sheep})
        Want(Code::OpenRideCharacter, mount);
    // The first Update lets the server notice the mount, and the second brings the find. Events
    // from mounting are dropped in between, so at(0) is the find; if none came, it throws and the
    // test fails.
    const auto ride = [&](std::int32_t mount) {
        Want(Code::StartRiding, mount);
        Update(1);
        Receive<CharacterRideEvent>(*mira);
        Update(31);
        return Receive<CharacterRideEvent>(*mira).at(0);
    };
    const CharacterRideEvent found = ride(snail);
    EXPECT_EQ(found.Operation, Code::RideCharacterHarvestInfo);
    EXPECT_EQ(found.RideHarvestRewardItems.at(0).itemStack, 3);
    EXPECT_EQ(found.RideHarvestCostItems.itemId, carrot);
    EXPECT_EQ(found.RideHarvestTimeLimit.ticksOfUniversalTime, world.GetTime().ticks + 60 * DateTime::TicksPerSecond);
    // With an empty bag she can't pay for the find. The refusal has to keep it, as she still gets
    // it once she has one carrot.
    for (const auto& [id, item] : mira->GetAll(server::bagShelf))
        mira->world.store.Remove(server::bagShelf, mira->id, id);
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::NotFoundRideHarvestCostItem);
    Give(*mira, carrot);
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::Success);
    EXPECT_EQ(Count(*mira), (Amounts{{herb, 3}}));
    Update(100); // the next find takes longer
    EXPECT_TRUE(Receive<CharacterRideEvent>(*mira).empty());
    Update(21);
    EXPECT_EQ(Receive<CharacterRideEvent>(*mira).size(), 1u);
    Want(Code::StartRiding, snail); // dismounts
    Update(121);
    // The snail's second find is still untaken. The sheep has to bring its own, 1 herb instead of
    // 3, and after the short first wait.
    EXPECT_EQ(ride(sheep).RideHarvestRewardItems.at(0).itemStack, 1);
}

} // namespace
} // namespace game
