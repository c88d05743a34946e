/*
 * Carries a card duel through loading, play and cleanup. Start creates the duel and begins
 * loading, StateLoad starts the duel when the loading has ended, and Update then drives it until
 * it reports its end. Server events and size changes are passed on whenever the duel exists.
 */
#include "menus/zephcard/battle/ZephCardBattleMain.h"

#include "field/FieldContext.h"
#include "menus/zephcard/battle/ZephCardBattleGame.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

namespace game {

ZephCardBattleMain::ZephCardBattleMain() = default;
ZephCardBattleMain::~ZephCardBattleMain() { Destroy(); }

void ZephCardBattleMain::Start(const FieldContext& fieldContext, const ZephCardBattleInviteData& inviteData) {
    _fieldContext = &fieldContext;
    UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);
    _uiObserver = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIControllableObserver>(canvas, static_cast<UIControllableObserverListner&>(*this)));
    // Created before the loading ends, so that it can already take in events. Its own Start
    // follows in StateLoad.
    _zephCardBattleGame = std::make_unique<ZephCardBattleGame>(
        ZephCardBattleContext{fieldContext, _resource, _effectResource, _zephCardCommonUIResourceCache, _pictures,
                              canvas, UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE),
                              inviteData.gameRule},
        inviteData);
    _resource.Load(*fieldContext.saveData);
    _effectResource.Load();
    _zephCardCommonUIResourceCache.Load();
    _state = StateId::Load;
}

void ZephCardBattleMain::Update() {
    if (_state == StateId::Null)
        return;
    // Checked in both states, because an Exit event can end the duel while assets are still
    // loading.
    if (_zephCardBattleGame->IsFinished())
        Destroy();
    else if (_state == StateId::Load)
        StateLoad();
    else
        _zephCardBattleGame->Update();
}

void ZephCardBattleMain::StateLoad() {
    if (!_resource.IsLoadEnd() || !_effectResource.IsLoadEnd() || !_zephCardCommonUIResourceCache.IsLoadEnd())
        return;
    // Needs the loaded assets, and must be done before the duel starts to show them.
    _resource.CreateAlphaSplitMaterial(*_fieldContext->uiCreator);
    _zephCardCommonUIResourceCache.CreateAlphaSplitMaterial(*_fieldContext->uiCreator);
    _zephCardBattleGame->Start();
    _state = StateId::Update;
}

void ZephCardBattleMain::Destroy() {
    if (_state == StateId::Null)
        return;
    // Update and the destructor both come here; with the state at Null, a second call returns at
    // once.
    _state = StateId::Null;
    _uiObserver->setDestroyImmediately();
    // The duel refers to the pictures and resources below, so it must be destroyed first.
    _zephCardBattleGame = nullptr;
    _pictures.deleteAll();
    _resource.Destroy();
    _effectResource.Destroy();
    _zephCardCommonUIResourceCache.Destroy();
}

void ZephCardBattleMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&ZephCardBattleMain::OnRecvZephCardBattleEvent>(event);
}

void ZephCardBattleMain::OnRecvZephCardBattleEvent(const ZephCardBattleEvent& event) {
    if (_zephCardBattleGame)
        _zephCardBattleGame->OnRecvZephCardBattleEvent(event);
}

void ZephCardBattleMain::CalledChangedScreenSize() {
    if (_zephCardBattleGame)
        _zephCardBattleGame->CalledChangedScreenSize();
}

} // namespace game
