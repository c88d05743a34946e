/*
 * Builds the menu that the canvas benchmark changes: a camera, a canvas that draws through it, and
 * a list filled with rows. Each row is an image with a collider that holds an icon and two texts
 * as children, so moving the list or a row moves what lies below it. The constructor also rebuilds
 * the canvas, so a caller starts with a menu that has been through its first rebuilds.
 */
#include "SampleMenu.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Texture.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"

#include <string>

namespace engine {
namespace {

template <class T>
T& AddWidget(RectTransform& parent, Vector2 position, Vector2 size) {
    SceneObject& object = SceneObject::Create("Widget", &parent);
    auto& rect = object.MakeTransform<RectTransform>();
    rect.SetAnchoredPosition(position);
    rect.SetSizeDelta(size);
    return object.AddComponent<T>();
}

} // namespace

SampleMenu::SampleMenu()
    : camera(SceneObject::Create("Camera").AddComponent<Camera>()),
      canvas(SceneObject::Create("Canvas").AddComponent<Canvas>()),
      list(SceneObject::Create("List").MakeTransform<RectTransform>()) {
    camera.orthographic = true;
    camera.nearPlane = -10;
    canvas.mode = CanvasMode::Camera;
    canvas.camera = camera;
    list.SetParent(&canvas.GetTransform(), false);
    const std::vector<std::uint8_t> pixels(64 * 64 * 4, 200);
    const auto frames = std::make_shared<Texture2D>(64, 64, TextureFormat::Rgba32, pixels);
    // The pixels are the same as those of the frames, but this is a separate texture, so frames
    // and icons don't share one.
    const auto icons = std::make_shared<Texture2D>(64, 64, TextureFormat::Rgba32, pixels);
    list.SetSizeDelta({1280, 720});
    for (int i = 0; i < 125; ++i) {
        const auto column = static_cast<float>(i % 5), line = static_cast<float>(i / 5);
        auto& row = AddWidget<Image>(list, {column * 250 - 500, 340 - line * 28}, {240, 26});
        row.SetSprite({frames, {0, 0, 64, 64}, {8, 8, 8, 8}});
        row.GetObject().AddComponent<BoxCollider2D>().size = {240, 26};
        AddWidget<RawImage>(row.GetRectTransform(), {-105, 0}, {22, 22}).SetTexture(icons);
        Text& name = AddWidget<Text>(row.GetRectTransform(), {-10, 0}, {160, 24});
        name.SetText("やくそう " + std::to_string(i));
        // Counts and rows are filled in step, so the same index reaches a row and its count.
        counts.push_back(&AddWidget<Text>(row.GetRectTransform(), {95, 0}, {40, 24}));
        counts.back()->SetText("99");
        rows.push_back(&row);
    }
    for (int i = 0; i < 3; ++i)
        CanvasSystem::Rebuild();
}

} // namespace engine
