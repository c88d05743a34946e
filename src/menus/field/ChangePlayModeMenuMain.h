#pragma once

#include "core/state/IScene.h"

#include <cstdint>
#include <memory>

namespace game {

class UIPopupWindow;
struct FieldContext;

// Selects the play mode: with all players, alone, or with the guild.
class ChangePlayModeMenuMain final : public IScene {
public:
    enum class MenuResult : std::int32_t { None = 0, Multi = 1, Solo = 2, Bond = 3, Cancel = 4 };

    ChangePlayModeMenuMain();
    ~ChangePlayModeMenuMain() override;

    void Start(const FieldContext& fieldContext);
    MenuResult GetResult() const { return _menuResult; }

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_popup; }

private:
    void AddModes(const FieldContext& fieldContext);

    std::shared_ptr<UIPopupWindow> _popup;
    bool _hasModes = false; // false on maps without channels, which offer no choice
    MenuResult _menuResult = MenuResult::None;
};

} // namespace game
