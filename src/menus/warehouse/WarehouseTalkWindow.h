#pragma once

#include <memory>
#include <string_view>

namespace game {

class UICanvas;
class UITalkWindow;

// A window at the right of a menu in which somebody explains what can be done there.
class WarehouseTalkWindow {
public:
    explicit WarehouseTalkWindow(UICanvas& canvas); // without a text yet
    void Destroy();

    void SetMessage(std::string_view text); // hidden for an empty text
    void SetPosition();                     // whenever the screen has another size

private:
    std::shared_ptr<UITalkWindow> _talkWindow;
};

} // namespace game
