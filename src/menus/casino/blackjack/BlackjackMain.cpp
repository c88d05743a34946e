/*
 * Owns the game from Start until it finishes or Destroy is called, and passes frames, screen size
 * changes and server events on to it. Those calls use the game without a check, so they need a
 * started game.
 */
#include "menus/casino/blackjack/BlackjackMain.h"

#include "menus/casino/blackjack/BlackjackGame.h"
#include "net/message/activity/CasinoMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

namespace game {

// Defined here because the unique_ptr member needs the complete BlackjackGame, which the header
// only declares.
BlackjackMain::BlackjackMain() = default;
BlackjackMain::~BlackjackMain() { Destroy(); }

void BlackjackMain::Start(const FieldContext& fieldContext) {
    _blackjackGame = std::make_unique<BlackjackGame>(fieldContext);
    // The cast is made here because the listener is a private base, which make_shared couldn't
    // convert to.
    _uiObserver = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIControllableObserver>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                                 static_cast<UIControllableObserverListner&>(*this)));
}

void BlackjackMain::Destroy() {
    // Lets the destructor call this again after Update has already ended the game.
    if (!_blackjackGame)
        return;
    _blackjackGame.reset();
    _uiObserver->setDestroyImmediately();
}

void BlackjackMain::Update() {
    _blackjackGame->Update();
    if (_blackjackGame->IsFinished())
        Destroy();
}

void BlackjackMain::CalledChangedScreenSize() { _blackjackGame->CalledChangedScreenSize(); }

void BlackjackMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BlackjackMain::OnRecvCasinoBlackjackEvent>(event);
}

void BlackjackMain::OnRecvCasinoBlackjackEvent(const CasinoBlackjackEvent& event) {
    _blackjackGame->OnRecvCasinoBlackjackEvent(event);
}

} // namespace game
