#pragma once

#include "ui/panel/UIBase.h"

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class UIWrapImage;

// Draws a number with the digit images of the battle screen. Set type and number of digits before instantiation.
class UIImageNumber : public UIBase {
public:
    enum TYPE : std::int32_t {
        HP = 0,
        TIME = 1,              // setText also supports ":" and "-"
        BATTERY_REMAINING = 2, // setText also supports "%"
        BUFF_EFFECTIVE_BY_REAL_MONEY = 3,
        BUFF_EFFECTIVE_BATTLE = 4,
        BUFF_EFFECTIVE_BATTLE_REMAINING_30SECOND = 5,
        BUFF_EFFECTIVE_BATTLE_REMAINING_10SECOND = 6,
        CHAIN = 7,
        CHAIN_SHINE = 8,
        PLAYER_CASTTIME = 9,
        PLAYER_COOLTIME = 10,
        ON_SKILLPANEL_RECOVER = 11,
        PLAYER_SKILLCOST = 12,
        HP_DAMAGE_ON_ENEMY = 13,
        HP_DAMAGE_ON_PC = 14,
        HP_RECOVERY = 15,
        PLAYER_RECOVERY = 16,
        CUTTED_DAMAGE_RATE_BY_CHAIN = 17,
        CUTTED_DAMAGE_RATE_BY_CHAIN_SHINE = 18,
    };

    using UIBase::UIBase;

    void setType(TYPE newType);
    void setDigitMax(std::int32_t digits) { digitMax = digits; }
    std::int32_t getDigitMax() const { return digitMax; }
    void setMaxNumber(std::int32_t most) { numberMax = most; } // limits numbers to the range from -most to most
    void setNumber(std::int32_t newNumber);
    std::int32_t getNumber() const { return number; }
    void setText(std::string_view newText); // the text can contain digits, and the symbols of the type
    void setDrawLeftSideZero(bool leftSideZero, bool keepCenter);
    void setDrawZoom(float zoom);      // has no effect on the four types that show hit points
    std::int32_t getTotalSize() const; // width of the area for the digits

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    struct Style {
        std::int32_t row, width, height, offset; // region in the texture, and distance between digits
        bool isSimple;                           // whether a single NUMBER image shows all digits
        char marks[2];                           // symbols that follow the 9 in the texture
    };
    static const Style styles[];

    const Style& getStyle() const { return styles[type]; }
    void draw();
    void drawSimple();
    void showDigits();
    std::int32_t getCell(std::size_t digit) const; // index of the digit's cell in the texture, or -1
    std::int32_t getNotZeroHeadDigit() const;
    std::int32_t zoomed(std::int32_t length) const {
        return static_cast<std::int32_t>(drawZoom * static_cast<float>(length));
    }

    std::int32_t digitMax = 0;
    bool leftSideZeroFlag = true;
    bool keepCenterFlag = false;
    std::int32_t number = 0;
    std::int32_t numberMax = -1; // -1: unlimited
    std::string text;
    std::vector<std::shared_ptr<UIWrapImage>> uiImageMaterial; // one per digit, from right to left
    std::shared_ptr<UIWrapImage> simpleImage;
    float drawZoom = 1;
    TYPE type = HP;
};

} // namespace game
