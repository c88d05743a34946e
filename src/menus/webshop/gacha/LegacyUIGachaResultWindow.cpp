/*
 * Plays a gacha draw and then lets the player inspect the prizes, driven by one Update call per
 * frame. Until GachaMain reports a result, input only skips or advances the animation. StartResult
 * then runs once, OfferContinue runs once as soon as isLoading returns false, and UpdateDetail
 * switches between all prizes and an enlarged one. ShowButtons derives the visible buttons from
 * GachaMain's detail state and _canContinue, so it must follow each change of these. getContinue
 * and isLoading must be set before the result is reached.
 */
#include "menus/webshop/gacha/LegacyUIGachaResultWindow.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/status/profile/LegacyUIStatusWindow.h"
#include "menus/webshop/WebShopMenu.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {

// The initializers depend on the member order in the class: CreateButton reads _menu and
// _buttonCanvas, and the cost icon is attached to the finished continue button.
LegacyUIGachaResultWindow::LegacyUIGachaResultWindow(WebShopMenu& menu, std::vector<GachaRewardParam> rewards)
    : _menu(menu),
      _canvas(UICanvasManager::getCanvas(UICanvasList::UICANVAS_BATTLE_SERIES)),
      _buttonCanvas(UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU)),
      _fullScreenButton(UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIWrapButton>(_canvas, true))),
      _gachaMain(UIGlobal::uiManager->instantiateAndAdd(
          std::make_shared<GachaMain>(_canvas, menu.GetContext(), std::move(rewards)))),
      _gachaSkipButton(CreateButton(144, 56)),
      _gachaBackResultButton(CreateButton(112, 120)),
      _gachaContinueButton(CreateButton(200, 120)),
      _gachaBackToResultListButton(CreateButton(112, 120)),
      _touchStartImage(_buttonCanvas.getTransform(),
                       {.slot = UIResource::COMMON_LOCALIZE_2, .part = {480, 576, 328, 56}, .size = {328, 56}},
                       *menu.GetContext().uiCreator),
      _gachaCostIconImage(_gachaContinueButton.GetTransform(), {.slot = UIPreset::GetCommonTexture(), .size = {32, 32}},
                          *menu.GetContext().uiCreator),
      _gachaTotalCountText(CustomTextExtension::Place(
          menu.GetContext().uiCreator->CreateText(), _buttonCanvas.getTransform(),
          {.size = {300, 22}, .pivot = {0, 0.5f}, .alignment = engine::TextAnchor::MiddleLeft})) {
    // This button covers the whole screen, so its low priority leaves taps on the smaller buttons
    // to those.
    _fullScreenButton->setColliderPriority(UIWrapButton::LOW);
    _gachaSkipButton.baseImage.SetPart(UIPreset::GetLocalizeTexture(), 864, 576, 144, 56);
    // This part of the texture has exactly the button's size, 144 x 56, so the stretchable borders
    // from CreateButton are removed.
    _gachaSkipButton.baseImage.SetNinePatchBorder(0, 0, 0, 0);
    for (LegacyUIRawImageButton* const back : {&_gachaBackResultButton, &_gachaBackToResultListButton})
        back->SetText(menu.GetText(ShopMsgNo::GACHA_BACK));
    // These three can share the back key because at most one of them is active: skip during the
    // animation, then one of the two back buttons.
    for (LegacyUIRawImageButton* const button :
         {&_gachaSkipButton, &_gachaBackResultButton, &_gachaBackToResultListButton})
        button->SetBackKey(true);
    _gachaContinueButton.SetTextPosition({10, 0});
    for (LegacyUIRawImageButton* const button : GetButtons())
        button->SetActive(false);
    _touchStartImage.SetActive(false);
    _listener.Open(&_canvas.getTransform().GetObject());
    menu.SetVisibleUI(false);
    // The money and status windows don't exist yet; LocateObjects skips them, and it is called
    // again or they are placed when they are created.
    LocateObjects();
}

LegacyUIGachaResultWindow::~LegacyUIGachaResultWindow() {
    CloseStatus();
    _gachaMain->setDestroyImmediately();
    _fullScreenButton->setDestroyImmediately();
    for (LegacyUIRawImageButton* const button : GetButtons())
        button->Destroy();
    _touchStartImage.Destroy();
    if (_moneyWindow)
        _moneyWindow->Destroy();
    _gachaTotalCountText->GetObject().DestroyImmediate();
}

// The background is a 56 x 56 nine-patch with borders of 24, so only the 8 pixels in the middle
// stretch and the corners keep their shape at each size used here.
LegacyUIRawImageButton LegacyUIGachaResultWindow::CreateButton(float width, float height) const {
    LegacyUIRawImageButton button(*_menu.GetContext().uiCreator);
    button.SetParent(_buttonCanvas.getTransform());
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSizeAndColliderSize(width, height);
    button.SetTextColor(UIPreset::GetNormalTextColor());
    return button;
}

// Can be called at any time after construction, for example when the screen size changes. The
// buttons and texts are placed relative to the screen's centre: with a width of 1136 and a right
// margin of 0, the skip button lies at x = 568 - 0 - 100 = 468.
void LegacyUIGachaResultWindow::LocateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const UICoordinateSystem& coords = screen.getCoords();
    const float halfWidth = static_cast<float>(screen.getWidth()) / 2,
                halfHeight = static_cast<float>(screen.getHeight()) / 2, bottom = coords.getBottomY() - halfHeight + 60;
    const bool isWide = screen.getLandScapeFlag();
    const float x = isWide ? 488 : 209;
    _fullScreenButton->setSize(screen.getWidthPlus(), screen.getHeightPlus());
    _fullScreenButton->setPosition(screen.getCenterX(), screen.getCenterY());
    _gachaSkipButton.SetPosition(halfWidth - coords.getRightX() - 100, halfHeight - coords.getTopY() - 100);
    _gachaBackResultButton.SetPosition(x, bottom);
    // Both back buttons take the same place, as ShowButtons shows just one of them.
    _gachaBackToResultListButton.SetPosition(x, bottom);
    _gachaContinueButton.SetPosition(-x, bottom);
    _touchStartImage.SetPosition(coords.getLeftX() - halfWidth + 200, bottom + 74);
    _gachaTotalCountText->SetPosition(coords.getLeftX() - halfWidth + 100, halfHeight - coords.getTopY() - 100);
    if (_moneyWindow)
        _moneyWindow->LocateObject();
    if (_popupItemStatus) { // place the item's status next to the prize, or in portrait mode below it
        // This is the distance of the status window's upper edge from the top margin; half the
        // window's height is added below. In portrait mode with a height of 1136, it is 568 + 150
        // = 718.
        const float top = isWide ? 190 : halfHeight + 150;
        _popupItemStatus->SetPosition(-coords.getRightX() - LegacyUIStatusWindow::Width / 2 - 16,
                                      -coords.getTopY() - LegacyUIStatusWindow::Height / 2 - top);
    }
}

void LegacyUIGachaResultWindow::SetEnableControl(bool enabled) {
    for (LegacyUIRawImageButton* const button : GetButtons())
        button->SetEnableControl(enabled);
    _fullScreenButton->setEnablePush(enabled);
    if (_popupItemStatus)
        _popupItemStatus->SetEnabled(enabled);
}

LegacyUIGachaResultWindow::Pushed LegacyUIGachaResultWindow::Update() {
    if (!_gachaMain->IsResult()) {
        _touchStartImage.SetActive(_gachaMain->IsWaitingForTouch());
        _gachaSkipButton.SetActive(true);
        // The skip button is checked first, so that one tap can't both skip the animation and
        // count as a touch.
        if (_gachaSkipButton.GetPushedFlag())
            _gachaMain->Skip();
        else if (_fullScreenButton->getPushedFlag())
            _gachaMain->Touch();
        return Pushed::None;
    }
    // The first frame of the result only sets up the display. The buttons shown here are first
    // read in the next frame.
    if (!_isResult) {
        _gachaSkipButton.SetActive(false);
        _touchStartImage.SetActive(false);
        StartResult();
        return Pushed::None;
    }
    // Tried again each frame until the data have loaded. Until then the player can already view
    // prizes or go back.
    if (!_isContinueKnown && !isLoading())
        OfferContinue();
    // StartResult has created the money window by now. Refreshing it each frame keeps the amounts
    // current if the inventory changes.
    _moneyWindow->SetStatus(_menu.GetContext().userData->inventory);
    UpdateDetail();
    // While one of several prizes is enlarged, the only way out is back to the list, which
    // UpdateDetail has already handled.
    if (_gachaBackToResultListButton.IsActive())
        return Pushed::None;
    if (_gachaBackResultButton.GetPushedFlag())
        return Pushed::Back;
    return _gachaContinueButton.GetPushedFlag() ? Pushed::Continue : Pushed::None;
}

engine::RectTransform& LegacyUIGachaResultWindow::GetTouchArea() const {
    return _fullScreenButton->getMainObj()->getRectTransform();
}

void LegacyUIGachaResultWindow::StartResult() {
    _isResult = true;
    _gachaTotalCountText->SetText(totalCountText);
    const FieldContext& context = _menu.GetContext();
    _moneyWindow.emplace(_buttonCanvas, MoneyWindowType::Shop, *context.uiCreator, context.userData->inventory);
    _moneyWindow->LocateObject();
    // A prize can already be enlarged when the result starts. UpdateDetail opens the status only
    // after a tap, so it has to be opened here.
    if (_gachaMain->IsDetail())
        OpenStatus();
    ShowButtons();
}

void LegacyUIGachaResultWindow::OfferContinue() {
    // Set first and never cleared, so getContinue is called once per window even if it returns
    // nothing.
    _isContinueKnown = true;
    const auto next = getContinue();
    _canContinue = next.has_value();
    if (next) {
        _gachaContinueButton.SetText(next->text);
        _gachaCostIconImage.SetUVPixel(next->isForTickets ? 992 : 928, 472, 32, 32);
        _gachaCostIconImage.SetPosition(-75, next->isForTickets ? 25 : 12);
    }
    ShowButtons();
}

void LegacyUIGachaResultWindow::ShowButtons() {
    // With ten prizes and one enlarged, only the button back to the list is shown. A single
    // enlarged prize has no list to return to, so it keeps the normal back button and, if
    // possible, the one to draw again.
    const bool isOneOfMany = _gachaMain->IsDetail() && _gachaMain->GetRewards().size() > 1;
    _gachaBackToResultListButton.SetActive(isOneOfMany);
    _gachaBackResultButton.SetActive(!isOneOfMany);
    _gachaContinueButton.SetActive(!isOneOfMany && _canContinue);
    _gachaTotalCountText->SetActive(!isOneOfMany);
}

// Enlarges a tapped prize, and closes the enlarged view again.
void LegacyUIGachaResultWindow::UpdateDetail() {
    // Negative, so the model turns against the sign of the drag: a drag of 100 passes -25 to
    // RotateModel.
    constexpr float rotateSensitivity = -0.25f;
    if (_popupItemStatus)
        _popupItemStatus->Update();
    if (_gachaMain->IsDetail())
        _gachaMain->RotateModel(static_cast<float>(_fullScreenButton->getDragX()) * rotateSensitivity);
    if (_gachaBackToResultListButton.IsActive()) {
        if (!_gachaBackToResultListButton.GetPushedFlag())
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        CloseStatus();
        _gachaMain->CloseDetail();
    } else if (const std::int32_t pushed = _gachaMain->GetPushedIndex(); pushed >= 0) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // The detail must be opened before the status, because OpenStatus asks GachaMain for the
        // enlarged item.
        _gachaMain->OpenDetail(pushed);
        OpenStatus();
    } else {
        return;
    }
    // Reached only if a prize was enlarged or closed; the other paths have returned.
    ShowButtons();
}

void LegacyUIGachaResultWindow::OpenStatus() {
    const ItemData* const item = _gachaMain->GetDetailItem();
    // Without an item, or with an equipLevelupId of 0, the prize is enlarged without a status
    // window.
    if (!item || item->equipLevelupId == 0)
        return;
    const FieldContext& context = _menu.GetContext();
    _popupItemStatus =
        std::make_unique<LegacyUIStatusWindow>(_buttonCanvas, *context.messageResource, *context.uiCreator);
    _popupItemStatus->CreateItemStatus(*item);
    _popupItemStatus->SetActiveWindow(false);
    // The new window has no position yet, so the layout runs again.
    LocateObjects();
}

// Does nothing if no status is open, so the destructor can call it in any state.
void LegacyUIGachaResultWindow::CloseStatus() {
    if (_popupItemStatus)
        _popupItemStatus->Destroy();
    _popupItemStatus.reset();
}

} // namespace game
