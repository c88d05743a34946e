#pragma once

#include "ui/widgets/animation/LegacyUIAnimationGroup.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <memory>

namespace game {

class UICanvas;
class UIWrapEffect;
struct ZephCardBattleContext;

// Shows the winner of a match, until the player touches it or a few seconds have passed.
class LegacyUIZephCardBattleResultEffect {
public:
    enum class Type { Win = 0, Lose = 1 };

    LegacyUIZephCardBattleResultEffect(const ZephCardBattleContext& context, Type type);
    ~LegacyUIZephCardBattleResultEffect();

    void LocateObject();
    void Update();
    bool GetIsAnimation() const { return _animations.IsPlay(); }

private:
    void Appear();
    void Wait();
    void Leave();
    void SetScale(float x, float y);

    const UICanvas& _uiCanvas;
    LegacyUIRawImageButton _button; // receives the touches
    LegacyUIRawImage _resultImage;
    std::shared_ptr<UIWrapEffect> _effect;
    LegacyUIAnimationGroup _animations;
};

} // namespace game
