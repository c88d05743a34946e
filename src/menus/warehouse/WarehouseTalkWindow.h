#pragma once

#include <memory>
#include <string_view>

namespace game {

class UICanvas;
class UITalkWindow;

// A window at the right of a menu, in which an NPC explains the menu.
class WarehouseTalkWindow {
public:
    explicit WarehouseTalkWindow(UICanvas& canvas); // initially without text
    void Destroy();

    void SetMessage(std::string_view text); // hidden for an empty text
    void SetPosition();                     // call when the screen is resized

private:
    std::shared_ptr<UITalkWindow> _talkWindow;
};

} // namespace game
