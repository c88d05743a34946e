#pragma once

namespace game {

// IDs of the easing curves, for data files and scripts.
enum class EaseType {
    Linear = 0,
    QuadEaseIn = 1,
    QuadEaseOut = 2,
    QuadEaseInOut = 3,
    CubicEaseIn = 4,
    CubicEaseOut = 5,
    CubicEaseInOut = 6,
    QuartEaseIn = 7,
    QuartEaseOut = 8,
    QuartEaseInOut = 9,
    QuintEaseIn = 10,
    QuintEaseOut = 11,
    QuintEaseInOut = 12,
    SineEaseIn = 13,
    SineEaseOut = 14,
    SineEaseInOut = 15,
    ExpoEaseIn = 16,
    ExpoEaseOut = 17,
    ExpoEaseInOut = 18,
    CircEaseIn = 19,
    CircEaseOut = 20,
    CircEaseInOut = 21,
    ElasticEaseIn = 22,
    ElasticEaseOut = 23,
    ElasticEaseInOut = 24,
    BackEaseIn = 25,
    BackEaseOut = 26,
    BackEaseInOut = 27,
    BounceEaseIn = 28,
    BounceEaseOut = 29,
    BounceEaseInOut = 30,
};

using EasingFunction = float (*)(float);

// Penner's easing curves: from 0 at time 0 to 1 at time 1. Time isn't clamped; elastic and back curves overshoot.
class EaseHelper {
public:
    static float Linear(float t);
    static float QuadEaseIn(float t);
    static float QuadEaseOut(float t);
    static float QuadEaseInOut(float t);
    static float CubicEaseIn(float t);
    static float CubicEaseOut(float t);
    static float CubicEaseInOut(float t);
    static float QuartEaseIn(float t);
    static float QuartEaseOut(float t);
    static float QuartEaseInOut(float t);
    static float QuintEaseIn(float t);
    static float QuintEaseOut(float t);
    static float QuintEaseInOut(float t);
    static float SineEaseIn(float t);
    static float SineEaseOut(float t);
    static float SineEaseInOut(float t);
    static float ExpoEaseIn(float t);
    static float ExpoEaseOut(float t);
    static float ExpoEaseInOut(float t);
    static float CircEaseIn(float t);
    static float CircEaseOut(float t);
    static float CircEaseInOut(float t);
    static float ElasticEaseIn(float t);
    static float ElasticEaseOut(float t);
    static float ElasticEaseInOut(float t);
    static float BackEaseIn(float t);
    static float BackEaseOut(float t);
    static float BackEaseInOut(float t);
    static float BounceEaseIn(float t);
    static float BounceEaseOut(float t);
    static float BounceEaseInOut(float t);

    static EasingFunction GetEasingFunction(EaseType type); // null for an unknown type

    // Blends from `ease1` to `ease2`. The weight of `ease2` goes from `start` to `end`, along the curve `mixing`.
    static float EaseBlend(float t, EasingFunction ease1, EasingFunction ease2, EasingFunction mixing = Linear,
                           float start = 0, float end = 1);
};

} // namespace game
