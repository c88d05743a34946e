#pragma once

#include "platform/input/PressListener.h"

#include <memory>

namespace game {

class Message;
class UIPopupWindow;

// Asks whether to leave a tutorial when the player presses the back key. Widgets on top of the tutorial receive the key
// first, except for the menus that it explains.
class TutorialExit {
public:
    TutorialExit();
    ~TutorialExit();
    TutorialExit(const TutorialExit&) = delete;

    static bool IsAsking() { return isAsking; } // whether the prompt is open, which hides the TutorialGuide
    bool Update(const Message& common, const Message& field); // once a frame; returns true if the player leaves

private:
    PressListener _listener{PressListener::Kind::Back};
    static inline bool isAsking = false;
    std::shared_ptr<UIPopupWindow> _question;
};

} // namespace game
