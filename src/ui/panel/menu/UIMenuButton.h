#pragma once

#include "ui/panel/UIControllableButton.h"
#include "ui/panel/wrap/UIWrapButton.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace engine {
class RectTransform;
}

namespace game {

class Message;
class UIWrapImage;
class UIWrapText;

// The standard button of menus and popups: a background and a caption. Optionally, it has a second text on the right,
// an icon, a selection frame, and other elements on top.
//
//     _buy = addUI<UIMenuButton>();
//     _buy->setBGType(UIMenuButton::NORMAL);
//     _buy->setText("Buy");
//     _buy->setPushedSEId(1004);
//     _buy->setSize(UIMenuButton::DEFAULT_BUTTON_WIDTH, UIMenuButton::DEFAULT_BUTTON_HEIGHT);
//     _buy->setPosition(640, 500);
//     ... // each frame
//     if (_buy->getPushedFlag())
class UIMenuButton : public UIControllableButton {
public:
    enum BUTTON_BG_TYPE : std::int32_t {
        NONE = 0,
        NORMAL = 1,
        LISTBUTTON_NORMAL = 2,
        TARGET_ENEMY = 3,
        TARGET_PC = 4,
        TARGET_NPC = 5,
        TARGET_SNPC = 6,
        TARGET_ITEM = 7,
        CONFIG = 8,
        TRADE_GET = 9,
        KEYBOARD_WHITE_BASE = 10,
        KEYBOARD_BLACK_BASE = 11,
    };
    enum class MENUCOMMAND_TEXT_ANCHOR : std::int32_t { LEFT = 0, CENTER = 1, RIGHT = 2 };
    enum class BUTTON_TYPE : std::int32_t { FULL = 0, IMAGE_ONLY = 1, IMAGE_AND_TEXT = 2 };
    enum class ICON_TYPE : std::int32_t { NONE = 0, RECIPE = 1 };

    static constexpr std::int32_t DEFAULT_BUTTON_WIDTH = 288;
    static constexpr std::int32_t DEFAULT_BUTTON_HEIGHT = 48;

    explicit UIMenuButton(UICanvas& canvas, bool draggable = false);

    bool getPushedFlag() const { return getEnableControl() && uiButton->getPushedFlag(); }
    bool getPushedFlagIgnoreEnableControl() const { return uiButton->getPushedFlag(); }
    bool getLongPushingFlag() const { return getEnableControl() && uiButton->getLongPushingFlag(); }
    bool getPushingFlag() const { return uiButton->getPushingFlag(); }
    bool getEnterFlag() const { return uiButton->getEnterFlag(); }
    bool getDraggingFlag() const { return uiButton->getDraggingFlag(); }
    std::int32_t getDragX() const { return uiButton->getDragX(); }
    std::int32_t getDragY() const { return uiButton->getDragY(); }
    void clearPushedFlag() { uiButton->clearPushedFlag(); }
    void setEnableLongPush(bool enable) { uiButton->setEnableLongPush(enable); }
    void setColliderPriority(UIWrapButton::COLLIDER_PRIORITY priority) { uiButton->setColliderPriority(priority); }
    void watchPushStartFlag();                                 // updates getPushStartFlag, as does updateNormal
    bool getPushStartFlag() const { return nowEnterFlag; }     // whether a press began in this frame
    void setPushedSEId(std::int32_t cue) { pushedSEId = cue; } // sound at the beginning of a press, or 0
    UIWrapButton& getUIButton() const { return *uiButton; }

    void setBGType(BUTTON_BG_TYPE type);
    void setDefaultImage() { setBGType(NORMAL); }
    UIWrapImage& getBackImage() const { return *uiImageBack; } // for changing the texture
    void setBackColor(engine::Color newColor) { backColor = newColor; }
    // Sets whether the button is grey while disabled.
    void setChangeColorInUnableControl(bool change) { changeColorInUnableControl = change; }
    // Sets the type, which determines the parts of the button. Call this before instantiation.
    void setButtonType(BUTTON_TYPE type) { buttonType = type; }
    void setShowSelected(bool show);
    void setImageIcon(ICON_TYPE type);
    void SetAddOnUI(std::shared_ptr<UIBase> element); // adds an element that moves with the button
    UIBase* getAddOn() const { return uiAddOn.get(); }
    engine::RectTransform& getButtonHintParentTransform() const;

    void setText(std::string_view text);
    const std::string& getText() const;
    void setTextColor(engine::Color newColor);
    void setTextScale(float scale);
    void SetTextOffset(std::int32_t offsetX, std::int32_t offsetY) { textOffsetX = offsetX, textOffsetY = offsetY; }
    void setTextAnchor(MENUCOMMAND_TEXT_ANCHOR anchor) { textAnchor = anchor; } // applied by setPosition
    void setRightText(std::string_view text);
    UIWrapText* getRightText() const { return uiRightText.get(); } // null before setRightText
    void setItemStack(std::int32_t stack, bool isStack, const Message& fieldMessage);
    void resetParameter(); // resets everything except size, position and background

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;
    void doEnterAction(std::int32_t, std::int32_t) override {}
    void doPushedAction(std::int32_t, std::int32_t) override {}

    std::int32_t buttonTag = 0; // free for use by the owner

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void totalizedEnableStatedChanged(bool enable) override;

private:
    struct Face;
    static void SetFace(UIWrapImage& image, const Face& face);
    void setTargetFace();
    void addLater(const std::shared_ptr<UIBase>& element); // adds an element that stays hidden until it is needed
    void show(UIBase& element, bool show);
    void locateObjects();
    void locateRightText();
    void locateIcon();
    engine::Color getBackColorNow() const;

    std::shared_ptr<UIWrapButton> uiButton;
    std::shared_ptr<UIWrapText> uiText, uiRightText;
    bool drawRightTextFlag = false;
    std::shared_ptr<UIWrapImage> uiImageBack, uiImageSelected, uiImageIcon;
    BUTTON_BG_TYPE bgType = NONE;
    bool drawImageSelectedFlag = false;
    ICON_TYPE iconType = ICON_TYPE::NONE;
    bool drawIconFlag = false;
    std::shared_ptr<UIBase> uiAddOn;
    BUTTON_TYPE buttonType = BUTTON_TYPE::FULL;
    bool changeColorInUnableControl = true;
    std::int32_t textOffsetX = 0, textOffsetY = 0;
    engine::Color backColor;
    std::int32_t pushedSEId = 0;
    MENUCOMMAND_TEXT_ANCHOR textAnchor = MENUCOMMAND_TEXT_ANCHOR::CENTER;
    bool prevEnterFlag = false, nowEnterFlag = false;
};

} // namespace game
