#pragma once

#include "engine/math/Vector.h"

namespace game {

// A small widget of the battle screen that slides in when it opens. The owner must position it, update it once per
// frame while it is active, and call Destroy().
class LegacyUIBattleSlide {
public:
    virtual ~LegacyUIBattleSlide() = default;

    virtual void Destroy() = 0; // calls DestroyImmediate on the scene objects
    virtual void SetActive(bool active) = 0;
    virtual bool IsActive() const = 0;
    virtual engine::Vector2 GetSize() const = 0;
    void SetPosition(float x, float y);
    void StartOpenAnimation();
    void Update();

protected:
    virtual void Locate(engine::Vector2 position) = 0;
    virtual engine::Vector2 GetAnimOffset() const = 0; // start offset of the animation

private:
    static constexpr float OpenAnimDuration = 0.2f; // seconds

    void Slide();

    engine::Vector2 _rootPosition;
    float _currentTime = OpenAnimDuration;
};

} // namespace game
