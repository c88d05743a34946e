#pragma once

namespace engine {
class Template;
}

namespace game {

class IEffect;

class EffectManager {
public:
    static void Initialize(); // lets templates have the components of effects
    static void Terminate() {}
    static void Update() {}
    static void Dump() {}

    // On a new scene object. Without a template it is an effect that shows nothing and is finished at once.
    static IEffect& CreateEffect(const engine::Template* prefab);
    static void DestroyEffect(IEffect* effect); // at the end of the frame
};

} // namespace game
