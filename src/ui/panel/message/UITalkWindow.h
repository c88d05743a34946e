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

// What somebody says, at the bottom of the screen.
class UITalkWindow : public UIBase {
public:
    enum class WINDOW_TYPE : std::int32_t {
        EVENT = 0, // has the speaker's name, and a mark that asks to go on
        MARKET = 1,
        LOGIN_BONUS = 2,
    };

    UITalkWindow(UICanvas& canvas, WINDOW_TYPE type);

    void setNameText(std::string_view text); // none when it is empty
    void setContentText(std::string_view text);
    void setNpcPcNameCallback(NpcPcNameCallback callback); // once it is instantiated
    bool getPushedButton() const; // the player wants to go on, by touching the screen or a key; not of MARKET

    // It is where the screen wants it unless its owner sets these.
    bool disableAutoMove = false;
    void setTextPosition(std::int32_t newX, std::int32_t newY);
    void setPosition(std::int32_t newX, std::int32_t newY) override; // of the box, as the next
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;

private:
    void locateObjects();

    std::shared_ptr<UIWrapImage> uiImageContentBG, uiImageNameBG;
    std::shared_ptr<UIWrapText> uiTextContent, uiTextName;
    std::shared_ptr<UIIconPushButton> uiImagePushKey;
    std::shared_ptr<UIWrapButton> uiButton; // as large as the screen
    WINDOW_TYPE windowType;
};

} // namespace game
