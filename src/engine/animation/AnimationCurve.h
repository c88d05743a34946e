#pragma once

#include <vector>

namespace engine {

struct CurveKey {
    float time = 0, value = 0;
    float inTangent = 0, outTangent = 0; // the slope before and after the key
};

// A number that changes over time: a smooth cubic from key to key, resting before the first and after the last.
class AnimationCurve {
public:
    void Add(const CurveKey& key); // keys of the same time keep the order in which they came
    void Clear() { _keys.clear(); }
    float Evaluate(float time) const; // 0 without keys

private:
    std::vector<CurveKey> _keys;
};

} // namespace engine
