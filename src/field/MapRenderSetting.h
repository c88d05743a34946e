#pragma once

#include "camera/posteffect/Bloom.h"
#include "engine/graphics/Light.h"

#include <memory>

namespace game {

// The render settings of a map. Each map's scene contains one, which registers with the map manager when loaded.
class MapRenderSetting : public engine::Component {
public:
    struct BloomParam {
        Bloom::BlendMode blendMode = Bloom::BlendMode::Screen;
        float intensity = 0.75f;
        float threshold = 0.25f;
        float blurSpread = 2.5f;
        bool enabled = true;
    };

    static void AddToTemplates();

    std::shared_ptr<const engine::LightProbes> lightProbes; // null to keep those of the scene
    BloomParam bloomParam;
    engine::Ref<engine::SceneObject> meshObject, commonObject, colliderObject;
    engine::Ref<engine::Light> lightObject; // the sun
    engine::Ref<engine::SceneObject> lensFlareObject;

    void OnWake() override;
    void OnCloned(const engine::CloneMap& map) override;
};

} // namespace game
