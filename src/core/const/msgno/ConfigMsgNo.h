#pragma once

#include <cstdint>

namespace game {

struct ConfigMsgNo {
    static constexpr std::int32_t CONFIG_MENU_MSG_SIDE_MENU_CAMERA = 1002;
    static constexpr std::int32_t CONFIG_MENU_MSG_SIDE_MENU_DRAW_DETAIL = 1003;
    static constexpr std::int32_t CONFIG_MENU_MSG_SIDE_MENU_SOUND = 1004;
    static constexpr std::int32_t CONFIG_MENU_MSG_SIDE_MENU_SETTING_WIZARD = 1005;
    static constexpr std::int32_t CONFIG_MENU_MSG_SIDE_MENU_EDIT_USER_DIC = 1006;
    static constexpr std::int32_t CONFIG_MENU_MSG_SIDE_MENU_OTHER = 1007;
    static constexpr std::int32_t CONFIG_MENU_MSG_SIDE_MENU_CHAT_LOG = 1008;
    static constexpr std::int32_t CONFIG_MENU_MSG_SIDE_MENU_KEY_BINDINGS = 1009;
    static constexpr std::int32_t CONFIG_MENU_MSG_EXPLANATION_TITLE = 3001;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_LABEL_FIELD_CONTROLS = 4001;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_LABEL_BATTLE_CONTROLS = 4002;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_RESTORE_DEFAULT = 4003;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_RESTORE_DEFAULT_ALERT_TITLE = 4004;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_RESTORE_DEFAULT_ALERT_CONTENT = 4005;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_ALREADY_KEY_ASSIGNED_ALERT_TITLE = 4006;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_ALREADY_KEY_ASSIGNED_ALERT_CONTENT = 4007;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_LABEL_FIELD_CONTROLS_FOR_MENU = 4008;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_KEY_ASSIGNED_ALERT_TITLE = 4009;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_KEY_ASSIGNED_ALERT_CONTENT = 4010;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CHARACTER_MOVE_FORWARD = 4101;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CHARACTER_MOVE_BACKWARD = 4102;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CHARACTER_MOVE_LEFT = 4103;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CHARACTER_MOVE_RIGHT = 4104;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CHARACTER_AUTORUN = 4105;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CHARACTER_WALK = 4106;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CAMERA_MOVE_UP = 4107;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CAMERA_MOVE_DOWN = 4108;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CAMERA_MOVE_LEFT = 4109;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_CAMERA_MOVE_RIGHT = 4110;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_COMMON_ACTION = 4111;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_COMMON_SCREENSHOT = 4112;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_COMMON_START_CHAT_INPUT = 4113;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_MAIN_MENU = 4114;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_STATUS_MENU = 4115;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_ITEM_MENU = 4116;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_WEB_SHOP_MENU = 4117;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_COMMUNITY_MENU = 4118;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_QUEST_MENU = 4119;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_BATTLE_SKILL1 = 4120;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_BATTLE_SKILL2 = 4121;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_BATTLE_SKILL3 = 4122;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_BATTLE_ESCAPE_AND_AUTO = 4123;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_BATTLE_SWITCH_TARGET = 4124;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_BATTLE_SWITCH_TARGET_REVERSE = 4125;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_SKILL_MENU = 4126;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_SYSTEM_MENU = 4127;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_PRESENT_MENU = 4129;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_BLACKSMITH_MENU = 4131;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_PRESENT_BOX_MENU = 4134;
    static constexpr std::int32_t CONFIG_MSG_KEY_BINDINGS_OPEN_RIDE_START = 4138;
};

} // namespace game
