#pragma once

#include "data/master/HousingObjectShapeData.h"

#include <memory>
#include <vector>

namespace game {

class HousingEditStateBase;
struct HousingGeneralParameter;

// The state machine of the room editor.
class HousingStateManager {
public:
    enum class EditStateId {
        Invalid = 0, // closes the editor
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
        FixEdit = 17, // asks whether to save, and closes the editor
        Help = 18,
        Finish = 19,
    };
    // The controls that are enabled besides a state's own window. Each state begins with All.
    enum class Control { None, Camera, All };

    explicit HousingStateManager(HousingGeneralParameter& generalParameter);
    ~HousingStateManager();
    HousingStateManager(const HousingStateManager&) = delete;

    void Update();                      // once a frame
    void ChangeState(EditStateId next); // immediate; a state that calls it must return afterwards
    EditStateId GetCurrentState() const { return _currentState; }
    HousingEditStateBase* GetState() const { return _stateTask.get(); } // null if the editor is closed
    bool IsEditMode() const { return _isEditMode; }                     // false in walkthrough mode
    void ReturnToMode(); // returns to editing or walkthrough, whichever was active

    void SetControl(Control control);
    void SetUiEnabled(bool enabled); // false disables all controls, while a modal panel covers them

private:
    void ApplyControl();
    void UpdateRoom();

    HousingGeneralParameter& _generalParameter;
    std::unique_ptr<HousingEditStateBase> _stateTask;
    // Ended states, kept while their functions may still be running.
    std::vector<std::unique_ptr<HousingEditStateBase>> _finished;
    EditStateId _currentState = EditStateId::Invalid;
    Control _control = Control::All;
    bool _isEditMode = true, _isUiEnabled = true;
};

} // namespace game
