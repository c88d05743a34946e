/*
 * Counts down the betting time with a number, a shrinking gauge and a sound for the last seconds.
 * SetEndTime starts a round: it stores the deadline, prepares the sound and draws the first state
 * through Update, which the owner must then keep calling. Update derives the time left from the
 * server clock on each call, so no error adds up, and ends the round through StopTimer at zero.
 * IsTimerEnd does not depend on those calls, as it compares the local time passed with a duration
 * saved at the start.
 */
#include "menus/casino/roulette/LegacyUIRouletteBetTimer.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/casino/roulette/RouletteImage.h"
#include "net/ServerTime.h"
#include "net/message/ValueRecords.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

constexpr float gaugeWidth = 262, gaugeHeight = 48, gaugeSizeMin = 40, gaugeBorder = 32;
constexpr float countTime = 3; // remaining seconds at which the countdown sound starts

} // namespace

LegacyUIRouletteBetTimer::LegacyUIRouletteBetTimer(const FieldContext& context, const CasinoUIResourceCache& resources)
    : _context(context),
      _root(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "RouletteBetTimer"),
      _timerGauge(MakeRouletteImage(_root.GetTransform(), context, resources,
                                    {.type = LegacyUIRawImage::ImageType::NinePatch,
                                     .part = {440, 88, 80, 48},
                                     .border = {gaugeBorder, 0, gaugeBorder, 0},
                                     .anchor = RectTransformAnchor::Left,
                                     .size = {gaugeWidth, gaugeHeight}})) {
    _root.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _root.SetPosition(UIGlobal::uiScreen->getCoords().getLeftX() + 170, 34);
    _root.SetSize(256, gaugeHeight);
    _timerGauge.GetRectTransform().SetPivot({0, 0.5f}); // so that the gauge shrinks to the left
    _timerGauge.SetPosition(-3, -1);
    MakeRouletteImage(_root.GetTransform(), context, resources,
                      {.type = LegacyUIRawImage::ImageType::NinePatch,
                       .part = {440, 136, 80, 48},
                       .border = {gaugeBorder, 0, gaugeBorder, 0},
                       .size = {256, gaugeHeight}});
    const auto addText = [&](engine::Vector2 position) -> CustomText& {
        CustomText& text = CustomTextExtension::Place(context.uiCreator->CreateText(), _root.GetTransform(),
                                                      {.position = position,
                                                       .size = {256, 24},
                                                       .alignment = engine::TextAnchor::MiddleCenter,
                                                       .fontSize = 24,
                                                       .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
        text.SetOutlineEnabled(true);
        text.SetOutlineColor(engine::Color(UIGlobal::NORMAL_TEXT_COLOR_BLACK));
        return text;
    };
    _timerText = addText({});
    addText({-64, 32}).SetText(context.messageResource->casinoMessage.GetMessage(CasinoMsgNo::ROULETTE_TIMER_TITLE));
}

LegacyUIRouletteBetTimer::~LegacyUIRouletteBetTimer() {
    SoundManager::StopTrack(_countSoundID);
    _root.Destroy();
}

void LegacyUIRouletteBetTimer::SetEndTime(const DateTimePacket& endTime, std::int32_t betTime) {
    // A sound prepared for an earlier round may still be waiting, and its ID is about to be
    // overwritten.
    SoundManager::StopTrack(_countSoundID);
    _limitDateTime = ServerTime::UtcTicksToServerTime(endTime.ticksOfUniversalTime);
    _betTime = static_cast<float>(betTime);
    // Capped at betTime in case the deadline is further away: with 25 seconds to the deadline and
    // a betTime of 20, IsTimerEnd turns true after 20.
    _remainTime = std::min(_betTime, GetTimeLeft());
    _startUpTime = engine::Time::GetUnscaled();
    // With less than countTime left no sound is prepared, and Update then skips the countdown.
    _countSoundID =
        GetTimeLeft() >= countTime ? SoundManager::PrepareSE(SoundConstant::SE_UI_COUNT) : SoundManager::InvalidSoundId;
    // The flag and the gauge are set before Update, which returns early without the flag, and
    // which stops the timer and hides the gauge again if the deadline has already passed.
    _isTimerUpdate = true;
    _timerGauge.SetActive(true);
    Update();
}

// Negative after the deadline. The ticks are subtracted before the conversion, since a float is
// too coarse for a full date in ticks.
float LegacyUIRouletteBetTimer::GetTimeLeft() const {
    return static_cast<float>(_limitDateTime.ticks - _context.serverDateTime.ticks) /
           static_cast<float>(DateTime::TicksPerSecond);
}

void LegacyUIRouletteBetTimer::Update() {
    if (!_isTimerUpdate)
        return;
    const float left = std::max(GetTimeLeft(), 0.f);
    Show(left);
    // Clearing the ID makes the sound start once, not on each call during the last seconds.
    if (left <= countTime && _countSoundID != SoundManager::InvalidSoundId) {
        SoundManager::ResumeTrack(_countSoundID);
        _countSoundID = SoundManager::InvalidSoundId;
    }
    if (left <= 0)
        StopTimer();
}

// The number is cut to whole seconds and capped at 60, so 5.9 shows 5. With 5 of 20 seconds left
// the gauge is 40 + 222 * 0.25 = 95.5 wide. It never gets narrower than gaugeSizeMin until the
// time is up, when it drops to 0.
void LegacyUIRouletteBetTimer::Show(float left) {
    constexpr std::int32_t most = 60;
    _timerText->SetText(std::to_string(std::min(static_cast<std::int32_t>(left), most)));
    const float part = _betTime > 0 ? std::min(left / _betTime, 1.f) : 0;
    const float width = left > 0 ? gaugeSizeMin + (gaugeWidth - gaugeSizeMin) * part : 0;
    // Below a width of 64 the two borders of 32 would overlap, so each is limited to half the
    // width.
    const float border = std::min(gaugeBorder, width / 2);
    _timerGauge.SetNinePatchBorder(border, 0, border, 0);
    _timerGauge.SetSize(width, gaugeHeight);
}

// Betting time continues while the client is paused, so it is measured in unscaled time.
bool LegacyUIRouletteBetTimer::IsTimerEnd() const {
    return !_isTimerUpdate || engine::Time::GetUnscaled() - _startUpTime >= _remainTime;
}

void LegacyUIRouletteBetTimer::StopTimer() {
    _isTimerUpdate = false;
    _timerGauge.SetActive(false);
}

} // namespace game
