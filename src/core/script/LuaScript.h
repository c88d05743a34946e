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

// What goes into a script and comes out of it. Anything else that Lua has, such as a table, comes out as nil.
using LuaValue = std::variant<std::monostate, bool, double, std::string>;

// Thrown with Lua's message where a script doesn't compile or fails. Inside a coroutine it ends only that. Either way,
// the error stream has a line for who wrote the script.
class LuaError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// A function that scripts can call. It reads its arguments and pushes its results with LuaHelper, and returns how many
// it pushed, or LuaHelper::Yield to let the script wait. What it throws fails the script.
struct LuaNativeFunctionEntry {
    std::string name;
    int (*func)(lua_State* state);
};

// What a script has taken up.
struct LuaUsage {
    std::size_t memory = 0;
    // When the script's call is stopped, by the seconds that this thread has worked.
    double deadline = std::numeric_limits<double>::infinity();
};

// One script with its own globals. The functions that it defines can be called at once, or run in numbered slots as
// coroutines that go on each time they are resumed:
//
//     script.Create();
//     script.LoadCoroutinePackage2();
//     script.SetRegister(commands);
//     script.ExecuteString(asset);
//     script.CP2_RegistCoroutine(0, "main");
//     while (!script.CP2_IsDeadCoroutine(0))
//         script.CP2_ResumeCoroutine(0, {}); // once a frame
class LuaScript {
public:
    static constexpr std::int32_t InvalidIndex = -1; // of owners that have no slot
    static const char* const CoroutinePackage2;

    LuaScript() = default;
    ~LuaScript();
    LuaScript(const LuaScript&) = delete;
    LuaScript& operator=(const LuaScript&) = delete;

    void Create();
    void Destroy();
    bool IsReady() const { return _env != nullptr; }
    lua_State* GetState() const { return _env; }

    bool ExecuteString(const engine::Asset* asset); // false for what is no text
    bool ExecuteStringBinary(std::span<const std::uint8_t> chunk);
    void LoadCoroutinePackage2();
    void SetRegister(std::span<const LuaNativeFunctionEntry> functions);

    // Nothing when there is no function of that name.
    std::optional<std::vector<LuaValue>> ExecuteGlobalFunction(const std::string& name,
                                                               const std::vector<LuaValue>& arguments);

    // A slot keeps what it has when there is no function of that name.
    void CP2_RegistCoroutine(std::int32_t slot, const std::string& functionName);
    // True and what the script yielded or returned; false and the message when it failed; a single 0 when there is
    // nothing left to run.
    std::vector<LuaValue> CP2_ResumeCoroutine(std::int32_t slot, const std::vector<LuaValue>& arguments);
    bool CP2_IsDeadCoroutine(std::int32_t slot);

private:
    void ExecuteText(std::string_view text);
    void Report(std::string_view mistake) const;
    [[noreturn]] void ThrowError();                // with what Lua has left on the stack
    std::vector<LuaValue> Call(int argumentCount); // the function and its arguments are on the stack

    std::string _name = "script"; // of the asset that it comes from
    LuaUsage _usage;
    lua_State* _env = nullptr;
    // References to the package's functions.
    int _addFunction = 0, _resumeFunction = 0, _isdeadFunction = 0;
};

} // namespace game
