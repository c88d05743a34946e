#pragma once

#include "engine/assets/Asset.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace engine {

// The directional light (sun or moon), along the object's forward direction. Only the first enabled light is used.
class Light final : public Component {
public:
    Color color{1, 1, 1, 1};
    float intensity = 1;
    bool shadows = true; // up to Lighting::shadowDistance

    void OnEnable() override;
    void OnDisable() override;

    static Light* GetMain(); // null if there is none
};

// Precomputed ambient light at a position in the scene: from above, from the sides and from below.
struct LightProbe {
    Vector3 position;
    Color up, side, down;
};
class LightProbes final : public Asset {
public:
    std::vector<LightProbe> probes;

    LightProbe Sample(Vector3 position) const; // interpolates between the nearest probes
};

// Ambient light, fog and shadow distance.
struct Lighting {
    Color ambient{0.5f, 0.5f, 0.55f, 1}; // used where there are no light probes
    std::shared_ptr<const LightProbes> probes;

    bool fog = false;
    Color fogColor{0.5f, 0.5f, 0.5f, 1};
    float fogStart = 0, fogEnd = 300;

    float shadowDistance = 0; // from the camera; 0 disables shadows

    static Lighting& Get();
};

// Applies its lighting when the scene is loaded, except for the shadow distance, which depends on the device.
class SceneLighting final : public Component {
public:
    Lighting lighting;

    void OnWake() override;
};

} // namespace engine
