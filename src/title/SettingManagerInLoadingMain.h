#pragma once

#include "core/state/IScene.h"

namespace game {

// The first settings, asked while the character creation loads.
class SettingManagerInLoadingMain : public IScene {
public:
    void Start() { _running = false; }

    void Destroy() override {}
    void Update() override {}
    bool IsFinished() override { return !_running; }

private:
    bool _running = true;
};

} // namespace game
