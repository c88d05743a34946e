#pragma once

#include "core/state/IScene.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <optional>

namespace game {

class UIScriptChoices;
enum class InputControlType;
struct FieldContext;

// Keeps the field waiting while a script's window is open, and lets keys and pads work it. The window belongs to the
// script, which reads the answer.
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
    std::optional<LegacyUIGeneralMenuInputNavigation> _inputNavigation; // of a list without a touch screen
};

} // namespace game
