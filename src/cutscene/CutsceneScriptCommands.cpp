/*
 * Makes methods of CutscenePlayer and CutsceneChara callable from Lua, with the argument handling
 * generated from each method's signature. The table at the end pairs a script name with an
 * instance of Call or one of its variants, which decide whether the command runs in skip mode and
 * whether the script is suspended afterwards. They hand the method to Invoke, which reads the
 * arguments through an ArgumentReader and calls the method on the current player or on the
 * character given as the first argument.
 */
#include "cutscene/CutsceneScriptCommands.h"

#include "core/script/LuaHelper.h"
#include "cutscene/CutscenePlayer.h"

#include <functional>
#include <tuple>
#include <type_traits>

namespace game {
namespace {

using Player = CutscenePlayer;
using Chara = CutsceneChara;

// Reads a function's arguments from the script in sequence. Vectors are three numbers, colours four.
class ArgumentReader {
public:
    ArgumentReader(lua_State* state, Player& player) : _state(state), _player(player) {}

    // Picks the conversion from the type at compile time; compound types call Read again for each
    // part. A Vector3 read at index 2 takes arguments 2, 3 and 4 and leaves _index at 5.
    template <class T>
    T Read() {
        using Value = std::remove_cvref_t<T>;
        if constexpr (std::is_same_v<Value, engine::Vector3>) {
            // Initializers within one declaration are evaluated from left to right, which keeps x,
            // y and z in the order of the script's arguments.
            const float x = Read<float>(), y = Read<float>(), z = Read<float>();
            return engine::Vector3{x, y, z};
        } else if constexpr (std::is_same_v<Value, engine::Color32>) {
            using Byte = std::uint8_t;
            const Byte r = Read<Byte>(), g = Read<Byte>(), b = Read<Byte>(), a = Read<Byte>();
            return engine::Color32{r, g, b, a};
        } else if constexpr (std::is_enum_v<Value>) {
            // Scripts pass an enum as its number, which is read as a 32-bit integer whatever the
            // enum's underlying type is.
            return static_cast<Value>(Read<std::int32_t>());
        } else if constexpr (std::is_same_v<Value, Chara*>) {
            Chara* const chara = _player.GetChara(Read<std::int32_t>());
            // A missing character doesn't stop the reading. Once cleared, the flag stays false, so
            // a later character that exists can't hide an earlier one that doesn't.
            _isComplete = _isComplete && chara;
            return chara;
        } else {
            Value value{};
            // The index moves on with each value, so a Read that is left out or repeated shifts
            // all later arguments.
            LuaHelper::FromStack(_state, value, _index++);
            return value;
        }
    }
    bool IsComplete() const { return _isComplete; } // true if all characters in the arguments exist

private:
    lua_State* _state;
    Player& _player;
    // Lua numbers a function's arguments from 1.
    int _index = 1;
    bool _isComplete = true;
};

// Reference parameters for characters are stored as pointers.
template <class T>
using Stored = std::conditional_t<std::is_same_v<T, Chara&>, Chara*, std::remove_cvref_t<T>>;
// Hands a stored argument over as an rvalue, so that a string, for example, can be moved into a
// parameter taken by value. A const reference binds to it as well, but a method with a non-const
// reference other than Chara& doesn't compile as a command.
template <class T>
T&& Pass(T& value) {
    return static_cast<T&&>(value);
}
// Chosen over the template for a Chara*, since a plain function wins when both match equally.
// Commands therefore have to take characters as Chara&; a Chara* parameter can't accept the
// result. The pointer must not be null, which Invoke checks beforehand.
inline Chara& Pass(Chara*& value) { return *value; }

// Deduces the target class and the argument types from the method pointer, so a new command needs
// only a table entry. For a Chara method with a Vector3 and a float, argument 1 is the character's
// number, 2 to 4 are the vector and 5 is the float. For a Player method, the parameters start at
// argument 1.
template <class Target, class... Arguments>
void Invoke(lua_State* state, void (Target::*operation)(Arguments...)) {
    Player& player = *CutsceneScriptSingleton::instance;
    ArgumentReader reader(state, player);
    Target* target;
    // The character has to be read before the values, since the reader goes through the arguments
    // in sequence. It may be null here, which IsComplete reports below.
    if constexpr (std::is_same_v<Target, Chara>)
        target = reader.Read<Chara*>();
    else
        target = &player;
    // The braces matter: they guarantee evaluation from left to right. In parentheses, the order
    // of the Read calls would be unspecified and arguments could be mixed up.
    std::tuple<Stored<Arguments>...> values{reader.Read<Stored<Arguments>>()...};
    // If the target or a character among the values is missing, the command is dropped and the
    // script continues as usual.
    if (reader.IsComplete())
        std::apply([&](auto&... value) { (target->*operation)(Pass(value)...); }, values);
}

// While the player skips the cutscene, the script runs to its end without any effect.
template <auto Operation>
int Call(lua_State* state) {
    // Operation is a template argument, so each instance is a plain function that fits in the
    // table without extra data. In skip mode the arguments aren't even read.
    if (!CutsceneScriptSingleton::instance->IsSkipMode())
        Invoke(state, Operation);
    // The number of results that the script receives.
    return 0;
}
template <auto Operation>
int CallAlways(lua_State* state) {
    // Unlike Call, this doesn't look at the skip mode, so the command also takes effect while the
    // cutscene is skipped.
    Invoke(state, Operation);
    return 0;
}
// Suspends the script until a later frame.
template <auto Operation>
int CallAndWait(lua_State* state) {
    // The operation runs before the script is suspended, so it can set up what the script waits
    // for. In skip mode it does nothing, but the script still yields and has to be resumed once
    // for each such command.
    Call<Operation>(state);
    return LuaHelper::Yield(state);
}
template <auto Operation>
int CallAlwaysAndWait(lua_State* state) {
    Invoke(state, Operation);
    return LuaHelper::Yield(state);
}

// Answers in skip mode too, so a script that branches on the platform takes the same path whether
// or not it is skipped. The result of 1 stands for the one value pushed.
int GetPlatform(lua_State* state) {
    LuaHelper::Push(state, CutsceneScriptSingleton::instance->GetPlatform());
    return 1;
}

// These methods are overloaded, so the cast selects the one to bind. The chosen signature also
// determines which arguments the script must pass.
constexpr auto setNameplate = static_cast<void (Player::*)(std::int32_t)>(&Player::SetNameplate);
constexpr auto loadMotion = static_cast<void (Chara::*)(const std::string&)>(&Chara::LoadMotion);

// The names are what scripts call, so renaming one breaks the scripts that use it. The arguments
// follow from the C++ method: adding, removing or reordering its parameters changes what scripts
// must pass, which the compiler can't check. SetCutsceneMode and ShowQuestTitle take effect even
// in skip mode. The variants that wait are for commands after which the script must pause, such as
// PlayMessage; LoadBGM and similar loads return at once, and the script waits for them with
// CutsceneWaitLoadingResource.
const LuaNativeFunctionEntry cutsceneCommands[] = {
    {"CutsceneFadeIn", Call<&Player::FadeIn>},
    {"CutsceneFadeOut", Call<&Player::FadeOut>},
    {"CutsceneFadeInFor3D", Call<&Player::FadeInFor3D>},
    {"CutsceneFadeOutFor3D", Call<&Player::FadeOutFor3D>},
    {"CutsceneWaitLoadingResource", CallAndWait<&Player::WaitLoadingResource>},
    {"CutsceneWait", CallAndWait<&Player::Wait>},

    {"CutsceneShowMessageWindow", Call<&Player::ShowMessageWindow>},
    {"CutsceneHideMessageWindow", Call<&Player::HideMessageWindow>},
    {"CutsceneShowNarrationMessageWindow", Call<&Player::ShowNarrationMessageWindow>},
    {"CutsceneHideNarrationMessageWindow", Call<&Player::HideNarrationMessageWindow>},
    {"CutsceneSetCutsceneMode", CallAlways<&Player::SetCutsceneMode>},
    {"CutscenePlayMessage", CallAndWait<&Player::PlayMessage>},
    {"CutscenePlayNarrationMessage", CallAndWait<&Player::PlayNarrationMessage>},
    {"CutsceneSetNameplate", Call<setNameplate>},
    {"CutsceneSetPartnerNameplate", Call<&Player::SetPartnerNameplate>},
    {"CutsceneHideNameplate", Call<&Player::HideNameplate>},
    {"CutsceneAddChoice", Call<&Player::AddChoice>},
    {"CutsceneShowChoices", CallAndWait<&Player::ShowChoices>},
    {"CutsceneShowQuestTitle", CallAlwaysAndWait<&Player::ShowQuestTitle>},
    {"CutsceneShowWebView", CallAndWait<&Player::ShowWebView>},
    {"CutsceneShowLocalizeWebView", CallAndWait<&Player::ShowLocalizeWebView>},

    {"CutsceneLoadBGM", Call<&Player::LoadBGM>},
    {"CutsceneLoadFieldBGM", Call<&Player::LoadFieldBGM>},
    {"CutscenePlayBGM", Call<&Player::PlayBGM>},
    {"CutscenePlayFieldBGM", Call<&Player::PlayFieldBGM>},
    {"CutsceneStopBGM", Call<&Player::StopBGM>},
    {"CutsceneLoadSE", Call<&Player::LoadSE>},
    {"CutscenePlaySE", Call<&Player::PlaySE>},
    {"CutsceneLoadVoice", Call<&Player::LoadVoice>},
    {"CutsceneLoadVoicePack", Call<&Player::LoadVoicePack>},
    {"CutscenePlayVoice", Call<&Player::PlayVoice>},

    {"CutsceneSetDoFEnabled", Call<&Player::SetDoFEnabled>},
    {"CutsceneSetDoFFocalLength", Call<&Player::SetDoFFocalLength>},
    {"CutsceneSetCameraMotionBlurEnabled", Call<&Player::SetCameraMotionBlurEnabled>},
    {"CutsceneGetPlatform", GetPlatform},

    {"CutsceneCameraSetPositionWithScreenOrientation", Call<&Player::CameraSetPositionWithScreenOrientation>},
    {"CutsceneCameraMoveToWithScreenOrientation", Call<&Player::CameraMoveToWithScreenOrientation>},
    {"CutsceneCameraSetLookAtPositionWithScreenOrientation",
     Call<&Player::CameraSetLookAtPositionWithScreenOrientation>},
    {"CutsceneCameraLookAtMoveToWithScreenOrientation", Call<&Player::CameraLookAtMoveToWithScreenOrientation>},
    {"CutsceneCameraSetPanWithScreenOrientation", Call<&Player::CameraSetPanWithScreenOrientation>},
    {"CutsceneCameraPanByWithScreenOrientation", Call<&Player::CameraPanByWithScreenOrientation>},
    {"CutsceneCameraSetOneShotByCharaWithScreenOrientation",
     Call<&Player::CameraSetOneShotByCharaWithScreenOrientation>},

    {"CutsceneCreatePlayer", Call<&Player::CreatePlayer>},
    {"CutsceneCreatePartner", Call<&Player::CreatePartner>},
    {"CutsceneCreateChara", Call<&Player::CreateChara>},
    {"CutsceneCreateGimmick", Call<&Player::CreateGimmick>},
    {"CutsceneCreateWeapon", Call<&Player::CreateWeapon>},
    {"CutsceneCreateAccessory", Call<&Player::CreateAccessory>},
    {"CutsceneCreateHumanHand", Call<&Player::CreateHumanHand>},
    {"CutsceneCreateNpcPc", Call<&Player::CreateNpcPc>},
    {"CutsceneBindPlayer", Call<&Player::BindPlayer>},
    {"CutsceneBindPartner", Call<&Player::BindPartner>},
    {"CutsceneBindNpc", Call<&Player::BindNpc>},
    {"CutsceneBindGimmick", Call<&Player::BindGimmick>},

    {"CutsceneCharaSetPosition", Call<&Chara::SetPosition>},
    {"CutsceneCharaSetPositionFromChara", Call<&Player::CharaSetPositionFromChara>},
    {"CutsceneCharaSetPositionFromPlayer", Call<&Player::CharaSetPositionFromPlayer>},
    {"CutsceneCharaMoveTo", Call<&Chara::MoveTo>},
    {"CutsceneCharaSetRotation", Call<&Chara::SetRotation>},
    {"CutsceneCharaSetRotationFromPlayer", Call<&Player::CharaSetRotationFromPlayer>},
    {"CutsceneCharaRotationTo", Call<&Chara::RotationTo>},
    {"CutsceneCharaSetScale", Call<&Chara::SetScale>},
    {"CutsceneCharaLookAtByCamera", Call<&Player::CharaLookAtByCamera>},
    {"CutsceneCharaWalkTo", Call<&Chara::WalkTo>},
    {"CutsceneCharaRunTo", Call<&Chara::RunTo>},
    {"CutsceneCharaTurnLeftTo", Call<&Chara::TurnLeftTo>},
    {"CutsceneCharaTurnRightTo", Call<&Chara::TurnRightTo>},
    {"CutsceneCharaSetVisible", Call<&Chara::SetVisible>},
    {"CutsceneCharaSetLightProbeEnabled", Call<&Chara::SetLightProbeEnabled>},
    {"CutsceneCharaSetGroundCollisionEnabled", Call<&Chara::SetGroundCollisionEnabled>},
    {"CutsceneCharaSetHeightAdjustEnabled", Call<&Chara::SetHeightAdjustEnabled>},

    {"CutsceneCharaLoadMotion", Call<loadMotion>},
    {"CutsceneCharaPlayMotion", Call<&Chara::PlayMotion>},
    {"CutsceneCharaPlayMotionByGroup", Call<&Chara::PlayMotionByGroup>},
    {"CutsceneCharaAttachForCharaBoneByName", Call<&Chara::AttachForCharaBoneByName>},
    {"CutsceneCharaDetach", Call<&Chara::Detach>},

    {"CutsceneCharaSetLookAtIKEnabled", Call<&Chara::SetLookAtIKEnabled>},
    {"CutsceneCharaAddLookAtIKAnimation", Call<&Chara::AddLookAtIKAnimation>},
    {"CutsceneCharaClearLookAtIKAnimation", Call<&Chara::ClearLookAtIKAnimation>},
    {"CutsceneCharaPlayLookAtIKAnimationTo", Call<&Chara::PlayLookAtIKAnimationTo>},
    {"CutsceneCharaSetLookAtIKByCharaHead", Call<&Chara::SetLookAtIKByCharaHead>},
    {"CutsceneCharaSetLookAtIKByCharaBreast", Call<&Chara::SetLookAtIKByCharaBreast>},
    {"CutsceneCharaSetLookAtIKByCamera", Call<&Chara::SetLookAtIKByCamera>},
    {"CutsceneCharaSetLookAtIKByNull", Call<&Chara::SetLookAtIKByNull>},
    {"CutsceneCharaLookAtIKCharaHeadTo", Call<&Chara::LookAtIKCharaHeadTo>},
    {"CutsceneCharaLookAtIKCharaBreastTo", Call<&Chara::LookAtIKCharaBreastTo>},
    {"CutsceneCharaLookAtIKCameraTo", Call<&Chara::LookAtIKCameraTo>},
    {"CutsceneCharaLookAtIKNullTo", Call<&Chara::LookAtIKNullTo>},

    {"CutsceneCharaLoadLVEPose", Call<&Chara::LoadLVEPose>},
    {"CutsceneCharaLoadLVEPoseAnimation", Call<&Chara::LoadLVEPoseAnimation>},
    {"CutsceneCharaLoadLVEFacial", Call<&Chara::LoadLVEFacial>},
    {"CutsceneCharaLoadLVEEmotion", Call<&Chara::LoadLVEEmotion>},
    {"CutsceneCharaSetLVEEmotion", Call<&Chara::SetLVEEmotion>},
    {"CutsceneCharaSetSwitchLVEEmotion", Call<&Chara::SetSwitchLVEEmotion>},
    {"CutsceneCharaResetLVE", Call<&Chara::ResetLVE>},
    {"CutsceneCharaPlayVoice", Call<&Chara::PlayVoice>},
    {"CutsceneCharaPlaySwitchVoice", Call<&Chara::PlaySwitchVoice>},
    {"CutsceneCharaAddEyeDirectionAnimation", Call<&Chara::AddEyeDirectionAnimation>},
    {"CutsceneCharaClearEyeDirectionAnimation", Call<&Chara::ClearEyeDirectionAnimation>},
    {"CutsceneCharaPlayEyeDirectionAnimationBy", Call<&Chara::PlayEyeDirectionAnimationBy>},

    {"CutsceneCharaPlaySwitchMessage", CallAndWait<&Player::CharaPlaySwitchMessage>},
    {"CutscenePlayerPlaySwitchMessage", CallAndWait<&Player::PlayerPlaySwitchMessage>},
    {"CutscenePartnerPlaySwitchMessage", CallAndWait<&Player::PartnerPlaySwitchMessage>},
    {"CutscenePlayerAndPartnerPlaySwitchMessage", CallAndWait<&Player::PlayerAndPartnerPlaySwitchMessage>},
    {"CutsceneCharaSetNameplate", Call<&Player::CharaSetNameplate>},

    {"CutsceneMapChange", CallAndWait<&Player::MapChange>},
    {"CutsceneLoadImage", Call<&Player::LoadImage>},
    {"CutsceneLoadLocalizeImage", Call<&Player::LoadLocalizeImage>},
    {"CutsceneImageColorTo", Call<&Player::ImageColorTo>},
    {"CutsceneLoadEffect", Call<&Player::LoadEffect>},
    {"CutsceneLoadLocalizeEffect", Call<&Player::LoadLocalizeEffect>},
    {"CutsceneEffectPlay", Call<&Player::EffectPlay>},
    {"CutsceneEffectStop", Call<&Player::EffectStop>},
    {"CutsceneCameraLoadMotion", Call<&Player::CameraLoadMotion>},
    {"CutsceneCameraPlayMotion", Call<&Player::CameraPlayMotion>},
};

} // namespace

// Refers to the static table instead of copying it, so it stays valid for the whole run.
const std::span<const LuaNativeFunctionEntry> CutsceneScriptCommands::Commands = cutsceneCommands;
// The commands dereference this without a check, so it has to be set whenever a script can run.
CutscenePlayer* CutsceneScriptSingleton::instance = nullptr;

} // namespace game
