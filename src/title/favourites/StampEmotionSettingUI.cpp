/*
 * Builds and positions the two panels of the menu, one with the favourites and their three
 * buttons, the other with the owned items, and shows its dialogs. Both panels share a base that
 * nests a grid in a frame and opens or closes them with an animation. LocateObjects places them
 * from the canvas size and has to run again when the hint row is added. One dialog at a time is
 * kept in _question: ShowAlert or ShowConfirm opens it, and GetAnswer is polled until it returns a
 * result and removes it.
 */
#include "title/favourites/StampEmotionSettingUI.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/text/CustomText.h"

#include <utility>

namespace game {
namespace {

constexpr engine::Vector2 gridMargin{20, 17}; // size of the frame minus the size of the grid

// Positions refer to the centre of the image, so half the height is added to put its upper edge
// `top` units below the parent's. A frame 256 high with top 57.5 gets y = -128 - 57.5 = -185.5.
// The nine-patch border keeps the corners unstretched at any size.
LegacyUIRawImage CreatePanelImage(engine::RectTransform& parent, const LegacyUICreator& uiCreator, engine::Vector2 size,
                                  float top, engine::Rect uv, float border) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::NinePatch, uiCreator);
    image.SetParent(parent);
    image.SetPart(UIResource::IMPROVE_COMMON, static_cast<std::int32_t>(uv.x), static_cast<std::int32_t>(uv.y),
                  static_cast<std::int32_t>(uv.width), static_cast<std::int32_t>(uv.height));
    image.SetNinePatchBorder(border, border, border, border);
    image.SetAnchor(RectTransformAnchor::Top);
    image.SetSize(size.x, size.y);
    image.SetPosition(0, -size.y / 2 - top);
    return image;
}

} // namespace

// Panel

StampEmotionSettingPanel::StampEmotionSettingPanel(engine::RectTransform& parent, engine::Vector2 size,
                                                   engine::Vector2 margin, float top, AnimationType animation,
                                                   const LegacyUICreator& uiCreator, Layout layout, std::int32_t lines,
                                                   std::int32_t cells)
    : _animObject(parent, "StampEmotionSetting"),
      _baseImage(CreatePanelImage(_animObject.GetTransform(), uiCreator, size, 0, {426, 284, 16, 16}, 8)),
      _baseFrameImage(
          CreatePanelImage(_animObject.GetTransform(), uiCreator, size - margin, top, {114, 196, 28, 28}, 13)),
      list(_animObject.GetTransform(), layout, lines, cells, uiCreator) {
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _baseImage.SetAlphaColor(UIGlobal::ALPHA_75);
    // The grid shares the frame's centre, so gridMargin is split evenly between opposite sides.
    // For the favourites, the frame is 540 - 50 by 420 - 164, or 490 by 256, and the grid is 470
    // by 239.
    const engine::Vector2 grid = size - margin - gridMargin, place = _baseFrameImage.GetPosition();
    list.SetSize(grid.x, grid.y);
    list.SetPosition(place.x, place.y);
    _animObject.SetSize(size.x, size.y);
    _animObject.SetAnimationType(animation);
    _animObject.SetLoopObject(this);
    _animObject.SetActive(false);
}

// The grid goes first because its parent is the transform of _animObject.
void StampEmotionSettingPanel::Destroy() {
    list.Destroy();
    _animObject.Destroy();
}

// Control follows the animation calls: a panel accepts input as soon as it starts to open and
// stops as soon as it starts to close.
void StampEmotionSettingPanel::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void StampEmotionSettingPanel::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

// Favourites

LegacyUIStampEmotionSettingFavoriteList::LegacyUIStampEmotionSettingFavoriteList(engine::RectTransform& parent,
                                                                                 const FieldMessageResource& message,
                                                                                 const LegacyUICreator& uiCreator)
    : StampEmotionSettingPanel(parent, {540, 420}, {50, 164}, 57.5f, AnimationType::SlideInFromLeft, uiCreator,
                               Layout::Rows, 2, 10),
      _nameText(uiCreator.CreateText()) {
    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _nameText->GetRectTransform().SetParent(&_animObject.GetTransform(), false);
    RectTransformExtension::SetAnchor(_nameText->GetRectTransform(), RectTransformAnchor::Top);
    _nameText->SetAlignment(engine::TextAnchor::MiddleLeft);
    _nameText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _nameText->SetFontSize(UIGlobal::FONTSIZE_BIT_SMALL);
    _nameText->SetPosition(-260, -30);

    // The order has to match the Button enum, because SetButtonEnabled uses its values as indices
    // into _buttons. The second value is the x position from the right edge. At a width of 120,
    // the first two buttons are 10 apart, and a wider gap separates them from the save button.
    constexpr std::pair<std::int32_t, float> captions[] = {
        {SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_REMOVE, -465},
        {SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_RESET, -335},
        {SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE, -75}};
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        _buttons[i] = std::make_unique<LegacyUIRawImageButton>(uiCreator);
        LegacyUIRawImageButton& button = *_buttons[i];
        button.SetParent(_animObject.GetTransform());
        button.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
        button.baseImage.SetPart(UIResource::IMPROVE_COMMON, 268, 250, 44, 44);
        button.baseImage.SetNinePatchBorder(21, 21, 21, 21);
        button.SetBaseColor(UIGlobal::IMAGE_COLOR_ORANGE);
        button.SetSize(120, 50);
        // The touch area is 30 higher than the visible button, which adds 15 above and below.
        button.SetColliderSize(120, 80);
        button.SetPosition(captions[i].second, 37);
        button.SetText(message.systemMenuMessage.GetMessage(captions[i].first));
        button.SetFontSize(UIGlobal::FONTSIZE_SMALL);
        button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    }
}

void LegacyUIStampEmotionSettingFavoriteList::SetTitle(std::string_view title) { _nameText->SetText(title); }

// Multiplying by white leaves the colours unchanged, so one expression serves both cases. Whether
// a single button is available is set separately from SetEnableControl, which applies to the whole
// panel.
void LegacyUIStampEmotionSettingFavoriteList::SetButtonEnabled(Button button, bool enabled) {
    const engine::Color shade = enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR;
    _buttons[button]->SetBaseColor(UIGlobal::IMAGE_COLOR_ORANGE * shade);
    _buttons[button]->SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * shade);
    _buttons[button]->SetEnableControlReserve(enabled);
}

// The base class handles its own part and knows nothing of the buttons, so they are added here.
// The qualified name is needed, as a plain call would call this method again.
void LegacyUIStampEmotionSettingFavoriteList::SetEnableControl(bool enabled) {
    StampEmotionSettingPanel::SetEnableControl(enabled);
    for (const auto& button : _buttons)
        button->SetEnableControl(enabled);
}

// The margin is the same in both directions, since this panel has no title or buttons. Its frame
// is 520 by 540 and its grid 500 by 523.
LegacyUIStampEmotionSettingHaveList::LegacyUIStampEmotionSettingHaveList(engine::RectTransform& parent,
                                                                         const LegacyUICreator& uiCreator)
    : StampEmotionSettingPanel(parent, {540, 560}, {20, 20}, 7.5f, AnimationType::SlideInFromRight, uiCreator,
                               Layout::Columns, 4, 24) {
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
}

// Whole menu

StampEmotionSettingUI::StampEmotionSettingUI(UICanvas& uiCanvas, const FieldMessageResource& message,
                                             const LegacyUICreator& uiCreator)
    : favoriteList(uiCanvas.getTransform(), message, uiCreator),
      haveList(uiCanvas.getTransform(), uiCreator),
      _uiCanvas(uiCanvas),
      _message(message),
      _uiCreator(uiCreator) {
    LocateObjects();
}

StampEmotionSettingUI::~StampEmotionSettingUI() {
    // A dialog can still be open when the menu is destroyed. It was handed to the UI manager, so
    // it has to be removed explicitly.
    if (_question)
        _question->setDestroyImmediately();
    haveList.Destroy();
    favoriteList.Destroy();
    if (uiInputButtonHintList)
        uiInputButtonHintList->Destroy();
}

// Used for keyboard and gamepad control; with touch the row stays null, which the other methods
// allow for. The panels are placed again at the end to make room for the row.
void StampEmotionSettingUI::CreateInputButtonHintList() {
    uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(_uiCanvas.getTransform(), _uiCreator);
    uiInputButtonHintList->StartOpenAnimation();
    LocateObjects();
}

// The two panels have different anchors: the favourites count from the lower left corner, the
// owned items from the upper right. Half the panel size is added or subtracted because positions
// refer to the centre.
void StampEmotionSettingUI::LocateObjects() {
    const UICoordinateSystem& coords = _uiCanvas.getCoords();
    const auto height = static_cast<float>(coords.getHeight());
    const bool isLandscape = coords.getWidth() > coords.getHeight();
    const engine::Vector2 favorites = favoriteList.GetSize(), owned = haveList.GetSize();
    const float left = coords.getLeftX() + 160 + favorites.x / 2;
    // The hint row raises the lower edge of the panels by the amount that LocateObject returns.
    // Without a row, 10 units remain above the bottom margin.
    const float bottom = coords.getBottomY() + 10 + (uiInputButtonHintList ? uiInputButtonHintList->LocateObject() : 0);
    // In landscape, both panels stand on the same lower edge. In portrait, the favourites move to
    // the top, with their upper edge 160 below the top margin. The screen height is needed there
    // because their y counts from the bottom.
    if (isLandscape)
        favoriteList.SetPosition(left, bottom + favorites.y / 2);
    else
        favoriteList.SetPosition(left + 11, height - coords.getTopY() - favorites.y / 2 - 160);
    // Subtracting the height converts a position from the bottom into one from the top. With
    // height 720 and bottom 10, y is 10 + 280 - 720 = -430, so the lower edge of the panel is 710
    // below the top and 10 above the bottom.
    haveList.SetPosition(-coords.getRightX() - owned.x / 2 - (isLandscape ? 18 : 9), bottom + owned.y / 2 - height);
}

void StampEmotionSettingUI::Update() {
    favoriteList.list.Update();
    haveList.list.Update();
}

// Starts the animations without destroying anything; the destructor does that. The row of hints is
// closed too if it was created.
void StampEmotionSettingUI::Close() {
    favoriteList.StartCloseAnimation();
    haveList.StartCloseAnimation();
    if (uiInputButtonHintList)
        uiInputButtonHintList->StartCloseAnimation();
}

void StampEmotionSettingUI::TotalizedEnableStatedChanged(bool enable) {
    favoriteList.SetEnableControl(enable);
    haveList.SetEnableControl(enable);
}

// The items are taken by value, so the caller's list stays intact when they are moved into the
// grid.
void StampEmotionSettingUI::SetHaveList(std::vector<UIStampEmotionSettingItemData> items, std::string_view emptyText) {
    haveList.list.UpdateItemList(std::move(items));
    haveList.list.ShowEmptyText(emptyText, _uiCreator);
}

// Dialogs

void StampEmotionSettingUI::ShowConfirm(std::shared_ptr<UIPopupWindow> question) {
    // The option has to be set before the pointer is moved into the manager. The returned dialog
    // is kept so that GetAnswer can poll it.
    question->setEnableAlertBack(true);
    _question = UIGlobal::uiManager->instantiateAndAdd(std::move(question));
}

void StampEmotionSettingUI::ShowAlert(std::string_view title, std::string_view text) {
    ShowConfirm(UIPopupWindow::createNewPopupWindowWithOK(
        title, text, _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
}
void StampEmotionSettingUI::ShowConfirm(std::string_view title, std::string_view text) {
    ShowConfirm(UIPopupWindow::createNewPopupWindowWithNoYes(
        title, text, _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
        _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES)));
}

// Requires an open dialog. NONE means that the player hasn't answered yet, and the dialog stays.
// Any other result is returned once: _question becomes null and the dialog is destroyed, so the
// caller has to stop polling until it opens another one.
std::int32_t StampEmotionSettingUI::GetAnswer() {
    const std::int32_t answer = _question->getResult();
    if (answer != UIPopupWindow::NONE)
        std::exchange(_question, nullptr)->setDestroyImmediately();
    return answer;
}

} // namespace game
