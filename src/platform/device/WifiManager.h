#pragma once

#include <cstdint>

namespace game {

class WifiManager {
public:
    static std::int32_t GetLevel(); // of the signal, 0 to 4; 0 without Wi-Fi
};

} // namespace game
