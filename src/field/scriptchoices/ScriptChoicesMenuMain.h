#pragma once

#include "core/state/IScene.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <optional>

namespace game {

class UIScriptChoices;
enum class InputControlType;
struct FieldContext;

// Suspends the field while a script's window is open, and adds keyboard and gamepad navigation. The script owns the
// window and reads its result.
class ScriptChoicesMenuMain final : public IScene {
public:
    void Start(UIScriptChoices& choices, const FieldContext& fieldContext);
    void Start(UIScriptChoices& choices, const FieldContext& fieldContext, InputControlType control);

    void Destroy() override { _choices = nullptr; }
    void Update() override;
    bool IsFinished() override { return !_choices; }

private:
    void InitInputNavigation(const FieldContext& fieldContext);
    void InitListNavigation(const FieldContext& fieldContext);

    UIScriptChoices* _choices = nullptr;
    std::optional<LegacyUIGeneralMenuInputNavigation> _inputNavigation; // set only for lists, without a touch screen
};

} // namespace game
