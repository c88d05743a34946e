/*
 * Runs the market menu from the access request to the closing animation and switches between its
 * three pages. CreateWidgets asks the server for access; a successful response leads to the main
 * menu, and SelectMenu then opens a page, which _state points to. Side panel buttons and keyboard
 * lists both end in OnPushedButton, and each level pushed there or in SelectMenu is undone in
 * OnPoppedLevel. Server responses count only while a connection is pending, so a request has to be
 * followed by StartConnection.
 */
#include "menus/market/MarketMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/market/MarketStateBuy.h"
#include "menus/market/MarketStateExhibit.h"
#include "menus/market/MarketStateTradeIn.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using MarketNo = MarketMenuMsgNo;

} // namespace

MarketMenuMain::MarketMenuMain() = default;
// Destroy has to run here, since virtual calls made from the base destructor would no longer reach
// this class's overrides.
MarketMenuMain::~MarketMenuMain() { Destroy(); }

void MarketMenuMain::Start(std::int32_t npcId, std::int32_t countryMessageId, const FieldContext& fieldContext) {
    Start(npcId, countryMessageId, fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void MarketMenuMain::Start(std::int32_t npcId, std::int32_t countryMessageId, const FieldContext& fieldContext,
                           InputControlType control) {
    // CreateWidgets reads these three fields, so they are set before the menu opens. Only a touch
    // screen gets side panel buttons; other controls get the lists made in InitInputControlTarget.
    _npcId = npcId;
    _countryMessageId = countryMessageId;
    _isTouch = control == InputControlType::Touchscreen;
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

void MarketMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    // The pages keep a reference to this object, so it is created before them.
    _menuUI = std::make_unique<UIMarketMenu>(context, _isTouch, _countryMessageId);
    _menuUI->restoreHints = [this] { UpdateInputButtonHint(); };
    _marketStateExhibit = std::make_unique<MarketStateExhibit>(*_menuUI);
    _marketStateTradeIn = std::make_unique<MarketStateTradeIn>(*_menuUI);
    _marketStateBuy = std::make_unique<MarketStateBuy>(*_menuUI);
    InitInputControlTarget();
    context.sendBuffer->SendMarketAccess(_npcId);
    _menuUI->StartConnection();
}

void MarketMenuMain::DestroyWidgets() {
    // _state only points at one of the pages and owns nothing. The pages go before _menuUI because
    // they refer to it.
    _state = nullptr;
    _marketStateExhibit.reset();
    _marketStateTradeIn.reset();
    _marketStateBuy.reset();
    _menuUI.reset();
}

void MarketMenuMain::LocateObjects() {
    // Every page gets the same bottom edge, including closed ones, so that they are in place when
    // they open.
    const float bottom = _menuUI->LocateObjects();
    for (MarketState* const state :
         {static_cast<MarketState*>(_marketStateExhibit.get()), static_cast<MarketState*>(_marketStateTradeIn.get()),
          static_cast<MarketState*>(_marketStateBuy.get())})
        state->LocateObjects(bottom);
}

void MarketMenuMain::SetWidgetsEnabled(bool enabled) {
    if (_menuUI)
        _menuUI->SetWidgetsEnabled(enabled);
    if (_state)
        _state->SetWidgetsEnabled(enabled);
}

void MarketMenuMain::StartCloseAnimation() {
    // _state is cleared at once although the page is still moving out. IsAnimation therefore asks
    // all three pages instead of the open one.
    if (MarketState* const state = std::exchange(_state, nullptr))
        state->Close();
    _menuUI->Close();
}

bool MarketMenuMain::IsAnimation() const {
    const auto isMoving = [](const auto& widget) { return widget && widget->IsAnimation(); };
    return SidePanelMenu::IsAnimation() || isMoving(_marketStateExhibit) || isMoving(_marketStateTradeIn) ||
           isMoving(_marketStateBuy);
}

// Keeps an avatar preview updated while the menu moves out, when UpdateMenu's page handling no
// longer applies.
void MarketMenuMain::UpdateClosing() { _marketStateBuy->UpdateAlways(); }

void MarketMenuMain::UpdateMenu() {
    const bool isFree = _menuUI->Update();
    if (!IsOpen()) // the dialog's callback may have closed the menu
        return;
    // This comes before the isFree check so that the search limiter's times keep running while a
    // dialog or a connection blocks the page.
    _marketStateBuy->UpdateAlways();
    // The talk window makes room for a preview or the item help. During a connection its state is
    // left as it is.
    if (!_menuUI->IsConnecting())
        _menuUI->SetTalkShown(!_marketStateBuy->IsPreviewOpen() && !_menuUI->IsItemHelpOpen());
    if (!isFree)
        return;
    if (_state)
        _state->Update();
    UpdateKeys();
}

// Page selection

std::vector<SideMenuButtonData> MarketMenuMain::MakeButtons(const FieldContext& context) {
    const Message& texts = context.messageResource->marketMenuMessage;
    std::vector<SideMenuButtonData> buttons;
    for (const auto& [type, text] : {std::pair{MenuType::Exhibit, MarketNo::MARKET_MENU_MSG_SIDE_MENU_EXHIBIT},
                                     std::pair{MenuType::TradeIn, MarketNo::MARKET_MENU_MSG_SIDE_MENU_TRADEIN},
                                     std::pair{MenuType::Buy, MarketNo::MARKET_MENU_MSG_SIDE_MENU_BUY}})
        buttons.push_back({.tag = static_cast<std::int32_t>(type), .text = texts.GetMessage(text)});
    return buttons;
}

std::vector<SideMenuButtonData> MarketMenuMain::MakeCategoryButtons(const FieldContext& context) {
    using Category = MarketStateBuy::MenuType;
    const Message& texts = context.messageResource->marketMenuMessage;
    std::vector<SideMenuButtonData> buttons;
    for (const auto& [category, text] : {std::pair{Category::UseItem, MarketNo::MARKET_MENU_MSG_SIDE_MENU_USE_ITEM_2},
                                         std::pair{Category::WeaponItem, MarketNo::MARKET_MENU_MSG_SIDE_MENU_WEAPON},
                                         std::pair{Category::ArmorItem, MarketNo::MARKET_MENU_MSG_SIDE_MENU_ARMOR},
                                         std::pair{Category::AlchemyItem, MarketNo::MARKET_MENU_MSG_SIDE_MENU_ALCHEMY},
                                         std::pair{Category::HousingItem, MarketNo::MARKET_MENU_MSG_SIDE_MENU_HOUSING},
                                         std::pair{Category::AllItem, MarketNo::MARKET_MENU_MSG_SIDE_MENU_ALL_ITEM}})
        buttons.push_back({.tag = static_cast<std::int32_t>(category), .text = texts.GetMessage(text)});
    return buttons;
}

void MarketMenuMain::OnPushedButton(std::int32_t tag) {
    // The meaning of a tag depends on the level: with no page open it is a MenuType, otherwise a
    // category of the buy page, the only page with buttons of its own.
    if (!_state)
        return SelectMenu(static_cast<MenuType>(tag));
    // The list must be closed before _isInCategory is set, because GetList returns null from then
    // on and the category list would stay open.
    if (UISimpleButtonListMenu* const list = GetList())
        list->StartCloseAnimation();
    _isInCategory = true;
    PushLevel({}, CloseAllButton::Hidden);
    _marketStateBuy->OpenCategory(static_cast<MarketStateBuy::MenuType>(tag));
}

void MarketMenuMain::SelectMenu(MenuType type) {
    const bool isBuying = type == MenuType::Buy;
    // GetList still finds the root list here, as _state is null. Once a page is set, it no longer
    // does.
    if (UISimpleButtonListMenu* const list = GetList())
        list->StartCloseAnimation();
    // With a touch screen the buy page's categories become the buttons of the new level. Otherwise
    // the level is empty and ShowList opens the category list below.
    PushLevel(isBuying && _isTouch ? MakeCategoryButtons(GetFieldContext()) : std::vector<SideMenuButtonData>(),
              CloseAllButton::Hidden);
    if (isBuying)
        _state = _marketStateBuy.get();
    else if (type == MenuType::TradeIn)
        _state = _marketStateTradeIn.get();
    else
        _state = _marketStateExhibit.get();
    _state->Start();
    if (isBuying)
        ShowList();
}

void MarketMenuMain::TransitionMainMenu() {
    // There is no page to close when this is called for the first access response. _state must be
    // null before ShowList, which then picks the root list.
    if (MarketState* const state = std::exchange(_state, nullptr))
        state->Close();
    _menuUI->Say(MarketNo::MARKET_MENU_NPC_MODE_SELECT);
    ShowList();
}

bool MarketMenuMain::GoBackByStep() { return _state && _state->GoBackByStep(); }

void MarketMenuMain::OnPoppedLevel() {
    if (UISimpleButtonListMenu* const list = GetList())
        list->StartCloseAnimation();
    // Leaving a category returns to the buy page's categories, and leaving a page returns to the
    // main menu. The flag is cleared before ShowList, since GetList would otherwise find no
    // category list.
    if (!std::exchange(_isInCategory, false))
        return TransitionMainMenu();
    _marketStateBuy->Start();
    ShowList();
}

// Server events

void MarketMenuMain::OnRecvEvent(const EventPacketBase& event) {
    if (!_menuUI || !_menuUI->IsConnecting()) // no pending request, or a duplicate response
        return;
    // The connection ends before any handler runs, because handlers may send the next request and
    // start a new one. The menu's handlers come before the page's, so prices are already stored
    // when the page reacts to the same event.
    _menuUI->EndConnection();
    Receive<&MarketMenuMain::OnRecvBazarAccessEvent, &MarketMenuMain::OnRecvBazarTradeInPriceEvent>(event);
    if (_state)
        _state->OnRecvEvent(event);
}

void MarketMenuMain::OnRecvBazarAccessEvent(const BazarAccessEvent& event) {
    // Without access there is nothing to show, so the menu closes. On success the market data is
    // stored before the first list opens.
    if (event.result != BazarAccessEvent::BazarResultCode::Success)
        return Close();
    _menuUI->market = event;
    TransitionMainMenu();
}

void MarketMenuMain::OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent& event) {
    // Prices gather over the menu's lifetime: a response replaces the entries of its own items and
    // leaves the others.
    for (const BazarTradeInPriceParameter& price : event.TradeInPrices)
        _menuUI->prices[price.ItemMstId] = {price.TradeInPrice, price.BazarPrice, price.Currency};
}

// Keyboard and gamepad

void MarketMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const auto choose = [this](std::int32_t tag) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        OnPushedButton(tag);
    };
    const auto add = [&](const std::vector<SideMenuButtonData>& buttons) {
        return AddButtonList(CreateMenuButtonList(GetFieldContext(), buttons, choose));
    };
    _uiRootMenuList = add(MakeButtons(GetFieldContext()));
    _uiCategoryList = add(MakeCategoryButtons(GetFieldContext()));
    _uiRootMenuList->SetListViewDefaultSelectCursorAndScroll();
    _uiCategoryList->SetListViewDefaultSelectCursorAndScroll();
    // The page is looked up at the time of a key press, so the keys follow _state without being
    // registered again.
    SetPageKeys([this] { return _state; });
}

UISimpleButtonListMenu* MarketMenuMain::GetList() const {
    if (_isTouch)
        return nullptr;
    // The result follows from _state and _isInCategory, so code that changes them has to fetch the
    // old list first. No page gives the root list, the buy page outside a category gives the
    // category list, and everything else gives null.
    return !_state ? _uiRootMenuList : _state == _marketStateBuy.get() && !_isInCategory ? _uiCategoryList : nullptr;
}

void MarketMenuMain::ShowList() {
    UISimpleButtonListMenu* const list = GetList();
    if (!list)
        return;
    list->StartOpenAnimation();
    UpdateInputButtonHint();
}

void MarketMenuMain::UpdateInputButtonHint() {
    // A visible list belongs to the menu and gets the general answer hints; otherwise the open
    // page shows its own.
    if (_state && !GetList())
        _state->ShowHints();
    else
        _menuUI->SetHints(MenuButtonHints::GetForAnswers());
}

} // namespace game
