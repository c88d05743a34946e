#pragma once

#include "battle/BattleSkillData.h"
#include "ui/panel/UIBase.h"
#include "ui/panel/UIResourceManager.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class AutoBattleData;
class BattleMain;
class Character;
class LegacyUIBattleCameraIcon;
class LegacyUIBattleRaidJoinCount;
class LegacyUIBattleRaidTimeLimit;
class LegacyUIBattleSeriesProgress;
class LegacyUIBattleTargetChangeIcon;
class UIBattleBattleEnd;
class UIBattleChain;
class UIBattleControlPanel;
class UIBattleDamageList;
class UIBattleDiscardCounter;
class UIBattlePlayerPanel;
class UIBattleStatusOnHead;
class UIBattleUseSkill;
class UIFade;
class UIMenuButton;
class UIPopupWindow;
class UIWrapButton;
class UIWrapImage;
enum class BattleReviveType;
enum class UIBattle_DAMAGE_DISPLAY_TYPE;
struct BattlePopupReserveData;
struct InputBattleButton;
struct ReplaceSkillData;
struct SkillData;

// The battle screen: skills, party, names and gauges above heads, damage numbers, cut-ins. A battle creates it once,
// hidden, and reuses it for all following battles. The battle reports events to it; the player's input is returned in
// the battle's InputBattleButton.
//
//     uiBattle = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIBattle>(*this));
//     uiBattle->setSuspendImmediately();
//     ... // for each battle
//     uiBattle->show(userData.autoBattleData);
//     uiBattle->viewBattleUI(true);  // enables input
//     uiBattle->uiControlPanel->calledEveryFrame(input); // each frame, followed by:
//     uiBattle->calledEveryFrame(input);
//     uiBattle->viewBattleUI(false); // the battle is over
class UIBattle final : public UIBase {
public:
    static constexpr float useSkillDescViewMaxTime = 1.5f; // seconds for which a skill's name is shown

    explicit UIBattle(BattleMain& battle);
    ~UIBattle() override;

    void show(const AutoBattleData& autoBattleData);
    void viewBattleUI(bool isView);
    void calledEveryFrame(InputBattleButton& input);
    bool IsControlEnabled() const { return state == STATE::SELECTING_EXEC || state == STATE::WAITING_EFFECT_FINISHED; }
    void setPartyMemberNameColorEnabled(std::int32_t partyId); // highlights the party's names; 0: none

    // Battlers
    void addEntrantCharacter(const std::shared_ptr<Character>& character);
    void changeEnemyOnHeadShowingState(); // call when the control panel's enemies have changed
    void leaveOtherPlayer(std::int32_t playerId);
    bool IsDeadEnemy(std::int32_t id); // true once the enemy's gauge is empty; also hides its status
    std::int32_t searchEnemy(std::int32_t characterId) const; // the enemy's index, or -1
    void updateHate();
    void setOneShotKill(bool isRunning); // hides names and gauges above heads during a skill cutscene

    // Actions. An enemy is marked as preparing a skill until its cut-in with the returned ID ends.
    void startPreparingAttack(const Character& attacker);
    void endPreparingAttack(std::int32_t attackerId); // call when the attack was cancelled
    std::int32_t SkillCutinStart(const SkillData& skill, const Character& attacker, const Character& target,
                                 bool isEnemy);
    void SkillCutinEnd(std::int32_t index);
    void UsingSkillCutinEnd(); // ends the cut-in of the player's own skill
    void createNewPopupDamage(UIBattle_DAMAGE_DISPLAY_TYPE type, const std::shared_ptr<Character>& attacker,
                              const std::shared_ptr<Character>& target, std::int32_t damage,
                              std::int32_t continuousAttackCount, bool onEnemyFlag, bool criticalFlag, bool weakFlag);
    // Queues a popup with a message about a buff or debuff.
    void createNewPopupBuff(const std::shared_ptr<Character>& attacker, const std::shared_ptr<Character>& target,
                            std::string_view msg, bool isBuff);
    void createNewPopupReserve(const BattlePopupReserveData& reserve);

    // Skills in the player's hand
    void init(std::vector<BattleSkillData> skills);
    void replaceRemoveSkill(const ReplaceSkillData& replaceSkill);
    void replaceAddSkill(const ReplaceSkillData& replaceSkill);
    void LoadDiscardRes(); // enables the counter of used skills
    void SetDiscardNum(std::int32_t num);
    void StartDiscardEffect(std::int32_t startX, std::int32_t startY); // a used skill flies to the counter
    void StartResetDiscardEffect();

    // The prompt to revive the player's character. The caller reads the response from uiRevivePopup.
    void showRevivePopup(BattleReviveType reviveType, std::string_view title, std::string_view msg);
    void unshowRevivePopup();
    void playerRevive(); // call when the player's character was revived

    void ResultCutInStart(std::int32_t baseExp, std::int32_t gold, std::int32_t bonusExp = 0);
    void CalledChangedScreenSize() override;

    // Returns whether this status overlaps that of another enemy.
    bool checkHitOtherStatusOnHead(const UIBattleStatusOnHead& statusOnHead) const;

    BattleMain& battle;
    UIResourceManager uiResourceManager{10}; // for skill icons
    std::array<std::shared_ptr<UIBattleStatusOnHead>, 8> uiPcStatusOnHead;
    std::array<std::shared_ptr<UIBattleStatusOnHead>, 3> uiEnemyStatusOnHead; // by enemy index in uiControlPanel
    std::shared_ptr<UIBattlePlayerPanel> uiPlayerPanel;
    std::shared_ptr<UIBattleControlPanel> uiControlPanel;
    std::shared_ptr<UIBattleBattleEnd> uiBattleEnd;
    std::shared_ptr<UIBattleChain> uiBattleChain;
    std::shared_ptr<UIFade> fade;
    std::shared_ptr<UIWrapButton> uiBattleStartButton; // covers the whole screen until the player starts
    std::shared_ptr<UIMenuButton> uiSkipButton;
    std::shared_ptr<UIPopupWindow> uiRevivePopup; // null while closed
    // These widgets are hidden together with the screen, but must be shown separately.
    std::unique_ptr<LegacyUIBattleSeriesProgress> uiSeriesProgress;
    std::unique_ptr<LegacyUIBattleRaidJoinCount> uiRaidJoinCount;
    std::unique_ptr<LegacyUIBattleRaidTimeLimit> uiRaidTimeLimit;
    std::unique_ptr<LegacyUIBattleCameraIcon> uiBattleCameraButton;
    std::unique_ptr<LegacyUIBattleTargetChangeIcon> uiBattleTargetChangeButton;

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    enum class STATE { NOP, INIT, SELECTING_EXEC, WAITING_EFFECT_FINISHED };

    void createHeadStatuses();
    void createWidgets();
    void stateSelectingStart();
    void suspendAllTargetEffect();
    void suspendAllStatusOnHead();
    void locateObjects();
    template <class Call>
    void forEachWidget(Call call);

    STATE state = STATE::NOP;
    std::int32_t currentPartyId = 0;
    std::shared_ptr<UIWrapImage> uiDamageEffect; // shown when the player's character is hit
    std::unique_ptr<UIBattleDamageList> uiBattleDamages;
    std::shared_ptr<UIBattleUseSkill> uiUseSkill;
    float useSkillDescViewNowTime = 0;
    std::shared_ptr<UIBattleDiscardCounter> uiDiscardCounter; // null until LoadDiscardRes()
    std::int32_t discardNum = 0;
    bool inOneShotKillFlag = false;
    std::vector<BattleSkillData> tmpSkillPanels; // the hand, with gaps for skills that haven't been drawn yet
};

} // namespace game
