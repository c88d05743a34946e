#pragma once

#include <initializer_list>
#include <string_view>

namespace game {

class LegacyUICreator;
class LegacyUIMenuWindow;

struct ListTopButton {
    std::string_view text;
    float x; // from the middle
};

// The buttons of a list's window that stand above its rows, on a band. The window has its size already.
void CreateListTopButtons(LegacyUIMenuWindow& window, std::initializer_list<ListTopButton> buttons,
                          const LegacyUICreator& uiCreator);

} // namespace game
