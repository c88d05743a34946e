#pragma once

#include "camera/posteffect/Bloom.h"
#include "engine/graphics/Light.h"

#include <memory>

namespace game {

// How a map wants to be drawn. Each map's scene has one, which tells the map manager when it comes in.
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

    std::shared_ptr<const engine::LightProbes> lightProbes; // null to leave the scene's
    BloomParam bloomParam;
    engine::Ref<engine::SceneObject> meshObject, commonObject, colliderObject;
    engine::Ref<engine::Light> lightObject; // the sun
    engine::Ref<engine::SceneObject> lensFlareObject;

    void OnWake() override;
    void OnCloned(const engine::CloneMap& map) override;
};

} // namespace game
