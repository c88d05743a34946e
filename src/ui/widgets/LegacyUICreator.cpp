#include "ui/widgets/LegacyUICreator.h"

#include "engine/assets/FieldReader.h"
#include "engine/canvas/RawImage.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "ui/panel/parts/CanvasPartsButtonComponent.h"
#include "ui/widgets/CustomText.h"
#include "ui/widgets/LegacyUICreatorResources.h"
#include "ui/widgets/LegacyUIText.h"
#include "ui/widgets/NinePatchRawImage.h"
#include "ui/widgets/NumberRawImage.h"

namespace game {
namespace {

using engine::FieldReader;
using engine::TemplateComponents;
using WidgetPrefab = LegacyUICreatorResources::Prefab;

template <class T>
T& CloneWidget(const WidgetPrefab& prefab) {
    return *engine::SceneObject::Instantiate(*prefab).GetComponent<T>();
}

std::shared_ptr<const engine::Material> GetPrefabMaterial(const WidgetPrefab& prefab) {
    return prefab ? prefab->GetRoot().GetComponent<engine::RawImage>()->GetMaterial() : nullptr;
}

} // namespace

// The prepared widgets carry these components, by the names that they have in templates.
LegacyUICreator::LegacyUICreator(const LegacyUICreatorResources& resources) : _uiCreatorResources(resources) {
    TemplateComponents::Add<NinePatchRawImage>(
        "NinePatchRawImage", [](NinePatchRawImage& image, FieldReader& read) { ReadGraphicFields(image, read); });
    TemplateComponents::Add<NumberRawImage>(
        "NumberRawImage", [](NumberRawImage& image, FieldReader& read) { ReadGraphicFields(image, read); });
    TemplateComponents::Add<CustomText>("CustomText",
                                        [](CustomText& text, FieldReader& read) { ReadTextFields(text, read); });
    TemplateComponents::Add<LegacyUIText>("LegacyUIText",
                                          [](LegacyUIText& text, FieldReader& read) { ReadGraphicFields(text, read); });
    TemplateComponents::Add<CanvasPartsButtonComponent>("CanvasPartsButton",
                                                        [](CanvasPartsButtonComponent&, FieldReader&) {});
    TemplateComponents::Add<CanvasPartsButtonDraggableComponent>(
        "CanvasPartsButtonDraggable", [](CanvasPartsButtonDraggableComponent&, FieldReader&) {});
}

engine::RawImage& LegacyUICreator::CreateRawImage() const {
    return CloneWidget<engine::RawImage>(_uiCreatorResources.prefabRawImage);
}
NinePatchRawImage& LegacyUICreator::CreateNinePatchRawImage() const {
    return CloneWidget<NinePatchRawImage>(_uiCreatorResources.prefabNinePatchRawImage);
}
NumberRawImage& LegacyUICreator::CreateNumberRawImage() const {
    return CloneWidget<NumberRawImage>(_uiCreatorResources.prefabNumberRawImage);
}
CustomText& LegacyUICreator::CreateText() const { return CloneWidget<CustomText>(_uiCreatorResources.prefabText); }
LegacyUIText& LegacyUICreator::CreateRubyText() const {
    return CloneWidget<LegacyUIText>(_uiCreatorResources.prefabRubyText);
}
CanvasPartsButtonComponent& LegacyUICreator::CreateButton() const {
    return CloneWidget<CanvasPartsButtonComponent>(_uiCreatorResources.prefabButton);
}
CanvasPartsButtonDraggableComponent& LegacyUICreator::CreateDragButton() const {
    return CloneWidget<CanvasPartsButtonDraggableComponent>(_uiCreatorResources.prefabDragButton);
}

std::shared_ptr<const engine::Material> LegacyUICreator::GetRawImageMaterial() const {
    return GetPrefabMaterial(_uiCreatorResources.prefabRawImage);
}
std::shared_ptr<const engine::Material> LegacyUICreator::GetClipRectRawImageMaterial() const {
    return GetPrefabMaterial(_uiCreatorResources.prefabClipRectRawImage);
}

} // namespace game
