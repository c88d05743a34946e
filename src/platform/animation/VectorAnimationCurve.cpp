/*
 * Splits vector keys into one scalar curve per component, with the same key times in each. The
 * last key added sets the duration: keys at 0, 0.5 and 2 give 2.
 */
#include "platform/animation/VectorAnimationCurve.h"

namespace game {

void Vector2AnimationCurve::Add(float time, float x, float y) {
    _x.Add({time, x});
    _y.Add({time, y});
    _duration = time;
}

void Vector2AnimationCurve::Clear() {
    _x.Clear();
    _y.Clear();
    _duration = 0;
}

void Vector3AnimationCurve::Add(float time, float x, float y, float z) {
    _x.Add({time, x});
    _y.Add({time, y});
    _z.Add({time, z});
    _duration = time;
}

void Vector3AnimationCurve::Clear() {
    _x.Clear();
    _y.Clear();
    _z.Clear();
    _duration = 0;
}

} // namespace game
