/*
 * Runs the lottery shop menu, which has a page for buying tickets and a page listing them. Opening
 * it sends a request for the player's ticket numbers, and the two pages are created when the
 * answer arrives; until then, their pointers are null. After that, _menuType decides which page
 * gets updates, input and hints. On a touchscreen, side buttons switch between the pages, while
 * other controls start from a list of them.
 */
#include "menus/lotteryshop/LotteryShopMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/msgno/LotteryShopMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/lotteryshop/LotteryShopStateLotteryList.h"
#include "menus/lotteryshop/LotteryShopStateLotteryShop.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <utility>

namespace game {
namespace {

using LotteryMenuNo = LotteryShopMenuMsgNo;

} // namespace

LotteryShopMenuMain::LotteryShopMenuMain() = default;
LotteryShopMenuMain::~LotteryShopMenuMain() { Destroy(); }

void LotteryShopMenuMain::Start(const FieldContext& fieldContext, std::int32_t lotteryId) {
    Start(fieldContext, lotteryId, fieldContext.saveData->configData.GetInputControlType());
}
void LotteryShopMenuMain::Start(const FieldContext& fieldContext, std::int32_t lotteryId, InputControlType control) {
    _lotteryId = lotteryId;
    _isTouch = control == InputControlType::Touchscreen;
    // An unknown ID isn't reported here, but when the server's answer arrives and the popup can be
    // shown.
    _uiLotteryShopData.lotteryShopData = fieldContext.masterDatas->masterLotteryShopData->GetById(lotteryId);
    _uiLotteryShopData.lotteryShopItemLineup = fieldContext.masterDatas->masterLotteryShopItemData->GetById(lotteryId);
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

// Used both for the touchscreen's side buttons and for the page list. The tag is the MenuType as a
// number, which OnPushedButton converts back.
std::vector<SideMenuButtonData> LotteryShopMenuMain::MakeButtons(const FieldContext& fieldContext) {
    std::vector<SideMenuButtonData> buttons;
    for (const auto& [menu, text] :
         {std::pair{MenuType::LotteryShop, LotteryMenuNo::LOTTERY_SHOP_MENU_MSG_LOTTERY_SHOP_TITLE},
          std::pair{MenuType::LotteryList, LotteryMenuNo::LOTTERY_SHOP_MENU_MSG_LOTTERY_LIST_TITLE}})
        buttons.push_back({.tag = static_cast<std::int32_t>(menu),
                           .text = fieldContext.messageResource->lotteryShopMenuMessage.GetMessage(text)});
    return buttons;
}

void LotteryShopMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _uiMoneyWindow =
        std::make_unique<LegacyUIMoneyWindow>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW),
                                              MoneyWindowType::Status, *context.uiCreator, context.userData->inventory);
    _uiMoneyWindow->StartOpenAnimation();
    if (!_isTouch)
        SetPageKeys([this] { return GetPage(); });
    context.sendBuffer->SendGetLotteryNumberList(_lotteryId);
    // OnRecvEvent drops events unless the overlay is connecting, so the answer to this request
    // would be ignored without this call.
    _overlay->StartConnection();
}

void LotteryShopMenuMain::DestroyWidgets() {
    // The pages were constructed with a reference to the overlay, so they have to go before it.
    _lotteryShopStateLotteryShop.reset();
    _lotteryShopStateLotteryList.reset();
    _uiMoneyWindow->Destroy();
    _overlay.reset();
}

void LotteryShopMenuMain::LocateObjects() {
    const float bottom = _overlay->LocateObjects();
    // The two pages are created together, so checking one is enough. Before that, there is just
    // the overlay and the money window to place.
    if (_lotteryShopStateLotteryShop) {
        _lotteryShopStateLotteryShop->LocateObjects(bottom);
        _lotteryShopStateLotteryList->LocateObjects(bottom);
    }
    _uiMoneyWindow->LocateObject();
}

void LotteryShopMenuMain::SetWidgetsEnabled(bool enabled) {
    if (_overlay)
        _overlay->SetWidgetsEnabled(enabled);
    if (_lotteryShopStateLotteryShop) {
        _lotteryShopStateLotteryShop->SetWidgetsEnabled(enabled);
        _lotteryShopStateLotteryList->SetWidgetsEnabled(enabled);
    }
}

void LotteryShopMenuMain::StartCloseAnimation() {
    ClosePage();
    _uiMoneyWindow->StartCloseAnimation();
    _overlay->Close();
}

bool LotteryShopMenuMain::IsAnimation() const {
    return SidePanelMenu::IsAnimation() ||
           (_lotteryShopStateLotteryShop &&
            (_lotteryShopStateLotteryShop->IsAnimation() || _lotteryShopStateLotteryList->IsAnimation()));
}

void LotteryShopMenuMain::UpdateMenu() {
    // The overlay's update comes first in the condition, so it runs even during an animation.
    const bool isFree = _overlay->Update() && !IsAnimation();
    // The page is updated even when input is blocked, for example during its own animation.
    // Buttons and keys have to wait until the menu is free.
    if (MenuPage* const page = GetPage())
        page->Update();
    if (!isFree)
        return;
    if (_menuType == MenuType::LotteryShop)
        _lotteryShopStateLotteryShop->UpdateButtons();
    else if (_menuType == MenuType::LotteryList)
        _lotteryShopStateLotteryList->UpdateButtons();
    UpdateKeys();
}

void LotteryShopMenuMain::OnRecvEvent(const EventPacketBase& event) {
    if (_overlay && _overlay->IsConnecting()) // otherwise there is no pending request
        Receive<&LotteryShopMenuMain::OnRecvZephLotteryEvent>(event);
}

void LotteryShopMenuMain::OnRecvZephLotteryEvent(const ZephLotteryEvent& event) {
    using Operation = ZephLotteryOperationCode;
    // Whether the pages exist tells which request is pending: the ticket list before, a purchase
    // after. Events for another operation are ignored, and the connection stays open for the right
    // one.
    const bool isOpen = _lotteryShopStateLotteryShop != nullptr;
    if (event.OperationBinary != (isOpen ? Operation::PlayLottery : Operation::GetLotteryNumberList))
        return;
    _overlay->EndConnection();
    _uiMoneyWindow->SetStatus(GetFieldContext().userData->inventory);
    if (isOpen)
        return _lotteryShopStateLotteryShop->OnRecvPlayLottery(event);
    const Message& texts = GetFieldContext().messageResource->lotteryShopMenuMessage;
    // Without master data for the lottery no pages are created, and confirming the popup closes
    // the menu.
    if (!_uiLotteryShopData.lotteryShopData)
        return _overlay->ShowPopupOk(
            texts.GetMessage(LotteryMenuNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_NOT_FOUND_LOTTERY_ID_ALERT_TITLE),
            texts.GetMessage(LotteryMenuNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_NOT_FOUND_LOTTERY_ID_ALERT_CONTENT),
            [this] { Close(); });
    // Filled in before the pages are created, because both are constructed from this data.
    _uiLotteryShopData.numberList = event.NumberList;
    _uiLotteryShopData.buyLimitRemain = event.ResidualNumber;
    _lotteryShopStateLotteryShop = std::make_unique<LotteryShopStateLotteryShop>(*_overlay, _uiLotteryShopData);
    _lotteryShopStateLotteryList = std::make_unique<LotteryShopStateLotteryList>(*_overlay, _uiLotteryShopData);
    // The pages didn't exist when the menu was placed earlier, so they need their positions now.
    LocateObjects();
    SelectMenu(_isTouch ? MenuType::LotteryShop : MenuType::Root);
}

// Selecting pages

MenuPage* LotteryShopMenuMain::GetPage() const {
    // Null for the page list, and for either page while the server's answer is pending. Callers
    // have to check for that.
    if (_menuType == MenuType::LotteryShop)
        return _lotteryShopStateLotteryShop.get();
    return _menuType == MenuType::LotteryList ? _lotteryShopStateLotteryList.get() : nullptr;
}

void LotteryShopMenuMain::ClosePage() {
    if (MenuPage* const page = GetPage())
        page->Close();
}

void LotteryShopMenuMain::UpdateInputButtonHint() {
    if (MenuPage* const page = GetPage())
        page->ShowHints();
    else
        _overlay->SetHints(MenuButtonHints::GetForAnswers());
}

void LotteryShopMenuMain::OnPushedButton(std::int32_t tag) {
    // Ignores the button of the page that is already open, and presses before the pages exist.
    if (const auto menu = static_cast<MenuType>(tag); menu != _menuType && _lotteryShopStateLotteryShop)
        SelectMenu(menu);
}

void LotteryShopMenuMain::SelectMenu(MenuType menu) {
    // Must come before _menuType changes, since ClosePage finds the page to close through it.
    ClosePage();
    const MenuType previous = std::exchange(_menuType, menu);
    // The page list gets the page that was just left as its second argument, and no page is
    // started.
    if (menu == MenuType::Root)
        return OpenPageList(MakeButtons(GetFieldContext()), static_cast<std::int32_t>(previous));
    SelectButton(static_cast<std::int32_t>(menu));
    if (menu == MenuType::LotteryShop)
        _lotteryShopStateLotteryShop->Start();
    else
        _lotteryShopStateLotteryList->Start();
}

} // namespace game
