#pragma once

#include "engine/math/Vector.h"
#include "field/info/AssistantRequestState.h"

#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Character;
class CharacterGrowth;
class CharacterManager;
class CharacterStatus;
class FieldMain;
class FieldMessageResource;
class FieldSceneList;
class GameConfigData;
class ICharacterAvatarData;
class IScene;
class MasterDatas;
class SaveData;
class SceneSlotBase;
class UILogWindowController;
class UserData;
struct AbleToEnterBattleEvent;
struct AchievementGetRewardEvent;
struct AchievementInfoEvent;
struct ActionFinishedEvent;
struct AnnounceEvent;
struct ApplyPvPBattleEvent;
struct ApplyPvPBattleInfoEvent;
struct AssistantApplicationEvent;
struct AssistantMatchingEvent;
struct AssistantTargetBattleFinishedEvent;
struct BazarCollectSoldPriceFixEvent;
struct BazarExhibitBuyFixEvent;
struct BazarExhibitCancelFixEvent;
struct BazarExhibitItemFixEvent;
struct BazarPersonalExhibitionEvent;
struct BazarTradeInFixEvent;
struct BondBuffListEvent;
struct BondDonationPointEvent;
struct BondGetActiveEvent;
struct BondHideoutEvent;
struct BondInviteEvent;
struct BondMyListEvent;
struct BondNoteMessageInfoEvent;
struct BondTalkEvent;
struct BuildUpEvent;
struct BuyGachaEvent;
struct BuyStoreEvent;
struct BuyThirdCurrencyShopEvent;
struct CasinoNumbersEvent;
struct CharacterRideEvent;
struct CharacterRideParameter;
struct ChatEvent;
struct CollectedStampEvent;
struct CommunityContactBlockEvent;
struct CommunityContactBlockParameter;
struct ComposeListEvent;
struct CouponAllGetEvent;
struct DealingRefusalEvent;
struct DealingStateEvent;
struct EnterRoomEvent;
struct EntrantBattleChangedEvent;
struct EntrantCharacter;
struct EquipLevelLimitBreakEvent;
struct EventPacketBase;
struct FieldBuffListEvent;
struct FieldBuffStartEvent;
struct FieldLeavingEvent;
struct FriendCollectionEvent;
struct FriendDifferenceEvent;
struct FriendRefusalEvent;
struct FriendTalkPushNoticeEvent;
struct GachaAfterStatusEvent;
struct GroupBattleEvent;
struct GroupFinderEvent;
struct HomePointInfoEvent;
struct HousingFavoriteEvent;
struct HousingFlagListEvent;
struct HousingRoomDividedTransEvent;
struct InGameAdvertisingEvent;
struct Inventory;
struct InventoryAllGetEvent;
struct InventoryDiffPacketParameter;
struct InventoryUpdateEvent;
struct ItemDataPacketParameter;
struct ItemEffectInfo;
struct ItemStorageNumEvent;
struct JobWeaponEvent;
struct LevelUpEvent;
struct LikeNotifyEvent;
struct LoginBonusParameter;
struct ManyPartnerActionsEvent;
struct MatchingChangedEvent;
struct MatchingResultEvent;
struct MatchingStartEvent;
struct MoveEvent;
struct NpcPcEvent;
struct NumberDeliveryBoxEvent;
struct PanelMissionEvent;
struct PartnerActionsBigDataEvent;
struct PartnerActionsEvent;
struct PartnerBuildStateEvent;
struct PartnerBuildUpEvent;
struct PartnerBuildUpLimitBreakEvent;
struct PartnerFavorAbilityEvent;
struct PartyInfoEvent;
struct PartyMemberChangedEvent;
struct QuestOperationEvent;
struct RaidAnnounceEvent;
struct ReferenceDeliveryBoxEvent;
struct RideCoordinateData;
struct RuneEvent;
struct RuneParameter;
struct SoloModeEvent;
struct SortIdEvent;
struct StatusEvent;
struct StoryProgressEvent;
struct SurpriseItemPresentInfoEvent;
struct TradeData;
struct TradeEvent;
struct TradePacketParameter;
struct TreasureHuntEvent;
struct TrophyEvent;
struct TryEnterHouseRoomEvent;
struct ZephCardBattleEvent;
enum class ChatCategory;
enum class ContactType : std::uint8_t;
enum class MoveInterpolation;
enum class ObjectType;
enum class TradeType;

// Applies events of the game server to the player's data and the display: a handler updates the player's data,
// refreshes the HUD, and forwards the event to the menu that waits for it. If that menu is still opening, this class
// stores the event until it is ready. Owned by the field; called by the network controller, or by the updaters of its
// smaller queues.
//
// Menus that receive events derive from MenuEventReceiver.
class FieldNetworkReceiver {
public:
    FieldNetworkReceiver(FieldMain& field, const MasterDatas& masterDatas, SaveData& saveData, UserData& userData,
                         const GameConfigData& gameConfigData)
        : _field(field),
          _masterDatas(masterDatas),
          _saveData(saveData),
          _userData(userData),
          _gameConfigData(gameConfigData) {}

    // Passes the event to the first open menu in `menus`, as soon as it can process it. Unsolicited responses reach no
    // menu.
    template <class Event>
    void GiveToMenu(const Event& event, std::initializer_list<const SceneSlotBase*> menus) const {
        const SceneSlotBase* const menu = IsForMenus() ? FindOpen(menus) : nullptr;
        if (menu && !TryGive(event, *menu))
            Hold(std::make_shared<Event>(event), *menu);
    }
    void GiveHeldEvents(); // delivers the held events; once a frame, before new events
    const FieldSceneList& Scenes() const;

    void OnRecvLogoutEvent();
    void OnRecvExitFieldEvent();
    void OnRecvDealingStateEvent(const DealingStateEvent& event);
    void OnRecvDealingRefusalEvent(const DealingRefusalEvent& event);
    void OnRecvApplyPvPBattleEvent(const ApplyPvPBattleEvent& event);
    void OnRecvApplyPvPBattleInfoEvent(const ApplyPvPBattleInfoEvent& event);
    void OnRecvNpcPcEvent(const NpcPcEvent& event);
    void OnRecvSoloModeEvent(const SoloModeEvent& event);
    void OnRecvHousingFlagListEvent(const HousingFlagListEvent& event);
    void OnRecvTryEnterHouseRoomEvent(const TryEnterHouseRoomEvent& event);
    void OnRecvEnterRoomEvent(const EnterRoomEvent& event);
    void OnRecvHousingRoomDividedTransEvent(const HousingRoomDividedTransEvent& event);
    void OnRecvHousingFavoriteEvent(const HousingFavoriteEvent& event);
    void OnRecvInGameAdvertisingEvent(const InGameAdvertisingEvent& event);
    void OnRecvAnnounceEvent(const AnnounceEvent& event);
    void OnRecvCasinoNumbersEvent(const CasinoNumbersEvent& event);
    void OnRecvRaidAnnounceEvent(const RaidAnnounceEvent& event);
    void UpdateLoginBonusItems(const std::vector<LoginBonusParameter>& items);

    // Story progress, achievements, settings and unlocked features.
    void OnRecvStoryProgressEvent(const StoryProgressEvent& event);
    void OnRecvQuestOperationEvent(const QuestOperationEvent& event);
    void OnRecvAchievementInfoEvent(const AchievementInfoEvent& event);
    void OnRecvTreasureHuntEvent(const TreasureHuntEvent& event);
    void OnRecvSurpriseItemPresentInfoEvent(const SurpriseItemPresentInfoEvent& event);
    void OnRecvCollectedStampEvent(const CollectedStampEvent& event);
    void OnRecvHomePointInfoEvent(const HomePointInfoEvent& event);
    void OnRecvPanelMissionEvent(const PanelMissionEvent& event);
    void OnRecvDeliveryBoxEvent(const ReferenceDeliveryBoxEvent& event);
    void OnRecvNumberDeliveryBoxEvent(const NumberDeliveryBoxEvent& event);
    void OnRecvItemStorageNumEvent(const ItemStorageNumEvent& event);
    void OnRecvComposeListEvent(const ComposeListEvent& event);
    void OnRecvBazarPersonalExhibitionEvent(const BazarPersonalExhibitionEvent& event);
    void OnRecvSortIdEvent(const SortIdEvent& event);
    void OnRecvTrophyEvent(const TrophyEvent& event);
    void OnRecvZephCardBattleEvent(const ZephCardBattleEvent& event);

    // Parties, matchmaking and assistants. Events of the group finder stay queued until an updater fetches them;
    // handlers that return a bool return true if they have opened a popup or started a map change.
    void OnRecvPartyInfoEvent(const PartyInfoEvent& event);
    void OnRecvMatchingStartEvent(const MatchingStartEvent& event);
    void OnRecvMatchingChangedEvent(const MatchingChangedEvent& event);
    void OnRecvMatchingResultEvent(const MatchingResultEvent& event);
    void OnRecvAssistantMatchingEvent(const AssistantMatchingEvent& event);
    void OnRecvAssistantApplicationEvent(const AssistantApplicationEvent& event);
    void OnRecvAssistantTargetBattleFinishedEvent(const AssistantTargetBattleFinishedEvent& event);
    void OnRecvGroupFinderEvent(const GroupFinderEvent& event);
    void OnRecvGroupFinderEntryCancel(const GroupFinderEvent& event);
    bool OnRecvGroupFinderStateInfo(const GroupFinderEvent& event);
    void OnRecvGroupFinderInfoRewardItem(const GroupFinderEvent& event);
    bool OnRecvGroupFinderInfoParyEntry(const GroupFinderEvent& event);
    void OnRecvGroupBattleEvent(const GroupBattleEvent& event);

    // Chat, friends, party members, guilds, and the player's answers to the partner's questions.
    void OnRecvChatEvent(const ChatEvent& event);
    void OnRecvLikeNotifyEvent(const LikeNotifyEvent& event);
    void OnRecvFriendTalkPushNoticeEvent(const FriendTalkPushNoticeEvent& event);
    void OnRecvBondTalkEvent(const BondTalkEvent& event);
    void OnRecvPartyMemberChangedEvent(const PartyMemberChangedEvent& event);
    void OnRecvFriendCollectionEvent(const FriendCollectionEvent& event);
    void OnRecvFriendDifferenceEvent(const FriendDifferenceEvent& event);
    void OnRecvFriendRefusalEvent(const FriendRefusalEvent& event);
    void OnRecvCommunityContactBlockEvent(const CommunityContactBlockEvent& event);
    void AddContact(std::int32_t characterId, const std::string& name, ContactType type);
    void OnRecvBondTalkPushNoticeEvent(const BondNoteMessageInfoEvent& event);
    void OnRecvBondInviteEvent(const BondInviteEvent& event);
    void OnRecvBondMyListEvent(const BondMyListEvent& event);
    void OnRecvBondGetActiveEvent(const BondGetActiveEvent& event);
    void OnRecvBondBuffListEvent(const BondBuffListEvent& event);
    void OnRecvBondHideoutEvent(const BondHideoutEvent& event);
    void OnRecvManyPartnerActionsEvent(const ManyPartnerActionsEvent& event);
    void OnRecvPartnerActionsEvent(const PartnerActionsEvent& event);
    void OnRecvPartnerActionsBigDataEvent(const PartnerActionsBigDataEvent& event);

    // Characters and objects on the map, including the player's own characters. For an entrant that already exists,
    // only the changes marked by its flags are applied, and the flags cleared.
    using CharacterPtr = std::shared_ptr<Character>;
    void OnRecvFieldEntrantEvent(EntrantCharacter& entrant);
    void OnRecvFieldLeavingEvent(const FieldLeavingEvent& event);
    void OnRecvMoveEvent(const MoveEvent& event);
    void OnRecvEntrantBattleChangedEvent(const EntrantBattleChangedEvent& event);
    void OnRecvAbleToEnterBattleEvent(const AbleToEnterBattleEvent& event);
    CharacterPtr AddUserCharacter(const EntrantCharacter& entrant); // returns the existing character, if any
    // Returns null if the table has no row for the appearance. `modify`: adds default colours and paired weapons to a
    // human's appearance, which the player's own characters don't need.
    std::shared_ptr<ICharacterAvatarData> MakeAvatarData(const EntrantCharacter& entrant, bool modify) const;
    // Seats a character on a mount, and returns the mount, or null if `rideLookId` is unknown.
    CharacterPtr AddRideCharacter(std::int32_t objectId, std::int32_t rideLookId, const CharacterPtr& rider);
    void SetCharacterTrophyInfo(Character& character, std::int32_t trophyId); // 0 for none
    void SetCharacterTrophyInfo(std::int32_t objectId, ObjectType objectType, std::int32_t trophyId);
    void OnRecvCharacterRideEvent(const CharacterRideEvent& event); // for the mounts of the player's own characters

    // Inventory and currencies. The server sends the changes, and each one is written to the chat log, except for
    // silent trade types.
    using Items = std::vector<ItemDataPacketParameter>;
    void OnRecvInventoryAllGetEvent(const InventoryAllGetEvent& event);
    void OnRecvCouponAllGetEvent(const CouponAllGetEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void OnRecvBuyStoreEvent(const BuyStoreEvent& event);
    void OnRecvBuyGachaEvent(const BuyGachaEvent& event);
    void OnRecvGachaAfterStatusEvent(const GachaAfterStatusEvent& event);
    void OnRecvBuyThirdCurrencyShopEvent(const BuyThirdCurrencyShopEvent& event);
    void OnRecvBuildUpEvent(const BuildUpEvent& event);
    void OnRecvLimitBreakEvent(const EquipLevelLimitBreakEvent& event);
    void OnRecvPartnerBuildUpEvent(const PartnerBuildUpEvent& event);
    void OnRecvPartnerLimitBreakEvent(const PartnerBuildUpLimitBreakEvent& event);
    void OnRecvBazarExhibitItemFixEvent(const BazarExhibitItemFixEvent& event);
    void OnRecvBazarExhibitCancelFixEvent(const BazarExhibitCancelFixEvent& event);
    void OnRecvBazarTradeInFixEvent(const BazarTradeInFixEvent& event);
    void OnRecvBazarCollectSoldPriceFixEvent(const BazarCollectSoldPriceFixEvent& event);
    void OnRecvBazarExhibitBuyFixEvent(const BazarExhibitBuyFixEvent& event);
    void OnRecvAchievementGetRewardEvent(const AchievementGetRewardEvent& event);
    void OnRecvBondDonationPointEvent(const BondDonationPointEvent& event);
    void OnRecvTradeEvent(const TradeEvent& event);
    void UpdateInventoryForInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void UpdateInventoryForExtraDrop(const ActionFinishedEvent& event);
    void UpdateInventoryForInventoryDiffPacketParameter(const InventoryDiffPacketParameter& diff, TradeType type);
    void UpdateInventory(const Items& get, const Items& lose, const Items& change, TradeType type);
    void UpdateExtendItem(const TradePacketParameter& get, TradeType type); // adds bag, warehouse and other slots
    void UpdateWarehouse(const InventoryDiffPacketParameter& diff);
    void UpdateWallet(const TradePacketParameter& get, const TradePacketParameter& lose, TradeType type);
    void UpdateExp(const TradePacketParameter& get, TradeType type);
    void AddBaseExp(std::int32_t exp); // for the party, the mount and the runes
    void UpdateRecipe(const TradePacketParameter& get, TradeType type);
    void UpdateTrophy(const TradePacketParameter& get, TradeType type);
    // `gold`: the new total.
    void UpdateWalletGold(std::int32_t gold);
    void UpdateWalletGem(std::int32_t gem);
    void UpdateWalletKariGold(std::int32_t kariGold);
    void UpdateWalletLikePoint(std::int32_t likePoint);
    // For callers without a FieldNetworkReceiver.
    static void UpdateWalletGold(std::int32_t gold, Inventory& inventory, UILogWindowController& log,
                                 const FieldMessageResource& messages);
    static void UpdateWalletGem(std::int32_t gem, Inventory& inventory, UILogWindowController& log,
                                const FieldMessageResource& messages);

    // Calculates gains and losses for menus that display them. It compares the event with the bag, so call it before
    // the bag changes.
    void CreateInventoryItemDiffTradeData(const Items& get, const Items& lose, const Items& change, TradeData& gained,
                                          TradeData& lost) const;
    void CreateInventoryDiffTradeData(const InventoryUpdateEvent& event, TradeData& gained, TradeData& lost) const;
    void CreateInventoryDiffTradeDataFromExtraDrop(const InventoryDiffPacketParameter& diff, TradeData& gained,
                                                   TradeData& lost) const;
    void LogForExtraDrop(const TradeData& gained); // call after the battle
    // Applies the effects of used items to the character and to the player's unlocked features.
    void UseInventoryItemData(std::int32_t characterId, const Items& items);

    // Parameters of the player's two characters, which are recalculated after each change.
    void OnRecvStatusEvent(const StatusEvent& event);
    void OnRecvLevelUpEvent(const LevelUpEvent& event);
    void OnRecvPartnerBuildStateEvent(const PartnerBuildStateEvent& event);
    void OnRecvPartnerFavorAbilityEvent(const PartnerFavorAbilityEvent& event);
    void OnRecvFieldBuffListEvent(const FieldBuffListEvent& event);
    void OnRecvFieldBuffStartEvent(const FieldBuffStartEvent& event);
    void OnRecvRuneEvent(const RuneEvent& event);
    void OnRecvJobWeaponEvent(const JobWeaponEvent& event);
    void RefreshBuffs(); // call when the active buffs have changed; updates parameters and HUD

private:
    // Menus (…Menus.cpp)
    struct HeldEvent {
        std::shared_ptr<const EventPacketBase> event;
        const SceneSlotBase* menu;
        const IScene* scene; // the menu instance that sent the request; later instances don't get the response
    };
    bool IsForMenus() const;
    static const SceneSlotBase* FindOpen(std::initializer_list<const SceneSlotBase*> menus);
    static bool TryGive(const EventPacketBase& event, const SceneSlotBase& menu); // false if `menu` isn't ready yet
    void Hold(std::shared_ptr<const EventPacketBase> event, const SceneSlotBase& menu) const;
    void ShowGainsInMenus(const InventoryUpdateEvent& event) const;
    void GiveToMenu(const InventoryUpdateEvent& event) const;
    bool IsFromItemMenu(const InventoryUpdateEvent& event) const;

    void FollowTreasureMap(std::int32_t treasureMapId);
    void OnRecvTemporaryRewardBox(const SortIdEvent& event);

    // HUD (…Hud.cpp)
    void RefreshPanelMission() const;
    void RefreshTemporaryRewardBox() const;
    void RefreshNamePlate(std::int32_t characterId) const;
    void RefreshRideButton() const;
    void ShowRideHarvest() const;
    void ShowMatching(std::int32_t remainingTime, std::int32_t people, std::int32_t minPeople,
                      std::int32_t maxPeople) const;
    void HideMatching() const;
    void ShowHelp(AssistantRequestState::StateId state, const std::string& recruiterName = {}) const;
    void ShowGroupFinder() const;
    void ShowGroupBattlePoints(const GroupBattleEvent& event) const;
    void ShowGroupBattleTimer(const GroupBattleEvent& event) const;

    // Groups (…Group.cpp)
    void SayInParty(const PartyInfoEvent& event, std::int32_t fieldMessage);
    void SetGroupFinderContent(const GroupFinderEvent& event);
    bool ChangeGroupFinderState(const GroupFinderEvent& event);
    void OnRecvGroupBattleStartTimeInfo(const GroupBattleEvent& event);

    // Other players (…Social.cpp)
    void Block(const CommunityContactBlockParameter& character);
    void SetBondSupport(const BondHideoutEvent& event);
    void SetBondQuestNotice(const BondHideoutEvent& event);

    struct Seat;
    struct MountIds;

    void Log(ChatCategory category, const std::string& text, std::string_view word0, std::string_view word1 = {});
    void LogField(ChatCategory category, std::int32_t fieldMessage, std::string_view word0,
                  std::string_view word1 = {});

    // Characters and objects (FieldNetworkReceiverWalk.cpp)
    CharacterManager& Characters() const;
    CharacterPtr FindCharacter(std::int32_t objectId, ObjectType objectType) const;
    void AddActionPoint(const EntrantCharacter& entrant);
    engine::Vector3 GetDropChestPosition(const EntrantCharacter& entrant) const;
    void AddCharacter(const EntrantCharacter& entrant);
    CharacterPtr AddEnemyCharacter(const EntrantCharacter& entrant);
    void SetState(Character& character, const EntrantCharacter& entrant);
    void ApplyChanges(const EntrantCharacter& entrant);
    void MoveCharacter(std::int32_t objectId, ObjectType objectType, engine::Vector3 position, float rotationY,
                       MoveInterpolation moveMode);
    void EntrantBattleChangedCharacter(std::int32_t objectId, ObjectType objectType, bool isBattle);
    void AbleToEnterBattleCharacter(std::int32_t objectId, ObjectType objectType, bool ableToEnterBattle);
    Seat FindSeat(const Character& rider, const RideCoordinateData& seats) const;

    // Mounts (…Ride.cpp)
    void OnRecvCharacterRideStart(const CharacterRideEvent& event);
    void OnRecvCharacterRideActive(const CharacterRideEvent& event);
    void OnRecvCharacterRideLookChange(const CharacterRideEvent& event);
    MountIds DismountOwnCharacters();
    void MountOwnCharacters(const MountIds& mountIds);
    void RefreshRidePassive();

    // Items and money (…Inventory.cpp, …Reward.cpp)
    void OnRecvGetInventory(const SortIdEvent& event);
    void OnRecvFreeAndPaidQuota(const SortIdEvent& event);
    void LogItem(std::int32_t fieldMessage, std::int32_t itemId, std::int32_t buildup, std::int32_t count);
    void LogExp(std::int32_t exp);
    void CreateInventoryDiffTradeData(const TradePacketParameter& get, const TradePacketParameter& lose,
                                      const Items& change, TradeData& gained, TradeData& lost) const;

    // Item effects (…ItemUse.cpp)
    void ApplyItemEffect(std::int32_t characterId, const ItemEffectInfo& effect);
    void Heal(std::int32_t characterId, const ItemEffectInfo& effect);
    void LearnSkill(std::int32_t characterId, std::int32_t skillId);
    void PlayItemEmotion(std::int32_t characterId, std::int32_t emotionId);
    void GiveUpLostTreasureMap(); // called when the item was used up, sold or given away

    // Experience, level-ups and status (…Status.cpp)
    void ShowExp(std::int32_t characterId, const CharacterGrowth& before, const CharacterGrowth& after);
    void OnRecvLevelUpEventForUser(const LevelUpEvent& event);
    void OnRecvLevelUpEventForPet(const LevelUpEvent& event);
    void OnRecvLevelUpEventForRune(const LevelUpEvent& event);
    void CalculateParameters(std::size_t characters = 2);
    void SetRide(CharacterStatus& status, const CharacterRideParameter& packet);
    void SetRune(CharacterStatus& status, std::int32_t characterId, const RuneParameter& packet);
    void RefreshRunePassive(std::int32_t characterId);

    FieldMain& _field;
    const MasterDatas& _masterDatas;
    SaveData& _saveData;
    UserData& _userData;
    const GameConfigData& _gameConfigData;
    mutable std::vector<HeldEvent> _heldEvents; // oldest first
};

} // namespace game
