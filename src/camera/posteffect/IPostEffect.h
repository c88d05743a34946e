#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <optional>
#include <string_view>

namespace game {

// Base class of post-processing effects. While enabled, an effect modifies the whole image of the camera on its object.
// A camera's effects run in the order in which they were attached. The image stays unchanged until the shader is
// loaded, and if the device doesn't support it.
class IPostEffect : public engine::Component, public engine::CameraPass {
public:
    using Picture = std::shared_ptr<engine::RenderTexture>;

    void Render(const Picture& source, const Picture& target) final;
    void OnEnable() override { UpdatePasses(); }
    void OnDisable() override;

protected:
    explicit IPostEffect(std::string_view shaderName) : _shaderName(shaderName) {}

    engine::Camera& GetCamera() const { return *GetObject().GetComponent<engine::Camera>(); }
    // Only called when the material exists.
    virtual void Draw(const Picture& source, const Picture& target);

    std::optional<engine::Material> material; // exists from the first frame until the effect is disabled

private:
    bool CheckResources();
    void UpdatePasses();

    std::string_view _shaderName;
    bool _support = true;
};

} // namespace game
