#pragma once

#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasList.h"

#include <cstdint>
#include <memory>

namespace game {

// Owns the layers that panels are drawn on. Creates each lazily:
//
//     UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW);
class UICanvasManager {
public:
    static constexpr std::int32_t CANVAS_MAX = UICanvasList::UICANVAS_MAX;

    // UIGlobal creates and destroys the instance. The layers are children of the main canvas.
    static void createInstance(engine::Camera& camera, engine::Canvas& mainCanvas, LegacyUICreator& uiCreator);
    static void destroyInstance() { instance.reset(); }
    static UICanvasManager& getInstance() { return *instance; }

    static UICanvas& getCanvas(std::int32_t layer);
    void deleteCanvas(std::int32_t layer); // also destroys everything on it
    void deleteAll();

    void update(); // polls touches; call it once a frame, before the scenes are updated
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
