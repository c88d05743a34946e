#pragma once

#include "core/const/SoundConstant.h"
#include "field/housing/edit/HousingStateManager.h"

#include <cstdint>
#include <string>

namespace game {

class HousingBlock;
struct HousingCreateRoomEvent;
struct HousingFixEditRoomEvent;
struct HousingFlagUnLockEvent;
struct HousingGeneralParameter;

// What the player does in the editor right now. The HousingStateManager makes a new state for each change to it.
class HousingEditStateBase {
public:
    HousingEditStateBase(HousingStateManager& stateOwner, HousingGeneralParameter& generalParameter)
        : _stateOwner(stateOwner), _generalParameter(generalParameter) {}
    virtual ~HousingEditStateBase() = default;
    HousingEditStateBase(const HousingEditStateBase&) = delete;

    virtual void InitializeState() = 0;
    virtual void Update() {} // once a frame while nothing is asked or told over the room
    virtual void FinishState() {}
    virtual void SelectGrid(const HousingGridPosition& /*cell*/) {} // by a touch, or as the plane has moved
    virtual void OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent&) {}
    virtual void OnRecvHousingFixEditRoomEvent(const HousingFixEditRoomEvent&) {}
    virtual void OnRecvHousingFlagUnLockEvent(const HousingFlagUnLockEvent&) {}

    bool enableControlDraggingCamera = true; // otherwise drags select cells

protected:
    using EditStateId = HousingStateManager::EditStateId;

    void ChangeState(EditStateId next, std::int32_t sound = SoundConstant::SE_UI_SCREEN_OK); // the last thing to do
    void PlaceSelectMenu(const HousingBlock& block) const; // the ring around it, once a frame
    std::string GetText(std::int32_t messageNo) const;     // of the housing messages

    HousingStateManager& _stateOwner;
    HousingGeneralParameter& _generalParameter;
};

} // namespace game
