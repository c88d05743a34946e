#pragma once

#include <vector>

namespace engine {

struct CurveKey {
    float time = 0, value = 0;
    float inTangent = 0, outTangent = 0; // slope before and after the key
};

// An animation curve: cubic Hermite interpolation between keys, constant before the first and after the last one.
class AnimationCurve {
public:
    void Add(const CurveKey& key); // keys with the same time keep the order in which they were added
    void Clear() { _keys.clear(); }
    float Evaluate(float time) const; // 0 if there are no keys

private:
    std::vector<CurveKey> _keys;
};

} // namespace engine
