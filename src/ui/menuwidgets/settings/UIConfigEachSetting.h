#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// The data of a setting in a menu: its name, options, current value and description.
class UIConfigEachSetting {
public:
    enum CONFIG_TAG_LIST : std::int32_t {
        CAMERA_CONTROL_DRAG = 0,
        CAMERA_CONTROL = 1,
        CAMERA_DISTANCE = 2,
        CAMERA_REVERSAL_X_AXIS = 3,
        CAMERA_REVERSAL_Y_AXIS = 4,
        CAMERA_TRACE = 5,
        CAMERA_TRACE_SPEED = 6,
        CAMERA_ROTATION_SPEED = 7,
        CAMERA_AREA = 8,
        CAMERA_INVERT_MOVE_AND_CAMERA = 9,
        CAMERA_SPLIT_MOVE_AND_CAMERA = 10,
        CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT = 11,
        CAMERA_BATTLE_CAMERA_TYPE = 12,
        DRAW_DETAIL_SCREEN_ORIENTATION = 13,
        DRAW_DETAIL_SHADOW = 14,
        DRAW_DETAIL_BLOOM = 15,
        DRAW_DETAIL_EFFECT_VISIBLE = 16,
        DRAW_DETAIL_MAP_VISIBLE = 17,
        DRAW_DETAIL_DOF = 18,
        DRAW_DETAIL_ANTI_ALIASING = 19,
        DRAW_DETAIL_MINIMAP_VISIBLE = 20,
        DRAW_DETAIL_MINIMAP_SIZE = 21,
        DRAW_DETAIL_MINIMAP_PLAYER_POS_VISIBLE = 22,
        DRAW_DETAIL_DRAW_LIMIT = 23,
        DRAW_DETAIL_TOUCH_EFFECT = 24,
        DRAW_DETAIL_PERSON_NUM = 25,
        DRAW_DETAIL_ENEMY_NUM = 26,
        DRAW_DETAIL_NPC_NUM = 27,
        DRAW_DETAIL_FOOT_STEP = 28,
        DRAW_DETAIL_DISPLAYNAME = 29,
        MAX = 30,
    };
    // MOVE: the setting has no value, because no setSettingType… function has been called.
    enum SETTING_TYPE : std::int32_t { MOVE = 0, VALUE_NUMBER = 1, VALUE_TEXT = 2 };

    UIConfigEachSetting(CONFIG_TAG_LIST settingTag, std::string settingName)
        : tag(settingTag), name(std::move(settingName)) {}

    // Defines a numeric setting with values from 0 to max - 1. The texts are labels for the lowest and the highest
    // value.
    void setSettingTypeNumber(std::int32_t max, std::string min, std::string maxText);
    void setSettingTypeText(std::vector<std::string> texts); // defines the options
    CONFIG_TAG_LIST getTag() const { return tag; }
    const std::string& getName() const { return name; }
    SETTING_TYPE getSettingType() const { return settingType; }
    bool isMoveType() const { return settingType == MOVE; }
    std::int32_t getValueMax() const { return valueMax; } // number of possible values
    const std::string& getTextMin() const { return textMin; }
    const std::string& getTextMax() const { return textMax; }
    const std::string& getValueTextArray(std::int32_t index) const { return valueTextArray.at(index); }

    void setInt(std::int32_t value) { currentValue = value; }
    std::int32_t getInt() const { return currentValue; }
    void setBool(bool value) { currentValue = value; }
    bool getBool() const { return currentValue != 0; }
    void pushedPopupMenu(std::int32_t index); // called when the player selects a value
    std::string getCurrentValueText() const;

    void setExplanation(std::string text) { explanationTexts = {std::move(text)}; }
    // Sets one text for each value.
    void setExplanationArray(std::vector<std::string> texts) { explanationTexts = std::move(texts); }
    const std::string& getExplanationText() const;
    void setShowControlAreaFlag(bool show) { showControlAreaViewFlag = show; } // preview the touch control areas
    bool getShowControlAreaFlag() const { return showControlAreaViewFlag; }

private:
    CONFIG_TAG_LIST tag;
    std::string name;
    SETTING_TYPE settingType = MOVE;
    std::int32_t valueMax = 0, currentValue = 0;
    std::string textMin, textMax;
    std::vector<std::string> valueTextArray, explanationTexts;
    bool showControlAreaViewFlag = false;
};

} // namespace game
