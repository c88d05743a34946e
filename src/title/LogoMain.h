#pragma once

#include "core/state/IScene.h"

namespace game {

// The maker's logo, first thing that a player sees.
class LogoMain : public IScene {
public:
    void Start() { _running = false; }

    void Destroy() override {}
    void Update() override {}
    bool IsFinished() override { return !_running; }

private:
    bool _running = true;
};

} // namespace game
