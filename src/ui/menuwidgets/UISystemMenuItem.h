#pragma once

#include "ui/widgets/button/LegacyUIMenuButton.h"

#include <string>

namespace game {

// The data of a button in a list menu.
struct UISystemMenuItemData {
    std::int32_t allIndex = 0; // index in the list
    std::int32_t itemType = 0; // ID of the button, defined by the menu
    std::string title;
    bool enable = true;
    bool selected = false;
};

class UISystemMenuItem final : public LegacyUIMenuButton {
public:
    static constexpr std::int32_t Width = 512, Height = 72;
    static constexpr std::int32_t ItemWidth = 512, ItemHeight = 68; // row size in lists, so that the buttons overlap

    UISystemMenuItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UISystemMenuItemData& data);
    void SetEnable(bool enable);
    bool GetIsEnable() const { return itemData.enable; }
    void SetSelectCursor(bool show);
    bool GetPushedFlag(const engine::PointerEvent& event) const { return itemData.enable && Contains(event); }
    bool GetPushedFlagIgnoreEnable(const engine::PointerEvent& event) const { return Contains(event); }

    UISystemMenuItemData itemData;
};

} // namespace game
