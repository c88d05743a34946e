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

// How a tutorial has ended. Scripts ask for it as for the answer to a question.
enum class TutorialResult { Learnt = 1, NotNow = 2, Left = 3 };

// What a mode leaves of the field while its menu is open.
struct MenuScreen {
    bool isFullScreen = false; // the world isn't drawn behind it, and stands still
    bool isSideMenu = true;    // the side panel stays, for the menu's own levels
    bool runsScripts = false;  // the script that opened it goes on meanwhile
    bool hasPartner = false;   // the partner stands beside it and talks
};

// Opens what runs on top of the walking field: menus, shops, games and tutorials. Each is a mode, with a FieldState and
// a slot of the FieldSceneList, and needs no more than one function here, in the …Modes.cpp of its topic:
//
//     void FieldSceneDirector::TransitionSkillMenuMode() {
//         Open(FieldState::SkillMenuMode, _field->sceneList.skillMenu, {}).Start(_field->fieldContext);
//     }
//
// The field then updates the menu until it has finished, and shows itself again. A mode that has an answer hands over
// what is done with it, which may open the next mode at once.
//
// A menu without an answer that nobody else has to find while it is open, for news or a script, needs none of this: its
// entry in the main menu opens it by OpenMenu.
//
// `bootSystemMenu` says that the side menu was open before.
class FieldSceneDirector {
public:
    explicit FieldSceneDirector(FieldMain& field);
    virtual ~FieldSceneDirector();

    void Update(FieldState state); // the mode on top of the field's states, once a frame

    // Opens an entry of the main menu; false when that can't be opened now.
    bool TransitionMenuByMainMenuType(FieldMainMenuResultType menuType);
    template <class Menu>
    void OpenMenu(const MenuScreen& screen = {}) { // one at a time, as they share a slot
        auto menu = std::make_unique<Menu>();
        Menu& opened = *menu;
        opened.Start(PushMenu(std::move(menu), screen));
    }
    void ShowCameraSnapMenu();

    // For scripts. The first three wait for the answer to a window that is shown already.
    virtual void TransitionSelectChoiceMode(UIScriptChoices& choices);
    virtual void TransitionSelectListMode(UIScriptChoices& choices);
    virtual void TransitionSelectNumberMode(UIScriptChoices& choices);
    virtual void TransitionHistoryScriptChoicesMenuMode(bool bootSystemMenu, std::int32_t scriptChoiceId);
    virtual void TransitionHistoryScriptChoicesMenuMode(
        bool bootSystemMenu, const std::shared_ptr<HistoryScriptChoicesMenuDataStack>& history); // opens its last list

    // The field itself
    virtual void TransitionFieldMainMenuMode(bool bootSystemMenu);
    virtual void TransitionSystemMenuMode();
    virtual void TransitionConfigMenuMode() {} // the system menu has the settings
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
    virtual void TransitionAdvertising(); // news of the web site
    virtual void TransitionInGameAdvertising();
    virtual void TransitionComebackCampaign();
    virtual void TransitionTreasureHuntMap(const TreasureHuntMapData& map);
    virtual void TransitionTreasureHuntReward(const std::shared_ptr<MapActionPoint>& treasure);
    virtual void TransitionTradeMenuMode(const TradeEvent& event); // what a chest holds

    // The player's characters and things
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
    virtual void TransitionRideHarvestMode(RideHarvestInfo& harvest); // takes what it offers
    virtual void TransitionDresserMenu();
    virtual void TransitionPartnerBuildUpMode();
    virtual void TransitionPartnerPresentMenuMode();

    // Looks and names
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

    // What the player keeps outside the bag, and what waits
    virtual void TransitionWarehouseMode(bool bootSystemMenu, std::int32_t npcId, std::int32_t countryMessageId);
    virtual void TransitionPresentBoxMenuMode(bool bootSystemMenu);
    virtual void TransitionTemporaryRewardBoxMenuMode(bool bootSystemMenu);
    virtual void TransitionTemporaryRewardBoxMenuModeForAddRewardNotification();
    virtual void TransitionSurpriseItemPresentMenuMode(); // shows the first of the presents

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
    virtual void TransitionCommunityMenuMode(CommunityMenuMode mode); // what is opened first
    virtual void TransitionCommunityComfirmFollower(const CommunityFollowerInfo& follower);
    virtual void TransitionFriendRegistMode(std::int32_t characterId);
    virtual void AcceptInviteZephCardBattleFromOPC(std::int32_t characterId, ZephCardBattleRule gameRule);

    // What groups play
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

    // Tutorials. They take the place of walking, and of all that lies on it. One whose player leaves the map or the
    // game in the middle breaks off, together with the script that wanted it.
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
    void EndTutorial(TutorialResult result); // until then the player can leave the tutorial
    void UpdateTutorialExit();               // once a frame
    void BreakOffTutorial(FieldState state);

protected:
    FieldSceneDirector() = default; // of no field, for tests

private:
    struct Mode {
        SceneSlotBase* slot;
        MenuScreen screen;
        std::function<void(IScene&)> finish; // may be empty
        bool isInScene = false;              // it was opened in a scene that has hidden the HUD
        std::uint32_t firstQuestion = 0;     // the number of the first that the menu has asked the server
    };

    // Makes the menu, which is to be started at once. `finish` gets it when the field has come back; its slot is empty
    // by then.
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
    void TransitionZephCardBattleMode(const ZephCardBattleInviteData& inviteData); // both players want it
    void TellScripts(const std::function<void()>& tell); // what the player has done may lead quests on
    void ShowQuestChanges(); // on the map, if a quest has changed it since its flag was cleared
    void OpenHousingMenu(bool bootRoomSearch);
    HousingRoomMenuMain& OpenHousingRoomMenu();
    QuestRewardMain& OpenQuestReward();
    AdvertisingMain& OpenAdvertising();
    void FinishQuestMenu(const QuestMenuMain& menu);
    void OpenWorldMap(FieldState state, const std::function<void(const WorldMapMenuMain&)>& finish);
    void Push(FieldState state, Mode mode);
    void Finish(FieldState state);

    enum class TutorialScreen { WholeField, Target, Menus }; // what the player uses in it
    struct Tutorial {
        FieldState state;
        SceneSlotBase* slot;
        TutorialScreen screen;
        std::shared_ptr<TutorialExit> exit; // null once the tutorial is over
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

    // Before and after a menu: auto run goes on after it if it was on before, also when the main menu has led there.
    void RememberAutoRun();
    void ResumeAutoRun();

    void StartFullScreenMenu(bool isSideMenu);
    void StopFullScreenMenu();
    void StartSimpleScreenMenu(bool isSideMenu);
    void StopSimpleScreenMenu();
    void UpdateField(bool updateCharacters); // what goes on behind the menu

    FieldMain* _field = nullptr;
    std::map<FieldState, Mode> _modes;          // those that are open
    std::optional<Tutorial> _tutorial;          // while it runs
    std::shared_ptr<UniqueItemData> _noUseItem; // pays for the look or name that is chosen next; null for none
    bool _isOpenedByMainMenu = false;           // while the main menu opens what was chosen there
    bool _prevNavigationAutoRun = false;
};

} // namespace game
