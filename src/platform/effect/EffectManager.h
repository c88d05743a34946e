#pragma once

namespace engine {
class Template;
}

namespace game {

class IEffect;

class EffectManager {
public:
    static void Initialize(); // registers the effect components that templates use
    static void Terminate() {}
    static void Update() {}
    static void Dump() {}

    // Creates an effect on a new scene object. Without a template, it shows nothing and is finished immediately.
    static IEffect& CreateEffect(const engine::Template* prefab);
    static void DestroyEffect(IEffect* effect); // at the end of the frame
};

} // namespace game
