/*
 * Runs a menu in which the player pays to draw prizes from the current box of a group. Start
 * collects the boxes and requests their contents one at a time; the widgets then show the box at
 * _currentBoxGachaDataIndex. A draw or reset passes from a button or key through a confirmation to
 * a request, and its reply is accepted only while the overlay is connecting. A successful draw is
 * kept in _boxGachaItemGetResult until the inventory update arrives, and then a chain of notices
 * shows bag prizes, storage prizes and the completion reward. GoToNextStep ends that chain by
 * clearing the result and, if the box is used up, moving to the next one.
 */
#include "menus/boxgacha/BoxGachaMenuMain.h"

#include "core/const/ChatTypes.h"
#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BoxGachaMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/boxgacha/UIBoxGachaRewardItemDataList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/Hardware.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/menuwidgets/itemlist/ListHeadings.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using BoxNo = BoxGachaMenuMsgNo;

// Limits the number prompt only. Other stack sizes from the information panel go to the
// confirmation without this cap.
constexpr std::int32_t mostDrawsAtOnce = 30;

// The result carries a reward packet for the bag and one for the storage. A packet without
// currency and items means that there is no reward there.
bool HasCompleteReward(const TradePacketParameter& reward) {
    return reward.gold > 0 || reward.gem > 0 || reward.kariGold > 0 || !reward.itemDatas.empty();
}

} // namespace

BoxGachaMenuMain::BoxGachaMenuMain() = default;
// Destroy is called here because virtual calls still reach this class's overrides at this point.
// From a base destructor they would not, and the widgets held by this class would already be gone.
BoxGachaMenuMain::~BoxGachaMenuMain() { Destroy(); }

void BoxGachaMenuMain::Start(std::int32_t groupBoxGachaId, const FieldContext& fieldContext) {
    Start(groupBoxGachaId, fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

// Does nothing if the group is unknown or none of its boxes has a lineup, so an open menu has at
// least one box. The entries keep pointers into the master data, which must outlive them.
void BoxGachaMenuMain::Start(std::int32_t groupBoxGachaId, const FieldContext& fieldContext, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    const BoxGachaGroupData* const group = fieldContext.masterDatas->masterBoxGachaData->GetById(groupBoxGachaId);
    if (!group)
        return;
    for (std::int32_t step = 0; const BoxGachaData& box : group->datas) {
        // The step is counted before the lineup is looked up, so a box without one leaves a gap:
        // if the second of three boxes has none, the others are steps 1 and 3.
        ++step;
        if (const auto* const lineup = fieldContext.masterDatas->masterBoxGachaItemData->GetById(box.boxGachaId))
            _uiBoxGachaDatas.push_back({.boxGachaData = &box, .boxGachaLineup = lineup, .boxGachaStep = step});
    }
    if (_uiBoxGachaDatas.empty())
        return;
    // Open comes first because it is handed the context, which RequestList reads through
    // GetFieldContext.
    Open(fieldContext);
    RequestList();
}

const std::string& BoxGachaMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->boxGachaMenuMessage.GetMessage(number);
}

// Requests the contents of the boxes in sequence, since a response doesn't identify its box.

void BoxGachaMenuMain::RequestList() {
    // The first box without a list is the one to request. The handler of the response uses the
    // same search to find the box it belongs to, so there must not be more than one request under
    // way.
    const auto next = std::ranges::find_if(_uiBoxGachaDatas, [](const auto& box) { return !box.boxGachaItemList; });
    const FieldContext& context = GetFieldContext();
    if (next == _uiBoxGachaDatas.end())
        return context.connectingIcon->Hide();
    context.sendBuffer->SendBoxGachaItemList(next->boxGachaData->boxGachaId);
    context.connectingIcon->Show();
}

// Stores the response in the box that was requested last and asks for the next. With three boxes,
// Start sends the first request, the first two responses send the others, and the third hides the
// connecting icon.
void BoxGachaMenuMain::OnRecvBoxGachaItemListEvent(const BoxGachaItemListEvent& event) {
    const auto next = std::ranges::find_if(_uiBoxGachaDatas, [](const auto& box) { return !box.boxGachaItemList; });
    // A list that arrives when all boxes have theirs is dropped.
    if (next == _uiBoxGachaDatas.end())
        return;
    next->boxGachaItemList = event;
    RequestList();
}

// Later code dereferences boxGachaItemList without a check, so each box must have its list before
// the widgets are filled.
bool BoxGachaMenuMain::IsReady() {
    return std::ranges::all_of(_uiBoxGachaDatas, [](const auto& box) { return box.boxGachaItemList.has_value(); });
}

// Chooses the first box that still has at least 1 in GetResetBuyLimitRemain. If none has, the
// search ends at the end position and is clamped to the last box: with three boxes, 3 becomes
// index 2. The vector must not be empty, or size() - 1 would wrap around.
void BoxGachaMenuMain::SelectBox() {
    const auto box =
        std::ranges::find_if(_uiBoxGachaDatas, [](const auto& each) { return each.GetResetBuyLimitRemain() >= 1; });
    _currentBoxGachaDataIndex =
        std::min(static_cast<std::size_t>(box - _uiBoxGachaDatas.begin()), _uiBoxGachaDatas.size() - 1);
}

// Widgets

void BoxGachaMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    const LegacyUICreator& creator = *context.uiCreator;
    UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);
    // The overlay is created before the other widgets; InitInputControlTarget at the end needs it
    // to show the hints.
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { ShowHints(); };
    _uiMoneyWindow =
        std::make_unique<LegacyUIMoneyWindow>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW),
                                              MoneyWindowType::Status, creator, context.userData->inventory);
    _uiBoxGachaRewardItemList = std::make_unique<RewardList>(canvas, creator);
    LegacyUIMenuWindow& window = _uiBoxGachaRewardItemList->GetWindow();
    // Button 0 is the reset button. It has to exist before Refresh, which sets its visibility and
    // type.
    window.CreateButtons(1);
    window.SetButton(0, LegacyUIMenuWindow::ButtonType::Normal, GetText(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_RESET));
    window.SetButtonSize(0, 152);
    window.SetButtonPosition(0, 160);
    _explanation = CustomTextExtension::Place(
        creator.CreateText(), window.GetTransform(),
        {.anchor = RectTransformAnchor::Top, .position = {0, -69}, .alignment = engine::TextAnchor::UpperCenter});
    _uiBoxGachaInformation = std::make_unique<LegacyUIBoxGachaInformation>(canvas, creator);
    // The box is selected before Refresh, which fills all widgets from the current index.
    SelectBox();
    Refresh();
    _uiMoneyWindow->StartOpenAnimation();
    _uiBoxGachaRewardItemList->StartOpenAnimation();
    _uiBoxGachaInformation->StartOpenAnimation();
    InitInputControlTarget();
}

void BoxGachaMenuMain::DestroyWidgets() {
    // Without an overlay, the handlers for draw and reset results ignore replies that arrive late.
    _overlay.reset();
    _uiMoneyWindow->Destroy();
    _uiBoxGachaRewardItemList->Destroy();
    _uiBoxGachaInformation->Destroy();
}

void BoxGachaMenuMain::LocateObjects() {
    constexpr float moneyHeight = 80;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float bottom = _overlay->LocateObjects(), halfHeight = LegacyUIBoxGachaInformation::Height / 2;
    _uiBoxGachaRewardItemList->LocateObject(bottom);
    // The panel is placed half its width in from the right. In landscape it sits near the bottom
    // and in portrait near the top, each time leaving room for the money window. With a top of 0,
    // a screen height of 1000 and a half height of 100, y is 100 + 80 - 1000 = -820 in landscape
    // and -100 - 80 = -180 in portrait.
    _uiBoxGachaInformation->SetPosition(
        -coords.getRightX() - LegacyUIBoxGachaInformation::Width / 2,
        Hardware::IsLandscape() ? halfHeight - coords.getTopY() + moneyHeight - static_cast<float>(coords.getHeight())
                                : -coords.getTopY() - halfHeight - moneyHeight);
    _uiMoneyWindow->LocateObject();
}

void BoxGachaMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiBoxGachaRewardItemList->SetEnableControl(enabled);
    _uiBoxGachaInformation->SetEnableControl(enabled);
    _overlay->SetWidgetsEnabled(enabled);
}

void BoxGachaMenuMain::StartCloseAnimation() {
    _overlay->Close();
    _uiMoneyWindow->StartCloseAnimation();
    _uiBoxGachaRewardItemList->StartCloseAnimation();
    _uiBoxGachaInformation->StartCloseAnimation();
}

// The money window also has an opening and closing animation, but it isn't waited for.
bool BoxGachaMenuMain::IsAnimation() const {
    return _uiBoxGachaRewardItemList->IsAnimation() || _uiBoxGachaInformation->IsAnimation();
}

void BoxGachaMenuMain::UpdateMenu() {
    // The overlay is the left operand so that it is updated in each call, even during an
    // animation.
    const bool isFree = _overlay->Update() && !IsAnimation();
    // These are updated even while a dialog or animation blocks input, so that their animations
    // can go on. Only the reactions to buttons and keys below wait until the menu is free.
    _uiBoxGachaRewardItemList->Update();
    _uiBoxGachaInformation->Update();
    if (!isFree)
        return;
    // A pushed stack of 0 means that no draw button was pushed. At most one action is handled per
    // update: a draw goes before a reset, and keys are read only if neither button was pushed.
    if (const std::int32_t stack = _uiBoxGachaInformation->GetPushedStack())
        OnPointerUpBoxGachaSetItem(stack);
    else if (_uiBoxGachaRewardItemList->GetWindow().GetButton(0).GetPushedFlag())
        OnPointerUpReset();
    else
        UpdateKeys();
}

void BoxGachaMenuMain::Refresh() {
    UpdateInformation();
    UpdateLineup();
}

void BoxGachaMenuMain::UpdateInformation() {
    using ButtonType = LegacyUIMenuWindow::ButtonType;
    const FieldContext& context = GetFieldContext();
    UIBoxGachaData& box = GetBox();
    // This is a snapshot of the server time at the last refresh. It must be set before the panel
    // and the reset button are updated, as both are given the box's current state. If the period
    // ends later, the server's reply reports it.
    box.purchaseAvailable = box.boxGachaData->IsInnerInterval(context.serverDateTime.ticks);
    _uiBoxGachaInformation->SetBoxGachaData(box, *context.masterDatas, *context.saveData, context.userData->inventory,
                                            *context.messageResource);
    LegacyUIMenuWindow& window = _uiBoxGachaRewardItemList->GetWindow();
    // The button is visible if the last box can be reset at all, but it is disabled while its
    // ItemStateList is empty or the box is outside its period.
    window.GetButton(0).SetActive(HasResetButton());
    window.GetButton(0).SetEnableControlReserve(IsResetEnabled());
    window.SetButtonType(0, IsResetEnabled() ? ButtonType::Selected : ButtonType::Invalid);
    _uiMoneyWindow->SetStatus(context.userData->inventory);
}

void BoxGachaMenuMain::UpdateLineup() {
    const FieldContext& context = GetFieldContext();
    const UIBoxGachaData& box = GetBox();
    const std::string& name = box.boxGachaData->name;
    const std::string step = std::to_string(box.boxGachaStep);
    LegacyUIMenuWindow& window = _uiBoxGachaRewardItemList->GetWindow();
    // A step number is shown only if the group has several boxes to tell apart. The content text
    // takes the name first and the step second, so the order of the arguments has to match the
    // message.
    if (_uiBoxGachaDatas.size() >= 2) {
        window.SetTitle(TextUtil::Replace(GetText(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_BY_STEP), step));
        _explanation->SetText(
            TextUtil::Replace(GetText(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_CONTENT_BY_STEP), name, step));
    } else {
        window.SetTitle(GetText(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP));
        _explanation->SetText(
            TextUtil::Replace(GetText(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_CONTENT), name));
    }
    auto rows = UIBoxGachaRewardItemDataList(*context.masterDatas, *context.messageResource).Load(box);
    // The count is taken before the rows are moved into the list. It includes only rows accepted
    // by IsSelectable, so it can be lower than the number of rows.
    window.SetCount(std::to_string(std::ranges::count_if(rows, LegacyUIBoxGachaRewardItem::IsSelectable)));
    _uiBoxGachaRewardItemList->SetRows(std::move(rows));
    _uiBoxGachaRewardItemList->ShowEmptyText(GetText(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_EMPTY),
                                             *context.uiCreator);
    // The cursor is placed after SetRows because it has to land on one of the new rows. Touch
    // control has no cursor.
    if (!_isTouch)
        PlaceCursorBelowHeading<LegacyUIBoxGachaRewardItem>(*_uiBoxGachaRewardItemList);
}

bool BoxGachaMenuMain::IsExchangeEnabled(std::int32_t stack) {
    return GetBox().purchaseAvailable && GetBox().IsExchangeAvailable(stack, GetFieldContext().userData->inventory);
}

// HasResetButton is tested first, so the item list is examined only for a last box that can be
// reset. The list must have been received.
bool BoxGachaMenuMain::IsResetEnabled() {
    return HasResetButton() && !GetBox().boxGachaItemList->ItemStateList.empty() && GetBox().purchaseAvailable;
}

// The widgets are refreshed when the player closes the alert. Until then they show the old state,
// even if the current box has already been changed or reset.
void BoxGachaMenuMain::ShowAlert(std::int32_t title, std::int32_t text) {
    _overlay->ShowPopupOk(GetText(title), GetText(text), [this] { Refresh(); });
}

// Drawing prizes

void BoxGachaMenuMain::OnPointerUpBoxGachaSetItem(std::int32_t stack) {
    // The submit key calls this directly, whatever state the draw buttons are in, so the condition
    // is tested here too.
    if (!IsExchangeEnabled(stack))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The prompt's maximum is the smallest of what the box still allows, what the player can pay
    // for, and the cap. With 45 left and enough for 12 draws it is 12; with enough for 80 it is
    // 30.
    const std::int32_t most =
        std::min({GetBox().GetTotalBuyLimitRemain(),
                  GetBox().GetExchangeCostCount(GetFieldContext().userData->inventory), mostDrawsAtOnce});
    // Only the single draw offers a choice of number, and only if at least 2 draws are possible.
    // Otherwise the given stack goes straight to the confirmation.
    if (stack != UIBoxGachaData::SingleStack || most < 2)
        return ConfirmExchange(stack);
    _overlay->BeginDialog().PromptNumber(GetText(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_INPUT_NUMBER_TITLE),
                                         GetText(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_INPUT_NUMBER_CONTENT), most,
                                         [this](std::int32_t count) { ConfirmExchange(count); });
}

// The costs in the box data are per draw and are multiplied by the count: 500 zell for 10 draws
// makes 5000. An item ID of 0 means that no item is paid.
void BoxGachaMenuMain::ConfirmExchange(std::int32_t count) {
    const BoxGachaData& box = *GetBox().boxGachaData;
    TradeData cost;
    if (box.costItemId != 0)
        cost.AddItem(box.costItemId, box.costItemNum * count);
    cost.gold = box.costZell * count;
    cost.kariGold = box.costKariGold * count;
    _overlay
        ->ShowTradeWindow(TradeType::BoxGacha, {}, cost,
                          [this, count] {
                              // Nothing is sent until the player confirms. StartConnection must
                              // follow the request, because the handlers drop a result that
                              // arrives while the overlay isn't connecting.
                              GetFieldContext().sendBuffer->SendBoxGachaItemGet(GetBox().boxGachaData->boxGachaId,
                                                                                count);
                              _overlay->StartConnection();
                          })
        .setTitle(GetText(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_CONFIRM_TITLE));
}

void BoxGachaMenuMain::OnRecvEvent(const EventPacketBase& event) {
    // An event reaches a handler only if the handler is listed here. A new one also needs its code
    // admitted by TakesEvent.
    Receive<&BoxGachaMenuMain::OnRecvBoxGachaItemListEvent, &BoxGachaMenuMain::OnRecvBoxGachaItemGetEvent,
            &BoxGachaMenuMain::OnRecvInventoryUpdateEvent, &BoxGachaMenuMain::OnRecvBoxGachaResetEvent>(event);
}

void BoxGachaMenuMain::OnRecvBoxGachaItemGetEvent(const BoxGachaItemGetEvent& event) {
    if (!_overlay || !_overlay->IsConnecting())
        return;
    if (event.Result == BoxGachaItemGetResult::Success) { // the prizes are shown once they are in the inventory
        // The overlay stays in its connecting state here, which blocks further draws until
        // OnRecvInventoryUpdateEvent ends it.
        _boxGachaItemGetResult = event;
        return;
    }
    _overlay->EndConnection();
    // The text about the ended period also serves for each failure that has no case below.
    std::int32_t text = BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_PERIOD_HAS_ENDED_FAILED_ALERT_CONTENT;
    if (event.Result == BoxGachaItemGetResult::HaveNotCostItem)
        text = BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_NOT_ENOUGH_FAILED_ALERT_CONTENT;
    else if (event.Result == BoxGachaItemGetResult::EmptyGachaBox)
        text = BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_EMPTY_FAILED_ALERT_CONTENT;
    else if (event.Result == BoxGachaItemGetResult::ItemBagOrStorageFull)
        text = BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_BAG_AND_WAREHOUSE_FULL_FAILED_ALERT_CONTENT;
    ShowAlert(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_FAILED_ALERT_TITLE, text);
}

// Reacts only between a successful draw and its inventory update. An update that comes before the
// result is ignored, and so is a second one during the notices: the result is still set then, but
// the connection has ended.
void BoxGachaMenuMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& /*event*/) {
    if (!_boxGachaItemGetResult || !_overlay->IsConnecting())
        return;
    _overlay->EndConnection();
    ReceivePrizes();
}

// Brings the local copy of the box up to date before any notice opens, because GoToNextStep and
// Refresh later read the remaining stock from it.
void BoxGachaMenuMain::ReceivePrizes() {
    const BoxGachaItemGetEvent& result = *_boxGachaItemGetResult;
    UIBoxGachaData& box = GetBox();
    _uiMoneyWindow->SetStatus(GetFieldContext().userData->inventory);
    // Prizes reduce the box in the same way whether they went to the bag or to the storage.
    for (const Prizes* const prizes : {&result.GetBagItem, &result.GetStorageItem})
        for (const BoxGachaItemMstIdWithStackParameter& prize : *prizes)
            box.AddReceivedReward(prize);
    // Only items are logged, not gold. Naming the data member directly in the loop keeps the
    // temporary TradeData alive until the loop ends.
    for (const std::shared_ptr<UniqueItemData>& item : MakeTradeData(result.GetStorageItem).items)
        LogStoredItem(item->itemId, item->stack, item->buildup);
    for (const ItemDataPacketParameter& item : result.GetStorageCompleteItem.itemDatas)
        LogStoredItem(item.itemId, item.itemStack, item.buildup);
    if (HasCompleteReward(result.GetBagCompleteItem) || HasCompleteReward(result.GetStorageCompleteItem))
        box.boxGachaItemList->IsGetComp = true;
    // Selects where the chain of notices starts. Bag prizes come first and lead on to the others;
    // a draw that went wholly to the storage skips the bag notice, and a completion reward without
    // prizes is shown directly.
    if (result.GetBagItem.empty() && !result.GetStorageItem.empty())
        ShowStoragePrizes();
    else if (result.GetBagItem.empty() && box.boxGachaItemList->IsGetComp)
        ShowCompleteReward();
    else
        ShowBagPrizes();
}

// Converts prizes, which name entries of the lineup, into items and gold. An entry that gives 5 of
// an item, drawn 3 times, adds 15. It reads the lineup of the current box, so it must run before
// GoToNextStep changes the index.
TradeData BoxGachaMenuMain::MakeTradeData(const Prizes& prizes) const {
    const BoxGachaItemLineupData& lineup = *_uiBoxGachaDatas[_currentBoxGachaDataIndex].boxGachaLineup;
    TradeData gained;
    for (const BoxGachaItemMstIdWithStackParameter& prize : prizes) {
        const BoxGachaItemData* const item = lineup.GetByUniqueId(prize.gachaItemMstId);
        // A prize that isn't in the lineup is left out of the notice and the log.
        if (!item)
            continue;
        // An item ID of 0 marks an entry without an item; its gold is still added below. The
        // buildup is set on the last element, which relies on AddItem appending the new item.
        if (item->itemId != 0) {
            gained.AddItem(item->itemId, item->itemNum * prize.Stack);
            gained.items.back()->buildup = item->itemLevel;
        }
        gained.gold += item->zell * prize.Stack;
    }
    return gained;
}

// Reports a prize sent to the storage in the chat log, since it doesn't appear in the inventory.
void BoxGachaMenuMain::LogStoredItem(std::int32_t itemId, std::int32_t stack, std::int32_t buildup) const {
    const FieldContext& context = GetFieldContext();
    const ItemData* const item = context.masterDatas->masterItemData->GetById(itemId);
    if (!item)
        return;
    context.uiLogWindowController->AddSystemLogMessage(
        ChatCategory::Item,
        TextUtil::Replace(context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_CHATLOG_DEPOSIT_ITEM),
                          TextUtil::GetItemName(*item, buildup, *context.messageResource), std::to_string(stack)));
}

// Without a cancel button the player can only confirm, so read runs and the chain goes on to the
// point where the stored result is cleared.
void BoxGachaMenuMain::ShowGained(std::int32_t title, const TradeData& gained, MenuDialog::Answer read) {
    UIFieldTrade& window = _overlay->BeginNotice().ShowTradeConfirm(TradeType::None, gained, {}, std::move(read), {});
    window.setTitle(GetText(title));
    window.SetEnableCancelButton(false);
}

void BoxGachaMenuMain::ShowBagPrizes() {
    ShowGained(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_CONFIRM_TITLE,
               MakeTradeData(_boxGachaItemGetResult->GetBagItem), [this] {
                   // This runs when the player confirms, so the stored result must stay set until
                   // the last notice has been read.
                   if (_boxGachaItemGetResult->GetStorageItem.empty())
                       ShowCompleteReward();
                   else
                       ShowStoragePrizes();
               });
}

void BoxGachaMenuMain::ShowStoragePrizes() {
    ShowGained(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_WAREHOUSE_CONFIRM_TITLE,
               MakeTradeData(_boxGachaItemGetResult->GetStorageItem), [this] { ShowCompleteReward(); });
}

// Shows the completion reward if this draw has emptied the box.
void BoxGachaMenuMain::ShowCompleteReward() {
    const bool isInBag = HasCompleteReward(_boxGachaItemGetResult->GetBagCompleteItem);
    // This refers into the stored result, which GoToNextStep clears, so it must not be read after
    // that call.
    const TradePacketParameter& reward =
        isInBag ? _boxGachaItemGetResult->GetBagCompleteItem : _boxGachaItemGetResult->GetStorageCompleteItem;
    if (!HasCompleteReward(reward)) {
        // GoToNextStep shows an alert that refreshes the menu when it is closed. Only if the box
        // stays the same is a refresh needed here.
        if (!GoToNextStep())
            Refresh();
        return;
    }
    TradeData gained;
    gained.FromPacket(reward);
    ShowGained(isInBag ? BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_COMPLETE_CONFIRM_TITLE
                       : BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_WAREHOUSE_COMPLETE_CONFIRM_TITLE,
               gained, [this] {
                   if (!GoToNextStep())
                       ShowAlert(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_COMPLETE_ALERT_TITLE,
                                 BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_COMPLETE_ALERT_CONTENT);
               });
}

// The result is cleared on both paths, since each chain of notices ends here. The index moves by
// one step, and only if the current box has nothing left by the same measure that SelectBox uses.
bool BoxGachaMenuMain::GoToNextStep() {
    _boxGachaItemGetResult.reset();
    if (IsLastBox() || GetBox().GetResetBuyLimitRemain() >= 1)
        return false;
    ++_currentBoxGachaDataIndex;
    ShowAlert(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_NEXT_STEP_ALERT_TITLE,
              BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_NEXT_STEP_ALERT_CONTENT);
    return true;
}

// Resetting the box

void BoxGachaMenuMain::OnPointerUpReset() {
    // The key for resetting also leads here, even if the button is hidden or disabled.
    if (!IsResetEnabled())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _overlay->ShowPopupYesNo(GetText(BoxNo::BOX_GACHA_MENU_MSG_RESET_CONFIRM_TITLE),
                             GetText(BoxNo::BOX_GACHA_MENU_MSG_RESET_CONFIRM_CONTENT), [this] {
                                 GetFieldContext().sendBuffer->SendBoxGachaReset(GetBox().boxGachaData->boxGachaId);
                                 _overlay->StartConnection();
                             });
}

void BoxGachaMenuMain::OnRecvBoxGachaResetEvent(const BoxGachaResetEvent& event) {
    if (!_overlay || !_overlay->IsConnecting())
        return;
    _overlay->EndConnection();
    if (event.Result != BoxGachaResetResult::Success)
        return ShowAlert(BoxNo::BOX_GACHA_MENU_MSG_RESET_FAILED_ALERT_TITLE,
                         BoxNo::BOX_GACHA_MENU_MSG_RESET_FAILED_ALERT_CONTENT);
    // The local copy is reset instead of requesting the list again. The alert then refreshes the
    // widgets from it.
    GetBox().ResetBoxGacha();
    ShowAlert(BoxNo::BOX_GACHA_MENU_MSG_RESET_SUCCESS_ALERT_TITLE,
              BoxNo::BOX_GACHA_MENU_MSG_RESET_SUCCESS_ALERT_CONTENT);
}

// Keyboard and gamepad

void BoxGachaMenuMain::InitInputControlTarget() {
    // Touch control gets neither keys nor hints.
    if (_isTouch)
        return;
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        MoveCursorOverHeadings<LegacyUIBoxGachaRewardItem>(*_uiBoxGachaRewardItemList, event);
    };
    // Submit acts as the single draw, so it opens the number prompt if several draws are possible.
    SetKeys({.move = move,
             .submit = [this] { OnPointerUpBoxGachaSetItem(UIBoxGachaData::SingleStack); },
             .context2 = [this] { OnPointerUpReset(); }});
    ShowHints();
}

void BoxGachaMenuMain::ShowHints() {
    using HintType = LegacyUIMenuInputButtonHintType;
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints)
        return;
    const auto add = [&](HintType type, std::string_view text) {
        hints->AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(type), text);
    };
    // The overlay can call this again through restoreHints, so the old hints are removed before
    // the new ones are added.
    hints->ClearHint();
    add(HintType::MenuConfirm,
        TextUtil::Replace(GetText(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT_FOR_BUTTON_HINT), "1"));
    add(HintType::MenuBack,
        GetFieldContext().messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_MENU_BACK));
    // This follows the visibility of the reset button, not its enabled state, so the hint can
    // appear while a reset is refused.
    if (HasResetButton())
        add(HintType::MenuContext2, GetText(BoxNo::BOX_GACHA_MENU_MSG_LINEUP_RESET));
    hints->Apply();
}

} // namespace game
