#pragma once

#include "ui/panel/UIModal.h"
#include "ui/panel/popup/UIPopupWindowBackground.h"

#include <memory>
#include <string_view>

namespace game {

class UIInputNumber;
class UIInputTextArea;
class UIScrollableMessageWindowEX;
class UIScrollableMessageWindowSimple;

// A modal dialog: a prompt or a message. Its owner polls the result once a frame, and closes it:
//
//     _confirm = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithNoYes(
//         "Leave", "Do you want to leave the party?", no, yes));
//     ... // each frame
//     const std::int32_t answer = _confirm->getResult();
//     if (answer == UIPopupWindow::YES)
//         LeaveParty();
//     if (answer != UIPopupWindow::NONE)
//         _confirm->setDestroy();
class UIPopupWindow : public UIModal {
public:
    static constexpr std::int32_t NONE = -1, NO = 0, YES = 1, OK = 0;

    using Ptr = std::shared_ptr<UIPopupWindow>;

    static UICanvas& getUICanvasForPopupWindow();
    static Ptr createNewPopupWindow(POPUPWINDOW_TYPE type, UICanvas& canvas = getUICanvasForPopupWindow());
    static Ptr createNewPopupWindowWithTitle(std::string_view title, std::string_view message,
                                             UICanvas& canvas = getUICanvasForPopupWindow());
    static Ptr createNewPopupWindowWithOK(std::string_view title, std::string_view message, std::string_view okTitle,
                                          UICanvas& canvas = getUICanvasForPopupWindow());
    static Ptr createNewPopupWindowWithCancel(std::string_view title, std::string_view message,
                                              std::string_view cancelTitle,
                                              UICanvas& canvas = getUICanvasForPopupWindow());
    static Ptr createNewPopupWindowWithNoYes(std::string_view title, std::string_view message, std::string_view noTitle,
                                             std::string_view yesTitle,
                                             UICanvas& canvas = getUICanvasForPopupWindow()) {
        return createWithNoYes(POPUPWINDOW_TYPE::SCROLLABLE_MESSAGE_AND_BUTTON, title, message, noTitle, yesTitle,
                               canvas);
    }
    static Ptr createNewPopupWindowWithForInputText(std::string_view title, std::string_view message,
                                                    std::string_view noTitle, std::string_view yesTitle,
                                                    UICanvas& canvas = getUICanvasForPopupWindow()) {
        return createWithNoYes(POPUPWINDOW_TYPE::INPUT_TEXT, title, message, noTitle, yesTitle, canvas);
    }
    static Ptr createNewPopupWindowForInputNumber(std::string_view title, std::string_view message,
                                                  std::string_view noTitle, std::string_view yesTitle,
                                                  UICanvas& canvas = getUICanvasForPopupWindow()) {
        return createWithNoYes(POPUPWINDOW_TYPE::INPUT_NUMBER, title, message, noTitle, yesTitle, canvas);
    }

    explicit UIPopupWindow(UICanvas& canvas);

    // ---- Call these before instantiation, starting with the type
    void setPopupWindowType(POPUPWINDOW_TYPE type);
    void setEnableAlertBack(bool enable) { enableAlertBack = enable; } // darkens the background
    void setEnableCloseButton(bool enable); // whether to add a close button; after instantiation, whether it is enabled
    void addCommand(PopupCommand command) { uiPopupWindowBackground->addCommand(std::move(command)); }
    void setBackKeyLastButton() { backKeyButtonIndex = getCommandMax() - 1; } // the back key presses the last button
    void setEnterKeyLastButton() { enterKeyButtonIndex = getCommandMax() - 1; }
    void setBackKeyButtonIndex(std::int32_t index) { backKeyButtonIndex = index; } // -1: no button
    void setBackKeySE(std::int32_t cue) { backKeySE = cue; } // sound of the back key, which replaces that of its button

    void setTitle(std::string_view title);
    void setText(std::string_view text);
    void setText(std::string_view text, std::string_view text2); // for TITLE_TERM: the terms, and the note below them
    void setDefaultPosition();                                   // call this again after changing the text

    // Returns the index of the button that the player has chosen in this frame, or NONE. The functions that name a
    // popup type return the tag of this button instead of its index.
    std::int32_t getResult();
    std::int32_t getCommandResultIndex(); // like getResult, but ignores the keyboard and gamepad cursor
    std::int32_t getFullScreenAndButtonResult() { return getResultTag(); }
    std::int32_t getInputTextResult(); // returns NO, YES or NONE, as does getInputNumberResult
    std::int32_t getInputNumberResult();
    bool getCloseButtonPushedFlag() const;

    // Functions for the type INPUT_NUMBER.
    void setInputedNumberLimit(std::int32_t min, std::int32_t max); // call this before setting the number
    void setInputedNumber(std::int32_t number);
    std::int32_t getInputedNumber() const;
    UIInputNumber& getUIInputNumber() const { return *uiInputNumber; }
    UIInputTextArea& getUIInputText() const { return *uiInputText; } // only for INPUT_TEXT

    std::int32_t getCommandMax() const { return uiPopupWindowBackground->getCommandMax(); }
    UIMenuButton& getButton(std::int32_t index) const { return uiPopupWindowBackground->getButton(index); }
    std::shared_ptr<UIMenuButton> getSharedButton(std::int32_t index) const {
        return uiPopupWindowBackground->getSharedButton(index);
    }
    UIPopupWindowBackground& getPopupWindowBackground() const { return *uiPopupWindowBackground; }
    UIScrollableMessageWindowEX& getScrollableMessageAreaEX() const { return *uiScrollableEX; } // SCROLLABLE_EX only

    void CalledChangedScreenSize() override { setDefaultPosition(); }

protected:
    void createObjects() override;

private:
    static Ptr createWithNoYes(POPUPWINDOW_TYPE type, std::string_view title, std::string_view message,
                               std::string_view noTitle, std::string_view yesTitle, UICanvas& canvas);
    void addAnswer(std::string_view caption, bool yes, std::int32_t seId, std::int32_t tag = 0);
    std::int32_t getResultTag();
    bool isChosenByKey(std::int32_t index, bool pressed) const;
    void locateObjects();
    void locateFullScreen();

    std::shared_ptr<UIPopupWindowBackground> uiPopupWindowBackground;
    std::shared_ptr<UIScrollableMessageWindowSimple> uiScrollableMessageWindow;
    std::shared_ptr<UIScrollableMessageWindowEX> uiScrollableEX;
    std::shared_ptr<UIWrapText> uiTextContent;
    std::shared_ptr<UIInputTextArea> uiInputText;
    std::shared_ptr<UIInputNumber> uiInputNumber;
    bool enableCloseButton = false;
    POPUPWINDOW_TYPE popupWindowType = POPUPWINDOW_TYPE::SIMPLE;
    std::shared_ptr<UIMenuButton> uiCloseButton;
    bool enableAlertBack = false;
    std::int32_t backKeyButtonIndex = -1, enterKeyButtonIndex = -1;
    std::int32_t backKeySE = 0; // sound of the back key; 0: that of its button
};

} // namespace game
