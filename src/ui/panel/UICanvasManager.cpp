#include "ui/panel/UICanvasManager.h"

namespace game {

UICanvasManager& UICanvasManager::getInstance() {
    static UICanvasManager instance;
    return instance;
}

} // namespace game
