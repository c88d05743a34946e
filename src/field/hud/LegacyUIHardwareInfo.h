#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CustomText;

// A small bar that shows the time of day, the battery level, and the connection quality.
class LegacyUIHardwareInfo {
public:
    LegacyUIHardwareInfo(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    void Destroy() { _baseImage.Destroy(); }

    void Update(); // once a frame
    void SetActive(bool active) { _baseImage.SetActive(active); }
    void SetPosition(float x, float y) { _baseImage.SetPosition(x, y); }
    void SetNetworkRoundTripTime(std::int32_t milliseconds); // -1 without a connection

private:
    void UpdateTime();
    void UpdateBattery();

    LegacyUIRawImage _baseImage;
    LegacyUIRawImage _batteryBase, _batteryRemaining, _charging;
    LegacyUIRawImage _networkBase, _networkCondition;
    engine::Ref<CustomText> _currentTimeText;
    float _nextTimeSync = 0, _nextBatterySync = 0, _nextChargingSync = 0; // in unscaled time
};

} // namespace game
