/*
 * Keeps object state such as layer and scale but inherits the base class's playback, whose
 * IsFinished returns true, so callbacks and auto-destroy run from the first update.
 */
#pragma once

#include "platform/effect/IEffect.h"

namespace game {

// Null object: an effect that shows nothing.
class NullEffect : public IEffect {
public:
    bool IsReady() const override { return true; }
    void SetEnabled(bool enabled) override { Component::SetEnabled(enabled); }
    bool IsEnabled() const override { return Component::IsEnabled(); }
    void SetActive(bool active) override;
    bool IsActive() const override;
    void SetLayer(std::int32_t layer) override;
    void SetScale(engine::Vector3 scale) override;
};

} // namespace game
