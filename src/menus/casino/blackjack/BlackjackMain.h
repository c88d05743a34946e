/*
 * Declares the scene that holds one blackjack game. Whether the game pointer is set is its whole
 * state: IsFinished is true before Start as well as after Destroy.
 */
#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "ui/panel/UIControllableObserver.h"

#include <memory>

namespace game {

class BlackjackGame;
struct CasinoBlackjackEvent;
struct FieldContext;

// Runs a blackjack table over the field.
class BlackjackMain final : public IScene, public MenuEventReceiver, private UIControllableObserverListner {
public:
    BlackjackMain();
    ~BlackjackMain() override;

    void Start(const FieldContext& fieldContext);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_blackjackGame; }

private:
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool) override {}
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvCasinoBlackjackEvent(const CasinoBlackjackEvent& event);

    std::unique_ptr<BlackjackGame> _blackjackGame;
    // Refers back to this object as its listener, so Destroy has to end it together with the game.
    std::shared_ptr<UIControllableObserver> _uiObserver;
};

} // namespace game
