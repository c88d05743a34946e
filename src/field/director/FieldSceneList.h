/*
 * Gathers the scenes of the field in one object, with a fixed member for each kind. Every
 * SceneSlot is constructed with a reference to the shared _slots vector, so Destroy can walk all
 * of them through SceneSlotBase without naming any. The two script players are unique_ptr members
 * outside that vector and are ended separately, ahead of the slots. The order of declaration is
 * therefore behaviour: it sets the order of _slots, which Destroy follows backwards. The Is...Run
 * methods are const reads of a slot.
 */
#pragma once

#include "field/director/SceneSlot.h"

#include <memory>
#include <vector>

namespace game {

// The scene types are just declared here, so including this header doesn't pull in theirs. Code
// that calls into a scene has to include that scene's header itself, as FishingModes.cpp does for
// FishingMain, MiningScene and DictionarySelectMain. IScene isn't in the list because it comes in
// through SceneSlot.h.
class ActorScriptPlayer;
class AdvertisingMain;
class AlbumMain;
class AutoBattleConfirmMain;
class AvatarTutorialFieldMain;
class BattleMain;
class BattleQuestRewardMenuMain;
class BlackSmithMenuMain;
class BlackjackMain;
class BondAcceptInviteMenuMain;
class BondAutoRecruitmentMenuMain;
class BondCreateMenu;
class BondHideoutMenuMain;
class BondInviteMenuMain;
class BoxGachaMenuMain;
class CampaignMenuMain;
class ChangePlayModeMenuMain;
class ChannelChengeMenu;
class CharacterCreateMain;
class CommunityConfirm;
class CommunityMenuMain;
class ConfigMenuMain;
class CutscenePlayer;
class DictionarySelectMain;
class DresserMenuMain;
class DuelMenuMain;
class DungeonExitMenuMain;
class EquipRecycleMenuMain;
class FieldMainMenuMain;
class FishingMain;
class FriendTutorialMain;
class GachaTutorialFieldMain;
class GroupBattleRankingMain;
class GroupFinderPopupMain;
class HarvestTutorialMain;
class HelpMenuMain;
class HistoryScriptChoicesMenuMain;
class HousingEditModeMain;
class HousingMenuMain;
class HousingRoomMenuMain;
class ItemMenuMain;
class ItemSynthesisMenuMain;
class ItemSynthesisTutorialMain;
class JobChangeMenuMain;
class JobWeaponMenuMain;
class JukeboxMenuMain;
class LikeTutorialMain;
class LiveStreamingMenuMain;
class LoginBonusMain;
class LogoutMenuMain;
class LotteryShopMenuMain;
class MarketMenuMain;
class MiningScene;
class MovementTutorialMain;
class NoticeBoardMain;
class NpcShopMain;
class NumbersShopMenuMain;
class PanelMissionMain;
class PartnerBuildUpMenuMain;
class PartnerPresentMenuMain;
class PartyInviteMenuMain;
class PartyJoinMenuMain;
class PresentBoxMenuMain;
class PresentTutorialMain;
class PvPExitMenuMain;
class QuestMenuMain;
class QuestMenuTutorialMain;
class QuestRewardMain;
class QuestSkipMain;
class RaidRewardMenuMain;
class ReceiveAssistantMenu;
class RideHarvestMain;
class RideStartMain;
class RouletteMain;
class ScreenshotMain;
class ScriptChoicesMenuMain;
class SetHomePointMenu;
class SkillMenuMain;
class SlotMain;
class StatusMenuMain;
class SurpriseItemPresentMenuMain;
class SystemMenuMain;
class TargetOPCMenuMain;
class TemporaryRewardBoxMenuMain;
class TradeMenuMain;
class TradeOPCMenuMain;
class TreasureHuntMapMain;
class TreasureHuntRewardMain;
class UIFriendRegist;
class WarehouseMenu;
class WebShopMenu;
class WorldMapMenuMain;
class ZephCardBattleAcceptInviteMenuMain;
class ZephCardBattleInviteMenuMain;
class ZephCardBattleMain;
class ZephCardMenuMain;

// The menus and scenes that run inside of the field, each in its own slot. The scene director fills a slot when it
// opens a mode, and empties it when the scene has finished. Scripts use the slots to wait for a scene, and event
// handlers to find the menu for an event.
class FieldSceneList {
public:
    // Defaulted in the .cpp, since constructor and destructor must both be able to delete an
    // ActorScriptPlayer, which is incomplete in this header. Defaulting them inline would break
    // code that uses the class without including ActorScriptPlayer.h.
    FieldSceneList();
    // Doesn't call Destroy, so the owner calls that first if the script players are to be ended
    // and not just deleted. Declaring the destructor suppresses the implicit move operations, and
    // the unique_ptr members rule out copying. The object therefore stays at one address, and the
    // pointers in _slots stay valid.
    ~FieldSceneList();
    // Skips a script player that is null. The slots stay registered in _slots afterwards.
    void Destroy(); // destroys all open scenes when the field ends

    // The queries below forward to IsRun of one slot and cache nothing, so an answer holds for the
    // moment of the call. They cover part of the slots: fishing, mining, webShop and menu, for
    // example, have none, and callers have to go to the public member.
    bool IsBattleRun() const { return battle.IsRun(); }
    // Reads the cutscene slot alone. The two script players have no query here, so a running actor
    // script doesn't by itself make this true.
    bool IsCutsceneRun() const { return cutscenePlayer.IsRun(); }
    bool IsCharacterCreateRun() const { return characterCreate.IsRun(); }
    bool IsMovementTutorialRun() const { return movementTutorial.IsRun(); }
    bool IsHarvestTutorialRun() const { return harvestTutorial.IsRun(); }
    bool IsItemSynthesisTutorialRun() const { return itemSynthesisTutorial.IsRun(); }
    bool IsQuestMenuTutorialRun() const { return questMenuTutorial.IsRun(); }
    bool IsPresentTutorialRun() const { return presentTutorial.IsRun(); }
    bool IsFriendTutorialRun() const { return friendTutorial.IsRun(); }
    bool IsLikeTutorialRun() const { return likeTutorial.IsRun(); }
    bool IsAvatarTutorialRun() const { return avatarTutorial.IsRun(); }
    bool IsGachaTutorialRun() const { return gachaTutorial.IsRun(); }
    bool IsMarketRun() const { return marketMenu.IsRun(); }
    bool IsWarehouseRun() const { return warehouseMenu.IsRun(); }
    bool IsJobChangeMenuRun() const { return jobChangeMenu.IsRun(); }
    bool IsBondCreateMenuRun() const { return bondCreateMenu.IsRun(); }
    bool IsBlacksmithRun() const { return blackSmith.IsRun(); }
    // Tests the menu slot, not that of the tutorial: itemSynthesisTutorial has its own query, and
    // one can't stand in for the other.
    bool IsItemSynthesisRun() const { return itemSynthesisMenu.IsRun(); }
    bool IsQuestRewardRun() const { return questReward.IsRun(); }
    bool IsQuestSkipRun() const { return questSkip.IsRun(); }
    bool IsQuestMenuRun() const { return questMenu.IsRun(); }
    bool IsPresentBoxRun() const { return presentBoxMenu.IsRun(); }
    // The slot behind this is worldMapMenu; there is no separate warp slot.
    bool IsWarpMenuRun() const { return worldMapMenu.IsRun(); }
    bool IsNoticeBoardRun() const { return noticeBoard.IsRun(); }
    bool IsLoginBonusRun() const { return loginBonus.IsRun(); }
    bool IsNpcShopRun() const { return npcShopMenu.IsRun(); }
    bool IsPartnerPresentRun() const { return partnerPresentMenu.IsRun(); }
    bool IsChannelChangeRun() const { return channelChangetMenu.IsRun(); }
    bool IsSetHomePointRun() const { return homePointMenu.IsRun(); }
    bool IsReceiveAssistantRun() const { return receiveAssistantMenu.IsRun(); }
    bool IsAlbumRun() const { return albumMenu.IsRun(); }
    bool IsDuelMenuRun() const { return duelMenu.IsRun(); }
    bool IsHousingEditModeRun() const { return housingEditMode.IsRun(); }
    bool IsHousingMenuRun() const { return housingMenu.IsRun(); }
    bool IsHousingRoomMenuRun() const { return housingRoomMenu.IsRun(); }
    bool IsBoxGachaMenuRun() const { return boxGachaMenu.IsRun(); }
    bool IsBondAutoRecruitmentMenuRun() const { return bondAutoRecruitmentMenu.IsRun(); }
    bool IsBondHideoutMenuRun() const { return bondHideoutMenu.IsRun(); }
    bool IsLotteryShopMenuRun() const { return lotteryShopMenu.IsRun(); }
    bool IsSystemMenuRun() const { return systemMenu.IsRun(); }
    bool IsCommunityMenuRun() const { return communityMenu.IsRun(); }
    bool IsCommunityConfirmRun() const { return communityComfirm.IsRun(); }
    bool IsScriptChoicesMenuRun() const { return scriptChoicesMenu.IsRun(); }
    bool IsDresserMenuRun() const { return dresserMenu.IsRun(); }
    bool IsGroupBattleRankingMenuRun() const { return groupBattleRankingMenu.IsRun(); }
    bool IsBlackjackRun() const { return blackjack.IsRun(); }
    bool IsRouletteRun() const { return roulette.IsRun(); }
    bool IsNumbersRun() const { return numbersShopMenu.IsRun(); }
    // The four ZephCard queries read four separate slots, so a script that waits for one of them
    // learns nothing about the others.
    bool IsZephCardBattleInviteMenuRun() const { return ZephCardBattleInviteMenu.IsRun(); }
    bool IsZephCardBattleAcceptInviteMenuRun() const { return ZephCardBattleAcceptInviteMenu.IsRun(); }
    bool IsZephCardBattleRun() const { return ZephCardBattle.IsRun(); }
    bool IsZephCardMenuRun() const { return ZephCardMenu.IsRun(); }
    bool IsJobWeaponMenuRun() const { return jobWeaponMenu.IsRun(); }
    bool IsJukeboxMenuRun() const { return jukeboxMenu.IsRun(); }
    bool IsPanelMissionRun() const { return panelMission.IsRun(); }
    // Refers to the SlotMain scene; the word has nothing to do with SceneSlot or _slots here.
    bool IsSlotRun() const { return slotMain.IsRun(); }
    bool IsEquipRecycleMenuRun() const { return equipRecycleMenu.IsRun(); }
    bool IsAutoBattleConfirmRun() const { return autoBattleConfirmMain.IsRun(); }
    bool IsCampaignMenuRun() const { return campaignMenu.IsRun(); }
    bool IsHistoryScriptChoicesMenuRun() const { return historyScriptChoicesMenu.IsRun(); }

private:
    // Has to stay declared above the slots. Members are initialised in the order of their
    // declaration, so a slot placed before this one would be given a reference to a vector whose
    // constructor hasn't run yet. The vector holds plain pointers and owns nothing.
    std::vector<SceneSlotBase*> _slots; // in the order in which the slots are declared

public:
    // First in _slots and so the last slot that Destroy reaches. Keep it first: a slot declared
    // above it would be destroyed after the battle.
    SceneSlot<BattleMain> battle{_slots};
    // Second in _slots, so the battle is the one slot destroyed after it. The script players below
    // are already gone by then, because they aren't in the vector.
    SceneSlot<CutscenePlayer> cutscenePlayer{_slots};
    // Held directly and not in a SceneSlot, so it can be null, and code that uses it has to test
    // for that as Destroy does. Its place among the members has no effect on when Destroy ends it.
    std::unique_ptr<ActorScriptPlayer> actorScriptPlayer;
    // Independent of the first player although it has the same type: both can exist at once, and
    // Destroy ends both before it deletes either.
    std::unique_ptr<ActorScriptPlayer> housingScriptPlayer;
    // A new slot needs a forward declaration above, the {_slots} argument, and a place after the
    // scenes that must outlive it. If slot 5 is opened on top of slot 3, Destroy ends 5, then 4,
    // then 3. Swapping their declarations would pull the lower scene away first.
    SceneSlot<CharacterCreateMain> characterCreate{_slots};
    SceneSlot<StatusMenuMain> statusMenu{_slots};
    SceneSlot<ScreenshotMain> screenshot{_slots};
    SceneSlot<MovementTutorialMain> movementTutorial{_slots};
    SceneSlot<HarvestTutorialMain> harvestTutorial{_slots};
    SceneSlot<ItemSynthesisTutorialMain> itemSynthesisTutorial{_slots};
    SceneSlot<QuestMenuTutorialMain> questMenuTutorial{_slots};
    SceneSlot<PresentTutorialMain> presentTutorial{_slots};
    SceneSlot<FriendTutorialMain> friendTutorial{_slots};
    SceneSlot<LikeTutorialMain> likeTutorial{_slots};
    SceneSlot<AvatarTutorialFieldMain> avatarTutorial{_slots};
    SceneSlot<GachaTutorialFieldMain> gachaTutorial{_slots};
    SceneSlot<MarketMenuMain> marketMenu{_slots};
    SceneSlot<WarehouseMenu> warehouseMenu{_slots};
    SceneSlot<JobChangeMenuMain> jobChangeMenu{_slots};
    SceneSlot<BondCreateMenu> bondCreateMenu{_slots};
    SceneSlot<BlackSmithMenuMain> blackSmith{_slots};
    SceneSlot<ItemSynthesisMenuMain> itemSynthesisMenu{_slots};
    SceneSlot<QuestRewardMain> questReward{_slots};
    SceneSlot<QuestSkipMain> questSkip{_slots};
    SceneSlot<QuestMenuMain> questMenu{_slots};
    SceneSlot<PresentBoxMenuMain> presentBoxMenu{_slots};
    SceneSlot<WorldMapMenuMain> worldMapMenu{_slots};
    SceneSlot<HelpMenuMain> helpMenu{_slots};
    SceneSlot<TradeMenuMain> tradeMenu{_slots};
    SceneSlot<TradeOPCMenuMain> tradeOPCMenuMain{_slots};
    // Opened for one request at a time: the director calls SendFriendRegist on the new scene where
    // other modes call Start.
    SceneSlot<UIFriendRegist> friendRegist{_slots};
    SceneSlot<BondInviteMenuMain> bondInviteMenu{_slots};
    SceneSlot<BondAcceptInviteMenuMain> bondAcceptInviteMenu{_slots};
    SceneSlot<NoticeBoardMain> noticeBoard{_slots};
    SceneSlot<LoginBonusMain> loginBonus{_slots};
    SceneSlot<AdvertisingMain> advertising{_slots};
    SceneSlot<WebShopMenu> webShop{_slots};
    SceneSlot<ItemMenuMain> itemMenu{_slots};
    SceneSlot<SkillMenuMain> skillMenu{_slots};
    SceneSlot<NpcShopMain> npcShopMenu{_slots};
    SceneSlot<TargetOPCMenuMain> targetOPCMenu{_slots};
    SceneSlot<PartnerBuildUpMenuMain> partnerBuildupMenu{_slots};
    SceneSlot<PartnerPresentMenuMain> partnerPresentMenu{_slots};
    SceneSlot<ChannelChengeMenu> channelChangetMenu{_slots};
    SceneSlot<ConfigMenuMain> configMenu{_slots};
    SceneSlot<DungeonExitMenuMain> dungeonExitMenu{_slots};
    SceneSlot<SetHomePointMenu> homePointMenu{_slots};
    SceneSlot<ReceiveAssistantMenu> receiveAssistantMenu{_slots};
    SceneSlot<AlbumMain> albumMenu{_slots};
    // Also tested as a boolean: TransitionDuelMenuMode leaves a filled slot alone, so a second
    // duel request doesn't replace the first.
    SceneSlot<DuelMenuMain> duelMenu{_slots};
    SceneSlot<PvPExitMenuMain> pvpExitMenu{_slots};
    SceneSlot<HousingEditModeMain> housingEditMode{_slots};
    SceneSlot<HousingMenuMain> housingMenu{_slots};
    // Shared by the like, favorite, exit, forced exit and enter error forms of the room menu,
    // which differ in the method that starts them.
    SceneSlot<HousingRoomMenuMain> housingRoomMenu{_slots};
    SceneSlot<FishingMain> fishing{_slots};
    SceneSlot<MiningScene> mining{_slots};
    SceneSlot<DictionarySelectMain> dictionarySelectMain{_slots};
    SceneSlot<RaidRewardMenuMain> raidRewardMenu{_slots};
    SceneSlot<LogoutMenuMain> logoutMenu{_slots};
    SceneSlot<ChangePlayModeMenuMain> changePlayModeMenu{_slots};
    SceneSlot<LiveStreamingMenuMain> liveStreamingMenu{_slots};
    SceneSlot<SurpriseItemPresentMenuMain> surpriseItemPresentMenu{_slots};
    SceneSlot<BoxGachaMenuMain> boxGachaMenu{_slots};
    SceneSlot<PartyInviteMenuMain> partyInviteMenu{_slots};
    SceneSlot<PartyJoinMenuMain> partyJoinMenu{_slots};
    SceneSlot<BondAutoRecruitmentMenuMain> bondAutoRecruitmentMenu{_slots};
    SceneSlot<LotteryShopMenuMain> lotteryShopMenu{_slots};
    SceneSlot<SystemMenuMain> systemMenu{_slots};
    SceneSlot<CommunityMenuMain> communityMenu{_slots};
    // Apart from communityMenu, so that confirming a follower doesn't take the slot of the
    // community menu.
    SceneSlot<CommunityConfirm> communityComfirm{_slots};
    SceneSlot<ScriptChoicesMenuMain> scriptChoicesMenu{_slots};
    SceneSlot<DresserMenuMain> dresserMenu{_slots};
    // Serves six forms of the popup, chosen by the MenuType that is passed to Start.
    SceneSlot<GroupFinderPopupMain> groupFinderPopupMenu{_slots};
    SceneSlot<GroupBattleRankingMain> groupBattleRankingMenu{_slots};
    SceneSlot<BlackjackMain> blackjack{_slots};
    SceneSlot<RouletteMain> roulette{_slots};
    SceneSlot<NumbersShopMenuMain> numbersShopMenu{_slots};
    SceneSlot<ZephCardBattleInviteMenuMain> ZephCardBattleInviteMenu{_slots};
    SceneSlot<ZephCardBattleAcceptInviteMenuMain> ZephCardBattleAcceptInviteMenu{_slots};
    SceneSlot<ZephCardBattleMain> ZephCardBattle{_slots};
    SceneSlot<ZephCardMenuMain> ZephCardMenu{_slots};
    SceneSlot<RideStartMain> rideStart{_slots};
    SceneSlot<RideHarvestMain> rideHarvest{_slots};
    SceneSlot<JobWeaponMenuMain> jobWeaponMenu{_slots};
    SceneSlot<TreasureHuntMapMain> treasureHuntMap{_slots};
    SceneSlot<TreasureHuntRewardMain> treasureHuntReward{_slots};
    SceneSlot<JukeboxMenuMain> jukeboxMenu{_slots};
    SceneSlot<PanelMissionMain> panelMission{_slots};
    SceneSlot<SlotMain> slotMain{_slots};
    SceneSlot<EquipRecycleMenuMain> equipRecycleMenu{_slots};
    SceneSlot<AutoBattleConfirmMain> autoBattleConfirmMain{_slots};
    SceneSlot<CampaignMenuMain> campaignMenu{_slots};
    SceneSlot<FieldMainMenuMain> fieldMainMenu{_slots};
    SceneSlot<TemporaryRewardBoxMenuMain> temporaryRewardBoxMenu{_slots};
    SceneSlot<BattleQuestRewardMenuMain> battleQuestRewardMenu{_slots};
    SceneSlot<HistoryScriptChoicesMenuMain> historyScriptChoicesMenu{_slots};
    SceneSlot<BondHideoutMenuMain> bondHideoutMenu{_slots};
    // Typed with the IScene interface, so code that needs the methods of a concrete menu has to
    // know the type by other means. It is last in _slots and so the first slot that Destroy ends;
    // one added below it would end earlier still.
    SceneSlot<IScene> menu{_slots}; // any menu opened by FieldSceneDirector::OpenMenu
};

} // namespace game
