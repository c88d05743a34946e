/*
 * Keeps one slot per layer and fills it when getCanvas first asks for that layer. The per-frame
 * update, the screen change and the deletion skip slots that are still null. createInstance must
 * run before getCanvas, which goes through the static instance.
 */
#include "ui/panel/UICanvasManager.h"

#include "engine/app/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/graphics/Camera.h"

namespace game {

std::unique_ptr<UICanvasManager> UICanvasManager::instance;

UICanvasManager::UICanvasManager(engine::Camera& camera, engine::Canvas& canvas, LegacyUICreator& creator)
    : canvasCamera(camera), mainCanvas(canvas), uiCreator(creator) {}

void UICanvasManager::createInstance(engine::Camera& camera, engine::Canvas& mainCanvas, LegacyUICreator& uiCreator) {
    // A second call keeps the existing instance and ignores its arguments.
    if (!instance)
        instance.reset(new UICanvasManager(camera, mainCanvas, uiCreator));
}

// The layer must be from 0 to CANVAS_MAX - 1. The returned reference is valid until deleteCanvas
// is called for this layer.
UICanvas& UICanvasManager::getCanvas(std::int32_t layer) {
    if (!instance->uiCanvas[layer])
        instance->createCanvas(layer);
    return *instance->uiCanvas[layer];
}

void UICanvasManager::createCanvas(std::int32_t layer) {
    uiCanvas[layer] = std::make_unique<UICanvas>(layer, *canvasCamera, *mainCanvas, uiCreator);
}

void UICanvasManager::deleteCanvas(std::int32_t layer) {
    if (!uiCanvas[layer])
        return;
    // The slot is reset last, since both calls need the UICanvas. Once it is null, getCanvas can
    // create the layer afresh.
    uiCanvas[layer]->deleteAll();
    uiCanvas[layer]->destroy();
    uiCanvas[layer].reset();
}

void UICanvasManager::deleteAll() {
    for (std::int32_t layer = 0; layer < CANVAS_MAX; ++layer)
        deleteCanvas(layer);
}

void UICanvasManager::update() {
    const auto milliseconds = static_cast<std::int32_t>(engine::Time::GetDelta() * 1000);
    for (const auto& canvas : uiCanvas)
        if (canvas)
            canvas->update(milliseconds);
}

void UICanvasManager::setLandscapeOrPortlait() {
    for (const auto& canvas : uiCanvas)
        if (canvas)
            canvas->setLandscapeOrPortlait();
}

} // namespace game
