/*
 * Render() creates the material on demand and then calls the virtual Draw(), or copies the image
 * while there is no usable shader. Enabling or disabling an effect rebuilds the camera's list of
 * passes.
 */
#include "camera/posteffect/IPostEffect.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/Shader.h"
#include "engine/graphics/Texture.h"
#include "platform/material/ShaderManager.h"

namespace game {

void IPostEffect::Render(const Picture& source, const Picture& target) {
    if (CheckResources())
        Draw(source, target);
    else
        engine::Graphics::Blit(source, target);
}

void IPostEffect::Draw(const Picture& source, const Picture& target) {
    engine::Graphics::Blit(source, target, &*material);
}

bool IPostEffect::CheckResources() {
    // After a shader error, _support stays false and the shader isn't looked up again.
    if (material || !_support)
        return _support;
    const std::shared_ptr<const engine::Shader> shader = ShaderManager::Find(_shaderName);
    // _support stays true here, so the next frame tries again.
    if (!shader)
        return false;
    _support = shader->GetError().empty();
    if (_support)
        material.emplace(shader);
    return _support;
}

void IPostEffect::OnDisable() {
    UpdatePasses();
    material.reset();
}

void IPostEffect::UpdatePasses() {
    std::vector<engine::CameraPass*>& passes = GetCamera().passes;
    // Rebuilding the list keeps the effects in component order, whichever was enabled last. Passes
    // of other kinds stay, ahead of the effects.
    std::erase_if(passes, [](engine::CameraPass* pass) { return dynamic_cast<IPostEffect*>(pass); });
    GetObject().ForEachComponent([&passes](engine::Component& component) {
        if (auto* effect = dynamic_cast<IPostEffect*>(&component); effect && effect->IsActiveAndEnabled())
            passes.push_back(effect);
    });
}

} // namespace game
