#include "ui/panel/UIGlobal.h"

namespace game {

std::unique_ptr<UIManager> UIGlobal::uiManager;
std::unique_ptr<UIScreen> UIGlobal::uiScreen;

void UIGlobal::Initialize(engine::Camera&, engine::Canvas&, LegacyUICreator&) {
    uiManager = std::make_unique<UIManager>();
    uiScreen = std::make_unique<UIScreen>();
}

} // namespace game
