#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>

namespace game {

class BattleChainStatus;
class Character;
class UIImageNumber;
class UIWrapImage;
class UIWrapText;

// Shows the chain of the player's character: its count, its effect, and the remaining time for the next attack.
class UIBattleChain final : public UIBase {
public:
    static constexpr std::int32_t WIDTH = 328, HEIGHT = 40;

    explicit UIBattleChain(UICanvas& canvas);

    // Sets the character whose chain is shown. Hides this widget if the character has no chain.
    void SetTargetChainStatus(const std::shared_ptr<Character>& character);
    void SetChainCountAndStart(const BattleChainStatus& targetChain); // call when the chain changes or restarts

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setAnimationOffsetPosition(std::int32_t offsetX, std::int32_t offsetY) override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    static constexpr std::int32_t LimitTimeGaugeSize = 304;

    const BattleChainStatus* GetTargetStatus() const;
    void SetChainCount(const BattleChainStatus& targetChain);
    void UpdateLimitTimeGauge(const BattleChainStatus& targetChain);

    std::shared_ptr<Character> _target;
    std::shared_ptr<UIWrapImage> _uiImageBG, _uiLimitTimeGauge, _uiImageChain;
    std::shared_ptr<UIImageNumber> _uiImageNumberChain;
    std::shared_ptr<UIImageNumber> _uiImageNumberChainShine; // flashes with each change
    std::shared_ptr<UIWrapText> _uiTextChainExplanation;
    float _limitTimeMax = 0; // duration of the full gauge, in seconds
};

} // namespace game
