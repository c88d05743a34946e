#pragma once

#include "core/state/IScene.h"

namespace game {

// The title screen: sign-in, terms, downloads and the way into the game.
class TitleMain : public IScene {
public:
    void Start() { _running = false; }
    void OnApplicationPause(bool /*paused*/) {}

    void Destroy() override {}
    void Update() override {}
    bool IsFinished() override { return !_running; }

private:
    bool _running = true;
};

} // namespace game
