/*
 * Shows the prizes of a lottery next to its information panel and sells tickets for it. A purchase
 * runs from Exchange, which checks the conditions and may ask for a number, to AskForExchange,
 * which shows the cost and sends the request once the player confirms. The server's answer comes
 * back through OnRecvPlayLottery, which updates the data shared with the ticket list.
 * UpdateInformation then brings the button and the hints in line with the new state.
 */
#include "menus/lotteryshop/LotteryShopStateLotteryShop.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/LotteryShopMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/MenuOverlay.h"
#include "menus/boxgacha/UIBoxGachaRewardItemDataList.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/input/UIInputNumber.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using LotteryNo = LotteryShopMenuMsgNo;
using LotteryHint = LegacyUIMenuInputButtonHintType;
using PrizeRow = UIBoxGachaRewardItemData;

constexpr std::int32_t mostTickets = 10; // per purchase

} // namespace

LotteryShopStateLotteryShop::LotteryShopStateLotteryShop(MenuOverlay& overlay, UILotteryShopData& data)
    : _overlay(overlay),
      _data(data),
      _lineupList(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                  *overlay.GetFieldContext().uiCreator),
      _information(overlay.GetFieldContext()) {
    LegacyUIMenuWindow& window = _lineupList.GetWindow();
    window.SetTitle(GetText(LotteryNo::LOTTERY_SHOP_MENU_MSG_LINEUP_TITLE));
    CustomText& explanation =
        CustomTextExtension::Place(overlay.GetFieldContext().uiCreator->CreateText(), window.GetTransform(),
                                   {.anchor = RectTransformAnchor::Top,
                                    .position = {0, -69},
                                    .size = {480, 22},
                                    .pivot = {0.5f, 1},
                                    .alignment = engine::TextAnchor::UpperCenter,
                                    .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    explanation.SetText(GetText(LotteryNo::LOTTERY_SHOP_MENU_MSG_LINEUP_CONTENT));
    CustomTextExtension::FitScaleByTextWidth(explanation);
    _lineupList.SetListViewShowSelectCursor(!overlay.IsTouch());
}

const std::string& LotteryShopStateLotteryShop::GetText(std::int32_t number) const {
    return _overlay.GetFieldContext().messageResource->lotteryShopMenuMessage.GetMessage(number);
}

// The lottery's master data is dereferenced here, so it has to be set before this call. The hints
// need no call of their own, since UpdateInformation sets them.
void LotteryShopStateLotteryShop::Start() {
    UpdateLineup();
    _information.SetLotteryShopData(*_data.lotteryShopData);
    UpdateInformation();
    _lineupList.StartOpenAnimation();
    _information.StartOpenAnimation();
}

void LotteryShopStateLotteryShop::Close() {
    _lineupList.StartCloseAnimation();
    _information.StartCloseAnimation();
}

void LotteryShopStateLotteryShop::Update() {
    _lineupList.Update();
    _information.Update();
}

void LotteryShopStateLotteryShop::UpdateButtons() {
    if (_information.GetExchangePushedFlag())
        Exchange();
}

void LotteryShopStateLotteryShop::LocateObjects(float bottom) {
    _lineupList.LocateObject(bottom);
    _information.LocateObject();
}

void LotteryShopStateLotteryShop::SetWidgetsEnabled(bool enabled) {
    _lineupList.SetEnableControl(enabled && _lineupList.IsOpen());
    _information.SetEnableControl(enabled);
}

// Update doesn't refresh the button or the hint, so this has to be called when the gold, the
// remaining limit or the sale period may have changed.
void LotteryShopStateLotteryShop::UpdateInformation() {
    _information.SetExchangeButtonEnabled(IsExchangeEnabled());
    ShowHints();
}

// Prizes

void LotteryShopStateLotteryShop::UpdateLineup() {
    std::vector<PrizeRow> rows;
    // Rank and digit type of the preceding prize. A heading is added where the pair changes, so
    // the pairs (1, 2), (1, 2), (1, 3) give headings before the first and the third prize. Prizes
    // with the same pair have to be adjacent, or their heading is repeated. The initial pair is
    // (0, 0), so prizes at the start with neither type get no heading.
    std::pair<ZephLotteryRankType, ZephLotteryMatchDigitType> previous{};
    if (_data.lotteryShopItemLineup)
        for (const LotteryShopItemData& prize : _data.lotteryShopItemLineup->items) {
            if (std::pair(prize.rankType, prize.matchDigitType) != previous)
                rows.push_back({.text = GetHeaderText(prize)});
            previous = {prize.rankType, prize.matchDigitType};
            AddPrizes(prize, rows);
        }
    _lineupList.SetRows(std::move(rows));
    _lineupList.ShowEmptyText(GetText(LotteryNo::LOTTERY_SHOP_MENU_MSG_LINEUP_EMPTY),
                              *_overlay.GetFieldContext().uiCreator);
    _lineupList.ScrollTo(0);
    // The first row can be a heading, so the cursor starts below it.
    if (!_overlay.IsTouch())
        PlaceCursorBelowHeading<LegacyUIBoxGachaRewardItem>(_lineupList);
}

std::string LotteryShopStateLotteryShop::GetHeaderText(const LotteryShopItemData& prize) const {
    // The types count from 1, so the offsets are one below the first message: rank 1 gives
    // RANK_FIRST - 1 + 1, which is RANK_FIRST itself. A type below 1 gives an empty word. The
    // messages have to stay in the order of the enum values.
    constexpr std::int32_t ranks = LotteryNo::LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_FIRST - 1,
                           digits = LotteryNo::LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_ONE - 1;
    const auto getWord = [this](std::int32_t first, auto type) {
        const auto number = static_cast<std::int32_t>(type);
        return number < 1 ? std::string() : GetText(first + number);
    };
    return TextUtil::Replace(GetText(LotteryNo::LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_AND_DIGIT),
                             getWord(ranks, prize.rankType), getWord(digits, prize.matchDigitType));
}

// Appends one row for each reward that the prize contains, so a prize can take up to four rows.
// For example, a rewardGem of 50 and a rewardZell of 1000 without an item give two rows. A prize
// without rewards adds none and leaves just its heading.
void LotteryShopStateLotteryShop::AddPrizes(const LotteryShopItemData& prize, std::vector<PrizeRow>& rows) const {
    using Type = PrizeRow::RewardItemType;
    const FieldContext& context = _overlay.GetFieldContext();
    const UIBoxGachaRewardItemDataList rewards(*context.masterDatas, *context.messageResource);
    for (const auto& [type, amount] : {std::pair{Type::Gem, prize.rewardGem},
                                       {Type::KariGold, prize.rewardKariGold},
                                       {Type::Gold, prize.rewardZell}})
        if (amount > 0)
            rows.push_back(rewards.CreateMoneyData(type, amount));
    if (prize.rewardItemId != 0)
        rows.push_back(rewards.CreateItemData(prize.rewardItemId, prize.itemNum, prize.buildUp));
}

// Buying tickets

std::int32_t LotteryShopStateLotteryShop::GetExchangeCostCount() const {
    // A price below 1 skips the division, which would fail for 0, and leaves the limit per
    // purchase. Otherwise the division rounds down: 2500 gold at a price of 300 pays for 8
    // tickets, while 5000 gold would pay for 16 and is cut to 10.
    const std::int32_t cost = _data.lotteryShopData->costZell;
    const std::int32_t gold = _overlay.GetFieldContext().userData->inventory.gold.money;
    return cost < 1 ? mostTickets : std::min(mostTickets, gold / cost);
}

bool LotteryShopStateLotteryShop::IsExchangeEnabled() const {
    // The sale period is compared with the server's time, not with the clock of the device.
    return _data.lotteryShopData->IsInnerInterval(_overlay.GetFieldContext().serverDateTime.ticks) &&
           _data.buyLimitRemain > 0 && GetExchangeCostCount() > 0;
}

// Both the button and the confirm input end up here. The input doesn't depend on the button's
// state, so the conditions have to be checked again.
void LotteryShopStateLotteryShop::Exchange() {
    if (!IsExchangeEnabled())
        return UpdateInformation(); // disables the button, since the sale may have just ended
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const bool canBuyMore = _overlay.GetFieldContext().gameConfigData->IsNetworkVersionLater(
        NetworkVersionConstant::SendPlayZephLotteryMultiplesItemEfficientVer);
    // Without support for multiple tickets in the protocol, one is sold at a time. Otherwise both
    // the gold and the remaining limit bound the number: if the player can afford 8 tickets and
    // may still buy 3, the prompt accepts up to 3. The check above ensures that both values are at
    // least 1.
    const std::int32_t most = canBuyMore ? std::min(GetExchangeCostCount(), _data.buyLimitRemain) : 1;
    // With a single possible ticket there is no number to enter, so the confirmation follows
    // directly.
    if (most < 2)
        return AskForExchange(1);
    _overlay.BeginDialog()
        .PromptNumber(GetText(LotteryNo::LOTTERY_SHOP_MENU_MSG_INPUT_NUMBER_TITLE),
                      GetText(LotteryNo::LOTTERY_SHOP_MENU_MSG_INPUT_NUMBER_CONTENT), most,
                      [this](std::int32_t count) { AskForExchange(count); })
        .getUIInputNumber()
        .SetInputControlTargetForPlusMinusButton(true);
}

void LotteryShopStateLotteryShop::AskForExchange(std::int32_t count) {
    TradeData cost;
    // The window shows the total, so 3 tickets at a price of 300 appear as 900.
    cost.gold = count * _data.lotteryShopData->costZell;
    // Runs when the player confirms, after this method has returned. The count is therefore
    // captured by value, and the page has to exist until then. The purchase itself is handled in
    // OnRecvPlayLottery.
    const auto buy = [this, count] {
        const FieldContext& context = _overlay.GetFieldContext();
        context.sendBuffer->SendPlayLottery(_data.lotteryShopData->id, count, *context.gameConfigData);
        _overlay.StartConnection();
    };
    _overlay.ShowTradeWindow(TradeType::ZephLottery, {}, cost, buy)
        .setTitle(GetText(LotteryNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_CONFIRM_TITLE));
}

void LotteryShopStateLotteryShop::OnRecvPlayLottery(const ZephLotteryEvent& event) {
    using Result = ZephLotteryResult;
    // The button and the hints are refreshed from the popup's callback, because the answer may
    // have changed whether another purchase is possible.
    const auto tell = [this](std::int32_t title, const std::string& text) {
        _overlay.ShowPopupOk(GetText(title), text, [this] { UpdateInformation(); });
    };
    if (event.Result == Result::Success) {
        std::string numbers;
        // Puts one number on each line, without a break at the start or the end: 1234 and 5678
        // become "1234\n5678".
        for (const ZephLotteryParameter& ticket : event.NumberList)
            numbers += (numbers.empty() ? "" : "\n") + std::to_string(ticket.number);
        // The ticket list reads the same data, so the new tickets have to be appended here to show
        // up there.
        _data.numberList.insert(_data.numberList.end(), event.NumberList.begin(), event.NumberList.end());
        // The server's count replaces the local one, so the two can't drift apart through local
        // subtraction.
        _data.buyLimitRemain = event.ResidualNumber;
        return tell(LotteryNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_SUCCESS_ALERT_TITLE,
                    TextUtil::Replace(GetText(LotteryNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_SUCCESS_ALERT_CONTENT),
                                      _data.lotteryShopData->resultAnnounceTimeString, numbers));
    }
    // Failures leave the tickets and the limit unchanged. Results without a title of their own get
    // the general failure title.
    const std::int32_t title = event.Result == Result::NotFoundLotteryId
                                   ? LotteryNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_NOT_FOUND_LOTTERY_ID_ALERT_TITLE
                               : event.Result == Result::HaveNotCost
                                   ? LotteryNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_HAVE_NOT_COST_ALERT_TITLE
                               : event.Result == Result::GetLotteryNumber
                                   ? LotteryNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_GET_LOTTERY_NUMBER_ALERT_TITLE
                                   : LotteryNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_FAILURE_ALERT_TITLE;
    tell(title, GetText(title + 1)); // the text of each title has the next ID
}

void LotteryShopStateLotteryShop::ShowHints() {
    // The general hints have to be set first, since the code below renames and colours the confirm
    // hint among them.
    _overlay.SetHints(MenuButtonHints::GetForAnswers());
    LegacyUIMenuInputButtonHintList* const hints = _overlay.GetHintList();
    // The overlay may have no hint list, and then there is nothing to adjust.
    if (!hints)
        return;
    hints->SetHintName(LotteryHint::MenuConfirm,
                       TextUtil::Replace(GetText(LotteryNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COUNT), "1"));
    hints->SetHintEnableColor(LotteryHint::MenuConfirm, IsExchangeEnabled());
}

} // namespace game
