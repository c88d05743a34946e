#pragma once

#include <cstddef>
#include <cstdint>
#include <limits>
#include <memory>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct lua_State;

namespace engine {
class Asset;
}

namespace game {

// A value passed to or returned by a script. Other Lua types, such as tables, become nil.
using LuaValue = std::variant<std::monostate, bool, double, std::string>;

// Thrown with Lua's message if a script doesn't compile or fails. An error inside a coroutine ends only that coroutine.
// Both are reported on the error stream for the script's author.
class LuaError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// A native function that scripts can call. It reads its arguments and pushes its results with LuaHelper, and returns
// the number of results, or LuaHelper::Yield to suspend the script. Its exceptions become errors of the script.
struct LuaNativeFunctionEntry {
    std::string name;
    int (*func)(lua_State* state);
};

// Resource usage of a script.
struct LuaUsage {
    std::size_t memory = 0;
    // When to stop the current call, in seconds of this thread's CPU time.
    double deadline = std::numeric_limits<double>::infinity();
};

// A Lua script with its own globals. Its functions can be called directly, or run as coroutines in numbered slots:
//
//     script.Create();
//     script.LoadCoroutinePackage2();
//     script.SetRegister(commands);
//     script.ExecuteString(asset);
//     script.CP2_RegistCoroutine(0, "main");
//     while (!script.CP2_IsDeadCoroutine(0))
//         script.CP2_ResumeCoroutine(0, {}); // once per frame
class LuaScript {
public:
    static constexpr std::int32_t InvalidIndex = -1; // not a valid coroutine slot
    static const char* const CoroutinePackage2;

    LuaScript() = default;
    ~LuaScript();
    LuaScript(const LuaScript&) = delete;
    LuaScript& operator=(const LuaScript&) = delete;

    void Create();
    void Destroy();
    bool IsReady() const { return _env != nullptr; }
    lua_State* GetState() const { return _env; }

    bool ExecuteString(const engine::Asset* asset); // false if it isn't a text asset
    bool ExecuteStringBinary(std::span<const std::uint8_t> chunk);
    void LoadCoroutinePackage2();
    void SetRegister(std::span<const LuaNativeFunctionEntry> functions);

    // Returns nothing if there is no such function.
    std::optional<std::vector<LuaValue>> ExecuteGlobalFunction(const std::string& name,
                                                               const std::vector<LuaValue>& arguments);

    // If there is no such function, the slot keeps its coroutine.
    void CP2_RegistCoroutine(std::int32_t slot, const std::string& functionName);
    // Returns true and the values that the script yielded or returned, false and the message if it failed, or a single
    // 0 if the coroutine has already ended.
    std::vector<LuaValue> CP2_ResumeCoroutine(std::int32_t slot, const std::vector<LuaValue>& arguments);
    bool CP2_IsDeadCoroutine(std::int32_t slot);

private:
    void ExecuteText(std::string_view text);
    void Report(std::string_view mistake) const;
    [[noreturn]] void ThrowError();                // with the message on top of Lua's stack
    std::vector<LuaValue> Call(int argumentCount); // expects the function and its arguments on the stack

    std::string _name = "script"; // name of the script's asset
    LuaUsage _usage;
    lua_State* _env = nullptr;
    // References to the functions of CoroutinePackage2.
    int _addFunction = 0, _resumeFunction = 0, _isdeadFunction = 0;
};

} // namespace game
