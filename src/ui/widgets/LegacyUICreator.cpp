/*
 * Central factory for widgets. Its constructor registers the component types under the names that
 * templates refer to, together with a function that reads each type's fields. Most Create methods
 * then clone a prefab from _uiCreatorResources and return the component that callers work with,
 * while the free scroll table, the gesture view, the arrows and the choice button are assembled in
 * code. Prefabs are dereferenced without a check, so the resources have to be loaded before the
 * Create methods are used; only the two material getters accept a missing prefab.
 */
#include "ui/widgets/LegacyUICreator.h"

#include "core/util/RectTransformExtension.h"
#include "engine/assets/FieldReader.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/parts/CanvasPartsButtonComponent.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/textinput/keyboard/LegacyUIInputViewButton.h"
#include "ui/textinput/keyboard/LegacyUIPredictiveTextView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/widgets/LegacyUICollider.h"
#include "ui/widgets/LegacyUICreatorResources.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/button/LegacyUIRepeatButton.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"
#include "ui/widgets/image/LegacyUIGradientImage.h"
#include "ui/widgets/image/LegacyUIImage.h"
#include "ui/widgets/image/LegacyUIPageDot.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/image/NumberImage.h"
#include "ui/widgets/list/LegacyUIFreeScrollTableView.h"
#include "ui/widgets/list/LegacyUITableView.h"
#include "ui/widgets/slider/LegacyUISlider.h"
#include "ui/widgets/slider/LegacyUISliderRawImage.h"
#include "ui/widgets/slider/LegacyUISquareSlider.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/LegacyUIText.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

namespace game {
namespace {

using engine::FieldReader;
using engine::TemplateComponents;
using WidgetPrefab = LegacyUICreatorResources::Prefab;

// Copies the prefab as a new object without a parent and returns its T. The caller places it in
// the scene. T has to match the component that the prefab carries, because the result of the
// lookup is dereferenced directly.
template <class T>
T& CloneWidget(const WidgetPrefab& prefab) {
    return *engine::SceneObject::Instantiate(*prefab).GetComponent<T>();
}

// Takes the material from the prefab itself, without creating an object. A null prefab gives a
// null material, but a prefab that is present needs a RawImage on its root.
std::shared_ptr<const engine::Material> GetPrefabMaterial(const WidgetPrefab& prefab) {
    return prefab ? prefab->GetRoot().GetComponent<engine::RawImage>()->GetMaterial() : nullptr;
}

// Registers an image type that takes a sprite in addition to the common graphic fields. T needs
// GetSprite and SetSprite, and has to be accepted by ReadGraphicFields.
template <class T>
void AddSpriteGraphic(const char* name) {
    TemplateComponents::AddBuiltIn<T>(name, [](T& image, FieldReader& read) {
        // Starts from the image's current sprite, so that SetSprite hands back the same one if the
        // reader leaves the variable untouched.
        engine::Sprite sprite = image.GetSprite();
        ReadGraphicFields(image, read);
        read("sprite", sprite);
        image.SetSprite(sprite);
    });
}

} // namespace

// Registers the components that the widget templates use, under their names in the templates.
LegacyUICreator::LegacyUICreator(const LegacyUICreatorResources& resources) : _uiCreatorResources(resources) {
    // The strings are keys that have to match the template data. Renaming a C++ class therefore
    // must not change them, and a new widget type needs an entry here before templates can use it.
    TemplateComponents::AddBuiltIn<NinePatchRawImage>(
        "NinePatchRawImage", [](NinePatchRawImage& image, FieldReader& read) { ReadGraphicFields(image, read); });
    TemplateComponents::AddBuiltIn<NumberRawImage>(
        "NumberRawImage", [](NumberRawImage& image, FieldReader& read) { ReadGraphicFields(image, read); });
    TemplateComponents::AddBuiltIn<TileRawImage>(
        "TileRawImage", [](TileRawImage& image, FieldReader& read) { ReadGraphicFields(image, read); });
    // An empty function means that no fields are taken from the template: the component starts
    // with its defaults, and its owner sets it up in code.
    TemplateComponents::AddBuiltIn<LegacyUICollider>("LegacyUICollider", [](LegacyUICollider&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<CustomText>("CustomText",
                                               [](CustomText& text, FieldReader& read) { ReadTextFields(text, read); });
    TemplateComponents::AddBuiltIn<LegacyUIText>("LegacyUIText", [](LegacyUIText& text, FieldReader& read) {
        // Alignment is set even if the template names none; it is then the enumeration's zero
        // value, not what the component had before.
        engine::TextAnchor anchor{};
        ReadGraphicFields(text, read);
        read("anchor", anchor);
        text.SetAlignment(anchor);
    });
    // Here the key is shorter than the class name, so the one can't be derived from the other.
    TemplateComponents::AddBuiltIn<CanvasPartsButtonComponent>("CanvasPartsButton",
                                                               [](CanvasPartsButtonComponent&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<CanvasPartsButtonDraggableComponent>(
        "CanvasPartsButtonDraggable", [](CanvasPartsButtonDraggableComponent&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<LegacyUITableView>("LegacyUITableView", [](LegacyUITableView&, FieldReader&) {});
    AddSpriteGraphic<LegacyUIImage>("LegacyUIImage");
    AddSpriteGraphic<LegacyUINinePatch>("LegacyUINinePatch");
    AddSpriteGraphic<LegacyUIGradientImage>("LegacyUIGradientImage");
    AddSpriteGraphic<LegacyUIPageDot>("LegacyUIPageDot");
    AddSpriteGraphic<LegacyUIAlert>("LegacyUIAlert");
    TemplateComponents::AddBuiltIn<LegacyUIAlertController>("LegacyUIAlertController",
                                                            [](LegacyUIAlertController&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<LegacyUIButton>("LegacyUIButton", [](LegacyUIButton&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<LegacyUIInputView>("LegacyUIInputView", [](LegacyUIInputView&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<LegacyUIInputViewButton>("LegacyUIInputViewButton",
                                                            [](LegacyUIInputViewButton&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<LegacyUITextField>("LegacyUITextField", [](LegacyUITextField&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<LegacyUIPredictiveTextView>("LegacyUIPredictiveTextView",
                                                               [](LegacyUIPredictiveTextView&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<LegacyUIRepeatButton>("LegacyUIRepeatButton",
                                                         [](LegacyUIRepeatButton&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<LegacyUISliderRawImage>("LegacyUISliderRawImage",
                                                           [](LegacyUISliderRawImage&, FieldReader&) {});
    TemplateComponents::AddBuiltIn<LegacyUIEnableZeroRangeSliderRawImage>(
        "LegacyUIEnableZeroRangeSliderRawImage", [](LegacyUIEnableZeroRangeSliderRawImage&, FieldReader&) {});
    // The two sliders below read their fields themselves, so a new slider field is added in their
    // ReadFields, not here.
    TemplateComponents::AddBuiltIn<LegacyUISlider>(
        "LegacyUISlider", [](LegacyUISlider& slider, FieldReader& read) { slider.ReadFields(read); });
    TemplateComponents::AddBuiltIn<LegacyUISquareSlider>(
        "LegacyUISquareSlider", [](LegacyUISquareSlider& slider, FieldReader& read) { slider.ReadFields(read); });
}

// This and the following methods differ only in the prefab and the component type. Each call makes
// a new object, so callers should keep the result instead of asking again.
engine::RawImage& LegacyUICreator::CreateRawImage() const {
    return CloneWidget<engine::RawImage>(_uiCreatorResources.prefabRawImage);
}
// The ClipRect variants return the same component type as the plain ones. The difference lies
// entirely in the prefab, such as the material that GetClipRectRawImageMaterial takes from it.
engine::RawImage& LegacyUICreator::CreateClipRectRawImage() const {
    return CloneWidget<engine::RawImage>(_uiCreatorResources.prefabClipRectRawImage);
}
NinePatchRawImage& LegacyUICreator::CreateNinePatchRawImage() const {
    return CloneWidget<NinePatchRawImage>(_uiCreatorResources.prefabNinePatchRawImage);
}
NinePatchRawImage& LegacyUICreator::CreateNinePatchClipRectRawImage() const {
    return CloneWidget<NinePatchRawImage>(_uiCreatorResources.prefabNinePatchClipRectRawImage);
}
NumberRawImage& LegacyUICreator::CreateNumberRawImage() const {
    return CloneWidget<NumberRawImage>(_uiCreatorResources.prefabNumberRawImage);
}
NumberRawImage& LegacyUICreator::CreateNumberClipRectRawImage() const {
    return CloneWidget<NumberRawImage>(_uiCreatorResources.prefabNumberClipRectRawImage);
}
TileRawImage& LegacyUICreator::CreateTileRawImage() const {
    return CloneWidget<TileRawImage>(_uiCreatorResources.prefabTileRawImage);
}
CustomText& LegacyUICreator::CreateText() const { return CloneWidget<CustomText>(_uiCreatorResources.prefabText); }
CustomText& LegacyUICreator::CreateClipRectText() const {
    return CloneWidget<CustomText>(_uiCreatorResources.prefabClipRectText);
}
LegacyUIText& LegacyUICreator::CreateRubyText() const {
    return CloneWidget<LegacyUIText>(_uiCreatorResources.prefabRubyText);
}
LegacyUIText& LegacyUICreator::CreateClipRectRubyText() const {
    return CloneWidget<LegacyUIText>(_uiCreatorResources.prefabClipRectRubyText);
}
CanvasPartsButtonComponent& LegacyUICreator::CreateButton() const {
    return CloneWidget<CanvasPartsButtonComponent>(_uiCreatorResources.prefabButton);
}
CanvasPartsButtonDraggableComponent& LegacyUICreator::CreateDragButton() const {
    return CloneWidget<CanvasPartsButtonDraggableComponent>(_uiCreatorResources.prefabDragButton);
}
// Returns the whole object instead of one component, so the caller looks up the components it
// needs. CreateTableView and CreateRawImageSlider do the same.
engine::SceneObject& LegacyUICreator::CreateRawImageButton() const {
    return engine::SceneObject::Instantiate(*_uiCreatorResources.prefabRawImageButton);
}
engine::SceneObject& LegacyUICreator::CreateTableView() const {
    return engine::SceneObject::Instantiate(*_uiCreatorResources.prefabTableView);
}

// Builds the table in code: an outer object that masks, receives touches and scrolls, and a child
// that holds the cells and is moved by the scrolling. Neither has a size or a parent yet; the
// caller has to supply them.
engine::SceneObject& LegacyUICreator::CreateFreeScrollTableView() const {
    constexpr int layer = 5;
    engine::SceneObject& table = engine::SceneObject::Create("freescroll_table_view");
    table.SetLayer(layer);
    table.MakeTransform<engine::RectTransform>();
    table.AddComponent<engine::RectMask>();
    table.AddComponent<engine::BoxCollider2D>();
    // The reference is kept because the content, to which the scrolling has to be connected,
    // doesn't exist yet.
    auto& scroll = table.AddComponent<engine::ScrollRect>();
    table.AddComponent<LegacyUIFreeScrollTableView>();
    engine::SceneObject& content = engine::SceneObject::Create("Content", &table.GetTransform());
    content.SetLayer(layer);
    auto& rect = content.MakeTransform<engine::RectTransform>();
    // Anchor and pivot both lie in the upper left corner, so content that grows extends to the
    // right and downwards, and its first row and column stay in place.
    RectTransformExtension::SetAnchor(rect, RectTransformAnchor::Top | RectTransformAnchor::Left);
    rect.SetPivot({0, 1});
    // Without this link the ScrollRect has nothing to move.
    scroll.content = rect;
    return table;
}
engine::SceneObject& LegacyUICreator::CreateRawImageSlider() const {
    return engine::SceneObject::Instantiate(*_uiCreatorResources.prefabRawiImageSlider);
}

// Lays an invisible touch area over the parent that passes its input to the given recognizer. The
// recognizer comes from the caller by reference, so one recognizer can be set up before the view
// exists.
LegacyUIView& LegacyUICreator::CreateGestureView(engine::Transform& parent, LegacyUIGestureRecognizer& gesture) const {
    engine::SceneObject& object = engine::SceneObject::Create("", &parent);
    object.SetLayer(5);
    object.MakeTransform<engine::RectTransform>();
    auto& view = object.AddComponent<LegacyUIGestureView>();
    // With stretching anchors the size is relative to the parent, so zero means exactly as large
    // as the parent, and the view follows when the parent is resized.
    view.SetAnchor(RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight);
    view.SetSize({0, 0});
    view.AddBoxCollider().size = {}; // the first update sets it to the parent's size
    view.AddGestureRecognizer(gesture);
    view.SetDepth(400);
    // The view starts switched off, so the caller has to enable interaction before gestures
    // arrive.
    view.SetUserInteractionEnabled(false);
    return view;
}

// Makes the two arrows that show in which directions a list can scroll. Both use the same part of
// the common texture and differ only in their rotation.
std::array<LegacyUIRawImage, 2> LegacyUICreator::CreateScrollArrows(engine::Transform& transform,
                                                                    bool isVertical) const {
    const auto create = [&](float angle) {
        LegacyUIRawImage arrow(LegacyUIRawImage::ImageType::Normal, *this);
        arrow.SetParent(transform);
        arrow.SetPart(UIPreset::GetCommonTexture(), 496, 16, 16, 8);
        arrow.SetRotation(angle);
        // Hidden at first; the caller shows an arrow when there is something to scroll to on its
        // side.
        arrow.SetActive(false);
        return arrow;
    };
    // A vertical list gets the angles 0 and 180, a horizontal one 90 and 270. Callers tell the
    // arrows apart by their index, so the order matters.
    const float first = isVertical ? 0.f : 90.f;
    return {create(first), create(first + 180)};
}

// Creates a button with a stretchable background from the given texture, which has to contain the
// button image at the fixed position used below. The caller owns the button, and it goes away with
// the returned pointer.
std::unique_ptr<LegacyUIRawImageButton> LegacyUICreator::CreateChoiceButton(
    engine::RectTransform& parent, const std::shared_ptr<const engine::Asset>& texture,
    std::string_view message) const {
    auto button = std::make_unique<LegacyUIRawImageButton>(*this);
    button->SetParent(parent);
    button->baseImage.SetImage(texture);
    button->baseImage.SetUVPixel(512, 352, 56, 48);
    // The borders keep 24 pixels at each end unstretched, so of the 56 source pixels only the
    // middle 8 are widened to fill the button.
    button->baseImage.SetNinePatchBorder(24, 0, 24, 0);
    button->SetSizeAndColliderSize(128, 64);
    button->SetText(message);
    return button;
}

// Lets code that builds its own images draw them with the same material as those from
// CreateRawImage. The result is null if the prefab is missing, so callers have to allow for that.
std::shared_ptr<const engine::Material> LegacyUICreator::GetRawImageMaterial() const {
    return GetPrefabMaterial(_uiCreatorResources.prefabRawImage);
}
std::shared_ptr<const engine::Material> LegacyUICreator::GetClipRectRawImageMaterial() const {
    return GetPrefabMaterial(_uiCreatorResources.prefabClipRectRawImage);
}

} // namespace game
