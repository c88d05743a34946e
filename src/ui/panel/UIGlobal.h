#pragma once

#include "ui/panel/UIManager.h"
#include "ui/panel/UIScreen.h"

#include <memory>

namespace engine {
class Camera;
class Canvas;
} // namespace engine

namespace game {

class LegacyUICreator;

// What all panels share.
class UIGlobal {
public:
    static void Initialize(engine::Camera& camera, engine::Canvas& mainCanvas, LegacyUICreator& uiCreator);
    static void Terminate() {}

    static std::unique_ptr<UIManager> uiManager;
    static std::unique_ptr<UIScreen> uiScreen;
};

} // namespace game
