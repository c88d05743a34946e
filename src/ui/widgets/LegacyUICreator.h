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

// Makes widgets from the prepared ones, which have to be loaded: images and texts from the boot on, all others from the
// title on. A widget comes without a parent and belongs to the caller.
class LegacyUICreator {
public:
    explicit LegacyUICreator(const LegacyUICreatorResources& resources);

    // Those with "ClipRect" are for what lies in a scrolled area.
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
    engine::SceneObject& CreateTableView() const;           // with a LegacyUITableView
    engine::SceneObject& CreateFreeScrollTableView() const; // with a LegacyUIFreeScrollTableView
    engine::SceneObject& CreateRawImageSlider() const;      // with a LegacyUISliderRawImage

    // Covers the parent, behind whatever else takes touches there. The view takes none until SetUserInteractionEnabled.
    LegacyUIView& CreateGestureView(engine::Transform& parent, LegacyUIGestureRecognizer& gesture) const;

    // Two small arrows below the transform, hidden: up and down, or left and right.
    std::array<LegacyUIRawImage, 2> CreateScrollArrows(engine::Transform& transform, bool isVertical) const;
    std::unique_ptr<LegacyUIRawImageButton> CreateChoiceButton(engine::RectTransform& parent,
                                                               const std::shared_ptr<const engine::Asset>& texture,
                                                               std::string_view message) const;

    // The materials of plain images and of images in scrolled areas. Null is the canvas' own material.
    std::shared_ptr<const engine::Material> GetRawImageMaterial() const;
    std::shared_ptr<const engine::Material> GetClipRectRawImageMaterial() const;

private:
    const LegacyUICreatorResources& _uiCreatorResources;
};

} // namespace game
