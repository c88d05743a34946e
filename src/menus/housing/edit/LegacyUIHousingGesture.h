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

// The room as fingers, mouse, keys and pads touch it, below all panels: they move the camera, and what they tap and
// drag is told. Whoever made it calls Destroy.
class LegacyUIHousingGesture {
public:
    LegacyUIHousingGesture(CameraHousingEdit& camera, const SaveData& saveData, const LegacyUICreator& uiCreator);
    void Destroy();

    std::function<void(const LegacyUITapEvent& event)> tapCallBack;
    std::function<void(const LegacyUIDragEvent& event)>
        dragCallBack; // call ControlCamera for one that moves the camera

    void SetEnableHousingGesture(bool enabled); // otherwise the touches are left to the field
    void SetEnableControl(bool enabled) { _enableControl = enabled; }
    void UpdateModelGesture(); // once a frame
    // Turns it or moves what it looks at, by where the drag began: the player's settings split the screen.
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
