#pragma once

#include "core/script/LuaHelper.h"
#include "engine/math/Vector.h"

#include <type_traits>

namespace game {

// Reads the arguments of a native function in sequence. A vector takes three arguments, a colour four.
class LuaArguments {
public:
    explicit LuaArguments(lua_State* state) : _state(state) {}

    template <class T>
    T Read() {
        if constexpr (std::is_enum_v<T>) {
            return static_cast<T>(Read<std::int32_t>());
        } else if constexpr (std::is_same_v<T, engine::Vector3>) {
            const float x = Read<float>(), y = Read<float>();
            return {x, y, Read<float>()};
        } else if constexpr (std::is_same_v<T, engine::Color32>) {
            const auto r = Read<std::uint8_t>(), g = Read<std::uint8_t>(), b = Read<std::uint8_t>();
            return {r, g, b, Read<std::uint8_t>()};
        } else {
            T value{};
            LuaHelper::FromStack(_state, value, _next++);
            return value;
        }
    }

private:
    lua_State* _state;
    int _next = 1;
};

} // namespace game
