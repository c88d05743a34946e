#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>

namespace game {

class UIGauge;
class UIWrapImage;
class UIWrapText;
struct ExpTarget;

// Shows for a moment below the name of one of the player's characters how its experience grows.
class UIBattlePlayerStatusExp final : public UIBase {
public:
    static constexpr float ShowTime = 2.5f; // seconds

    explicit UIBattlePlayerStatusExp(UICanvas& canvas);

    void setCharacterId(std::int32_t id) { characterId = id; } // 0 for nobody
    std::int32_t getCharacterId() const { return characterId; }
    void showExp(const ExpTarget& gain);
    void showLevelUp();
    bool isShowExp() const; // also while its character isn't seen

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    struct Notice {
        std::shared_ptr<UIWrapImage> image;
        float time; // seconds that it stays
    };

    float GetShownTime() const; // since the last start

    std::int32_t characterId = 0;
    std::shared_ptr<UIWrapImage> uiImageBase;
    std::shared_ptr<UIWrapText> uiTextLevel;
    std::shared_ptr<UIGauge> uiGauge;
    Notice uiImageNotification, uiImageNotificationShine; // of a new level
    std::int32_t startBaseExpPercentage = 0, endBaseExpPercentage = 0;
    float showStartTime = -ShowTime;
    bool drawLevelUp = false;
};

} // namespace game
