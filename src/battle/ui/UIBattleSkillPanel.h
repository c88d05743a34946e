#pragma once

#include "battle/ActionData.h"
#include "battle/BattleSkillData.h"
#include "engine/math/Vector.h"
#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class UIBattle;
class UIBattleControlPanel;
class UIImageNumber;
class UIWrapAlphaSplitImage;
class UIWrapButton;
class UIWrapEffect;
class UIWrapImage;
class UIWrapText;
enum class KeyActionType;
struct SkillData;

// The special effect that the skill would currently have.
enum class ComboIndicationType {
    NONE,
    SHINE_MATCH,   // forms a combo with another character's action; the panel shows the combo's skill
    AVOID_DEFENSE, // defends against an incoming attack
    CHAIN,         // a damage skill that would continue the current chain of attacks
};

// A panel for one of the three available skills. It shows the skill's states: charging, selectable, casting, active and
// cooldown, until another skill replaces it.
class UIBattleSkillPanel final : public UIBase {
public:
    static constexpr std::int32_t WIDTH = 128, HEIGHT = 128;

    enum class SKILLPANEL_STEP { READY, SELECTABLE, CAST, USING, COOLDOWN };

    UIBattleSkillPanel(UICanvas& canvas, UIBattle& uiBattle, UIBattleControlPanel& uiControlPanel);

    void eachBattleInit(); // hides the panel, and removes its skill
    void calledEveryFrame(KeyActionType key);

    SKILLPANEL_STEP getPanelStep() const { return panelStep; }
    void setPanelStep(SKILLPANEL_STEP next) { panelStep = next, panelStepInit = true; }
    void changeStepUsing(bool isCritical); // called after the skill was selected

    void setSkillData(const BattleSkillData& skill);
    const BattleSkillData& getSkillData() const { return skillData; }
    std::int32_t getSkillId() const { return skillData.uniqueId; }
    // Returns the combo that the skill would form now, or else the skill itself.
    const BattleSkillData& getShowingSkill() const { return comboSkillData.IsValid() ? comboSkillData : skillData; }
    void setComboSkillData(const BattleSkillData& skill, const ActionData* matchAction);
    void setIndication(ComboIndicationType type) { indication = type; }

    // The skill can only be selected while neither lock is set.
    void setShortLock(bool lock);
    void setTutorialLock(bool lock);
    void checkEnablePush();
    bool getEnablePushFlag() const { return enablePushFlag; }
    bool getPushedFlag() const { return buttonDecidedFlag; } // whether the player has selected this skill
    void clearDecidedFlag() { buttonDecidedFlag = false; }
    bool getPushingFlag() const { return buttonPushingFlag; } // the player holds the panel to read the description

    // Sets the skill that replaces this one after its cooldown.
    void setReplaceSkill(const ReplaceSkillData& newReplaceSkill);
    std::int32_t getReplaceSkillId() const { return replaceSkill ? replaceSkill->addSkillId : 0; }
    void finishUsingSkillAnimation() { usingAnimationFinishedFlag = true; }
    void cancelUsingSkillAnimation();
    void SuspendUsingEffect();

    void overwriteSkillTime(const SkillData& skill, const ReplaceSkillData& newTimes);
    void RecalculateSkillTime();
    bool IsGaugeDecreasing() const { return gaugeDecreasingFlag; } // the skill's passive effects are disabled meanwhile

    void showInformation(bool show); // shows or hides the skill's name

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    enum EFFECT : std::size_t {
        DECIDE,
        VANISHING,
        AVOID, // marks a skill whose element is strong against the target
        CHANGE_COMBO,
        SKILL_CRITICAL_DECIDE,
        SKILL_READY,
        SKILL_USING,
        EFFECT_MAX,
    };

    void createEffects();
    void createTimeBar();
    bool isPressed(KeyActionType key) const;
    void startBattle();

    void changePanelImage();
    void turnOver(std::string file);
    void applyIcon(const std::string& file);
    void comboRotateAnimation();
    void blinkCheck();
    void showStep();
    void showName();
    void showTimes();
    void updateTimeBar();
    void updateCooldown();
    void SetSkillIconColor(engine::Color iconColor);

    void stepReady();
    void stepSelectable(bool pressed);
    void stepCast();
    void stepUsing();
    void dimIcon();
    void requestReplaceSkill();
    void vanishingSkill();
    void updateVanishing();
    void updatePushedScale();
    void updateGaugeDecrease();
    float getFrameTime() const; // 0 while paused

    void setTimes();
    bool isUsable() const; // whether the current character's weapon and job allow the skill
    void resumeEffect(EFFECT type, bool restart);

    UIBattle& uiBattle;
    UIBattleControlPanel& uiControlPanel;
    BattleSkillData skillData, comboSkillData;
    ComboIndicationType indication = ComboIndicationType::NONE;
    std::int32_t showingSkillId = -1;
    bool enablePushFlag = true, shortLockFlag = false, tutorialLockFlag = false;
    bool isUsableFlag = true;
    SKILLPANEL_STEP panelStep = SKILLPANEL_STEP::SELECTABLE;
    bool panelStepInit = true;

    // Durations and elapsed times, in seconds.
    float readyTime = 0, currentReadyTime = 0;
    float castTime = 0, currentCastingTime = 0;
    float effectTime = 0, coolTime = 0;
    float currentAllTime = 0; // seconds since the skill was selected
    float replaceTime = 0, currentReplaceTime = 0;

    std::optional<ReplaceSkillData> replaceSkill;
    bool usingAnimationFinishedFlag = false;
    std::int32_t usingTimeCount = 0; // frames until the icon is dark
    bool buttonDecidedFlag = false, buttonPushingFlag = false;
    bool showInformationFlag = false;
    std::string nextComboSkillIcon; // shown halfway through the icon's rotation; or empty
    float comboRotate = 0;          // degrees
    bool nowRotate = false, nowComboIcon = false;
    bool vanishingFlag = false;
    float vanishingCount = 1;
    float pushedScaleTime = 0;
    bool gaugeDecreasingFlag = false;
    float gaugeDecreasingStartTime = 0, gaugeDecreasingSettedTime = 0;

    std::shared_ptr<UIWrapButton> uiButton;
    std::shared_ptr<UIWrapImage> uiImageSkillNameBack, uiImageEffect_Ready, uiImageEffect_CoolBlack,
        uiImageEffect_CoolWhite;
    std::shared_ptr<UIWrapAlphaSplitImage> uiImageSkillIcon;
    std::shared_ptr<UIWrapText> uiTextSkillName;
    std::shared_ptr<UIImageNumber> uiTextAllTime, uiTextAllMsTime;
    std::shared_ptr<UIWrapImage> uiImageCastAndEffectAndCooldownBarBase, uiImageCastBar, uiImageEffectBar,
        uiImageCooldownBar;
    std::array<std::shared_ptr<UIWrapEffect>, EFFECT_MAX> uiEffect;
};

} // namespace game
