/*
 * Takes a draw from the tapped row through confirmation, request and response to the prizes.
 * ShowConfirm stores the selection in _reservedClickedGachaData, and the later steps read it from
 * there and derive the offer again with MakeOffer, so nothing after the tap works without it. Both
 * kinds of draw response meet in OnRecvGachaConfluence, which opens the result window and
 * refreshes the catalogue, or goes back to the list with a message. Update polls that window, and
 * its Continue leads into ShowConfirm again. In the tutorial, the same path also advances a
 * sequence number that gates taps and places the guide.
 */
#include "menus/webshop/gacha/WebShopStateGachaShop.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/util/TimeUtil.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterShopGachaData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "field/director/FieldSceneDirector.h"
#include "field/director/FieldSceneList.h"
#include "field/tutorial/GachaTutorialFieldMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "net/web/LegacyWebAPITask.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace game {
namespace {

using GachaNo = ShopMsgNo;

// Looked up in the tutorial narrator's messages, not in the shop's texts.
constexpr std::int32_t confirmedTutorialText = 102;

bool Contains(const std::vector<ItemDataPacketParameter>& items, std::int32_t itemId) {
    return std::ranges::find(items, itemId, &ItemDataPacketParameter::itemId) != items.end();
}

// Returns the message ID of the reason why nothing was drawn; 0 for results without one.
std::int32_t GetAlertText(GachaResult result) {
    // NotEnoughGem has no case because OnRecvGachaConfluence shows a message of its own for it.
    // Success can get here too, if the response has no prizes, and ends in the default.
    switch (result) {
        case GachaResult::FailureUnknown:
            return GachaNo::GACHA_ERROR_UNKNOWN;
        case GachaResult::NotEnoughTicket:
            return GachaNo::GACHA_ERROR_NOT_ENOUGH_TICKET;
        case GachaResult::OutOfPeriod:
            return GachaNo::GACHA_ERROR_OUT_OF_PERIOD;
        case GachaResult::GetEndItem:
            return GachaNo::GACHA_ERROR_END;
        case GachaResult::BagIsFull:
            return GachaNo::GACHA_ERROR_BAG_IS_FULL;
        case GachaResult::AcquisitionUpperLimit:
            return GachaNo::GACHA_ERROR_UPPER_LIMIT;
        case GachaResult::ImpossibleToAquire:
            return GachaNo::SHOP_ALERT_IMPOSSIBLE_TO_ACQUIRE;
        case GachaResult::Busy:
            return GachaNo::GACHA_ERROR_BUSY;
        case GachaResult::ExceededRevolving:
            return GachaNo::GACHA_ERROR_EXCEEDED;
        case GachaResult::FieldLeaving:
            return GachaNo::GACHA_ERROR_FIELD_LEAVING;
        case GachaResult::FreeRestriction:
            return GachaNo::GACHA_ERROR_FREE_RESTRICTION;
        case GachaResult::InvalidDiscountId:
            return GachaNo::GACHA_ERROR_DISCOUNT;
        case GachaResult::NoResponse:
            return GachaNo::GACHA_ERROR_NO_RESPONSE;
        case GachaResult::NotEnoughFree:
            return GachaNo::GACHA_ERROR_NOT_ENOUGH_FREE;
        default:
            return 0;
    }
}

} // namespace

// The tutorial is looked up once and not owned. One that starts later goes unnoticed here, and the
// one found has to outlive this object.
WebShopStateGachaShop::WebShopStateGachaShop(WebShopMenu& menu)
    : _menu(menu), _catalogue(menu.GetContext()), _tutorial(menu.GetContext().sceneList->gachaTutorial.get()) {}

WebShopStateGachaShop::~WebShopStateGachaShop() = default;

// Availability

bool WebShopStateGachaShop::IsSealed() const { return _isLoaded && _catalogue.list.records.empty(); }

void WebShopStateGachaShop::Load() { _catalogue.Load(!_menu.IsMaintenance() && !_tutorial); }

// Advances the catalogue itself, so a caller can poll this until it returns true. The stored flag
// lets IsSealed tell a list that is really empty from one that hasn't arrived yet.
bool WebShopStateGachaShop::IsReady() {
    _catalogue.Update();
    _isLoaded = !_catalogue.IsLoading();
    return _isLoaded;
}

void WebShopStateGachaShop::CreatePage(engine::RectTransform& page) {
    _gachaItemList = std::make_unique<LegacyUIGachaItemList>(page, _menu);
    // The callbacks capture this object, which owns the list and destroys it in DestroyPage.
    _gachaItemList->pointerUpCallBack = [this](const auto& clicked) { OnPointerUpGachaItem(clicked); };
    _gachaItemList->pointerUpInformationCallBack = [this](const auto& gacha) { OnPointerUpInformationButton(gacha); };
    _gachaItemList->pointerUpPreviewCallBack = [this](const auto& gacha) {
        if (!_tutorial)
            _menu.OnClickedPreviewButton(GetPreviewGachaId(gacha));
    };
    CreateItem();
    // The rows must exist before any scrolling. The remembered position comes first, so that a
    // requested product can override it.
    _gachaItemList->SetScrollPosition(_scrollPosition);
    // An ID of 0 means that no product was requested. The ID may name a single gacha or a group,
    // so the group is tried when no gacha matches.
    if (const std::int32_t first = _menu.TakeViewProductId(); first != 0 && !_gachaItemList->MoveByGachaId(first))
        _gachaItemList->MoveByGroupGachaId(first);
    // The page can be created again after DestroyPage, but the tutorial must start once; the
    // exchange sets the flag on the first pass.
    if (_tutorial && !std::exchange(_isTutorialStarted, true))
        StartShopTutorial();
}

// The scroll position has to be read while the list still exists; CreatePage restores it. Update
// and SetWidgetsEnabled use the list without a null check, so they must not run between this call
// and the next CreatePage.
void WebShopStateGachaShop::DestroyPage() {
    _resultWindow.reset();
    _scrollPosition = _gachaItemList->GetScrollPosition();
    _gachaItemList->Destroy();
    _gachaItemList.reset();
}

void WebShopStateGachaShop::CreateItem() {
    std::vector<UIGachaItemData> rows;
    for (const GachaDataList::Record& gacha : _catalogue.list.records)
        rows.push_back(MakeRow(gacha));
    // The flag is set until the prizes have been shown: UpdateShopTutorial then moves the sequence
    // to SequenceResult, and the rebuild on the way back from the result clears it.
    if (_tutorial && !rows.empty()) {
        rows[0].informationEnabled = rows[0].previewEnabled = false;
        rows[0].gachaData->tutorialFlag = _tutorial->context.sequence < GachaTutorialFieldMain::SequenceResult;
    }
    // Ascending by sort order; the negated IDs put the higher gacha_id first, then the higher
    // subIndex. For example, order 1 with ID 20, order 1 with ID 30 and order 0 with ID 5 become
    // 5, 30, 20. Rows with equal keys stay in catalogue order.
    std::ranges::stable_sort(rows, {}, [](const UIGachaItemData& row) {
        return std::tuple(row.sortOrder, -row.gachaData->gacha_id, -row.gachaData->subIndex);
    });
    _gachaItemList->UpdateItemList(std::move(rows));
}

UIGachaItemData WebShopStateGachaShop::MakeRow(const GachaDataList::Record& gacha) const {
    const FieldContext& context = _menu.GetContext();
    UIGachaItemData row;
    row.gachaData = gacha;
    row.informationEnabled = !gacha->soldoutFlag && !gacha->explainText.empty();
    row.previewEnabled = !gacha->soldoutFlag && _menu.HasPreviewData(GetPreviewGachaId(*gacha));
    // Stands for "no end" until the master data or the gacha itself supplies a date.
    DateTime end(DateTime::MaxTicks);
    // Generic because the two master tables have different row and flag types. Without a master
    // row, the sort order, the mark for new gachas and the open end keep their defaults.
    const auto takeMaster = [&](const auto* master, auto newIcon) {
        if (!master)
            return;
        row.sortOrder = master->sortId;
        row.isNew = master->HasFlag(newIcon);
        end = master->GetEndDateTime();
    };
    // Ticket gachas are found in their own table by subIndex, all others by gacha_id.
    if (gacha->gachaType == GachaType::Ticket)
        takeMaster(context.masterDatas->masterTicketGachaData->GetById(gacha->subIndex), TicketGachaFlag::NewIcon);
    else
        takeMaster(context.masterDatas->masterShopGachaData->GetById(gacha->gacha_id), ShopGachaFlag::NewIcon);
    // The gacha's own limit replaces the end date from the master data, even if it is later.
    if (gacha->LimitTime != 0)
        end = gacha->GetLimitDateTime();
    // Rows without a real end keep the default remaining time. If the end has already passed, the
    // clamp gives 0 instead of a negative time.
    if (end.ticks < TimeUtil::MaxValue.ticks)
        row.remainedLimitTimeSeconds =
            std::max<std::int64_t>(end.ticks - context.serverDateTime.ticks, 0) / DateTime::TicksPerSecond;
    return row;
}

// Tickets are previewed under the ticket's ID. MakeRow checks for preview data with the same ID
// that the preview button opens, so both have to go through this method.
std::int32_t WebShopStateGachaShop::GetPreviewGachaId(const GachaData& gacha) {
    return gacha.gachaType == GachaType::Ticket ? gacha.gachaParam.ticketId : gacha.gacha_id;
}

void WebShopStateGachaShop::OnPointerUpInformationButton(const GachaData& gacha) {
    if (_tutorial)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _menu.GetUI().OpenWebPage(gacha.name, gacha.explainText);
}

void WebShopStateGachaShop::LocateObjects() {
    if (_resultWindow)
        _resultWindow->LocateObjects();
}

void WebShopStateGachaShop::SetWidgetsEnabled(bool enabled) {
    _gachaItemList->SetEnableControl(enabled);
    if (_resultWindow)
        _resultWindow->SetEnableControl(enabled);
}

void WebShopStateGachaShop::OnApplicationPause(bool paused) {
    if (_resultWindow)
        _resultWindow->Pause(paused);
}

// Confirmation

void WebShopStateGachaShop::OnPointerUpGachaItem(const GachaClickedResult& clicked) {
    // ShowDialogConfirmation moves the sequence on to SequenceConfirmButton, so further taps on
    // the list have no effect in the tutorial.
    if (_tutorial && _tutorial->context.sequence != GachaTutorialFieldMain::SequenceGachaButton)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ShowConfirm(clicked);
}

WebShopStateGachaShop::Offer WebShopStateGachaShop::MakeOffer(const GachaClickedResult& clicked) {
    const GachaData& gacha = *clicked.gachaData;
    const GachaParam& param = gacha.gachaParam;
    // Free gachas give a single draw unless noSingle is set, step-up gachas use the continuation
    // values whatever was tapped, and the rest follow the tapped button.
    const bool isOnce = gacha.gachaType == GachaType::Free
                            ? !param.noSingle
                            : gacha.gachaType != GachaType::Stepup && !clicked.Continuous;
    Offer offer;
    if (!isOnce) {
        offer = {.setId = param.GachaSetId_Continuation,
                 .price = param.ContinuationPrice,
                 .number = param.Continuation,
                 .coinType = param.coinType_Continuation};
        // Without the limit flag, remain stays empty, which GetContinue takes as unlimited. The
        // single draw below works the same way and keeps the default number of 1.
        if (param.limitContinuousFlag)
            offer.remain = param.limitContinuousRemain;
    } else {
        offer = {.setId = param.GachaSetId_Once, .price = param.OncePrice, .coinType = param.coinType_Once};
        if (param.limitOnceFlag)
            offer.remain = param.limitOnceRemain;
    }
    // The index is optional: anything outside gachaSets leaves the offer as it is. With two sets,
    // -1 and 2 return the offer from above, while 1 selects the second set. The sign is tested
    // separately because -1 turns into a huge value in the cast.
    const auto index = static_cast<std::size_t>(clicked.GachaSetIndex);
    if (clicked.GachaSetIndex < 0 || index >= gacha.gachaSets.size())
        return offer;
    // A set replaces the ID, price and number; the coin type and the remaining purchases still
    // come from the single or continuation values.
    offer.setId = gacha.gachaSets[index].setId;
    offer.price = gacha.gachaSets[index].GetPrice();
    offer.number = gacha.gachaSets[index].stack;
    return offer;
}

void WebShopStateGachaShop::ShowConfirm(const GachaClickedResult& clicked) {
    // Must be stored first, since the dialog and its callbacks read the selection from this member
    // and not from the parameter.
    _reservedClickedGachaData = clicked;
    const GachaType type = clicked.gachaData->gachaType;
    // Neither type is paid with gems, so there is no balance to forecast.
    if (type == GachaType::Ticket || type == GachaType::Free)
        return ShowDialogConfirmation(std::nullopt);
    const Offer offer = MakeOffer(clicked);
    _menu.ForecastGems(offer.price, offer.coinType,
                       [this](const WebShopMenu::Forecast& forecast) { ShowDialogConfirmation(forecast); });
}

std::string WebShopStateGachaShop::GetTicketText(const Offer& offer) const {
    const GachaData& gacha = *_reservedClickedGachaData->gachaData;
    // The price of a ticket gacha is a number of tickets. With 12 held and a price of 10, the
    // balance text is built from 12 and 2.
    const std::int32_t held = gacha.CountTickets(_menu.GetContext().userData->inventory.bag);
    return TextUtil::Replace(_menu.GetText(GachaNo::GACHA_CONFIRM_TICKET), gacha.name,
                             _menu.GetBalanceText(held, held - offer.price),
                             TextUtil::GetNumberTextWithComma(offer.price), std::to_string(offer.number));
}

std::string WebShopStateGachaShop::GetGemText(const Offer& offer, const WebShopMenu::Forecast& forecast) const {
    const GachaData& gacha = *_reservedClickedGachaData->gachaData;
    const Inventory& inventory = _menu.GetContext().userData->inventory;
    const std::int64_t paid = inventory.paidGem.money, free = inventory.freeGem.money, all = inventory.gem.money;
    const std::string price = TextUtil::GetNumberTextWithComma(offer.price),
                      number = TextUtil::GetNumberTextWithComma(offer.number);
    const auto getText = [&](std::int32_t message, const auto&... balances) {
        return TextUtil::Replace(_menu.GetText(message), price, gacha.gachaParam.GachaName, number, balances...);
    };
    // The order of these checks matters. A free draw has no forecast and would otherwise get a
    // text with a price, and an offer for paid gems must show the paid balance alone even when a
    // forecast exists: 300 paid gems and a price of 250 leave 50.
    if (gacha.gachaType == GachaType::Free)
        return _menu.GetText(GachaNo::GACHA_CONFIRM_FREE);
    if (offer.coinType == WebCoinType::Paid)
        return getText(GachaNo::GACHA_CONFIRM_PAID, _menu.GetBalanceText(paid, paid - offer.price));
    // Without a forecast, the split between paid and free gems is unknown, so the text falls back
    // to the total.
    if (!forecast)
        return getText(GachaNo::GACHA_CONFIRM, _menu.GetBalanceText(all, all - offer.price));
    // Must agree with isLacking in ShowDialogConfirmation, or the text would promise something
    // else than the button does.
    if (forecast->coin_after_paid < 0 || forecast->coin_after_free < 0)
        return getText(GachaNo::GACHA_CONFIRM_BOTH_LACK);
    return getText(GachaNo::GACHA_CONFIRM_BOTH, _menu.GetBalanceText(paid, forecast->coin_after_paid),
                   _menu.GetBalanceText(free, forecast->coin_after_free));
}

void WebShopStateGachaShop::ShowDialogConfirmation(const WebShopMenu::Forecast& forecast) {
    const FieldContext& context = _menu.GetContext();
    const GachaData& gacha = *_reservedClickedGachaData->gachaData;
    const Offer offer = MakeOffer(*_reservedClickedGachaData);
    const bool isForTickets = gacha.gachaType == GachaType::Ticket;
    std::string text = isForTickets ? GetTicketText(offer) : GetGemText(offer, forecast);
    // Wraps the finished question in the message about the time limit by passing it as the last
    // replacement.
    if (gacha.LimitTime != 0)
        text = TextUtil::Replace(
            _menu.GetText(GachaNo::SHOP_LIMIT_TIME),
            TextUtil::GetLeftTimeText(gacha.LimitTime, context.serverDateTime, *context.messageResource), text);
    // Comes last because it discards the text built so far, including the time limit.
    if (_tutorial)
        text = _tutorial->context.narrator.GetMessages().GetMessage(confirmedTutorialText);
    // A missing forecast doesn't count as lacking; the request is sent and the server decides.
    const bool isLacking = forecast && (forecast->coin_after_paid < 0 || forecast->coin_after_free < 0);
    UIPopupWindow& question = _menu.GetOverlay().BeginDialog().ShowConfirm(
        isForTickets ? _menu.GetText(GachaNo::GACHA_CONFIRM_TITLE) : gacha.gachaParam.GachaName, text,
        [this, isLacking] {
            // Uses the handler for server responses without sending anything, so a result window
            // left open from the previous draw is closed and the gem message appears as after a
            // refusal.
            if (isLacking) // the server would refuse the draw
                OnRecvGachaConfluence(GachaResult::NotEnoughGem, {});
            else
                SendBuyGacha();
        },
        {});
    question.getButton(UIPopupWindow::YES).setText(_menu.GetText(GachaNo::GACHA_OK));
    if (!_tutorial)
        return;
    // With NO disabled and the guide on YES, the player is led to confirm. The new sequence is
    // what UpdateShopTutorial waits on before it moves the guide to the result window.
    question.getButton(UIPopupWindow::NO).setEnableControl(false);
    _tutorial->context.AttachGuide(question.getSharedButton(UIPopupWindow::YES));
    _tutorial->context.sequence = GachaTutorialFieldMain::SequenceConfirmButton;
}

void WebShopStateGachaShop::SendBuyGacha() {
    const FieldContext& context = _menu.GetContext();
    const GachaData& gacha = *_reservedClickedGachaData->gachaData;
    // The discount depends on the chosen set, so the set ID has to be determined first.
    const std::int32_t setId = MakeOffer(*_reservedClickedGachaData).setId,
                       discountId = gacha.GetGachaDiscountCampaignId(setId);
    const std::string token = context.authenticate->GetAuthToken();
    NetworkCommandBuffer& requests = *context.sendBuffer;
    switch (gacha.gachaType) {
        case GachaType::Ticket: {
            // The request identifies the ticket by the unique ID of the held item, not by its
            // master ID, and sends 0 if the bag has none.
            const auto ticket = context.userData->inventory.bag.GetItemDataByMstId(gacha.gachaParam.ticketId);
            requests.SendGachaExec(ticket ? ticket->uniqueId : 0, gacha.gachaParam.GachaId, setId,
                                   *context.gameConfigData);
            break;
        }
        case GachaType::Free:
            requests.SendFreeGacha(gacha.gacha_id, setId, token, discountId);
            break;
        case GachaType::Stepup:
            requests.SendBuyStepUpGacha(gacha.gacha_id, setId, token, gacha.groupGachaId, gacha.siteGroupGachaId,
                                        discountId);
            break;
        case GachaType::Default:
            requests.SendBuyGacha(gacha.gacha_id, setId, token, discountId);
            break;
    }
    // Opens the gate for the two draw handlers, which ignore events while this is false.
    // OnRecvGachaConfluence closes it again.
    _isWaitingForDraw = true;
    _menu.GetOverlay().StartConnection();
}

// Server response

void WebShopStateGachaShop::OnRecvEvent(const EventPacketBase& event) {
    Receive<&WebShopStateGachaShop::OnRecvGachaListEvent, &WebShopStateGachaShop::OnRecvBuyGachaEvent,
            &WebShopStateGachaShop::OnRecvGachaExecEvent>(event);
}

// Named failures map one to one. The default relies on the numeric order of the codes: everything
// from Success to SucceedsPartially15 that has no case above counts as a success, and any other
// value becomes FailureUnknown. A new failure code inside that range therefore needs its own case.
GachaResult WebShopStateGachaShop::ToGachaResult(WebApiResponse response) {
    switch (response) {
        case WebApiResponse::InvalidId:
            return GachaResult::InvalidId;
        case WebApiResponse::Busy:
            return GachaResult::Busy;
        case WebApiResponse::NoResponse:
            return GachaResult::NoResponse;
        case WebApiResponse::BagIsFull:
            return GachaResult::BagIsFull;
        case WebApiResponse::FieldLeaving:
            return GachaResult::FieldLeaving;
        case WebApiResponse::ImpossibleToAcquire:
            return GachaResult::ImpossibleToAquire;
        case WebApiResponse::AcquisitionUpperLimit:
            return GachaResult::AcquisitionUpperLimit;
        case WebApiResponse::NotEnoughGem:
            return GachaResult::NotEnoughGem;
        case WebApiResponse::NotEnoughTicket:
            return GachaResult::NotEnoughTicket;
        case WebApiResponse::FreeRestriction:
            return GachaResult::FreeRestriction;
        case WebApiResponse::NotEnoughFree:
            return GachaResult::NotEnoughFree;
        case WebApiResponse::InvalidDiscountId:
            return GachaResult::InvalidDiscountId;
        case WebApiResponse::ExceededRevolving:
            return GachaResult::ExceededRevolving;
        default:
            return response >= WebApiResponse::Success && response <= WebApiResponse::SucceedsPartially15
                       ? GachaResult::Success
                       : GachaResult::FailureUnknown;
    }
}

void WebShopStateGachaShop::OnRecvBuyGachaEvent(const BuyGachaEvent& event) {
    // The waiting flag is tested first because it implies that a selection exists; without one,
    // reading it would be undefined. Ticket draws are answered by GachaExecEvent instead.
    if (!_isWaitingForDraw || _reservedClickedGachaData->gachaData->gachaType == GachaType::Ticket)
        return;
    // Clears the count of an earlier ticket draw, which would otherwise show up in this result.
    _gachaTotalCount = 0;
    // A prize that appears in none of the three item lists didn't reach the bag and counts as
    // delivered to the present box. With prizes 11 and 12 and just 11 in the lists, 12 sets the
    // flag. It accumulates over repeated draws until ShowDeliveryMessage clears it.
    for (const GachaRewardParam& reward : event.Rewards)
        _hasDeliveries |= !Contains(event.GetItems, reward.RewardItem) &&
                          !Contains(event.ChangeItems, reward.RewardItem) &&
                          !Contains(event.LoseItems, reward.RewardItem);
    OnRecvGachaConfluence(ToGachaResult(event.Result), event.Rewards);
}

void WebShopStateGachaShop::OnRecvGachaExecEvent(const GachaExecEvent& event) {
    if (!_isWaitingForDraw)
        return;
    // Has to precede the result handling, which rebuilds the rows or looks for the next draw from
    // this catalogue.
    _catalogue.SetGachaEnd(event.GachaId, event.GachaEnd);
    _gachaTotalCount = event.GachaCount;
    OnRecvGachaConfluence(event.Result, event.Rewards);
}

void WebShopStateGachaShop::OnRecvGachaConfluence(GachaResult result, const std::vector<GachaRewardParam>& rewards) {
    // Common to success and failure. A window from the previous draw is still open after a repeat
    // and must go before the new outcome is shown.
    _isWaitingForDraw = false;
    _menu.GetOverlay().EndConnection();
    _resultWindow.reset();
    // A success without prizes is treated like a failure, as there would be nothing to show.
    if (result != GachaResult::Success || rewards.empty()) {
        TransitionResultToGacha();
        if (result == GachaResult::NotEnoughGem)
            return ShowLackOfGems();
        // Runs when the popup is closed, or at once if the result has no text, so that the
        // tutorial ends and pending deliveries are reported either way.
        const auto goOn = [this] {
            AbortShopTutorial();
            ShowDeliveryMessage();
        };
        const std::int32_t text = GetAlertText(result);
        if (text != 0)
            _menu.GetOverlay().ShowPopupOk("", _menu.GetText(text), goOn);
        else
            goOn();
        return;
    }
    _resultWindow = std::make_unique<LegacyUIGachaResultWindow>(_menu, rewards);
    // Both are callbacks rather than values because the refresh started below can change the
    // answers while the window is open.
    _resultWindow->isLoading = [this] { return _catalogue.IsLoading(); };
    _resultWindow->getContinue = [this] { return GetContinue(); };
    if (_gachaTotalCount > 0)
        _resultWindow->totalCountText =
            TextUtil::Replace(_menu.GetText(GachaNo::SHOP_GACHA_TOTAL_COUNT), std::to_string(_gachaTotalCount));
    // Keeps GetContinue from offering another draw after a free one.
    _wasFree = _reservedClickedGachaData->gachaData->gachaType == GachaType::Free;
    _catalogue.Refresh(*_reservedClickedGachaData->gachaData, MakeOffer(*_reservedClickedGachaData).setId);
}

void WebShopStateGachaShop::ShowLackOfGems() {
    const std::int64_t gems = _menu.GetContext().userData->inventory.gem.money,
                       price = MakeOffer(*_reservedClickedGachaData).price;
    // The total can cover the price even though the draw failed, for example when an offer takes
    // paid gems alone. With 500 gems in total and a price of 300, the difference of 200 is capped
    // to -1, so the balance still reads as a shortage; with 100 gems it is -200.
    _menu.GetOverlay().ShowPopupOk(_reservedClickedGachaData->gachaData->name,
                                   _menu.GetBalanceText(gems, std::min<std::int64_t>(gems - price, -1)),
                                   [this] { ShowDeliveryMessage(); });
}

// Repeated draws

std::optional<GachaClickedResult> WebShopStateGachaShop::FindNext() const {
    const GachaClickedResult& last = *_reservedClickedGachaData;
    const GachaDataList& list = _catalogue.list;
    // Starts as a copy to keep the chosen button and set index; just the gacha is replaced with
    // its current entry.
    GachaClickedResult next = last;
    // Each type has its own lasting key. The steps of a step-up gacha are linked by their group,
    // so the group finds the step that now applies, whereas the old gacha_id would not follow it.
    switch (last.gachaData->gachaType) {
        case GachaType::Ticket:
            next.gachaData = list.GetByGameServerGachaId(last.gachaData->gachaParam.GachaId);
            break;
        case GachaType::Stepup:
            next.gachaData = list.GetByGroupGachaId(last.gachaData->groupGachaId);
            break;
        default:
            next.gachaData = list.GetByGachaId(last.gachaData->gacha_id);
    }
    if (!next.gachaData || next.gachaData->soldoutFlag)
        return std::nullopt;
    return next;
}

std::optional<LegacyUIGachaResultWindow::Continue> WebShopStateGachaShop::GetContinue() const {
    const auto next = _tutorial || _wasFree ? std::nullopt : FindNext();
    if (!next)
        return std::nullopt;
    const Offer offer = MakeOffer(*next);
    const std::string price = TextUtil::GetNumberTextWithComma(offer.price);
    // An empty remain passes as unlimited. One remaining purchase still allows a draw, zero
    // doesn't.
    if (offer.remain && *offer.remain < 1)
        return std::nullopt;
    // Gem draws are offered without a look at the balance, because the confirmation forecasts it
    // anyway.
    if (next->gachaData->gachaType != GachaType::Ticket)
        return LegacyUIGachaResultWindow::Continue{TextUtil::Replace(_menu.GetText(GachaNo::GACHA_CONTINUE), price)};
    const std::int32_t held = next->gachaData->CountTickets(_menu.GetContext().userData->inventory.bag);
    // Tickets get no forecast, so the check is made here: with a price of 10, holding 9 hides the
    // button.
    if (held < offer.price)
        return std::nullopt;
    return LegacyUIGachaResultWindow::Continue{
        TextUtil::Replace(_menu.GetText(GachaNo::GACHA_CONTINUE_TICKET), std::to_string(held), price), true};
}

// Also used after a failed draw, when there may be no result window to close. The rows are rebuilt
// before the scroll position is restored, since they may have changed with the draw.
void WebShopStateGachaShop::TransitionResultToGacha() {
    _resultWindow.reset();
    _menu.SetVisibleUI(true);
    CreateItem();
    _gachaItemList->SetPrevScrollPosition();
    if (_catalogue.IsLoading()) // the drawn gacha's next offer
        _menu.WaitForCategory();
}

// Clearing the flag along with the test gives one message for a whole series of draws.
void WebShopStateGachaShop::ShowDeliveryMessage() {
    if (std::exchange(_hasDeliveries, false))
        _menu.GetOverlay().ShowPopupOk("", _menu.GetText(GachaNo::SHOP_ALERT_GACHA_PRESENT_BOX));
}

void WebShopStateGachaShop::Update() {
    _catalogue.Update();
    _gachaItemList->Update();
    // Runs before the result window is polled, because a press on Back destroys that window.
    if (_tutorial)
        UpdateShopTutorial();
    if (!_resultWindow)
        return;
    using Pushed = LegacyUIGachaResultWindow::Pushed;
    switch (_resultWindow->Update()) {
        case Pushed::Back:
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
            // The tutorial learns of the end before the list is rebuilt, as CreateItem reads its
            // sequence.
            if (_tutorial)
                _tutorial->EndResult();
            TransitionResultToGacha();
            return ShowDeliveryMessage();
        case Pushed::Continue:
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            // Searched again because the catalogue may have changed since the button was shown; if
            // the gacha is gone or sold out, nothing opens. The old prizes stay on screen until
            // the next outcome arrives.
            if (const auto next = FindNext())
                ShowConfirm(*next);
            return;
        case Pushed::None:
            return;
    }
}

// Tutorial about a single draw

void WebShopStateGachaShop::StartShopTutorial() {
    _show.AllowInTutorials();
    _skip.AllowInTutorials();
    _tutorial->StartShop([this] {
        // The page may be closed when this callback runs, so the list can be null.
        if (engine::RectTransform* const button = _gachaItemList ? _gachaItemList->GetFirstButton() : nullptr)
            _tutorial->context.AttachGuideByTransform(*button);
    });
}

// Aborts the tutorial after a failed draw, since another attempt would fail, too.
void WebShopStateGachaShop::AbortShopTutorial() {
    if (!_tutorial)
        return;
    _menu.GetContext().sceneDirector->EndTutorial(TutorialResult::NotNow);
}

void WebShopStateGachaShop::UpdateShopTutorial() {
    using Lesson = GachaTutorialFieldMain;
    // A reference, so the assignments below advance the tutorial itself.
    std::int32_t& sequence = _tutorial->context.sequence;
    // The guide waits until the window has reached its result and then points to the button that
    // leads back.
    if (sequence == Lesson::SequenceConfirmButton && _resultWindow && _resultWindow->IsResult()) {
        _tutorial->context.AttachGuideByTransform(_resultWindow->GetBackButton());
        sequence = Lesson::SequenceResult;
    }
    if (_resultWindow && !_resultWindow->IsResult()) { // the player can watch or skip the animation
        _show.Open(&_resultWindow->GetTouchArea().GetObject());
        _skip.Open(&_resultWindow->GetBackButton().GetObject());
    } else {
        _show.Close();
        _skip.Close();
    }
    // The sequence is changed before the call so that the menu is asked to end the shop part just
    // once.
    if (sequence == Lesson::WaitCloseShop) {
        sequence = Lesson::ShopClosed;
        return _menu.EndShopTutorial();
    }
    // Depends on the numeric order of the sequences: from SequenceEndResult on, the whole tutorial
    // is updated, before that just its guide.
    if (sequence >= Lesson::SequenceEndResult)
        _tutorial->Update(); // the field doesn't update the tutorial while the shop is open
    else
        _tutorial->context.UpdateGuide();
}

} // namespace game
