/*
 * Keeps keys sorted by time and evaluates the cubic between the two around the requested time.
 */
#include "engine/animation/AnimationCurve.h"

#include <algorithm>

namespace engine {
namespace {

bool IsBeforeKey(float time, const CurveKey& key) { return time < key.time; }

} // namespace

void AnimationCurve::Add(const CurveKey& key) {
    _keys.insert(std::upper_bound(_keys.begin(), _keys.end(), key.time, IsBeforeKey), key);
}

float AnimationCurve::Evaluate(float time) const {
    if (_keys.empty())
        return 0;
    // Finds the first key after `time`. Of several keys at exactly this time, the one added last
    // counts, and the span below is always positive.
    const auto next = std::upper_bound(_keys.begin(), _keys.end(), time, IsBeforeKey);
    if (next == _keys.begin())
        return next->value;
    const CurveKey& a = next[-1];
    if (next == _keys.end())
        return a.value;
    const CurveKey& b = *next;
    const float span = b.time - a.time;
    const float s = (time - a.time) / span, s2 = s * s, s3 = s2 * s;
    return a.value + (b.value - a.value) * (3 * s2 - 2 * s3) +
           span * (a.outTangent * (s3 - 2 * s2 + s) + b.inTangent * (s3 - s2));
}

} // namespace engine
