#include "camera/script/CameraScriptCommands.h"

#include "camera/CameraManager.h"
#include "camera/script/CameraScript.h"
#include "camera/script/CameraScriptUtil.h"
#include "core/script/LuaHelper.h"

#include <tuple>

namespace game {
namespace {

using engine::Vector2;
using engine::Vector3;

// Reads a script's arguments one after another.
class CameraArguments {
public:
    explicit CameraArguments(lua_State* state) : _state(state) {}

    template <class T>
    T Read() {
        T value{};
        LuaHelper::FromStack(_state, value, _next++);
        return value;
    }
    Vector3 ReadVector() {
        const float x = Read<float>(), y = Read<float>();
        return {x, y, Read<float>()};
    }

private:
    lua_State* _state;
    int _next = 1;
};

template <>
EaseType CameraArguments::Read() {
    return static_cast<EaseType>(Read<std::int32_t>());
}
template <>
Vector3 CameraArguments::Read() {
    const Vector3 anchor = CameraScriptUtil::GetWorldPosition(Read<std::int32_t>());
    return anchor + ReadVector();
}
template <>
Vector2 CameraArguments::Read() {
    const Vector2 anchor = CameraScriptUtil::GetWorldAngle(Read<std::int32_t>());
    const float pitch = Read<float>();
    return anchor + Vector2{pitch, Read<float>()};
}

template <class... Types>
void CallCamera(lua_State* state, void (CameraScript::*operation)(Types...)) {
    CameraArguments arguments(state);
    const std::tuple<Types...> values{arguments.Read<Types>()...};
    std::apply([&](Types... value) { (CameraManager::GetCameraScript().*operation)(value...); }, values);
}
template <class... Types>
void CallCamera(lua_State* state, void (*operation)(Types...)) {
    CameraArguments arguments(state);
    const std::tuple<Types...> values{arguments.Read<Types>()...};
    std::apply(operation, values);
}

// A command that takes what the operation takes.
template <auto operation>
int Command(lua_State* state) {
    CallCamera(state, operation);
    return 0;
}

// Keys are places or offsets of their own, without a mode.
template <void (CameraScript::*operation)(float, Vector3)>
int AddKey(lua_State* state) {
    CameraArguments arguments(state);
    const float time = arguments.Read<float>();
    (CameraManager::GetCameraScript().*operation)(time, arguments.ReadVector());
    return 0;
}

void EnableScriptCamera() { CameraManager::SetScriptCamera(false); }

int WaitForCamera(lua_State* state) {
    LuaHelper::Push(state, 0);
    LuaHelper::Push(state, "rCMD_CamWait");
    return LuaHelper::Yield(state, 2);
}

} // namespace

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
