/*
 * Tests trades between two players, and the server's list of monthly campaigns. A trade goes
 * through fixed steps: one player asks, the partner approves, both choose what they offer and
 * confirm it, and goods and gold change hands once both have agreed to execute. The helpers send
 * these steps as client requests and read the events that come back. Accept stores the trade's id
 * from the partner's news in dealing, which the later steps send along, so it has to run before
 * any offer.
 */
#include "data/master/event/MasterCampaignData.h"
#include "data/master/item/MasterItemData.h"
#include "net/ServerTime.h"
#include "net/message/activity/CampaignMessages.h"
#include "net/message/social/DealingMessages.h"
#include "server/ServiceFixture.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

// Mira asks Tom for a trade, and Ada is near them.
class TradeRules : public ServiceFixture {
protected:
    using State = DealingState;

    static constexpr std::int32_t cookie = 1, kettle = 2;

    TradeRules() {
        for (const std::int32_t id : {cookie, kettle}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            // Both things can be traded, but only cookies stack, so the tests cover part of a
            // stack as well as a single item.
            item.flags = static_cast<int>(ItemFlag::TradeEnabled) |
                         (id == cookie ? static_cast<int>(ItemFlag::StackEnabled) : 0);
        }
        mira = &LogIn("mira");
        tom = &LogIn("tom");
        ada = &LogIn("ada");
    }

    // Returns the reason of a refusal, or Success.
    DealingResponse Begin(server::Player& player, const server::Player& other) {
        DealingStartReq request;
        request.PartnerId = other.id;
        Ask(player, request);
        const auto refusals = Receive<DealingRefusalEvent>(player);
        return refusals.empty() ? DealingResponse::Success : refusals[0].response;
    }
    DealingStateEvent GetNews(const server::Player& player) {
        const auto news = Receive<DealingStateEvent>(player);
        // An empty list fails the test here, and the default event returned below avoids calling
        // back() on it, which would be undefined.
        EXPECT_FALSE(news.empty());
        return news.empty() ? DealingStateEvent() : news.back();
    }
    void Agree(server::Player& player, State state) {
        DealingProgressReq request;
        request.DealingId = dealing;
        request.State = state;
        Ask(player, request);
    }
    void Offer(server::Player& player, std::int32_t gold, const Amounts& goods) {
        DealingItemChoiceReq request;
        request.DealingId = dealing;
        DealingTradePacketParameter2& offer = request.DealingItemList2.emplace();
        offer.gold = gold;
        // Offers name items by their unique id, so the bag is searched for the wanted kinds. Each
        // match gets the full amount, so a kind must lie in a single stack. With no goods, only
        // gold is offered.
        for (const auto& [uniqueId, item] : player.GetAll(server::bagShelf))
            if (goods.contains(item.itemId)) {
                offer.itemDatas.emplace_back().itemUniqueId = uniqueId;
                offer.itemDatas.back().itemStack = goods.at(item.itemId);
            }
        Ask(player, request);
        EXPECT_TRUE(Receive<DealingRefusalEvent>(player).empty());
    }
    void Accept() { // begins a trade
        // ASSERT_EQ leaves only this function and not the calling test, and it needs a function
        // that returns void.
        ASSERT_EQ(Begin(*mira, *tom), DealingResponse::Success);
        dealing = GetNews(*tom).DealingId;
        Agree(*tom, State::ApprovalButton);
        EXPECT_EQ(GetNews(*mira).dealingState, State::ItemChoice);
    }

    server::Player *mira = nullptr, *tom = nullptr, *ada = nullptr;
    std::int32_t dealing = 0;
};

TEST_F(TradeRules, PlayersCanGiveAllThatTheyHave) {
    Give(*mira, cookie, 12);
    Give(*tom, cookie, 5);
    Give(*tom, kettle);
    Accept();
    // Both begin with 1000 gold, so Mira ends with 0 and Tom with 2000. Tom's cookies go from 5 to
    // 1 when he gives 4, and to 13 with Mira's 12.
    Offer(*mira, 1000, {{cookie, 12}});
    Agree(*mira, State::ItemChoice);
    Offer(*tom, 0, {{kettle, 1}, {cookie, 4}});
    Agree(*tom, State::ItemChoice);
    Agree(*tom, State::ExecuteButton);
    EXPECT_EQ(Count(*mira), (Amounts{{cookie, 12}})) << "before she agrees";
    Agree(*mira, State::ExecuteButton);
    EXPECT_EQ(Count(*mira), (Amounts{{kettle, 1}, {cookie, 4}}));
    EXPECT_EQ(Count(*tom), (Amounts{{cookie, 13}}));
    EXPECT_EQ(mira->Get(server::walletShelf).gold, 0);
    EXPECT_EQ(tom->Get(server::walletShelf).gold, 2000);
    EXPECT_EQ(Begin(*tom, *ada), DealingResponse::Success) << "the next trade";
}

TEST_F(TradeRules, AcceptedTradeLastsAndIsNotDisturbed) {
    Accept();
    for (int minute = 0; minute < 5; ++minute)
        Update(60);
    EXPECT_EQ(Begin(*ada, *tom), DealingResponse::PartnerNotAvailable);
    EXPECT_EQ(Begin(*ada, *mira), DealingResponse::PartnerNotAvailable);
    EXPECT_EQ(Begin(*tom, *ada), DealingResponse::MyNotAvailable);
    // The refused requests must not have ended or replaced the trade, so an offer in it still
    // reaches Tom.
    Offer(*mira, 10, {});
    EXPECT_EQ(GetNews(*tom).itemListFromPartner2.value_or(DealingTradePacketParameter2()).gold, 10);
}

TEST_F(TradeRules, OnlyPlayersWhoSeeEachOtherTrade) {
    const server::Place village = tom->GetPlace();
    server::Place cave = village;
    // Only the map differs from Mira's surroundings, not the position, so the refusal must come
    // from the map. Going back to the village afterwards shows that it does not last.
    cave.mapId = world::Cave;
    for (const auto& [place, result] :
         {std::pair(cave, DealingResponse::PartnerIsNotExisting), std::pair(village, DealingResponse::Success)}) {
        // The place is changed while Tom is out of the field, so that he enters it anew at the
        // right map.
        tom->LeaveField();
        tom->SetPlace(place);
        tom->EnterField();
        EXPECT_EQ(Begin(*mira, *tom), result) << place.mapId;
    }
}

class CampaignRules : public ServiceFixture {};

TEST_F(CampaignRules, ServerListsThoseOfTheMonth) {
    using enum CampaignCategory;
    for (const CampaignCategory category : {EquipBuildUpProbUp, DailyRewardUp, ZellDungeonDropUp}) {
        CampaignData& row = world.tables.masterCampaignData->records.emplace_back();
        row.id = static_cast<std::int32_t>(world.tables.masterCampaignData->records.size());
        row.category = category; // the client knows the period of the last two
    }
    server::Player& mira = LogIn("mira");
    // A campaign ends at the first moment of the next month. The dates try the edges: midnight on
    // 1 July still gives 1 August, 23:00 on 28 February gives 1 March, and 23:00 on 31 December
    // moves on to the next year.
    for (const auto& [date, end] : {std::pair(DateTime(2026, 7, 1), DateTime(2026, 8, 1)),
                                    {DateTime(2026, 2, 28, 23), DateTime(2026, 3, 1)},
                                    {DateTime(2026, 12, 31, 23), DateTime(2027, 1, 1)}}) {
        now = date;
        const auto list = Ask<CampaignListEvent>(mira, CampaignListReq());
        ASSERT_EQ(list.Campaigns.size(), 1u);
        EXPECT_EQ(list.Campaigns[0].campaignId, 1);
        // The end is sent in UTC and has to be converted back before it can be compared with
        // server time.
        EXPECT_EQ(ServerTime::UtcTicksToServerTime(list.Campaigns[0].endTime.ticksOfUniversalTime).ticks, end.ticks)
            << date.ToText();
    }
}

} // namespace
} // namespace game
