#pragma once

#include "data/master/HousingObjectShapeData.h"

#include <memory>
#include <vector>

namespace game {

class HousingEditStateBase;
struct HousingGeneralParameter;

// The editor's states, one at a time.
class HousingStateManager {
public:
    enum class EditStateId {
        Invalid = 0, // the editor ends
        WalkThrough = 1,
        SelectUseBlock = 2,
        Idle = 3,
        SelectNewBlock = 4,
        SelectLocatedBlock = 5,
        MoveLocatedBlock = 6,
        BlockSettingMenu = 7,
        BlockAdjustMenu = 8,
        BlockDeleteMenu = 9,
        ExteriorSettingMenu = 10,
        BlueprintMenu = 11,
        RoomSizeSettingMenu = 12,
        RoomNameChangeMenu = 13,
        ChangeModeToWalkthroughMode = 14,
        ChangeModeToEditMode = 15,
        Save = 16,
        FixEdit = 17, // saves as well, and leaves
        Help = 18,
        Finish = 19,
    };
    // What the player can use besides a state's own window. It is all of it when a state begins.
    enum class Control { None, Camera, All };

    explicit HousingStateManager(HousingGeneralParameter& generalParameter);
    ~HousingStateManager();
    HousingStateManager(const HousingStateManager&) = delete;

    void Update();                      // once a frame
    void ChangeState(EditStateId next); // at once; a state may call it itself, and returns then
    EditStateId GetCurrentState() const { return _currentState; }
    HousingEditStateBase* GetState() const { return _stateTask.get(); } // null for none
    bool IsEditMode() const { return _isEditMode; }                     // not while the player walks through the room
    void ReturnToMode();                                                // to furnishing or to walking, whichever it was

    void SetControl(Control control);
    void SetUiEnabled(bool enabled); // while something lies over it, nothing can be used

private:
    void ApplyControl();
    void UpdateRoom();

    HousingGeneralParameter& _generalParameter;
    std::unique_ptr<HousingEditStateBase> _stateTask;
    std::vector<std::unique_ptr<HousingEditStateBase>> _finished; // they may still run
    EditStateId _currentState = EditStateId::Invalid;
    Control _control = Control::All;
    bool _isEditMode = true, _isUiEnabled = true;
};

} // namespace game
