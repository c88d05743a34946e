/*
 * Runs short Lua scripts through LuaScript and checks how values, errors and coroutines cross
 * between Lua and native code. The native functions read their arguments with
 * LuaHelper::FromStack, then push results and return their number, yield, or throw. The fixture
 * registers them under the names that the scripts call. Errors leave ExecuteString and
 * ExecuteGlobalFunction as LuaError, but CP2_ResumeCoroutine returns them as false and a message.
 */
#include "core/script/LuaHelper.h"
#include "core/script/LuaScript.h"
#include "engine/assets/TextAsset.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Values = std::vector<LuaValue>;

int AddNumbers(lua_State* state) {
    std::int32_t a;
    float b;
    // Reading the first number as an integer drops its fraction, so add(2.9, -0.5) gives 2 - 0.5 =
    // 1.5.
    LuaHelper::FromStack(state, a, 1);
    LuaHelper::FromStack(state, b, 2);
    LuaHelper::Push(state, static_cast<float>(a) + b);
    return 1;
}

int WaitForCamera(lua_State* state) {
    LuaHelper::Push(state, 0);
    LuaHelper::Push(state, "waits");
    return LuaHelper::Yield(state, 2);
}

int Describe(lua_State* state) {
    std::string text;
    std::uint8_t byte;
    bool flag;
    // The same argument is read as three types. For 258.9, the text keeps the fraction, while the
    // byte becomes 258 - 256 = 2.
    LuaHelper::FromStack(state, text, 1);
    LuaHelper::FromStack(state, byte, 1);
    LuaHelper::FromStack(state, flag, 1);
    LuaHelper::Push(state, text + "," + std::to_string(byte) + "," + (flag ? "yes" : "no"));
    return 1;
}

// Shows whether destructors run when a native function yields or fails: alive returns to 0 only if
// each object created was destroyed. A long jump out of the function, as Lua can use for errors,
// could skip them.
struct CountAlive {
    CountAlive() { ++alive; }
    ~CountAlive() { --alive; }
    static inline int alive = 0;
};

int WaitWithObjects(lua_State* state) {
    const CountAlive object;
    return LuaHelper::Yield(state);
}

int Throw(lua_State*) {
    const CountAlive object;
    throw std::runtime_error("no such camera");
}

class Scripts : public testing::Test {
protected:
    Scripts() {
        script.Create();
        script.LoadCoroutinePackage2();
        // The name add is registered twice, and the later entry has to win: with Describe, the
        // test would get a text instead of a sum.
        const LuaNativeFunctionEntry functions[] = {{"add", &Describe},         {"add", &AddNumbers},
                                                    {"wait", &WaitForCamera},   {"describe", &Describe},
                                                    {"hold", &WaitWithObjects}, {"throw", &Throw}};
        script.SetRegister(functions);
    }
    void Run(std::string_view text) {
        const engine::TextAsset asset({text.begin(), text.end()});
        EXPECT_TRUE(script.ExecuteString(&asset));
    }

    LuaScript script;
};

TEST_F(Scripts, ExchangeValuesWithNativeCode) {
    Run("function f(a, b, c) return add(a, b), c, 'あ', {}, nil, true end");
    EXPECT_EQ(script.ExecuteGlobalFunction("f", {2.9, -0.5, "x"}),
              (Values{1.5, "x", "あ", std::monostate(), std::monostate(), true}));
    EXPECT_FALSE(script.ExecuteGlobalFunction("absent", {}));
    Run("function g(v) return describe(v) end");
    const std::pair<LuaValue, std::string> cases[] = {
        {258.9, "258.9,2,yes"}, {std::monostate(), ",0,no"}, {"7", "7,7,yes"}, {1e300, "1e+300,255,yes"}};
    for (const auto& [value, description] : cases)
        EXPECT_EQ(script.ExecuteGlobalFunction("g", {value}), Values{description});
}

TEST_F(Scripts, RunAsCoroutinesAndWait) {
    // Resuming an empty slot gives the single value 0 instead of true or false. A finished
    // coroutine answers in the same way.
    EXPECT_EQ(script.CP2_ResumeCoroutine(0, {}), Values{0.});
    EXPECT_TRUE(script.CP2_IsDeadCoroutine(0));
    Run("function main(x) local y = coroutine.yield(x + 1) wait() return y end");
    script.CP2_RegistCoroutine(0, "main");
    // Registering a function that doesn't exist leaves the coroutine already in the slot
    // untouched.
    script.CP2_RegistCoroutine(0, "absent");
    EXPECT_EQ(script.CP2_ResumeCoroutine(0, {4.}), (Values{true, 5.}));
    // The argument becomes the result of coroutine.yield, so y is "choice". The script then stops
    // in wait, whose two pushed values come back after true.
    EXPECT_EQ(script.CP2_ResumeCoroutine(0, {"choice"}), (Values{true, 0., "waits"}));
    EXPECT_FALSE(script.CP2_IsDeadCoroutine(0));
    EXPECT_EQ(script.CP2_ResumeCoroutine(0, {}), (Values{true, "choice"}));
    EXPECT_TRUE(script.CP2_IsDeadCoroutine(0));
    EXPECT_EQ(script.CP2_ResumeCoroutine(0, {}), Values{0.});
}

TEST_F(Scripts, ReportErrors) {
    EXPECT_THROW(Run("function ("), LuaError);
    EXPECT_THROW(Run("error({})"), LuaError);
    EXPECT_THROW(Run(std::string_view("\x1BLua", 4)), LuaError); // precompiled code
    Run("function fails() error('why') end");
    EXPECT_THROW(script.ExecuteGlobalFunction("fails", {}), LuaError);
    script.CP2_RegistCoroutine(1, "fails");
    const Values result = script.CP2_ResumeCoroutine(1, {});
    ASSERT_EQ(result.size(), 2u);
    EXPECT_EQ(result[0], LuaValue(false));
    EXPECT_NE(std::get<std::string>(result[1]).find("why"), std::string::npos);
    EXPECT_TRUE(script.CP2_IsDeadCoroutine(1));
    EXPECT_FALSE(script.ExecuteString(nullptr));
    // Looking up the absent function must not run this metamethod, whose error would otherwise
    // come out of the call.
    Run("setmetatable(_G, {__index = function(_, name) error(name) end})");
    EXPECT_FALSE(script.ExecuteGlobalFunction("absent", {}));
}

TEST_F(Scripts, DestroyNativeObjectsAfterErrors) {
    Run("function main() hold() throw() end");
    script.CP2_RegistCoroutine(0, "main");
    script.CP2_ResumeCoroutine(0, {});
    EXPECT_EQ(CountAlive::alive, 0);
    const Values result = script.CP2_ResumeCoroutine(0, {});
    // An asset without a name is reported as script, and the C++ exception gets the position of
    // the Lua call.
    EXPECT_EQ(result, (Values{false, "script:1: no such camera"}));
    EXPECT_TRUE(script.CP2_IsDeadCoroutine(0));
    EXPECT_THROW(script.ExecuteGlobalFunction("throw", {}), LuaError);
    EXPECT_EQ(CountAlive::alive, 0);
}

// Errors in scripts are reported in one line each.
TEST_F(Scripts, NameTheirFileAndLine) {
    const auto hear = [this](const std::string& text) {
        engine::TextAsset file({text.begin(), text.end()});
        file.name = "lamp_01.lua";
        testing::internal::CaptureStderr();
        // Whether a script fails to compile, fails while it runs or fails in its coroutine, the
        // message goes to the error stream, so the exception itself can be ignored.
        try {
            script.ExecuteString(&file);
            script.CP2_RegistCoroutine(0, "main");
            script.CP2_ResumeCoroutine(0, {});
        } catch (const LuaError&) {
        }
        return testing::internal::GetCapturedStderr();
    };
    EXPECT_EQ(hear("x = 1\nfunction main("), "lamp_01.lua:2: <name> or '...' expected near <eof>\n");
    EXPECT_EQ(hear("x = {}\ny = x.z.z"), "lamp_01.lua:2: attempt to index field 'z' (a nil value)\n");
    EXPECT_EQ(hear("function main()\n\nthrow() end"), "lamp_01.lua:3: no such camera\n");
    // The line break and the escape character each become a space, so that a script can't split
    // the report or control the terminal.
    EXPECT_EQ(hear("function main() error('a\\n\\27[2J', 0) end"), "lamp_01.lua: a  [2J\n");
    EXPECT_EQ(hear("function main() error({}) end"), "lamp_01.lua: fails without an error message\n");
    EXPECT_EQ(hear("function main() end"), "");
}

// Scripts are downloaded, so they can compute, but have no access to the device.
TEST_F(Scripts, CannotAccessTheDevice) {
    // For code that it refuses, load returns nil, and precompiled code from string.dump is
    // refused. The last entry also holds where loadstring doesn't exist.
    Run("function f(text) return load('return ' .. text)() == nil end");
    for (const char* name : {"io", "os.execute", "os.remove", "os.getenv", "package", "require", "dofile", "loadfile",
                             "debug", "load(string.dump(f))", "loadstring and loadstring(string.dump(f))"})
        EXPECT_EQ(script.ExecuteGlobalFunction("f", {name}), Values{true}) << name;
    Run("x = 1 function h() return load('return x')(), load('return x', 'n', 't', {x = 2})(), os.time() > 0 end");
    EXPECT_EQ(script.ExecuteGlobalFunction("h", {}), (Values{1., 2., true}));
}

TEST_F(Scripts, TimeAndMemoryAreLimited) {
    Run("function endless() while true do end end\n"
        "function hungry() local t = {} while true do t[#t + 1] = string.rep('x', 1000) .. #t end end\n"
        "function patient() for i = 1, 3000 do for j = 1, 10000 do end coroutine.yield() end end");
    EXPECT_THROW(script.ExecuteGlobalFunction("endless", {}), LuaError);
    EXPECT_THROW(script.ExecuteGlobalFunction("hungry", {}), LuaError);
    script.CP2_RegistCoroutine(0, "endless");
    EXPECT_EQ(script.CP2_ResumeCoroutine(0, {}).at(0), LuaValue(false));
    script.CP2_RegistCoroutine(0, "patient"); // the time limit applies to each resumption separately
    // 3000 resumptions end in a yield and the last one in the return, hence 3001 rounds. Together
    // they run 30 million empty iterations, but at most 10,000 at a time.
    for (int i = 0; i <= 3000; ++i)
        ASSERT_EQ(script.CP2_ResumeCoroutine(0, {}).at(0), LuaValue(true)) << i;
    // The time limit also covers library functions, during which no Lua instruction runs.
    Run("list = setmetatable({}, {__len = function() return 2 ^ 31 - 1 end})\n"
        "big = string.rep('a', 2 ^ 21)");
    // The first script catches errors with pcall in an endless loop, so the limit has to end it
    // even so. In the loop with big, each pass copies about two million characters.
    for (const char* call :
         {"while true do pcall(endless) end", "string.find(string.rep('a', 1000), string.rep('a*', 50) .. 'b')",
          "table.insert(list, 1, 1)", "string.rep('a', 2 ^ 31 - 1)", "while true do local s = big .. 'x' end",
          "while true do for word in string.gmatch(string.rep('a', 5000), 'a*b') do end end"})
        EXPECT_THROW(Run(call), LuaError) << call;
    Run("long = '" + std::string(100'000, 'x') + "'"); // loading a long script isn't subject to the time limit
    // The limits must not change what library functions return, even for two billion copies of an
    // empty string or for numbers used as strings.
    Run("assert(string.rep('', 2 ^ 31 - 1) == '' and string.rep(5, 2, 0) == '505')\n"
        "local t = {3, 1} table.insert(t, 2) table.sort(t) assert(table.concat(t) == '123' and table.remove(t) == 3)\n"
        "assert((' a b '):match('^%s*(.-)%s*$') == 'a b' and ('x=1'):gsub('%w', {x = 'y'}) == 'y=1')\n"
        "local s = '' for word in ('a bc'):gmatch('%a+') do s = word .. s end assert(s == 'bca')");
    // Scripts can't set finalizers, as Lua could run them outside of any call, where nothing catches their errors.
    EXPECT_THROW(Run("setmetatable({}, {__gc = function() error('late') end})"), LuaError);
}

TEST_F(Scripts, CoroutinesRunEvenIfAScriptOverwritesTheLibrary) {
    Run("function f() coroutine.yield(1) end\n"
        "coroutine.create, coroutine.resume, coroutine.status = nil, function() end, function() end");
    // Registering and resuming have to work without the global create, resume and status, which
    // the script has just replaced.
    script.CP2_RegistCoroutine(0, "f");
    EXPECT_EQ(script.CP2_ResumeCoroutine(0, {}), (Values{true, 1.0}));
    EXPECT_FALSE(script.CP2_IsDeadCoroutine(0));
}

TEST_F(Scripts, TakeManyArguments) {
    Run("function main(...) return select('#', ...) end");
    script.CP2_RegistCoroutine(0, "main");
    EXPECT_EQ(script.CP2_ResumeCoroutine(0, Values(5000, 1.)), (Values{true, 5000.}));
    EXPECT_EQ(script.ExecuteGlobalFunction("main", Values(5000, 1.)), Values{5000.});
    // The Lua stack can grow for 5000 values, but two million are more than it accepts, which has
    // to end in an error instead of writes beyond the stack.
    EXPECT_THROW(script.ExecuteGlobalFunction("main", Values(2'000'000, 1.)), LuaError);
}

} // namespace
} // namespace game
