#include "core/script/LuaScript.h"

#include "core/script/LuaHelper.h"
#include "engine/assets/Importer.h"
#include "engine/assets/TextAsset.h"

#include <cstdlib>
#include <ctime>
#include <initializer_list>
#include <utility>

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

// Reads a global without metamethods. Scripts can define those for globals, and an error in one would be uncaught
// outside of a protected call.
void PushGlobal(lua_State* state, std::string_view name) {
    lua_pushglobaltable(state);
    LuaHelper::Push(state, name);
    lua_rawget(state, -2);
    lua_remove(state, -2);
}

int TakeGlobalFunction(lua_State* state, std::string_view name) {
    PushGlobal(state, name);
    return luaL_ref(state, LUA_REGISTRYINDEX);
}

// Reserves stack space for a function call: the arguments, and 4 values for the function itself and temporary values.
void ReserveLuaStack(lua_State* state, std::size_t argumentCount) {
    if (argumentCount > LUAI_MAXSTACK || !lua_checkstack(state, static_cast<int>(argumentCount) + 4))
        throw LuaError("too many arguments for a script function");
}

// Returns the CPU time of this thread in seconds, which doesn't depend on the system load.
double GetWorkTime() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) / 1e9;
}

LuaUsage& GetUsage(lua_State* state) {
    void* usage = nullptr;
    lua_getallocf(state, &usage);
    return *static_cast<LuaUsage*>(usage);
}

// Converts an exception of a native function to a Lua error in the calling script. Excludes the function's time from
// the script's time limit.
int CallNative(lua_State* state) {
    struct Pause {
        LuaUsage& usage;
        const double begin = GetWorkTime();
        ~Pause() { usage.deadline += GetWorkTime() - begin; }
    } const pause{GetUsage(state)};
    const auto func = reinterpret_cast<int (*)(lua_State*)>(lua_touserdata(state, lua_upvalueindex(1)));
    try {
        return func(state);
    } catch (const std::exception& error) {
        luaL_where(state, 1);
        lua_pushstring(state, error.what());
        lua_concat(state, 2);
    }
    return lua_error(state);
}

// Scripts are downloaded, so they only get libraries for computing: no access to files, processes or native code.
constexpr luaL_Reg kScriptLibraries[] = {{"_G", &luaopen_base},
                                         {LUA_COLIBNAME, &luaopen_coroutine},
                                         {LUA_TABLIBNAME, &luaopen_table},
                                         {LUA_STRLIBNAME, &luaopen_string},
                                         {LUA_BITLIBNAME, &luaopen_bit32},
                                         {LUA_MATHLIBNAME, &luaopen_math},
                                         {LUA_OSLIBNAME, &luaopen_os}};
constexpr std::string_view kRestrictLibraries = R"(
    local load_any = load
    function load(chunk, name, _, ...) return load_any(chunk, name, "t", ...) end
    loadstring = load
    dofile, loadfile = nil, nil
    local set_any, get_raw = setmetatable, rawget
    function setmetatable(object, meta)
        if meta and get_raw(meta, "__gc") ~= nil then error("scripts can't set __gc", 2) end
        return set_any(object, meta)
    end
    os = {clock = os.clock, date = os.date, difftime = os.difftime, time = os.time}
)";

// Resource limits of a script: more than any script needs, but low enough to keep the client responsive. The block
// limit keeps a single instruction on a large block from taking long.
constexpr std::size_t kMemoryLimit = 64u << 20; // bytes
constexpr std::size_t kBlockLimit = 4u << 20;
constexpr std::size_t kLargeBlock = 64u << 10; // bytes; filling a larger block takes noticeable time
constexpr double kTimeLimit = 0.5;             // seconds per call
constexpr int kStep = 10'000;                  // instructions between two checks of the time
constexpr double kWorkLimit = 1e8;             // steps of one library function, which can't be interrupted

void* AllocateForLua(void* usage, void* block, std::size_t oldSize, std::size_t newSize) {
    std::size_t& total = static_cast<LuaUsage*>(usage)->memory;
    if (!block)
        oldSize = 0; // for a new block, Lua passes the object's type here
    if (newSize == 0) {
        total -= oldSize;
        std::free(block);
        return nullptr;
    }
    if (newSize > oldSize && (newSize > kBlockLimit || newSize - oldSize > kMemoryLimit - total ||
                              (newSize > kLargeBlock && GetWorkTime() > static_cast<LuaUsage*>(usage)->deadline)))
        return nullptr; // raises an out-of-memory error in the script
    void* const moved = std::realloc(block, newSize);
    if (moved)
        total = total - oldSize + newSize;
    return moved;
}

// A hook that Lua calls every `kStep` instructions. Coroutines inherit it from their creator. If a script catches the
// error, the next instruction raises it again.
void CheckTime(lua_State* state, lua_Debug*) {
    if (GetWorkTime() < GetUsage(state).deadline)
        return;
    lua_sethook(state, &CheckTime, LUA_MASKCOUNT, 1);
    luaL_error(state, "the script takes too long; is there an infinite loop?");
}

// Wraps a Lua library function, which is stored as upvalue: checks the time limit, then calls it.
int CallLibrary(lua_State* state) {
    CheckTime(state, nullptr);
    lua_pushvalue(state, lua_upvalueindex(1));
    lua_insert(state, 1);
    lua_call(state, lua_gettop(state) - 1, LUA_MULTRET);
    return lua_gettop(state);
}

// Wraps functions for pattern matching. Backtracking can take exponential time and can't be interrupted, so a search
// that could take too long fails immediately.
int CallSearch(lua_State* state) {
    std::size_t textSize = 0, patternSize = 0;
    luaL_checklstring(state, 1, &textSize);
    const std::string_view pattern(luaL_checklstring(state, 2, &patternSize), patternSize);
    const double places = static_cast<double>(textSize + 1);
    double work = static_cast<double>(patternSize + 1) * (pattern.starts_with('^') ? 1 : places);
    for (std::size_t i = 0; i < patternSize && work <= kWorkLimit; ++i) {
        const bool isEscaped = pattern[i] == '%' && ++i < patternSize;
        if (i < patternSize && std::string_view(isEscaped ? "b123456789" : "*+-").find(pattern[i]) != pattern.npos)
            work *= places;
    }
    if (work > kWorkLimit)
        luaL_error(state, "the search takes too long for a script; use a simpler pattern");
    const int count = CallLibrary(state);
    if (lua_isfunction(state, -1)) // gmatch returns an iterator function
        lua_pushcclosure(state, &CallLibrary, 1);
    return count;
}

// Wraps functions that iterate over a list. Rejects lists whose length a script has faked: with a `__len` metamethod,
// or beyond `kBlockLimit / 8` elements, which no real list has.
int CallWithList(lua_State* state) {
    if (lua_istable(state, 1) && (luaL_getmetafield(state, 1, "__len") || lua_rawlen(state, 1) > kBlockLimit / 8))
        luaL_error(state, "not a list that a script may use");
    return CallLibrary(state);
}

int RepeatText(lua_State* state) {
    std::size_t size = 0, separatorSize = 0;
    luaL_checklstring(state, 1, &size);
    luaL_optlstring(state, 3, "", &separatorSize);
    if (size + separatorSize > 0)
        return CallLibrary(state);
    lua_settop(state, 1); // repeating an empty string gives an empty string
    return 1;
}

void Guard(lua_State* state, const char* library, std::initializer_list<const char*> names, lua_CFunction guard) {
    lua_getglobal(state, library);
    for (const char* const name : names) {
        lua_getfield(state, -1, name);
        lua_pushcclosure(state, guard, 1);
        lua_setfield(state, -2, name);
    }
    lua_pop(state, 1);
}

} // namespace

// Keeps the library functions in locals, since scripts can overwrite the global ones.
const char* const LuaScript::CoroutinePackage2 =
    "local _tbl = {}\r\n"
    "local create, resume, status = coroutine.create, coroutine.resume, coroutine.status\r\n"
    "function cp2_regist(i, item)\r\n"
    "\t_tbl[i] = create(item)\r\n"
    "end\r\n"
    "function cp2_resume(i, ...)\r\n"
    "\tlocal co = _tbl[i]\r\n"
    "\tif co and status(co) ~= \"dead\" then\r\n"
    "\t\treturn resume(co, ...)\r\n"
    "\tend\r\n"
    "\treturn 0\r\n"
    "end\r\n"
    "function cp2_isdead(i)\r\n"
    "\tlocal co = _tbl[i]\r\n"
    "\treturn not co or status(co) == \"dead\"\r\n"
    "end\r\n";

LuaScript::~LuaScript() { Destroy(); }

void LuaScript::Create() {
    Destroy();
    _usage = {};
    _env = lua_newstate(&AllocateForLua, &_usage);
    if (!_env)
        throw std::bad_alloc();
    for (const luaL_Reg& library : kScriptLibraries) {
        luaL_requiref(_env, library.name, library.func, 1);
        lua_pop(_env, 1);
    }
    Guard(_env, "_G", {"collectgarbage"}, &CallLibrary);
    Guard(_env, LUA_STRLIBNAME, {"find", "gmatch", "gsub", "match"}, &CallSearch);
    Guard(_env, LUA_STRLIBNAME, {"rep"}, &RepeatText);
    Guard(_env, LUA_TABLIBNAME, {"insert", "remove", "sort"}, &CallWithList);
    ExecuteText(kRestrictLibraries);
}

void LuaScript::Destroy() {
    if (_env)
        lua_close(_env);
    _env = nullptr;
    _addFunction = _resumeFunction = _isdeadFunction = 0;
}

bool LuaScript::ExecuteString(const engine::Asset* asset) {
    const auto* text = dynamic_cast<const engine::TextAsset*>(asset);
    if (!text)
        return false;
    if (!text->name.empty())
        _name = text->name;
    return ExecuteStringBinary(text->bytes);
}

bool LuaScript::ExecuteStringBinary(std::span<const std::uint8_t> chunk) {
    // Only accept source text ("t"): compiled chunks could corrupt memory.
    if (luaL_loadbufferx(_env, reinterpret_cast<const char*>(chunk.data()), chunk.size(), ("=" + _name).c_str(), "t"))
        ThrowError();
    Call(0);
    return true;
}

void LuaScript::Report(std::string_view mistake) const {
    const bool isNamed = mistake.starts_with(_name + ":");
    engine::ReportAssetError(isNamed ? std::string(mistake) : _name + ": " + std::string(mistake));
}

void LuaScript::ThrowError() {
    const char* message = lua_tostring(_env, -1);
    const std::string text = message ? message : "fails without an error message";
    lua_pop(_env, 1);
    Report(text);
    throw LuaError(text);
}

void LuaScript::ExecuteText(std::string_view text) {
    ExecuteStringBinary({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

void LuaScript::LoadCoroutinePackage2() {
    ExecuteText(CoroutinePackage2);
    _addFunction = TakeGlobalFunction(_env, "cp2_regist");
    _resumeFunction = TakeGlobalFunction(_env, "cp2_resume");
    _isdeadFunction = TakeGlobalFunction(_env, "cp2_isdead");
}

void LuaScript::SetRegister(std::span<const LuaNativeFunctionEntry> functions) {
    for (const LuaNativeFunctionEntry& entry : functions) {
        lua_pushlightuserdata(_env, reinterpret_cast<void*>(entry.func));
        lua_pushcclosure(_env, &CallNative, 1);
        lua_setglobal(_env, entry.name.c_str());
    }
}

std::vector<LuaValue> LuaScript::Call(int argumentCount) {
    const int base = lua_gettop(_env) - argumentCount; // index of the function, and later of the first result
    const double before = std::exchange(_usage.deadline, GetWorkTime() + kTimeLimit);
    lua_sethook(_env, &CheckTime, LUA_MASKCOUNT, kStep);
    const int error = lua_pcall(_env, argumentCount, LUA_MULTRET, 0);
    _usage.deadline = before;
    if (error)
        ThrowError();
    std::vector<LuaValue> results;
    for (int i = base; i <= lua_gettop(_env); ++i)
        results.push_back(ReadLuaValue(_env, i));
    lua_settop(_env, base - 1);
    return results;
}

std::optional<std::vector<LuaValue>> LuaScript::ExecuteGlobalFunction(const std::string& name,
                                                                      const std::vector<LuaValue>& arguments) {
    ReserveLuaStack(_env, arguments.size());
    PushGlobal(_env, name);
    if (!lua_isfunction(_env, -1)) {
        lua_pop(_env, 1);
        return std::nullopt;
    }
    for (const LuaValue& argument : arguments)
        PushLuaValue(_env, argument);
    return Call(static_cast<int>(arguments.size()));
}

void LuaScript::CP2_RegistCoroutine(std::int32_t slot, const std::string& functionName) {
    lua_rawgeti(_env, LUA_REGISTRYINDEX, _addFunction);
    LuaHelper::Push(_env, slot);
    PushGlobal(_env, functionName);
    if (lua_isfunction(_env, -1))
        Call(2);
    else
        lua_pop(_env, 3);
}

std::vector<LuaValue> LuaScript::CP2_ResumeCoroutine(std::int32_t slot, const std::vector<LuaValue>& arguments) {
    ReserveLuaStack(_env, arguments.size());
    lua_rawgeti(_env, LUA_REGISTRYINDEX, _resumeFunction);
    LuaHelper::Push(_env, slot);
    for (const LuaValue& argument : arguments)
        PushLuaValue(_env, argument);
    std::vector<LuaValue> results = Call(static_cast<int>(arguments.size()) + 1);
    if (results.at(0) == LuaValue(false)) {
        const auto* message = results.size() > 1 ? std::get_if<std::string>(&results[1]) : nullptr;
        Report(message ? *message : "fails without an error message");
    }
    return results;
}

bool LuaScript::CP2_IsDeadCoroutine(std::int32_t slot) {
    lua_rawgeti(_env, LUA_REGISTRYINDEX, _isdeadFunction);
    LuaHelper::Push(_env, slot);
    return std::get<bool>(Call(1).at(0));
}

} // namespace game
