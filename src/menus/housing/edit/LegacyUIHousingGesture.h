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

// Hears what fingers, mouse, keys and pads do in the room, below all panels. They move the camera; taps and drags are
// told to the owner, who has to call Destroy in the end.
class LegacyUIHousingGesture {
public:
    LegacyUIHousingGesture(CameraHousingEdit& camera, const SaveData& saveData, const LegacyUICreator& uiCreator);
    void Destroy();

    std::function<void(const LegacyUITapEvent& event)> tapCallBack;
    std::function<void(const LegacyUIDragEvent& event)>
        dragCallBack; // call ControlCamera for one that moves the camera

    void SetEnableHousingGesture(bool enabled); // while it is disabled, touches go to the field
    void SetEnableControl(bool enabled) { _enableControl = enabled; }
    void UpdateModelGesture(); // once a frame
    // Turns the camera, or moves what it looks at. Which of them depends on where the drag began, as the player's
    // settings split the screen.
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
