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

// All that is seen on the screen in a battle: skills, party, names and gauges over heads, damage, cut-ins. The battle
// makes it once, hidden, and shows it for each of its battles. It tells the screen what happens, and the screen leaves
// what the player decides in the battle's InputBattleButton.
//
//     uiBattle = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIBattle>(*this));
//     uiBattle->setSuspendImmediately();
//     ... // for each battle
//     uiBattle->show(userData.autoBattleData);
//     uiBattle->viewBattleUI(true);  // the player may choose
//     uiBattle->uiControlPanel->calledEveryFrame(input); // once a frame, then:
//     uiBattle->calledEveryFrame(input);
//     uiBattle->viewBattleUI(false); // the battle is over
class UIBattle final : public UIBase {
public:
    static constexpr float useSkillDescViewMaxTime = 1.5f; // seconds that a skill's name stays

    explicit UIBattle(BattleMain& battle);
    ~UIBattle() override;

    void show(const AutoBattleData& autoBattleData);
    void viewBattleUI(bool isView);
    void calledEveryFrame(InputBattleButton& input);
    bool IsControlEnabled() const { return state == STATE::SELECTING_EXEC || state == STATE::WAITING_EFFECT_FINISHED; }
    void setPartyMemberNameColorEnabled(std::int32_t partyId); // tells that party from others; 0 for none

    // Who fights.
    void addEntrantCharacter(const std::shared_ptr<Character>& character);
    void changeEnemyOnHeadShowingState(); // the control panel has other enemies
    void leaveOtherPlayer(std::int32_t playerId);
    bool IsDeadEnemy(std::int32_t id); // true once its gauge has run out, too; hides its head status then
    std::int32_t searchEnemy(std::int32_t characterId) const; // its place, or -1
    void updateHate();
    void setOneShotKill(bool isRunning); // hides what stands over heads, for a scene of a skill

    // What they do. An enemy shows that it prepares a skill until the cut-in ends, by the number that its start gave.
    void startPreparingAttack(const Character& attacker);
    void endPreparingAttack(std::int32_t attackerId); // the attack comes to nothing
    std::int32_t SkillCutinStart(const SkillData& skill, const Character& attacker, const Character& target,
                                 bool isEnemy);
    void SkillCutinEnd(std::int32_t index);
    void UsingSkillCutinEnd(); // of the player's own skill
    void createNewPopupDamage(UIBattle_DAMAGE_DISPLAY_TYPE type, const std::shared_ptr<Character>& attacker,
                              const std::shared_ptr<Character>& target, std::int32_t damage,
                              std::int32_t continuousAttackCount, bool onEnemyFlag, bool criticalFlag, bool weakFlag);
    void createNewPopupBuff(const std::shared_ptr<Character>& attacker, const std::shared_ptr<Character>& target,
                            std::string_view msg, bool isBuff); // waits for its turn
    void createNewPopupReserve(const BattlePopupReserveData& reserve);

    // The skills in the player's hand.
    void init(std::vector<BattleSkillData> skills);
    void replaceRemoveSkill(const ReplaceSkillData& replaceSkill);
    void replaceAddSkill(const ReplaceSkillData& replaceSkill);
    void LoadDiscardRes(); // from now on the screen shows how many skills were used
    void SetDiscardNum(std::int32_t num);
    void StartDiscardEffect(std::int32_t startX, std::int32_t startY); // a skill flies to where they are counted
    void StartResetDiscardEffect();

    // The question whether to revive the player's character. Whoever shows it asks uiRevivePopup for the answer.
    void showRevivePopup(BattleReviveType reviveType, std::string_view title, std::string_view msg);
    void unshowRevivePopup();
    void playerRevive(); // the player's character has been revived

    void ResultCutInStart(std::int32_t baseExp, std::int32_t gold, std::int32_t bonusExp = 0);
    void CalledChangedScreenSize() override;

    // Another enemy's head status is in the way.
    bool checkHitOtherStatusOnHead(const UIBattleStatusOnHead& statusOnHead) const;

    BattleMain& battle;
    UIResourceManager uiResourceManager{10}; // skill icons
    std::array<std::shared_ptr<UIBattleStatusOnHead>, 8> uiPcStatusOnHead;
    std::array<std::shared_ptr<UIBattleStatusOnHead>, 3> uiEnemyStatusOnHead; // by the control panel's places
    std::shared_ptr<UIBattlePlayerPanel> uiPlayerPanel;
    std::shared_ptr<UIBattleControlPanel> uiControlPanel;
    std::shared_ptr<UIBattleBattleEnd> uiBattleEnd;
    std::shared_ptr<UIBattleChain> uiBattleChain;
    std::shared_ptr<UIFade> fade;
    std::shared_ptr<UIWrapButton> uiBattleStartButton; // the whole screen, until the player has begun
    std::shared_ptr<UIMenuButton> uiSkipButton;
    std::shared_ptr<UIPopupWindow> uiRevivePopup; // null while there is none
    // Hidden with the screen, and shown by whoever has something to say with them.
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
    std::shared_ptr<UIWrapImage> uiDamageEffect; // the player's character was hit
    std::unique_ptr<UIBattleDamageList> uiBattleDamages;
    std::shared_ptr<UIBattleUseSkill> uiUseSkill;
    float useSkillDescViewNowTime = 0;
    std::shared_ptr<UIBattleDiscardCounter> uiDiscardCounter; // null until LoadDiscardRes
    std::int32_t discardNum = 0;
    bool inOneShotKillFlag = false;
    std::vector<BattleSkillData> tmpSkillPanels; // the hand, with gaps where a skill is still to be drawn
};

} // namespace game
