/*
 * Runs the menu of the casino's number lottery, which either sells tickets or exchanges them for
 * prizes, depending on _mode. Creating the widgets also requests the player's tickets, and the
 * reply fills the lists and opens the first page. From then on SelectMenu switches between pages.
 * A purchase or a prize takes a confirmation, a request and a wait, and a reply is handled only
 * during such a wait. The replies keep _numbers, _heldTimes and _soldCount up to date, from which
 * the list texts, the prizes and the next requests are made.
 */
#include "menus/numbersshop/NumbersShopMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/casino/MasterCasinoNumbersShopData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/rules/casino/NumbersUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/boxgacha/UIBoxGachaRewardItemDataList.h"
#include "menus/casino/LegacyUICasinoMedalHeader.h"
#include "menus/numbersshop/LegacyUINumbersShopInformation.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/menuwidgets/itemlist/ListHeadings.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/input/UIInputNumber.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using NumbersNo = CasinoMsgNo;
using Match = NumbersMatchDigitType;
using NumbersLabel = UINumbersTicketItemData::Label;

// IDs of messages without named constants: buttons, a hint, and the prompt for a number.
constexpr std::int32_t kShopButton = 301, kExchangeButton = 302, kRewardButton = 303, kTicketButton = 304,
                       kBonusButton = 305, kBuyHint = 316, kInputText = 416;

} // namespace

NumbersShopMenuMain::NumbersShopMenuMain() = default;
// Runs here because a base class's destructor could no longer reach this class's overrides or its
// widgets.
NumbersShopMenuMain::~NumbersShopMenuMain() { Destroy(); }

void NumbersShopMenuMain::Start(Mode mode, std::int32_t numbersId, const FieldContext& fieldContext) {
    Start(mode, numbersId, fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void NumbersShopMenuMain::Start(Mode mode, std::int32_t numbersId, const FieldContext& fieldContext,
                                InputControlType control) {
    // Set before the calls below, because MakeButtons depends on the mode, and later CreateWidgets
    // on all three.
    _mode = mode;
    _numbersId = numbersId;
    _isTouch = control == InputControlType::Touchscreen;
    // Touch players get the pages as side buttons at once. Other controls choose from a root list
    // instead, which InitInputNavigation creates. The context is passed along, as Open hasn't
    // received it yet.
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

const std::string& NumbersShopMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->casinoMessage.GetMessage(number);
}

// The tag of a button is its MenuType as a number. SelectMenu uses the same number to mark the
// button, and the root list's callback casts it back.
std::vector<SideMenuButtonData> NumbersShopMenuMain::MakeButtons(const FieldContext& context) const {
    std::vector<SideMenuButtonData> buttons;
    const auto add = [&](MenuType menu, std::int32_t text) {
        buttons.push_back(
            {.tag = static_cast<std::int32_t>(menu), .text = context.messageResource->casinoMessage.GetMessage(text)});
    };
    if (_mode == Mode::Buy) {
        add(MenuType::NumbersShop, kShopButton);
        add(MenuType::NumbersList, kTicketButton);
    } else {
        add(MenuType::NumbersExchange, kExchangeButton);
        add(MenuType::RewardList, kRewardButton);
    }
    add(MenuType::BonusList, kBonusButton);
    return buttons;
}

// Windows

void NumbersShopMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _medalHeader = std::make_unique<LegacyUICasinoMedalHeader>(context);
    _rewardList = std::make_unique<RewardList>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                               *context.uiCreator);
    _rewardList->GetWindow().SetTitle(GetText(NumbersNo::NUMBERS_REWARD_LIST_WINDOW_NAME));
    _rewardExplanation = CreateExplanation(_rewardList->GetWindow().GetTransform());
    _rewardExplanation->SetText(GetText(NumbersNo::NUMBERS_REWARD_LIST_REWARD_EXPLANATION));
    // Tickets have a button only in exchange mode, so there the right column ends at 118 instead
    // of 192.
    _ticketList = CreateTicketList(NumbersNo::NUMBERS_TICKET_LIST_WINDOW_NAME, {-212, _mode == Mode::Buy ? 192.f : 118},
                                   _ticketExplanation);
    _ticketList->onButton = [this](const UINumbersTicketItemData& row, std::int32_t) {
        OnNumbersTicketExchangeButtonPushed(row);
    };
    _bonusList = CreateTicketList(_mode == Mode::Buy ? NumbersNo::NUMBERS_BONUS_LIST_BUY_MODE_WINDOW_NAME
                                                     : NumbersNo::NUMBERS_BONUS_LIST_EXCHANGE_MODE_WINDOW_NAME,
                                  {.left = -160}, _bonusExplanation);
    // The three lists exist by now, and have to: this early return leaves the menu running until
    // the message is read, and UpdateMenu and other methods use the lists without a check.
    const CasinoNumbersShopData* const shop = context.masterDatas->masterCasinoNumbersShopData->GetById(_numbersId);
    if (!shop)
        return TellPurchaseResult(CasinoNumbersResult::NotFoundNumbersId, [this] { Close(); });
    // Stays null in exchange mode, which is why the methods shared by both modes test it first.
    if (_mode == Mode::Buy)
        _shopInfomation = std::make_unique<LegacyUINumbersShopInformation>(context, *shop);
    FillRewardList();
    if (!_isTouch)
        InitInputNavigation();
    // The answer reaches OnRecvList, which fills the other lists and opens the first page.
    if (_mode == Mode::Buy)
        context.sendBuffer->SendCasinoNumbersGetBuyNumberList(_numbersId);
    else
        context.sendBuffer->SendCasinoNumbersGetExchangeNumberList(_numbersId);
    // Needed for the answer to be accepted: OnRecvCasinoNumbersEvent drops events while no
    // connection is under way.
    _overlay->StartConnection();
}

std::unique_ptr<NumbersShopMenuMain::TicketList> NumbersShopMenuMain::CreateTicketList(
    std::int32_t title, const NumbersTicketColumns& columns, engine::Ref<CustomText>& explanation) const {
    auto list = std::make_unique<TicketList>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                             *GetFieldContext().uiCreator, columns);
    list->GetWindow().SetTitle(GetText(title));
    explanation = CreateExplanation(list->GetWindow().GetTransform());
    return list;
}

engine::Ref<CustomText> NumbersShopMenuMain::CreateExplanation(engine::RectTransform& window) const {
    return CustomTextExtension::Place(GetFieldContext().uiCreator->CreateText(), window,
                                      {.anchor = RectTransformAnchor::Top,
                                       .position = {0, -69},
                                       .size = {480, 44},
                                       .pivot = {0.5f, 1},
                                       .alignment = engine::TextAnchor::UpperCenter});
}

// Changes the page. A page is a set of windows, and a window that belongs to both the old and the
// new page stays open without moving.
void NumbersShopMenuMain::SelectMenu(MenuType menu) {
    // _menuType changes before anything else, because PlaceCursor and UpdateInputButtonHint read
    // it further down.
    const MenuType previous = std::exchange(_menuType, menu);
    if (menu == previous)
        return;
    // Windows that are already in the wanted state are left alone. The null check is for the
    // sale's panel and the root list, which don't exist in every mode or with every control.
    const auto show = [](auto& window, bool isShown) {
        if (window && isShown && !window->IsOpen())
            window->StartOpenAnimation();
        else if (window && !isShown && window->IsOpen())
            window->StartCloseAnimation();
    };
    show(_shopInfomation, menu == MenuType::NumbersShop);
    // A list starts at the top when it opens, but keeps its position if it was open already.
    const auto showList = [&](auto& list, bool isShown) {
        if (isShown && !list->IsOpen())
            list->ScrollTo(0);
        show(list, isShown);
    };
    showList(_rewardList, menu == MenuType::NumbersShop || menu == MenuType::RewardList);
    showList(_ticketList, menu == MenuType::NumbersList || menu == MenuType::NumbersExchange);
    showList(_bonusList, menu == MenuType::BonusList);
    show(_uiRootMenuList, menu == MenuType::Root);
    if (menu != MenuType::Root)
        SelectButton(static_cast<std::int32_t>(menu));
    if (!_isTouch)
        PlaceCursor(previous);
    // Comes last, because the hints depend on the row under the cursor as well as on the page.
    UpdateInputButtonHint();
}

NumbersShopMenuMain::TicketList* NumbersShopMenuMain::GetTicketList() const {
    // Null on the remaining pages, for which the callers turn to the reward list.
    return _menuType == MenuType::BonusList                                               ? _bonusList.get()
           : _menuType == MenuType::NumbersList || _menuType == MenuType::NumbersExchange ? _ticketList.get()
                                                                                          : nullptr;
}

void NumbersShopMenuMain::UpdateMenu() {
    _rewardList->Update();
    _ticketList->Update();
    _bonusList->Update();
    if (_shopInfomation)
        _shopInfomation->Update();
    // The overlay is updated even while a window moves, because its call comes first in the
    // condition. Presses and keys count only when it allows them and everything is at rest.
    if (!_overlay->Update() || IsAnimation())
        return;
    if (_shopInfomation && _shopInfomation->GetExchangePushedFlag())
        OnPushedExchangeButton();
    else
        UpdateKeys();
}

void NumbersShopMenuMain::LocateObjects() {
    const float bottom = _overlay->LocateObjects();
    _medalHeader->LocateObjects();
    _rewardList->LocateObject(bottom);
    _ticketList->LocateObject(bottom);
    _bonusList->LocateObject(bottom);
    if (_shopInfomation)
        _shopInfomation->LocateObject(24); // below the player's medals
}

void NumbersShopMenuMain::SetWidgetsEnabled(bool enabled) {
    _rewardList->SetEnableControl(enabled);
    _ticketList->SetEnableControl(enabled);
    _bonusList->SetEnableControl(enabled);
    if (_shopInfomation)
        _shopInfomation->SetEnableControl(enabled);
}

void NumbersShopMenuMain::StartCloseAnimation() {
    const auto close = [](auto& window) {
        if (window && window->IsOpen())
            window->StartCloseAnimation();
    };
    close(_shopInfomation);
    close(_rewardList);
    close(_ticketList);
    close(_bonusList);
    close(_medalHeader);
    _overlay->Close();
}

bool NumbersShopMenuMain::IsAnimation() const {
    const auto isMoving = [](const auto& window) { return window && window->IsAnimation(); };
    return SidePanelMenu::IsAnimation() || isMoving(_shopInfomation) || isMoving(_rewardList) ||
           isMoving(_ticketList) || isMoving(_bonusList) || isMoving(_medalHeader);
}

void NumbersShopMenuMain::DestroyWidgets() {
    // Goes first and doubles as a flag: OnRecvEvent ignores events once it is empty, so none
    // reaches a destroyed window.
    _overlay.reset();
    _medalHeader->Destroy();
    _rewardList->Destroy();
    _ticketList->Destroy();
    _bonusList->Destroy();
    _shopInfomation.reset();
}

// List texts

std::string NumbersShopMenuMain::GetHeaderText(Match type) const {
    // The headings for matching digits have consecutive IDs in the order of the enum. A type with
    // the value 3 gets the ID for one digit plus 2.
    return GetText(type == Match::NotMatch
                       ? NumbersNo::NUMBERS_EXCHANGE_LIST_LINEUP_DIGIT_MISS
                       : NumbersNo::NUMBERS_REWARD_LIST_LINEUP_DIGIT_ONE + static_cast<std::int32_t>(type) - 1);
}

void NumbersShopMenuMain::FillRewardList() {
    std::vector<UIBoxGachaRewardItemData> rows;
    Match group = Match::None;
    for (const CasinoNumbersRewardData& reward :
         GetFieldContext().masterDatas->masterCasinoNumbersRewardData->records) {
        if (reward.numbersId != _numbersId)
            continue;
        // A heading is added whenever the type differs from that of the previous reward. Types in
        // the order four, four, three give two headings. This relies on the records being grouped,
        // as a type that came back later would get a second heading.
        if (std::exchange(group, reward.digitType) != reward.digitType)
            rows.emplace_back().text = GetHeaderText(reward.digitType);
        AddRewards(rows, reward);
    }
    _rewardList->SetRows(std::move(rows));
}

void NumbersShopMenuMain::AddRewards(std::vector<UIBoxGachaRewardItemData>& rows,
                                     const CasinoNumbersRewardData& reward) const {
    using Type = UIBoxGachaRewardItemData::RewardItemType;
    const UIBoxGachaRewardItemDataList prizes(*GetFieldContext().masterDatas, *GetFieldContext().messageResource);
    // One record can hold an item and several amounts, and each of them becomes a row of its own.
    // An itemNum of 0 means that there is no item.
    if (reward.itemNum != 0)
        rows.push_back(prizes.CreateItemData(reward.rewardItemId, reward.itemNum, reward.buildUp));
    for (const auto& [type, amount] :
         {std::pair{Type::Gem, reward.rewardGem}, std::pair{Type::KariGold, reward.rewardKariGold},
          std::pair{Type::Gold, reward.rewardZell}, std::pair{Type::CasinoMedal, reward.rewardCasinoMedal}})
        if (amount > 0)
            rows.push_back(prizes.CreateMoneyData(type, amount));
}

void NumbersShopMenuMain::FillBonusList(std::int32_t soldCount) {
    // Kept for GetPrize, whose bonus depends on the sales.
    _soldCount = soldCount;
    std::vector<UINumbersTicketItemData> rows;
    // Differs from a condition of 0, so that a first bonus with that condition still gets its
    // heading.
    std::int32_t condition = -1;
    for (const CasinoNumbersBonusData& bonus : GetFieldContext().masterDatas->masterCasinoNumbersBonusData->records) {
        if (bonus.numbersId != _numbersId)
            continue;
        if (std::exchange(condition, bonus.amountCondition) != bonus.amountCondition)
            rows.emplace_back().header = TextUtil::Replace(
                GetText(NumbersNo::NUMBERS_BONUS_LIST_LINEUP_AMOUNT_CONDITION), std::to_string(bonus.amountCondition));
        // Taken after the heading was added, because adding a row can move the others in memory
        // and leave an older reference dangling.
        UINumbersTicketItemData& row = rows.emplace_back();
        row.left =
            TextUtil::Replace(GetText(NumbersNo::NUMBERS_BONUS_LIST_REWARD_MEDAL_UP), std::to_string(bonus.value));
        // Meeting the condition exactly is enough: with a condition of 1000, 1000 sales mark the
        // bonus as reached and 999 don't.
        row.label = soldCount >= bonus.amountCondition ? NumbersLabel::Reached : NumbersLabel::None;
    }
    _bonusList->SetRows(std::move(rows));
    _bonusExplanation->SetText(TextUtil::Replace(
        GetText(_mode == Mode::Buy ? NumbersNo::NUMBERS_BONUS_LIST_CURRENT_SUM : NumbersNo::NUMBERS_BONUS_LIST_PRE_SUM),
        std::to_string(soldCount)));
}

void NumbersShopMenuMain::FillTicketList() {
    std::vector<UINumbersTicketItemData> rows;
    for (const CasinoNumbersParameter& ticket : _numbers) {
        UINumbersTicketItemData& row = rows.emplace_back();
        row.left = TextUtil::Replace(GetText(NumbersNo::NUMBERS_HELD_TIME_NAME), std::to_string(_heldTimes));
        row.right = NumbersUtil::Write(ticket.number);
    }
    _ticketList->SetRows(std::move(rows));
    _ticketList->ShowEmptyText(GetText(NumbersNo::NUMBERS_EXCHANGE_LIST_EMPTY), *GetFieldContext().uiCreator);
}

// Lists the player's tickets by the number of matching digits, best first.
void NumbersShopMenuMain::FillExchangeList() {
    std::vector<UINumbersTicketItemData> rows;
    // Goes through all tickets once for each kind of match, which groups them and keeps the
    // server's order within a group. Tickets with two, no and two matching digits give a heading
    // with two tickets, then a heading with the remaining one.
    for (const Match match : {Match::Four, Match::Three, Match::Two, Match::One, Match::NotMatch}) {
        bool hasHeader = false;
        for (const CasinoNumbersParameter& ticket : _numbers) {
            // Without a winning number nothing is added, and the list stays empty.
            if (_resultNumber.empty() || NumbersUtil::GetMatch(ticket.number, _resultNumber) != match)
                continue;
            // The heading waits for the first ticket of its group, so empty groups have none.
            if (!std::exchange(hasHeader, true))
                rows.emplace_back().header = GetHeaderText(match);
            UINumbersTicketItemData& row = rows.emplace_back();
            row.left = TextUtil::Replace(GetText(NumbersNo::NUMBERS_HELD_TIME_NAME), std::to_string(_heldTimes));
            row.right = NumbersUtil::Write(ticket.number);
            // The button's handler needs these two: the number identifies the ticket to the
            // server, and the type selects the prize.
            row.number = ticket.number;
            row.digitType = match;
            // Being exchanged takes priority over the match, so a winning ticket stops showing as
            // a hit once its prize is taken.
            row.label = ticket.isExchange          ? NumbersLabel::Taken
                        : match != Match::NotMatch ? NumbersLabel::Hit
                                                   : NumbersLabel::None;
            row.isTinted = _isTouch;
            // The text also tells whether a ticket can still be exchanged, as the handler and the
            // hints look at it. Tickets without matching digits have a button too.
            if (!ticket.isExchange)
                row.buttonText = GetText(NumbersNo::NUMBERS_EXCHANGE_LIST_EXCHANGE_BUTTON);
        }
    }
    _ticketList->SetRows(std::move(rows));
    _ticketList->ShowEmptyText(GetText(NumbersNo::NUMBERS_EXCHANGE_LIST_EMPTY), *GetFieldContext().uiCreator);
}

// Purchases

bool NumbersShopMenuMain::IsSaleOver() const {
    // Both sides are in server time. At the exact moment of the limit, the sale is still open.
    return _buyLimitServerTime.ticks < GetFieldContext().serverDateTime.ticks;
}

void NumbersShopMenuMain::OnPushedExchangeButton() {
    const FieldContext& context = GetFieldContext();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The checks go from the sale to the player's money, and the first that fails decides the
    // message. The price has to be tested for being empty before it is compared with the medals.
    const std::optional<std::int32_t>& cost = _shopInfomation->GetCost();
    // The sale can end while the panel is open, so the time is checked at each press and not just
    // when the list arrives.
    if (IsSaleOver()) {
        _shopInfomation->SetEnableColorExchangeButton(false);
        TellPurchaseResult(CasinoNumbersResult::OutOfPeriod);
    } else if (!cost) {
        TellPurchaseResult(CasinoNumbersResult::BuyLimitNumbers);
    } else if (context.userData->inventory.casinoMedal.money < *cost) {
        TellPurchaseResult(CasinoNumbersResult::NotHaveCost);
    } else {
        PromptNumber();
    }
}

void NumbersShopMenuMain::PromptNumber() {
    UIPopupWindow& window = _overlay->BeginDialog().PromptNumber(GetText(NumbersNo::NUMBERS_INPUT_POPUP_TITLE),
                                                                 GetText(kInputText), NumbersUtil::NumberMax,
                                                                 [this](std::int32_t number) { BuyNumber(number); });
    window.setInputedNumberLimit(0, NumbersUtil::NumberMax);
    window.getUIInputNumber().setFillDegit(NumbersUtil::DigitCount);
    window.getUIInputNumber().setEnableAutoButton(true);
    window.setInputedNumber(0);
}

void NumbersShopMenuMain::BuyNumber(std::int32_t number) {
    std::vector<std::uint8_t> digits = NumbersUtil::Split(number);
    const std::string text =
        TextUtil::Replace(GetText(NumbersNo::NUMBERS_ALERT_CHECK_BEFORE_BUY_TITLE + 1), NumbersUtil::Write(digits),
                          TextUtil::GetNumberTextWithComma(_shopInfomation->GetCost().value_or(0)));
    // The callback runs after this method has returned, so it takes over the digits. The text
    // above has to be built before they are moved away.
    _overlay->ShowPopupYesNo(
        GetText(NumbersNo::NUMBERS_ALERT_CHECK_BEFORE_BUY_TITLE), text, [this, digits = std::move(digits)] {
            GetFieldContext().sendBuffer->SendCasinoNumbersBuyNumber(_numbersId, digits, _heldTimes);
            _overlay->StartConnection();
        });
}

// Prizes

void NumbersShopMenuMain::OnNumbersTicketExchangeButtonPushed(const UINumbersTicketItemData& row) {
    if (row.buttonText.empty())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Copied, because the row can be replaced before the player answers, and OnRecvGetReward needs
    // the number to find the ticket.
    _exchangedNumber = row.number;
    _overlay
        ->ShowTradeWindow(TradeType::CasinoNumbers, GetPrize(row.digitType), {},
                          [this] {
                              GetFieldContext().sendBuffer->SendCasinoNumbersGetReward(_numbersId, _exchangedNumber,
                                                                                       _heldTimes);
                              _overlay->StartConnection();
                          })
        .setTitle(GetText(NumbersNo::NUMBERS_TRADE_WINDOW_NAME));
}

// Adds up all records for this type of match, so that a prize can combine several items and
// amounts.
TradeData NumbersShopMenuMain::GetPrize(Match type) const {
    const MasterDatas& masterDatas = *GetFieldContext().masterDatas;
    TradeData prize;
    for (const CasinoNumbersRewardData& reward : masterDatas.masterCasinoNumbersRewardData->records) {
        if (reward.numbersId != _numbersId || reward.digitType != type)
            continue;
        if (reward.itemNum != 0) {
            prize.AddItem(reward.rewardItemId, reward.itemNum);
            prize.items.back()->buildup = reward.buildUp;
        }
        prize.gold += reward.rewardZell;
        prize.gem += reward.rewardGem;
        prize.kariGold += reward.rewardKariGold;
        prize.casinoMedal += reward.rewardCasinoMedal;
    }
    // The bonus is applied once to the sum, and only to medals. Records of 100 and 50 medals pass
    // 150 to AddBonus.
    prize.casinoMedal = NumbersUtil::AddBonus(prize.casinoMedal, masterDatas, _numbersId, _soldCount);
    return prize;
}

// Server communication

void NumbersShopMenuMain::OnRecvEvent(const EventPacketBase& event) {
    // Events can arrive when the widgets don't exist, and both handlers use them.
    if (_overlay)
        Receive<&NumbersShopMenuMain::OnRecvCasinoNumbersEvent, &NumbersShopMenuMain::OnRecvInventoryUpdateEvent>(
            event);
}

void NumbersShopMenuMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent&) {
    _medalHeader->RefleshCasinoMedalNum();
}

void NumbersShopMenuMain::OnRecvCasinoNumbersEvent(const CasinoNumbersEvent& event) {
    // Only an answer that the menu is waiting for is handled.
    if (!_overlay->IsConnecting())
        return;
    _overlay->EndConnection();
    switch (event.Operation) {
        case CasinoNumbersOperationCode::BuyNumber:
            return OnRecvBuyNumber(event);
        case CasinoNumbersOperationCode::GetReward:
            return OnRecvGetReward(event);
        // Both kinds of list request share one handler, which tells them apart by _mode.
        default:
            return OnRecvList(event);
    }
}

void NumbersShopMenuMain::OnRecvList(const CasinoNumbersEvent& event) {
    const bool isBuying = _mode == Mode::Buy;
    // Buying tells the reason for a failure, while exchange mode just says that there are no
    // tickets. Either way the menu closes once the message is read, as it has nothing to show.
    if (event.Result != CasinoNumbersResult::Success && isBuying)
        return TellPurchaseResult(event.Result, [this] { Close(); });
    if (event.Result != CasinoNumbersResult::Success)
        return _overlay->ShowPopupOk("", GetText(NumbersNo::NUMBERS_EXCHANGE_LIST_EMPTY), [this] { Close(); });
    const Message& texts = GetFieldContext().messageResource->casinoMessage;
    // Stored before the lists are filled, because the methods that fill them read these fields.
    _heldTimes = event.HeldTimes;
    _numbers = event.NumberList;
    _resultNumber = event.ResultNumber;
    _winningAnnounceLocalTime = ServerTime::UtcTicksToLocalTime(event.ExchangeTime.ticksOfUniversalTime);
    const std::string date = LegacyUINumbersShopInformation::WriteDate(texts, _winningAnnounceLocalTime);
    FillBonusList(event.SumCount);
    if (isBuying) {
        // The end of the sale is kept in server time for IsSaleOver, and shown in local time for
        // the player.
        _buyLimitServerTime = ServerTime::UtcTicksToServerTime(event.BuyTime.ticksOfUniversalTime);
        _shopInfomation->SetHeldTime(_heldTimes);
        _shopInfomation->SetPeriod(ServerTime::UtcTicksToLocalTime(event.BuyTime.ticksOfUniversalTime),
                                   _winningAnnounceLocalTime);
        _shopInfomation->SetHaveNumbersNum(static_cast<std::int32_t>(_numbers.size()));
        // Has to follow SetHaveNumbersNum, which would give the button its normal colour again.
        if (IsSaleOver())
            _shopInfomation->SetEnableColorExchangeButton(false);
        _ticketExplanation->SetText(TextUtil::Replace(GetText(NumbersNo::NUMBERS_TICLET_LIST_PERIOD), date));
        FillTicketList();
    } else {
        if (_heldTimes != 0)
            _ticketList->GetWindow().SetTitle(
                TextUtil::Replace(GetText(NumbersNo::NUMBERS_HELD_TIME_NAME), std::to_string(_heldTimes)));
        if (!_resultNumber.empty())
            _ticketExplanation->SetText(TextUtil::Replace(GetText(NumbersNo::NUMBERS_WINNING_NUMBER_EXCHANGE_LIMIT),
                                                          NumbersUtil::Write(_resultNumber), date));
        FillExchangeList();
    }
    _medalHeader->StartOpenAnimation();
    // Touch players go straight to the main page of the mode, others first to the root list.
    SelectMenu(!_isTouch ? MenuType::Root : isBuying ? MenuType::NumbersShop : MenuType::NumbersExchange);
}

void NumbersShopMenuMain::OnRecvBuyNumber(const CasinoNumbersEvent& event) {
    // A success without a ticket counts as a failure, since front() needs at least one element.
    if (event.Result != CasinoNumbersResult::Success || event.NumberList.empty())
        return TellPurchaseResult(event.Result == CasinoNumbersResult::Success ? CasinoNumbersResult::Failure
                                                                               : event.Result);
    _numbers.push_back(event.NumberList.front());
    FillTicketList();
    // A purchase can't lower the total, so the larger value is kept: an event with 0 after 500
    // sales leaves 500.
    FillBonusList(std::max(event.SumCount, _soldCount));
    _shopInfomation->SetHaveNumbersNum(static_cast<std::int32_t>(_numbers.size()));
    _overlay->ShowPopupOk(
        GetText(NumbersNo::NUMBERS_ALERT_BUY_SUCCESS_TITLE),
        TextUtil::Replace(GetText(NumbersNo::NUMBERS_ALERT_BUY_SUCCESS_MESSAGE),
                          NumbersUtil::Write(_numbers.back().number),
                          LegacyUINumbersShopInformation::WriteDate(GetFieldContext().messageResource->casinoMessage,
                                                                    _winningAnnounceLocalTime)));
}

void NumbersShopMenuMain::OnRecvGetReward(const CasinoNumbersEvent& event) {
    if (event.Result != CasinoNumbersResult::Success)
        return TellExchangeResult(event.Result);
    // If the player holds the same number twice, a ticket already exchanged is passed over, and
    // one exchange marks one ticket.
    const auto taken = std::ranges::find_if(_numbers, [&](const CasinoNumbersParameter& ticket) {
        return !ticket.isExchange && ticket.number == _exchangedNumber;
    });
    if (taken != _numbers.end())
        taken->isExchange = true;
    FillExchangeList();
    _ticketList->SetPrevScrollPosition();
    _overlay->ShowPopupOk(GetText(NumbersNo::NUMBERS_ALERT_EXCHANGE_SUCCESS_TITLE),
                          GetText(NumbersNo::NUMBERS_ALERT_EXCHANGE_SUCCESS_MESSAGE));
}

void NumbersShopMenuMain::TellExchangeResult(CasinoNumbersResult result) {
    switch (result) {
        case CasinoNumbersResult::OutOfPeriod:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_EXCHANGE_OUT_OF_PERIOD_TITLE);
        case CasinoNumbersResult::NotExchangeNumber:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_NOT_EXCHANGE_NUMBER_TITLE);
        case CasinoNumbersResult::NotReward:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_NOT_REWARD_TITLE);
        case CasinoNumbersResult::BagIsFull:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_BAG_IS_FULL_TITLE);
        default:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_FAILURE_TITLE);
    }
}

// Serves both the checks made before a request and the results from the server, so the same reason
// gives the same message. `read` is handed on to the popup, and can close the menu after a failure
// that leaves nothing to do.
void NumbersShopMenuMain::TellPurchaseResult(CasinoNumbersResult result, MenuDialog::Answer read) {
    switch (result) {
        case CasinoNumbersResult::NotFoundNumbersId:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_NOT_FOUND_NUMBERS_ID_TITLE, std::move(read));
        case CasinoNumbersResult::NotHaveCost:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_NOT_HAVE_COST_TITLE, std::move(read));
        case CasinoNumbersResult::BuyLimitNumbers:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_BUY_LIMIT_TITLE, std::move(read));
        case CasinoNumbersResult::OutOfPeriod:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_OUT_OF_PERIOD_TITLE, std::move(read));
        default:
            return ShowMessage(NumbersNo::NUMBERS_ALERT_FAILURE_TITLE, std::move(read));
    }
}

// The ID of each text is that of its title plus 1.
void NumbersShopMenuMain::ShowMessage(std::int32_t title, MenuDialog::Answer read) {
    _overlay->ShowPopupOk(GetText(title), GetText(title + 1), std::move(read));
}

// Keyboard and gamepad

void NumbersShopMenuMain::InitInputNavigation() {
    _uiRootMenuList =
        AddButtonList(CreateMenuButtonList(GetFieldContext(), MakeButtons(GetFieldContext()), [this](std::int32_t tag) {
            // The side buttons have to exist before SelectMenu marks one of them. Without touch,
            // Start didn't add them.
            PushLevel(MakeButtons(GetFieldContext()));
            SelectMenu(static_cast<MenuType>(tag));
        }));
    // Looks up the list at each move, as the handlers are set once for all pages. The template
    // argument has to be the row type of the list that is passed.
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (TicketList* const list = GetTicketList())
            MoveCursorOverHeadings<LegacyUINumbersTicketItem>(*list, event);
        else
            MoveCursorOverHeadings<LegacyUIBoxGachaRewardItem>(*_rewardList, event);
    };
    // Only these two pages have an action. On the lists of bonuses, prizes and bought tickets, the
    // key does nothing here.
    const auto submit = [this] {
        if (_menuType == MenuType::NumbersShop)
            OnPushedExchangeButton();
        else if (_menuType == MenuType::NumbersExchange)
            _ticketList->InputNavigationSubmit();
    };
    SetKeys({.move = move, .submit = submit});
}

// Moves the cursor to the first row of the open list. In the page selection, moves it to the button of the previous
// page.
void NumbersShopMenuMain::PlaceCursor(MenuType previous) {
    if (_menuType == MenuType::Root)
        _uiRootMenuList->SetListViewDefaultSelectCursorAndScrollByType(static_cast<std::int32_t>(previous));
    else if (TicketList* const list = GetTicketList())
        PlaceCursorBelowHeading<LegacyUINumbersTicketItem>(*list);
    else
        PlaceCursorBelowHeading<LegacyUIBoxGachaRewardItem>(*_rewardList);
}

void NumbersShopMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    constexpr auto casino = &FieldMessageResource::casinoMessage;
    // Can be null, in which case the exchange hint gets false, as it does for a ticket without a
    // button.
    const UINumbersTicketItemData* const row = _ticketList->GetListViewSelectCursorData();
    if (_menuType == MenuType::Root)
        _overlay->SetHints(MenuButtonHints::GetForAnswers());
    else if (_menuType == MenuType::NumbersShop)
        _overlay->SetHints({{Hint::MenuConfirm, casino, kBuyHint}, MenuButtonHints::Back});
    else if (_menuType == MenuType::NumbersExchange)
        _overlay->SetHints({{Hint::MenuConfirm, casino, NumbersNo::NUMBERS_EXCHANGE_LIST_EXCHANGE_BUTTON,
                             row && !row->buttonText.empty()},
                            MenuButtonHints::Back});
    else
        _overlay->SetHints({MenuButtonHints::Back});
}

} // namespace game
