/*
 * Keeps the photo toolbar's selection as a bit set and turns button presses into calls to the
 * registered events. Show resets the selection and filter and starts the opening animation; Update
 * then polls the buttons once the animation has finished. The filter button is wired to
 * ChangeFilter, which tells the filter events what was switched off and on. Close switches all
 * filters off through the same events.
 */
#include "field/hud/snap/UICameraSnapMenu.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <utility>

namespace game {
namespace {

constexpr float bandWidth = 512, bandHeight = 88;

// By ButtonType: the buttons that stay selected when this one is selected.
constexpr std::uint32_t selectMasks[] = {0, 0b111001, 0b111001, 0b110111, 0b101111, 0b011111};

// Builds the array in place from the indices 0 to 5. Each index serves as an IconType, so that
// enum must keep the same order as ButtonType.
template <std::size_t... i>
std::array<UICameraSnapMenuButton, sizeof...(i)> MakeSnapButtons(engine::RectTransform& parent,
                                                                 const LegacyUICreator& uiCreator,
                                                                 std::index_sequence<i...>) {
    return {UICameraSnapMenuButton(parent, uiCreator, static_cast<UICameraSnapMenuButton::IconType>(i))...};
}

} // namespace

UICameraSnapMenu::UICameraSnapMenu(UICanvas& canvas, const LegacyUICreator& uiCreator)
    : _anim(canvas.getTransform(), "CameraSnapMenu"),
      _background(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      _buttons(MakeSnapButtons(_anim.GetTransform(), uiCreator, std::make_index_sequence<MaxButtonTypeNum>())) {
    _anim.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _anim.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _anim.SetActive(false);

    _background.SetParent(_anim.GetTransform());
    // The buttons were created as children in the initializer list, so the background has to be
    // moved to the front of the child order to be drawn behind them.
    _background.GetRectTransform().SetSiblingIndex(0);
    _background.SetAnchor(RectTransformAnchor::Right);
    _background.SetPart(UIResource::COMMON_2, 952, 80, 64, 168);
    _background.SetNinePatchBorder(56, 0, 0, 0);
    _background.SetAlphaColor(0.6f);
    _background.SetRotation(180);

    for (std::size_t i = 0; i < _buttons.size(); ++i)
        _buttons[i].Button.SetPosition(UICameraSnapMenuButton::ButtonSizeX * static_cast<float>(i), 0);
    SetOnButtonEvent(ButtonType::Filter, [this] { ChangeFilter(); });
    LocateObjects();
}

void UICameraSnapMenu::Destroy() {
    IsActive = false;
    _anim.Destroy();
}

void UICameraSnapMenu::SetOnButtonEvent(ButtonType type, OnButtonEventDelegate event) {
    _onButtonEvents[static_cast<std::size_t>(type)] = std::move(event);
}
void UICameraSnapMenu::SetOnFilterEvent(FilterType type, OnFilterEventDelegate event) {
    _onFilterEvents[static_cast<std::size_t>(type)] = std::move(event);
}

bool UICameraSnapMenu::Show() {
    if (IsActive)
        return false;
    IsActive = true;
    SelectedButton = ToBit(ButtonType::Move);
    _filter = 0;
    LocateObjects();
    UIUpdate();
    _anim.StartOpenAnimation();
    return true;
}

bool UICameraSnapMenu::Close() {
    if (!IsActive)
        return false;
    IsActive = false;
    // Every filter event gets false, whether or not its filter was on, so handlers must accept
    // being switched off twice.
    for (const OnFilterEventDelegate& event : _onFilterEvents)
        if (event)
            event(false);
    _anim.StartCloseAnimation();
    return true;
}

void UICameraSnapMenu::Update() {
    if (!IsActive)
        return;
    if (_anim.IsAnimation()) {
        // Presses made during the animation are dropped; otherwise they could fire as soon as it
        // ends.
        for (UICameraSnapMenuButton& button : _buttons)
            button.Button.ClearPushedStatus();
        return;
    }
    // An event may close the menu, as End does. Checking IsActive on each pass then ignores other
    // buttons pressed in the same frame.
    for (std::size_t i = 0; i < _buttons.size() && IsActive; ++i)
        if (_buttons[i].Button.GetPushedFlag() && _onButtonEvents[i])
            _onButtonEvents[i]();
}

// The toolbar's background reaches the edge of the screen; its buttons stay within the safe area.
void UICameraSnapMenu::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float left = coords.getLeftX();
    _anim.SetPosition(left + 52, -coords.getTopY() - 108);
    _anim.SetSize(left + bandWidth, bandHeight);
    _background.SetPosition(-64 - left, 0);
    _background.SetSize(left + bandWidth, bandHeight);
}

void UICameraSnapMenu::SetSelectedButton(bool enable, ButtonType type) {
    // The mask drops conflicting buttons before the new bit is added. With Move and Visible
    // selected (0b100010), choosing Rotation keeps 0b100000 and gives 0b100100.
    if (enable)
        SelectedButton = (SelectedButton & selectMasks[static_cast<std::size_t>(type)]) | ToBit(type);
    else
        SelectedButton &= ~ToBit(type);
    UIUpdate();
}

void UICameraSnapMenu::UIUpdate() {
    for (std::size_t i = 0; i < _buttons.size(); ++i)
        _buttons[i].SetSelected(IsSelectedButton(static_cast<ButtonType>(i)));
}

void UICameraSnapMenu::ChangeFilter() {
    // Must come before the events, since the event for None may deselect this button again.
    SetSelectedButton(true, ButtonType::Filter);
    // The filter wraps round: from Sepia, (2 + 1) % 3 is 0, None. Events run in index order, so in
    // that case None hears true before Sepia hears false.
    const std::size_t before = std::exchange(_filter, (_filter + 1) % MaxFilterTypeNum);
    for (std::size_t i = 0; i < MaxFilterTypeNum; ++i)
        if ((i == before || i == _filter) && _onFilterEvents[i])
            _onFilterEvents[i](i == _filter);
}

} // namespace game
