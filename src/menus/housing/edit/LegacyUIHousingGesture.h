#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"

#include <functional>

namespace game {

class CameraHousingEdit;
class LegacyUICreator;
class LegacyUIView;
class SaveData;
enum class HousingEditGridType;

// Handles input by touch, mouse, keyboard and gamepad in the room, below all panels. It moves the camera, and reports
// taps and drags to the owner, who must call Destroy at the end.
class LegacyUIHousingGesture {
public:
    LegacyUIHousingGesture(CameraHousingEdit& camera, const SaveData& saveData, const LegacyUICreator& uiCreator);
    void Destroy();

    std::function<void(const LegacyUITapEvent& event)> tapCallBack;
    // Call ControlCamera for drags that move the camera.
    std::function<void(const LegacyUIDragEvent& event)> dragCallBack;

    void SetEnableHousingGesture(bool enabled); // while it is disabled, the field receives touches
    void SetEnableControl(bool enabled) { _enableControl = enabled; }
    void UpdateModelGesture(); // call once per frame
    // Rotates or pans the camera, depending on where the drag started: the player's settings divide the screen into two
    // areas.
    void ControlCamera(const LegacyUIDragEvent& event, HousingEditGridType gridType);

private:
    void ControlCameraKey();

    CameraHousingEdit& _camera;
    const SaveData& _saveData;
    LegacyUIGestureRecognizer _recognizer;
    engine::Ref<LegacyUIView> _dragArea;
    bool _enableControl = true;
};

} // namespace game
