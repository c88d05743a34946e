#pragma once

#include "engine/math/Vector.h"

namespace game {

// A small widget of the battle screen that slides to its place when it opens. Whoever made it places it, updates it
// once a frame while it is active, and calls Destroy.
class LegacyUIBattleSlide {
public:
    virtual ~LegacyUIBattleSlide() = default;

    virtual void Destroy() = 0; // at once
    virtual void SetActive(bool active) = 0;
    virtual bool IsActive() const = 0;
    virtual engine::Vector2 GetSize() const = 0;
    void SetPosition(float x, float y);
    void StartOpenAnimation();
    void Update();

protected:
    virtual void Locate(engine::Vector2 position) = 0;
    virtual engine::Vector2 GetAnimOffset() const = 0; // where it comes from, seen from its place

private:
    static constexpr float OpenAnimDuration = 0.2f; // seconds

    void Slide();

    engine::Vector2 _rootPosition;
    float _currentTime = OpenAnimDuration;
};

} // namespace game
