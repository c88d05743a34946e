#pragma once

#include <initializer_list>
#include <string_view>

namespace game {

class LegacyUICreator;
class LegacyUIMenuWindow;

struct ListTopButton {
    std::string_view text;
    float x; // distance from the window's centre
};

// Creates buttons on a band above the rows of a list window. Set the window's size first.
void CreateListTopButtons(LegacyUIMenuWindow& window, std::initializer_list<ListTopButton> buttons,
                          const LegacyUICreator& uiCreator);

} // namespace game
