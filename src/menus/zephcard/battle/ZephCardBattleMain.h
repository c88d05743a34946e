/*
 * Owns a duel together with the resources it refers to, and forwards updates, server events and
 * screen size changes to it. The state goes from Null to Load in Start, to Update when the loading
 * has ended, and back to Null in Destroy.
 */
#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/zephcard/ZephCardResources.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/panel/UIResourceManager.h"

#include <memory>

namespace game {

class ZephCardBattleGame;
struct FieldContext;
struct ZephCardBattleEvent;
struct ZephCardBattleInviteData;

// The scene of a card duel, started once both players have agreed. It loads the required assets, and ends with the
// duel.
class ZephCardBattleMain final : public IScene, public MenuEventReceiver, private UIControllableObserverListner {
public:
    ZephCardBattleMain();
    ~ZephCardBattleMain() override;

    void Start(const FieldContext& fieldContext, const ZephCardBattleInviteData& inviteData);
    void OnRecvZephCardBattleEvent(const ZephCardBattleEvent& event);

    void Destroy() override;
    void Update() override;
    // Also true before Start.
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId { Null = 0, Load = 1, Update = 3 };

    void StateLoad();
    void OnRecvEvent(const EventPacketBase& event) override;
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool) override {}

    StateId _state = StateId::Null;
    // Kept from Start on, so the field context must outlive the duel.
    const FieldContext* _fieldContext = nullptr;
    std::shared_ptr<UIControllableObserver> _uiObserver;
    ZephCardResourceManager _resource;
    ZephCardEffectResourceManager _effectResource;
    ZephCardCommonUIResourceCache _zephCardCommonUIResourceCache;
    UIResourceManager _pictures{25};
    // Declared last and thus destroyed first, since it holds references to the resources above.
    std::unique_ptr<ZephCardBattleGame> _zephCardBattleGame;
};

} // namespace game
