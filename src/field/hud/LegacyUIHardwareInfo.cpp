/*
 * Draws a status bar out of nested images. Both gauges work alike: a grey base carries a second
 * image with the same sprite, resized to the measured share. Update compares the unscaled time
 * with three deadlines, and a refresh sets its own next one. The deadlines start at 0, so the
 * first Update refreshes the clock, the battery and the charging icon together. The connection
 * quality is not polled; it changes when SetNetworkRoundTripTime is called.
 */
#include "field/hud/LegacyUIHardwareInfo.h"

#include "core/util/DateTime.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "platform/device/BatteryManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <string>

namespace game {
namespace {

constexpr engine::Color kGaugeBaseColor{0.5f, 0.5f, 0.5f, 1};
constexpr float kBatteryWidth = 12, kBatteryHeight = 22;
constexpr float kNetworkWidth = 36, kNetworkHeight = 28;

// Returns 3 for a fast connection down to 0 for none.
std::int32_t GetNetworkIntensity(std::int32_t milliseconds) {
    // Zero and negative times count as no connection, so -1 gives 0. Otherwise 99 gives 3, 100
    // gives 2, and 200 or more gives 1.
    return milliseconds < 1 ? 0 : milliseconds < 100 ? 3 : milliseconds < 200 ? 2 : 1;
}

LegacyUIRawImage CreateStatusImage(engine::RectTransform& parent, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::NinePatch, uiCreator);
    image.SetParent(parent);
    return image;
}

} // namespace

// Members are built in the order of their declaration, so a base has to stay declared ahead of the
// images that use it as their parent. Everything hangs below _baseImage, which is why Destroy,
// SetActive and SetPosition act on that one alone.
LegacyUIHardwareInfo::LegacyUIHardwareInfo(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _baseImage(CreateStatusImage(parent, uiCreator)),
      _batteryBase(CreateStatusImage(_baseImage.GetRectTransform(), uiCreator)),
      _batteryRemaining(CreateStatusImage(_batteryBase.GetRectTransform(), uiCreator)),
      _charging(CreateStatusImage(_batteryBase.GetRectTransform(), uiCreator)),
      _networkBase(CreateStatusImage(_baseImage.GetRectTransform(), uiCreator)),
      _networkCondition(CreateStatusImage(_networkBase.GetRectTransform(), uiCreator)),
      _currentTimeText(CustomTextExtension::Place(
          uiCreator.CreateClipRectText(), _baseImage.GetRectTransform(),
          {.position = {-14, -3}, .pivot = {1, 0.5f}, .alignment = engine::TextAnchor::MiddleRight, .fontSize = 20})) {
    _baseImage.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _baseImage.SetPart(UIResource::IMPROVE_COMMON, 112, 0, 48, 48);
    _baseImage.SetNinePatchBorder(22, 0, 22, 0);
    _baseImage.SetColor(engine::Color32(23, 22, 16, 191));
    _baseImage.SetSize(168, 48);

    for (LegacyUIRawImage* image : {&_batteryBase, &_batteryRemaining}) {
        image->SetPart(UIResource::IMPROVE_COMMON, 190, 32, 12, 12);
        image->SetNinePatchBorder(0, 1, 0, 1);
        image->SetSize(kBatteryWidth, kBatteryHeight);
    }
    _batteryBase.SetColor(kGaugeBaseColor);
    _batteryBase.SetPosition(16, -3);
    _batteryRemaining.SetAnchor(RectTransformAnchor::Bottom);
    _charging.SetPart(UIResource::COMMON_2, 776, 72, 16, 16);
    _charging.SetActive(false);

    for (LegacyUIRawImage* image : {&_networkBase, &_networkCondition})
        image->SetPart(UIResource::IMPROVE_COMMON, 188, 0, 36, 28);
    _networkBase.SetColor(kGaugeBaseColor);
    _networkBase.SetPosition(54, -3);
    _networkCondition.SetAnchor(RectTransformAnchor::Bottom);
    // The pivot in the middle of the lower edge makes the symbol shrink towards the bottom of its
    // base.
    _networkCondition.GetRectTransform().SetPivot({0.5f, 0});
    SetNetworkRoundTripTime(-1);
}

void LegacyUIHardwareInfo::SetNetworkRoundTripTime(std::int32_t milliseconds) {
    // The cast keeps the division from truncating 1/3 and 2/3 to 0. At 150 ms the intensity is 2,
    // so the symbol measures 24 by about 18.7.
    const float share = static_cast<float>(GetNetworkIntensity(milliseconds)) / 3;
    _networkCondition.SetSize(kNetworkWidth * share, kNetworkHeight * share);
}

// Updates the time and the battery level once a minute, and the charging icon every two seconds, to query the device
// rarely.
void LegacyUIHardwareInfo::Update() {
    const float now = engine::Time::GetUnscaled();
    if (now >= _nextTimeSync)
        UpdateTime();
    if (now >= _nextBatterySync)
        UpdateBattery();
    if (now >= _nextChargingSync) {
        _nextChargingSync = now + 2;
        _charging.SetActive(BatteryManager::GetStatus() == BatteryStatus::Charging);
    }
}

void LegacyUIHardwareInfo::UpdateTime() {
    const DateTime time = DateTime::GetNow();
    const std::string minute = std::to_string(time.GetMinute());
    _currentTimeText->SetText(std::to_string(time.GetHour()) + (minute.size() < 2 ? ":0" : ":") + minute);
    // Aims at the start of the next minute: at 42 seconds past, the next refresh is 18 seconds
    // away.
    _nextTimeSync = engine::Time::GetUnscaled() + static_cast<float>(60 - time.GetSecond());
}

void LegacyUIHardwareInfo::UpdateBattery() {
    const std::int32_t level = BatteryManager::GetLevel();
    const float height = kBatteryHeight * static_cast<float>(level) / 100;
    _batteryRemaining.SetActive(level > 0);
    _batteryRemaining.SetSize(kBatteryWidth, height);
    // Raising the image by half its height keeps its lower edge at the bottom of the base: level
    // 50 gives a height of 11 and an offset of 5.5.
    _batteryRemaining.SetPosition(0, height / 2);
    _nextBatterySync = engine::Time::GetUnscaled() + 60;
}

} // namespace game
