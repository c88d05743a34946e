/*
 * Builds a ring of buttons from a table, and shows those that suit the state of the selected
 * object. The table's index, the button's index in the vector and the value of the Button enum are
 * the same number, which links the layout, SetMenuMode and GetPushedButton. The ring is hidden
 * after construction. Its owner activates it, sets the mode and cursor state, and then polls for
 * the pushed button.
 */
#include "menus/housing/edit/LegacyUIHousingSelectMenu.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "data/rules/housing/HousingEditTypes.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"

#include <algorithm>
#include <initializer_list>

namespace game {
namespace {

using RingMode = LegacyUIHousingSelectMenu::Mode;

struct RingButton { // layout of a button; ringButtons is in the order of LegacyUIHousingSelectMenu::Button
    std::int32_t text;
    engine::Vector2 position;
    std::int32_t iconX, iconY;
    // An initializer_list only refers to its elements. They stay alive here because ringButtons is
    // initialised from braces at namespace scope; an entry filled from a function's local list
    // would be left with dangling elements.
    std::initializer_list<RingMode> modes;
};
// Create and Move share a position, as do Rotate and Setting. This works because no mode is listed
// for both buttons of a pair, so keep the lists disjoint when adding modes. Cancel is in all four
// modes, so the player can always leave the ring.
const RingButton ringButtons[] = {
    {HousingNpcuiMsgNo::HOUSING_SELECT_LOCATE, {-100, 0}, 0, 208, {RingMode::New, RingMode::MoveWarpPoint}},
    {HousingNpcuiMsgNo::HOUSING_SELECT_MOVE, {-100, 0}, 72, 208, {RingMode::Select, RingMode::SelectWarpPoint}},
    {HousingNpcuiMsgNo::HOUSING_SELECT_REMOVE, {0, 100}, 72, 280, {RingMode::Select}},
    {HousingNpcuiMsgNo::HOUSING_SELECT_CANCEL,
     {100, 0},
     0,
     280,
     {RingMode::New, RingMode::Select, RingMode::SelectWarpPoint, RingMode::MoveWarpPoint}},
    {HousingNpcuiMsgNo::HOUSING_SELECT_ROTATE, {0, -100}, 144, 208, {RingMode::New}},
    {HousingNpcuiMsgNo::HOUSING_SELECT_SETTING, {0, -100}, 216, 208, {RingMode::Select}}};

} // namespace

LegacyUIHousingSelectMenu::LegacyUIHousingSelectMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                     const Message& housingMessage)
    : LegacyUIAnimationObject(parent, "SelectMenu"),
      _circleImage(GetTransform(),
                   {.slot = UIPreset::GetCommonTexture(), .part = {162, 746, 125, 125}, .size = {200, 200}},
                   uiCreator) {
    SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    SetAnimationType(AnimationType::Zoom);
    for (const RingButton& data : ringButtons) {
        // Use this reference only within the iteration, as the next emplace_back may move the
        // buttons.
        LegacyUIRawImageButton& button = _buttons.emplace_back(uiCreator);
        button.SetParent(GetTransform());
        button.SetAnchor(RectTransformAnchor::Center);
        button.baseImage.SetPart(UIPreset::GetCommonTexture(), 514, 290, 60, 60);
        button.SetSizeAndColliderSize(100, 100);
        button.SetPosition(data.position.x, data.position.y);
        button.SetTextColor(UIPreset::GetNormalTextColor());
        button.SetTextOutlineEnabled(true);
        button.SetTextOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        button.SetTextPosition({0, -30});
        button.SetText(housingMessage.GetMessage(data.text));
        LegacyUIRawImage icon(button.GetTransform(),
                              {.slot = UIResource::IMG_006_HOUSING,
                               .part = {data.iconX, data.iconY, 72, 72},
                               .position = {0, 10},
                               .size = {72, 72}},
                              uiCreator);
        icon.GetRectTransform().SetSiblingIndex(1); // drawn below the caption
    }
    // The loop must have created the buttons before one can be looked up by its enum value.
    _buttons[static_cast<std::size_t>(Button::Cancel)].SetBackKey(true);
    SetActive(false);
}

// Looks up the mode in each button's list. SelectWarpPoint, for example, leaves just Move and
// Cancel, while Select shows Move, Delete, Cancel and Setting.
void LegacyUIHousingSelectMenu::SetMenuMode(Mode mode) {
    for (std::size_t i = 0; i < _buttons.size(); ++i)
        _buttons[i].SetActive(std::ranges::find(ringButtons[i].modes, mode) != ringButtons[i].modes.end());
}

void LegacyUIHousingSelectMenu::SetCursorState(CursorState state) {
    constexpr engine::Color32 locatable{0, 255, 0, 255}, unlocatable{255, 0, 0, 255}, selected{255, 255, 0, 255};
    // Any state other than Locatable and Unlocatable gets the colour for a selected object,
    // including states added to the enum later.
    _circleImage.SetColor(state == CursorState::Locatable     ? locatable
                          : state == CursorState::Unlocatable ? unlocatable
                                                              : selected);
}

LegacyUIHousingSelectMenu::Button LegacyUIHousingSelectMenu::GetPushedButton() const {
    // Cancel also reacts to the back key, so this check keeps a hidden ring from reporting it.
    // Pushes during an animation are dropped, not stored for later.
    if (!IsActive() || IsAnimation())
        return Button::None;
    // If two buttons are pushed in the same frame, the one with the lower enum value wins, such as
    // Move before Cancel.
    for (std::size_t i = 0; i < _buttons.size(); ++i)
        if (_buttons[i].GetPushedFlag())
            return static_cast<Button>(i);
    return Button::None;
}

// Includes the buttons that the current mode hides, so the whole ring has the same setting when
// the mode changes.
void LegacyUIHousingSelectMenu::SetEnableControl(bool enabled) {
    for (LegacyUIRawImageButton& button : _buttons)
        button.SetEnableControl(enabled);
}

} // namespace game
