/*
 * Shows the minutes and seconds left until a limit and stops by itself at zero. CountDownTo() sets
 * the limit and starts the countdown; after that, repeated calls of Update() compare the limit
 * with the server time in the field context. Neither makes the timer visible, and it is created
 * inactive.
 */
#include "field/hud/UIGroupBattleTimer.h"

#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "field/hud/UIFieldBuffList.h"
#include "net/ServerTime.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t kTimeToAlert = 60; // seconds

} // namespace

UIGroupBattleTimer::UIGroupBattleTimer(UICanvas& canvas, const FieldContext& fieldContext)
    : _uiCanvas(canvas),
      _fieldContext(fieldContext),
      _baseImage(LegacyUIRawImage::ImageType::NinePatch, *fieldContext.uiCreator),
      _timerIconImage(LegacyUIRawImage::ImageType::Normal, *fieldContext.uiCreator) {
    _baseImage.SetParent(canvas.getTransform());
    _baseImage.SetAnchor(RectTransformAnchor::Top);
    _baseImage.SetPart(UIResource::COMMON_2, 144, 328, 40, 40);
    _baseImage.SetNinePatchBorder(16, 0, 16, 0);
    _baseImage.SetSize(140, 40);
    _timerIconImage.SetParent(_baseImage.GetRectTransform());
    _timerIconImage.SetAnchor(RectTransformAnchor::Left);
    _timerIconImage.SetPart(UIResource::COMMON_2, 280, 944, 40, 40);
    _timerIconImage.SetPosition(18, 0);
    _uiTimer = CustomTextExtension::Place(
        fieldContext.uiCreator->CreateClipRectText(), _baseImage.GetRectTransform(),
        {.position = {16, 0}, .alignment = engine::TextAnchor::MiddleCenter, .fontSize = 24});
    _baseImage.SetActive(false);
}

void UIGroupBattleTimer::LocateObjects() {
    // UIGroupBattlePointGauge shifts by the same 64 but ends with 110 instead of 72, so it keeps a
    // distance of 38 from the timer.
    const float below = UIFieldBuffList::NeedsRoom(_fieldContext) ? 64 : 0;
    _baseImage.SetPosition(0, -_uiCanvas.getCoords().getTopY() - below - 72);
}

void UIGroupBattleTimer::SetActiveEnabled(bool enabled) {
    _isActiveEnabled = enabled;
    if (!enabled)
        SetActive(false);
}

void UIGroupBattleTimer::CountDownTo(std::int64_t utcTicks) {
    // Converted because Update() subtracts the server time from it.
    _limitDateTime = ServerTime::UtcTicksToServerTime(utcTicks);
    // Update() only changes the colour to red, so a new countdown has to go back to white.
    _uiTimer->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _isTimerUpdate = true;
    Update();
}

void UIGroupBattleTimer::Update() {
    LocateObjects();
    if (!_isTimerUpdate)
        return;
    const std::int64_t left = std::max<std::int64_t>(0, _limitDateTime.ticks - _fieldContext.serverDateTime.ticks);
    // Fractions are cut off: 125.5 seconds show as 2 minutes and 5 seconds, and 60.9 count as 60,
    // which already turns the text red.
    const auto seconds = static_cast<std::int32_t>(left / DateTime::TicksPerSecond);
    if (seconds <= kTimeToAlert)
        _uiTimer->SetColor(UIGlobal::IMAGE_COLOR_RED);
    _uiTimer->SetText(TextUtil::GetTimeStringMS(seconds / 60, seconds % 60));
    // Decided after the text is set, so that the final zero is written before the updates stop.
    _isTimerUpdate = left > 0;
}

} // namespace game
