#pragma once

#include "data/rules/casino/CasinoUtility.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"
#include "ui/widgets/LegacyUIObjectBase.h"

#include <array>
#include <cstdint>
#include <vector>

namespace game {

class CasinoBetChipResourceCache;
class CustomText;
struct FieldContext;

// Shows the bet as chips with the same total value, and as a number below them. After the game, the chips slide to the
// winner.
class LegacyUIBlackjackChipPlace {
public:
    enum class AnimationType { Win, Push, Lose };

    LegacyUIBlackjackChipPlace(const FieldContext& context, const CasinoBetChipResourceCache& resource);
    ~LegacyUIBlackjackChipPlace();
    LegacyUIBlackjackChipPlace(const LegacyUIBlackjackChipPlace&) = delete;

    std::int32_t GetBetMedalCost() const { return _betChipCost; }
    void SetBetMedalCost(std::int32_t medals); // also moves the chips back to the betting area

    void StartAnimation(AnimationType type);
    void UpdateAnimation(); // call once per frame
    bool GetIsAnimation() const { return _isAnimation; }
    void LocateObjects(); // call it when the screen is resized

private:
    void RefleshBetChip();
    void AddChip(CasinoChipType type, engine::Vector3 offset);

    const CasinoBetChipResourceCache& _resource;
    std::int32_t _betChipCost = 0;
    engine::Ref<engine::SceneObject> _rootObject;
    // The chips of each CasinoChipType, from the bottom up.
    std::array<std::vector<engine::Ref<engine::SceneObject>>, 4> _betPool;

    LegacyUIObjectBase _numberBox;
    engine::Ref<CustomText> _uiBetText;

    AnimationType _animationType{};
    bool _isAnimation = false;
    float _animationTimeCount = 0; // seconds
};

} // namespace game
