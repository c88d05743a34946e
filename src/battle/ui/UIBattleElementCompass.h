#pragma once

#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <memory>

namespace game {

class UIWrapImage;
enum class ElementalType;

// Shows which element beats which: a circle of fire, water, earth and wind, with the target's element on top.
class UIBattleElementCompass final : public UIBase {
public:
    using UIBase::UIBase;

    void SetTarget(ElementalType element);
    void ShowUsed(ElementalType element); // marks the element of a skill that the player uses
    void SetBlink(float alpha);           // transparency of the marker on the target's element

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    static constexpr std::int32_t ElementMax = 4;

    std::array<std::shared_ptr<UIWrapImage>, ElementMax> uiElementHints, uiElementHintArrows;
    std::shared_ptr<UIWrapImage> uiEnemyElement, uiElementPlayerUse;
    std::int32_t _target = -1; // index of the target's element; -1 if it isn't in the circle
};

} // namespace game
