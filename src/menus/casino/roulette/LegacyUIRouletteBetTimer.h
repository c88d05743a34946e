#pragma once

#include "core/util/DateTime.h"
#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CasinoUIResourceCache;
class CustomText;
struct DateTimePacket;
struct FieldContext;

// Shows the remaining betting time. The display follows the server's clock, IsTimerEnd the local one.
class LegacyUIRouletteBetTimer {
public:
    LegacyUIRouletteBetTimer(const FieldContext& context, const CasinoUIResourceCache& resources);
    ~LegacyUIRouletteBetTimer();
    LegacyUIRouletteBetTimer(const LegacyUIRouletteBetTimer&) = delete;

    void SetEndTime(const DateTimePacket& endTime, std::int32_t betTime); // betTime: total duration in seconds
    void Update();
    bool IsTimerEnd() const;
    void StopTimer();
    void SetVisiable(bool visible) { _root.SetActive(visible); }

private:
    float GetTimeLeft() const;
    void Show(float left);

    const FieldContext& _context;
    LegacyUIObjectBase _root;
    LegacyUIRawImage _timerGauge;
    engine::Ref<CustomText> _timerText;
    float _remainTime = 0, _startUpTime = 0, _betTime = 0; // seconds
    DateTime _limitDateTime;
    std::int32_t _countSoundID = 0; // the countdown sound, paused until the final seconds
    bool _isTimerUpdate = false;
};

} // namespace game
