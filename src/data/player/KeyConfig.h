#pragma once

#include "engine/math/Vector.h"
#include "platform/input/PadData.h"

#include <cstdint>
#include <string>

namespace engine {
enum class KeyCode : std::int32_t;
}

namespace game {

class PressListener;

// Actions that can be assigned to keys and gamepad buttons.
enum class KeyActionType : std::int32_t {
    CharacterMovementForward = 0,
    CharacterMovementBack = 1,
    CharacterMovementLeft = 2,
    CharacterMovementRight = 3,
    CharacterAutorun = 4,
    CharacterWalk = 5,
    CameraMovementUp = 6,
    CameraMovementDown = 7,
    CameraMovementLeft = 8,
    CameraMovementRight = 9,
    BattleSkill1 = 10,
    BattleSkill2 = 11,
    BattleSkill3 = 12,
    BattleEscapeAndAuto = 13,
    BattleNextTarget = 14,
    BattlePrevTarget = 15,
    MenuCursorMovementUp = 16,
    MenuCursorMovementDown = 17,
    MenuCursorMovementLeft = 18,
    MenuCursorMovementRight = 19,
    MenuDecide = 20,
    MenuCancel = 21,
    CommonAction = 22,
    CommonScreenshot = 23,
    CommonStartChatInput = 24,
    CallFieldMainMenu = 25,
    CallStatusMenu = 26,
    CallItemMenu = 27,
    CallWebShopMenu = 28,
    CallCommunityMenu = 29,
    CallQuestMenu = 30,
    CallSkillMenu = 31,
    CallSystemMenu = 32,
    CallItemSynthesisMenu = 33,
    CallPartnerPresentMenu = 34,
    CallPartnerBuildupMenu = 35,
    CallBlacksmithMenu = 36,
    CallPanelMissionMenu = 37,
    CallCampaignMenu = 38,
    CallPresentBoxMenu = 39,
    CallRaidRewardMenu = 40,
    CallDictionalyMenu = 41,
    CallAlbumMenu = 42,
    CallRideStart = 43,
    Max = 44,

    // Aliases of menu actions, for moving a slider and for closing the camera.
    MenuSliderMovementUp = 16,
    MenuSliderMovementDown = 17,
    MenuSliderMovementLeft = 18,
    MenuSliderMovementRight = 19,
    MenuSliderHold = 20,
    CameraSnapMenuCancel = 21,
};

struct KeyConfigPair {
    bool ActionDown() const; // whether the assigned key, or button of the first gamepad, was pressed
    bool ActionHold() const;

    engine::KeyCode keyCode{};
    engine::KeyCode keyCodeHold{}; // modifier key that must also be held, or None
    PadButton padButton = PadButton::None;
    PadButton padButtonHold = PadButton::None;
};

// Maps actions to keys and gamepad buttons. The player can change the keys.
class KeyConfig {
public:
    static void SetDefault(); // resets all keys to their defaults; call this before any other function
    static void SetMappingForKeyboard(KeyActionType type, engine::KeyCode keyCode);
    static engine::KeyCode GetMappingForKeyboard(KeyActionType type);
    static engine::KeyCode GetDefaultMappingForKeyboard(KeyActionType type);

    // Input functions for the field and battles, such as moving the character. They return false while a menu or popup
    // is open, or while the player is typing.
    static bool ActionDown(KeyActionType type);
    static bool ActionHold(KeyActionType type);
    static bool ActionUp(KeyActionType type);
    // Input functions for menus and popups, which pass their listener. Menus and popups must use these functions for
    // the confirm and back keys, so that only one of them handles each press.
    static bool ActionDown(KeyActionType type, const PressListener& listener);
    static bool BackKeyDown(const PressListener& listener);                         // the back key of Android
    static bool CancelDown(const PressListener& listener);                          // the back key or MenuCancel
    static std::int32_t ActionDownAxisInt(KeyActionType left, KeyActionType right); // -1, 0 or 1

    static engine::Vector2 GetCharacterMovePadVector();
    static engine::Vector3 GetCameraMovePadVector(); // x: pitch, y: yaw
    static std::int32_t GetCameraZoomAxisInt();

    static bool ActionDownForCameraSnapMenuDecide();
    static bool ActionDownForCameraSnapMenuReset();

    static std::string GetKeyCodeName(engine::KeyCode keyCode); // empty if the key has no name
};

} // namespace game
