#pragma once

#include "core/script/LuaScript.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// How native functions talk with the script that called them. Arguments are at 1, 2 and so on, the top is -1; what is
// of another kind reads as 0, false or the empty text.
class LuaHelper {
public:
    static void Push(lua_State* state, bool value);
    static void Push(lua_State* state, std::int32_t value);
    static void Push(lua_State* state, float value);
    static void Push(lua_State* state, std::string_view value);
    static void Push(lua_State* state, const char* value) { Push(state, std::string_view(value)); }

    static void FromStack(lua_State* state, bool& value, int index);
    static void FromStack(lua_State* state, std::int32_t& value, int index); // cut towards zero
    static void FromStack(lua_State* state, std::uint8_t& value, int index); // the lowest 8 bits of such an integer
    static void FromStack(lua_State* state, float& value, int index);
    static void FromStack(lua_State* state, std::string& value, int index);
    template <class T>
    static void Pop(lua_State* state, T& value) {
        FromStack(state, value, -1);
        Drop(state);
    }

    // To be returned by the native function: the script waits until it is resumed, and whoever resumed it gets the `n`
    // values on top of the stack.
    static int Yield(lua_State* state, int n = 0);

    static void FromResult(const std::vector<LuaValue>& results, std::int32_t& value, std::size_t index);
    static void FromResult(const std::vector<LuaValue>& results, std::string& value, std::size_t index);

    // A function called from a coroutine gets that one's state; this is the script's own.
    static lua_State* LuaNetGetMainState(lua_State* state);

private:
    static void Drop(lua_State* state);
};

} // namespace game
