#pragma once

#include "engine/math/Vector.h"

#include <memory>
#include <string_view>

namespace game {

class Message;
class UIPopupWindow;

// The alert and the confirmation dialog of a screen, one visible at a time. They are created lazily and reused. The
// caller that shows one polls its result and hides it:
//
//     _popups.ShowConfirm("Leave", "Do you want to leave the party?");
//     ... // each frame
//     if (_popups.confirm->getResult() == UIPopupWindow::YES)
class SharedPopups {
public:
    explicit SharedPopups(const Message& commonMessage, bool enableAlertBack = false)
        : _commonMessage(commonMessage), _enableAlertBack(enableAlertBack) {}
    ~SharedPopups(); // destroys them immediately
    SharedPopups(const SharedPopups&) = delete;

    void ShowAlert(std::string_view title, std::string_view text);
    void ShowAlert(std::string_view title, std::string_view text, std::string_view button, engine::Color color);
    void ShowConfirm(std::string_view title, std::string_view text);
    void ShowConfirm(std::string_view title, std::string_view text, std::string_view no, std::string_view yes);

    std::shared_ptr<UIPopupWindow> alert, confirm; // null before first use

protected:
    const Message& _commonMessage;

private:
    std::shared_ptr<UIPopupWindow> Add(std::shared_ptr<UIPopupWindow> popup) const;

    bool _enableAlertBack; // darkens the background
};

} // namespace game
