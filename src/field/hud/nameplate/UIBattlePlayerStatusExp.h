#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>

namespace game {

class UIGauge;
class UIWrapImage;
class UIWrapText;
struct ExpTarget;

// Briefly shows the experience gained by one of the player's characters, below its name.
class UIBattlePlayerStatusExp final : public UIBase {
public:
    static constexpr float ShowTime = 2.5f; // seconds

    explicit UIBattlePlayerStatusExp(UICanvas& canvas);

    void setCharacterId(std::int32_t id) { characterId = id; } // 0 for none
    std::int32_t getCharacterId() const { return characterId; }
    void showExp(const ExpTarget& gain);
    void showLevelUp();
    bool isShowExp() const; // true until ShowTime has passed, even if the character isn't visible

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    struct Notice {
        std::shared_ptr<UIWrapImage> image;
        float time; // display duration in seconds
    };

    float GetShownTime() const; // seconds since the display opened

    std::int32_t characterId = 0;
    std::shared_ptr<UIWrapImage> uiImageBase;
    std::shared_ptr<UIWrapText> uiTextLevel;
    std::shared_ptr<UIGauge> uiGauge;
    Notice uiImageNotification, uiImageNotificationShine; // for a level-up
    std::int32_t startBaseExpPercentage = 0, endBaseExpPercentage = 0;
    float showStartTime = -ShowTime;
    bool drawLevelUp = false;
};

} // namespace game
