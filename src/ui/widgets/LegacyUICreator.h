#pragma once

#include <memory>

namespace engine {
class Material;
class RawImage;
} // namespace engine

namespace game {

class CanvasPartsButtonComponent;
class CanvasPartsButtonDraggableComponent;
class CustomText;
class LegacyUIText;
class NinePatchRawImage;
class NumberRawImage;
struct LegacyUICreatorResources;

// Makes widgets from the prepared ones, which have to be loaded: images and texts from the boot on, all others from the
// title on. A widget comes without a parent and belongs to the caller.
class LegacyUICreator {
public:
    explicit LegacyUICreator(const LegacyUICreatorResources& resources);

    engine::RawImage& CreateRawImage() const;
    NinePatchRawImage& CreateNinePatchRawImage() const;
    NumberRawImage& CreateNumberRawImage() const;
    CustomText& CreateText() const;
    LegacyUIText& CreateRubyText() const;
    CanvasPartsButtonComponent& CreateButton() const;
    CanvasPartsButtonDraggableComponent& CreateDragButton() const;

    // Of plain images, and of those for clipped areas. Null is the canvas' own.
    std::shared_ptr<const engine::Material> GetRawImageMaterial() const;
    std::shared_ptr<const engine::Material> GetClipRectRawImageMaterial() const;

private:
    const LegacyUICreatorResources& _uiCreatorResources;
};

} // namespace game
