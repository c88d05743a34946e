#pragma once

#include <memory>
#include <string_view>

namespace game {

class UICanvas;
class UITalkWindow;

// What somebody says at the right of a menu about what can be done there.
class WarehouseTalkWindow {
public:
    explicit WarehouseTalkWindow(UICanvas& canvas); // it says nothing yet
    void Destroy();

    void SetMessage(std::string_view text); // none when it is empty
    void SetPosition();                     // whenever the screen has another size

private:
    std::shared_ptr<UITalkWindow> _talkWindow;
};

} // namespace game
