/*
 * Eases a widget from a shifted start to its root position, recomputing the place from the elapsed
 * time whenever either changes.
 */
#include "battle/ui/LegacyUIBattleSlide.h"

#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"

#include <algorithm>

namespace game {

void LegacyUIBattleSlide::SetPosition(float x, float y) {
    _rootPosition = {x, y};
    Slide();
}

void LegacyUIBattleSlide::StartOpenAnimation() {
    _currentTime = 0;
    Slide();
    SetActive(true);
}

void LegacyUIBattleSlide::Update() {
    if (_currentTime >= OpenAnimDuration)
        return;
    _currentTime += engine::Time::GetDelta();
    Slide();
}

void LegacyUIBattleSlide::Slide() {
    // The min absorbs the last frame's overshoot: 0.25 / 0.2 becomes 1, so no offset remains.
    const float way = EaseHelper::QuadEaseOut(std::min(_currentTime / OpenAnimDuration, 1.f));
    Locate(_rootPosition + GetAnimOffset() * (1 - way));
}

} // namespace game
