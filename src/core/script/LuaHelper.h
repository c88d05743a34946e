#pragma once

#include "core/script/LuaScript.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// Passes arguments and results between native functions and the script that called them. Arguments have the stack
// indices 1, 2 and so on; the top is -1. A value of another type reads as 0, false or an empty string.
class LuaHelper {
public:
    static void Push(lua_State* state, bool value);
    static void Push(lua_State* state, std::int32_t value);
    static void Push(lua_State* state, float value);
    static void Push(lua_State* state, std::string_view value);
    static void Push(lua_State* state, const char* value) { Push(state, std::string_view(value)); }

    static void FromStack(lua_State* state, bool& value, int index);
    static void FromStack(lua_State* state, std::int32_t& value, int index); // truncated towards zero
    // Stores the lowest 8 bits of the number, truncated to an integer.
    static void FromStack(lua_State* state, std::uint8_t& value, int index);
    static void FromStack(lua_State* state, float& value, int index);
    static void FromStack(lua_State* state, std::string& value, int index);
    template <class T>
    static void Pop(lua_State* state, T& value) {
        FromStack(state, value, -1);
        Drop(state);
    }

    // The native function must return this: it suspends the script until it is resumed. The caller of the resume
    // receives the top `n` values of the stack.
    static int Yield(lua_State* state, int n = 0);

    static void FromResult(const std::vector<LuaValue>& results, std::int32_t& value, std::size_t index);
    static void FromResult(const std::vector<LuaValue>& results, std::string& value, std::size_t index);

    // Returns the main state of the script, even if `state` is that of a coroutine.
    static lua_State* LuaNetGetMainState(lua_State* state);

private:
    static void Drop(lua_State* state);
};

} // namespace game
