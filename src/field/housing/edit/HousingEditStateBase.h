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

// A state of the editor. The HousingStateManager creates a new object for each state change.
class HousingEditStateBase {
public:
    HousingEditStateBase(HousingStateManager& stateOwner, HousingGeneralParameter& generalParameter)
        : _stateOwner(stateOwner), _generalParameter(generalParameter) {}
    virtual ~HousingEditStateBase() = default;
    HousingEditStateBase(const HousingEditStateBase&) = delete;

    virtual void InitializeState() = 0;
    virtual void Update() {} // once a frame, unless a dialog is open over the room
    virtual void FinishState() {}
    // Called when a cell is touched, and when the plane has moved.
    virtual void SelectGrid(const HousingGridPosition& /*cell*/) {}
    virtual void OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent&) {}
    virtual void OnRecvHousingFixEditRoomEvent(const HousingFixEditRoomEvent&) {}
    virtual void OnRecvHousingFlagUnLockEvent(const HousingFlagUnLockEvent&) {}

    bool enableControlDraggingCamera = true; // otherwise, drags select cells

protected:
    using EditStateId = HousingStateManager::EditStateId;

    void ChangeState(EditStateId next, std::int32_t sound = SoundConstant::SE_UI_SCREEN_OK); // call this last
    void PlaceSelectMenu(const HousingBlock& block) const; // shows the radial menu around the block; call once a frame
    std::string GetText(std::int32_t messageNo) const;     // from the housing messages

    HousingStateManager& _stateOwner;
    HousingGeneralParameter& _generalParameter;
};

} // namespace game
