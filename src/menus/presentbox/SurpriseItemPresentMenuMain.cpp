/*
 * Leads the player through one present as a sequence of dialogs: the announcement, the contents,
 * then the request to the server and its response. Each dialog's callback starts the next step.
 * _isWaiting marks the time between request and response, and _isOver asks Update to close the
 * menu. The dialog exists from Start to Destroy, and its absence is what IsFinished reports.
 */
#include "menus/presentbox/SurpriseItemPresentMenuMain.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/info/SurpriseItemPresentList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {

using SurpriseNo = FieldMsgNo;

SurpriseItemPresentMenuMain::~SurpriseItemPresentMenuMain() { Destroy(); }

// `presents` must not be empty, because its first entry is used without a check. The list and the
// context are kept as pointers and must outlive the menu.
void SurpriseItemPresentMenuMain::Start(SurpriseItemPresentList& presents, const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    _surpriseItemPresentList = &presents;
    _dialog.emplace(fieldContext);
    // The callback below holds its own copy of this handle, since it runs after Start has
    // returned.
    const SurpriseItemPresentList::Present present = presents.GetTop();
    _dialog->ShowMessage(fieldContext.messageResource->fieldMessage.GetMessage(
                             SurpriseNo::SURPRISE_ITEM_PRESENT_MENU_MSG_PRESENT_ALERT_TITLE),
                         CreateText(*present), [this, present] { ShowContents(*present); });
}

void SurpriseItemPresentMenuMain::Destroy() {
    // Hides the icon only if Take has shown it and no response has come yet. The exchange also
    // lets Destroy run twice, from Update and from the destructor, and before Start, when
    // _fieldContext is still null.
    if (std::exchange(_isWaiting, false))
        _fieldContext->connectingIcon->Hide();
    _dialog.reset();
}

void SurpriseItemPresentMenuMain::Update() {
    _dialog->Update();
    // Callbacks only set _isOver. Destroying the dialog inside one of them would delete it while
    // its own Update is still running.
    if (_isOver)
        Destroy();
}

std::string SurpriseItemPresentMenuMain::CreateText(const SurpriseItemPresentInfoEvent& present) const {
    const ItemData* const used = _fieldContext->masterDatas->masterItemData->GetById(present.UseItemMstId);
    const bool isTreasure = present.Reason == SurpriseItemPresentReason::TreasureHuntRewardByField;
    // The name was chosen by another player, so tags in it are escaped and appear as plain text.
    // If the item used isn't in the master data, its name is left empty.
    return TextUtil::Replace(_fieldContext->messageResource->fieldMessage.GetMessage(
                                 isTreasure ? SurpriseNo::SURPRISE_ITEM_PRESENT_MENU_MSG_PRESENT_BY_TREASUREHUNT
                                            : SurpriseNo::SURPRISE_ITEM_PRESENT_MENU_MSG_PRESENT_ALERT_CONTENT),
                             TextUtil::EscapeTags(present.UserCharacterName), used ? used->name : "");
}

void SurpriseItemPresentMenuMain::ShowContents(const SurpriseItemPresentInfoEvent& present) {
    TradeData gained;
    // A present contains either a full reward or, without rewardParameter, a number of one item.
    if (present.rewardParameter)
        gained.FromPacket(*present.rewardParameter);
    else
        gained.AddItem(present.ItemMstId, present.Stack);
    // Both callbacks take the present and the cancel button is disabled, so the player can't
    // decline it.
    UIFieldTrade& trade = _dialog->ShowTradeConfirm(
        TradeType::None, gained, {}, [this] { Take(); }, [this] { Take(); });
    trade.setTitle(_fieldContext->messageResource->fieldMessage.GetMessage(
        SurpriseNo::SURPRISE_ITEM_PRESENT_MENU_MSG_TRADE_TITLE));
    trade.SetEnableCancelButton(false);
}

void SurpriseItemPresentMenuMain::Take() {
    _fieldContext->sendBuffer->SendGetSurpriseItemPresent();
    _fieldContext->connectingIcon->Show();
    // Without this flag, the handler below would ignore the response.
    _isWaiting = true;
}

void SurpriseItemPresentMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&SurpriseItemPresentMenuMain::OnRecvInventoryUpdateEventForSurpriseItemPresent>(event);
}

// Continues with the next present whether or not this one was received. If the bag is full, the server announces the
// present again later.
void SurpriseItemPresentMenuMain::OnRecvInventoryUpdateEventForSurpriseItemPresent(const InventoryUpdateEvent& event) {
    // Only the first inventory update after Take counts as the response. Others have different
    // causes and must not remove a present.
    if (!std::exchange(_isWaiting, false))
        return;
    _fieldContext->connectingIcon->Hide();
    _surpriseItemPresentList->Remove(_surpriseItemPresentList->GetTop());
    // With a full bag, the menu stays open for one more message, whose callback then sets _isOver.
    // Any other response ends the menu at the next Update.
    _isOver = event.responseCode != InventoryUpdateResponseCode::BagIsFull;
    const Message& texts = _fieldContext->messageResource->fieldMessage;
    if (!_isOver)
        _dialog->ShowMessage(texts.GetMessage(SurpriseNo::SURPRISE_ITEM_PRESENT_MENU_MSG_FAILED_ALERT_TITLE),
                             texts.GetMessage(SurpriseNo::FIELD_MSG_ALERT_BAG_IS_FULL), [this] { _isOver = true; });
}

} // namespace game
