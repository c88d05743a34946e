#pragma once

#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <optional>
#include <string_view>

namespace game {

// Changes the whole picture of the camera on its object while it is enabled. A camera's effects work in the order in
// which they were attached. As long as the shader isn't loaded, or if the device can't run it, the picture stays as it
// is.
class IPostEffect : public engine::Component, public engine::CameraPass {
public:
    using Picture = std::shared_ptr<engine::RenderTexture>;

    void Render(const Picture& source, const Picture& target) final;
    void OnEnable() override { UpdatePasses(); }
    void OnDisable() override;

protected:
    explicit IPostEffect(std::string_view shaderName) : _shaderName(shaderName) {}

    engine::Camera& GetCamera() const { return *GetObject().GetComponent<engine::Camera>(); }
    // Called when the material is there.
    virtual void Draw(const Picture& source, const Picture& target);

    std::optional<engine::Material> material; // from the first picture until the effect is disabled

private:
    bool CheckResources();
    void UpdatePasses();

    std::string_view _shaderName;
    bool _support = true;
};

} // namespace game
