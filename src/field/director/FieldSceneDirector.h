#pragma once

#include "field/FieldState.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <utility>
#include <vector>

namespace game {

class AdvertisingMain;
class Character;
class FieldMain;
class FishingMain;
class GroupFinderInfoList;
class GroupFinderPopupMain;
class HistoryScriptChoicesMenuDataStack;
class HousingRoomMenuMain;
class IScene;
class MapActionPoint;
class MiningScene;
class QuestMenuMain;
class QuestRewardMain;
class SceneSlotBase;
class TradeMenuMain;
class TutorialExit;
class UIScriptChoices;
class WorldMapMenuMain;
enum class BlackSmithBootType;
enum class CharacterCreateType;
enum class CommunityMenuMode;
enum class ConfirmType;
enum class EnterHouseRoomResult;
enum class FieldMainMenuResultType;
enum class HelpType;
enum class JobWeaponMenuMode;
enum class WebShopBootType;
enum class ZephCardBattleRule;
struct CommunityFollowerInfo;
struct FieldContext;
struct FishingData;
struct LoginBonusParameter;
struct MiningData;
struct QuestMenuStartInfo;
struct RideHarvestInfo;
struct TradeEvent;
struct TreasureHuntMapData;
struct UniqueItemData;
struct WebShopMenuStartParameter;
struct ZephCardBattleInviteData;
template <class Scene>
class SceneSlot;

// The result of a tutorial, which scripts read like the result of a prompt.
enum class TutorialResult { Learnt = 1, NotNow = 2, Left = 3 };

// Determines which parts of the field stay active while a mode's menu is open.
struct MenuScreen {
    bool isFullScreen = false; // the world is neither drawn nor updated
    bool isSideMenu = true;    // the side panel stays visible, and shows the menu's buttons
    bool runsScripts = false;  // the script that opened the menu continues
    bool hasPartner = false;   // the partner stands next to the menu and comments
};

// Opens the scenes that run on top of the field: menus, shops, games and tutorials. Each is a mode, with a FieldState
// and a slot in the FieldSceneList, and usually needs a single function here, in the …Modes.cpp of its topic:
//
//   void FieldSceneDirector::TransitionSkillMenuMode() {
//       Open(FieldState::SkillMenuMode, _field->sceneList.skillMenu, {}).Start(_field->fieldContext);
//   }
//
// The field then updates the menu until it has finished, and becomes visible again. A mode with a result passes a
// callback that handles it, which may open the next mode.
//
// A menu without a result needs none of this, unless scripts or server events have to find it while it is open: its
// entry in the main menu opens it by OpenMenu.
//
// `bootSystemMenu`: the side menu was open before.
class FieldSceneDirector {
public:
    explicit FieldSceneDirector(FieldMain& field);
    virtual ~FieldSceneDirector();

    void Update(FieldState state); // call once a frame with the field's current state

    // Opens an entry of the main menu. Returns false if that isn't available now.
    bool TransitionMenuByMainMenuType(FieldMainMenuResultType menuType);
    template <class Menu>
    void OpenMenu(const MenuScreen& screen = {}) { // one menu at a time, since all share a slot
        auto menu = std::make_unique<Menu>();
        Menu& opened = *menu;
        opened.Start(PushMenu(std::move(menu), screen));
    }
    void ShowCameraSnapMenu();

    // Prompts of scripts. The first three functions wait for the result of a window that is already open.
    virtual void TransitionSelectChoiceMode(UIScriptChoices& choices);
    virtual void TransitionSelectListMode(UIScriptChoices& choices);
    virtual void TransitionSelectNumberMode(UIScriptChoices& choices);
    virtual void TransitionHistoryScriptChoicesMenuMode(bool bootSystemMenu, std::int32_t scriptChoiceId);
    // Opens the last list in `history`.
    virtual void TransitionHistoryScriptChoicesMenuMode(
        bool bootSystemMenu, const std::shared_ptr<HistoryScriptChoicesMenuDataStack>& history);

    // Main menu and the field's own menus
    virtual void TransitionFieldMainMenuMode(bool bootSystemMenu);
    virtual void TransitionSystemMenuMode();
    virtual void TransitionConfigMenuMode() {} // the settings are in the system menu
    virtual void TransitionLogoutMenuMode(bool bootSystemMenu);
    virtual void TransitionChannelChanegeMenuMode();
    virtual void TransitionChangePlayModeMenuMode(bool bootSystemMenu);
    virtual void TransitionLiveStreamingMenuMode(bool bootSystemMenu);
    virtual void TransitionWarpMenuMode(bool bootSystemMenu);
    virtual void TransitionFreeWarpMenuMode(bool bootSystemMenu) { TransitionWarpMenuMode(bootSystemMenu); }
    virtual void TransitionWorldMapMenuMode(bool bootSystemMenu);
    virtual void TransitionHomePointMode(std::int32_t homePointId);
    virtual void TransitionDungeonExitMenuMode();
    virtual void TransitionHelpMenuMode(HelpType type);
    virtual void TransitionCampaignMenuMode();
    virtual void TransitionDictionarySelectMode(bool bootSystemMenu);
    virtual void TransitionAlbumMode();
    virtual void TransitionJukeboxMenuMode();
    virtual void TransitionLoginBonusMode(const std::vector<LoginBonusParameter>& items);
    virtual void TransitionAdvertising(); // news from the web site
    virtual void TransitionInGameAdvertising();
    virtual void TransitionComebackCampaign();
    virtual void TransitionTreasureHuntMap(const TreasureHuntMapData& map);
    virtual void TransitionTreasureHuntReward(const std::shared_ptr<MapActionPoint>& treasure);
    virtual void TransitionTradeMenuMode(const TradeEvent& event); // displays the contents of a chest

    // Characters and items
    virtual void TransitionStatusMenuMode(bool bootSystemMenu);
    virtual void TransitionItemMenuMode();
    virtual void TransitionItemSynthesisMenuMode();
    virtual void TransitionSkillMenuMode();
    virtual void TransitionBlacksmithMode(bool bootSystemMenu, BlackSmithBootType firstPage);
    virtual void TransitionEquipRecycleMenuMode();
    virtual void TransitionJobWeaponMenuMode();
    virtual void TransitionJobWeaponMenuModeInQuestMenu();
    virtual void TransitionJobWeaponMenuModeInAbilitySelectionMenu();
    virtual void TransitionJobChangeMenuMode();
    virtual void TransitionJobChangeAnywhereMenuMode();
    virtual void TransitionRideStartMode();
    virtual void TransitionRideHarvestMode(RideHarvestInfo& harvest); // collects and shows items found by the mount
    virtual void TransitionDresserMenu();
    virtual void TransitionPartnerBuildUpMode();
    virtual void TransitionPartnerPresentMenuMode();

    // Appearance and names
    virtual void TransitionCharacterCreateMode(CharacterCreateType type, bool oddEyeMode, bool hairSplitMode);

    // Shops and boxes
    virtual void TransitionWebShopMode(bool bootSystemMenu, WebShopBootType type, std::int32_t viewProductId);
    virtual void TransitionWebShopModeWithParam(bool bootSystemMenu, const WebShopMenuStartParameter& parameter);
    virtual void TransitionMarketMode(std::int32_t npcId, std::int32_t countryMessageId);
    virtual void TransitionNpcShopMode(bool bootSystemMenu, std::int32_t shopId);
    virtual void TransitionBoxGachaMenuMode(bool bootSystemMenu, std::int32_t boxGachaId);
    virtual void TransitionLotteryShopMenuMode(bool bootSystemMenu, std::int32_t lotteryId);
    virtual void TransitionNumbersShopMenuModeInBuyMode(std::int32_t numbersId);
    virtual void TransitionNumbersShopMenuModeInExchangeMode(std::int32_t numbersId);

    // Storage and pending rewards
    virtual void TransitionWarehouseMode(bool bootSystemMenu, std::int32_t npcId, std::int32_t countryMessageId);
    virtual void TransitionPresentBoxMenuMode(bool bootSystemMenu);
    virtual void TransitionTemporaryRewardBoxMenuMode(bool bootSystemMenu);
    virtual void TransitionTemporaryRewardBoxMenuModeForAddRewardNotification();
    virtual void TransitionSurpriseItemPresentMenuMode(); // opens the first pending present

    // Games
    virtual void TransitionBlackjackMode();
    virtual void TransitionRouletteMode();
    virtual void TransitionSlotMode(std::uint8_t seatId);
    virtual void TransitionZephCardMenuMode();
    virtual void TransitionZephCardBattleInviteMode(std::int32_t characterId, const std::string& name);
    virtual void TransitionFishingMode(const FishingData& place);
    virtual void TransitionMiningMode(const std::shared_ptr<MapActionPoint>& point, const MiningData& place);

    // Quests and battles
    virtual void TransitionQuestMenuMode(bool bootSystemMenu);
    virtual void TransitionQuestMenuModeWithParam(const QuestMenuStartInfo& startInfo);
    virtual void TransitionAchieveMenuMode(bool bootSystemMenu);
    virtual void TransitionMissionMenuMode(bool bootSystemMenu);
    virtual void TransitionQuestRewardMode(std::int32_t questRewardId, bool noCancellation);
    virtual void TransitionCanGetQuestRewardMode(std::int32_t questRewardId);
    virtual void TransitionQuestSkip(std::int32_t questSkipId, std::int32_t skipStartMissionId,
                                     std::int32_t skipEndMissionId, bool forceSkip);
    virtual void TransitionRaidRewardMenuMode(bool bootSystemMenu, std::int64_t raidRewardId); // 0 for all raids
    virtual void TransitionPanelMissionMode();
    virtual void TransitionBattleQuestRewardMenuMode(std::span<const std::int32_t> questRewardIds);
    virtual void TransitionAutoBattleConfirm(ConfirmType type);
    virtual void TransitionReceiveAssistantMode(std::int32_t tavernId);

    // Other players
    virtual void TransitionTargetOPCMenuMode(std::int32_t characterId, const std::string& name, std::int32_t level);
    virtual void TransitionTradeOPCMenuMode(bool claimant, std::int32_t characterId, const std::string& name);
    virtual void TransitionDuelMenuMode(bool isClaimant, std::int32_t characterId, const std::string& name);
    virtual void TransitionPvPExitMenuMode();
    virtual void TransitionPartyInviteMenuMode(std::int32_t characterId);
    virtual void TransitionPartyJoinMenuMode(const std::string& name, std::int32_t partyId);
    virtual void TransitionCommunityMenuMode(CommunityMenuMode mode); // `mode`: the first page
    virtual void TransitionCommunityComfirmFollower(const CommunityFollowerInfo& follower);
    virtual void TransitionFriendRegistMode(std::int32_t characterId);
    virtual void AcceptInviteZephCardBattleFromOPC(std::int32_t characterId, ZephCardBattleRule gameRule);

    // Group content
    virtual void TransitionGroupBattleRankingMode();
    virtual void TransitionGroupFinderPopupForEntryCancel(GroupFinderInfoList& list);
    virtual void TransitionGroupFinderPopupForPartyEntry(GroupFinderInfoList& list);
    virtual void TransitionGroupFinderPopupForCancelParty(GroupFinderInfoList& list);
    virtual void TransitionGroupFinderPopupForFixMember(GroupFinderInfoList& list);
    virtual void TransitionGroupFinderPopupForContentReward(GroupFinderInfoList& list);
    virtual void TransitionGroupFinderPopupForContentExit(GroupFinderInfoList& list);

    // Guilds
    virtual void TransitionNoticeBoardMode(std::int32_t noticeBoardId);
    virtual void TransitionBondCreateMenuMode(bool bootSystemMenu);
    virtual void TransitionBondAutoRecruitmentMenuMode();
    virtual void TransitionBondHideoutMenuMode(bool bootSystemMenu);
    virtual void TransitionInviteBondWithOPC(std::int32_t characterId, const std::string& name);
    virtual void AcceptInviteBondFromOPC(std::int32_t bondId, const std::string& name);

    // Housing
    virtual void TransitionHousingMenuMode();
    virtual void TransitionHousingEditMode();
    virtual void TransitionHousingRoomLikeMenu();
    virtual void TransitionHousingRoomFavoriteMenu();
    virtual void TransitionHousingRoomSearch();
    virtual void TransitionHousingRoomExitMenu();
    virtual void TransitionHousingRoomExitForce();
    virtual void TransitionHousingRoomEnterError(EnterHouseRoomResult result);

    // Tutorials. If the script of a character or an object starts a tutorial, the field returns to the script's state
    // afterwards. Any other tutorial replaces all states of the field. If the player leaves the map or the field
    // ends, the tutorial is aborted together with the script that started it.
    virtual void TransitionMovementTutorialMode();
    virtual void TransitionHarvestTutorialMode(std::int32_t tutorialId, std::int32_t harvestItemId,
                                               std::int32_t questRewardId);
    virtual void TransitionItemSynthesisTutorialMode(std::int32_t tutorialId, std::int32_t recipeId);
    virtual void TransitionQuestMenuTutorialMode();
    virtual void TransitionPresentTutorialMode(std::int32_t tutorialId, std::int32_t presentItemId);
    virtual void TransitionFriendTutorialMode(std::int32_t friendTargetId);
    virtual void TransitionLikeTutorialMode(std::int32_t likeTargetId);
    virtual void TransitionAvatarTutorialMode(std::int32_t itemId);
    virtual void TransitionGachaTutorialMode(std::int32_t itemId);
    bool IsTutorial(FieldState state) const { return _tutorial && _tutorial->state == state; }
    void EndTutorial(TutorialResult result); // sets the result; the player can't leave the tutorial afterwards
    void UpdateTutorialExit();               // once a frame; lets the player leave with the back key
    void AbortTutorial(FieldState state);

protected:
    FieldSceneDirector() = default; // without a field, for tests

private:
    struct Mode {
        SceneSlotBase* slot;
        MenuScreen screen;
        std::function<void(IScene&)> finish; // optional
        bool isInScene = false;              // the menu was opened during a cutscene that hides the HUD
        std::uint32_t firstRequestId = 0;    // number of the menu's first request to the server
    };

    // Creates the menu, which the caller must start immediately. `finish` receives it after the field is visible again;
    // its slot is already empty by then.
    template <class Menu, class Finish>
    Menu& Open(FieldState state, SceneSlot<Menu>& slot, const MenuScreen& screen, Finish finish) {
        return Open(state, slot, screen,
                    std::function<void(IScene&)>([=](IScene& menu) { finish(static_cast<Menu&>(menu)); }));
    }
    template <class Menu>
    Menu& Open(FieldState state, SceneSlot<Menu>& slot, const MenuScreen& screen,
               std::function<void(IScene&)> finish = {}) {
        Push(state, {&slot, screen, std::move(finish)});
        slot.Set(std::make_unique<Menu>());
        return *slot;
    }
    const FieldContext& PushMenu(std::unique_ptr<IScene> menu, const MenuScreen& screen);
    void OpenJobWeaponMenu(JobWeaponMenuMode mode);
    GroupFinderPopupMain& OpenGroupFinderPopup();
    void FinishTrade(const TradeMenuMain& menu);
    void FinishFishing(const FishingMain& game, const FishingData& place);
    void FinishMining(const MiningScene& game, const MiningData& place);
    void TransitionZephCardBattleMode(const ZephCardBattleInviteData& inviteData); // once both players have accepted
    void NotifyScripts(const std::function<void()>& tell); // reports an action of the player, which may advance quests
    void ShowQuestChanges(); // updates the map if a quest has changed since ClearFlagChanged
    void OpenHousingMenu(bool bootRoomSearch);
    HousingRoomMenuMain& OpenHousingRoomMenu();
    QuestRewardMain& OpenQuestReward();
    AdvertisingMain& OpenAdvertising();
    void FinishQuestMenu(const QuestMenuMain& menu);
    void OpenWorldMap(FieldState state, const std::function<void(const WorldMapMenuMain&)>& finish);
    void Push(FieldState state, Mode mode);
    void Finish(FieldState state);

    enum class TutorialScreen { WholeField, Target, Menus }; // the part of the screen that the tutorial uses
    struct Tutorial {
        FieldState state;
        SceneSlotBase* slot;
        TutorialScreen screen;
        std::shared_ptr<TutorialExit> exit; // null once the tutorial has ended
        TutorialResult result = TutorialResult::Left;

        bool IsGivenUp() const { return !exit && result != TutorialResult::Learnt; }
    };
    template <class Scene>
    Scene& StartTutorial(FieldState state, SceneSlot<Scene>& slot, TutorialScreen screen);
    void UpdateTutorial();
    void TakeTutorialAway();

    void StateCharacterCreateMode();
    void FinishCharacterCreateMode();
    void StateCharacterCreateRestoreMapMode();
    void StateCharacterCreateAfterWarpMode();

    // Called before and after a menu, to resume auto run if it was active. Also works for menus opened from the main
    // menu.
    void RememberAutoRun();
    void ResumeAutoRun();

    void StartFullScreenMenu(bool isSideMenu);
    void StopFullScreenMenu();
    void StartSimpleScreenMenu(bool isSideMenu);
    void StopSimpleScreenMenu();
    void UpdateField(bool updateCharacters); // updates the field behind the menu

    FieldMain* _field = nullptr;
    std::map<FieldState, Mode> _modes;          // the modes that are currently open
    std::optional<Tutorial> _tutorial;          // no value unless running
    std::shared_ptr<UniqueItemData> _noUseItem; // consumed by the next change of appearance or name, if any
    bool _isOpenedByMainMenu = false;           // true while the main menu opens the selected entry
    bool _prevNavigationAutoRun = false;
};

} // namespace game
