#pragma once

#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <memory>

namespace game {

class UIWrapImage;
enum class ElementalType;

// Which element beats which: fire, water, earth and wind in a circle, with the target's on top.
class UIBattleElementCompass final : public UIBase {
public:
    using UIBase::UIBase;

    void SetTarget(ElementalType element);
    void ShowUsed(ElementalType element); // the player uses a skill of that element
    void SetBlink(float alpha);           // of the mark on the target's

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    static constexpr std::int32_t ElementMax = 4;

    std::array<std::shared_ptr<UIWrapImage>, ElementMax> uiElementHints, uiElementHintArrows;
    std::shared_ptr<UIWrapImage> uiEnemyElement, uiElementPlayerUse;
    std::int32_t _target = -1; // of the four; -1 for another element
};

} // namespace game
