#pragma once

#include "ui/panel/UIBase.h"
#include "ui/panel/parts/ICanvasPartsText.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class UIIconPushButton;
class UIWrapButton;
class UIWrapImage;
class UIWrapText;

// A dialogue box at the bottom of the screen.
class UITalkWindow : public UIBase {
public:
    enum class WINDOW_TYPE : std::int32_t {
        EVENT = 0, // shows the speaker's name, and an arrow that prompts to continue
        MARKET = 1,
        LOGIN_BONUS = 2,
    };

    UITalkWindow(UICanvas& canvas, WINDOW_TYPE type);

    void setNameText(std::string_view text); // an empty name hides the name plate
    void setContentText(std::string_view text);
    void setNpcPcNameCallback(NpcPcNameCallback callback); // call this after instantiation
    bool getPushedButton() const; // whether the player continues by a touch or key; false for MARKET

    // If false, the window positions itself. If true, the owner must position the box and text.
    bool disableAutoMove = false;
    void setTextPosition(std::int32_t newX, std::int32_t newY);
    void setPosition(std::int32_t newX, std::int32_t newY) override; // only affects the box, as does setSize
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;

private:
    void locateObjects();

    std::shared_ptr<UIWrapImage> uiImageContentBG, uiImageNameBG;
    std::shared_ptr<UIWrapText> uiTextContent, uiTextName;
    std::shared_ptr<UIIconPushButton> uiImagePushKey;
    std::shared_ptr<UIWrapButton> uiButton; // touch area that covers the screen
    WINDOW_TYPE windowType;
};

} // namespace game
