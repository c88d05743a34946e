#pragma once

#include <string>

namespace game {

// Accesses the system clipboard.
class Pasteboard {
public:
    static void SetText(const std::string& text);
    static std::string GetText(); // empty if the clipboard contains no text
};

} // namespace game
