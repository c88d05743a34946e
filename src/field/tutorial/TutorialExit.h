#pragma once

#include "platform/input/PressListener.h"

#include <memory>

namespace game {

class Message;
class UIPopupWindow;

// Asks whoever presses the back key in a lesson whether to leave it. What lies over the lesson hears the key first, but
// for menus through which it leads.
class TutorialExit {
public:
    TutorialExit();
    ~TutorialExit();
    TutorialExit(const TutorialExit&) = delete;

    static bool IsAsking() { return isAsking; }               // nothing is pointed to then
    bool Update(const Message& common, const Message& field); // once a frame; true when the player leaves

private:
    PressListener _listener{PressListener::Kind::Back};
    static inline bool isAsking = false;
    std::shared_ptr<UIPopupWindow> _question;
};

} // namespace game
