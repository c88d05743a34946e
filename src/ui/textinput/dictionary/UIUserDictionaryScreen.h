#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <string_view>

namespace game {

class UIMenuButton;
class UIWrapImage;

// Base class of the user dictionary's screens. They cover the whole screen except for the menu's title bar.
class UIUserDictionaryScreen : public UIBase {
public:
    // Widths of the rows' names and texts.
    static constexpr std::int32_t UINameWidth = 100, UITextWidth = 450;
    static constexpr std::int32_t UIWidth = UINameWidth + UITextWidth;
    static constexpr std::int32_t UITextHeight = 40; // height of one line

    explicit UIUserDictionaryScreen(UICanvas& canvas);
    void CalledChangedScreenSize() override;

protected:
    void createObjects() override; // overrides must call this function first
    std::shared_ptr<UIMenuButton> CreateButton(std::string_view text, std::int32_t pushedSEId);
    virtual void LocateObjects(std::int32_t middleX, std::int32_t middleY) = 0;

private:
    std::shared_ptr<UIWrapImage> uiBG;
};

} // namespace game
