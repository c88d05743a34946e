#pragma once

#include "engine/assets/Asset.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace engine {

// The sun or moon: shines along its object's forward direction, everywhere. The first enabled one counts.
class Light final : public Component {
public:
    Color color{1, 1, 1, 1};
    float intensity = 1;
    bool shadows = true; // as far as Lighting::shadowDistance

    void OnEnable() override;
    void OnDisable() override;

    static Light* GetMain(); // or null
};

// Light that was measured at points of a scene: what comes from above, from the sides and from below.
struct LightProbe {
    Vector3 position;
    Color up, side, down;
};
class LightProbes final : public Asset {
public:
    std::vector<LightProbe> probes;

    LightProbe Sample(Vector3 position) const; // blended from the nearest ones
};

// The light that has no place, and the air.
struct Lighting {
    Color ambient{0.5f, 0.5f, 0.55f, 1}; // where there are no probes
    std::shared_ptr<const LightProbes> probes;

    bool fog = false;
    Color fogColor{0.5f, 0.5f, 0.5f, 1};
    float fogStart = 0, fogEnd = 300;

    float shadowDistance = 0; // from the camera; 0 for no shadows

    static Lighting& Get();
};

// Sets the light when its scene comes in. How far shadows reach is up to the device.
class SceneLighting final : public Component {
public:
    Lighting lighting;

    void OnWake() override;
};

} // namespace engine
