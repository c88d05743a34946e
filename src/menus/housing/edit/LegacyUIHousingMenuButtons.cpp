/*
 * Creates one button for each MenuButton value up front, then shows and arranges a subset of them
 * for the current mode. The buttons are kept in a vector whose index is the enum's value, and both
 * the lookup by type and the result of GetPushedButtonType rely on this. All buttons are hidden
 * until SetMenuType is called, which must also be repeated on each change of mode, as it sets the
 * label of the ChangeMode button.
 */
#include "menus/housing/edit/LegacyUIHousingMenuButtons.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "engine/canvas/RectTransform.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"

namespace game {
namespace {

using EditButton = LegacyUIHousingMenuButtons::MenuButton;

constexpr RectTransformAnchor editButtonCorner = RectTransformAnchor::Right | RectTransformAnchor::Top;
// The rows are 56 apart, which equals the height of the buttons' colliders, so the touch areas of
// the two rows don't overlap. Together they take up the 112 of the object's height.
constexpr float editButtonWidth = 150, firstRowY = -28, secondRowY = -84;
// The buttons of each row, from right to left.
constexpr EditButton firstRow[] = {EditButton::Help, EditButton::Exterior, EditButton::RoomSize, EditButton::AllDelete},
                     secondRow[] = {EditButton::Exit, EditButton::Save, EditButton::ChangeMode,
                                    EditButton::BundleLocateMenu};

} // namespace

LegacyUIHousingMenuButtons::LegacyUIHousingMenuButtons(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                       const Message& housingMessage, bool hasHelp)
    : LegacyUIObjectBase(parent, "HousingMenuButtons"), _message(housingMessage), _hasHelp(hasHelp) {
    using Text = HousingNpcuiMsgNo;
    SetAnchor(editButtonCorner);
    SetSize(450, 112);
    // The texts must be in the order of MenuButton, from AllDelete = 0 to Exit = 7. Otherwise a
    // button would show one function's label and report another.
    for (const std::int32_t text :
         {Text::HOUSING_EDIT_MENU_BUTTON_DELETE, Text::HOUSING_EDIT_ROOM_SIZE, Text::HOUSING_EDIT_MENU_BUTTON_EXTERIOR,
          Text::HOUSING_EDIT_MENU_BUTTON_HELP, Text::HOUSING_EDIT_BUNDLE_LOCATE, Text::HOUSING_EDIT_MENU_BUTTON_WALK,
          Text::HOUSING_EDIT_MENU_BUTTON_SAVE, Text::HOUSING_EDIT_MENU_BUTTON_END}) {
        // The reference is valid only until the next emplace_back, which may move the buttons to
        // new memory.
        LegacyUIRawImageButton& button = _buttons.emplace_back(uiCreator);
        button.SetParent(GetTransform());
        button.SetAnchor(editButtonCorner);
        button.baseImage.SetPart(UIPreset::GetCommonTexture(), 144, 328, 40, 40);
        button.baseImage.SetNinePatchBorder(16, 0, 16, 0);
        button.SetSize(editButtonWidth, 40);
        button.SetColliderSize(editButtonWidth, 56);
        button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        button.SetText(housingMessage.GetMessage(text));
        button.SetActive(false);
    }
    GetButton(MenuButton::Exit).SetBackKey(true);
}

// Hides everything first, so PreviewEdit, which has no branch below, ends up without buttons.
void LegacyUIHousingMenuButtons::SetMenuType(HousingEditMenuMode mode) {
    for (LegacyUIRawImageButton& button : _buttons)
        button.SetActive(false);
    // The centres are half a width from the right edge, then one width apart: -75, -225, -375,
    // -525.
    const auto showRow = [this](std::span<const MenuButton> types, float y) {
        float x = -editButtonWidth / 2;
        for (const MenuButton type : types) {
            // Without Help, its place at -75 stays empty, because x advances for hidden buttons
            // too.
            GetButton(type).SetActive(type != MenuButton::Help || _hasHelp);
            GetButton(type).SetPosition(x, y);
            x -= editButtonWidth;
        }
    };
    if (mode == HousingEditMenuMode::Edit) {
        showRow(firstRow, firstRowY);
        showRow(secondRow, secondRowY);
    } else if (mode == HousingEditMenuMode::Walk) {
        // Walk uses Exit, Save and ChangeMode, moved up to the height of the first row.
        // BundleLocateMenu is the fourth entry and is cut off, so the order of secondRow matters
        // here.
        showRow(std::span(secondRow).first(3), firstRowY);
    }
    // The label names the mode that the button leads to, not the current one.
    GetButton(MenuButton::ChangeMode)
        .SetText(_message.GetMessage(mode == HousingEditMenuMode::Walk
                                         ? HousingNpcuiMsgNo::HOUSING_EDIT
                                         : HousingNpcuiMsgNo::HOUSING_EDIT_MENU_BUTTON_WALK));
}

// If several buttons are pushed in the same frame, the one with the lowest enum value is returned
// and the others are ignored.
LegacyUIHousingMenuButtons::MenuButton LegacyUIHousingMenuButtons::GetPushedButtonType() const {
    for (std::size_t i = 0; i < _buttons.size(); ++i)
        if (_buttons[i].GetPushedFlag())
            return static_cast<MenuButton>(i);
    return MenuButton::None;
}

void LegacyUIHousingMenuButtons::SetEnableControl(bool enabled) {
    for (LegacyUIRawImageButton& button : _buttons)
        button.SetEnableControl(enabled);
}

} // namespace game
