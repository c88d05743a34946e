#pragma once

#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasList.h"

#include <cstdint>
#include <memory>

namespace game {

// Owns the layers that panels are drawn on, and creates them lazily:
//
//     UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW);
class UICanvasManager {
public:
    static constexpr std::int32_t CANVAS_MAX = UICanvasList::UICANVAS_MAX;

    // Functions that create and destroy the single instance, for UIGlobal. The layers are children of `mainCanvas`.
    static void createInstance(engine::Camera& camera, engine::Canvas& mainCanvas, LegacyUICreator& uiCreator);
    static void destroyInstance() { instance.reset(); }
    static UICanvasManager& getInstance() { return *instance; }

    static UICanvas& getCanvas(std::int32_t layer);
    void deleteCanvas(std::int32_t layer); // also destroys all elements on the layer
    void deleteAll();

    void update(); // polls touches; call this once a frame, before updating the scenes
    void setLandscapeOrPortlait();

private:
    UICanvasManager(engine::Camera& camera, engine::Canvas& canvas, LegacyUICreator& creator);
    void createCanvas(std::int32_t layer);

    static std::unique_ptr<UICanvasManager> instance;

    std::unique_ptr<UICanvas> uiCanvas[CANVAS_MAX];
    engine::Ref<engine::Camera> canvasCamera;
    engine::Ref<engine::Canvas> mainCanvas;
    LegacyUICreator& uiCreator;
};

} // namespace game
