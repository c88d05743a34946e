/*
 * Fills, places and animates one reusable popup made of a plate, a label image, digits and a text,
 * of which the popup type decides what is visible. The owner first sets the content, which
 * computes the anchor on the screen and stores the type, and then resumes the popup, which
 * restarts the timer and shows the matching parts. From then on each update derives the height
 * from the timer and moves all parts together, until the popup suspends itself. Suspending clears
 * the attacker and hit index that the pool looks at.
 */
#include "battle/ui/UIBattleDamage.h"

#include "battle/ui/BattleScreenParts.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/math/EaseHelper.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/menu/UIImageNumber.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <cstdlib>

namespace game {
namespace {

constexpr engine::Color kBuffColor = engine::Color32(255, 70, 70, 255),
                        kDebuffColor = engine::Color32(100, 100, 255, 255),
                        kPopupOutlineColor = engine::Color32(30, 30, 30, 255);
constexpr float kPopTime = 0.3f, kFallTime = 0.6f, kMessageTime = 1; // seconds since the popup opened

// Appearance of a popup. `sideX` and `sideY` are its direction from the anchor: 1 is right or down.
struct PopupLook {
    std::int32_t sideX, sideY;
    SheetPart label; // empty for popups with digits or a message
};

// The labels sit at different corners of the digits, so Guard, Combo, Critical and Weak popups for
// the same hit don't cover each other. A label of width 0 means that the image stays hidden.
constexpr PopupLook GetPopupLook(BattlePopupType type) {
    constexpr auto label = [](std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) {
        return SheetPart{.x = x, .y = y, .width = width, .height = height, .sheet = UIResource::COMMON_LOCALIZE_2};
    };
    switch (type) {
        case BattlePopupType::Guard:
            return {1, -1, label(184, 248, 152, 40)};
        case BattlePopupType::Avoid:
            return {0, 0, label(184, 208, 136, 40)};
        case BattlePopupType::Combo:
            return {-1, -1, label(0, 264, 80, 40)};
        case BattlePopupType::Critical:
            return {1, 1, label(0, 208, 184, 56)};
        case BattlePopupType::Weak:
            return {-1, 1, label(80, 264, 96, 40)};
        case BattlePopupType::Buff:
        case BattlePopupType::Debuff:
            return {0, 1, {}};
        default:
            return {0, 0, {}};
    }
}

bool HasDigits(BattlePopupType type) { return type == BattlePopupType::Number || type == BattlePopupType::Heal; }

} // namespace

void UIBattleDamage::createObjects() {
    const auto add = [this](auto part) { return AddHidden(*this, std::move(part)); };
    auto plate = BattleScreenParts::CreateImage(*uiCanvas, {224, 184, 152, 128});
    plate->setOpenCloseAnimation(EXPAND, NONE);
    uiBackground = add(std::move(plate));
    // The Guard label is just an initial picture; afterInstantiateOrResume() sets the part and
    // size for the current type.
    uiImageText = add(BattleScreenParts::CreateImage(*uiCanvas, GetPopupLook(BattlePopupType::Guard).label));
    auto number = std::make_shared<UIImageNumber>(*uiCanvas);
    number->setType(UIImageNumber::HP_DAMAGE_ON_PC);
    // Matches the limit of nine digits that setNewParameters() applies to negative amounts.
    number->setDigitMax(9);
    number->setDrawLeftSideZero(false, true);
    uiImageNumber = add(std::move(number));
    auto message = std::make_shared<UIWrapText>(*uiCanvas);
    message->setFontSize(32);
    message->setOutLine(true);
    message->setOutLineColor(kPopupOutlineColor);
    uiText = add(std::move(message));
}

// Content

void UIBattleDamage::begin(BattlePopupType type, const Character& attacker, std::int32_t hitIndex, Place place) {
    popupType = type;
    attackerId = attacker.NetworkId();
    continuousAttackCount = hitIndex;
    startY = place.y;
    setPosition(place.x, place.y);
    setAlphaColor(1);
}

UIBattleDamage::Place UIBattleDamage::toScreen(engine::Vector3 view) const {
    return {uiCanvas->getCoords().convertFromViewportX(std::clamp(view.x, 0.f, 1.f)),
            uiCanvas->getCoords().convertFromViewportY(std::clamp(view.y, 0.f, 1.f))};
}

void UIBattleDamage::setNewParameters(BattlePopupType type, const Character& attacker, const Character& target,
                                      std::int32_t damage, bool onEnemyFlag, std::int32_t hitIndex) {
    isOverEnemy = onEnemyFlag;
    const bool isRecovery = type == BattlePopupType::Heal || damage < 0;
    // Recovery takes precedence over the side of the target, so a damage of -250 appears as a
    // recovery of 250 on enemies too.
    uiImageNumber->setType(isRecovery    ? UIImageNumber::HP_RECOVERY
                           : onEnemyFlag ? UIImageNumber::HP_DAMAGE_ON_ENEMY
                                         : UIImageNumber::HP_DAMAGE_ON_PC);
    // The lower limit is applied before std::abs(), since the smallest 32-bit integer has no
    // positive counterpart. The number is also set for label popups, whose hidden digits tell
    // setPosition() how far to move the label. It must therefore be set before begin().
    uiImageNumber->setNumber(std::abs(std::max(damage, -999'999'999)));
    engine::Vector3 view, attackerView;
    if (onEnemyFlag)
        CameraManager::GetViewPosition(target.GetHitBonePosition() + engine::Vector3{0, 0.1f, 0}, view);
    else
        CameraManager::GetHeadViewPosition(target, view, {0, 0.1f});
    CameraManager::GetViewPosition(attacker.GetPosition(), attackerView);
    Place place = toScreen(view);
    // The number is shifted towards a distant attacker. Numbers of further hits spread out.
    const std::int32_t way = uiCanvas->getCoords().convertFromViewportX(attackerView.x) - place.x;
    // With the target at x 600 and the attacker at x 900, `way` is 300, so the number moves to x
    // 700. Further hits then spread vertically, which keeps them on the attacker's side; with a
    // near attacker they spread horizontally. The attacker's position isn't clamped, so attackers
    // beyond the edge of the screen count as distant.
    const bool isFar = std::abs(way) > 200;
    if (isFar)
        place.x += way < 0 ? -100 : 100;
    if (hitIndex > 0)
        (isFar ? place.y : place.x) += engine::Random::Range(-128, 128);
    begin(type, attacker, hitIndex, place);
}

void UIBattleDamage::setBuffParameters(BattlePopupType type, const Character& attacker, const Character& target,
                                       std::string_view message) {
    // Resets what an earlier use over an enemy may have left, so messages get no plate.
    isOverEnemy = false;
    uiText->setText(message);
    uiText->setColor(type == BattlePopupType::Buff ? kBuffColor : kDebuffColor);
    engine::Vector3 view;
    CameraManager::GetHeadViewPosition(target, view, {0, 0.1f});
    begin(type, attacker, 0, toScreen(view));
}

void UIBattleDamage::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    const PopupLook look = GetPopupLook(popupType);
    // With digits 160 wide, a label on the right is placed 128 to the right of the anchor. Popups
    // with side 0 stay on the anchor in that direction.
    const std::int32_t seenX = x + look.sideX * (uiImageNumber->getWidth() - 32),
                       seenY = y + look.sideY * (uiImageNumber->getHeight() - 8);
    uiBackground->setPosition(seenX, seenY);
    uiImageText->setPosition(seenX, seenY);
    uiImageNumber->setPosition(seenX, seenY);
    uiText->setPosition(seenX, seenY);
}

void UIBattleDamage::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    // On instantiation there is no content yet; the parts are chosen when the popup is resumed.
    if (instantiate)
        return;
    moveTimer = 0;
    const SheetPart label = GetPopupLook(popupType).label;
    if (label.width > 0) {
        BattleScreenParts::SetPart(*uiImageText, label);
        // The labels differ in size, for example 152 x 40 for Guard and 184 x 56 for Critical, and
        // share one image object.
        uiImageText->setSize(label.width, label.height);
    }
    uiImageText->resumeOrSuspend(label.width > 0);
    uiImageNumber->resumeOrSuspend(HasDigits(popupType));
    uiText->resumeOrSuspend(isMessage());
    // The plate is switched off explicitly in the other cases, since the previous use may have
    // shown it.
    const bool hasPlate = isOverEnemy && popupType != BattlePopupType::Avoid && popupType != BattlePopupType::Heal;
    if (hasPlate)
        showBackground();
    else
        uiBackground->setSuspendImmediately();
}

void UIBattleDamage::showBackground() {
    // Must stay in ascending order for the binary search. The index of the first step not below
    // the number enlarges the plate: 200 gives 0 and a plate of 160 x 80, 900 gives 3 and 184 x
    // 92, and anything above 750000 gives 16 and 288 x 144.
    constexpr std::int32_t steps[] = {200,   500,   800,   1000,  2500,   5000,   7500,   10000,
                                      20000, 30000, 50000, 75000, 100000, 250000, 500000, 750000};
    const auto size =
        HasDigits(popupType)
            ? static_cast<std::int32_t>(std::ranges::lower_bound(steps, uiImageNumber->getNumber()) - steps)
            : 0;
    uiBackground->setSize(8 * (20 + size), 4 * (20 + size));
    uiBackground->resume();
}

void UIBattleDamage::updateNormal() {
    moveTimer += engine::Time::GetDelta();
    // Computed from `startY` and not from the current `y`, so the offsets don't add up over the
    // frames.
    setPosition(x, startY + static_cast<std::int32_t>(getHeight()));
    if (isMessage() && moveTimer > kFallTime)
        setAlphaColor(1 - std::min(moveTimer / kMessageTime, 1.f));
    // Messages stay for 1 second, other popups for 0.6.
    if (moveTimer >= (isMessage() ? kMessageTime : kFallTime))
        setSuspendImmediately();
}

// Numbers bounce. Messages drift: up for buffs, down for debuffs.
float UIBattleDamage::getHeight() const {
    if (isMessage()) {
        const float way = 30 * std::min(moveTimer / kFallTime, 1.f) - 15;
        return popupType == BattlePopupType::Buff ? -way : way;
    }
    if (moveTimer < kPopTime)
        return -PopLength * EaseHelper::CubicEaseOut(moveTimer / kPopTime);
    const float fall = EaseHelper::BounceEaseOut(std::min((moveTimer - kPopTime) / (kFallTime - kPopTime), 1.f));
    return -PopLength * (1 - 0.3f * fall);
}

// A suspended popup must not pass for an earlier hit of this attacker when the pool looks for a
// place.
void UIBattleDamage::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    if (suspend)
        attackerId = continuousAttackCount = 0;
}

} // namespace game
