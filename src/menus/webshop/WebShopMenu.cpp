/*
 * Runs the web shop from its opening to its closing. Start stores the context and requests the
 * maintenance status, IsReady reports when the answer has arrived, and CreateWidgets builds the
 * shared widgets and one state per category. Selecting a category starts its loading and locks the
 * widgets; UpdateLoading, called from UpdateMenu, later unlocks them and shows the page. Previews
 * and gem forecasts run beside this, also driven by UpdateMenu. Most functions rely on _context,
 * so Start has to come first.
 */
#include "menus/webshop/WebShopMenu.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/LimitTimeText.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/webshop/exchange/WebShopStateExchangeShop.h"
#include "menus/webshop/gacha/WebShopStateGachaShop.h"
#include "menus/webshop/goods/WebShopStateGoodsShop.h"
#include "net/NetworkCommandBuffer.h"
#include "net/web/LegacyWebAPITask.h"
#include "net/web/UrlConnectionFactory.h"
#include "net/web/WebAPIWrapper.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {
namespace {

using Category = ShopCategoryButtonId;

constexpr Category shopCategories[] = {Category::Gacha, Category::Shop, Category::Change};

// Boot types other than Shop and Change open the gacha category.
Category GetFirstCategory(WebShopBootType type) {
    return type == WebShopBootType::Shop     ? Category::Shop
           : type == WebShopBootType::Change ? Category::Change
                                             : Category::Gacha;
}

} // namespace

WebShopMenu::WebShopMenu() { HideAllCloseButton(); }
WebShopMenu::~WebShopMenu() {
    // A check that still exists means that IsReady hasn't hidden the icon shown by Start.
    if (_maintenanceCheck)
        _context->connectingIcon->Hide();
    // Has to be called here: once the base class destructor runs, the overrides and members of
    // this class are gone.
    Destroy();
}

void WebShopMenu::Start(const WebShopMenuStartParameter& parameter, FieldContext& fieldContext) {
    // Must precede IsTutorial, which reads the context.
    _context = &fieldContext;
    _firstCategory = GetFirstCategory(parameter.startType);
    _viewProductId = parameter.firstSelectItemId;
    // The tutorial skips the check, so _isMaintenance stays false and IsReady returns true at
    // once.
    if (!IsTutorial()) {
        _maintenanceCheck = std::make_unique<WebAPIWrapper>();
        _maintenanceCheck->Start(eWebAPIName::checkShopMaintenance, *fieldContext.authenticate,
                                 *fieldContext.gameConfigData);
        fieldContext.connectingIcon->Show();
    }
    Open(fieldContext);
}

bool WebShopMenu::IsTutorial() const { return _context->tutorialContext != nullptr; }

// Returns whether the shop's maintenance status is known. An invalid response counts as maintenance.
bool WebShopMenu::IsReady() {
    if (!_maintenanceCheck)
        return true;
    if (_maintenanceCheck->IsWaiting())
        return false;
    // The order matters: the flag is read only if there is a JSON dictionary.
    _isMaintenance = !_maintenanceCheck->GetJsonDic() || _maintenanceCheck->getBool("is_shop_maintenance");
    // Later calls now return true immediately, and the destructor leaves the icon alone.
    _maintenanceCheck.reset();
    _context->connectingIcon->Hide();
    return true;
}

void WebShopMenu::CreateWidgets() {
    _overlay = std::make_unique<MenuOverlay>(*_context, true);
    _productWindow.emplace(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
                           *_context->uiCreator);
    _ui.emplace(*_context);
    _ui->SetTalkVisible(!IsTutorial());
    _preview.emplace(*_context);
    // The order must match the values of ShopCategoryButtonId, because GetState uses them as
    // indices.
    _states = {std::make_unique<WebShopStateGachaShop>(*this), std::make_unique<WebShopStateGoodsShop>(*this),
               std::make_unique<WebShopStateExchangeShop>(*this)};
    // SelectCategory ignores a sealed category, so the exchange shop stands in for a first
    // category that is disabled, for example by maintenance.
    SelectCategory(IsSealed(_firstCategory) ? Category::Change : _firstCategory);
}

void WebShopMenu::DestroyWidgets() {
    // Needs the overlay, since SetWidgetsEnabled returns early without it; it also hides the
    // connecting icon.
    if (_isLoading)
        SetLoading(false);
    _overlay.reset(); // destroy this first, as it may unlock the other widgets
    _productWindow->Destroy();
    _states = {};
    _preview->Release();
    _ui.reset();
}

void WebShopMenu::LocateObjects() {
    _overlay->LocateObjects();
    _ui->LocateObjects();
    _preview->LocateObjects();
    // The window's position depends on how far the preview has slid in.
    _productWindow->LocateObjects(_preview->GetSlide());
}

void WebShopMenu::OnApplicationPause(bool paused) {
    // The application may pause before CreateWidgets has made the window, or while no page is
    // shown.
    if (WebShopState* const page = _productWindow ? _productWindow->GetPage() : nullptr)
        page->OnApplicationPause(paused);
}

void WebShopMenu::SetWidgetsEnabled(bool enabled) {
    if (!_overlay) // the menu is being destroyed
        return;
    // Loading overrides the caller, so nobody can unlock the widgets before the category is ready.
    enabled = enabled && !_isLoading;
    _overlay->SetWidgetsEnabled(enabled);
    _ui->SetEnableControl(enabled);
    _productWindow->SetEnableControl(enabled);
    _preview->SetEnableControl(enabled);
    if (WebShopState* const page = _productWindow->GetPage())
        page->SetWidgetsEnabled(enabled);
}

// Purchases may have gone to the present box, so request its number of items again.
void WebShopMenu::StartCloseAnimation() {
    SetVisibleUI(false);
    _context->onlyPresentBoxReload = true;
    _context->sendBuffer->SendReferenceDeliveryBoxReq();
}

void WebShopMenu::SetVisibleUI(bool visible) {
    _productWindow->SetVisible(visible);
    _ui->SetMoneyVisible(visible);
    _ui->SetTalkVisible(visible && !IsTutorial());
}

const std::string& WebShopMenu::GetText(std::int32_t number) const {
    return _context->messageResource->shopMessage.GetMessage(number);
}

// Categories

bool WebShopMenu::IsSealed(Category category) const {
    // A state that doesn't exist counts as sealed, which keeps callers from using a null pointer.
    const WebShopState* const state = GetState(category);
    return !state || state->IsSealed();
}

void WebShopMenu::UpdateCategoryButtons() {
    using State = LegacyUIProductWindowsBase::ButtonState;
    // Being selected takes precedence over being sealed, so a category that proves to be sealed
    // after loading still appears selected.
    for (const Category category : shopCategories)
        _productWindow->SetCategoryButton(category, category == _category ? State::Selected
                                                    : IsSealed(category)  ? State::Invalid
                                                                          : State::Enable);
}

void WebShopMenu::SelectCategory(Category category) {
    // Selecting the current category again does nothing; a category that reloads its products uses
    // WaitForCategory instead.
    if (category == _category || IsSealed(category))
        return;
    // Set before the buttons are updated, as they compare each category with it.
    _category = category;
    UpdateCategoryButtons();
    _ui->SetCategory(static_cast<std::int32_t>(category));
    GetState(category)->Load();
    SetLoading(true);
}

// While a category loads, the widgets are locked, but the player can leave the menu.
void WebShopMenu::SetLoading(bool isLoading) {
    _isLoading = isLoading;
    // True even when loading starts: SetWidgetsEnabled combines it with _isLoading, so the widgets
    // end up locked while loading and unlocked afterwards.
    SetWidgetsEnabled(true);
    if (isLoading)
        _context->connectingIcon->ShowForLoading();
    else
        _context->connectingIcon->Hide();
}

// Shows the page of a category once it is loaded. Only then is it known whether the category has any offers.
void WebShopMenu::UpdateLoading() {
    // Indexed by category, in the same order as _states.
    constexpr std::int32_t titles[] = {ShopMsgNo::SHOP_CATEGORY_GACHA, ShopMsgNo::SHOP_CATEGORY_SHOP,
                                       ShopMsgNo::SHOP_CATEGORY_CHANGE};
    WebShopState& state = *GetState(*_category);
    if (!_isLoading || !state.IsReady())
        return;
    SetLoading(false);
    // The window keeps its previous page here. Confirming the message moves on to the exchange
    // shop.
    if (state.IsSealed())
        return _overlay->ShowPopupOk("", GetText(ShopMsgNo::SHOP_ALERT_FAILED_GACHALIST),
                                     [this] { SelectCategory(Category::Change); });
    _productWindow->ChangePage(&state, GetText(titles[static_cast<std::size_t>(*_category)]));
}

// Per-frame updates

void WebShopMenu::UpdateMenu() {
    _overlay->Update();
    UpdateForecast();
    // May change the page, so it runs before the page is fetched below; a new page gets its first
    // update in the same frame.
    UpdateLoading();
    _productWindow->Update();
    if (WebShopState* const page = _productWindow->GetPage())
        page->Update();
    UpdatePreview();
    // While a popup or the preview covers the shop, taps must not switch the category behind it.
    const bool isCovered = PressListener::IsCovered() || _preview->IsOpen();
    _ui->Update(isCovered);
    if (isCovered || IsTutorial())
        return;
    if (const auto category = _productWindow->GetPushedCategory(); category && !IsSealed(*category)) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        SelectCategory(*category);
    }
}

// The player can't leave during the tutorial, which closes the menu through EndShopTutorial.
bool WebShopMenu::CanGoBack() { return !IsTutorial(); }

void WebShopMenu::OnRecvEvent(const EventPacketBase& event) {
    // Every category gets the event, not just the selected one. The entries are null while the
    // widgets don't exist.
    for (const std::unique_ptr<WebShopState>& state : _states)
        if (state)
            state->OnRecvEvent(event);
}

// Previews

bool WebShopMenu::HasPreviewData(std::int32_t previewId) const {
    return !WebShopPreview::MakePreviewData(previewId, *_context->masterDatas).empty();
}

void WebShopMenu::OnClickedPreviewButton(std::int32_t previewId) {
    // WebShopPreview::Start reads the first outfit, so an empty lineup must be stopped here.
    if (_preview->IsOpen() || !HasPreviewData(previewId))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _ui->SetTalkVisible(false);
    _preview->Start(previewId);
    // Going back pops this level instead of leaving the shop, and OnPoppedLevel then ends the
    // preview.
    PushLevel({});
}

void WebShopMenu::UpdatePreview() {
    const float before = _preview->GetSlide();
    _preview->Update();
    // The exact comparison works because the slide is clamped: at rest it stays at precisely 0 or
    // SlideWidth, and the window isn't moved.
    if (_preview->GetSlide() != before)
        _productWindow->LocateObjects(_preview->GetSlide());
}

void WebShopMenu::EndPreview() {
    _preview->End();
    _ui->SetTalkVisible(true);
}

// Gem balance after a purchase

void WebShopMenu::ForecastGems(std::int32_t price, WebCoinType type,
                               std::function<void(const Forecast& forecast)> tell) {
    Authenticate& authenticate = *_context->authenticate;
    // The split into free and paid gems is requested only while it is unknown. With a known split
    // and a price of 0, nothing is sent, and the next UpdateForecast calls `tell` with an empty
    // forecast.
    if (!_context->userData->inventory.gemSeparationFlag) {
        _getCoin = std::make_unique<LegacyWebAPIGetCoinDetailTask>(authenticate, *_context->gameConfigData);
        _getCoin->Send();
    }
    if (price != 0) {
        _getProspect = std::make_unique<LegacyWebAPIGetCoinChangeProspectUseTask>(
            authenticate, *_context->gameConfigData, price, type);
        _getProspect->Send();
    }
    _tellForecast = std::move(tell);
    _overlay->StartConnection();
}

void WebShopMenu::UpdateForecast() {
    // _tellForecast marks a pending forecast. Both requests must have finished, whichever were
    // sent, before anything is evaluated.
    if (!_tellForecast || (_getCoin && _getCoin->IsRunning()) || (_getProspect && _getProspect->IsRunning()))
        return;
    // Without a result, the inventory and its flag stay as they are, so the next forecast asks for
    // the balance again.
    if (_getCoin && _getCoin->result) {
        Inventory& inventory = _context->userData->inventory;
        inventory.gem.Set(_getCoin->result->coin);
        inventory.freeGem.Set(_getCoin->result->free_coin);
        inventory.paidGem.Set(_getCoin->result->paid_coin);
        inventory.gemSeparationFlag = true;
    }
    const Forecast forecast = _getProspect ? _getProspect->result : std::nullopt;
    _getCoin.reset();
    _getProspect.reset();
    _overlay->EndConnection();
    // Cleared before the call, and after the tasks and the lock are gone, so that the callback can
    // start another forecast without it being overwritten.
    std::exchange(_tellForecast, nullptr)(forecast);
}

// Formatting amounts and times

std::string WebShopMenu::GetBalanceText(std::int64_t held, std::int64_t heldAfter) const {
    // A negative amount is a shortage: holding 100 at a price of 120 gives -20, shown as 20
    // missing.
    if (heldAfter < 0)
        return TextUtil::Replace(GetText(ShopMsgNo::SHOP_DIALOG_LACK_OF_VALUE_MSG), std::to_string(-heldAfter));
    return TextUtil::Replace(GetText(ShopMsgNo::SHOP_DIALOG_BEFORE_AFTER_VALUE_MSG), std::to_string(held),
                             std::to_string(heldAfter));
}

std::string WebShopMenu::GetLimitTimeText(std::int64_t seconds) const {
    return LimitTimeText::Get(seconds, _context->messageResource->presentBoxMenuMessage);
}

} // namespace game
