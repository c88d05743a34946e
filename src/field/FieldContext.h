#pragma once

#include "core/util/DateTime.h"
#include "field/StoreReviewInfo.h"

namespace game {

class FieldMessageResource;
class LegacyUICanvasAutorotation;
class MissionAchievementManager;
class NetworkCommandBuffer;
class UILogWindowController;

// What everything in the field shares. The field fills it before it creates anything else, and again at each login.
struct FieldContext {
    FieldMessageResource* messageResource = nullptr;
    NetworkCommandBuffer* sendBuffer = nullptr;
    LegacyUICanvasAutorotation* canvasOrientation = nullptr;
    UILogWindowController* uiLogWindowController = nullptr;
    MissionAchievementManager* missionManager = nullptr;
    DateTime serverDateTime; // as of this frame
    StoreReviewInfo storeReviewInfo;
};

} // namespace game
