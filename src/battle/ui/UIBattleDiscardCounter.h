#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>

namespace game {

class BattleResource;
class UIWrapEffect;
class UIWrapImage;
class UIWrapText;

// Counts the skills used since the last shuffle, at the bottom of the screen. Each used skill flies to the counter.
class UIBattleDiscardCounter final : public UIBase {
public:
    UIBattleDiscardCounter(UICanvas& canvas, const BattleResource& battleResource);

    void SetNumber(std::int32_t number);
    void StartDiscard(std::int32_t startX, std::int32_t startY);
    void StartReset();

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    static constexpr float FlightTime = 0.5f; // seconds

    void locateObjects();

    const BattleResource& _battleResource;
    std::shared_ptr<UIWrapEffect> Effect_Discard, Effect_ResetDiscard;
    std::shared_ptr<UIWrapImage> uiDiscardIcon;
    std::shared_ptr<UIWrapText> uiDiscardText;
    std::int32_t _startX = 0, _startY = 0;
    float discardEffectTime = FlightTime;
};

} // namespace game
