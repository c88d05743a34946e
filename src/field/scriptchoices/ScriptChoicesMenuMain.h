#pragma once

#include "core/state/IScene.h"
#include "ui/menuwidgets/settings/UIScriptChoices.h"

namespace game {

// Keeps the field waiting while a script's window is open. The window belongs to the script, which reads the answer.
class ScriptChoicesMenuMain final : public IScene {
public:
    void Start(const UIScriptChoices& choices) { _choices = &choices; }

    void Destroy() override { _choices = nullptr; }
    void Update() override {
        if (!_choices->IsAnimation() && _choices->getSuspendFlag())
            _choices = nullptr;
    }
    bool IsFinished() override { return !_choices; }

private:
    const UIScriptChoices* _choices = nullptr;
};

} // namespace game
