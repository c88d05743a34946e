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

// What the player can do with a key or a button.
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

    // The same keys, where they move a slider or leave the camera.
    MenuSliderMovementUp = 16,
    MenuSliderMovementDown = 17,
    MenuSliderMovementLeft = 18,
    MenuSliderMovementRight = 19,
    MenuSliderHold = 20,
    CameraSnapMenuCancel = 21,
};

struct KeyConfigPair {
    bool ActionDown() const; // of the keyboard or the first pad
    bool ActionHold() const;

    engine::KeyCode keyCode{};
    engine::KeyCode keyCodeHold{}; // counts only while this is held as well; 0 for no such key
    PadButton padButton = PadButton::None;
    PadButton padButtonHold = PadButton::None;
};

// Which key and which button of the pad does what. The player can change the keys.
class KeyConfig {
public:
    static void SetDefault(); // no key does anything before this call
    static void SetMappingForKeyboard(KeyActionType type, engine::KeyCode keyCode);
    static engine::KeyCode GetMappingForKeyboard(KeyActionType type);
    static engine::KeyCode GetDefaultMappingForKeyboard(KeyActionType type);

    // For what lies below all menus and popups, such as the walking player. Always false while one of them covers the
    // rest, or somebody writes.
    static bool ActionDown(KeyActionType type);
    static bool ActionHold(KeyActionType type);
    static bool ActionUp(KeyActionType type);
    // For menus and popups, by their listener. Keys that answer or lead back must be asked for by these functions only,
    // so that no press counts twice.
    static bool ActionDown(KeyActionType type, const PressListener& listener);
    static bool BackKeyDown(const PressListener& listener);                         // the phone's back key
    static bool CancelDown(const PressListener& listener);                          // or the action MenuCancel
    static std::int32_t ActionDownAxisInt(KeyActionType left, KeyActionType right); // -1, 0 or 1

    static engine::Vector2 GetCharacterMovePadVector();
    static engine::Vector3 GetCameraMovePadVector(); // x turns up and down, y left and right
    static std::int32_t GetCameraZoomAxisInt();

    static bool ActionDownForCameraSnapMenuDecide();
    static bool ActionDownForCameraSnapMenuReset();

    static std::string GetKeyCodeName(engine::KeyCode keyCode); // empty for one that has none
};

} // namespace game
