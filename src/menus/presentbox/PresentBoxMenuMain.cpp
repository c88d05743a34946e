/*
 * Requests presents from the server, turns them into rows for BoxMenu and receives the chosen
 * ones. The present box in the user data sits in between: a server response is stored there first,
 * and ShowPresents builds the rows from it. The network version decides whether pages, filters and
 * sorting are left to the server or the client shows what it already has. Receiving is a chain in
 * which each successful response removes the first chosen present and sends the request for the
 * next. If anything was received, closing the menu asks for the number of remaining presents.
 */
#include "menus/presentbox/PresentBoxMenuMain.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PresentBoxMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"

#include <algorithm>

namespace game {
namespace {

using Version = NetworkVersionConstant;
using PresentBoxNo = PresentBoxMsgNo;

std::string GetPresentDate(std::int32_t date) { // date: a number such as 20240305
    // For 20240305, the year is 20240305 / 10000 = 2024, the month 202403 % 100 = 3 and the day
    // 20240305 % 100 = 5.
    return TextUtil::GetTimeStringYMD(date / 10000, date / 100 % 100, date % 100);
}

} // namespace

// Called here because virtual calls made from a base class destructor no longer reach this class.
PresentBoxMenuMain::~PresentBoxMenuMain() { Destroy(); }

void PresentBoxMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void PresentBoxMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    // Restores the order that RequestPage saved. This must happen before BoxMenu::Start, so that
    // the first page is already requested in that order.
    _sortType = fieldContext.saveData->presentBoxSortType;
    BoxMenu::Start(fieldContext, control);
}

bool PresentBoxMenuMain::IsVersionLater(std::int32_t version) const {
    return GetFieldContext().gameConfigData->IsNetworkVersionLater(version);
}

// Returns false while the client waits for the number of remaining presents, which the present box and the web shop can
// request when they close.
bool PresentBoxMenuMain::IsReady() { return !GetFieldContext().onlyPresentBoxReload; }

std::int32_t PresentBoxMenuMain::GetTitle() const { return PresentBoxNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_TITLE; }
// ShowPresents also uses this to choose between the filtered and the full number of presents.
bool PresentBoxMenuMain::CanFilter() const { return IsVersionLater(Version::LoginBounusAddFilterVer); }

void PresentBoxMenuMain::CreateFilterText(LegacyUISortFilterItem& popup) const {
    // This must be the same version check as in RequestPage: the filters that the popup offers
    // have to fit the form in which they are sent.
    if (IsVersionLater(Version::ItemPresentBoxFilterParameterVer))
        BoxMenu::CreateFilterText(popup);
    else
        popup.CreateWarehouseFilterText(*GetFieldContext().gameConfigData);
}

// Presents

void PresentBoxMenuMain::RequestPage(const Page& page) {
    const FieldContext& context = GetFieldContext();
    // Saved with each request, so a new order is remembered as soon as it is used.
    context.saveData->presentBoxSortType = _sortType;
    // Nothing is sent in this case. The rows are shown at once, and the range in `page` is
    // ignored.
    if (!IsVersionLater(Version::NewPresentBoxVer)) // older servers send all presents at login
        return ShowPresents();
    if (IsVersionLater(Version::ItemPresentBoxFilterParameterVer))
        return context.sendBuffer->SendItemPresentBoxPage(page.startIndex, page.endIndex, page.sort,
                                                          ItemWarehouse::FilterListToFilterParam(_filterList));
    // Servers between the two versions take the filter as four separate masks instead of one
    // parameter.
    const ItemWarehouse::FilterMasks masks = ItemWarehouse::FilterListToFilterMask(_filterList);
    context.sendBuffer->SendItemPresentBoxPage(page.startIndex, page.endIndex, page.sort, masks[1], masks[2], masks[3],
                                               masks[4]);
}

void PresentBoxMenuMain::ShowPresents() {
    const PresentBox& box = GetFieldContext().userData->presentBox;
    std::vector<Row> rows;
    for (std::int32_t i = 0; i < box.GetItemCount(); ++i)
        rows.push_back(MakeRow(*box.GetByIndex(i)));
    // Without a total from the server, the presents held by the client are counted: with a maximum
    // of 0 and 7 presents in the box, `all` is 7.
    const std::int32_t all = box.GetMaxItemCount() != 0 ? box.GetMaxItemCount() : box.GetItemCount();
    // `count` determines the pages, while the text shows `all`. If 12 of 130 presents match the
    // filter, there are pages for 12, but the text says 130.
    std::int32_t count = CanFilter() ? box.GetFilterdMaxItemCount() : all;
    if (!IsVersionLater(Version::NewPresentBoxVer)) {
        // Sort expects the order of receipt, so the rows must come straight from the box, as they
        // do here.
        UIPresentBoxItemSort::Sort(rows, _sortType);
        count = 0; // older servers have only one page
    }
    ShowPage(std::move(rows), count, std::to_string(all));
}

PresentBoxMenuMain::Row PresentBoxMenuMain::MakeRow(const LoginBonusParameter& present) const {
    const FieldContext& context = GetFieldContext();
    const LoginBonusCatalogParameter& contents = present.Contents;
    TradeData tradeData;
    TradeDataUtil::SetTradeData(tradeData, contents);
    // The constructor derives title, amount and icon from the contents. The lines below replace
    // some of these, so they have to come after it.
    Row row(present.BoxId, std::move(tradeData), context);
    // A title given to the present takes precedence over the name of its contents.
    if (!contents.Title.empty())
        row.title = contents.Title;
    row.message = contents.Message;
    // Without a message of its own, the present shows the item's explanation, and a core for an
    // equipment slot also shows its passive effect. Money without a message keeps an empty text.
    if (row.message.empty() && row.itemData)
        row.message =
            row.itemData->IsEquipSlotCore()
                ? TextUtil::Replace(context.messageResource->fieldMessage.GetMessage(
                                        FieldMsgNo::FIELD_MSG_MENU_ITEM_EXPLANATION_AND_PASSIVE),
                                    row.itemData->explanation,
                                    TextUtil::GetCorePassiveName(*row.itemData, contents.BuildUp,
                                                                 *context.messageResource, *context.masterDatas))
                : row.itemData->explanation;
    // This relies on the order of the enumerators: each type below Compensation is treated as a
    // login bonus.
    if (present.BonusType < LoginBonusType::Compensation) // a login bonus counts as one present, whatever it contains
        row.displayStack = 1;
    constexpr std::int32_t firstDate = 10000; // smaller numbers are the day of a login bonus
    // A value of 5 is the fifth day and leaves rewardTime empty, while 20240305 is shown as a
    // date.
    if (contents.DaysCount >= firstDate)
        row.rewardTime = TextUtil::Replace(GetText(PresentBoxNo::PRESENT_BOX_MENU_MSG_REWARD_TIME),
                                           GetPresentDate(contents.DaysCount));
    row.limitTime = GetText(PresentBoxNo::PRESENT_BOX_MENU_MSG_NO_LIMIT);
    return row;
}

// Receiving presents

bool PresentBoxMenuMain::CanReceive(const Row& row) const {
    const FieldContext& context = GetFieldContext();
    const ItemBag& bag = context.userData->inventory.bag;
    // Money takes no slot, and a stackable item that the bag already holds needs no new one.
    // Anything else needs enough blank slots: an item that takes 2 can't be received with 1 left.
    return !row.itemData || (row.itemData->IsStack() && bag.GetItemDataByMstId(row.itemData->id)) ||
           bag.GetBlankSlotNum(*context.masterDatas) >= row.itemData->bagSlotConsumption;
}

void PresentBoxMenuMain::SendReceive() {
    // Requests only the first chosen present, so at least one must be chosen. The response handler
    // sends the others.
    const std::int64_t boxId = GetUseItems().front().boxId;
    // The amount comes from the box and not from the row, whose displayStack is 1 for a login
    // bonus even if it contains more.
    const LoginBonusParameter* const present = GetFieldContext().userData->presentBox.GetById(boxId);
    GetFieldContext().sendBuffer->SendRecieveDeliveryReq(boxId, present ? present->Contents.ItemStack : 0);
}

void PresentBoxMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&PresentBoxMenuMain::OnRecvDeliveryBoxEvent,
            &PresentBoxMenuMain::OnRecvInventoryUpdateEventForRecieveDelivery>(event);
}

void PresentBoxMenuMain::OnRecvDeliveryBoxEvent(const ReferenceDeliveryBoxEvent& event) {
    // The box must be updated first, since ShowPresents reads the rows and the counts from it.
    GetFieldContext().userData->presentBox.FromPacket(event);
    ShowPresents();
}

void PresentBoxMenuMain::OnRecvInventoryUpdateEventForRecieveDelivery(const InventoryUpdateEvent& event) {
    using Code = InventoryUpdateResponseCode;
    std::vector<Row>& presents = GetUseItems();
    // The inventory can also change for other reasons. With no chosen presents, the event isn't an
    // answer to this menu.
    if (presents.empty())
        return;
    const Message& field = GetFieldContext().messageResource->fieldMessage;
    switch (event.responseCode) {
        case Code::Success:
            ++_receivingCount;
            // Needs the ID of the first chosen present, so it must run before that is erased.
            GetFieldContext().userData->presentBox.RemoveItem(presents.front().boxId);
            presents.erase(presents.begin());
            if (presents.empty())
                return EndReceiving();
            // Checks the next present before asking for it. If three are chosen and only two fit,
            // the second success finds no room for the third and ends with the message for a full
            // bag, without another request.
            if (CanReceive(presents.front()))
                return SendReceive();
            [[fallthrough]];
        case Code::BagIsFull:
            return EndReceiving(field.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL));
        case Code::AlreadyHaveItemGroupId:
            return EndReceiving(field.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_ALREADY_HAVE_ITEM_GROUP_ID));
        default:
            return EndReceiving(GetText(PresentBoxNo::PRESENT_BOX_MENU_MSG_FAILED_GET_ITEM));
    }
}

void PresentBoxMenuMain::StartCloseAnimation() {
    BoxMenu::StartCloseAnimation();
    // If nothing was received, the number of presents is unchanged and needs no request.
    if (_receivingCount == 0)
        return;
    // From here on, IsReady returns false until the response has arrived, so the menu can't open
    // with an outdated number.
    GetFieldContext().field->fieldContext.onlyPresentBoxReload = true; // reset when the number of presents arrives
    GetFieldContext().sendBuffer->SendReferenceDeliveryBoxReq();
}

} // namespace game
