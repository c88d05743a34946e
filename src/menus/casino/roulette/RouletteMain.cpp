/*
 * Owns the roulette game and passes it frames, network events and screen changes. Start must come
 * first, since these calls use the game without a check. Once the game reports its end, Update
 * destroys it, which makes IsFinished true.
 */
#include "menus/casino/roulette/RouletteMain.h"

#include "menus/casino/roulette/RouletteGame.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

#include <utility>

namespace game {

RouletteMain::RouletteMain() = default;
RouletteMain::~RouletteMain() { Destroy(); }

void RouletteMain::Start(const FieldContext& fieldContext) {
    _rouletteGame = std::make_unique<RouletteGame>(fieldContext);
    // The cast is made here because the listener is a private base, which make_shared couldn't
    // convert to.
    _uiObserver = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIControllableObserver>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                                 static_cast<UIControllableObserverListner&>(*this)));
}

void RouletteMain::Destroy() {
    // The observer goes before the game because its callbacks use the game. Clearing the pointer
    // lets the destructor call this again after Update has.
    if (const auto observer = std::exchange(_uiObserver, nullptr))
        observer->setDestroyImmediately();
    _rouletteGame.reset();
}

void RouletteMain::Update() {
    _rouletteGame->Update();
    if (_rouletteGame->IsFinished())
        Destroy();
}

void RouletteMain::OnRecvEvent(const EventPacketBase& event) {
    // The event code decides the type, so it must be checked before the cast. Other events are
    // ignored.
    if (event.GetEventCode() == CasinoRouletteEvent::Code)
        _rouletteGame->OnRecvCasinoRouletteEvent(static_cast<const CasinoRouletteEvent&>(event));
    else if (event.GetEventCode() == InventoryUpdateEvent::Code)
        _rouletteGame->OnRecvInventoryUpdateEvent(static_cast<const InventoryUpdateEvent&>(event));
}

void RouletteMain::CalledChangedScreenSize() { _rouletteGame->LocateObjects(); }
void RouletteMain::TotalizedEnableStatedChanged(bool enable) { _rouletteGame->SetEnableControl(enable); }

} // namespace game
