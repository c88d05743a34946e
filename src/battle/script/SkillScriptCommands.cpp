/*
 * Connects the Lua functions of skill scripts to C++. The table at the end pairs each Lua name
 * with a function, mostly an instance of a template: Ask and Set call a member of the script
 * player at once, while Queue and Call read the arguments and append a command to the player's
 * list, to be run when its start time has come. They find the player through
 * SkillScriptSingleton::instance, which is set for the duration of a script call. Arguments are
 * read strictly in order, so the type lists must match what the scripts pass.
 */
#include "battle/script/SkillScriptCommands.h"

#include "battle/script/SkillCameraCommands.h"
#include "battle/script/SkillCharacterCommands.h"
#include "battle/script/SkillCharacterPlayDamageCmd.h"
#include "battle/script/SkillEffectCommands.h"
#include "battle/script/SkillScriptPlayer.h"
#include "character/runtime/Character.h"
#include "core/script/LuaArguments.h"

#include <functional>
#include <string>
#include <tuple>
#include <type_traits>
#include <utility>

namespace game {
namespace {

using engine::Vector3;
using CharacterPtr = std::shared_ptr<Character>;
using Player = SkillScriptPlayer;

// Getters and setters run immediately. While the script is being loaded, there is no SkillScriptPlayer, and they have
// no effect.

template <class Result, class... Types, class Operation>
Result CallPlayerWith(lua_State* state, Operation operation) {
    LuaArguments arguments(state);
    // The braces matter: they guarantee evaluation from left to right, so each Read gets the
    // argument that belongs to its type. In a function call's parentheses, the order would be
    // unspecified.
    const std::tuple<Types...> values{arguments.Read<Types>()...};
    Player* const player = SkillScriptSingleton::instance;
    // Without a player, the result is a default value such as 0 or false. The script gets an
    // answer of the right type and can go on.
    return player ? std::apply([&](const Types&... each) { return (player->*operation)(each...); }, values) : Result();
}
template <class Result, class... Types>
Result CallPlayer(lua_State* state, Result (Player::*operation)(Types...)) {
    return CallPlayerWith<Result, Types...>(state, operation);
}
// The same for const members, whose pointers have a different type and don't match the overload
// above.
template <class Result, class... Types>
Result CallPlayer(lua_State* state, Result (Player::*question)(Types...) const) {
    return CallPlayerWith<Result, Types...>(state, question);
}

// Returns 0 because Lua expects the number of results, and a setter has none.
template <auto operation>
int Set(lua_State* state) {
    CallPlayer(state, operation);
    return 0;
}

// `add` turns a count into the index of the last element: three attackers give 2, none gives -1,
// and so does a missing player. It isn't applied to enums, which are pushed as plain integers.
template <auto question, std::int32_t add = 0>
int Ask(lua_State* state) {
    const auto answer = CallPlayer(state, question);
    if constexpr (std::is_enum_v<std::remove_const_t<decltype(answer)>>)
        LuaHelper::Push(state, static_cast<std::int32_t>(answer));
    else if constexpr (add != 0)
        LuaHelper::Push(state, answer + add);
    else
        LuaHelper::Push(state, answer);
    return 1;
}

// All functions except for getters and setters queue a command, whose start time is the first argument. Character
// indexes are resolved when the command is queued.

template <class T>
T ReadArgument(LuaArguments& arguments, Player& player) {
    if constexpr (std::is_same_v<T, std::reference_wrapper<Player>>)
        return player; // the script player isn't an argument of the Lua function
    else if constexpr (std::is_same_v<T, CharacterPtr>)
        return player.IndexToCharacter(arguments.Read<std::int32_t>());
    else
        return arguments.Read<T>();
}

// `Types`: the command's arguments after player and time.
template <class Command, class... Types>
int Queue(lua_State* state) {
    Player* const player = SkillScriptSingleton::instance;
    if (!player)
        return 0;
    LuaArguments arguments(state);
    const float wait = arguments.Read<float>();
    // Braces again, to read the arguments in order. The tuple isn't const, so that strings and
    // character pointers can be moved into the command.
    std::tuple<Types...> values{ReadArgument<Types>(arguments, *player)...};
    player->Queue(std::apply(
        [&](Types&... each) { return std::make_unique<Command>(*player, wait, std::move(each)...); }, values));
    return 0;
}

// Turns a plain function into a command: it is called once, in the first frame that isn't before
// the start time, and then the command ends.
class SkillFunctionCmd final : public SkillScriptBaseData {
public:
    SkillFunctionCmd(Player& player, float wait, std::function<void()> call)
        : SkillScriptBaseData(player, wait), _call(std::move(call)) {}
    void Execute(ActionData&, float) override {
        _call();
        endFlag = true;
    }

private:
    std::function<void()> _call;
};

// For characters, this overload is preferred to the template below, so arguments of other types
// always count as present.
bool IsThere(const CharacterPtr& character) { return !Character::IsNullOrDestroy(character); }
template <class T>
bool IsThere(const T&) {
    return true;
}

// The type in which an argument is stored until the command runs.
template <class T>
using Kept = std::conditional_t<std::is_same_v<T, Player&>, std::reference_wrapper<Player>, std::decay_t<T>>;

// Takes the argument types from the function's signature, so the table needn't repeat them. The
// script passes the delay and then the parameters without the player: SkillStopSE(1.5, 3) stops
// the sound with number 3 after 1.5 seconds. Changing a function's parameters therefore changes
// what scripts must pass.
template <class... Types>
void QueueCall(lua_State* state, void (*function)(Types...)) {
    Player* const player = SkillScriptSingleton::instance;
    if (!player)
        return;
    LuaArguments arguments(state);
    const float wait = arguments.Read<float>();
    // Stored by value, because the Lua call is long over when the command runs. The player is kept
    // as a reference wrapper, since a tuple of decayed types would otherwise copy it.
    const std::tuple<Kept<Types>...> values{ReadArgument<Kept<Types>>(arguments, *player)...};
    // `values` is captured by copy, and std::function requires a copyable callable, so a parameter
    // of a move-only type wouldn't compile here.
    player->Queue(std::make_unique<SkillFunctionCmd>(*player, wait, [function, values] {
        std::apply(
            [function](const auto&... each) {
                // One missing character is enough to skip the call. Without parameters the
                // condition is true, so such functions always run.
                if ((IsThere(each) && ...))
                    function(each...);
            },
            values);
    }));
}

// Queues a call of `function`, with the delay in seconds as the script's first argument. The call is skipped if one of
// its characters has been destroyed by then.
template <auto function>
int Call(lua_State* state) {
    QueueCall(state, function);
    return 0;
}

// Arguments: delay in seconds, index of the target, number of hits, index of the hit. The number of hits is ignored,
// because the action contains the real one.
int QueueDamageByIndex(lua_State* state) {
    if (Player* player = SkillScriptSingleton::instance) {
        LuaArguments arguments(state);
        const float wait = arguments.Read<float>();
        CharacterPtr target = player->IndexToCharacter(arguments.Read<std::int32_t>());
        // Read only to move on to the index of the hit, the next argument.
        arguments.Read<std::int32_t>();
        // This expression contains just one Read, so the unspecified evaluation order of function
        // arguments does no harm.
        player->Queue(std::make_unique<SkillCharacterPlayDamageCmd>(*player, wait, std::move(target),
                                                                    arguments.Read<std::int32_t>()));
    }
    return 0;
}

} // namespace

// The types given to Queue are the constructor's parameters after player and time, in the same
// order. The size in the header has to be changed along with the table: with too small a size it
// doesn't compile, but too large a size silently leaves empty entries at the end.
const std::array<LuaNativeFunctionEntry, 51> SkillScriptCommands::Commands{{
    {"SkillGetAttackerNum", Ask<&Player::GetAttackerNum, -1>}, // index of the last attacker
    {"SkillGetTargetNum", Ask<&Player::GetTargetNum, -1>},
    {"SkillIsControllingCharacter", Ask<&Player::IsControllingCharacter>},
    {"SkillIsEnemy", Ask<&Player::IsEnemy>},
    {"SkillCalcCharactersDistance", Ask<&Player::CalcCharactersDistance>},
    {"SkillGetGender", Ask<&Player::GetGender>},
    {"SkillGetWeaponMotionCategoryType", Ask<&Player::GetWeaponMotionCategoryType>},
    {"SkillConfigSetEffectRotation", Set<&Player::SetEffectRotation>},
    {"SkillConfigSetEffectScale", Set<&Player::SetEffectScale>},
    {"SkillSetGlobalPosition", Set<&Player::SetGlobalPosition>},
    {"SkillPlayScriptTime", Call<SkillPlayScriptTimeCmd>},
    {"SkillSetMapRenderFlag", Call<SkillSetMapRenderFlagCmd>},
    {"SkillSetOneShotKillRenderFlag", Call<SkillSetOneShotKillRenderFlagCmd>},
    {"SkillSetCharacterPosition", Call<SkillCharacterSetPositionCmd>},
    {"SkillSetPositionForCharaBone", Call<SkillCharacterSetPositionForCharaBoneCmd>},
    {"SkillSetCharacterRotation", Call<SkillCharacterSetRotationCmd>},
    {"SkillMoveNearAttackPosition", Queue<SkillCharacterMoveNearAttackPositionCmd, CharacterPtr, CharacterPtr>},
    {"SkillMoveFarAttackPosition", Queue<SkillCharacterMoveFarAttackPositionCmd, CharacterPtr, CharacterPtr>},
    {"SkillCharacterMoveYAxisDirection",
     Queue<SkillCharacterMoveYAxisDirectionCmd, CharacterPtr, float, float, float, bool>},
    {"SkillCharacterMoveZAxisDirection",
     Queue<SkillCharacterMoveZAxisDirectionCmd, CharacterPtr, float, float, float, float>},
    {"SkillStartBackStep", Call<SkillCharacterStartBackStepCmd>},
    {"SkillLookAtGlobalPosition", Queue<SkillCharacterLookAtGlobalPositionCmd, CharacterPtr, float>},
    {"SkillPlayDamage", Queue<SkillCharacterPlayDamageCmd, CharacterPtr>},
    {"SkillPlayDamageByIndex", Queue<SkillCharacterPlayDamageCmd, CharacterPtr, std::int32_t>},
    {"SkillPlayDamageContinuous", Queue<SkillCharacterPlayDamageCmd, CharacterPtr>},
    {"SkillPlayDamageContinuousByIndex", QueueDamageByIndex},
    {"SkillPlayMotion", Call<SkillCharacterPlayMotionCmd>},
    {"SkillOverrideMotion", Call<SkillCharacterOverrideMotionCmd>},
    {"SkillSetCharacterRenderFlag", Call<SkillCharacterSetRenderFlagCmd>},
    {"SkillSetCharacterOneShotKillFlag", Call<SkillCharacterSetOneShotKillFlagCmd>},
    {"SkillCharacterAttachWeapon", Call<SkillCharacterAttachWeaponCmd>},
    {"SkillCharacterWeaponForCharaBoneTrace", Call<SkillCharacterWeaponForCharaBoneTraceCmd>},
    {"SkillCharacterWeaponForCharaBoneDetrace", Call<SkillCharacterWeaponForCharaBoneDetraceCmd>},
    {"SkillPlayEffectForCharaBone",
     Queue<SkillEffectPlayForCharaBoneCmd, std::string, CharacterPtr, SkillBoneId, Vector3, std::int32_t>},
    {"SkillPlayEffectForCharaBoneTrace",
     Queue<SkillEffectPlayForCharaBoneTraceCmd, std::string, CharacterPtr, SkillBoneId, Vector3, std::int32_t>},
    {"SkillPlayEffectForCharaBoneTraceByName",
     Queue<SkillEffectPlayForCharaBoneTraceByNameCmd, std::string, CharacterPtr, std::string, Vector3, std::int32_t>},
    {"SkillPlayEffectForPresetPosition",
     Queue<SkillEffectPlayForPresetPositionCmd, std::string, SkillEffectArea, std::int32_t>},
    {"SkillPlayEffectForGlobalPosition", Queue<SkillEffectPlayForGlobalPositionCmd, std::string, std::int32_t>},
    {"SkillMoveEffectForCharaBone",
     Queue<SkillEffectMoveForCharaBoneCmd, std::int32_t, CharacterPtr, SkillBoneId, Vector3, float>},
    {"SkillMoveEffectForPresetPosition",
     Queue<SkillEffectMoveForPresetPositionCmd, std::int32_t, SkillEffectArea, float>},
    {"SkillEndEffect", Queue<SkillEffectEndCmd, std::int32_t>},
    {"SkillCameraSetPosition", Call<SkillCameraSetPositionCmd>},
    {"SkillCameraSetInheritPosition", Call<SkillCameraSetInheritPositionCmd>},
    {"SkillCameraMoveTo", Call<SkillCameraMoveToCmd>},
    {"SkillCameraMoveToFollow", Call<SkillCameraMoveToFollowCmd>},
    {"SkillCameraMoveToFollowAndMaintain", Call<SkillCameraMoveToFollowAndMaintainCmd>},
    {"SkillCameraToNormal", Call<SkillCameraToNormalCmd>},
    {"SkillCameraPlayShake", Call<SkillCameraPlayShakeCmd>},
    {"SkillPlaySE", Queue<SkillPlaySECmd, std::int32_t, std::int32_t>},
    {"SkillStopSE", Call<SkillStopSECmd>},
    {"SkillImageColorTo", Queue<SkillImageColorToCmd, float, engine::Color32>},
}};

} // namespace game
