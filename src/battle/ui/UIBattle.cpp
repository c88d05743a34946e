/*
 * Builds the battle screen's elements and passes battle events on to them. show() wakes the reused
 * screen, viewBattleUI(true) arms it, and calledEveryFrame() then alternates between choosing a
 * skill and waiting for its effects, writing the choice into the battle's input. Beside that
 * cycle, updateNormal() marks the target, fades the hit flash, lays out the elements and moves the
 * sliding widgets. Enemy statuses share their index with the control panel's enemies, and cut-in
 * IDs are derived from it. createObjects() has to run before battle events arrive, because the
 * main elements are used without null checks.
 */
#include "battle/ui/UIBattle.h"

#include "app/GlobalData.h"
#include "battle/ActionData.h"
#include "battle/BattleMain.h"
#include "battle/BattlePopupReserveList.h"
#include "battle/BattleStatus.h"
#include "battle/ui/BattleScreenParts.h"
#include "battle/ui/LegacyUIBattleCameraIcon.h"
#include "battle/ui/LegacyUIBattleRaidJoinCount.h"
#include "battle/ui/LegacyUIBattleRaidTimeLimit.h"
#include "battle/ui/LegacyUIBattleSeriesProgress.h"
#include "battle/ui/LegacyUIBattleTargetChangeIcon.h"
#include "battle/ui/UIBattleBattleEnd.h"
#include "battle/ui/UIBattleChain.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleDamageList.h"
#include "battle/ui/UIBattleDiscardCounter.h"
#include "battle/ui/UIBattlePlayerPanel.h"
#include "battle/ui/UIBattleStatusOnHead.h"
#include "battle/ui/UIBattleUseSkill.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/ChatTypes.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/skill/SkillData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>
#include <numeric>

namespace game {
namespace {

// The offset keeps cut-in IDs apart from the -1 for none: enemy places 0 to 2 become 100 to 102.
constexpr std::int32_t kEnemyCutin = 100; // ID of the first enemy's cut-in

UICanvas& GetBattleLayer(std::int32_t layer) { return UICanvasManager::getCanvas(layer); }

std::int32_t GetCharacterHate(const UIBattleStatusOnHead& status) {
    return status.getCharacter()->battleContext->battleStatus->hate;
}

} // namespace

// Keeps a reference, so the battle must outlive the screen. The elements are made later, in
// createObjects().
UIBattle::UIBattle(BattleMain& newBattle) : battle(newBattle) {}
// Defined here because the header only forward-declares the types held in unique_ptr, and deleting
// them needs the complete types.
UIBattle::~UIBattle() = default;

// Elements, from bottom to top

void UIBattle::createObjects() {
    const FieldMessageResource& messages = *battle.fieldContext.messageResource;
    const LegacyUICreator& creator = *battle.fieldContext.uiCreator;
    UICanvas& party = GetBattleLayer(UICanvasList::UICANVAS_OPCSTATUS);
    UICanvas& control = GetBattleLayer(UICanvasList::UICANVAS_BATTLESKILL);

    fade = addOptionalUIAndInstantiate(std::make_shared<UIFade>(GetBattleLayer(UICanvasList::UICANVAS_3D_FADE)));
    fade->ForceFadeIn();
    uiUseSkill = AddHidden(*this, std::make_shared<UIBattleUseSkill>(party));
    uiBattleChain = AddHidden(*this, std::make_shared<UIBattleChain>(party));
    uiPlayerPanel = addOptionalUIAndInstantiate(std::make_shared<UIBattlePlayerPanel>(party, messages, creator));
    uiControlPanel = addOptionalUIAndInstantiate(std::make_shared<UIBattleControlPanel>(control, *this));

    uiSkipButton = std::make_shared<UIMenuButton>(control);
    uiSkipButton->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_ONLY);
    uiSkipButton->setOpenCloseAnimation(FADE);
    uiSkipButton->setSize(144, 56);
    uiSkipButton->getBackImage().setImage(UIResource::getResource(UIResource::COMMON_LOCALIZE_2));
    uiSkipButton->getBackImage().setUVPixel(864, 576, 144, 56);
    AddHidden(*this, uiSkipButton);

    uiBattleDamages = std::make_unique<UIBattleDamageList>(32, *this, GetBattleLayer(UICanvasList::UICANVAS_DAMAGE));
    createHeadStatuses();
    uiDamageEffect = std::make_shared<UIWrapImage>(GetBattleLayer(UICanvasList::UICANVAS_DAMAGEEFFECT));
    // Red at 30% opacity. It stays hidden until createNewPopupDamage() resumes it.
    uiDamageEffect->setColor({1, 0, 0, 0.3f});
    uiDamageEffect->setOpenCloseAnimation(FADE_HALF);
    AddHidden(*this, uiDamageEffect);
    uiBattleEnd = AddHidden(*this, std::make_shared<UIBattleBattleEnd>(GetBattleLayer(UICanvasList::UICANVAS_RESULT),
                                                                       messages.fieldMessage));
    uiBattleStartButton =
        AddHidden(*this, std::make_shared<UIWrapButton>(GetBattleLayer(UICanvasList::UICANVAS_3D_FADE)));
    // The widgets must exist before locateObjects(), which dereferences them along with the
    // elements created above.
    createWidgets();
    locateObjects();
}

void UIBattle::createHeadStatuses() {
    UICanvas& canvas = GetBattleLayer(UICanvasList::UICANVAS_STATUSONHEAD);
    for (auto& status : uiPcStatusOnHead)
        status = AddHidden(*this, std::make_shared<UIBattleStatusOnHead>(canvas, *this, false));
    // Testing before the decrement lets the unsigned index visit 2, 1 and 0 and ends the loop
    // before a wrapped value is used.
    for (std::size_t place = uiEnemyStatusOnHead.size(); place-- > 0;) // the first is drawn on top
        uiEnemyStatusOnHead[place] = AddHidden(*this, std::make_shared<UIBattleStatusOnHead>(canvas, *this, true));
}

void UIBattle::createWidgets() {
    const Message& messages = battle.fieldContext.messageResource->fieldMessage;
    const LegacyUICreator& creator = *battle.fieldContext.uiCreator;
    engine::RectTransform& captions = GetBattleLayer(UICanvasList::UICANVAS_BATTLE_SERIES).getTransform();
    uiSeriesProgress = std::make_unique<LegacyUIBattleSeriesProgress>(captions, creator);
    uiRaidJoinCount = std::make_unique<LegacyUIBattleRaidJoinCount>(captions, creator);
    uiRaidTimeLimit = std::make_unique<LegacyUIBattleRaidTimeLimit>(captions, creator);
    uiBattleCameraButton = std::make_unique<LegacyUIBattleCameraIcon>(
        GetBattleLayer(UICanvasList::UICANVAS_BATTLESKILL).getTransform(), creator);
    uiBattleTargetChangeButton = std::make_unique<LegacyUIBattleTargetChangeIcon>(
        GetBattleLayer(UICanvasList::UICANVAS_OPCSTATUS).getTransform(), creator);
    uiBattleTargetChangeButton->SetText(messages.GetMessage(FieldMsgNo::FIELD_MSG_BATTLE_TARGET_CHANGE));
    forEachWidget([](LegacyUIBattleSlide& widget) { widget.SetActive(false); });
}

template <class Call>
void UIBattle::forEachWidget(Call call) {
    // Keeps hiding, updating and destroying in step for the five widgets, so a new one has to be
    // listed here too. The pointers are dereferenced, so createWidgets() must have run.
    for (LegacyUIBattleSlide* widget : std::initializer_list<LegacyUIBattleSlide*>{
             uiSeriesProgress.get(), uiRaidJoinCount.get(), uiRaidTimeLimit.get(), uiBattleCameraButton.get(),
             uiBattleTargetChangeButton.get()})
        call(*widget);
}

void UIBattle::destroyObjects() {
    forEachWidget([](LegacyUIBattleSlide& widget) { widget.Destroy(); });
    uiResourceManager.deleteAll();
}

void UIBattle::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    // The null check covers a suspension before createObjects(). One widget can stand for the
    // five, since createWidgets() makes them together.
    if (suspend && uiSeriesProgress)
        forEachWidget([](LegacyUIBattleSlide& widget) { widget.SetActive(false); });
}

// Layout

void UIBattle::CalledChangedScreenSize() { locateObjects(); }

void UIBattle::locateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const UICoordinateSystem& coords = screen.getCoords();
    const auto toWhole = [](float inset) { return static_cast<std::int32_t>(inset); };
    const std::int32_t left = toWhole(coords.getLeftX()), right = toWhole(coords.getRightX()),
                       top = toWhole(coords.getTopY()), bottom = toWhole(coords.getBottomY());
    const bool isWide = screen.getLandScapeFlag();
    uiDamageEffect->setFullScreen();
    uiBattleStartButton->setSize(screen.getWidth(), screen.getHeight());
    uiBattleStartButton->setPosition(screen.getCenterX(), screen.getCenterY());
    uiControlPanel->setDefaultPosition();
    uiUseSkill->locateObjects();
    uiSkipButton->setPosition(screen.getRightX() - right - 80, top + screen.getTopY() + 90);
    // Keeps the chain and the target button clear of both the screen inset and the player panel:
    // with left at 40, a panel offset of 200 gives 200, and an offset of 0 gives 40.
    const std::int32_t drawer = std::max(left, toWhole(uiPlayerPanel->GetPanelOffsetX()));
    uiBattleChain->setPosition(drawer + UIBattleChain::WIDTH / 2, screen.getBottomY() - 487);

    // Position elements relative to the top and bottom edges.
    const auto setTop = [&](LegacyUIBattleSlide& widget, float x, std::int32_t y) {
        // Half the height turns the wanted top edge into a centre, and values below the top are
        // negative: with top 0 and y 24, a widget 40 high goes to -44.
        widget.SetPosition(x, -widget.GetSize().y / 2 - static_cast<float>(top + y));
    };
    // The series progress and the raid time limit share one place, so they would overlap if both
    // were active.
    setTop(*uiSeriesProgress, 0, 24);
    setTop(*uiRaidTimeLimit, 0, 24);
    // In landscape the count stands at the same height as the two above, with its left edge at x
    // 80. In portrait it is centred and moves down to 64 instead.
    setTop(*uiRaidJoinCount, isWide ? uiRaidJoinCount->GetSize().x / 2 + 80 : 0, isWide ? 24 : 64);
    const auto setBottom = [&](LegacyUIBattleSlide& widget, std::int32_t x, std::int32_t y) {
        const engine::Vector2 half = widget.GetSize() / 2;
        // The sign of x picks the edge it refers to: the right edge of the widget if negative,
        // otherwise the left. For a width of 60, x -358 puts the centre at -388, and x 530 puts it
        // at 560.
        widget.SetPosition(static_cast<float>(x) + (x < 0 ? -half.x : half.x), half.y + static_cast<float>(bottom + y));
    };
    setBottom(*uiBattleCameraButton, -right - (isWide ? 358 : 578), 17);
    const bool isAtBottom = battle.fieldContext.saveData->configData.GetBattleTargetChangeButtonPositionType() ==
                            BattleTargetChangeButtonPositionType::Bottom;
    // The setting matters in landscape only. Portrait uses the higher place beside the player
    // panel whatever was chosen.
    if (isWide && isAtBottom)
        setBottom(*uiBattleTargetChangeButton, left + 530, 17);
    else
        setBottom(*uiBattleTargetChangeButton, drawer + 16, isWide ? 312 : 384);
}

// Start and end of a battle

void UIBattle::show(const AutoBattleData& autoBattleData) {
    // NOP holds back the input cycle until viewBattleUI(true). Clearing the flag below lets
    // updateNormal() mark targets again even if the last battle ended during a skill cutscene.
    state = STATE::NOP;
    inOneShotKillFlag = false;
    resume();
    uiControlPanel->resume();
    uiControlPanel->eachBattleInit(autoBattleData);
    uiPlayerPanel->resume();
    uiPlayerPanel->ResetMember();
    fade->ForceFadeIn();
}

void UIBattle::viewBattleUI(bool isView) {
    if (isView) {
        // Merely requests the start; the next calledEveryFrame() does the work and moves on to
        // SELECTING_EXEC.
        state = STATE::INIT;
        return;
    }
    // Between them these two calls hide both sides: the first takes the enemies' statuses along
    // with their target marks, the second takes the players' statuses.
    suspendAllTargetEffect();
    suspendAllStatusOnHead();
    setSuspend();
}

// The value is read when addEntrantCharacter() assigns a status, so set it before the party is
// added.
void UIBattle::setPartyMemberNameColorEnabled(std::int32_t partyId) { currentPartyId = partyId; }

void UIBattle::calledEveryFrame(InputBattleButton& input) {
    // Runs ahead of the switch, so a skill's name disappears after 1.5 seconds in NOP as well.
    // SkillCutinStart() sets the clock back to 0.
    useSkillDescViewNowTime += engine::Time::GetDelta();
    if (useSkillDescViewNowTime >= useSkillDescViewMaxTime)
        uiUseSkill->setSuspend();
    switch (state) {
        case STATE::NOP:
            return;
        case STATE::INIT:
            stateSelectingStart();
            state = STATE::SELECTING_EXEC;
            return;
        case STATE::SELECTING_EXEC: {
            if (uiControlPanel->getSelectingFlag())
                return;
            const BattleSkillData skill = uiControlPanel->getSelectedSkill();
            // Selecting can end without a valid skill. No command is written then, but the cycle
            // still goes on to wait for the panel.
            if (skill.IsValid())
                input.SetCommand(skill.uniqueId, uiControlPanel->getSelectedSkillIndex(),
                                 uiControlPanel->getCriticalFlag());
            state = STATE::WAITING_EFFECT_FINISHED;
            return;
        }
        case STATE::WAITING_EFFECT_FINISHED:
            // The next choice opens once the panel reports that everything has ended.
            // endFirstTurn() is called after each such round, not just the first.
            if (!uiControlPanel->isAllEnd())
                return;
            uiControlPanel->startSelecting();
            uiControlPanel->endFirstTurn();
            state = STATE::SELECTING_EXEC;
            return;
    }
}

void UIBattle::stateSelectingStart() {
    changeEnemyOnHeadShowingState();
    uiControlPanel->showEscapeIcon();
    uiControlPanel->startSelecting();
    // Placing comes before activation, so that the button doesn't appear at an outdated position.
    locateObjects();
    uiBattleTargetChangeButton->SetActive(true);
}

void UIBattle::updateNormal() {
    // During a one-shot kill the target counts as -1. The loop is then skipped instead of clearing
    // the marks, so they stay as they were.
    const std::int32_t target = inOneShotKillFlag ? -1 : uiControlPanel->getSelectedTargetIndex();
    for (std::int32_t place = 0; target != -1 && place < static_cast<std::int32_t>(uiEnemyStatusOnHead.size());
         ++place) {
        UIBattleStatusOnHead& status = *uiEnemyStatusOnHead[static_cast<std::size_t>(place)];
        // A hidden status is never marked, even if its enemy is the selected target.
        status.setTargetedFlag(place == target && !status.getSuspendFlag());
    }
    uiDamageEffect->setSuspend(); // starts fading out
    // Repeated on each update, because the player panel's offset and the configured place of the
    // target button can change without a change of screen size.
    locateObjects();
    forEachWidget([](LegacyUIBattleSlide& widget) {
        if (widget.IsActive())
            widget.Update();
    });
}

void UIBattle::ResultCutInStart(std::int32_t baseExp, std::int32_t gold, std::int32_t bonusExp) {
    uiBattleEnd->Start(baseExp, gold, bonusExp);
}

// Battlers

void UIBattle::addEntrantCharacter(const std::shared_ptr<Character>& character) {
    if (character->IsUser()) {
        uiPlayerPanel->AddMember(character);
        // A suspended status counts as free. If none of the eight is, the player is listed in the
        // party panel but gets no status above the head.
        const auto free = std::ranges::find_if(
            uiPcStatusOnHead, [](const std::shared_ptr<UIBattleStatusOnHead>& s) { return s->getSuspendFlag(); });
        if (free == uiPcStatusOnHead.end())
            return;
        (*free)->setCharacter(character, currentPartyId);
        (*free)->resume();
    } else if (character->IsEnemy() && character->battleContext->targetLockonEnabled) {
        // The control panel has to know the enemy first, because the next call fills the statuses
        // from its list.
        uiControlPanel->addEnemy(character);
        changeEnemyOnHeadShowingState();
    }
}

void UIBattle::changeEnemyOnHeadShowingState() {
    for (std::size_t place = 0; place < uiEnemyStatusOnHead.size(); ++place) {
        // Both sides use the same index, so GetEnemies() must offer a place for each of the three
        // statuses; a null or destroyed enemy hides its status.
        const std::shared_ptr<Character>& enemy = uiControlPanel->GetEnemies()[place];
        UIBattleStatusOnHead& status = *uiEnemyStatusOnHead[place];
        if (Character::IsNullOrDestroy(enemy)) {
            status.setSuspendImmediately();
            continue;
        }
        if (status.getCharacter() != enemy)
            status.setCharacter(enemy);
        status.resume();
    }
}

void UIBattle::leaveOtherPlayer(std::int32_t playerId) {
    uiPlayerPanel->LeaveMember(playerId);
    // Suspending the status also makes it available to the next player in addEntrantCharacter().
    for (const auto& status : uiPcStatusOnHead)
        if (status->getCharacterId() == playerId)
            status->setSuspend();
}

bool UIBattle::IsDeadEnemy(std::int32_t id) {
    // Life left in a matching status gives false at once. An ID that no status carries falls
    // through to true, so an enemy that isn't shown counts as dead.
    for (const auto& status : uiEnemyStatusOnHead) {
        if (status->getCharacterId() != id)
            continue;
        if (status->getLifeGaugePercentage() > 0)
            return false;
        status->setSuspend();
    }
    return true;
}

std::int32_t UIBattle::searchEnemy(std::int32_t characterId) const {
    const auto found = std::ranges::find(uiEnemyStatusOnHead, characterId,
                                         [](const auto& status) { return status->getCharacterId(); });
    return found == uiEnemyStatusOnHead.end() ? -1 : static_cast<std::int32_t>(found - uiEnemyStatusOnHead.begin());
}

void UIBattle::updateHate() {
    // Leaves out statuses that are hidden or have no character in battle, since the hate is read
    // through battleContext.
    std::vector<UIBattleStatusOnHead*> shown;
    for (const auto& status : uiPcStatusOnHead)
        if (!status->getSuspendFlag() && status->getCharacterId() != 0 && status->getCharacter()->battleContext)
            shown.push_back(status.get());
    std::int32_t least = 0; // skills can lower a character's hate below 0
    for (const UIBattleStatusOnHead* status : shown)
        least = std::min(least, GetCharacterHate(*status));
    // Shifting by the lowest negative value keeps the shares between 0 and 1: hates of 30, 10 and
    // -10 become 40, 20 and 0, which gives 2/3, 1/3 and 0. If no value is negative, nothing is
    // shifted.
    const auto getHate = [least](const UIBattleStatusOnHead& status) {
        return static_cast<float>(GetCharacterHate(status) - least);
    };
    const float sum = std::accumulate(shown.begin(), shown.end(), 0.f,
                                      [&](float all, const UIBattleStatusOnHead* s) { return all + getHate(*s); });
    // Avoids a division by zero when nobody has any hate; the colours then stay as they were.
    if (sum > 0)
        for (UIBattleStatusOnHead* status : shown)
            status->setHateColor(getHate(*status) / sum);
}

void UIBattle::setOneShotKill(bool isRunning) {
    inOneShotKillFlag = isRunning;
    const auto showAll = [&](const auto& statuses) {
        for (const auto& status : statuses) {
            // Hiding is unconditional, but showing again needs a visible screen and an assigned
            // character. Otherwise the end of a cutscene would bring back statuses that
            // viewBattleUI(false) has hidden.
            if (isRunning)
                status->setSuspendImmediately();
            else if (!getSuspendFlag() && status->getCharacterId() != 0)
                status->resume();
        }
    };
    showAll(uiPcStatusOnHead);
    showAll(uiEnemyStatusOnHead);
}

void UIBattle::suspendAllTargetEffect() {
    for (const auto& status : uiEnemyStatusOnHead) {
        status->setTargetedFlag(false);
        status->setSuspend();
    }
}

void UIBattle::suspendAllStatusOnHead() {
    for (const auto& status : uiPcStatusOnHead)
        status->setSuspendImmediately();
}

bool UIBattle::checkHitOtherStatusOnHead(const UIBattleStatusOnHead& statusOnHead) const {
    // The status itself is skipped, as it would overlap with itself, and hidden ones take up no
    // room.
    return std::ranges::any_of(uiEnemyStatusOnHead, [&](const std::shared_ptr<UIBattleStatusOnHead>& other) {
        return other.get() != &statusOnHead && !other->getSuspendFlag() && other->checkHitOtherUI(statusOnHead);
    });
}

// Actions

void UIBattle::startPreparingAttack(const Character& attacker) {
    // An attacker without an enemy status, such as a player, yields -1 and gets no mark.
    const std::int32_t place = searchEnemy(attacker.NetworkId());
    if (place != -1)
        uiEnemyStatusOnHead[static_cast<std::size_t>(place)]->setSkillPreparingAttack();
}

void UIBattle::endPreparingAttack(std::int32_t attackerId) {
    if (const std::int32_t place = searchEnemy(attackerId); place != -1)
        uiEnemyStatusOnHead[static_cast<std::size_t>(place)]->endSkillMessage();
}

std::int32_t UIBattle::SkillCutinStart(const SkillData& skill, const Character& attacker, const Character& target,
                                       bool isEnemy) {
    const Message& messages = battle.fieldContext.messageResource->fieldMessage;
    const bool isSelf = attacker.NetworkId() == target.NetworkId();
    // Escaped so that tags inside a character's name are shown as plain text instead of formatting
    // the message.
    const std::string name = TextUtil::EscapeTags(attacker.GetDisplayName());
    const auto tell = [&](std::int32_t bySelf, std::int32_t byTarget) {
        return isSelf ? TextUtil::Replace(messages.GetMessage(bySelf), name, skill.name)
                      : TextUtil::Replace(messages.GetMessage(byTarget), name,
                                          TextUtil::EscapeTags(target.GetDisplayName()), skill.name);
    };
    battle.fieldContext.uiLogWindowController->AddSystemLogMessage(
        ChatCategory::Battle,
        tell(FieldMsgNo::FIELD_MSG_CHATLOG_USE_SKILL_BY_SELF, FieldMsgNo::FIELD_MSG_CHATLOG_USE_SKILL_BY_TARGET));
    if (!attacker.IsEnemy())
        uiPlayerPanel->SetBattleLog(attacker.NetworkId(),
                                    tell(FieldMsgNo::FIELD_MSG_CHATLOG_USE_SKILL_BY_SELF_PANEL,
                                         FieldMsgNo::FIELD_MSG_CHATLOG_USE_SKILL_BY_TARGET_PANEL));
    // Tested before the enemy search: the leader's skill shows its name for a limited time and
    // gets no cut-in ID. UsingSkillCutinEnd() takes the place of SkillCutinEnd() for it.
    if (attacker.IsLeader()) {
        useSkillDescViewNowTime = 0;
        uiUseSkill->StartShowSkillName(skill.name);
        return -1;
    }
    // The enemy at place 1 gets 101. Other players, and enemies without a status, get -1, which
    // SkillCutinEnd() ignores.
    const std::int32_t place = isEnemy ? searchEnemy(attacker.NetworkId()) : -1;
    return place == -1 ? -1 : kEnemyCutin + place;
}

void UIBattle::SkillCutinEnd(std::int32_t index) {
    // Reverses the ID from SkillCutinStart(), so 101 leads back to place 1. Pass no other values,
    // as the result is used directly as an array index.
    if (index >= kEnemyCutin)
        uiEnemyStatusOnHead[static_cast<std::size_t>(index - kEnemyCutin)]->endSkillMessage();
}

void UIBattle::UsingSkillCutinEnd() {
    // playerRevive() runs these steps too, so a change here also affects the state of the panel
    // after a revival.
    uiControlPanel->cancelUsingSkillAnimation();
    uiControlPanel->setAllLock(false);
    uiControlPanel->finishUsingSkillAnimation();
    uiControlPanel->newSkillsCame();
    uiControlPanel->cancelEscape();
}

void UIBattle::createNewPopupDamage(UIBattle_DAMAGE_DISPLAY_TYPE type, const std::shared_ptr<Character>& attacker,
                                    const std::shared_ptr<Character>& target, std::int32_t damage,
                                    std::int32_t continuousAttackCount, bool onEnemyFlag, bool criticalFlag,
                                    bool weakFlag) {
    uiBattleDamages->createNewPopupDamage(type, attacker, target, damage, continuousAttackCount, onEnemyFlag,
                                          criticalFlag, weakFlag);
    using Type = UIBattle_DAMAGE_DISPLAY_TYPE;
    // A hit on the leader flashes the screen even with 0 damage, while heals, misses and avoided
    // attacks don't. updateNormal() starts the fade on its next run.
    if (damage >= 0 && target->IsLeader() && type != Type::Avoid && type != Type::Miss && type != Type::Heal)
        uiDamageEffect->resume();
}

void UIBattle::createNewPopupBuff(const std::shared_ptr<Character>& attacker, const std::shared_ptr<Character>& target,
                                  std::string_view msg, bool isBuff) {
    // The popup is put into the target's own list instead of being shown here, so the target must
    // have a battleContext.
    target->battleContext->popupReserveList->ReservePopup(
        attacker, target, isBuff ? BattlePopupType::Buff : BattlePopupType::Debuff, msg);
}

void UIBattle::createNewPopupReserve(const BattlePopupReserveData& reserve) {
    uiBattleDamages->createNewPopupReserve(reserve);
}

// Skill panels

void UIBattle::init(std::vector<BattleSkillData> skills) {
    // This copy is what later replacements edit; the control panel is handed the whole hand again
    // after each change.
    tmpSkillPanels = std::move(skills);
    uiControlPanel->setSkills(tmpSkillPanels);
}

void UIBattle::replaceRemoveSkill(const ReplaceSkillData& replaceSkill) {
    // The slot is blanked instead of erased, so the other skills keep their index and
    // replaceAddSkill() can fill the gap.
    for (BattleSkillData& skill : tmpSkillPanels)
        if (skill.uniqueId == replaceSkill.usedSkillId)
            skill = {};
    uiControlPanel->setSkills(tmpSkillPanels);
}

void UIBattle::replaceAddSkill(const ReplaceSkillData& replaceSkill) {
    // Takes the first slot with ID 0: in a hand of 11, 0, 12, 0 the new skill goes to index 1.
    // Without a gap the hand stays unchanged.
    const auto gap = std::ranges::find(tmpSkillPanels, 0, &BattleSkillData::uniqueId);
    if (gap != tmpSkillPanels.end())
        *gap = {replaceSkill.addSkillId, *battle.fieldContext.masterDatas};
    uiControlPanel->setSkills(tmpSkillPanels);
}

void UIBattle::LoadDiscardRes() {
    // The counter is created on the first call and merely shown on later ones. It starts with the
    // number stored by SetDiscardNum(), and GlobalData::battleResource must be set by then.
    if (!uiDiscardCounter) {
        uiDiscardCounter =
            AddHidden(*this, std::make_shared<UIBattleDiscardCounter>(
                                 GetBattleLayer(UICanvasList::UICANVAS_BATTLESKILL), *GlobalData::battleResource));
        uiDiscardCounter->SetNumber(discardNum);
    }
    uiDiscardCounter->resume();
}

void UIBattle::SetDiscardNum(std::int32_t num) {
    // Stored even without a counter: a 3 set before LoadDiscardRes() appears as soon as the
    // counter is created.
    discardNum = num;
    if (uiDiscardCounter)
        uiDiscardCounter->SetNumber(num);
}

void UIBattle::StartDiscardEffect(std::int32_t startX, std::int32_t startY) {
    // Without a counter the effect is skipped, so callers needn't know whether LoadDiscardRes()
    // has run.
    if (uiDiscardCounter)
        uiDiscardCounter->StartDiscard(startX, startY);
}

void UIBattle::StartResetDiscardEffect() {
    if (uiDiscardCounter)
        uiDiscardCounter->StartReset();
}

// Revival

void UIBattle::showRevivePopup(BattleReviveType reviveType, std::string_view title, std::string_view msg) {
    // An open prompt wins over a new one. Answering doesn't clear the pointer here, so
    // unshowRevivePopup() must be called before another prompt can appear.
    if (uiRevivePopup)
        return;
    const Message& common = battle.fieldContext.messageResource->commonMessage;
    // None leaves the player nothing to decide, so the prompt has just an OK button; the other
    // types ask No or Yes.
    uiRevivePopup =
        reviveType == BattleReviveType::None
            ? UIPopupWindow::createNewPopupWindowWithOK(title, msg, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK))
            : UIPopupWindow::createNewPopupWindowWithNoYes(title, msg,
                                                           common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
                                                           common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES));
    addOptionalUIAndInstantiate(uiRevivePopup);
}

void UIBattle::unshowRevivePopup() {
    if (uiRevivePopup)
        std::exchange(uiRevivePopup, nullptr)->setDestroyImmediately();
}

void UIBattle::playerRevive() {
    // Unlocks the control panel first, since a skill may have been interrupted, and then turns the
    // skill information back on.
    UsingSkillCutinEnd();
    uiControlPanel->setSkillPanelInformationDisplay(true);
}

} // namespace game
