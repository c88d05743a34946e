#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "ui/panel/UIControllableObserver.h"

#include <memory>

namespace game {

class RouletteGame;
struct FieldContext;

// Runs the roulette table as a scene, from leaving the field to returning to it.
class RouletteMain final : public IScene, public MenuEventReceiver, private UIControllableObserverListner {
public:
    RouletteMain();
    ~RouletteMain() override;

    void Start(const FieldContext& fieldContext);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_rouletteGame; }

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;

    std::unique_ptr<RouletteGame> _rouletteGame;
    std::shared_ptr<UIControllableObserver> _uiObserver;
};

} // namespace game
