#pragma once

#include <string>

namespace game {

class AndroidSetting {
public:
    // Opens the phone's settings page with the permissions of a program.
    static void OpenApplicationDetailsSettings(const std::string& packageName);
};

} // namespace game
