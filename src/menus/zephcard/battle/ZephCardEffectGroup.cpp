/*
 * Shows effects for a set time and moves them along curved paths. A derived class calls Start and
 * then Add for each effect. PostUpdate moves them every frame, and removes them together when the
 * time is up.
 */
#include "menus/zephcard/battle/ZephCardEffectGroup.h"

#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"
#include "engine/scene/Template.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapEffect.h"

#include <algorithm>

namespace game {

ZephCardEffectGroup::~ZephCardEffectGroup() { Clear(); }

void ZephCardEffectGroup::Start(float seconds) {
    Clear();
    _duration = _timeLeft = seconds;
}

void ZephCardEffectGroup::Add(EffectType type, engine::Vector2 start, engine::Vector2 end) {
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(_effectResource.GetResource(type));
    if (!prefab)
        return;
    const auto effect = std::make_shared<UIWrapEffect>(_uiCanvas);
    effect->setPrefab(prefab);
    _flights.push_back({UIGlobal::uiManager->instantiateAndAdd(effect), start, end});
    // Places the effect before its first frame. Locate divides by _duration, so Start must have
    // set a positive time.
    Locate();
}

void ZephCardEffectGroup::PostUpdate() {
    if (!IsAnimation())
        return;
    _timeLeft -= engine::Time::GetDelta();
    if (IsAnimation())
        Locate();
    else
        Clear();
}

void ZephCardEffectGroup::Locate() const {
    const float t = std::clamp(1 - _timeLeft / _duration, 0.f, 1.f);
    for (const auto& [effect, start, end] : _flights) {
        // The different easing bends the path: halfway in time, a flight from (0, 0) to (100, 80)
        // is at x = 87.5 and y = 10.
        const float x = start.x + (end.x - start.x) * EaseHelper::CubicEaseOut(t),
                    y = start.y + (end.y - start.y) * EaseHelper::CubicEaseIn(t);
        effect->setPosition(_uiCanvas.getWidth() / 2 + static_cast<std::int32_t>(x),
                            _uiCanvas.getHeight() / 2 + static_cast<std::int32_t>(y));
    }
}

void ZephCardEffectGroup::Clear() {
    for (const Flight& flight : _flights)
        flight.effect->setDestroyImmediately();
    _flights.clear();
}

} // namespace game
