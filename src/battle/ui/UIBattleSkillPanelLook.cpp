/*
 * Builds a skill panel's images, texts, bars and effects, and keeps them in step with the panel's
 * skill, step and times. createObjects() has to run first, because setPosition() and the show and
 * update methods use its elements without null checks. A change of skill goes through
 * changePanelImage(), which either loads the icon directly or leaves that to the flip or the fade.
 * A change of step goes through showStep(), which chooses the visible elements and then refreshes
 * their sizes and numbers. Both paths share panelStep, showingSkillId and the time fields, so
 * these must be current before the calls.
 */
#include "app/GlobalData.h"
#include "battle/BattleMain.h"
#include "battle/BattleResource.h"
#include "battle/ui/BattleScreenParts.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "core/const/BattleTypes.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/skill/SkillData.h"
#include "data/player/status/ElementalUtil.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/menu/UIImageNumber.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {
namespace {

// The cooldown images are drawn at kCoolSize but cut from the sheet at kCoolSheetSize, so
// updateCooldown() has to scale the elapsed part separately for each.
constexpr std::int32_t kBarWidth = 66, kBarHeight = 10, kCoolSize = 112, kCoolSheetSize = 72;
// Colours of a skill's name. The first marks a defence against an incoming attack, and is also the colour of hit
// labels. The second marks the continuation of a chain.
constexpr engine::Color kWardOffColor = engine::Color32(191, 232, 255, 255);
constexpr engine::Color kChainColor = engine::Color32(255, 176, 74, 255);

// Converts a fraction of time to whole pixels, rounding down: 3 of 4 seconds on a length of 66
// gives 49.5, so 49. The fraction is clamped, so overrun times can't exceed the length or turn
// negative. A whole of 0, such as a skill without cooldown, gives 0 instead of a division by zero.
std::int32_t GetShare(float part, float whole, std::int32_t length) {
    return whole > 0 ? static_cast<std::int32_t>(std::clamp(part / whole, 0.f, 1.f) * static_cast<float>(length)) : 0;
}

std::shared_ptr<UIImageNumber> AddCastTime(UIBase& parent, UICanvas& canvas, std::int32_t digits, float zoom) {
    auto number = std::make_shared<UIImageNumber>(canvas);
    number->setType(UIImageNumber::PLAYER_CASTTIME);
    number->setDigitMax(digits);
    number->setDrawLeftSideZero(false, true);
    parent.addOptionalUIAndInstantiate(number);
    number->setDrawZoom(zoom);
    return number;
}

} // namespace

void UIBattleSkillPanel::createObjects() {
    uiButton = addUI<UIWrapButton>();
    uiButton->setSize(WIDTH * 9 / 10, HEIGHT * 9 / 10);
    uiButton->setEnableLongPush(true);
    uiButton->getMainObj()->setSkipWaitingTaps(true);
    uiButton->setIndependentScaleFlag(true);
    uiImageSkillNameBack = BattleScreenParts::CreateImage(
        *uiCanvas, {.x = 384, .y = 256, .width = 32, .height = 48, .right = 24}, 336, 48);
    uiImageSkillNameBack->setOpenCloseAnimation(FADE);
    AddHidden(*this, uiImageSkillNameBack);
    uiImageSkillIcon = std::make_shared<UIWrapAlphaSplitImage>(*uiCanvas);
    uiImageSkillIcon->setSize(WIDTH, HEIGHT);
    uiImageSkillIcon->setHideBeforeLoading(true);
    addOptionalUIAndInstantiate(uiImageSkillIcon);
    uiImageEffect_CoolBlack = AddHidden(
        *this,
        BattleScreenParts::CreateImage(*uiCanvas, {440, 368, kCoolSheetSize, kCoolSheetSize}, kCoolSize, kCoolSize));
    uiImageEffect_CoolWhite = AddHidden(
        *this,
        BattleScreenParts::CreateImage(*uiCanvas, {440, 440, kCoolSheetSize, kCoolSheetSize}, kCoolSize, kCoolSize));
    uiImageEffect_Ready = AddHidden(
        *this, BattleScreenParts::CreateImage(
                   *uiCanvas, {.x = 320, .y = 208, .width = 56, .height = 24, .sheet = UIResource::COMMON_LOCALIZE_2}));
    uiTextSkillName = std::make_shared<UIWrapText>(*uiCanvas);
    uiTextSkillName->setAnchor(POSX::LEFT, POSY::CENTER);
    uiTextSkillName->setIndependentColorFlag(true);
    uiTextSkillName->setIndependentScaleFlag(true); // the name must fit its background
    AddHidden(*this, uiTextSkillName);
    createTimeBar();
    createEffects();
}

void UIBattleSkillPanel::createTimeBar() {
    UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_DAMAGEEFFECT);
    // The remaining time is split over two number images, whole seconds and tenths, so that the
    // tenths can be drawn smaller. showTimes() fills both.
    uiTextAllTime = AddCastTime(*this, canvas, 2, 1);
    uiTextAllMsTime = AddCastTime(*this, canvas, 1, 0.8f);
    uiImageCastAndEffectAndCooldownBarBase = BattleScreenParts::CreateImage(
        canvas, {.x = 464, .y = 32, .width = 24, .height = 16, .left = 8, .right = 8}, kBarWidth + 6, kBarHeight + 6);
    AddHidden(*this, uiImageCastAndEffectAndCooldownBarBase);
    const auto createBar = [&](engine::Color barColor) {
        const auto bar = std::make_shared<UIWrapImage>(canvas);
        bar->setColor(barColor);
        bar->setSize(kBarWidth, kBarHeight);
        bar->setIndependentColorFlag(true);
        return AddHidden(*this, bar);
    };
    // Blue is the cast time, red the effect time and green the cooldown. updateTimeBar() gives
    // them their real lengths and places.
    uiImageCastBar = createBar({0, 0, 1, 1});
    uiImageEffectBar = createBar({1, 0, 0, 1});
    uiImageCooldownBar = createBar({0, 1, 0, 1});
}

void UIBattleSkillPanel::createEffects() {
    const BattleResource& resource = *GlobalData::battleResource;
    // The entries are indexed by EFFECT, so their order must follow the enum. A new enum value
    // needs an entry here too: a missing one would be a null pointer, which the loop below
    // dereferences.
    const std::shared_ptr<IResource>* const templates[EFFECT_MAX] = {
        &resource.uiSkillDecideEffectResource,         &resource.uiSkillVanishingEffectResource,
        &resource.uiAvoidDefenseEffectResource,        &resource.uiChangeComboEffectResource,
        &resource.uiSkillCriticalDecideEffectResource, &resource.uiSkillChargeEffectResource,
        &resource.uiSkillUsingEffectResource};
    for (std::size_t i = 0; i < EFFECT_MAX; ++i) {
        uiEffect[i] = BattleScreenParts::CreateEffect(*uiCanvas, *templates[i]);
        uiEffect[i]->setIndependentColorFlag(true);
        uiEffect[i]->setIndependentScaleFlag(true);
        AddHidden(*this, uiEffect[i]);
    }
    uiEffect[SKILL_CRITICAL_DECIDE]->suspendForceReset = false;
    uiEffect[DECIDE]->setScale(2, 2, true);
    uiEffect[AVOID]->setScale(1.5f, 1.5f, true);
    uiEffect[SKILL_READY]->setScale(1.5f, 1.5f, true);
}

// Shows an effect at the panel's current place. With restart, the effect is suspended first, so
// that one already running begins anew; without it, repeated calls don't ask for a new start. The
// position has to be set here because setPosition() skips suspended effects.
void UIBattleSkillPanel::resumeEffect(EFFECT type, bool restart) {
    UIWrapEffect& effect = *uiEffect[type];
    if (restart)
        effect.setSuspendImmediately();
    effect.setPosition(x, y);
    effect.resume();
}

void UIBattleSkillPanel::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    // After creation there is nothing to refresh yet. On a later resume, the icon and the step's
    // elements are brought up to date, as they may have changed while the panel was suspended.
    if (instantiate)
        return;
    changePanelImage();
    showStep();
}

void UIBattleSkillPanel::updateNormal() { comboRotateAnimation(); }

void UIBattleSkillPanel::setPosition(std::int32_t newX, std::int32_t newY) {
    // The base class stores the new place in x and y, which all lines below read, so this call
    // must come first.
    UIBase::setPosition(newX, newY);
    uiButton->setPosition(x, y);
    uiImageSkillIcon->setPosition(x, y);
    uiImageEffect_Ready->setPosition(x, y);
    uiImageEffect_CoolBlack->setPosition(x, y - 4);
    // Half the width is added so that the background's left edge, not its centre, lies at x.
    uiImageSkillNameBack->setPosition(x + uiImageSkillNameBack->getWidth() / 2, y - 40);
    uiTextSkillName->setPosition(x + 64, y - 40);
    uiTextAllTime->setPosition(x, y + 22);
    // Puts the tenths directly to the right of the centred seconds: half of both widths plus a gap
    // of 2. With widths of 40 and 20, the centre is at x + 32. As the widths are read here, the
    // gap is right for the numbers set at the time of the call.
    uiTextAllMsTime->setPosition(x + (uiTextAllTime->getTotalSize() + uiTextAllMsTime->getTotalSize()) / 2 + 2, y + 25);
    uiImageCastAndEffectAndCooldownBarBase->setPosition(x, y);
    // uiImageEffect_CoolWhite and the three coloured bars are not placed here, because their
    // centres depend on the elapsed time. updateCooldown() and updateTimeBar() place them.
    for (const auto& effect : uiEffect)
        if (!effect->getSuspendedFlagWithOutClosing())
            effect->setPosition(x, y);
}

// The icon

// Updates the icon if the displayed skill has changed. The panel flips when a combo's icon replaces the skill's own,
// and when it changes back.
void UIBattleSkillPanel::changePanelImage() {
    const BattleSkillData& shown = getShowingSkill();
    // Without a valid skill, the previous icon and its id stay, and blinkCheck(), which reads the
    // skill's data, isn't reached.
    if (!shown.IsValid())
        return;
    if (shown.uniqueId != showingSkillId) {
        showingSkillId = shown.uniqueId;
        const std::string file = TextUtil::GetSkillIconFilename(showingSkillId);
        // nowComboIcon still describes the icon shown until now, since turnOver() updates it
        // later. That is how the change back from a combo is recognised when comboSkillData is no
        // longer valid.
        if (comboSkillData.IsValid() || nowComboIcon)
            turnOver(file);
        else if (vanishingFlag)
            vanishingCount = 1; // the new icon appears after the old one has vanished
        else
            applyIcon(file);
    }
    blinkCheck();
}

// Starts a flip to the given icon, which comboRotateAnimation() then carries out. A call during a
// flip replaces the waiting file and starts again from 0 degrees, but doesn't play the sound a
// second time.
void UIBattleSkillPanel::turnOver(std::string file) {
    if (!nowRotate)
        SoundManager::PlaySE(SoundConstant::SE_BTL_SKILL_CHANGE);
    nextComboSkillIcon = std::move(file);
    nowRotate = true;
    comboRotate = 0;
    nowComboIcon = comboSkillData.IsValid();
}

void UIBattleSkillPanel::applyIcon(const std::string& file) {
    uiImageSkillIcon->changeImageEnabled(false);
    // The alpha image is looked up by the icon's name with "_a" appended, so "icon" needs
    // "icon_a".
    uiImageSkillIcon->setImageResourceAndAlpha(uiBattle.uiResourceManager.startLoading(file), file + "_a",
                                               UIResource::getResource(UIResource::SKILL_COMMON_ALPHA));
}

// Advances the flip by 10 degrees per call, not by elapsed time, so its duration depends on the
// update rate. The flip ends on the 19th call, when the angle reaches 190 and the rotation is
// reset to 0.
void UIBattleSkillPanel::comboRotateAnimation() {
    if (!nowRotate)
        return;
    comboRotate += 10;
    // The icon is exchanged just after the panel has been edge-on at 90 degrees, when the swap is
    // least visible. Emptying the string makes this happen once per flip.
    if (comboRotate > 90 && !nextComboSkillIcon.empty())
        applyIcon(std::exchange(nextComboSkillIcon, {}));
    nowRotate = comboRotate <= 180;
    // In the second half, 180 degrees are added so that the new icon isn't seen from behind: 100
    // becomes 280 and 180 becomes 360, which is upright again.
    uiImageSkillIcon->setRotation(!nowRotate ? 0 : comboRotate > 90 ? comboRotate + 180 : comboRotate, 0, 0);
}

void UIBattleSkillPanel::SetSkillIconColor(engine::Color iconColor) {
    uiImageSkillIcon->setColor(iconColor);
    uiTextAllTime->setColor(iconColor);
    uiTextAllMsTime->setColor(iconColor);
}

// Runs the AVOID effect as a hint that the skill's element is strong against the target's. The
// hint is limited to steps in which the skill isn't in use yet. The element is looked up after the
// step check, so skillData isn't read in other steps.
void UIBattleSkillPanel::blinkCheck() {
    const bool isStrong = (panelStep == SKILLPANEL_STEP::READY || panelStep == SKILLPANEL_STEP::SELECTABLE) &&
                          ElementalUtil::GetWeak(getShowingSkill().skillData->elementalType,
                                                 uiControlPanel.GetTargetElement()) == ElementalWeakType::Weak;
    if (isStrong)
        resumeEffect(AVOID, false);
    else
        uiEffect[AVOID]->setSuspendImmediately();
}

// Replays the panel's opening animation for a new skill. The panel fades out once before the new icon appears.
void UIBattleSkillPanel::vanishingSkill() {
    setOpenCloseAnimationtime(0.4f);
    setOpenCloseAnimation(EXPAND);
    setSuspendAndResume();
    changePanelImage();
    resumeEffect(VANISHING, true);
    checkEnablePush();
    pushedScaleTime = 0;
    vanishingFlag = true;
    vanishingCount = 1;
}

void UIBattleSkillPanel::updateVanishing() {
    if (!vanishingFlag)
        return;
    // The count falls from 1 to 0 and doubles as the panel's alpha: a delta of 0.1 takes it from 1
    // to 0.7. On reaching 0 or less, the alpha returns to 1 and the icon is loaded from
    // showingSkillId, so the id must already be that of the new skill.
    vanishingCount -= 3 * engine::Time::GetDelta();
    vanishingFlag = vanishingCount > 0;
    setAlphaColor(vanishingFlag ? vanishingCount : 1);
    if (!vanishingFlag)
        applyIcon(TextUtil::GetSkillIconFilename(showingSkillId));
}

// Name and time bar

void UIBattleSkillPanel::showInformation(bool show) {
    showInformationFlag = show;
    showName();
}

void UIBattleSkillPanel::showName() {
    const bool isShown = showInformationFlag && skillData.IsValid() && !getSuspendFlag();
    uiImageSkillNameBack->resumeOrSuspend(isShown);
    uiTextSkillName->resumeOrSuspend(isShown);
    const std::string& name = getShowingSkill().skillData->name;
    // The scale is measured again only when the text changes. The limit of 242 fits the
    // background: the text starts 64 from its left edge and so ends by 306 of 336.
    if (name != uiTextSkillName->getText()) {
        const float scale = LegacyUIUtil::GetSingleLineTextScale(name, 242);
        uiTextSkillName->setText(name);
        uiTextSkillName->setScale(scale, scale, true);
    }
    uiTextSkillName->setColor(indication == ComboIndicationType::AVOID_DEFENSE ? kWardOffColor
                              : indication == ComboIndicationType::CHAIN       ? kChainColor
                                                                               : engine::Color::White());
}

void UIBattleSkillPanel::showStep() {
    // Every step other than READY and SELECTABLE counts as used, including COOLDOWN, so the time
    // bar remains visible until the skill is available again.
    const bool isUsed = panelStep != SKILLPANEL_STEP::READY && panelStep != SKILLPANEL_STEP::SELECTABLE;
    const bool isCooling = panelStep == SKILLPANEL_STEP::COOLDOWN;
    uiImageEffect_Ready->resumeOrSuspend(panelStep == SKILLPANEL_STEP::READY);
    uiImageEffect_CoolBlack->resumeOrSuspend(isCooling);
    uiImageEffect_CoolWhite->resumeOrSuspend(isCooling);
    for (const auto& bar :
         {uiImageCastAndEffectAndCooldownBarBase, uiImageCastBar, uiImageEffectBar, uiImageCooldownBar})
        bar->resumeOrSuspend(isUsed);
    if (isCooling)
        updateCooldown();
    if (isUsed)
        updateTimeBar();
    showName();
    showTimes();
}

void UIBattleSkillPanel::showTimes() {
    // The number covers cast and effect time but not the cooldown. It is still shown at exactly 0
    // and hidden below.
    const float rest = castTime + effectTime - currentAllTime;
    uiTextAllTime->resumeOrSuspend(rest >= 0);
    uiTextAllMsTime->resumeOrSuspend(rest >= 0);
    if (rest < 0)
        return;
    // The small addition keeps a product such as 22.9999 from being cut to 22 tenths. A rest of
    // 12.34 gives 123 tenths, shown as 12 and 3. The seconds stop at 99 because their image has
    // two digits.
    const auto tenths = static_cast<std::int32_t>(rest * 10 + 0.001f);
    uiTextAllTime->setNumber(std::min(tenths / 10, 99));
    uiTextAllMsTime->setNumber(tenths % 10);
}

// From left to right: remaining cooldown, effect time and cast time, each left-aligned in its section.
void UIBattleSkillPanel::updateTimeBar() {
    // Each section's width is its time's share of the whole. Times of 1 for cast, 2 for effect and
    // 3 for cooldown give 11, 22 and 33 of the 66 pixels.
    const float whole = castTime + effectTime + coolTime;
    std::int32_t left = x - kBarWidth / 2;
    const auto show = [&](UIWrapImage& bar, float time, float rest) {
        const std::int32_t share = GetShare(time, whole, kBarWidth), length = GetShare(rest, time, share);
        bar.setSize(length, kBarHeight);
        bar.setPosition(left + length / 2, y);
        // Advances by the full share, not by the remaining length, so that a shrinking bar doesn't
        // pull the next one along. Because left carries over, the order of the three calls below
        // decides the layout.
        left += share;
    };
    show(*uiImageCooldownBar, coolTime, coolTime - currentReplaceTime);
    // The effect's time starts after the cast, so its bar stays full until currentAllTime exceeds
    // castTime.
    show(*uiImageEffectBar, effectTime, effectTime - std::max(currentAllTime - castTime, 0.f));
    show(*uiImageCastBar, castTime, castTime - currentCastingTime);
}

void UIBattleSkillPanel::updateCooldown() {
    // The white image shrinks from the top while its lower edge stays in place, uncovering the
    // black one. At half the cooldown, gone is 56 and sheetGone 36: the image is 56 high, its
    // centre moves down by 28, and the sheet is read from 476 with a height of 36. Changing one
    // without the others would distort or shift the picture.
    const std::int32_t gone = GetShare(currentReplaceTime, coolTime, kCoolSize),
                       sheetGone = GetShare(currentReplaceTime, coolTime, kCoolSheetSize);
    uiImageEffect_CoolWhite->setSize(kCoolSize, kCoolSize - gone);
    uiImageEffect_CoolWhite->setPosition(x, y + gone / 2 - 4);
    uiImageEffect_CoolWhite->setUVPixel(440, 440 + sheetGone, kCoolSheetSize, kCoolSheetSize - sheetGone);
}

} // namespace game
