#include "core/script/LuaScript.h"

#include "core/script/LuaHelper.h"
#include "engine/assets/TextAsset.h"

#include <lua.hpp>

namespace game {
namespace {

void PushLuaValue(lua_State* state, const LuaValue& value) {
    if (const auto* flag = std::get_if<bool>(&value))
        LuaHelper::Push(state, *flag);
    else if (const auto* number = std::get_if<double>(&value))
        lua_pushnumber(state, *number);
    else if (const auto* text = std::get_if<std::string>(&value))
        LuaHelper::Push(state, *text);
    else
        lua_pushnil(state);
}

LuaValue ReadLuaValue(lua_State* state, int index) {
    switch (lua_type(state, index)) {
        case LUA_TBOOLEAN:
            return lua_toboolean(state, index) != 0;
        case LUA_TNUMBER:
            return lua_tonumber(state, index);
        case LUA_TSTRING: {
            std::string text;
            LuaHelper::FromStack(state, text, index);
            return text;
        }
        default:
            return {};
    }
}

// What Lua left on the stack as the reason.
[[noreturn]] void ThrowLuaError(lua_State* state) {
    const char* message = lua_tostring(state, -1);
    const std::string text = message ? message : "a script failed without a message";
    lua_pop(state, 1);
    throw LuaError(text);
}

int TakeGlobalFunction(lua_State* state, const char* name) {
    lua_getglobal(state, name);
    return luaL_ref(state, LUA_REGISTRYINDEX);
}

} // namespace

const char* const LuaScript::CoroutinePackage2 =
    "local _tbl = {}\r\n"
    "function cp2_regist(i, item)\r\n"
    "\t_tbl[i] = coroutine.create(item)\r\n"
    "end\r\n"
    "function cp2_resume(i, ...)\r\n"
    "\tlocal co = _tbl[i]\r\n"
    "\tif co and coroutine.status(co) ~= \"dead\" then\r\n"
    "\t\treturn coroutine.resume(co, ...)\r\n"
    "\tend\r\n"
    "\treturn 0\r\n"
    "end\r\n"
    "function cp2_isdead(i)\r\n"
    "\tlocal co = _tbl[i]\r\n"
    "\treturn not co or coroutine.status(co) == \"dead\"\r\n"
    "end\r\n";

LuaScript::~LuaScript() { Destroy(); }

void LuaScript::Create() {
    Destroy();
    _env = luaL_newstate();
    if (!_env)
        throw std::bad_alloc();
    luaL_openlibs(_env);
}

void LuaScript::Destroy() {
    if (_env)
        lua_close(_env);
    _env = nullptr;
    _addFunction = _resumeFunction = _isdeadFunction = 0;
}

bool LuaScript::ExecuteString(const engine::Asset* asset) {
    const auto* text = dynamic_cast<const engine::TextAsset*>(asset);
    return text && ExecuteStringBinary(text->bytes);
}

bool LuaScript::ExecuteStringBinary(std::span<const std::uint8_t> chunk) {
    // Text only: compiled chunks could do anything to the program.
    if (luaL_loadbufferx(_env, reinterpret_cast<const char*>(chunk.data()), chunk.size(), "=script", "t"))
        ThrowLuaError(_env);
    Call(0);
    return true;
}

void LuaScript::LoadCoroutinePackage2() {
    const std::string_view package = CoroutinePackage2;
    ExecuteStringBinary({reinterpret_cast<const std::uint8_t*>(package.data()), package.size()});
    _addFunction = TakeGlobalFunction(_env, "cp2_regist");
    _resumeFunction = TakeGlobalFunction(_env, "cp2_resume");
    _isdeadFunction = TakeGlobalFunction(_env, "cp2_isdead");
}

void LuaScript::SetRegister(std::span<const LuaNativeFunctionEntry> functions) {
    for (const LuaNativeFunctionEntry& entry : functions)
        lua_register(_env, entry.name.c_str(), entry.func);
}

std::vector<LuaValue> LuaScript::Call(int argumentCount) {
    const int base = lua_gettop(_env) - argumentCount; // where the function is, and the first result will be
    if (lua_pcall(_env, argumentCount, LUA_MULTRET, 0))
        ThrowLuaError(_env);
    std::vector<LuaValue> results;
    for (int i = base; i <= lua_gettop(_env); ++i)
        results.push_back(ReadLuaValue(_env, i));
    lua_settop(_env, base - 1);
    return results;
}

std::optional<std::vector<LuaValue>> LuaScript::ExecuteGlobalFunction(const std::string& name,
                                                                      const std::vector<LuaValue>& arguments) {
    lua_getglobal(_env, name.c_str());
    if (!lua_isfunction(_env, -1)) {
        lua_pop(_env, 1);
        return std::nullopt;
    }
    luaL_checkstack(_env, static_cast<int>(arguments.size()), "too many arguments");
    for (const LuaValue& argument : arguments)
        PushLuaValue(_env, argument);
    return Call(static_cast<int>(arguments.size()));
}

void LuaScript::CP2_RegistCoroutine(std::int32_t slot, const std::string& functionName) {
    lua_rawgeti(_env, LUA_REGISTRYINDEX, _addFunction);
    LuaHelper::Push(_env, slot);
    lua_getglobal(_env, functionName.c_str());
    if (lua_isfunction(_env, -1))
        Call(2);
    else
        lua_pop(_env, 3);
}

std::vector<LuaValue> LuaScript::CP2_ResumeCoroutine(std::int32_t slot, const std::vector<LuaValue>& arguments) {
    lua_rawgeti(_env, LUA_REGISTRYINDEX, _resumeFunction);
    LuaHelper::Push(_env, slot);
    for (const LuaValue& argument : arguments)
        PushLuaValue(_env, argument);
    return Call(static_cast<int>(arguments.size()) + 1);
}

bool LuaScript::CP2_IsDeadCoroutine(std::int32_t slot) {
    lua_rawgeti(_env, LUA_REGISTRYINDEX, _isdeadFunction);
    LuaHelper::Push(_env, slot);
    return std::get<bool>(Call(1).at(0));
}

} // namespace game
