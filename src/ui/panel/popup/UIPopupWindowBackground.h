#pragma once

#include "core/const/SoundConstant.h"
#include "ui/panel/UIControllable.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class UIMenuBack;
class UIMenuButton;
class UIWrapImage;
class UIWrapText;

enum class POPUPWINDOW_TYPE : std::int32_t {
    SIMPLE = 0,
    SCROLLABLE_MESSAGE_AND_BUTTON = 1,
    SCROLLABLE_EX = 2,
    ONLINE_MESSAGE_AND_BUTTON = 3, // a line of text and buttons, with a keyboard and gamepad cursor
    FULLSCREEN_AND_BUTTON = 4,
    INPUT_TEXT = 5,
    INPUT_NUMBER = 6,
    TITLE_TERM = 7,
};

// A button in the frame of a popup.
struct PopupCommand {
    std::string caption;
    engine::Color color = engine::Color::White();
    std::int32_t tag = 0;
    std::int32_t seId = SoundConstant::SE_UI_SCREEN_OK; // sound when the button is pressed, or 0
};

// The frame of popups: a title, rows of buttons, and a free area for the content. Call the functions before
// instantiation, unless a heading below says otherwise.
class UIPopupWindowBackground : public UIControllable {
public:
    enum class BUTTON_LOCATE_TYPE : std::int32_t {
        BOTTOM = 0, // several rows; the last one is at the bottom
        CENTER = 1, // a single column of up to three buttons
    };

    static constexpr std::int32_t DEFAULT_WINDOW_WIDTH = 688, DEFAULT_WINDOE_HEIGHT = 352;
    static constexpr std::int32_t DEFAULT_BUTTON_WIDTH = 304, DEFAULT_BUTTON_HEIGHT = 56;
    static constexpr std::int32_t DEFAULT_LINE_HEIGHT = 80; // distance between the centres of two rows of buttons
    static constexpr std::int32_t FREE_AREA_Y = 48, FREE_AREA_WIDTH = 624, FREE_AREA_HEIGHT = 216;
    static constexpr std::int32_t TITLE_AREA_HEIGHT = 40;
    static constexpr std::int32_t BUTTON_MAX = 8;

    explicit UIPopupWindowBackground(UICanvas& canvas);

    void addCommand(PopupCommand command) { commands.push_back(std::move(command)); } // at most BUTTON_MAX
    void setColumnMax(std::int32_t columns);
    void setButtonPositionType(BUTTON_LOCATE_TYPE type) { buttonLocateType = type; }
    void setButtonOffsetPosition(std::int32_t offsetX, std::int32_t offsetY);
    void setBottomCancel(bool bottom) { bottomCancel = bottom; } // whether the last button has a row of its own
    void setShowBottomLine(bool show);                           // whether to show a line above the buttons
    void setEnableCloseButton(bool enable);
    void setTitleTop(std::int32_t fromTop) { titleTop = fromTop; }
    void setWindowType(POPUPWINDOW_TYPE type) { windowType = type; }

    // ---- Call these at any time
    void setTitle(std::string_view title);
    void setBackgroundAlpha(float alpha);
    void setBackgroundtSize(std::int32_t newWidth, std::int32_t newHeight);
    void locateObjects();

    // ---- Call these after instantiation
    void setEnableCommand(std::int32_t index, bool enable);
    UIMenuButton& getButton(std::int32_t index) const { return *commandButtons[static_cast<std::size_t>(index)]; }
    const std::shared_ptr<UIMenuButton>& getSharedButton(std::int32_t index) const {
        return commandButtons[static_cast<std::size_t>(index)];
    }
    std::int32_t getCommandMax() const { return static_cast<std::int32_t>(commands.size()); }
    std::int32_t getCommandSE(std::int32_t index) const { return commands[static_cast<std::size_t>(index)].seId; }
    std::int32_t getColumnMax() const;
    std::int32_t getCommandResult(); // index of the button pressed in this frame, or -1
    bool getCloseButtonPushedFlag() const;
    UIMenuButton* getCloseButton() const { return uiCloseButton.get(); } // null if there is no close button

    // Functions for the keyboard and gamepad cursor. Index -1 hides the cursor.
    void SetInputControlTarget(bool enabled);
    // Moves the cursor. Call this once a frame. Returns the index of the confirmed button, or -1.
    std::int32_t UpdateInputNavigation(const PressListener& window);
    void setSelectCursorByIndex(std::int32_t index);
    void setSelectCursorByTag(std::int32_t tag);
    bool hasSelectCursor() const { return selectCursorIndex >= 0 && selectCursorIndex < getCommandMax(); }

    // Functions for the size and position of the area for the owner's content.
    std::int32_t getFreeAreaWidth() const { return FREE_AREA_WIDTH; }
    std::int32_t getFreeAreaHeight() const {
        return windowType == POPUPWINDOW_TYPE::TITLE_TERM ? 100 : FREE_AREA_HEIGHT;
    }
    std::int32_t getFreeAreaLeftX() const { return x - FREE_AREA_WIDTH / 2; }
    std::int32_t getFreeAreaCenterX() const { return x; }
    std::int32_t getFreeAreaTopY() const { return getTopY() + FREE_AREA_Y; }
    std::int32_t getFreeAreaCenterY() const { return getFreeAreaTopY() + getFreeAreaHeight() / 2; }
    static std::int32_t getDefaultY(std::int32_t windowHeight); // default y position of a window's centre

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    std::int32_t getButtonPosX(std::int32_t i) const;
    std::int32_t getButtonPosY(std::int32_t i) const;
    void locateTitle();
    void setSelectCursor(std::int32_t index, bool show);
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void InputNavigationSubmit();

    std::shared_ptr<UIMenuBack> uiMenuBack;
    std::shared_ptr<UIWrapText> uiTitleText;
    std::int32_t titleTop = 16;
    std::shared_ptr<UIWrapImage> uiImageTitleSide[2]; // images at both ends of the title
    std::int32_t columnMax = 2;
    std::vector<PopupCommand> commands;
    std::vector<std::shared_ptr<UIMenuButton>> commandButtons;
    POPUPWINDOW_TYPE windowType = POPUPWINDOW_TYPE::SIMPLE;
    BUTTON_LOCATE_TYPE buttonLocateType = BUTTON_LOCATE_TYPE::BOTTOM;
    bool needLocateObjectsForTextSideObjectsFlag = false; // true until the width of the title is known
    std::shared_ptr<UIWrapImage> uiImageMessageAreaLineBottom;
    std::int32_t buttonOffsetX = 0, buttonOffsetY = 0;
    std::shared_ptr<UIMenuButton> uiCloseButton;
    bool bottomCancel = false;
    LegacyUIMenuInputNavigation inputNavigation;
    bool inputEnabled = false;
    std::int32_t submittedButtonIndex = -1;
    std::int32_t selectCursorIndex = -1;
};

} // namespace game
