#include "ui/panel/UIGlobal.h"

#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResource.h"

namespace game {

std::unique_ptr<UIManager> UIGlobal::uiManager;
std::unique_ptr<UIScreen> UIGlobal::uiScreen;

// Creates UIScreen last, because it passes its size to UIManager and UICanvasManager.
void UIGlobal::Initialize(engine::Camera& camera, engine::Canvas& mainCanvas, LegacyUICreator& uiCreator) {
    uiManager = std::make_unique<UIManager>();
    UICanvasManager::createInstance(camera, mainCanvas, uiCreator);
    uiScreen = std::make_unique<UIScreen>();
}

void UIGlobal::Terminate() {
    UIResource::release();
    uiScreen.reset();
    UICanvasManager::destroyInstance();
    uiManager.reset();
}

} // namespace game
