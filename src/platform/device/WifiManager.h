#pragma once

#include <cstdint>

namespace game {

class WifiManager {
public:
    static std::int32_t GetLevel(); // signal strength, 0 to 4; 0 without Wi-Fi
};

} // namespace game
