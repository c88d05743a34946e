#pragma once

#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <string_view>
#include <vector>

#include <gtest/gtest.h>

namespace engine {

// A screen of 640 x 360 pixels with a canvas that covers it, one unit per pixel.
class CanvasFixture : public testing::Test {
protected:
    static constexpr int layer = 5;

    CanvasFixture() {
        camera.orthographic = true;
        camera.nearPlane = -10;
        camera.clear = CameraClear::Color;
        camera.background = Color::Black();
        camera.cullingMask = 1u << layer;
        camera.target = std::make_shared<RenderTexture>(640, 360);
        canvas.GetObject().SetLayer(layer);
        canvas.mode = CanvasMode::Camera;
        canvas.camera = camera;
        driver.Frames(1);
    }

    // Adds an object to the canvas, with its centre at this offset from its parent's.
    static RectTransform& AddRect(RectTransform& parent, Vector2 position, Vector2 size, std::string_view name = "") {
        SceneObject& object = SceneObject::Create(name, &parent);
        object.SetLayer(layer);
        auto& rect = object.MakeTransform<RectTransform>();
        rect.SetAnchoredPosition(position);
        rect.SetSizeDelta(size);
        return rect;
    }
    template <class T>
    T& Add(Vector2 position, Vector2 size) {
        return AddRect(root, position, size).GetObject().template AddComponent<T>();
    }

    // Returns a pixel of the last frame, relative to the centre of the canvas.
    Color32 GetPixel(Vector2 position) const {
        const std::vector<std::uint8_t> picture = camera.target->Read();
        const auto x = static_cast<std::size_t>(position.x + 320), y = static_cast<std::size_t>(position.y + 180);
        const std::uint8_t* pixel = &picture[(y * 640 + x) * 4];
        return {pixel[0], pixel[1], pixel[2], pixel[3]};
    }

    static EngineOptions GetOptions() {
        EngineOptions options;
        options.width = 640;
        options.height = 360;
        return options;
    }

    Engine engine{GetOptions()};
    Driver driver{engine};
    Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    Canvas& canvas = SceneObject::Create("Canvas").AddComponent<Canvas>();
    RectTransform& root = canvas.GetRectTransform();
};

} // namespace engine
