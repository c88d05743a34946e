/*
 * Gives names to the 32-bit message numbers of the system menu: side menu entries, the alerts they
 * lead to, and the screens for choosing favorite stamps and emotions.
 */
#pragma once

#include <cstdint>

namespace game {

// Values are unique within this struct but not across menus, so a number must be looked up among
// the messages of the menu it belongs to. The blocks have gaps, and some follow each other's order
// closely enough to suggest a fixed offset; the exceptions are noted where they occur.
struct SystemMenuMsgNo {
    // The three play modes are 6, 7 and 8, but 9 is the friend entry, so a range test for modes
    // must stop at BONDMODE.
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_SOLOMODE = 6;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_MULTIMODE = 7;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_BONDMODE = 8;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_FRIEND = 9;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_BOND_TITLE = 101;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_SCREENSHOT = 103;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_CHANGE_PLAY_MODE = 108;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_LOGOUT_2 = 109;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_LIVE_STREAMING = 110;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_PANEL_MISSION = 112;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_CAMPAIGN_LIST = 113;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_MAIN_MENU = 114;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_COURSE_MENU = 115;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_PRESENT = 202;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_ITEM_SYNTHESIS = 204;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_INFORMATION = 209;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_MANUAL_2 = 210;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_USER_POLICY = 212;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_PRIVACY_POLICY = 213;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_CONTACT = 214;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_FAQ = 215;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_VR = 216;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_ALBUM = 217;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_ENQUETE = 218;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_RAID_REWARD_TITLE = 219;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_PARTNER_BUILD_UP_2 = 220;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_BLACKSMITH_TITLE = 221;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_OTHER = 222;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_PARTY_TITLE = 223;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_STAMP_SETTING = 224;
    static constexpr std::int32_t SYSTEM_MENU_MSG_SIDE_MENU_EMOTION_SETTING = 225;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_LOGOUT_TITLE = 1001;
    // The CURRENT_ messages keep the order of the side menu modes: solo, multi and bond are 6, 7
    // and 8 there and 1008, 1009 and 1010 here, an offset of 1002.
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_CHANGE_PLAY_MODE_CURRENT_SOLOMODE = 1008;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_CHANGE_PLAY_MODE_CURRENT_MULTIMODE = 1009;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_CHANGE_PLAY_MODE_CURRENT_BONDMODE = 1010;
    // Has no side menu mode to match. Taking 1002 from 1011 gives 9, which is SIDE_MENU_FRIEND.
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_CHANGE_PLAY_MODE_CURRENT_USERMODE = 1011;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_RETURN_TITLE_MSG = 1012;
    // From here to the FAQ title, each title is its side menu number plus 2000: information is 209
    // and 2209, the FAQ 215 and 2215. 2211 is skipped just as 211 is.
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_INFORMATION_TITLE = 2209;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_MANUAL_2_TITLE = 2210;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_USER_POLICY_TITLE = 2212;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_PRIVACY_POLICY_TITLE = 2213;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_CONTACT_TITLE = 2214;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_FAQ_TITLE = 2215;
    // The plus 2000 pattern ends here. The side menu entry is 218 but this title is 2216, the
    // number the pattern would give to SIDE_MENU_VR (216). Use the constant and don't compute it.
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_ENQUETE_TITLE = 2216;
    // This alert has a block of its own, away from the 22xx titles. Title and message are
    // adjacent, 3001 and 3002, and the watch and stream texts follow them.
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_MIRRATIV_TITLE = 3001;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_MIRRATIV_MSG = 3002;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_MIRRATIV_WATCH = 3003;
    static constexpr std::int32_t SYSTEM_MENU_MSG_ALERT_MIRRATIV_STREAM = 3004;
    // The remove, reset and save texts exist for stamps but have no emotion counterparts in this
    // struct.
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_REMOVE = 3101;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_RESET = 3102;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE = 3103;
    // 3151 to 3162 are matched one for one by the emotion block, 3201 to 3212, in the same order.
    // A change to one block usually needs the same change in the other to keep them parallel.
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_TITLE = 3151;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_HAVE_EMPTY = 3152;
    // From here to 3162 the texts come in pairs, with an odd title and its content one higher, as
    // in 3153 and 3154.
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE_CONFIRM_TITLE = 3153;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE_CONFIRM_CONTENT = 3154;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE_FAILURE_ALERT_TITLE = 3155;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE_FAILURE_ALERT_CONTENT = 3156;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE_NOT_HAVE_TARGET_ALERT_TITLE = 3157;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE_NOT_HAVE_TARGET_ALERT_CONTENT = 3158;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_RESET_ALERT_TITLE = 3159;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_RESET_ALERT_CONTENT = 3160;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_DISCARD_ALERT_TITLE = 3161;
    static constexpr std::int32_t SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_DISCARD_ALERT_CONTENT = 3162;
    // Each emotion number is the stamp number plus 50: the favorite title is 3151 and 3201, the
    // last discard text 3162 and 3212. The offset doesn't extend to the stamp texts below 3151,
    // since 3101 + 50 is the stamp title itself.
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_TITLE = 3201;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_HAVE_EMPTY = 3202;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_SAVE_CONFIRM_TITLE = 3203;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_SAVE_CONFIRM_CONTENT = 3204;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_SAVE_FAILURE_ALERT_TITLE = 3205;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_SAVE_FAILURE_ALERT_CONTENT = 3206;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_SAVE_NOT_HAVE_TARGET_ALERT_TITLE = 3207;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_SAVE_NOT_HAVE_TARGET_ALERT_CONTENT = 3208;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_RESET_ALERT_TITLE = 3209;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_RESET_ALERT_CONTENT = 3210;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_DISCARD_ALERT_TITLE = 3211;
    static constexpr std::int32_t SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_DISCARD_ALERT_CONTENT = 3212;
    static constexpr std::int32_t SYSTEM_MENU_MSG_MENU_TIMEOUT = 4001;
};

} // namespace game
