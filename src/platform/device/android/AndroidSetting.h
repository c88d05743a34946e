#pragma once

#include <string>

namespace game {

class AndroidSetting {
public:
    // The phone's page with a program's permissions.
    static void OpenApplicationDetailsSettings(const std::string& packageName);
};

} // namespace game
