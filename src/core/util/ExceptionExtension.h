#pragma once

#include <cstdint>
#include <exception>
#include <system_error>

namespace game {

class ExceptionExtension {
public:
    // Returns the operating system's error code, or 0 for other exceptions.
    static std::int32_t GetHResult(const std::exception& error) {
        const auto* system = dynamic_cast<const std::system_error*>(&error);
        return system ? system->code().value() : 0;
    }
};

} // namespace game
