#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "net/message/activity/RideMessages.h"
#include "server/ServiceFixture.h"
#include "world/tables/Ids.h"

#include <set>

namespace game {
namespace {

class RideRules : public ServiceFixture {
protected:
    using Code = CharacterRideOperationCode;
    using Result = CharacterRideOperationResult;

    static constexpr std::int32_t snail = 1, sheep = 2, carrot = 5, herb = 6, plainSnail = 11, redSnail = 12,
                                  plainSheep = 21;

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
        look.itemCount = 1;
        QuestRewardData& find = world.tables.masterQuestRewardData->records.emplace_back();
        find.id = world::rideFinds + snail;
        find.rewardItemIds = {herb};
        find.rewardItemNums = {3};
        find.costItemIds = {carrot};
        find.costItemNums = {1};
        mira = &LogIn("mira");
        Give(*mira, carrot, 10);
    }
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
    const auto getActive = [this] { // also after a login
        LogOut(*mira);
        mira = &LogIn("mira");
        CharacterRideReq request;
        request.Operation = Code::GetCharacterList;
        std::set<std::pair<std::int32_t, bool>> active;
        const auto rides = Ask<CharacterRideEvent>(*mira, request).RideCharacters;
        for (const CharacterRideParameter& ride : rides)
            if (ride.IsActive)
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
    Want(Code::StartRiding, sheep); // dismounts
    EXPECT_EQ(getActive(), (Active{{sheep, false}}));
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
    EXPECT_EQ(Count(*mira), (Amounts{{carrot, 10 - 2 - 2 - 1}}));
}

TEST_F(RideRules, FindsAreTakenOnceAndInTime) {
    Want(Code::OpenRideCharacter, snail);
    Want(Code::StartRiding, snail);
    Update(1); // notices that the player rides
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::Failure);
    Update(31);
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::Success);
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::Failure);
    EXPECT_EQ(Count(*mira), (Amounts{{carrot, 7}, {herb, 3}}));
    Update(121);
    seconds += 61;
    EXPECT_EQ(Want(Code::GetHarvestItem, 0), Result::HarvestTimeLimit);
    EXPECT_EQ(Count(*mira), (Amounts{{carrot, 7}, {herb, 3}}));
}

} // namespace
} // namespace game
