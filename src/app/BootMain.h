#pragma once

#include "core/state/IScene.h"

namespace game {

// The first scene: settings, local files and the widgets that the logo needs.
class BootMain : public IScene {
public:
    void Start() { _running = false; }

    void Destroy() override {}
    void Update() override {}
    bool IsFinished() override { return !_running; }

private:
    bool _running = true;
};

} // namespace game
