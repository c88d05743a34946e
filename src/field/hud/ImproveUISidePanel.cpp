/*
 * Displays one level of the side panel and reports presses to the menu that owns it. SetPanelData
 * fills a fixed set of rows from the level's data and keeps only a pointer to it, so the data must
 * outlive its display and has to be set before Update or SelectButton runs. The buttons are
 * disabled when a slide starts in either direction.
 */
#include "field/hud/ImproveUISidePanel.h"

#include "core/const/SoundConstant.h"
#include "core/math/EaseHelper.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "platform/Hardware.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

constexpr std::int32_t closeText = 10001, backText = 10002; // IDs of field messages
constexpr std::int32_t iconY = 150;
// The icons lie 46 apart in one row of the texture, at 0, 46, 92 and so on up to 414.
// SetIconUVPixel cuts them 44 wide, which leaves a gap of 2.
constexpr std::int32_t backIcon = 0, closeIcon = 368, closeAllIcon = 414;
constexpr std::int32_t icons[] = {322, 46, 92, 138, 184, 230, 276}; // x positions in the texture, by SideMenuIcon
constexpr float imageSurplus = 50;                                  // the background begins beyond the screen's edge
constexpr float slideTime = 0.3f;

template <std::size_t... i>
std::array<ImproveUISideMenuButton, sizeof...(i)> MakeButtons(engine::RectTransform& parent,
                                                              const LegacyUICreator& uiCreator,
                                                              std::index_sequence<i...>) {
    // Makes one button per index, since the buttons have no default constructor. The index only
    // drives the expansion, and the cast discards it.
    return {((void)i, ImproveUISideMenuButton(parent, uiCreator))...};
}

} // namespace

// The buttons become children of _animObject, so the class has to declare it before them.
ImproveUISidePanel::ImproveUISidePanel(engine::RectTransform& parent, const FieldMessageResource& message,
                                       const LegacyUICreator& uiCreator, ImproveUISidePanelController& controller)
    : _message(message),
      _controller(controller),
      _animObject(parent, "SidePanel"),
      _panelImage(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _menuButtons(MakeButtons(_animObject.GetTransform(), uiCreator,
                               std::make_index_sequence<SidePanelData::PanelButtonMax>())),
      _escapeButton(_animObject.GetTransform(), uiCreator),
      _backButton(_animObject.GetTransform(), uiCreator) {
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetAnchor(RectTransformAnchor::Left);
    _animObject.SetOpenAnimationDuration(slideTime);
    _animObject.SetCloseAnimationDuration(slideTime);
    _animObject.SetOpenObject(this);
    _animObject.SetCloseObject(this);
    _animObject.SetActive(false);
    _panelImage.SetParent(_animObject.GetTransform());
    // The image gets its parent after the buttons did, so it is moved to the front of the list to
    // lie behind them.
    _panelImage.GetRectTransform().SetSiblingIndex(0);
    _escapeButton.SetIconUVPixel(closeAllIcon, iconY);
    _escapeButton.SetText(_message.fieldMessage.GetMessage(closeText));
    LocateObjects();
}

template <class Call>
void ImproveUISidePanel::ForEachButton(Call call) {
    std::ranges::for_each(_menuButtons, call);
    call(_escapeButton);
    call(_backButton);
}

void ImproveUISidePanel::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float left = coords.getLeftX(), bottom = coords.getBottomY();
    const float width = std::floor(left) + PanelWidth, height = static_cast<float>(coords.getHeight()) + 1;
    _animObject.SetSize(width, height);
    _animObject.SetPosition(width / 2, 0);
    // The extra width goes to the left only, because the image is also shifted by half of it. With
    // a width of 300, the image is 350 wide and spans -50 to 300.
    _panelImage.SetSize(width + imageSurplus, height);
    _panelImage.SetPosition(-imageSurplus / 2, 0);
    const float raised = Hardware::IsLandscape() ? 0 : bottom;
    // The step equals the height of a row, so the rows touch without overlapping: 593, 507, 421
    // and so on downwards.
    for (std::size_t i = 0; i < _menuButtons.size(); ++i)
        _menuButtons[i].SetPosition(left + 80, raised + 593 - 86 * static_cast<float>(i));
    _escapeButton.SetPosition(left + 80, raised + 678);
    _backButton.SetPosition(left + 80, bottom + 42);
}

void ImproveUISidePanel::SetPanelData(SidePanelData& data) {
    _panelData = &data;
    for (std::size_t i = 0; i < _menuButtons.size(); ++i) {
        ImproveUISideMenuButton& button = _menuButtons[i];
        button.SetActive(i < data.buttons.size());
        if (i >= data.buttons.size())
            continue;
        const auto icon = static_cast<std::size_t>(data.buttons[i].icon);
        // An icon beyond the table falls back to the first one.
        button.SetIconUVPixel(icons[icon < std::size(icons) ? icon : 0], iconY);
        button.SetText(data.buttons[i].text);
        // selectedIndex is a position in the list and not a tag; a value outside the list selects
        // no row.
        button.SetSelected(static_cast<std::int32_t>(i) == data.selectedIndex);
    }
    // On the root level the back button itself closes the panel and gets that icon and text, so
    // the separate button appears only on deeper levels that ask for it.
    _escapeButton.SetActive(!data.isRoot && data.isShowAllCloseButton);
    _panelImage.SetColor({0, 0, 0, data.isRoot ? 180 / 255.f : 1});
    _backButton.SetIconUVPixel(data.isRoot ? closeIcon : backIcon, iconY);
    _backButton.SetText(_message.fieldMessage.GetMessage(data.isRoot ? closeText : backText));
}

// Returns null for an unknown tag or before any data is set. If a tag occurs twice, the first row
// wins.
ImproveUISideMenuButton* ImproveUISidePanel::GetMenuButtonByTag(std::int32_t tag) {
    for (std::size_t i = 0; _panelData && i < _panelData->buttons.size(); ++i)
        if (_panelData->buttons[i].tag == tag)
            return &_menuButtons[i];
    return nullptr;
}

void ImproveUISidePanel::SelectButton(std::int32_t tag) {
    for (std::size_t i = 0; i < _panelData->buttons.size(); ++i) {
        const bool selected = _panelData->buttons[i].tag == tag;
        _menuButtons[i].SetSelected(selected);
        // Stored in the level's data, so the highlight is back when SetPanelData shows the level
        // again.
        if (selected)
            _panelData->selectedIndex = static_cast<std::int32_t>(i);
    }
}

void ImproveUISidePanel::SetEnableControl(bool enabled) {
    ForEachButton([enabled](ImproveUISideMenuButton& button) { button.SetEanbleControl(enabled); });
}
void ImproveUISidePanel::TotalizedEnableStatedChanged(bool enabled) {
    ForEachButton([enabled](ImproveUISideMenuButton& button) { button.TotalizedEnableStatedChanged(enabled); });
}

// Slide animation

void ImproveUISidePanel::OpenImmediate() {
    _animObject.OpenImmediate();
    TotalizedEnableStatedChanged(true);
}
void ImproveUISidePanel::CloseImmediate() {
    _animObject.CloseImmediate();
    TotalizedEnableStatedChanged(false);
}
void ImproveUISidePanel::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    TotalizedEnableStatedChanged(false);
}
void ImproveUISidePanel::StartCloseAnimation() {
    _animObject.SetActive(true);
    _animObject.StartCloseAnimation();
    TotalizedEnableStatedChanged(false);
}
// At t = 0 the panel is a whole offset away, at t = 1 it is in place. The easing overshoots a
// little before it settles, and closing mirrors this.
void ImproveUISidePanel::UpdateOpenAnimation(float t) {
    _animObject.SetAnimationPosition(_animObject.GetRootPosition() +
                                     _animObject.GetAnimationOffset() * (1 - EaseHelper::BackEaseOut(t)));
}
void ImproveUISidePanel::UpdateCloseAnimation(float t) {
    _animObject.SetAnimationPosition(_animObject.GetRootPosition() +
                                     _animObject.GetAnimationOffset() * EaseHelper::BackEaseIn(t));
}

// Button presses

// Returns whether the button was pressed and isn't covered by another level. Two fingers can lift in the same frame,
// and the first press may already have opened the next level.
bool ImproveUISidePanel::IsPushed(const ImproveUISideMenuButton& button) {
    if (!button.GetPushedFlag())
        return false;
    // Builds an event that names this button as the object hit, to put it through the same check
    // as a real touch.
    engine::PointerEvent event;
    event.hit.object = button.GetTransform().GetObject();
    return PressListener::AcceptsTouch(event);
}

void ImproveUISidePanel::Update() {
    ISidePanelMenu& menu = _panelData->menu;
    // The button's state also guards the cancel key, so the key does nothing while the panel is
    // disabled.
    const bool back =
        _backButton.GetEnableControl() && (IsPushed(_backButton) || KeyConfig::CancelDown(_panelData->listener));
    if (back || IsPushed(_escapeButton)) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        // Has to be set before the menu is called, since the menu may pop the level in that call.
        _controller.SetAllClose(!back);
        return menu.OnPointerUpMenuBackButton(!back);
    }
    for (std::size_t i = 0; i < _panelData->buttons.size(); ++i)
        if (IsPushed(_menuButtons[i])) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            // Leaves at once, because the menu may have refilled or replaced the level that this
            // loop runs over.
            return menu.OnPointerUpMenuButton(*this, _panelData->buttons[i].tag);
        }
}

} // namespace game
