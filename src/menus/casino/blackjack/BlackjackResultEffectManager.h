#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"
#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class CasinoUIResourceCache;
class IResource;
class NumberRawImage;
class UIWrapEffect;
struct FieldContext;

// Shows the result in large letters with the medals won or lost, until the player taps or a timeout expires.
class BlackjackResultEffectManager {
public:
    enum class AnimationType { Win, Lose, Push };

    explicit BlackjackResultEffectManager(const FieldContext& context); // starts loading its effects
    ~BlackjackResultEffectManager();
    BlackjackResultEffectManager(const BlackjackResultEffectManager&) = delete;

    bool IsLoadEnd() const;
    void LoadEnd(const CasinoUIResourceCache& resources); // call it after IsLoadEnd, and before StartAnimation
    void StartAnimation(AnimationType type, std::int32_t medals);
    void Update(); // call once per frame
    bool GetIsAnimation() const { return _step != Step::None; }
    void LocateObject(); // call it when the screen is resized

private:
    enum class Step { None, In, Wait, Out };

    void ShowMedals(AnimationType type, std::int32_t medals);
    void StartEffect(AnimationType type);
    void SetStep(Step step);
    void SetScale(engine::Vector2 banner, engine::Vector2 effect);

    const FieldContext& _context;
    LegacyUIObjectBase _animationObject;
    LegacyUIRawImageButton _button; // accepts taps on most of the screen
    std::optional<LegacyUIRawImage> _resultImage, _signImage;
    engine::Ref<NumberRawImage> _rewardImage;
    std::array<std::shared_ptr<IResource>, 3> _effectRes; // indexed by AnimationType
    std::shared_ptr<UIWrapEffect> _effectObject;
    Step _step = Step::None;
    float _animationTimeCount = 0; // seconds in this step
};

} // namespace game
