#pragma once

#include "core/state/IScene.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

// Asks the player to confirm leaving the arena. The field then performs the exit.
class PvPExitMenuMain final : public IScene {
public:
    void Start(const FieldContext& fieldContext, const std::string& mapPlaceName);
    std::int32_t GetResult() const { return _selectResult; } // 1 for yes, 0 for no, -1 while the prompt is open

    void Destroy() override { _dialog.reset(); }
    void Update() override { _dialog->Update(); }
    bool IsFinished() override { return !_dialog || !_dialog->IsOpen(); }

private:
    std::int32_t _selectResult = -1;
    std::optional<MenuDialog> _dialog;
};

} // namespace game
