#pragma once

#include "ui/panel/UIBase.h"

#include <memory>

namespace game {

class UIWrapImage;

// A bar that shows a percentage, such as hit points, experience or download progress. A change is visible immediately,
// and a second layer follows within a second. Set the type and size before instantiation.
class UIGauge : public UIBase {
public:
    enum GAUGE_TYPE : std::int32_t {
        FIELD_HP = 0, // the owner sets the images, as for ACTION_TIME
        HP_ONHEAD = 1,
        HP_ONHEAD_ENEMY = 2,
        OPC_HP = 3,
        ACTION_TIME = 4,
        LOADING = 5,
        BASE_EXP_ON_STATUS = 6,
    };

    explicit UIGauge(UICanvas& canvas);

    void setGaugeType(GAUGE_TYPE type);
    void setPercentage(std::int32_t value);
    void setPercentageImmediately(std::int32_t value);
    std::int32_t getPercentage() const { return percentage; } // animated: moves gradually to the value last set
    void setFrontColor(engine::Color newColor);
    void setImagePamameters(); // call this after changing the public members

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

    std::shared_ptr<UIWrapImage> uiGaugeBack, uiGaugeTakenDamage, uiGaugeFront, uiGaugeFrontFrame;
    bool showGaugeBackFlag = true, showTakenDamageFlag = true, showGaugeFrontFrameFlag = true;
    std::int32_t aimPercentage = 100, percentage = 100;
    bool vibrationWhenGetDamageFlag = false;
    bool showLostHPFlag = true;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    void setOnHeadImages(std::int32_t left);
    void setBar(UIWrapImage& bar, std::int32_t value, std::int32_t uvY);
    void locateObjects(std::int32_t middleX, std::int32_t middleY);
    void locateBar(UIWrapImage& bar, std::int32_t middleX, std::int32_t middleY) const;

    struct {
        // The region of the bar in the texture. That of the second layer only differs in its y position, damageY.
        std::int32_t x = 0, y = 0, damageY = 0, width = 0, height = 0;
        std::int32_t left = 0, right = 0; // widths of the borders
    } gauge;
    std::int32_t gaugeWidthOffset = 0; // distance from the ends of the gauge to its bars
    std::int32_t startAimPercentage = 100;
    float aimTime = 0; // seconds since the second layer began to change
    bool needResetPositionFlag = false;
    GAUGE_TYPE gaugeType = FIELD_HP;
};

} // namespace game
