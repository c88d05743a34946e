/*
 * Converts single values between C++ types and the Lua stack, and reads values from result lists
 * already copied out of Lua. Both integer widths share one conversion that accepts any double.
 */
#include "core/script/LuaHelper.h"

#include "engine/text/Utf.h"

#include <cmath>
#include <limits>

#include <lua.hpp>

namespace game {
namespace {

// Scripts can pass any number; values out of range are clamped.
std::int32_t TruncateLuaNumber(double value) {
    // Must come first: fmin ignores a NaN operand, so NaN would end up as the largest integer.
    if (std::isnan(value))
        return 0;
    // Limits the value before the cast, which is undefined for a double out of range: 3e9 gives
    // 2147483647, and -2.7 gives -2.
    return static_cast<std::int32_t>(std::fmax(std::fmin(value, std::numeric_limits<std::int32_t>::max()),
                                               std::numeric_limits<std::int32_t>::min()));
}

} // namespace

void LuaHelper::Push(lua_State* state, bool value) { lua_pushboolean(state, value); }
void LuaHelper::Push(lua_State* state, std::int32_t value) { lua_pushinteger(state, value); }
void LuaHelper::Push(lua_State* state, float value) { lua_pushnumber(state, static_cast<double>(value)); }
void LuaHelper::Push(lua_State* state, std::string_view value) { lua_pushlstring(state, value.data(), value.size()); }

// Follows Lua's idea of truth: nil, false and a missing argument give false, but the number 0
// gives true.
void LuaHelper::FromStack(lua_State* state, bool& value, int index) { value = lua_toboolean(state, index) != 0; }

void LuaHelper::FromStack(lua_State* state, std::int32_t& value, int index) {
    value = TruncateLuaNumber(lua_tonumber(state, index));
}

void LuaHelper::FromStack(lua_State* state, std::uint8_t& value, int index) {
    // Clamps to 32 bits, not to 0..255, so the cast wraps: 300 gives 44 and -1 gives 255.
    value = static_cast<std::uint8_t>(TruncateLuaNumber(lua_tonumber(state, index)));
}

void LuaHelper::FromStack(lua_State* state, float& value, int index) {
    value = static_cast<float>(lua_tonumber(state, index));
}

void LuaHelper::FromStack(lua_State* state, std::string& value, int index) {
    std::size_t length = 0;
    // Gives null unless the value is a string or number. A number is turned into a string in its
    // stack slot.
    const char* text = lua_tolstring(state, index, &length);
    value = text ? engine::RepairUtf8({text, length}) : std::string();
}

void LuaHelper::Drop(lua_State* state) { lua_pop(state, 1); }

int LuaHelper::Yield(lua_State* state, int n) { return lua_yield(state, n); }

void LuaHelper::FromResult(const std::vector<LuaValue>& results, std::int32_t& value, std::size_t index) {
    // Counts from 0, unlike stack indices; an index past the end throws std::out_of_range.
    const double* number = std::get_if<double>(&results.at(index));
    value = number ? TruncateLuaNumber(*number) : 0;
}

void LuaHelper::FromResult(const std::vector<LuaValue>& results, std::string& value, std::size_t index) {
    const std::string* text = std::get_if<std::string>(&results.at(index));
    value = text ? *text : std::string();
}

lua_State* LuaHelper::LuaNetGetMainState(lua_State* state) {
    lua_rawgeti(state, LUA_REGISTRYINDEX, LUA_RIDX_MAINTHREAD);
    lua_State* main = lua_tothread(state, -1);
    lua_pop(state, 1);
    return main;
}

} // namespace game
