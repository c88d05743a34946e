#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"

#include <functional>
#include <optional>

namespace game {

class LegacyUICreator;
class LegacyUIView;

// Handles touches on the table's cloth: one finger points or drags, two fingers zoom. The owner sets the callbacks that
// it needs. Points are finger positions in pixels.
class RouletteBetCollider {
public:
    explicit RouletteBetCollider(const LegacyUICreator& uiCreator);
    ~RouletteBetCollider();
    RouletteBetCollider(const RouletteBetCollider&) = delete;

    std::function<void(engine::Vector2 point)> touchBeginCallBack, tapCallBack;
    std::function<void(const LegacyUIDragEvent& event)> dragCallBack;
    std::function<void()> dragEndCallBack, manipulatorStartCallBack;
    std::function<void(float distance)> manipulatorUpdateCallback;

    void SetEnableRouletteGesture(bool enabled);

    // Returns none if the point is above the horizon.
    static std::optional<engine::Vector3> GetTablePoint(engine::Vector2 point);

private:
    void Zoom(float distance);
    bool IsSingleTouch() const; // false for the finger that remains after a pinch

    LegacyUIGestureRecognizer _gesture;
    engine::Ref<LegacyUIView> _gestureArea;
    float _lastTimeOfManipulatorUpdate = -1;
};

} // namespace game
