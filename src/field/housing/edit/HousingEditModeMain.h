#pragma once

#include "core/state/IScene.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "field/net/MenuEventReceiver.h"
#include "ui/panel/UIControllableObserver.h"

#include <cstdint>
#include <memory>

namespace game {

struct HousingCreateRoomEvent;
struct HousingFixEditRoomEvent;
struct HousingFlagUnLockEvent;
struct HousingItemListEvent;

// The room editor. It takes over the objects of the current room from the field, and returns them at the end.
class HousingEditModeMain final : public IScene, public MenuEventReceiver, public UIControllableObserverListner {
public:
    HousingEditModeMain();
    ~HousingEditModeMain() override;

    void Start(FieldContext& fieldContext);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }
    void OnApplicationPause(bool paused);
    bool OnPointerClickField(engine::Vector2 touch); // a tap in walkthrough mode; returns false if it hits no target
    HousingGeneralParameter& GetRoom() { return *_generalParam; }

    void OnRecvHousingItemListEvent(const HousingItemListEvent& event);
    void OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent& event);
    void OnRecvHousingFixEditRoomEvent(const HousingFixEditRoomEvent& event);
    void OnRecvHousingFlagUnLockEvent(const HousingFlagUnLockEvent& event);

    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;

private:
    enum class StateId { Null, Connection, Update };
    struct Stage;

    void OnRecvEvent(const EventPacketBase& event) override;
    void Init();
    void TakeOverRoom();
    void LocateObjects();
    void SelectGrid(engine::Vector2 touch);
    void OnChangeLayer(std::int32_t layer);

    StateId _state = StateId::Null;
    std::unique_ptr<HousingGeneralParameter> _generalParam;
    std::unique_ptr<Stage> _stage; // null unless the editor is running
};

} // namespace game
