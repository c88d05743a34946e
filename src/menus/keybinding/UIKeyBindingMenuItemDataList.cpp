/*
 * Holds a working copy of the keyboard bindings that the menu can edit freely. Load fills the
 * records from a fixed table and the current KeyConfig, SetDefault and SetKey change only the
 * records, and Apply writes them back. FindClash and SetKey use the same sharing rule, so a caller
 * can ask about a conflict first and then let SetKey resolve it.
 */
#include "menus/keybinding/UIKeyBindingMenuItemDataList.h"

#include "core/const/msgno/ConfigMsgNo.h"
#include "core/message/Message.h"
#include "data/player/ConfigData.h"

#include <algorithm>

namespace game {
namespace {

struct BindingRow {
    std::int32_t title;
    KeyActionType action = KeyActionType::Max; // Max for a heading
};

using KeyNo = ConfigMsgNo;
using enum KeyActionType;
// The order here is the order on screen, and a heading applies to the actions that follow it. An
// entry with only a title becomes a heading through the default action. An action that isn't
// listed is neither shown, checked for conflicts nor written by Apply.
constexpr BindingRow kBindingRows[] = {
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_LABEL_FIELD_CONTROLS},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CHARACTER_MOVE_FORWARD, CharacterMovementForward},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CHARACTER_MOVE_BACKWARD, CharacterMovementBack},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CHARACTER_MOVE_LEFT, CharacterMovementLeft},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CHARACTER_MOVE_RIGHT, CharacterMovementRight},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CHARACTER_AUTORUN, CharacterAutorun},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CHARACTER_WALK, CharacterWalk},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CAMERA_MOVE_UP, CameraMovementUp},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CAMERA_MOVE_DOWN, CameraMovementDown},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CAMERA_MOVE_LEFT, CameraMovementLeft},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_CAMERA_MOVE_RIGHT, CameraMovementRight},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_COMMON_ACTION, CommonAction},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_COMMON_SCREENSHOT, CommonScreenshot},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_COMMON_START_CHAT_INPUT, CommonStartChatInput},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_LABEL_FIELD_CONTROLS_FOR_MENU},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_MAIN_MENU, CallFieldMainMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_STATUS_MENU, CallStatusMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_SKILL_MENU, CallSkillMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_ITEM_MENU, CallItemMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_WEB_SHOP_MENU, CallWebShopMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_COMMUNITY_MENU, CallCommunityMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_SYSTEM_MENU, CallSystemMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_QUEST_MENU, CallQuestMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_PRESENT_MENU, CallPartnerPresentMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_BLACKSMITH_MENU, CallBlacksmithMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_PRESENT_BOX_MENU, CallPresentBoxMenu},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_OPEN_RIDE_START, CallRideStart},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_LABEL_BATTLE_CONTROLS},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_BATTLE_SKILL1, BattleSkill1},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_BATTLE_SKILL2, BattleSkill2},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_BATTLE_SKILL3, BattleSkill3},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_BATTLE_ESCAPE_AND_AUTO, BattleEscapeAndAuto},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_BATTLE_SWITCH_TARGET, BattleNextTarget},
    {KeyNo::CONFIG_MSG_KEY_BINDINGS_BATTLE_SWITCH_TARGET_REVERSE, BattlePrevTarget},
};

// This and the next function compare enumerator values, so they depend on the order of
// KeyActionType. An action inserted between the two ends of a range becomes part of that group and
// follows its sharing rule.
bool IsMenuControlKey(KeyActionType action) { return action >= CallFieldMainMenu && action <= CallRideStart; }
bool IsBattleControlKey(KeyActionType action) { return action >= BattleSkill1 && action <= BattlePrevTarget; }

// A key that opens a menu can also have a function in battles, since menus can't be opened there.
bool CanShareKey(KeyActionType first, KeyActionType second) {
    // Tests both orders, so it doesn't matter which action comes first. CallFieldMainMenu and
    // BattleSkill1 may have the same key, but two menu actions may not, nor may a menu action and
    // CameraMovementUp.
    return (IsMenuControlKey(first) && IsBattleControlKey(second)) ||
           (IsBattleControlKey(first) && IsMenuControlKey(second));
}

} // namespace

// Replaces all rows, so pointers to earlier rows are invalid afterwards. Headings get no key,
// because Max isn't an action that KeyConfig could be asked about.
void UIKeyBindingMenuItemDataList::Load(const Message& configMessage) {
    records.clear();
    for (const BindingRow& row : kBindingRows) {
        const bool isHeader = row.action == KeyActionType::Max;
        records.push_back({configMessage.GetMessage(row.title), isHeader, row.action,
                           isHeader ? engine::KeyCode::None : KeyConfig::GetMappingForKeyboard(row.action)});
    }
}

// Overwrites the keys directly without looking for conflicts. KeyConfig stays as it is until
// Apply.
void UIKeyBindingMenuItemDataList::SetDefault() {
    for (UIKeyBindingMenuItemData& row : records)
        if (!row.headerMode)
            row.keyCode = KeyConfig::GetDefaultMappingForKeyboard(row.keyActionType);
}

std::vector<ConfigKeyboardKeyBindingData> UIKeyBindingMenuItemDataList::Apply() const {
    std::vector<ConfigKeyboardKeyBindingData> changed;
    for (const UIKeyBindingMenuItemData& row : records) {
        if (row.headerMode)
            continue;
        // Writes the keys that equal the default too, so that an earlier custom key is replaced
        // after a reset. Only the result is limited to the differences, and it's empty if
        // everything is at its default.
        KeyConfig::SetMappingForKeyboard(row.keyActionType, row.keyCode);
        if (row.keyCode != KeyConfig::GetDefaultMappingForKeyboard(row.keyActionType))
            changed.push_back({row.keyActionType, row.keyCode});
    }
    return changed;
}

// Returns the first conflict in table order, though a key shared by a menu and a battle function
// can have two. The row itself is left out, so choosing its current key again is no conflict with
// itself. None is compared like any other key and would match an unassigned row.
UIKeyBindingMenuItemData* UIKeyBindingMenuItemDataList::FindClash(const UIKeyBindingMenuItemData& row,
                                                                  engine::KeyCode key) {
    const auto found = std::ranges::find_if(records, [&](const UIKeyBindingMenuItemData& other) {
        return &other != &row && !other.headerMode && other.keyCode == key &&
               !CanShareKey(row.keyActionType, other.keyActionType);
    });
    return found == records.end() ? nullptr : &*found;
}

void UIKeyBindingMenuItemDataList::SetKey(UIKeyBindingMenuItemData& row, engine::KeyCode key) {
    // Gives the key "to" to the rows that have the key "from" and can't share it with the taker.
    // The taker itself isn't changed.
    const auto replace = [this](const UIKeyBindingMenuItemData& taker, engine::KeyCode from, engine::KeyCode to) {
        for (UIKeyBindingMenuItemData& other : records)
            if (&other != &taker && !other.headerMode && other.keyCode == from &&
                !CanShareKey(taker.keyActionType, other.keyActionType))
                other.keyCode = to;
    };
    const engine::KeyCode old = row.keyCode;
    UIKeyBindingMenuItemData* const clash = FindClash(row, key);
    // A key shared by a menu and a battle function isn't swapped, so that both keep it.
    if (clash && old != engine::KeyCode::None && !IsMenuControlKey(clash->keyActionType) &&
        !IsBattleControlKey(clash->keyActionType)) {
        // The clashing action belongs to neither group, so it can share its new key with nobody
        // and each other user of the old key has to move. This includes the row itself, which is
        // why it isn't set separately. If CallFieldMainMenu and BattleSkill1 both use F and
        // BattleSkill1 takes W from CameraMovementUp, both end up with W and the camera gets F.
        replace(*clash, old, key);
        clash->keyCode = old;
        return;
    }
    // Only the actions that conflict with the row get its old key. If a menu action takes a key
    // used by another menu action and a battle function, the battle function keeps it. If the row
    // had no key before, the conflicting actions become unassigned.
    if (clash)
        replace(row, key, old);
    row.keyCode = key;
}

} // namespace game
