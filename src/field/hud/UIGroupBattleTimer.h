#pragma once

#include "core/util/DateTime.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CustomText;
class UICanvas;
struct FieldContext;

// Counts down to a group battle, and then to its end.
class UIGroupBattleTimer {
public:
    UIGroupBattleTimer(UICanvas& canvas, const FieldContext& fieldContext);
    void Destroy() { _baseImage.Destroy(); }

    // Sets the start of the battle, in UTC ticks.
    void SetStartTime(std::int64_t ticks) { _startUtcTimeTicks = ticks; }
    void SetEndTime(std::int64_t ticks) { _endUtcTimeTicks = ticks; }
    void SetTimeToStart() { CountDownTo(_startUtcTimeTicks); }
    void SetTimeToEnd() { CountDownTo(_endUtcTimeTicks); }
    void StopTimer() { _isTimerUpdate = false; }
    bool IsEndTimer() const { return !_isTimerUpdate; }

    void Update();                       // once a frame while it is active
    void SetActiveEnabled(bool enabled); // whether there is a countdown to show; initially false
    void SetActive(bool active) { _baseImage.SetActive(active && _isActiveEnabled); }
    bool IsActive() const { return _baseImage.IsActive(); }
    void LocateObjects();

private:
    void CountDownTo(std::int64_t utcTicks);

    const UICanvas& _uiCanvas;
    const FieldContext& _fieldContext;
    LegacyUIRawImage _baseImage, _timerIconImage;
    engine::Ref<CustomText> _uiTimer;
    bool _isTimerUpdate = false, _isActiveEnabled = false;
    std::int64_t _startUtcTimeTicks = 0, _endUtcTimeTicks = 0;
    DateTime _limitDateTime;
};

} // namespace game
