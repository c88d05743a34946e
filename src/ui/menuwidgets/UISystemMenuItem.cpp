/*
 * Draws a menu button whose colour follows from two states, enabled and under the cursor. SetData
 * and SetEnable both redraw it without the cursor, so a caller that wants the cursor must call
 * SetSelectCursor(true) after them.
 */
#include "ui/menuwidgets/UISystemMenuItem.h"

#include "ui/panel/UIGlobal.h"

namespace game {

UISystemMenuItem::UISystemMenuItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIMenuButton(parent, uiCreator) {
    SetSize(Width, Height);
    SetImageSize(Width, Height);
}

void UISystemMenuItem::SetData(const UISystemMenuItemData& data) {
    itemData = data;
    SetText(data.title);
    SetSelectCursor(false);
}

void UISystemMenuItem::SetEnable(bool enable) {
    itemData.enable = enable;
    SetSelectCursor(false);
}

void UISystemMenuItem::SetSelectCursor(bool show) {
    const engine::Color base = itemData.enable ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * base : base);
}

} // namespace game
