#pragma once

#include "engine/math/Vector.h"

#include <memory>
#include <string_view>

namespace game {

class Message;
class UIPopupWindow;

// An alert and a confirmation dialog for a screen. Only one of them is visible at a time. They are created lazily and
// reused. The caller has to poll the result and hide the popup:
//
//     _popups.ShowConfirm("Leave", "Do you want to leave the party?");
//     ... // each frame
//     if (_popups.confirm->getResult() == UIPopupWindow::YES)
class SharedPopups {
public:
    explicit SharedPopups(const Message& commonMessage, bool enableAlertBack = false)
        : _commonMessage(commonMessage), _enableAlertBack(enableAlertBack) {}
    ~SharedPopups(); // destroys the popups immediately
    SharedPopups(const SharedPopups&) = delete;

    void ShowAlert(std::string_view title, std::string_view text);
    void ShowAlert(std::string_view title, std::string_view text, std::string_view button, engine::Color color);
    void ShowConfirm(std::string_view title, std::string_view text);
    void ShowConfirm(std::string_view title, std::string_view text, std::string_view no, std::string_view yes);

    std::shared_ptr<UIPopupWindow> alert, confirm; // null until first used

protected:
    const Message& _commonMessage;

private:
    std::shared_ptr<UIPopupWindow> Add(std::shared_ptr<UIPopupWindow> popup) const;

    bool _enableAlertBack; // whether popups darken the background
};

} // namespace game
