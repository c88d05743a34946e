/*
 * Queues requests for housing, the player market, shops and gacha. Methods call Add to create a
 * message and fill it through the returned reference, while a few convenience methods forward to a
 * fuller one with zeros for the missing arguments. Several market actions come as a pair, a first
 * request and a matching Fix request, and the caller must send them in that order. Room creation
 * and gacha draws choose among message types by network version, and some housing numbers are
 * narrowed to a byte before they are sent.
 */
#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/shop/BoxGachaMessages.h"
#include "net/message/shop/GachaMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/social/CommunityMessages.h"

namespace game {

void NetworkCommandBuffer::SendHousingRoomsDataReq() { Add<HousingRoomsDataReq>(); }

// Takes the room by value, so the adjustments made for the version affect this copy and not the
// caller's data.
void NetworkCommandBuffer::SendHousingCreateRoom(HousingEditRoomParameter editRoom, std::int32_t divPacketNum) {
    // Must run before the room is moved into a message, since afterwards editRoom no longer holds
    // its contents. Here gameConfigData is a pointer and not a parameter, so it has to be set
    // before this method is called.
    editRoom.FitVersion(*gameConfigData);
    if (gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::HousingConsistentFixEdit)) {
        auto& request = Add<HousingCreateRoomWithFixEditReq>();
        request.CreateRoom = std::move(editRoom);
        // The count is cut to a byte, so it must not exceed 255: 256 would be sent as 0. In the
        // other branch divPacketNum is not sent at all.
        request.FixEditPacketNum = static_cast<std::uint8_t>(divPacketNum);
    } else {
        Add<HousingCreateRoomReq>().CreateRoom = std::move(editRoom);
    }
}

void NetworkCommandBuffer::SendHousingDeleteRoom(std::int32_t roomId) { Add<HousingDeleteRoomReq>().RoomId = roomId; }

// Names two places in the house, each as a floor and a number. The four values are narrowed to a
// byte, so they must lie in 0 to 255.
void NetworkCommandBuffer::SendHousingReplaceRoom(std::int32_t floor1, std::int32_t number1, std::int32_t floor2,
                                                  std::int32_t number2) {
    auto& request = Add<HousingReplaceRoomReq>();
    request.Floor1 = static_cast<std::uint8_t>(floor1);
    request.Number1 = static_cast<std::uint8_t>(number1);
    request.Floor2 = static_cast<std::uint8_t>(floor2);
    request.Number2 = static_cast<std::uint8_t>(number2);
}

// Sends removals and edits in one message, with the score as the total for the room. The score is
// taken from the caller and not worked out from the lists.
void NetworkCommandBuffer::SendHousingFixEditRoom(std::vector<std::int32_t> removeList,
                                                  std::vector<HousingEditObjectParameter> editList,
                                                  std::int32_t score) {
    auto& request = Add<HousingFixEditRoomReq>();
    request.ObjPosNumbers = std::move(removeList);
    request.SetEditDatas = std::move(editList);
    request.TotalHousingPoint = score;
}

void NetworkCommandBuffer::SendHousingItemListReq() { Add<HousingItemListReq>(); }

void NetworkCommandBuffer::SendHousingFlagUnLock(std::int32_t unlockId) {
    Add<HousingFlagUnLockReq>().UnLockMstId = unlockId;
}

void NetworkCommandBuffer::SendTryEnterHouseRoom(std::int32_t characterId, std::int32_t roomId, std::int32_t portalId) {
    auto& request = Add<TryEnterHouseRoomReq>();
    request.CharacterId = characterId;
    request.RoomId = roomId;
    request.PortalId = portalId;
}

void NetworkCommandBuffer::SendEnterRoom() { Add<EnterRoomReq>(); }

// requestNum is narrowed to a byte, so no more than 255 rooms can be asked for in one request.
void NetworkCommandBuffer::SendSearchRoomList(SearchRoomListCategory category, std::int32_t requestNum) {
    auto& request = Add<SearchRoomListReq>();
    request.Category = category;
    request.RequestNum = static_cast<std::uint8_t>(requestNum);
}

// Uses the general like message, which can address different kinds of target. TargetType is what
// makes the id count as a room, so it must be set along with it.
void NetworkCommandBuffer::SendHousingLike(std::int32_t roomId) {
    auto& request = Add<LikeWithTargetReq>();
    request.DestinationObjectId = roomId;
    request.TargetType = LikeTargetType::Housing;
}

// One message both adds and removes a favorite, depending on isFavorite. The favorite is stored by
// character id, whereas a like is given to a room id.
void NetworkCommandBuffer::SendHousingFavorite(std::int32_t characterId, bool isFavorite) {
    auto& request = Add<HousingFavoriteReq>();
    request.CharacterId = characterId;
    request.IsFavorite = isFavorite;
}

void NetworkCommandBuffer::SendMarketAccess(std::int32_t npcID) { Add<BazarAccessReq>().NpcId = npcID; }

void NetworkCommandBuffer::SendMarketPersonalExhibition() { Add<BazarPersonalExhibitionReq>(); }

// Asks for one section of the results, given by a start and a maximum number. Both go out
// unchanged, so stepping through further sections is up to the caller.
void NetworkCommandBuffer::SendMarketSearchItem(std::int32_t itemMaster, SortCategoryParameter sort,
                                                std::int32_t startNum, std::int32_t maxNum) {
    auto& request = Add<BazarSearchItemReq>();
    request.ItemMasterID = itemMaster;
    request.Sort = sort;
    request.StartNum = startNum;
    request.MaxNum = maxNum;
}

void NetworkCommandBuffer::SendMarketTradeInPrice(std::vector<std::int32_t> itemIDs) {
    Add<BazarTradeInPriceReq>().ItemMstIds = std::move(itemIDs);
}

// Trades in one item through the two single-item fields and leaves tradeItems as constructed. The
// overload below does the reverse, so a message uses one form or the other.
void NetworkCommandBuffer::SendMarketTradeIn(std::int64_t uniqueID, std::int32_t num) {
    auto& request = Add<BazarTradeInReq>();
    request.uniqueItemId = uniqueID;
    request.itemNum = num;
}

void NetworkCommandBuffer::SendMarketTradeIn(std::vector<ItemUniqueIdWithStackParameter> tradeInItems) {
    Add<BazarTradeInReq>().tradeItems = std::move(tradeInItems);
}

// Carries no item ids or amounts; those are named only in SendMarketTradeIn, which has to come
// first.
void NetworkCommandBuffer::SendMarketTradeInFix() { Add<BazarTradeInFixReq>(); }

// Offers a stack at a price. arrowKariGold says whether payment in that currency is accepted and
// is passed on as a plain flag.
void NetworkCommandBuffer::SendMarketExhibitItem(std::int64_t uniqueID, std::int32_t stack, std::int32_t price,
                                                 bool arrowKariGold) {
    auto& request = Add<BazarExhibitItemReq>();
    request.ItemUniqueID = uniqueID;
    request.ItemStack = stack;
    request.Price = price;
    request.ArrowPayInKariGold = arrowKariGold;
}

void NetworkCommandBuffer::SendMarketExhibitFix() { Add<BazarExhibitItemFixReq>(); }

void NetworkCommandBuffer::SendMarketCollectSoldPrice(std::int64_t exhibitID) {
    Add<BazarCollectSoldPriceReq>().ExhibitID = exhibitID;
}

void NetworkCommandBuffer::SendMarketCollectSoldPriceFix() { Add<BazarCollectSoldPriceFixReq>(); }

// Includes the remaining time as the player saw it, so pass the value that was on screen and not a
// freshly computed one.
void NetworkCommandBuffer::SendMarketExhibitCancel(std::int64_t exhibitID, std::int32_t remainingMinute) {
    auto& request = Add<BazarExhibitCancelReq>();
    request.ExhibitID = exhibitID;
    request.PlayerSawRemainingTime = remainingMinute;
}

void NetworkCommandBuffer::SendMarketExhibitCancelFix() { Add<BazarExhibitCancelFixReq>(); }

void NetworkCommandBuffer::SendMarketBuy(std::int64_t exhibitID) { Add<BazarExhibitBuyReq>().ExhibitID = exhibitID; }

// Repeats the exhibit id, unlike the other Fix requests, which are sent empty. It should be the id
// given to SendMarketBuy.
void NetworkCommandBuffer::SendMarketBuyFix(std::int64_t exhibitID) {
    Add<BazarExhibitBuyFixReq>().ExhibitID = exhibitID;
}

void NetworkCommandBuffer::SendReferenceThirdCurrencyShop() { Add<ReferenceThirdCurrencyShopReq>(); }

// Leaves TradeNum at its initial value. Use SendBuyThirdCurrencyShopWithStack to state how many to
// buy.
void NetworkCommandBuffer::SendBuyThirdCurrencyShop(std::int32_t productId) {
    Add<BuyThirdCurrencyShopReq>().ProductId = productId;
}

void NetworkCommandBuffer::SendBuyThirdCurrencyShopWithStack(std::int32_t productId, std::int32_t tradeNum) {
    auto& request = Add<BuyThirdCurrencyShopReq>();
    request.ProductId = productId;
    request.TradeNum = tradeNum;
}

// Purchase without a campaign: forwards with a campaign id of 0, so the message is built in one
// place only.
void NetworkCommandBuffer::SendTryBuyStore(std::int32_t productId, std::string authToken) {
    SendTryBuyStoreCampain(productId, std::move(authToken), 0);
}

// The campaign id is sent in the field called DiscountId. The token is attached with no version
// check.
void NetworkCommandBuffer::SendTryBuyStoreCampain(std::int32_t productId, std::string authToken,
                                                  std::int32_t campainId) {
    auto& request = Add<BuyStoreReq>();
    request.ProductId = productId;
    request.DiscountId = campainId;
    request.Identifier = std::move(authToken);
}

void NetworkCommandBuffer::SendGachaList() { Add<GachaListReq>(); }

void NetworkCommandBuffer::SendGachaExec(std::int64_t ticketId, std::int32_t gachaId, std::int32_t gachaRotationId,
                                         const GameConfigData& gameConfigData) {
    // The checks run from the newest version down. A client new enough for GachaExecReq3 would
    // pass the second check as well, so testing in the other order would pick GachaExecReq2 and
    // lose the rotation id.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::CostOfGachaVer)) {
        auto& request = Add<GachaExecReq3>();
        request.itemUniqueId = ticketId;
        request.GachaId = gachaId;
        request.GachaRotationId = gachaRotationId;
    } else if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::ZephDodadezGachaVer)) {
        auto& request = Add<GachaExecReq2>();
        request.itemUniqueId = ticketId;
        request.GachaId = gachaId;
    } else {
        // The oldest form knows only the ticket, so gachaId and gachaRotationId are dropped.
        Add<GachaExecReq>().itemUniqueId = ticketId;
    }
}

// Plain purchase expressed as a step up purchase with both group ids 0. discountId comes last in
// both methods, after the two zeros, and since these are all int32_t a wrong order would not be
// caught by the compiler.
void NetworkCommandBuffer::SendBuyGacha(std::int32_t gachaId, std::int32_t gachaSetId, std::string authToken,
                                        std::int32_t discountId) {
    SendBuyStepUpGacha(gachaId, gachaSetId, std::move(authToken), 0, 0, discountId);
}

void NetworkCommandBuffer::SendBuyStepUpGacha(std::int32_t gachaId, std::int32_t gachaSetId, std::string authToken,
                                              std::int32_t groupGachaId, std::int32_t siteGroupGachaId,
                                              std::int32_t discountId) {
    auto& request = Add<BuyGachaReq>();
    request.GachaId = gachaId;
    request.GachaSetId = gachaSetId;
    // Fixed to the paid type, so SendBuyGacha gets it too. The free draw has its own method and
    // does not pass through here.
    request.RevolvingType = GachaRevolvingType::gacha_purchase;
    request.DiscountId = discountId;
    request.GroupGId = groupGachaId;
    request.SiteGroupGId = siteGroupGachaId;
    request.Identifier = std::move(authToken);
}

// Uses the same message as a purchase but marks it as the daily free draw. The group ids are left
// as constructed, and the token is still required.
void NetworkCommandBuffer::SendFreeGacha(std::int32_t gachaId, std::int32_t gachaSetId, std::string authToken,
                                         std::int32_t discountId) {
    auto& request = Add<BuyGachaReq>();
    request.GachaId = gachaId;
    request.GachaSetId = gachaSetId;
    request.RevolvingType = GachaRevolvingType::gacha_daily_free;
    request.DiscountId = discountId;
    request.Identifier = std::move(authToken);
}

void NetworkCommandBuffer::SendBoxGachaItemList(std::int32_t boxGachaId) {
    Add<BoxGachaItemListReq>().BoxGachaId = boxGachaId;
}

// Draws orderCount times from one box in a single request. The count is not checked against what
// is left in the box.
void NetworkCommandBuffer::SendBoxGachaItemGet(std::int32_t boxGachaId, std::int32_t orderCount) {
    auto& request = Add<BoxGachaItemGetReq>();
    request.BoxGachaId = boxGachaId;
    request.OrderCount = orderCount;
}

void NetworkCommandBuffer::SendBoxGachaReset(std::int32_t boxGachaId) {
    Add<BoxGachaResetReq>().BoxGachaId = boxGachaId;
}

void NetworkCommandBuffer::SendNpcShopCharge(std::int32_t shopId) { Add<NpcShopChargeReq>().ShopID = shopId; }

} // namespace game
