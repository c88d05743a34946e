/*
 * Runs a panel in the scene that is selected by being hit for long enough. Hit() marks the panel,
 * and Update() turns the mark into elapsed time or, without one, resets the time and the
 * selection. Both are therefore needed in every frame for the time to add up. The panel's object
 * is a child of the manager's object and is destroyed with the panel. SetTexture() gives it a mesh
 * and a material.
 */
#include "camera/vrui/VRUIBase.h"

#include "camera/vrui/VRUIManager.h"
#include "core/const/SceneConstants.h"
#include "engine/app/Time.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Texture.h"
#include "platform/material/ShaderManager.h"
#include "ui/panel/UIResource.h"

#include <utility>

namespace game {
namespace {

constexpr float kDwellTime = 1; // seconds
constexpr engine::Color kTint{1, 1, 1, 0.1f};

} // namespace

VRUIBase::VRUIBase(std::string_view name, VRUIManager& manager)
    : _manager(manager), _selfObject(engine::SceneObject::Create(name, &manager.managerObject->GetTransform())) {
    _selfObject->SetLayer(LayerNumber::Chara);
}

VRUIBase::~VRUIBase() {
    if (_selfObject)
        _selfObject->DestroyImmediate();
}

void VRUIBase::Update() {
    Place();
    // Clears the mark while reading it, so each update needs a new Hit() to count.
    if (std::exchange(_hit, false)) {
        _hitTime += engine::Time::GetDelta();
        Rest();
    } else {
        _hitTime = 0;
        _select = false;
        Leave();
    }
}

// Returns true only once per selection; the panel must go through an update without a hit before
// it can be selected again. With 0.25 seconds per frame, the time is exactly 1 after four updates,
// which isn't enough yet, so the sixth hit selects.
bool VRUIBase::Hit() {
    _hit = true;
    if (_hitTime <= kDwellTime || _select)
        return false;
    _select = true;
    Select();
    return true;
}

void VRUIBase::SetPlace(engine::Vector3 position, engine::Quaternion rotation) {
    // Relative to the manager's object.
    _selfObject->GetTransform().SetLocalPosition(position);
    _selfObject->GetTransform().SetLocalRotation(rotation);
}
void VRUIBase::SetScale(float scale) { _selfObject->GetTransform().SetLocalScale(engine::Vector3::One() * scale); }

void VRUIBase::SetTexture(const std::shared_ptr<engine::Asset>& texture, std::int32_t x, std::int32_t y,
                          std::int32_t width, std::int32_t height) {
    // Null if the asset is missing or isn't a texture; the fixed size below then stands in for the
    // divisions.
    const auto picture = std::dynamic_pointer_cast<const engine::Texture>(texture);
    const auto pictureWidth = static_cast<float>(picture ? picture->GetWidth() : 192);
    const auto pictureHeight = static_cast<float>(picture ? picture->GetHeight() : 128);
    // Converts pixels to fractions: x = 96 in a width of 192 becomes 0.5. This call must come
    // first, as it creates the renderer and the material used below.
    CreateMesh(static_cast<float>(x) / pictureWidth, static_cast<float>(y) / pictureHeight,
               static_cast<float>(width) / pictureWidth, static_cast<float>(height) / pictureHeight);
    UIResource::setRendererAlphaSplitMaterial(texture.get(), false, *_meshRenderer);
    engine::Material& material = *_meshRenderer->GetMaterials()[0]; // its own instance, as panels share a texture
    material.SetMainTexture(picture);
    material.SetColor(kTint);
}

// Creates a quad of height 1, with the aspect ratio of the texture's area. `y` counts from the top.
void VRUIBase::CreateMesh(float x, float y, float width, float height) {
    const float side = 0.5f * width / height;
    engine::MeshData data;
    data.positions = {{-side, 0.5f, 0}, {side, 0.5f, 0}, {-side, -0.5f, 0}, {side, -0.5f, 0}};
    // Texture coordinates count from the bottom, hence the subtraction: y = 0.25 with a height of
    // 0.5 covers 0.75 down to 0.25.
    data.uvs = {{x, 1 - y}, {x + width, 1 - y}, {x, 1 - (y + height)}, {x + width, 1 - (y + height)}};
    // Both triangles run in the same direction, so they face the same side.
    data.indices = {0, 1, 2, 2, 1, 3};
    data.ComputeNormals();
    // Later calls reuse the renderer and replace only its mesh and material.
    if (!_meshRenderer)
        _meshRenderer = _selfObject->AddComponent<engine::MeshRenderer>();
    _meshRenderer->mesh = std::make_shared<engine::Mesh>(std::move(data));
    _meshRenderer->SetSharedMaterials(
        {std::make_shared<engine::Material>(ShaderManager::Find("Quarn2/UI/Unlit/Alpha"))});
}

} // namespace game
