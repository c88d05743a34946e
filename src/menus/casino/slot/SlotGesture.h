#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"

#include <functional>

namespace game {

class LegacyUICreator;
class LegacyUIView;

// Detects touches that don't hit any other widget, and the confirm key.
class SlotGesture {
public:
    SlotGesture(const LegacyUICreator& uiCreator, std::function<void()> pointerDown, std::function<void()> pointerUp);
    ~SlotGesture();

    void SetEnableControl(bool enabled);
    void Update(); // call once per frame

private:
    const std::function<void()> _pointerDown, _pointerUp;
    LegacyUIGestureRecognizer _recognizer;
    engine::Ref<LegacyUIView> _view;
};

} // namespace game
