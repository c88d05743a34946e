#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

// The word that rises and fades when the smith is done: how it went. Its owner places it, and calls UpdateAnimation
// once a frame.
class LegacyUIBlackSmithBuildEffect final {
public:
    enum class BuildEffectType : std::int32_t {
        LimitBreakSuccess = 0,
        BuildupSuccess = 1,
        BuildupGreatSuccess = 2,
        EquipCoreSlotExpandSuccess = 3,
        EquipCoreSlotExpandFailed = 4,
        EquipCoreSlotLevelupSuccess = 5,
        EquipCoreSlotLevelupFailed = 6,
        EquipAwakenSuccess = 7,
        EquipDerivationSuccess = 8,
        PartnerBuildupSuccess = 9,
    };

    LegacyUIBlackSmithBuildEffect(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // hidden
    void Destroy() { _buildEffect.Destroy(); }

    float risePerSecond = 30;

    void SetPosition(float x, float y); // where it begins, from the parent's upper right corner
    void StartAnimation(BuildEffectType type);
    void Stop();
    bool IsActive() const { return _buildEffect.IsActive(); } // until it has faded
    void UpdateAnimation();

private:
    LegacyUIRawImage _buildEffect;
    float _buildEffectAnimation = 0; // what is left of it
    engine::Vector2 _rootPosition;
    float _animOffset = 0; // how far it has risen
};

} // namespace game
