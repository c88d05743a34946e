#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

// Shows the result of smithing as a caption that rises and fades out. The owner must set its position, and call
// UpdateAnimation once a frame.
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

    LegacyUIBlackSmithBuildEffect(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // initially hidden
    void Destroy() { _buildEffect.Destroy(); }

    float risePerSecond = 30;

    void SetPosition(float x, float y); // start position, relative to the parent's upper right corner
    void StartAnimation(BuildEffectType type);
    void Stop();
    bool IsActive() const { return _buildEffect.IsActive(); } // true until the caption has faded out
    void UpdateAnimation();

private:
    LegacyUIRawImage _buildEffect;
    float _buildEffectAnimation = 0; // decreases from buildUpAnimation to 0 during the fade
    engine::Vector2 _rootPosition;
    float _animOffset = 0; // distance that the caption has risen
};

} // namespace game
