/*
 * Holds the list of registered canvases that updating and rendering share. Rebuild() updates each
 * canvas's batcher, and the render source later passes the batches to the queue of a camera that
 * should show them. Add() and Remove() write to that list, so they need Initialize() to have run
 * and Terminate() not yet.
 */
#include "engine/canvas/CanvasSystem.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasBatcher.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Font.h"

#include <algorithm>
#include <memory>
#include <vector>

namespace engine {
namespace {

// Is registered with Graphics exactly as long as it exists, so resetting the pointer ends
// rendering.
class CanvasSource final : public RenderSource {
public:
    CanvasSource() { Graphics::AddSource(*this); }
    ~CanvasSource() override { Graphics::RemoveSource(*this); }

    void Collect(const Camera& camera, RenderQueue& queue) override {
        for (const auto& [canvas, batcher] : canvases) {
            const Canvas& root = canvas->GetRoot();
            // A canvas whose root is in Camera mode appears only in that root's camera; in other
            // modes, the layer test below decides alone.
            if (root.mode == CanvasMode::Camera && root.camera.Get() != &camera)
                continue;
            if (camera.cullingMask & 1u << canvas->GetObject().GetLayer())
                batcher->Collect(camera, queue);
        }
    }

    struct Entry {
        Canvas* canvas;
        CanvasBatcher* batcher;
    };
    std::vector<Entry> canvases; // in the order in which they were added
};
std::unique_ptr<CanvasSource> canvasSource;

} // namespace

std::uint32_t CanvasSystem::_orderVersion = 0;

void CanvasSystem::Initialize() { canvasSource = std::make_unique<CanvasSource>(); }

void CanvasSystem::Terminate() { canvasSource.reset(); }

void CanvasSystem::Add(Canvas& canvas) {
    canvasSource->canvases.push_back({&canvas, canvas._batcher.get()});
    MarkOrderChanged();
}

void CanvasSystem::Remove(Canvas& canvas) {
    std::erase_if(canvasSource->canvases, [&](const auto& entry) { return entry.canvas == &canvas; });
    MarkOrderChanged();
}

void CanvasSystem::Rebuild() {
    for (const auto& entry : canvasSource->canvases)
        entry.canvas->FitToCamera();
    // If text needs more glyphs than fit into the atlas, the atlas is rearranged and all text must be updated again.
    for (int round = 0; round < 3; ++round) {
        const std::uint32_t glyphs = Font::GetAtlasVersion();
        for (const auto& entry : canvasSource->canvases)
            entry.batcher->Update();
        // An unchanged version means that no canvas in this round rearranged the atlas after an
        // earlier one had used it.
        if (glyphs == Font::GetAtlasVersion())
            break;
    }
}

} // namespace engine
