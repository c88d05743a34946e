#pragma once

#include "core/util/DateTime.h"
#include "engine/scene/Object.h"
#include "ui/widgets/LegacyUIObjectBase.h"

#include <cstdint>

namespace game {

class CustomText;
struct FieldContext;
struct ZephCardBattleContext;

// Shows a countdown in seconds until a decision is due. For display only; the server enforces the time limit.
class LegacyUIZephCardBattleTimer final : public LegacyUIObjectBase {
public:
    enum class Type { System = 0, Battle = 1 }; // System: at the top edge; Battle: at the left edge, between the hands

    explicit LegacyUIZephCardBattleTimer(const ZephCardBattleContext& context);

    void SetType(Type type);
    void SetEndTime(std::int64_t utcTicks); // also starts the countdown
    void StopTimer() { _isTimerUpdate = false; }
    void Update();
    std::int64_t GetSecondsLeft() const;

private:
    const FieldContext& _fieldContext;
    engine::Ref<CustomText> _uiTimer;
    bool _isTimerUpdate = false;
    DateTime _limitDateTime; // server time
};

} // namespace game
