#pragma once

#include "core/util/DateTime.h"
#include "field/StoreReviewInfo.h"

namespace game {

class CharacterManager;
class FieldMessageResource;
class MapActionPointManager;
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
    CharacterManager* characterManager = nullptr;
    MapActionPointManager* actionPointManager = nullptr;
    DateTime serverDateTime; // as of this frame
    StoreReviewInfo storeReviewInfo;

    // What the marks of the field's menus have to be refreshed for.
    bool updateMailNoticeIcon = false;
};

} // namespace game
