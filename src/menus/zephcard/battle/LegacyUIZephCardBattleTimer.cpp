/*
 * Draws a small panel with a countdown in whole seconds. SetEndTime converts the deadline to
 * server time and starts the countdown; Update then rewrites the text on each call until it shows
 * 0. The time left is computed anew from the field's server clock rather than counted down, so
 * slow frames cause no drift.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattleTimer.h"

#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"
#include "net/ServerTime.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

constexpr engine::Vector2 cardTimerSize{140, 60};

} // namespace

LegacyUIZephCardBattleTimer::LegacyUIZephCardBattleTimer(const ZephCardBattleContext& context)
    : LegacyUIObjectBase(context.frontCanvas.getTransform(), "Timer"), _fieldContext(context.fieldContext) {
    const LegacyUICreator& uiCreator = *_fieldContext.uiCreator;
    SetSize(cardTimerSize.x, cardTimerSize.y);
    // The image objects in this constructor are temporary handles; the images themselves stay
    // under this object's transform.
    LegacyUIRawImage(GetTransform(),
                     {.type = LegacyUIRawImage::ImageType::NinePatch,
                      .slot = UIResource::COMMON_2,
                      .part = {144, 328, 40, 40},
                      .border = {16, 0, 16, 0},
                      .size = cardTimerSize},
                     uiCreator);
    LegacyUIRawImage(GetTransform(),
                     {.slot = UIResource::COMMON_2,
                      .part = {280, 944, 40, 40},
                      .anchor = RectTransformAnchor::Left,
                      .position = {28, 0},
                      .size = {48, 48}},
                     uiCreator);
    _uiTimer = CustomTextExtension::Place(uiCreator.CreateClipRectText(), GetTransform(),
                                          {.position = {16, 0},
                                           .size = {80, 24},
                                           .alignment = engine::TextAnchor::MiddleCenter,
                                           .fontSize = 24,
                                           .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    SetType(Type::System);
}

// This only moves the panel, so it can be called while the countdown runs.
void LegacyUIZephCardBattleTimer::SetType(Type type) {
    const bool isBattle = type == Type::Battle;
    SetAnchor(isBattle ? RectTransformAnchor::Left : RectTransformAnchor::Top);
    SetPosition(isBattle ? 70 : 0, isBattle ? 30 : -42);
}

void LegacyUIZephCardBattleTimer::SetEndTime(std::int64_t utcTicks) {
    _limitDateTime = ServerTime::UtcTicksToServerTime(utcTicks);
    _isTimerUpdate = true;
    // Shows the new number at once. The flag has to be set before this call, because Update
    // returns early without it.
    Update();
}

void LegacyUIZephCardBattleTimer::Update() {
    // After StopTimer, the last number stays on display.
    if (!_isTimerUpdate)
        return;
    const std::int64_t left = GetSecondsLeft();
    _uiTimer->SetText(std::to_string(left));
    // This is decided after the text is set, so the final 0 is still shown.
    _isTimerUpdate = left > 0;
}

std::int64_t LegacyUIZephCardBattleTimer::GetSecondsLeft() const {
    // A deadline that has passed gives 0, not a negative number. The division rounds down: 9.9
    // seconds give 9, and half a second gives 0, so the countdown ends within the last second
    // before the deadline.
    return std::max<std::int64_t>(_limitDateTime.ticks - _fieldContext.serverDateTime.ticks, 0) /
           DateTime::TicksPerSecond;
}

} // namespace game
