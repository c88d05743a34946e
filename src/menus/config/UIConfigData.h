/*
 * Holds one setting in a form that menus can display without knowing where it is stored. The tag
 * identifies the setting, the type decides whether currentValue is a number or an index into the
 * option texts, and the two getters turn that value into text. Editors change currentValue
 * directly; nothing here writes it back to the player's configuration, so that is left to the user
 * of the data.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A setting as shown and edited in menus: a list of options, or a number with a slider.
struct UIConfigData {
    // The settings offered by the menu.
    enum class ConfigTag {
        // The numbers are explicit and have gaps: 48, 52, 66 and 73 belong to no setting. Add new
        // settings with a number of their own instead of relying on the order.
        BASE_SOFTWARE_KEYBOARD = 4,
        BASE_MOVE_WALK_PAD_THRESHOLD = 5,
        CAMERA_CONTROL_HAND = 6,
        CAMERA_CONTROL_DRAG = 7,
        CAMERA_DISTANCE = 8,
        CAMERA_REVERSAL_X_AXIS = 9,
        CAMERA_REVERSAL_Y_AXIS = 10,
        CAMERA_TRACE = 11,
        CAMERA_TRACE_SPEED = 12,
        CAMERA_TRACE_ANGLE = 13,
        CAMERA_ROTATION_SPEED = 14,
        CAMERA_AREA = 15,
        CAMERA_INVERT_MOVE_AND_CAMERA = 16,
        CAMERA_SPLIT_MOVE_AND_CAMERA = 17,
        CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT = 18,
        CAMERA_BATTLE_CAMERA_TYPE = 19,
        CAMERA_BATTLE_CAMERA_SHAKE = 20,
        DRAW_DETAIL_SCREEN_ORIENTATION = 21,
        DRAW_DETAIL_SHADOW = 22,
        DRAW_DETAIL_BLOOM = 23,
        DRAW_DETAIL_EFFECT_VISIBLE = 24,
        DRAW_DETAIL_BATTLE_EFFECT_VISIBLE = 25,
        DRAW_DETAIL_EMOTION_EFFECT_VISIBLE = 26,
        DRAW_DETAIL_MAP_VISIBLE = 27,
        DRAW_DETAIL_DOF = 28,
        DRAW_DETAIL_ANTI_ALIASING = 29,
        DRAW_DETAIL_MINIMAP_VISIBLE = 30,
        DRAW_DETAIL_MINIMAP_SIZE = 31,
        DRAW_DETAIL_MINIMAP_PLAYER_POS_VISIBLE = 32,
        DRAW_DETAIL_DRAW_LIMIT = 33,
        DRAW_DETAIL_TOUCH_EFFECT = 34,
        DRAW_DETAIL_PERSON_NUM = 35,
        DRAW_DETAIL_ENEMY_NUM = 36,
        DRAW_DETAIL_NPC_NUM = 37,
        DRAW_DETAIL_FOOT_STEP = 38,
        DRAW_DETAIL_DISPLAYNAME = 39,
        DRAW_DETAIL_VISIBLE_HEAD_AVATAR = 40,
        DRAW_DETAIL_SCREEN_RESOLUTION = 41,
        DRAW_DETAIL_VISIBLE_WEAPON_AVATAR = 42,
        DRAW_DETAIL_VISIBLE_MOTION_WEAPON = 43,
        DRAW_DETAIL_VISIBLE_MOTION_ACCESSORY = 44,
        DRAW_DETAIL_VISIBLE_MOTION_HEAD = 45,
        DRAW_DETAIL_VISIBLE_SHOP_ICON = 46,
        DRAW_DETAIL_VISIBLE_PARTNER_TALK = 47,
        DRAW_DETAIL_BATTLE_TARGET_CHANGE_BUTTON_POSITION = 49,
        DRAW_DETAIL_BATTLE_EFFECT_VISIBLE_FOR_PARTY = 50,
        DRAW_DETAIL_BATTLE_EFFECT_VISIBLE_FOR_ENEMY = 51,
        DRAW_DETAIL_VISIBLE_TROPHY = 53,
        // The prefix of a name doesn't tell in which list a setting appears: this one is created
        // with the drawing settings, and CHAT_LOG_WINDOW_ALPHA_COLOR with the miscellaneous ones.
        BASE_LANGUAGE = 54,
        SOUND_BGM = 55,
        SOUND_SE = 56,
        SOUND_VOICE = 57,
        SOUND_AMBIENT = 58,
        SOUND_VOICE_DOWNLOAD = 59,
        CHAT_FILTER_SAY = 60,
        CHAT_FILTER_GUILD = 61,
        CHAT_FILTER_PARTY = 62,
        CHAT_FILTER_SYSTEM = 63,
        CHAT_FILTER_QUEST = 64,
        CHAT_FILTER_MISSION = 65,
        CHAT_FILTER_BATTLE = 67,
        CHAT_FILTER_LIKE = 68,
        CHAT_FILTER_JOB_CHANGE = 69,
        CHAT_FILTER_JOB_LEVEL_UP = 70,
        CHAT_FILTER_ITEM = 71,
        CHAT_FILTER_MONEY = 72,
        CHAT_FILTER_SCREEN_SHOT = 74,
        CHAT_LOG_WINDOW_ALPHA_COLOR = 75,
        // The twelve battle log tags must stay consecutive, grouped by event and within that in
        // the order self, party, enemy. UIConfigItemDataList computes them as 76 + event * 3 +
        // group, so healing of the party is 76 + 1 * 3 + 1 = 80.
        BATTLE_LOG_FILTER_DAMAGE_TAKEN_SELF = 76,
        BATTLE_LOG_FILTER_DAMAGE_TAKEN_PARTY = 77,
        BATTLE_LOG_FILTER_DAMAGE_TAKEN_ENEMY = 78,
        BATTLE_LOG_FILTER_HEAL_TAKEN_SELF = 79,
        BATTLE_LOG_FILTER_HEAL_TAKEN_PARTY = 80,
        BATTLE_LOG_FILTER_HEAL_TAKEN_ENEMY = 81,
        BATTLE_LOG_FILTER_BUFF_TAKEN_SELF = 82,
        BATTLE_LOG_FILTER_BUFF_TAKEN_PARTY = 83,
        BATTLE_LOG_FILTER_BUFF_TAKEN_ENEMY = 84,
        BATTLE_LOG_FILTER_DEBUFF_TAKEN_SELF = 85,
        BATTLE_LOG_FILTER_DEBUFF_TAKEN_PARTY = 86,
        BATTLE_LOG_FILTER_DEBUFF_TAKEN_ENEMY = 87,
        ASSISTANT_ONOFF = 88,
        DUEL_ACCEPT_ONOFF = 89,
        NPCPC_ONOFF = 90,
        AUTORUN_CONTROL_ONOFF = 91,
    };
    enum class ConfigType { Button = 0, Slider = 1 };

    // The default is 0, which isn't the number of any setting, as they start at 4.
    ConfigTag tag{};
    ConfigType configType = ConfigType::Button;
    std::string title;
    std::string explanation; // a single line
    std::string detailExplanation;
    std::vector<std::string> detailExplanationArray; // replaces the explanation if each option has its own
    // The getters use it as an index without a check. For a list of options it must therefore be
    // from 0 to the number of options minus 1.
    std::int32_t currentValue = 0;                   // the number, or the index of the option
    std::int32_t valueMin = 0, valueMax = 0;         // range of a slider
    // One text for each option, in index order. It stays empty for a slider, whose text is the
    // number itself.
    std::vector<std::string> valueTextArray;

    // If options have their own explanations, the array needs an entry for every possible value,
    // and the result changes with currentValue. The returned reference is valid only while this
    // object exists and its strings aren't changed.
    const std::string& GetDetailExplanation() const {
        return detailExplanationArray.empty() ? detailExplanation
                                              : detailExplanationArray[static_cast<std::size_t>(currentValue)];
    }
    // A slider at 7 gives "7", whereas a list at 1 gives its second text. The type is checked
    // first because a slider has no texts to index.
    std::string GetValueText() const {
        return configType == ConfigType::Slider ? std::to_string(currentValue)
                                                : valueTextArray[static_cast<std::size_t>(currentValue)];
    }
};

} // namespace game
