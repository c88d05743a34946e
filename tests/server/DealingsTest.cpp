/*
 * Lets two players trade on a real server and checks that goods change hands completely or not at
 * all. The fixture gives both the same goods, and Play runs a trade up to a chosen step, from
 * Mira's request to Tom's final confirmation. A test then interferes, by leaving, by altering the
 * database or with invalid requests, and compares the bags and wallets in the database with the
 * state before. The clock is a variable, so timeouts and cooldowns pass without waiting. The
 * events of an old trade have to be taken or cleared before Play starts the next one.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/GameServerFixture.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <functional>
#include <limits>

namespace game {
namespace {

// All but the last are item IDs; traderGift is the ID of the reward that hands out the first four.
// ID 0 stays free, as Count uses it for gold.
constexpr std::int32_t tradedApple = 1, tradedSword = 2, keepsake = 3, tradedCore = 4, crown = 5, traderGift = 10;

void AddDealingRows(MasterDatas& tables) {
    for (const std::int32_t id : {tradedApple, tradedSword, keepsake, tradedCore}) {
        ItemData& item = tables.masterItemData->records.emplace_back();
        item.id = id;
        // The keepsake can't be traded and the sword doesn't stack. Apples and cores can do both.
        item.flags = (id == keepsake ? 0 : static_cast<int>(ItemFlag::TradeEnabled)) |
                     (id == tradedSword ? 0 : static_cast<int>(ItemFlag::StackEnabled));
    }
    ItemData& single = tables.masterItemData->records.emplace_back();
    single.id = crown;
    single.flags = static_cast<int>(ItemFlag::TradeEnabled);
    // A player can hold one crown at most. It isn't part of the gift, so a test puts it into the
    // bags itself.
    single.maxStack = 1;
    QuestRewardData& given = tables.masterQuestRewardData->records.emplace_back();
    given.id = traderGift;
    // The gift can be claimed once per character. Enter claims it at every login, and the tests
    // rely on a repeated login adding nothing.
    given.maxCharge = 1;
    given.rewardItemIds = {tradedApple, tradedSword, keepsake, tradedCore};
    given.rewardItemNums = {5, 1, 1, 2};
}

// Runs a trade between two players: Mira offers three apples and 40 gold for Tom's sword.
class Dealings : public testing::Test {
protected:
    using State = DealingState;
    using Goods = std::map<std::int32_t, std::int64_t>; // amounts by item ID; ID 0 is gold

    // The server reads the time through the lambda, so a test moves it by changing the member. The
    // IDs are looked up after both players have entered, when their characters exist.
    Dealings() {
        server::GameServerOptions options;
        options.addRows = AddDealingRows;
        options.clock = [this] { return time.load(); };
        server.emplace(folder, options);
        Enter(mira, "mira");
        Enter(tom, "tom");
        server::Store store = OpenStore();
        miraId = *store.FindCharacter("mira");
        tomId = *store.FindCharacter("tom");
    }

    // Also serves to log in again: the old connection ends before the new one begins. Events heard
    // during the entry are dropped, so that a test starts with an empty list.
    void Enter(std::optional<FieldPlayer>& player, const char* name) {
        player.reset();
        player.emplace(*server, name).requests.SendEnterField(121);
        player->requests.SendQuestRewardInventory(traderGift, player->config);
        player->Finish();
        player->heard.clear();
    }
    server::Store OpenStore() const { return server::Store(folder / "characters.db"); }
    // Adds up all stacks of an item. An item that a player no longer has is missing from the map
    // instead of counting 0, so Tom's expected goods after a trade have no entry for swords.
    Goods Count(std::int32_t id) const {
        const server::Store store = OpenStore();
        Goods goods{{0, store.Get(server::walletShelf, id).gold}};
        for (const auto& [uniqueId, item] : store.GetAll(server::bagShelf, id))
            goods[item.itemId] += item.itemStack;
        return goods;
    }
    // Returns the first match, or an empty item if there is none.
    ItemDataPacketParameter Find(std::int32_t id, std::int32_t itemId) const {
        for (const auto& [uniqueId, item] : OpenStore().GetAll(server::bagShelf, id))
            if (item.itemId == itemId)
                return item;
        return {};
    }
    // Writes to the database behind the server's back, under the same unique ID. The item has to
    // exist, since otherwise an empty one would be stored.
    void Change(std::int32_t id, std::int32_t itemId, const std::function<void(ItemDataPacketParameter&)>& change) {
        ItemDataPacketParameter item = Find(id, itemId);
        change(item);
        OpenStore().Put(server::bagShelf, id, item.itemUniqueId, item);
    }
    void ChangeWallet(std::int32_t id, const std::function<void(TradePacketParameter&)>& change) {
        server::Store store = OpenStore();
        TradePacketParameter wallet = store.Get(server::walletShelf, id);
        change(wallet);
        store.Put(server::walletShelf, id, 0, wallet);
    }

    // Sends just the unique ID and the amount; the server adds the level and other details for the
    // partner. It uses the current dealing, so Play has to run first.
    void Offer(FieldPlayer& player, std::int32_t id, std::int32_t itemId, std::int32_t count, std::int32_t gold) {
        DealingTradePacketParameter2 offer;
        offer.gold = gold;
        offer.itemDatas.emplace_back().itemUniqueId = Find(id, itemId).itemUniqueId;
        offer.itemDatas.back().itemStack = count;
        player.requests.SendDealingItemChoice(dealing, offer);
        player.Finish();
    }
    void Agree(FieldPlayer& player, State state) {
        player.requests.SendDealingProgress(dealing, state);
        player.Finish();
    }
    // Carries out the first steps of a new trade, at most allSteps. In order: Mira asks, Tom
    // accepts, Mira offers and settles her choice, Tom does the same, then Mira and Tom confirm.
    // Most steps end with Finish, because the players have separate connections and a step must be
    // handled before the other player goes on.
    void Play(int steps) {
        const std::function<void()> all[] = {
            [this] {
                mira->requests.SendDealingStart(tomId);
                // Takes the first event heard. A leftover event of an earlier trade would supply
                // the wrong ID here.
                dealing = mira->Receive<DealingStateEvent>().at(0).DealingId;
            },
            [this] { Agree(*tom, State::ApprovalButton); },
            [this] {
                Offer(*mira, miraId, tradedCore, 2, 900); // replaced by the next offer
                Offer(*mira, miraId, tradedApple, 3, 40);
            },
            [this] { Agree(*mira, State::ItemChoice); },
            [this] {
                // This offer is replaced too. If offers added up, Tom would also lose five apples
                // and 7 gold.
                Offer(*tom, tomId, tradedApple, 5, 7);
                Offer(*tom, tomId, tradedSword, 1, 0);
            },
            [this] { Agree(*tom, State::ItemChoice); },
            [this] { Agree(*mira, State::ExecuteButton); },
            [this] { Agree(*tom, State::ExecuteButton); },
        };
        for (int i = 0; i < steps; ++i)
            all[i]();
    }
    // Must match the number of entries in all, as Play doesn't check its argument.
    static constexpr int allSteps = 8;

    // The folder and the clock are declared before the server, so they still exist while it shuts
    // down.
    TempFolder folder;
    std::atomic<double> time = 1000; // seconds
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira, tom;
    std::int32_t miraId = 0, tomId = 0, dealing = 0;
    // The goods of either player before any trade: the gift and 1000 gold.
    const Goods first{{0, 1000}, {tradedApple, 5}, {tradedSword, 1}, {keepsake, 1}, {tradedCore, 2}};
};

TEST_F(Dealings, ExchangeTheOfferedItems) {
    // Gives the sword values that differ from a new one, so that the test notices if the trade
    // creates a fresh sword instead of passing on this one.
    Change(tomId, tradedSword, [](ItemDataPacketParameter& sword) {
        sword.buildup = 7;
        sword.Exp = 30;
        sword.LimitBreak = 2;
    });
    Play(allSteps - 1);
    EXPECT_EQ(Count(miraId), first); // Tom hasn't confirmed the trade yet
    const auto seen = tom->Receive<DealingStateEvent>();
    EXPECT_EQ(seen.at(0).dealingState, State::ApprovalButton);
    EXPECT_EQ(seen[0].PartnerId, miraId);
    ASSERT_TRUE(seen.back().itemListFromPartner2);
    // Tom sees Mira's second offer alone, without the 900 gold of the first.
    EXPECT_EQ(seen.back().itemListFromPartner2->gold, 40);
    EXPECT_EQ(seen.back().itemListFromPartner2->itemDatas.at(0).itemId, tradedApple);
    EXPECT_EQ(seen.back().itemListFromPartner2->itemDatas[0].itemStack, 3);
    const DealingStateEvent offered = mira->Receive<DealingStateEvent>().back();
    ASSERT_TRUE(offered.itemListFromPartner2);
    const DealingItemDataPacketParameter& sword = offered.itemListFromPartner2->itemDatas.at(0);
    EXPECT_EQ(sword.itemUniqueId, Find(tomId, tradedSword).itemUniqueId);
    EXPECT_EQ((std::array<std::int32_t, 4>{sword.itemStack, sword.buildup, sword.Exp, sword.LimitBreak}),
              (std::array<std::int32_t, 4>{1, 7, 30, 2}));

    Agree(*tom, State::ExecuteButton);
    // Mira pays 1000 - 40 = 960 gold and 5 - 3 = 2 apples for a second sword. Tom ends up with
    // 1040 gold and 8 apples.
    EXPECT_EQ(Count(miraId), (Goods{{0, 960}, {tradedApple, 2}, {tradedSword, 2}, {keepsake, 1}, {tradedCore, 2}}));
    EXPECT_EQ(Count(tomId), (Goods{{0, 1040}, {tradedApple, 8}, {keepsake, 1}, {tradedCore, 2}}));
    for (FieldPlayer* const player : {&*mira, &*tom}) {
        EXPECT_EQ(player->Receive<DealingStateEvent>().back().dealingState, State::Completion);
        EXPECT_EQ(player->Receive<InventoryUpdateEvent>().back().tradeType, TradeType::Dealing);
    }
    std::vector<std::int32_t> levels;
    // The sum of level and experience tells the swords apart: 1 for Mira's own and 7 + 30 = 37 for
    // Tom's. They are sorted because the order in the bag doesn't matter.
    for (const auto& [id, item] : OpenStore().GetAll(server::bagShelf, miraId))
        if (item.itemId == tradedSword)
            levels.push_back(item.buildup + item.Exp);
    std::ranges::sort(levels);
    EXPECT_EQ(levels, (std::vector{1, 37})); // the sword keeps its level and experience
    Play(1);                                 // the players can trade again
    EXPECT_NE(dealing, 0);
}

// Tom is in a menu, where no prompt can open.
TEST_F(Dealings, RequestTimesOutWithoutAResponse) {
    // Polls for the news, because the server sends it when time has passed and not as the answer
    // to a request.
    const auto hear = [](FieldPlayer& player) {
        std::vector<AnnounceEvent> news;
        EXPECT_TRUE(
            NetworkPlayer::WaitFor([&] { news = player.Receive<AnnounceEvent>(); }, [&] { return !news.empty(); }));
        return news.at(0).Message;
    };
    Play(1);
    mira->requests.SendPartyInvite(tomId);
    mira->Finish();
    time = time + 4;
    tom->Finish();
    EXPECT_TRUE(tom->Receive<AnnounceEvent>().empty()); // as if he was reading the prompt
    // Asking for the map list shows that Tom uses a menu. It takes repeated requests over some
    // time until he is told about Mira's request in a message.
    for (int i = 0; i < 2; ++i) {
        tom->requests.SendTraveledWorldMapListReq();
        tom->Finish();
        time = time + 1;
    }
    EXPECT_TRUE(hear(*tom).starts_with("mira"));
    // The clock now stands at 4 + 2 + 57 = 63 seconds after the request, and both players learn
    // that it has ended.
    time = time + 57;
    EXPECT_TRUE(hear(*mira).starts_with("tom"));
    for (FieldPlayer* const player : {&*mira, &*tom})
        EXPECT_EQ(player->Receive<DealingStateEvent>().back().dealingState, State::Cancel);
    // The clock hasn't moved since, so a timeout starts no cooldown, unlike a refusal.
    Play(allSteps); // with a new request
    EXPECT_NE(Count(miraId), first);

    // The client still shows the invitation to the party once the menu is closed.
    tom->requests.SendPartyJoin(false, tom->Receive<PartyInfoEvent>().at(0).PartyId);
    tom->Finish();
    EXPECT_TRUE(hear(*mira).starts_with("tom"));
}

TEST_F(Dealings, ChangeNothingWhenAPlayerLeaves) {
    // Covers the states after steps 1 to 7, each with either player leaving and with both ways to
    // leave, which makes 28 trades. Step 8 is left out because it completes the trade.
    for (int steps = 1; steps < allSteps; ++steps)
        for (const bool isMira : {true, false})
            for (const bool isLost : {true, false}) {
                Play(steps);
                std::optional<FieldPlayer>&leaver = isMira ? mira : tom, &other = isMira ? tom : mira;
                // Drops what the trade has produced so far, so that the events checked below come
                // from the partner's departure.
                other->heard.clear();
                if (isLost)
                    Enter(leaver, isMira ? "mira" : "tom"); // logs in again: the server notices the lost connection
                else
                    leaver->requests.SendDealingProgress(0, State::Cancel);
                leaver->Finish();
                const std::string where =
                    std::to_string(steps) + (isMira ? " mira " : " tom ") + (isLost ? "lost" : "");
                const auto told = other->Receive<DealingStateEvent>();
                ASSERT_FALSE(told.empty()) << where;
                EXPECT_EQ(told.back().dealingState, State::Cancel) << where;
                EXPECT_EQ(told.back().CancelResponse,
                          isLost ? DealingCancelResponse::PartnerIsNotExisting : DealingCancelResponse::CancelRequest);
                // Also holds after a new login, because the gift isn't handed out twice.
                EXPECT_EQ(Count(miraId), first) << where;
                EXPECT_EQ(Count(tomId), first) << where;
                // Still uses the ID of the cancelled trade. The answer must be a refusal, even if
                // this player had just the last confirmation left to give.
                Agree(*other, State::ExecuteButton); // too late, as the trade is cancelled
                EXPECT_EQ(other->Receive<DealingRefusalEvent>().at(0).response, DealingResponse::HasBeenCanceled);
                leaver->heard.clear();
                time += 30; // the cooldown after a refusal
            }
}

TEST_F(Dealings, RefusalStartsACooldown) {
    // Clears old refusals first, so that the result belongs to this request. No refusal counts as
    // Success.
    const auto ask = [this] {
        mira->Receive<DealingRefusalEvent>();
        mira->requests.SendDealingStart(tomId);
        const auto refusals = mira->Receive<DealingRefusalEvent>();
        return refusals.empty() ? DealingResponse::Success : refusals[0].response;
    };
    // An ID of 0 cancels the player's current trade, whichever it is.
    const auto cancel = [](FieldPlayer& player) {
        player.requests.SendDealingProgress(0, State::Cancel);
        player.Finish();
    };
    EXPECT_EQ(ask(), DealingResponse::Success);
    // This ID is kept to cancel the first trade twice. The first time ends it without a cooldown,
    // so Mira can ask again at once.
    const std::int32_t dealing = tom->Receive<DealingStateEvent>().back().DealingId;
    tom->requests.SendDealingProgress(dealing, State::Cancel); // sent by Tom's client automatically while he types
    tom->Finish();
    EXPECT_EQ(ask(), DealingResponse::Success);
    tom->requests.SendDealingProgress(dealing, State::Cancel); // cancels the previous trade, not this one
    tom->Finish();
    // A real refusal by Tom, after which Mira has to wait. Had the outdated ID above ended the
    // second trade, there would be nothing left to refuse here.
    cancel(*tom);
    tom->heard.clear();
    EXPECT_EQ(ask(), DealingResponse::PartnerNotAvailable);
    // Tom must not notice a request that falls into the cooldown.
    EXPECT_TRUE(tom->Receive<DealingStateEvent>().empty());
    time += 30;
    EXPECT_EQ(ask(), DealingResponse::Success);
    cancel(*mira); // starts a cooldown, so that Mira can't keep opening Tom's window
    EXPECT_EQ(ask(), DealingResponse::PartnerNotAvailable);
    // Three seconds are enough after Mira's own cancellation, while the test waits 30 after Tom's
    // refusal.
    time += 3;
    EXPECT_EQ(ask(), DealingResponse::Success);
}

TEST_F(Dealings, CannotBeRequestedWhileAnotherPromptIsOpen) {
    // Two kinds of requests open a prompt for the other player. The loops below try all four pairs
    // of them.
    const auto begin = std::to_array<std::function<void(FieldPlayer&, std::int32_t)>>({
        [](FieldPlayer& player, std::int32_t other) { player.requests.SendDealingStart(other); },
        [](FieldPlayer& player, std::int32_t other) { player.requests.SendTryPvPBattle(other); },
    });
    const auto isAsked = [](FieldPlayer& player) {
        return !player.Receive<DealingStateEvent>().empty() || !player.Receive<ApplyPvPBattleEvent>().empty();
    };
    for (std::size_t first = 0; first < begin.size(); ++first)
        for (std::size_t second = 0; second < begin.size(); ++second) {
            begin[first](*mira, tomId);
            mira->Finish();
            EXPECT_TRUE(isAsked(*tom)) << first;
            mira->heard.clear();
            // Tom sends his request back to Mira while hers is still unanswered. She must not get
            // a prompt from it.
            begin[second](*tom, miraId);
            tom->Finish();
            EXPECT_FALSE(isAsked(*mira)) << first << second;
            EXPECT_FALSE(tom->heard.empty()) << second; // Tom is notified that the request fails
            // New logins end the pending requests, and the clock moves on, so that the next pair
            // starts without a prompt or cooldown.
            for (auto* const player : {&mira, &tom})
                Enter(*player, player == &mira ? "mira" : "tom");
            time += 60;
        }
}

TEST_F(Dealings, CanExchangeTwoCopiesOfAUniqueItem) {
    for (const std::int32_t id : {miraId, tomId}) {
        ItemDataPacketParameter item;
        // The IDs differ between the players, so the crowns can be told apart after the trade.
        item.itemUniqueId = 1'000'000 + id;
        item.itemId = crown;
        item.itemStack = item.buildup = 1;
        OpenStore().Put(server::bagShelf, id, item.itemUniqueId, item);
    }
    // Stops before Mira settles her choice, so that the crown can still replace the apples. The
    // remaining steps follow by hand.
    Play(3);
    Offer(*mira, miraId, crown, 1, 0);
    Agree(*mira, State::ItemChoice);
    Offer(*tom, tomId, crown, 1, 0);
    Agree(*tom, State::ItemChoice);
    Agree(*mira, State::ExecuteButton);
    Agree(*tom, State::ExecuteButton);
    // Both players already hold the one crown they may have. The trade works only if the crown
    // given away makes room for the one received, and both keep their unique IDs.
    EXPECT_EQ(Find(miraId, crown).itemUniqueId, 1'000'000 + tomId);
    EXPECT_EQ(Find(tomId, crown).itemUniqueId, 1'000'000 + miraId);
}

// The items or their owners have changed since the offer, so the trade fails.
TEST_F(Dealings, FailIfOfferedItemsHaveChanged) {
    const auto useApples = [this](std::int32_t count) {
        Change(miraId, tradedApple, [=](ItemDataPacketParameter& apples) { apples.itemStack = count; });
    };
    const auto setGold = [this](std::int32_t id, std::int32_t gold) {
        ChangeWallet(id, [=](TradePacketParameter& wallet) { wallet.gold = gold; });
    };
    const auto setRoom = [this](std::int32_t room) {
        ChangeWallet(miraId, [=](TradePacketParameter& wallet) { wallet.bagQuota = room; });
    };
    const auto setLevel = [this](std::int32_t level) {
        Change(tomId, tradedSword, [=](ItemDataPacketParameter& sword) { sword.buildup = level; });
    };
    const auto lock = [this](bool locked) {
        Change(tomId, tradedSword, [=](ItemDataPacketParameter& sword) { sword.Locked = locked; });
    };
    // Each case breaks one condition by a narrow margin. Mira has 2 apples instead of the offered
    // 3, or 39 gold instead of 40. Tom's gold would exceed the maximum by one: max - 39 + 40. With
    // room for 4, Mira's bag is full, as she keeps two of her apples and the sword would be a
    // fifth entry. The last two cases alter the offered sword itself.
    const struct {
        const char* what;
        std::function<void()> change, restore;
        DealingCancelResponse why;
    } cases[] = {
        {"eaten", [=] { useApples(2); }, [=] { useApples(5); }, DealingCancelResponse::DontHaveItem},
        {"spent", [=, this] { setGold(miraId, 39); }, [=, this] { setGold(miraId, 1000); },
         DealingCancelResponse::DontHaveGold},
        {"too rich", [=, this] { setGold(tomId, std::numeric_limits<std::int32_t>::max() - 39); },
         [=, this] { setGold(tomId, 1000); }, DealingCancelResponse::GoldIsFull},
        {"full bag", [=] { setRoom(4); }, [=] { setRoom(100); }, DealingCancelResponse::BagIsFull},
        {"another sword", [=] { setLevel(3); }, [=] { setLevel(1); }, DealingCancelResponse::DontHaveItem},
        {"locked", [=] { lock(true); }, [=] { lock(false); }, DealingCancelResponse::DontHaveItem},
    };
    for (const auto& [what, change, restore, why] : cases) {
        // All offers and Mira's confirmation are in before the change, so Tom's confirmation is
        // the step that has to detect it.
        Play(allSteps - 1);
        change();
        // Counted after the change, because the change itself alters the goods in some cases.
        const Goods miras = Count(miraId), toms = Count(tomId);
        Agree(*tom, State::ExecuteButton);
        EXPECT_EQ(Count(miraId), miras) << what;
        EXPECT_EQ(Count(tomId), toms) << what;
        for (FieldPlayer* const player : {&*mira, &*tom})
            EXPECT_EQ(player->Receive<DealingStateEvent>().back().CancelResponse, why) << what;
        // Undoes the change, so that the next case fails for its own reason alone.
        restore();
    }
    // With everything restored, the same trade succeeds. The failures leave neither a pending
    // trade nor a cooldown behind.
    Play(allSteps);
    EXPECT_EQ(Count(miraId).at(tradedSword), 2);
}

TEST_F(Dealings, RejectItemsThatCannotBeTraded) {
    const std::int64_t tomsSword = Find(tomId, tradedSword).itemUniqueId;
    // Refers to Mira's stack of two cores from a slot of her sword. One core is thereby in use, so
    // she can offer neither the sword nor both cores.
    Change(miraId, tradedSword, [this](ItemDataPacketParameter& sword) {
        sword.Slot.emplace().emplace_back().JewelUID = Find(miraId, tradedCore).itemUniqueId;
    });
    const auto make = [this](std::int32_t itemId, std::int32_t count) {
        DealingItemDataPacketParameter goods;
        goods.itemUniqueId = Find(miraId, itemId).itemUniqueId;
        goods.itemStack = count;
        return goods;
    };
    // Tom's sword, which Mira tries to offer as her own.
    DealingItemDataPacketParameter foreign;
    foreign.itemUniqueId = tomsSword;
    foreign.itemStack = 1;
    // The limits come from Mira's five apples and 1000 gold. Two entries of 3 apples would each be
    // fine, but together they ask for 6, so the server has to add up entries of the same stack.
    const struct {
        std::vector<DealingItemDataPacketParameter> items;
        std::int32_t gold, gem;
        DealingResponse why;
    } cases[] = {
        {{make(keepsake, 1)}, 0, 0, DealingResponse::DontHaveItem},
        {{make(tradedApple, 6)}, 0, 0, DealingResponse::DontHaveItem},
        {{make(tradedApple, -1)}, 0, 0, DealingResponse::DontHaveItem},
        {{make(tradedApple, 3), make(tradedApple, 3)}, 0, 0, DealingResponse::DontHaveItem},
        {{make(tradedSword, 1)}, 0, 0, DealingResponse::DontHaveItem}, // the sword contains a core
        {{make(tradedCore, 2)}, 0, 0, DealingResponse::DontHaveItem},  // one of the two cores is set in the sword
        {{foreign}, 0, 0, DealingResponse::DontHaveItem},
        {{}, 1001, 0, DealingResponse::DontHaveGold},
        {{}, -5, 0, DealingResponse::DontHaveGold},
        {{}, 0, 1, DealingResponse::UndefinedError},
    };
    // Now it is Mira's turn to offer. A refused offer doesn't end the trade, so all cases run in
    // the same one.
    Play(2);
    for (const auto& [items, gold, gem, why] : cases) {
        DealingTradePacketParameter2 offer;
        offer.itemDatas = items;
        offer.gold = gold;
        offer.gem = gem;
        mira->requests.SendDealingItemChoice(dealing, offer);
        EXPECT_EQ(mira->Receive<DealingRefusalEvent>().at(0).response, why) << &items - &cases[0].items;
    }
    Offer(*tom, tomId, tradedApple, 1, 0); // Tom can't offer anything before his turn
    EXPECT_EQ(tom->Receive<DealingRefusalEvent>().at(0).response, DealingResponse::ImpossibleInThisState);
    Agree(*tom, State::ExecuteButton);
    EXPECT_EQ(tom->Receive<DealingRefusalEvent>().at(0).response, DealingResponse::ImpossibleInThisState);

    // Four requests but three refusals, as cancelling gets none. Mira is still in a trade at
    // first; after cancelling it, she asks herself and then an unknown ID, and both count as
    // missing partners.
    mira->requests.SendDealingStart(tomId);
    mira->requests.SendDealingProgress(0, State::Cancel);
    mira->requests.SendDealingStart(miraId);
    mira->requests.SendDealingStart(987'654);
    const auto refused = mira->Receive<DealingRefusalEvent>();
    ASSERT_EQ(refused.size(), 3u);
    EXPECT_EQ(refused[0].response, DealingResponse::MyNotAvailable);
    EXPECT_EQ(refused[1].response, DealingResponse::PartnerIsNotExisting);
    EXPECT_EQ(refused[2].response, DealingResponse::PartnerIsNotExisting);
    tom->requests.SendCommunityContactBlockBlock(miraId);
    // The block has to be in place before Mira asks over her own connection.
    tom->Finish();
    mira->requests.SendDealingStart(tomId);
    EXPECT_EQ(mira->Receive<DealingRefusalEvent>().at(0).response, DealingResponse::TargetBlocked);
    EXPECT_EQ(Count(tomId), first);
}

} // namespace
} // namespace game
