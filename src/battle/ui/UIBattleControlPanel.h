#pragma once

#include "battle/BattleSkillData.h"
#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <memory>
#include <span>

namespace game {

class AutoBattleData;
class Character;
class UIBattle;
class UIBattleElementCompass;
class UIBattleEscapePanel;
class UIBattleSkillExplanationArea;
class UIBattleSkillPanel;
class UIMenuButton;
class UIWrapImage;
enum class ComboIndicationType;
enum class ElementalType;
struct ActionData;
struct CharacterParameter;
struct InputBattleButton;
struct ReplaceSkillData;
struct SkillData;

// Where the player decides: three skills, the enemy that they are meant for, and whether to run or to leave it all to
// auto battle. A battle begins with the choice of a target; from then on each choice of a skill locks the panels until
// its action has been played and the next skill was drawn.
//
// Its sources are the choice itself, the skills (…Skills.cpp), and how it looks (…Layout.cpp).
class UIBattleControlPanel final : public UIBase {
public:
    static constexpr std::int32_t TARGETPANEL_MAX = 3, SKILLPANEL_MAX = 3;
    static constexpr std::int32_t PANEL_WIDTH = 512, PANEL_HEIGHT = 336;

    UIBattleControlPanel(UICanvas& canvas, UIBattle& uiBattle);
    ~UIBattleControlPanel() override;

    void eachBattleInit(const AutoBattleData& autoBattleData);
    void calledEveryFrame(InputBattleButton& input);

    // The choice, which the battle screen takes.
    void startSelecting();
    void endFirstTurn() { firstSelectingFlag = false; }
    bool getSelectingFlag() const { return !commandDecidedFlag; }
    bool isAllEnd() const { return step == STEP::ALL_END; }
    BattleSkillData getSelectedSkill(); // or the escape, which it returns only once
    std::int32_t getSelectedSkillIndex() const { return selectedSkillPanelIndex; } // of the panel; -1 for none
    bool getCriticalFlag() const { return criticalSuccessfulFlag; }
    void setForceEscapeFlag() { escapeReservedFlag = escapePushedFlag = true; }
    void cancelEscape(); // somebody has prevented the escape; the player fights on

    // Targets: up to three enemies, each with a place.
    std::int32_t getSelectedTargetIndex() const; // -1 for none
    std::int32_t getSelectedTargetId() const;    // 0 for none
    const std::array<std::shared_ptr<Character>, TARGETPANEL_MAX>& GetEnemies() const { return enemies; }
    void addEnemy(const std::shared_ptr<Character>& enemy); // nothing when there is no place left
    bool isBlankEnemy() const;                              // there is a place left for an enemy
    void InitTarget(InputBattleButton& input);              // chooses the first enemy, and so begins the battle

    // Locks.
    void setAllLock(bool lock); // while an action is played
    void setAllSkillEnable(bool isEnable);
    bool IsLocked() const { return skillPanelAllLock || skillPanelStunLock; }
    void updateSkillPanelStatus(); // the current character may be stunned
    void setSkillPanelShortLockAll(bool lock);
    std::int32_t GetSkillPanelClickButtonIndex() const; // the panel that the player has pressed, or -1

    // The skills.
    void setSkills(std::span<const BattleSkillData> skills); // all that are in the hand now, without gaps
    void newSkillsCame() { waitingSkillChangeFlag = false; }
    bool isSkillOpened(const BattleSkillData& skill) const; // it is on a panel
    void setSkillComboIndication(const BattleSkillData& skill, ComboIndicationType indication,
                                 const BattleSkillData& comboSkill, const ActionData* matchAction);
    void overwriteSkillTime(const SkillData& skill, const ReplaceSkillData& replaceSkill); // as the server has it
    void recalculateSkillTime(); // the current character's parameters have changed
    void resumeAllSkill();
    void setSkillPanelInformationDisplay(bool show); // the skills' names
    void finishUsingSkillAnimation();
    void cancelUsingSkillAnimation();
    void SuspendUsingEffects();

    void OnTargetElementChange(ElementalType element);
    ElementalType GetTargetElement() const { return targetElemental; }
    void showEscapeIcon();
    void setDefaultPosition();
    float GetCriticalParam() const { return criticalParam; }
    const CharacterParameter& GetParameter() const; // of the current character

    void setPosition(std::int32_t newX, std::int32_t newY) override;

    float noteIntervalTime = 0; // seconds from one moment for a critical hit to the next: the weapon's
    std::array<bool, TARGETPANEL_MAX> uiTargetPanelLock{}; // by place: it may be chosen
    std::array<std::shared_ptr<UIBattleSkillPanel>, SKILLPANEL_MAX> uiSkillPanel;
    std::shared_ptr<UIBattleEscapePanel> uiEscapePanel;
    std::shared_ptr<UIMenuButton> uiAutoBattleEnabledButton;

protected:
    void createObjects() override;
    void updateNormal() override;
    void updateAnimationEffect(OPEN_CLOSE_ANIMATION type, std::int32_t animationCount) override;

private:
    enum class STEP {
        STARTING_BATTLE,
        WAITING_ALLLOCK,
        WAITING_ALLLOCK_RELEASE,
        WAITING_SKILL_DRAWING,
        SELECTING_SKILL,
        SELECTING_TARGET_BUTTON_PUSH, // only as a battle begins
        WAITING_DECIDE_EFFECT,
        ALL_END,
    };

    void updateStep(InputBattleButton& input);
    void selectSkill();
    std::int32_t takeClickedIndex();
    std::int32_t selectSkillByAutoBattle() const;
    void decideSkill(std::int32_t index);
    void beginBattle();
    void showFightButtons();
    void updateExplanation();
    void updateCritical();
    void updateAutoBattleButton();
    void updateBattleCameraButton();

    void showTargetPanels();
    void checkEnemyAlive();
    std::int32_t findFirstEnemy() const;
    void updateTarget(InputBattleButton& input);
    void changeTarget(InputBattleButton& input, std::int32_t place);
    std::int32_t checkPushedTargetButton();
    std::int32_t findPushedTarget() const;
    void lookAtPushedTarget();

    void eachBattleInitSkillPanel();
    void checkEnablePush();
    std::int32_t findPlaceFor(const BattleSkillData& skill) const;
    void beginLayout();

    UIBattle& uiBattle;
    STEP step = STEP::STARTING_BATTLE;
    bool firstSelectingFlag = true; // only a target or escaping can be chosen
    bool commandDecidedFlag = false;
    std::int32_t selectedSkillPanelIndex = -1;
    std::int32_t selectedTargetId = 0; // that the server knows of; another enemy may have its place since
    BattleSkillData selectedSkill;
    bool criticalSuccessfulFlag = false;
    float criticalParam = 0; // from 1, the moment for a critical hit, to -1 and back
    float lastShineStartTime = 0;
    bool escapeReservedFlag = false; // getSelectedSkill still has to return the escape
    bool escapePushedFlag = false;   // the player has chosen to escape, and can choose nothing else
    bool waitingSkillChangeFlag = false;
    bool skillPanelAllLock = false, skillPanelStunLock = false;
    std::array<std::shared_ptr<Character>, TARGETPANEL_MAX> enemies;
    bool needBackCameraDirectionFlag = false; // the camera looks at an enemy that is pressed
    bool autoBattleEnabled = false;
    std::array<BattleSkillData, SKILLPANEL_MAX> usableSkillList; // by panel; none while the next one is drawn

    std::shared_ptr<UIWrapImage> uiImageCommandBack, uiImageCommandTitle, uiAutoBattleBlinkImage;
    std::shared_ptr<UIBattleElementCompass> uiElementCompass;
    std::shared_ptr<UIBattleSkillExplanationArea> uiExplanationArea;
    ElementalType targetElemental{};
    std::int32_t battleCameraMode = -1;           // that the button names
    std::int32_t slideIn = 0, animationSlide = 0; // how far it is off to the left
    float slideInTime = 0;
};

} // namespace game
