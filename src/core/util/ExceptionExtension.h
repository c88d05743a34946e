#pragma once

#include <cstdint>
#include <exception>
#include <system_error>

namespace game {

class ExceptionExtension {
public:
    // The number that the system gave the error; 0 for one that isn't the system's.
    static std::int32_t GetHResult(const std::exception& error) {
        const auto* system = dynamic_cast<const std::system_error*>(&error);
        return system ? system->code().value() : 0;
    }
};

} // namespace game
