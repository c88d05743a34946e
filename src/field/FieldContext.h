#pragma once

#include "core/util/DateTime.h"
#include "field/StoreReviewInfo.h"

namespace game {

class FieldMessageResource;
class NetworkCommandBuffer;
class UILogWindowController;

// What everything in the field shares. The field fills it before it creates anything else, and again at each login.
struct FieldContext {
    // The hour of the field's day, from 0 to 24. A day takes an hour of the server's.
    float GetCurrentDayNightTime() const {
        return static_cast<float>(serverDateTime.GetMinute() * 60 + serverDateTime.GetSecond()) * (1 / 150.f);
    }

    FieldMessageResource* messageResource = nullptr;
    NetworkCommandBuffer* sendBuffer = nullptr;
    UILogWindowController* uiLogWindowController = nullptr;
    DateTime serverDateTime; // as of this frame
    StoreReviewInfo storeReviewInfo;
};

} // namespace game
