#pragma once

#include <array>
#include <memory>
#include <string_view>

namespace engine {
class Asset;
class Material;
class RawImage;
class RectTransform;
class SceneObject;
class Transform;
} // namespace engine

namespace game {

class CanvasPartsButtonComponent;
class CanvasPartsButtonDraggableComponent;
class CustomText;
class LegacyUIGestureRecognizer;
class LegacyUIRawImage;
class LegacyUIRawImageButton;
class LegacyUIText;
class LegacyUIView;
class NinePatchRawImage;
class NumberRawImage;
class TileRawImage;
struct LegacyUICreatorResources;

// Creates widgets from templates. The templates must be loaded: those of images and texts are available from the start,
// all others from the title screen on. New widgets have no parent, and the caller owns them.
class LegacyUICreator {
public:
    explicit LegacyUICreator(const LegacyUICreatorResources& resources);

    // The functions with "ClipRect" are for content of scroll areas.
    engine::RawImage& CreateRawImage() const;
    engine::RawImage& CreateClipRectRawImage() const;
    NinePatchRawImage& CreateNinePatchRawImage() const;
    NinePatchRawImage& CreateNinePatchClipRectRawImage() const;
    NumberRawImage& CreateNumberRawImage() const;
    NumberRawImage& CreateNumberClipRectRawImage() const;
    TileRawImage& CreateTileRawImage() const;
    CustomText& CreateText() const;
    CustomText& CreateClipRectText() const;
    LegacyUIText& CreateRubyText() const;
    LegacyUIText& CreateClipRectRubyText() const;
    CanvasPartsButtonComponent& CreateButton() const;
    CanvasPartsButtonDraggableComponent& CreateDragButton() const;

    engine::SceneObject& CreateRawImageButton() const;      // for LegacyUIRawImageButton
    engine::SceneObject& CreateTableView() const;           // has a LegacyUITableView component
    engine::SceneObject& CreateFreeScrollTableView() const; // has a LegacyUIFreeScrollTableView component
    engine::SceneObject& CreateRawImageSlider() const;      // has a LegacyUISliderRawImage component

    // Creates a view for gestures that covers the parent, behind all other touch areas there. The view receives no
    // touches until SetUserInteractionEnabled is called.
    LegacyUIView& CreateGestureView(engine::Transform& parent, LegacyUIGestureRecognizer& gesture) const;

    // Creates two small arrows as hidden children of the transform: up and down, or left and right.
    std::array<LegacyUIRawImage, 2> CreateScrollArrows(engine::Transform& transform, bool isVertical) const;
    std::unique_ptr<LegacyUIRawImageButton> CreateChoiceButton(engine::RectTransform& parent,
                                                               const std::shared_ptr<const engine::Asset>& texture,
                                                               std::string_view message) const;

    // Functions that return the materials of images outside and inside scroll areas. Null means the default material of
    // the canvas.
    std::shared_ptr<const engine::Material> GetRawImageMaterial() const;
    std::shared_ptr<const engine::Material> GetClipRectRawImageMaterial() const;

private:
    const LegacyUICreatorResources& _uiCreatorResources;
};

} // namespace game
