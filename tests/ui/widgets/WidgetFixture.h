#pragma once

#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleTextures.h"

#include <vector>

namespace game {

// Test fixture with helpers to create and inspect widgets that are built in code.
class WidgetFixture : public PanelFixture {
protected:
    // Returns the quads of a graphic's mesh in mesh order, each from its lower left corner.
    static std::vector<engine::Rect> GetQuads(engine::Graphic& graphic) {
        const engine::CanvasMesh mesh = GetMesh(graphic);
        std::vector<engine::Rect> quads;
        for (std::size_t i = 0; i + 3 < mesh.vertices.size(); i += 4) {
            const engine::Vector3 from = mesh.vertices[i].position, to = mesh.vertices[i + 2].position;
            quads.push_back({from.x, from.y, to.x - from.x, to.y - from.y});
        }
        return quads;
    }
    static engine::CanvasMesh GetMesh(engine::Graphic& graphic) {
        struct Open : engine::Graphic {
            using Graphic::BuildMesh;
        };
        engine::CanvasMesh mesh;
        (graphic.*&Open::BuildMesh)(mesh);
        return mesh;
    }
    static std::shared_ptr<engine::Texture2D> MakeTexture(int width, int height) {
        return SampleTextures::Make(width, height, [](int, int) { return engine::Color32(255, 255, 255, 255); });
    }
    template <class T>
    T& Add(float width, float height) {
        engine::SceneObject& object = engine::SceneObject::Create("Widget", &GetLayer().getTransform());
        object.SetLayer(GetLayer().getTransform().GetObject().GetLayer());
        object.MakeTransform<engine::RectTransform>().SetSizeDelta({width, height});
        return object.AddComponent<T>();
    }
    // Returns the screen position at this offset from the centre; y points up.
    static engine::Vector2 AtMiddle(float x, float y = 0) {
        return ToScreen(static_cast<std::int32_t>(x) + 640, 360 - static_cast<std::int32_t>(y));
    }

    const LegacyUICreator& creator = main->GetUICreator();
};

} // namespace game
