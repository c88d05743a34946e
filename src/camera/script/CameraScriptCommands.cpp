/*
 * Makes the script camera's methods callable from Lua. The table at the end pairs each Lua name
 * with a template instance, which deduces the parameter types from the method's signature, reads
 * the arguments in that order and calls the method. The parameter types thus decide what a script
 * has to pass: changing a method's signature also changes its Lua function.
 */
#include "camera/script/CameraScriptCommands.h"

#include "camera/CameraManager.h"
#include "camera/script/CameraScript.h"
#include "camera/script/CameraScriptUtil.h"
#include "core/script/LuaArguments.h"

#include <tuple>

namespace game {
namespace {

using engine::Vector2;
using engine::Vector3;

// Reads an argument. Positions and angles are preceded by one of CameraScriptUtil's modes, which they are relative to.
template <class T>
T ReadFrom(LuaArguments& arguments) {
    // Types without a specialization below, such as float, are read as they are, without a mode.
    return arguments.Read<T>();
}
template <>
Vector3 ReadFrom(LuaArguments& arguments) {
    // Read in a statement of its own, because C++ doesn't fix the order in which the operands of +
    // are evaluated. Offsets, as in CameraMoveBy, take a mode as well; 1000 adds nothing to them.
    const Vector3 anchor = CameraScriptUtil::GetWorldPosition(arguments.Read<std::int32_t>());
    return anchor + arguments.Read<Vector3>();
}
template <>
Vector2 ReadFrom(LuaArguments& arguments) {
    // In CameraSetPan(1200, 10, 0, 5), 1200 selects the battle's axis, 10 and 0 are added to its
    // pitch and yaw, and 5 is left for the distance.
    const Vector2 anchor = CameraScriptUtil::GetWorldAngle(arguments.Read<std::int32_t>());
    const float pitch = arguments.Read<float>();
    return anchor + Vector2{pitch, arguments.Read<float>()};
}

template <class... Types>
void CallCamera(lua_State* state, void (CameraScript::*operation)(Types...)) {
    LuaArguments arguments(state);
    // The braces matter: they guarantee that the arguments are read from left to right, which a
    // function call's parentheses don't.
    const std::tuple<Types...> values{ReadFrom<Types>(arguments)...};
    std::apply([&](Types... value) { (CameraManager::GetCameraScript().*operation)(value...); }, values);
}
// The overload for functions that need no camera object, such as EnableScriptCamera().
template <class... Types>
void CallCamera(lua_State* state, void (*operation)(Types...)) {
    LuaArguments arguments(state);
    const std::tuple<Types...> values{ReadFrom<Types>(arguments)...};
    std::apply(operation, values);
}

// A Lua function that calls `operation` with its own arguments.
template <auto operation>
int Command(lua_State* state) {
    CallCamera(state, operation);
    // The number of results for Lua.
    return 0;
}

// A Lua function that adds a keyframe. Its arguments are the time and the position. Unlike in other functions, no mode
// (see CameraScriptUtil) precedes the position.
template <void (CameraScript::*operation)(float, Vector3)>
int AddKey(lua_State* state) {
    LuaArguments arguments(state);
    // Read before the call below, whose arguments could otherwise be evaluated in either order.
    const float time = arguments.Read<float>();
    (CameraManager::GetCameraScript().*operation)(time, arguments.Read<Vector3>());
    return 0;
}

// Has no parameters, so that nothing is read from Lua and the flag stays fixed.
void EnableScriptCamera() { CameraManager::SetScriptCamera(false); }

// Suspends the calling coroutine and hands two values to the code that resumed it, 0 and the
// command's name. The script continues when it is resumed; nothing here looks at the camera's
// state. The count passed to Yield() must match the values pushed.
int WaitForCamera(lua_State* state) {
    LuaHelper::Push(state, 0);
    LuaHelper::Push(state, "rCMD_CamWait");
    return LuaHelper::Yield(state, 2);
}

} // namespace

// The size must grow with the table, here and in the header. If it is larger than the number of
// entries, the rest are empty without a compile error. The shake functions go through
// CameraManager instead of directly to the script camera.
const std::array<LuaNativeFunctionEntry, 37> CameraScriptCommands::Commands{{
    {"CameraEnable", Command<EnableScriptCamera>},
    {"CameraSetEaseType", Command<&CameraScript::SetEaseType>},
    {"CameraSetPosition", Command<&CameraScript::SetPosition>},
    {"CameraMoveTo", Command<&CameraScript::MoveTo>},
    {"CameraMoveBy", Command<&CameraScript::MoveBy>},
    {"CameraSetLookAtPosition", Command<&CameraScript::SetLookAtPosition>},
    {"CameraLookAtMoveTo", Command<&CameraScript::LookAtMoveTo>},
    {"CameraLookAtMoveBy", Command<&CameraScript::LookAtMoveBy>},
    {"CameraSetPan", Command<&CameraScript::SetPan>},
    {"CameraPanTo", Command<&CameraScript::PanTo>},
    {"CameraPanBy", Command<&CameraScript::PanBy>},
    {"CameraSetOrbit", Command<&CameraScript::SetOrbit>},
    {"CameraOrbitTo", Command<&CameraScript::OrbitTo>},
    {"CameraOrbitBy", Command<&CameraScript::OrbitBy>},
    {"CameraSetTruck", Command<&CameraScript::SetTruck>},
    {"CameraTruckTo", Command<&CameraScript::TruckTo>},
    {"CameraTruckBy", Command<&CameraScript::TruckBy>},
    {"CameraSetDistance", Command<&CameraScript::SetDistance>},
    {"CameraDistanceTo", Command<&CameraScript::DistanceTo>},
    {"CameraDistanceBy", Command<&CameraScript::DistanceBy>},
    {"CameraSetRoll", Command<&CameraScript::SetRoll>},
    {"CameraRollTo", Command<&CameraScript::RollTo>},
    {"CameraRollBy", Command<&CameraScript::RollBy>},
    {"CameraSetFov", Command<&CameraScript::SetFov>},
    {"CameraFovTo", Command<&CameraScript::FovTo>},
    {"CameraFovBy", Command<&CameraScript::FovBy>},
    {"CameraWait", WaitForCamera},
    {"CameraClearMoveAnimation", Command<&CameraScript::ClearMoveAnimation>},
    {"CameraAddMoveAnimation", AddKey<&CameraScript::AddMoveAnimation>},
    {"CameraPlayMoveToAnimation", Command<&CameraScript::PlayMoveToAnimation>},
    {"CameraPlayMoveByAnimation", Command<&CameraScript::PlayMoveByAnimation>},
    {"CameraClearLookAtMoveAnimation", Command<&CameraScript::ClearLookAtMoveAnimation>},
    {"CameraAddLookAtMoveAnimation", AddKey<&CameraScript::AddLookAtMoveAnimation>},
    {"CameraPlayLookAtMoveToAnimation", Command<&CameraScript::PlayLookAtMoveToAnimation>},
    {"CameraPlayLookAtMoveByAnimation", Command<&CameraScript::PlayLookAtMoveByAnimation>},
    {"CameraPlayShake", Command<&CameraManager::PlayShake>},
    {"CameraStopShake", Command<&CameraManager::StopShake>},
}};

} // namespace game
