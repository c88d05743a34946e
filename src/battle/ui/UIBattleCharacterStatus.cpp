/*
 * Shows one character's name, life gauge and hit points, with a mark for buffs or selection and a
 * battle log line that hides itself. setCharacter snaps the display to the current values, and
 * updateNormal then polls the character, shaking the widget when the percentage drops and blinking
 * the name while IsHpWarning holds. The log runs on its own countdown, which SetBattleLog starts,
 * and works without a valid character.
 */
#include "battle/ui/UIBattleCharacterStatus.h"

#include "battle/BattleStatus.h"
#include "battle/ui/BattleScreenParts.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UIOptFuncs.h"
#include "ui/panel/menu/UIGauge.h"
#include "ui/panel/menu/UIImageNumber.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/LegacyUIUtil.h"

namespace game {
namespace {

constexpr engine::Color kMemberNameColor = engine::Color32(98, 88, 81, 255),
                        kMemberWarningColor = engine::Color32(255, 44, 40, 255);

// A character without a battle context counts as having no buffs, so callers needn't check for
// one.
bool HasBuffs(const Character& character) {
    return character.battleContext && character.battleContext->battleStatus->buffStatus.effectNum > 0;
}

} // namespace

UIBattleCharacterStatus::UIBattleCharacterStatus(UICanvas& canvas) : UIBase(canvas) {
    setSize(Width, Height);
    setOpenCloseAnimation(MOVE_FALL_AND_FADE);
    setOpenCloseAnimationtime(0.1f);
}

void UIBattleCharacterStatus::createObjects() {
    // Only builds the text, because the callers register it differently: the name is visible from
    // the start, the log text hidden until SetBattleLog.
    const auto addText = [this](POSX anchorX) {
        const auto text = std::make_shared<UIWrapText>(*uiCanvas);
        text->setAnchor(anchorX, POSY::TOP);
        text->setFontSize(20);
        text->setColor(kMemberNameColor);
        text->setOutLine(true);
        text->setOutLineColor(engine::Color::White());
        return text;
    };
    _uiName = addOptionalUIAndInstantiate(addText(POSX::CENTER));
    _uiLifeGauge = std::make_shared<UIGauge>(*uiCanvas);
    _uiLifeGauge->setGaugeType(UIGauge::OPC_HP);
    _uiLifeGauge->setSize(128, 24);
    addOptionalUIAndInstantiate(_uiLifeGauge);
    _uiNumberLife = std::make_shared<UIImageNumber>(*uiCanvas);
    _uiNumberLife->setType(UIImageNumber::HP);
    _uiNumberLife->setDigitMax(9);
    _uiNumberLife->setDrawLeftSideZero(false, true);
    addOptionalUIAndInstantiate(_uiNumberLife);
    auto vibration = std::make_unique<UIOptFuncVibration>(*this);
    vibration->setVibrationStrength(12);
    // Ownership moves to the widget's function list on the next line, so the plain pointer has to
    // be taken first. It is valid only while that list keeps the function.
    _optFuncVibration = vibration.get();
    addOptionalfunction(std::move(vibration));
    _uiNameButton = addUI<UIWrapButton>();
    _uiNameButton->setSize(152, 44);
    _uiImageBuff = AddHidden(*this, BattleScreenParts::CreateImage(*uiCanvas, {480, 120, 32, 32}));

    _uiBattleLogBack = AddHidden(
        *this, BattleScreenParts::CreateImage(
                   *uiCanvas, {.x = 424, .y = 120, .width = 48, .height = 48, .left = 24, .right = 16}, 300, 48));
    _uiBattleLogText = AddHidden(*this, addText(POSX::LEFT));
    _uiButtonBattleLogBack = std::make_shared<UIWrapButton>(*uiCanvas);
    _uiButtonBattleLogBack->setSize(320, 48);
    AddHidden(*this, _uiButtonBattleLogBack);
}

void UIBattleCharacterStatus::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    _uiName->setPosition(x, y - 10);
    _uiLifeGauge->setPosition(x, y + 22);
    _uiNumberLife->setPosition(x, y + 20);
    _uiImageBuff->setPosition(x + 80, y + 10);
    _uiNameButton->setPosition(x + 16, y + 12);
    _uiBattleLogText->setPosition(x + 120, y - 10);
    _uiBattleLogBack->setPosition(x + 246, y + 10);
    // Shares its center with the log background but is 320 wide against 300, so presses count up
    // to 10 pixels beyond either side.
    _uiButtonBattleLogBack->setPosition(x + 246, y + 10);
}

// With a null or destroyed character the old name and numbers stay on display, and updateNormal
// stops refreshing them.
void UIBattleCharacterStatus::setCharacter(const std::shared_ptr<Character>& character) {
    _character = character;
    if (Character::IsNullOrDestroy(_character))
        return;
    // Taking over the new rate here keeps the next update from seeing a drop from the previous
    // character's rate and shaking. The gauge is set at once for the same reason: a switch is not
    // damage.
    _lastHpRate = _character->GetHitPointPercentage();
    _uiLifeGauge->setPercentageImmediately(_lastHpRate);
    _uiName->setText(TextUtil::EscapeTags(_character->GetDisplayName()));
    _uiName->setColor(kMemberNameColor);
    _uiNumberLife->setNumber(_character->hitPoint);
}

// Returns 0 when there is no valid character.
std::int32_t UIBattleCharacterStatus::getCharacterId() const {
    return Character::IsNullOrDestroy(_character) ? 0 : _character->NetworkId();
}

// Turns the buff mark into a selection mark but doesn't show it; the next resume does that in
// afterInstantiateOrResume. From then on updateNormal no longer ties the mark to buffs.
void UIBattleCharacterStatus::SetSelected() {
    _isSelected = true;
    BattleScreenParts::SetPart(*_uiImageBuff, {480, 152, 32, 32});
}

void UIBattleCharacterStatus::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    if (!instantiate && _isSelected)
        _uiImageBuff->resume();
}

// One scale is used for both axes, so the letters keep their proportions. A call while a log is
// showing replaces the text and restarts the countdown.
void UIBattleCharacterStatus::SetBattleLog(std::string_view text) {
    const float scale = LegacyUIUtil::GetMultiLineTextScale(text, 286);
    _uiBattleLogText->setText(text);
    _uiBattleLogText->setScale(scale, scale, true);
    _uiBattleLogText->resume();
    _uiBattleLogBack->resume();
    _uiButtonBattleLogBack->resume();
    _showBattleLogTime = ShowBattleLogTime;
}

void UIBattleCharacterStatus::HideBattleLog() {
    _uiBattleLogText->setSuspendImmediately();
    _uiBattleLogBack->setSuspendImmediately();
    _uiButtonBattleLogBack->setSuspendImmediately();
    // Zero marks the log as closed, so updateNormal skips the countdown and the button check.
    _showBattleLogTime = 0;
}

bool UIBattleCharacterStatus::GetPushedFlag() const { return _uiNameButton->getPushedFlag(); }

void UIBattleCharacterStatus::updateNormal() {
    if (!Character::IsNullOrDestroy(_character)) {
        updateHitPoint();
        if (!_isSelected)
            _uiImageBuff->resumeOrSuspend(HasBuffs(*_character));
    }
    if (_showBattleLogTime <= 0)
        return;
    _showBattleLogTime -= engine::Time::GetDelta();
    // A press on the log closes it before its time is up.
    if (_showBattleLogTime <= 0 || _uiButtonBattleLogBack->getPushedFlag())
        HideBattleLog();
}

// Needs a valid character, which updateNormal checks first.
void UIBattleCharacterStatus::updateHitPoint() {
    const std::int32_t rate = _character->GetHitPointPercentage();
    // Has to be compared before _lastHpRate is overwritten. A fall from 80 to 75 shakes the widget
    // and a rise doesn't; a loss too small to change the whole percentage only updates the number.
    if (rate < _lastHpRate)
        _optFuncVibration->startVibration(0.3f);
    _lastHpRate = rate;
    _uiLifeGauge->setPercentage(rate);
    _uiNumberLife->setNumber(_character->hitPoint);
    // Only the fraction of the passed time is used, so the blink repeats with each whole unit:
    // 3.25 and 4.25 give the same color.
    _uiName->setColor(IsHpWarning() ? engine::Lerp(kMemberWarningColor, kMemberNameColor,
                                                   LegacyUIUtil::BlinkAnim(MathHelper::Frac(getPassedTime())))
                                    : kMemberNameColor);
}

} // namespace game
