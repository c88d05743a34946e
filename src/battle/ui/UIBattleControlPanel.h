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

// The panel for the player's commands: three skills, their target, escape, and auto battle. A battle starts with the
// selection of a target. After that, each selected skill locks the panels until its action has been played and the next
// skill has been drawn.
//
// Source files: UIBattleControlPanel.cpp (selection), …Skills.cpp (skills), …Layout.cpp (layout).
class UIBattleControlPanel final : public UIBase {
public:
    static constexpr std::int32_t TARGETPANEL_MAX = 3, SKILLPANEL_MAX = 3;
    static constexpr std::int32_t PANEL_WIDTH = 512, PANEL_HEIGHT = 336;

    UIBattleControlPanel(UICanvas& canvas, UIBattle& uiBattle);
    ~UIBattleControlPanel() override;

    void eachBattleInit(const AutoBattleData& autoBattleData);
    void calledEveryFrame(InputBattleButton& input);

    // Selection, read by the battle screen.
    void startSelecting();
    void endFirstTurn() { firstSelectingFlag = false; }
    bool getSelectingFlag() const { return !commandDecidedFlag; }
    bool isAllEnd() const { return step == STEP::ALL_END; }
    BattleSkillData getSelectedSkill(); // or the escape command, which is returned only once
    std::int32_t getSelectedSkillIndex() const { return selectedSkillPanelIndex; } // panel index; -1: none
    bool getCriticalFlag() const { return criticalSuccessfulFlag; }
    void setForceEscapeFlag() { escapeReservedFlag = escapePushedFlag = true; }
    void cancelEscape(); // call when the escape was prevented, to continue the battle

    // Targets: up to three enemies, identified by index.
    std::int32_t getSelectedTargetIndex() const; // -1: none
    std::int32_t getSelectedTargetId() const;    // 0: none
    const std::array<std::shared_ptr<Character>, TARGETPANEL_MAX>& GetEnemies() const { return enemies; }
    void addEnemy(const std::shared_ptr<Character>& enemy); // no effect if there is no free slot
    bool isBlankEnemy() const;                              // whether there is a free slot
    void InitTarget(InputBattleButton& input);              // selects the first enemy, which starts the battle

    // Locks
    void setAllLock(bool lock); // while an action is playing
    void setAllSkillEnable(bool isEnable);
    bool IsLocked() const { return skillPanelAllLock || skillPanelStunLock; }
    void updateSkillPanelStatus(); // locks the skills while the current character is stunned
    void setSkillPanelShortLockAll(bool lock);
    std::int32_t GetSkillPanelClickButtonIndex() const; // the pressed panel, or -1

    // Skills
    void setSkills(std::span<const BattleSkillData> skills); // all skills in the hand, without gaps
    void newSkillsCame() { waitingSkillChangeFlag = false; }
    bool isSkillOpened(const BattleSkillData& skill) const; // whether the skill is on a panel
    void setSkillComboIndication(const BattleSkillData& skill, ComboIndicationType indication,
                                 const BattleSkillData& comboSkill, const ActionData* matchAction);
    // Updates the effect time and cooldown of a skill in use. `replaceSkill` can contain a cooldown from the server.
    void overwriteSkillTime(const SkillData& skill, const ReplaceSkillData& replaceSkill);
    void recalculateSkillTime(); // after the character's parameters have changed
    void resumeAllSkill();
    void setSkillPanelInformationDisplay(bool show); // shows or hides the skills' names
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

    float noteIntervalTime = 0; // interval between moments for critical hits, in seconds; depends on the weapon
    std::array<bool, TARGETPANEL_MAX> uiTargetPanelLock{}; // by index: false for enemies that can't be selected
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
        SELECTING_TARGET_BUTTON_PUSH, // only at the start of a battle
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
    bool firstSelectingFlag = true; // only a target or escape can be selected
    bool commandDecidedFlag = false;
    std::int32_t selectedSkillPanelIndex = -1;
    std::int32_t selectedTargetId = 0; // as sent to the server; the enemy's slot can have changed since
    BattleSkillData selectedSkill;
    bool criticalSuccessfulFlag = false;
    float criticalParam = 0; // oscillates between 1, the moment for a critical hit, and -1
    float lastShineStartTime = 0;
    bool escapeReservedFlag = false; // getSelectedSkill() must still return the escape command
    bool escapePushedFlag = false;   // the player has chosen to escape, and can't select anything else
    bool waitingSkillChangeFlag = false;
    bool skillPanelAllLock = false, skillPanelStunLock = false;
    std::array<std::shared_ptr<Character>, TARGETPANEL_MAX> enemies;
    bool needBackCameraDirectionFlag = false; // the camera must turn back to the target when the touch ends
    bool autoBattleEnabled = false;
    std::array<BattleSkillData, SKILLPANEL_MAX> usableSkillList; // by panel; empty until its next skill arrives

    std::shared_ptr<UIWrapImage> uiImageCommandBack, uiImageCommandTitle, uiAutoBattleBlinkImage;
    std::shared_ptr<UIBattleElementCompass> uiElementCompass;
    std::shared_ptr<UIBattleSkillExplanationArea> uiExplanationArea;
    ElementalType targetElemental{};
    std::int32_t battleCameraMode = -1;           // shown on the camera button
    std::int32_t slideIn = 0, animationSlide = 0; // offsets to the left during the slide-in and the MOVE animation
    float slideInTime = 0;
};

} // namespace game
