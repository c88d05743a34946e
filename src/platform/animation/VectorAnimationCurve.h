#pragma once

#include "engine/animation/AnimationCurve.h"
#include "engine/math/Vector.h"

namespace game {

// An animation curve that eases in and out at each key. Add keys in chronological order.

class Vector2AnimationCurve {
public:
    void Add(float time, float x, float y);
    engine::Vector2 Evaluate(float time) const { return {_x.Evaluate(time), _y.Evaluate(time)}; }
    void Clear();
    float GetDuration() const { return _duration; }

private:
    engine::AnimationCurve _x, _y;
    float _duration = 0;
};

class Vector3AnimationCurve {
public:
    void Add(float time, float x, float y, float z);
    engine::Vector3 Evaluate(float time) const { return {_x.Evaluate(time), _y.Evaluate(time), _z.Evaluate(time)}; }
    void Clear();
    float GetDuration() const { return _duration; }

private:
    engine::AnimationCurve _x, _y, _z;
    float _duration = 0;
};

} // namespace game
