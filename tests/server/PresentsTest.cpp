/*
 * Puts presents into a player's box, takes them out by request and checks what reaches the bag and
 * the wallet; the last test does the same with surprises that an item sends to other players. The
 * constructor fills the item table before mira logs in. Send returns the ID that Take needs, and
 * the tests also read the box itself to see whether a present is gone or still waiting.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/social/FriendMessages.h"
#include "server/ServiceFixture.h"

namespace game {
namespace {

// Takes presents from the box, and surprises from other players.
class Presents : public ServiceFixture {
protected:
    using Result = InventoryUpdateResponseCode;

    // The name has to be that of the shelf which SendPresent fills, as Send finds the new
    // present's ID here.
    static constexpr server::Shelf<LoginBonusParameter> box{"presents"};
    static constexpr std::int32_t cookie = 1, coat = 2, confetti = 3;

    Presents() {
        for (const std::int32_t id : {cookie, coat, confetti}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags =
                static_cast<int>(ItemFlag::UseEnabled) | (id == coat ? 0 : static_cast<int>(ItemFlag::StackEnabled));
        }
        // The loop ends with the confetti, so back() is its record. Whoever receives the surprise
        // gets a cookie.
        world.tables.masterItemData->records.back().itemEffects[0] = {
            {}, CommandEffectType::FieldRandomItemPresent, cookie, 0};
        mira = &LogIn("mira");
    }
    // The newest present is taken to be the one with the highest ID. Something must have landed in
    // the box, as an empty one has no last entry; goods that are split into several presents yield
    // only the last ID.
    std::int32_t Send(const TradePacketParameter& goods) { // returns the ID in the box
        server::SendPresent(*mira, goods);
        return static_cast<std::int32_t>(mira->GetAll(box).rbegin()->first);
    }
    std::int32_t SendItem(std::int32_t itemId, std::int32_t count) {
        TradePacketParameter goods;
        ItemDataPacketParameter& item = goods.itemDatas.emplace_back();
        item.itemId = itemId;
        item.itemStack = count;
        // These two values are looked for in the bag later, to see that a present keeps them.
        item.buildup = 3;
        item.LimitBreak = 1;
        return Send(goods);
    }
    Result Take(std::int32_t present, std::int32_t count, bool asStone = false) {
        RecieveDeliveryReq request;
        request.BoxId = present;
        request.Quantity = count;
        request.ConvertKariGold = asStone;
        return Ask<InventoryUpdateEvent>(*mira, request).responseCode;
    }

    server::Player* mira = nullptr;
};

TEST_F(Presents, AreTakenWholeAndOnce) {
    const std::int32_t cookies = SendItem(cookie, 5), dress = SendItem(coat, 1), others = SendItem(cookie, 4);
    TradePacketParameter money;
    money.gem = 20;
    const std::int32_t gems = Send(money);
    // The quantity has to be that of the whole present: 3 of 5 cookies are refused, and the
    // present stays for the next try.
    EXPECT_EQ(Take(cookies, 3), Result::InvalidQuantity);
    EXPECT_EQ(Take(cookies, 5), Result::Success);
    EXPECT_EQ(Take(cookies, 5), Result::InvalidId);
    EXPECT_EQ(Take(dress, 1), Result::Success);
    EXPECT_EQ(Count(*mira), (Amounts{{cookie, 5}, {coat, 1}}));
    for (const auto& [id, item] : mira->GetAll(server::bagShelf)) {
        EXPECT_EQ(item.buildup, 3);
        EXPECT_EQ(item.LimitBreak, 1);
    }
    EXPECT_EQ(Take(gems, 1, true), Result::InvalidId); // only items can be taken as an ether stone
    EXPECT_EQ(Take(gems, 0), Result::Success);
    // Four cookies become one stone, and the quantity sent is 1, not 4. The bag keeps the 5
    // cookies it had.
    EXPECT_EQ(Take(others, 1, true), Result::Success);
    const TradePacketParameter wallet = mira->Get(server::walletShelf);
    EXPECT_EQ(wallet.gem, 20);
    EXPECT_EQ(wallet.kariGold, 1);
    EXPECT_EQ(Count(*mira)[cookie], 5);
    EXPECT_TRUE(mira->GetAll(box).empty());

    // The stack of cookies and the first coat fill both places, and a coat can't join a stack.
    ChangeWallet(*mira, [](TradePacketParameter& full) { full.bagQuota = 2; });
    const std::int32_t second = SendItem(coat, 1);
    EXPECT_EQ(Take(second, 1), Result::BagIsFull);
    EXPECT_TRUE(mira->GetAll(box).contains(second));
}

TEST_F(Presents, KeepMoneyAndGiveTheRestAtOnce) {
    TradePacketParameter goods;
    // Each kind has its own amount, so a mix-up of two kinds would show. Like points and bag
    // places reach the wallet at once; the other four become one present each, hence the 4 in the
    // notice.
    goods.gold = 1;
    goods.gem = 2;
    goods.kariGold = 3;
    goods.casinoMedal = 4;
    goods.likePoint = 5;
    goods.bagQuota = 6;
    const TradePacketParameter before = mira->Get(server::walletShelf);
    Send(goods);
    TradePacketParameter wallet = mira->Get(server::walletShelf);
    EXPECT_EQ(wallet.gold, before.gold);
    EXPECT_EQ(wallet.likePoint, before.likePoint + 5);
    EXPECT_EQ(wallet.bagQuota, before.bagQuota + 6);
    EXPECT_EQ(Receive<NumberDeliveryBoxEvent>(*mira).back().Number, 4);
    for (const auto& [id, present] : mira->GetAll(box))
        EXPECT_EQ(Take(static_cast<std::int32_t>(id), 0), Result::Success);
    wallet = mira->Get(server::walletShelf);
    EXPECT_EQ(wallet.gold, before.gold + 1);
    EXPECT_EQ(wallet.gem, before.gem + 2);
    EXPECT_EQ(wallet.kariGold, before.kariGold + 3);
    EXPECT_EQ(wallet.casinoMedal, before.casinoMedal + 4);
}

TEST_F(Presents, SurpriseOthersOnce) {
    InventoryUpdateReq use;
    use.tradeType = TradeType::ItemUse;
    use.itemUniqueId = Give(*mira, confetti, 3);
    EXPECT_EQ(Ask<InventoryUpdateEvent>(*mira, use).responseCode, Result::ForbiddenUseItem); // nobody is there
    server::Player &tom = LogIn("tom"), &ann = LogIn("ann");
    CommunityContactBlockReq block;
    // Ann blocks mira, so neither of the two surprises may reach her.
    block.TargetCharacterIds = {mira->id};
    block.Operation = CommunityContactBlockOperationCode::Block;
    Ask(ann, block);
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(Ask<InventoryUpdateEvent>(*mira, use).responseCode, Result::Success);
    EXPECT_TRUE(Receive<SurpriseItemPresentInfoEvent>(ann).empty());
    EXPECT_EQ(Receive<SurpriseItemPresentInfoEvent>(tom).size(), 2u);
    EXPECT_TRUE(Receive<SurpriseItemPresentInfoEvent>(*mira).empty());
    // The request names no surprise, so the server picks one of those that wait. Two were sent:
    // two takes succeed and the third finds nothing.
    const auto take = [&] { return Ask<InventoryUpdateEvent>(tom, GetSurpriseItemPresentReq()).responseCode; };
    EXPECT_EQ(take(), Result::Success);
    tom.EnterField(); // the other one is shown again on the next map
    // Receive has already handed over the first two notices, so this counts only the one that came
    // with the new map.
    EXPECT_EQ(Receive<SurpriseItemPresentInfoEvent>(tom).size(), 1u);
    EXPECT_EQ(take(), Result::Success);
    EXPECT_EQ(take(), Result::InvalidId);
    tom.EnterField();
    EXPECT_TRUE(Receive<SurpriseItemPresentInfoEvent>(tom).empty());
    EXPECT_EQ(Count(tom), (Amounts{{cookie, 2}}));
}

} // namespace
} // namespace game
