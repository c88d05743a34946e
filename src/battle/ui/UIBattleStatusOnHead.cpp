/*
 * Keeps a name, life gauge, hit points and buff icons above a character's head, and for enemies
 * also buttons, a target marker and a message. After createObjects(), setCharacter() binds the
 * character and sets the starting values. From then on, updateNormal() projects the character onto
 * the screen, keeps an enemy's display inside it and passes the result to setPosition(), which
 * arranges the elements around that point. The body centre takes a separate path: it is computed
 * before the display is moved to the screen's edge, so the button and mark on the model stay with
 * the model.
 */
#include "battle/ui/UIBattleStatusOnHead.h"

#include "app/GlobalData.h"
#include "battle/BattleMain.h"
#include "battle/BattleResource.h"
#include "battle/BattleStatus.h"
#include "battle/ui/BattleScreenParts.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleBuffIconList.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/BattleTypes.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldContext.h"
#include "field/hud/LegacyUIFieldTouchPanel.h"
#include "field/hud/nameplate/UINameColor.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIOptFuncs.h"
#include "ui/panel/menu/UIGauge.h"
#include "ui/panel/menu/UIImageNumber.h"
#include "ui/panel/message/UIMessageWindow.h"
#include "ui/panel/parts/CanvasPartsButton.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t kEnemyIconMax = 10, kPartyIconMax = 5;
constexpr std::int32_t kBobHeight = 30; // movement of the marker above the target

// The two states lie side by side on the sheet, 208 + 72 = 280, and have the same size, so
// switching changes just the picture.
constexpr SheetPart GetTargetIcon(bool targeted) {
    return {.x = targeted ? 280 : 208, .y = 104, .width = 72, .height = 104, .sheet = UIResource::COMMON_LOCALIZE_2};
}

// Forwards drags that start on an enemy to the field's touch panel, so that they rotate the camera: enemies cover much
// of the screen.
class EnemyDrag final : public engine::Component, public engine::DragHandler {
public:
    // Movement is measured from where the press began, not from the last event, so a slow drag
    // also counts once it has gone far enough. A movement of 12 by 16 has a length of 20 and is
    // handed over; anything shorter is left to the button as a tap.
    void OnDrag(engine::PointerEvent& event) override {
        constexpr float tap = 20; // maximum movement of a tap, in pixels
        if (Length(event.position - event.pressPosition) >= tap)
            LegacyUIFieldTouchPanel::TakeOver(event);
    }
};

} // namespace

UIBattleStatusOnHead::UIBattleStatusOnHead(UICanvas& canvas, UIBattle& newUIBattle, bool isEnemy)
    : UIBase(canvas), uiBattle(newUIBattle), enemyFlag(isEnemy) {
    setSize(WIDTH, HEIGHT);
    auto vibration = std::make_unique<UIOptFuncVibration>(*this);
    vibration->setVibrationStrength(12);
    // The pointer is kept for updateHitPoint(), while the object itself is owned by this panel's
    // list of functions. It has to be read before the move empties the unique_ptr.
    optFuncVibration = vibration.get();
    addOptionalfunction(std::move(vibration));
}

UIBattleStatusOnHead::~UIBattleStatusOnHead() = default;

// Elements

void UIBattleStatusOnHead::createObjects() {
    // The elements made here and in createEnemyButtons() exist for enemies only. Methods that use
    // them without checking enemyFlag, such as setTargetedFlag(), getPushedFlag(), setEnablePush()
    // and setSkillPreparingAttack(), must therefore not be called for party members.
    if (enemyFlag)
        createEnemyObjects();
    uiTextName = addUI<UIWrapText>();
    uiTextName->setOutLine(true);
    uiLifeGauge = std::make_shared<UIGauge>(*uiCanvas);
    uiLifeGauge->setGaugeType(enemyFlag ? UIGauge::HP_ONHEAD_ENEMY : UIGauge::HP_ONHEAD);
    uiLifeGauge->setSize(136, 24);
    uiLifeGauge->setIndependentScaleFlag(true);
    addOptionalUIAndInstantiate(uiLifeGauge);
    uiNumber = std::make_shared<UIImageNumber>(*uiCanvas);
    uiNumber->setType(UIImageNumber::HP);
    uiNumber->setDigitMax(9);
    // The largest number that fits the nine digits set above.
    uiNumber->setMaxNumber(999'999'999);
    uiNumber->setDrawLeftSideZero(false, true);
    addOptionalUIAndInstantiate(uiNumber);
    uiBuffIconList = addUI<UIBattleBuffIconList>(enemyFlag ? kEnemyIconMax : kPartyIconMax);
    if (enemyFlag)
        createEnemyButtons();
}

void UIBattleStatusOnHead::createEnemyObjects() {
    uiTargetIconOnEnemyModel =
        addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, GetTargetIcon(false)));
    uiTextNameIndex = addUI<UIWrapText>();
    uiTextNameIndex->setColor(engine::Color::Black());
    uiTextNameIndex->setOutLine(true);
    uiTextNameIndex->setOutLineColor(engine::Color::White());
    uiTextNameIndex->setScale(12 / 11.f, 12 / 11.f, true);
    uiImageNameBack = AddHidden(
        *this,
        BattleScreenParts::CreateImage(
            *uiCanvas, {.x = 488, .y = 32, .width = 24, .height = 24, .left = 8, .top = 8, .right = 8, .bottom = 8},
            176, 64));
    uiImageElemental = AddHidden(*this, BattleScreenParts::CreateImage(*uiCanvas, {184, 432, 40, 40}));
}

void UIBattleStatusOnHead::createEnemyButtons() {
    const auto addButton = [this](std::int32_t size) {
        const auto button = addUI<UIWrapButton>();
        button->setSize(size, size);
        button->setEnableLongPush(true);
        // The drag handler must sit on the button's own object, since that is the one receiving
        // the press.
        button->getMainObj()->getGameObject().AddComponent<EnemyDrag>();
        return button;
    };
    uiButton = addButton(WIDTH);
    uiButtonOnEnemyModel = addButton(128);
    uiMessageWindow = std::make_shared<UIMessageWindow>(*uiCanvas);
    // The message appears at once and fades out when closed.
    uiMessageWindow->setOpenCloseAnimation(NONE, FADE);
    AddHidden(*this, uiMessageWindow);
    UIWrapImage& frame = uiMessageWindow->getBackGroundImage();
    frame.setImage(UIResource::getResource(UIResource::COMMON_2));
    frame.setUVPixel(776, 872, 56, 40);
    frame.setNinePatchBorder(24, 0, 24, 0);
}

// Character

void UIBattleStatusOnHead::setCharacter(const std::shared_ptr<Character>& newCharacter, std::int32_t partyId) {
    // A null or destroyed character is stored too, and the next updateNormal() then suspends the
    // panel. For an enemy, battleContext and its battleStatus must already be set, because both
    // are read below without a check.
    character = newCharacter;
    uiBuffIconList->setCharacter(character);
    if (Character::IsNullOrDestroy(character))
        return;
    const UINameColor colors = UINameColor::getNameColor(*character, false, partyId);
    defaultNameColor = colors.name;
    // The scale is measured on the plain name, while the text gets the escaped one, so that
    // characters in a name can't act as markup.
    const float scale = LegacyUIUtil::GetSingleLineTextScale(character->GetDisplayName(), 154);
    uiTextName->setColor(colors.name);
    uiTextName->setOutLineColor(colors.outline);
    uiTextName->setText(TextUtil::EscapeTags(character->GetDisplayName()));
    uiTextName->setScale(scale, scale, true);
    if (enemyFlag) {
        const CharacterBattleContext& context = *character->battleContext;
        setElemental(context.battleStatus->elementalType);
        uiTextNameIndex->setText(context.nameIndex == -1 ? "" : TextUtil::CreateDisplayNameByIndex(context.nameIndex));
    }
    // The last rate and the gauge both start at the current value, so that taking over a wounded
    // character doesn't look like a hit in updateHitPoint().
    lastHpRate = character->GetHitPointPercentage();
    uiLifeGauge->setPercentageImmediately(lastHpRate);
    uiNumber->setNumber(character->hitPoint);
}

// Returns 0 when there is no living object to ask, so callers must treat 0 as no character.
std::int32_t UIBattleStatusOnHead::getCharacterId() const {
    return Character::IsNullOrDestroy(character) ? 0 : character->NetworkId();
}

std::int32_t UIBattleStatusOnHead::getLifeGaugePercentage() const { return uiLifeGauge->getPercentage(); }

// Reddens the name in proportion to share: 0.4 adds 0.2 to red. It starts from the default colour
// each time, so repeated calls don't add up and 0 restores the name.
void UIBattleStatusOnHead::setHateColor(float share) {
    uiTextName->setColor({defaultNameColor.r + share * 0.5f, defaultNameColor.g, defaultNameColor.b, 1});
}

void UIBattleStatusOnHead::setElemental(ElementalType elementalType) {
    const auto element = static_cast<std::int32_t>(elementalType);
    // Elements outside this range have no icon. The test relies on the enum's order, and the
    // icon's place on its values: 1 is read at 184, 3 at 264.
    showElementalFlag = elementalType >= ElementalType::Fire && elementalType <= ElementalType::PrimaMateria;
    if (showElementalFlag)
        BattleScreenParts::SetPart(*uiImageElemental, {184 + 40 * (element - 1), 432, 40, 40});
    // While the panel is suspended, the icon must stay hidden. afterInstantiateOrResume() shows it
    // later, using showElementalFlag.
    uiImageElemental->resumeOrSuspend(showElementalFlag && !getSuspendedFlagWithOutClosing());
    uiImageNameBack->setSize(showElementalFlag ? 200 : 176, 64);
}

void UIBattleStatusOnHead::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    if (!instantiate && showElementalFlag)
        uiImageElemental->resume();
}

// Target

void UIBattleStatusOnHead::setTargetedFlag(bool targeted) {
    // The marker's picture is exchanged only on a change, so the method can be called repeatedly
    // with the same value.
    if (targetFlag != targeted)
        BattleScreenParts::SetPart(*uiTargetIconOnEnemyModel, GetTargetIcon(targeted));
    targetFlag = targeted;
    // The effect is created when the enemy is first targeted and then kept, being suspended and
    // resumed afterwards. Until then it is null, which is why setPosition() checks it.
    if (targeted && !uiEffectTargetMark)
        uiEffectTargetMark = AddHidden(
            *this, BattleScreenParts::CreateEffect(*uiCanvas, GlobalData::battleResource->uiTargetMarkEffectResource));
    if (targeted)
        uiEffectTargetMark->resume();
    else if (uiEffectTargetMark)
        uiEffectTargetMark->setSuspendImmediately();
}

bool UIBattleStatusOnHead::getPushedFlag() const {
    return uiButton->getPushedFlag() || uiButtonOnEnemyModel->getPushedFlag();
}

bool UIBattleStatusOnHead::getLongPushingFlag() const {
    return uiButton->getLongPushingFlag() || uiButtonOnEnemyModel->getLongPushingFlag();
}

void UIBattleStatusOnHead::setEnablePush(bool enable) {
    // Only the first button's state is compared, so both buttons must be switched together,
    // through this method.
    if (enable == uiButton->isEnablePush())
        return;
    uiButton->setEnablePush(enable);
    uiButtonOnEnemyModel->setEnablePush(enable);
}

void UIBattleStatusOnHead::setSkillPreparingAttack() {
    uiMessageWindow->setTextAndShowAll(uiBattle.battle.fieldContext.messageResource->fieldMessage.GetMessage(
        FieldMsgNo::FIELD_MSG_BATTLE_PREPARE_ATTACK));
    uiMessageWindow->getBackGroundImage().setColor(engine::Color32(255, 0, 0, 255));
    uiMessageWindow->setTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    uiMessageWindow->setSize(110, 42);
    uiMessageWindow->setSuspendAndResume(); // restarts its timer
    // Holds the message open. updateNormal() closes it once this flag is true again and the
    // shortest display time has passed, or as soon as the enemy has no hit points.
    scriptEndedFlag = false;
}

// Update

void UIBattleStatusOnHead::updateNormal() {
    // The character can disappear between updates. Dropping the reference and returning here
    // protects everything below, which reads the character and its context unchecked.
    if (Character::IsNullOrDestroy(character) || !character->battleContext) {
        character.reset();
        return setSuspendImmediately();
    }
    Place place = getHeadPlace();
    // Must precede keepOnScreen(), which changes place; otherwise the body centre would be drawn
    // towards the screen's edge.
    updateBodyCenter(place);
    if (enemyFlag) {
        const Place before{x, y};
        const bool isMoved = keepOnScreen(place);
        // Moves just this panel's own position for a trial, so that the following check sees the
        // new place. If it overlaps another display there, the old place is used again. The child
        // elements are not moved until setPosition() at the end.
        UIBase::setPosition(place.x, place.y);
        if (isMoved && uiBattle.checkHitOtherStatusOnHead(*this))
            place = before;
        // The background is shown only when the display had to be moved to the edge and so no
        // longer sits at the character's head.
        uiImageNameBack->resumeOrSuspend(isMoved);
        const bool isBeaten = character->hitPoint <= 0; // can't act any more, so its message is obsolete
        if (isBeaten || (scriptEndedFlag && uiMessageWindow->getPassedTime() >= MESSAGE_SHORTEST_TIME))
            uiMessageWindow->setSuspend();
    }
    setPosition(place.x, place.y);
    updateHitPoint();
}

UIBattleStatusOnHead::Place UIBattleStatusOnHead::getHeadPlace() const {
    using Type = CharacterBattleNameplateViewPositionType;
    // The context chooses the anchor: slightly below the hips, a fixed height above the
    // character's position, or, in all other cases, slightly above the head. The fixed height
    // grows with the character: 2 at a scale of 1.5 is 3 units up.
    const CharacterBattleContext& context = *character->battleContext;
    engine::Vector3 view;
    if (context.battleNameplateViewPositionType == Type::Hips)
        CameraManager::GetHipViewPosition(*character, view, {0, -0.3f});
    else if (context.battleNameplateViewPositionType == Type::Fixed)
        CameraManager::GetViewPosition(
            character->GetPosition() +
                engine::Vector3::Up() * (context.battleNameplateViewPositionY * character->GetScale()),
            view);
    else
        CameraManager::GetHeadViewPosition(*character, view, {0, 0.3f});
    return {uiCanvas->getCoords().convertFromViewportX(view.x), uiCanvas->getCoords().convertFromViewportY(view.y)};
}

// Takes the point midway between the display's anchor and the feet: with y at 200 and 400, the
// centre is at 300.
void UIBattleStatusOnHead::updateBodyCenter(Place head) {
    engine::Vector3 feet;
    CameraManager::GetViewPosition(character->GetPosition(), feet);
    bodyCenterX = (head.x + uiCanvas->getCoords().convertFromViewportX(feet.x)) / 2;
    bodyCenterY = (head.y + uiCanvas->getCoords().convertFromViewportY(feet.y)) / 2;
}

bool UIBattleStatusOnHead::keepOnScreen(Place& place) const {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // A visible message stands above the display, so its height is added to the upper limit to
    // keep it on the screen as well.
    const std::int32_t bubble = uiMessageWindow->getSuspendedFlagWithOutClosing() ? 0 : uiMessageWindow->getHeight();
    const auto keep = [](std::int32_t& value, std::int32_t least, std::int32_t most, std::int32_t middle) {
        if (value >= least && value <= most)
            return false;
        // Comparing with the middle sends a value to the limit on its own side, and still gives a
        // definite side if a small screen makes the two limits cross.
        value = value < middle ? least : most;
        return true;
    };
    // Both axes are handled before their results are combined. Joining the calls with || would
    // skip the vertical limit whenever the horizontal one had applied.
    const bool isMovedX =
        keep(place.x, screen.getLeftX() + WIDTH / 2 + 10, screen.getRightX() - WIDTH / 2 - 10, screen.getCenterX());
    const bool isMovedY =
        keep(place.y, screen.getTopY() + HEIGHT / 2 + bubble, screen.getBottomY() - HEIGHT / 2, screen.getCenterY());
    return isMovedX || isMovedY;
}

void UIBattleStatusOnHead::updateHitPoint() {
    const std::int32_t rate = character->GetHitPointPercentage();
    // Shakes the display on a loss, not on healing. The comparison uses whole percentages, so
    // damage too small to change the rate updates the number without a shake.
    if (rate < lastHpRate)
        optFuncVibration->startVibration(0.3f);
    lastHpRate = rate;
    uiLifeGauge->setPercentage(rate);
    uiNumber->setNumber(character->hitPoint);
}

void UIBattleStatusOnHead::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    const std::int32_t gauge = y + 12;
    uiTextName->setPosition(x, y - 11);
    uiLifeGauge->setPosition(x, gauge);
    uiNumber->setPosition(x, gauge);
    uiBuffIconList->setPosition(x - 55, gauge + 28);
    // Everything below belongs to enemies and doesn't exist for party members.
    if (!enemyFlag)
        return;
    // The target marker bobs up and down, to show the player when selecting a skill results in a critical hit.
    const std::int32_t bob =
        targetFlag ? static_cast<std::int32_t>(uiBattle.uiControlPanel->GetCriticalParam() * kBobHeight) : 0;
    uiButton->setPosition(x, y);
    uiButtonOnEnemyModel->setPosition(bodyCenterX, bodyCenterY);
    // The marker and the index text share the same bob, so they move as one: at a critical
    // parameter of 0.5 it is 15, which puts them at gauge - 65 and gauge - 49.
    uiTargetIconOnEnemyModel->setPosition(x, gauge + bob - 80);
    uiTextNameIndex->setPosition(x, gauge + bob - 64);
    // A message of one line, 42 high as in setSkillPreparingAttack(), sits closer to the name than
    // a taller one.
    uiMessageWindow->setPosition(x, y - (uiMessageWindow->getHeight() <= 42 ? 30 : 72));
    uiImageElemental->setPosition(x - 88, gauge);
    // With an element, the background is 24 wider and moved left, so it spans x - 120 to x + 80
    // and covers the icon, which spans x - 108 to x - 68. Without one, it spans 88 to either side.
    uiImageNameBack->setPosition(showElementalFlag ? x - 20 : x, gauge - 8);
    if (uiEffectTargetMark)
        uiEffectTargetMark->setPosition(bodyCenterX, bodyCenterY);
}

} // namespace game
