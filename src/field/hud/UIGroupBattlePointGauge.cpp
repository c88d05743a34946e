/*
 * Draws the score of two sides as numbers and as a bar, and lets both catch up with new totals
 * step by step. SetGauge() stores the totals as targets; while the gauge is active, Update() moves
 * the shown points towards them and then the bar towards the share of the shown points, so the bar
 * follows the numbers. On an inactive gauge, SetGauge() puts numbers and bar at their final values
 * at once. The gauge appears only through SetActive(true) after SetActiveEnabled(true).
 */
#include "field/hud/UIGroupBattlePointGauge.h"

#include "core/const/msgno/GroupBattleMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "field/hud/UIFieldBuffList.h"
#include "field/hud/nameplate/UINameColor.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <cstdlib>
#include <string>

namespace game {
namespace {

using ImageType = LegacyUIRawImage::ImageType;

constexpr float kGaugeWidth = 550, kGaugeHeight = 32, kFrameHeight = 64, kGaugeY = 8, kBorder = 16;
constexpr float kPointY = 32, kDigitWidth = 14, kDigitHeight = 24;
constexpr float kFollow = 0.1f; // fraction of the remaining distance that the bar moves in each frame
constexpr engine::Color kAddedColor = engine::Color32(225, 185, 48, 255);

} // namespace

// _root has to be initialized before the parts and the sides, since CreatePart() and
// CreateNumber() attach to it. The order of the members in the class decides that.
UIGroupBattlePointGauge::UIGroupBattlePointGauge(UICanvas& canvas, const FieldContext& fieldContext)
    : _uiCanvas(canvas),
      _fieldContext(fieldContext),
      _root(canvas.getTransform(), "PointGauge"),
      _player(CreatePart(ImageType::NinePatch, RectTransformAnchor::Left, 0)),
      _enemy(CreatePart(ImageType::NinePatch, RectTransformAnchor::Right, 1)),
      _leftFrame(CreatePart(ImageType::NinePatch, RectTransformAnchor::Center, 1)),
      _rightFrame(CreatePart(ImageType::NinePatch, RectTransformAnchor::Center, 1)),
      _cursor(CreatePart(ImageType::Normal, RectTransformAnchor::Center, 0.5f)),
      _playerSide(CreateSide(-170)),
      _enemySide(CreateSide(170)) {
    _root.SetAnchor(RectTransformAnchor::Top);
    _root.SetSize(kGaugeWidth, kFrameHeight);
    _player.SetUVPixel(0, 96, 40, 32);
    _player.SetNinePatchBorder(kBorder, 0, kBorder, 0);
    // The player's part keeps the full width of 550. Only the enemy's part is resized; it grows
    // from the right edge, where its anchor and pivot are.
    _player.SetSize(kGaugeWidth, kGaugeHeight);
    _player.SetPosition(0, kGaugeY);
    _enemy.SetUVPixel(20, 64, 20, 32);
    _enemy.SetNinePatchBorder(0, 0, kBorder, 0);
    _enemy.SetPosition(0, kGaugeY);
    for (LegacyUIRawImage* frame : {&_leftFrame, &_rightFrame}) {
        frame->SetUVPixel(0, 0, 112, 64);
        frame->SetNinePatchBorder(56, 0, 48, 0);
        frame->SetSize(303, kFrameHeight);
    }
    // Both frames have their pivot, the right edge, at the centre of the gauge. Half a turn about
    // it moves this one to the right half as a mirror image of the other.
    _rightFrame.SetRotation(0, 180, 0);
    _cursor.SetUVPixel(40, 64, 24, 32);
    _cursor.SetSize(24, kGaugeHeight);

    // The labels are not kept in members, as their text is set only here.
    const auto addLabel = [&](std::int32_t message, RectTransformAnchor side, engine::TextAnchor alignment) {
        CustomText& label =
            CustomTextExtension::Place(fieldContext.uiCreator->CreateClipRectText(), _root.GetTransform(),
                                       {.anchor = side | RectTransformAnchor::Top,
                                        .alignment = alignment,
                                        .color = UINameColor::DEFAULT_NAME_COLOR});
        label.SetOutlineEnabled(true);
        label.SetOutlineColor({255, 255, 255, 255});
        label.SetText(fieldContext.messageResource->groupBattleMessage.GetMessage(message));
    };
    addLabel(GroupBattleMsgNo::GROUP_BATTLE_RANKING_SORT_PLAYER_TEAM, RectTransformAnchor::Left,
             engine::TextAnchor::MiddleRight);
    addLabel(GroupBattleMsgNo::GROUP_BATTLE_RANKING_SORT_ENEMY_TEAM, RectTransformAnchor::Right,
             engine::TextAnchor::MiddleLeft);
    // The root has to be inactive before SetGauge(), so that the zeros and the evenly divided bar
    // are set at once instead of being counted.
    _root.SetActive(false);
    SetGauge(0, 0);
}

LegacyUIRawImage UIGroupBattlePointGauge::CreatePart(ImageType type, RectTransformAnchor anchor, float pivotX) {
    LegacyUIRawImage part(type, *_fieldContext.uiCreator);
    part.SetParent(_root.GetTransform());
    part.SetAnchor(anchor);
    part.GetRectTransform().SetPivot({pivotX, 0.5f});
    part.SetImage(UIResource::getResource(UIResource::IMG_000_SYUDAN));
    return part;
}

UIGroupBattlePointGauge::Side UIGroupBattlePointGauge::CreateSide(float x) {
    // The total ends at x and the added points begin 8 further right: for -170 that is at -162.
    return {CreateNumber(x, true), CreateNumber(x + 8, false)};
}

NumberRawImage& UIGroupBattlePointGauge::CreateNumber(float x, bool isTotal) {
    NumberRawImage& number = _fieldContext.uiCreator->CreateNumberRawImage();
    number.GetRectTransform().SetParent(&_root.GetTransform(), false);
    // The pivot is the edge that stays in place when ShowNumber() changes the width, so a total
    // grows to the left and the added points grow to the right.
    number.GetRectTransform().SetPivot({isTotal ? 1.f : 0.f, 0.5f});
    number.GetRectTransform().SetAnchoredPosition({x, kPointY});
    number.SetBaseUV({0, 0});
    number.SetBaseSize({16, kDigitHeight});
    number.SetAnchor(isTotal ? NumberRawImageAnchor::Right : NumberRawImageAnchor::Left);
    LegacyUIRawImage(number).SetImage(UIResource::getResource(UIResource::COMMON_NUMBER));
    number.SetColor(isTotal ? engine::Color::White() : kAddedColor);
    number.SetActive(isTotal);
    return number;
}

void UIGroupBattlePointGauge::ShowNumber(NumberRawImage& number, std::int32_t value) {
    // A minus sign is not counted as a digit: -15 has three characters but two digits, which makes
    // the width 2 * 14 = 28.
    const auto digits = static_cast<std::int32_t>(std::to_string(value).size()) - (value < 0);
    number.SetValue(value);
    number.SetDigit(digits);
    number.GetRectTransform().SetSizeDelta({kDigitWidth * static_cast<float>(digits), kDigitHeight});
}

void UIGroupBattlePointGauge::SetGauge(std::int32_t playerTotal, std::int32_t enemyTotal) {
    SetPoints(_playerSide, playerTotal);
    SetPoints(_enemySide, enemyTotal);
    if (!IsActive())
        SetBar(GetBarTarget());
}

void UIGroupBattlePointGauge::SetPoints(Side& side, std::int32_t points) {
    // Making target and shown equal also ends a count that was still running when the gauge was
    // hidden.
    if (!IsActive()) {
        side.target = side.shown = points;
        side.delay = 0;
        return ShowNumber(*side.total, points);
    }
    // The pause of one second starts only when the side is at rest. Points that arrive during the
    // pause or the count change the target without delaying it again.
    if (points != side.target && side.shown == side.target)
        side.delay = 1;
    side.target = points;
    // With 100 shown and a new total of 150, this shows 50 beside the total. A lower total gives a
    // negative number.
    ShowNumber(*side.added, points - side.shown);
    side.added->SetActive(points != side.shown);
}

void UIGroupBattlePointGauge::Count(Side& side) {
    if (side.delay > 0) {
        side.delay -= engine::Time::GetDelta();
        return;
    }
    if (side.shown == side.target)
        return;
    // The step is cut to a whole number: from 100 to 150 it is 5, and the 45 left then give 4.
    // With fewer than 10 left it would be 0 and the count would never end, hence the jump to the
    // target below.
    side.shown += static_cast<std::int32_t>(static_cast<float>(side.target - side.shown) * kFollow);
    const std::int32_t left = side.target - side.shown;
    if (std::abs(left) < 10) {
        side.shown = side.target;
        side.added->SetActive(false);
    } else {
        ShowNumber(*side.added, left);
    }
    ShowNumber(*side.total, side.shown);
}

void UIGroupBattlePointGauge::Update() {
    LocateObjects();
    Count(_playerSide);
    Count(_enemySide);
    const float step = (GetBarTarget() - _enemyWidth) * kFollow;
    // The step is a tenth of the distance, so the bar comes to rest once it is within about 1 of
    // its target.
    if (std::abs(step) > 0.1f)
        SetBar(_enemyWidth + step);
}

float UIGroupBattlePointGauge::GetBarTarget() const {
    // Added in 64 bits, since two large 32-bit totals could overflow.
    const std::int64_t sum = std::int64_t{_playerSide.shown} + _enemySide.shown;
    // Without points the bar is divided evenly, which also avoids a division by zero. Otherwise
    // 300 points against the enemy's 100 give the enemy 550 / 400 * 100 = 137.5. The limits of 16
    // and 534 leave even a side without points as wide as a border.
    return sum < 1 ? kGaugeWidth / 2
                   : std::clamp(kGaugeWidth / static_cast<float>(sum) * static_cast<float>(_enemySide.shown), kBorder,
                                kGaugeWidth - kBorder);
}

void UIGroupBattlePointGauge::SetBar(float enemyWidth) {
    _enemyWidth = enemyWidth;
    _enemy.SetSize(enemyWidth, kGaugeHeight);
    // Measured from the centre: an enemy width of 100 puts the cursor at 275 - 100 = 175, where
    // the two parts meet.
    _cursor.SetPosition(kGaugeWidth / 2 - enemyWidth, kGaugeY);
}

// Enabling does not show the gauge by itself; SetActive(true) has to follow.
void UIGroupBattlePointGauge::SetActiveEnabled(bool enabled) {
    _isActiveEnabled = enabled;
    if (!enabled)
        SetActive(false);
}

void UIGroupBattlePointGauge::SetActive(bool active) {
    _root.SetActive(active && _isActiveEnabled);
    if (active)
        return;
    // SetPoints() leaves these alone on an inactive gauge, so without this an old difference would
    // still be there when the gauge is shown again.
    _playerSide.added->SetActive(false);
    _enemySide.added->SetActive(false);
}

void UIGroupBattlePointGauge::LocateObjects() {
    // Makes room for the buff list. Update() repeats this in each frame, so the gauge moves as
    // soon as the need changes.
    const float below = UIFieldBuffList::NeedsRoom(_fieldContext) ? 64 : 0;
    _root.SetPosition(0, -_uiCanvas.getCoords().getTopY() - below - 110);
}

} // namespace game
