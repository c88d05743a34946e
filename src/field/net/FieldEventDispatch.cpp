/*
 * Sorts the events waiting in _receiveEventList, oldest first, by looking up each event code in a
 * table of 256 handlers. FilterReceiveEvent peeks at an event and calls its handler, which pops it
 * and then reads it for the receiver or an open menu, moves its raw bytes to a smaller queue,
 * keeps it in the controller, or discards it. Events that arrive in pieces go through merge
 * buffers until a joined event can be popped. The loop ends when the list is empty or the time
 * limit has passed, and whatever is left waits for the next call.
 */
#include "engine/app/Time.h"
#include "field/director/FieldSceneList.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/CampaignMessages.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/DresserMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/shop/BoxGachaMessages.h"
#include "net/message/shop/GachaMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "net/message/social/PartyMessages.h"

#include <array>
#include <utility>

namespace game {

// Handlers for the oldest event, by its code. Each must remove the event from the list.
struct NetworkControllerForField::Dispatch {
    using Field = NetworkControllerForField;
    using Receiver = FieldNetworkReceiver;
    using Function = void (*)(Field& field, Receiver& receiver);

    // One row of the list in MakeTable. The handler is a plain function pointer and cannot carry
    // state of its own, so everything it needs must come in through the controller and the
    // receiver.
    struct Entry {
        EventCode code;
        Function function;
    };

    // Pops the oldest event and reads it as Event. The caller must already know that the oldest
    // event has this type, which the lookup by code ensures. The result may be empty, so a handler
    // has to test it before reading a field.
    template <class Event>
    static std::optional<Event> Take(Field& field) {
        return field._receiveEventList.PopEventPacket2<Event>(field.packetError);
    }

    // Only declared, to deduce the event type of a handler.
    template <class Event>
    static Event EventOf(void (Receiver::*)(const Event&));

    // Passes the event to a handler of the receiver, and then to the first open menu in `menus`.
    template <auto handler, auto... menus>
    static constexpr Entry To() {
        using Event = decltype(EventOf(handler));
        // The event type comes from the handler's parameter, so the code in the row cannot
        // disagree with the handler: for OnRecvTrophyEvent, Event is TrophyEvent and the code is
        // TrophyEvent::Code. The lambda converts to Function only because it captures nothing; the
        // handler and the menus are template arguments.
        return {Event::Code, [](Field& field, Receiver& receiver) {
                    // If no event can be read, neither the receiver nor a menu is called.
                    if (const auto event = Take<Event>(field)) {
                        (receiver.*handler)(*event);
                        // The menu comes after the receiver's handler, so a menu that looks at the
                        // player's data finds the changes of this event already made. A row
                        // without menus passes an empty list.
                        receiver.GiveToMenu(*event, {&(receiver.Scenes().*menus)...});
                    }
                }};
    }

    // Passes the event only to the first open menu in `menus`.
    template <class Event, auto... menus>
    static constexpr Entry ToMenu() {
        // Without a handler there is nothing to deduce the type from, so each row names it. The
        // order of the menus is a priority: JobListEvent tries jobChangeMenu, skillMenu,
        // statusMenu and then jobWeaponMenu, and stops at the first one that is open.
        return {Event::Code, [](Field& field, Receiver& receiver) {
                    if (const auto event = Take<Event>(field))
                        receiver.GiveToMenu(*event, {&(receiver.Scenes().*menus)...});
                }};
    }

    // Moves the event into a smaller queue, which an updater processes later.
    static void Move(Field& field, EventPacketQueue& queue) { queue.Add(*field._receiveEventList.PopEvent()); }
    // The seven functions from here to ToDuel forward an event without reading its body. Move
    // dereferences the popped event untested, so the list must not be empty; FilterReceiveEvent
    // has just peeked at an event when it calls them. Events are added to a queue in order of
    // arrival, but the order between two different queues is lost, so events that depend on each
    // other belong in the same one.
    static void ToTop(Field& field, Receiver&) { Move(field, field._topReceiveBuffer); }
    static void ToBattle(Field& field, Receiver&) { Move(field, field.battleReceiveBuffer); }
    static void ToWalk(Field& field, Receiver&) { Move(field, field.netWalk.receiveBuffer); }
    static void ToChat(Field& field, Receiver&) { Move(field, field.chatReceiveBuffer); }
    static void ToParty(Field& field, Receiver&) { Move(field, field.partyReceiveBuffer); }
    static void ToDealing(Field& field, Receiver&) { Move(field, field.dealingReceiveBuffer); }
    static void ToDuel(Field& field, Receiver&) { Move(field, field.pvpDuelReceiveBuffer); }

    // Logout acts twice: the event waits in the top queue for its updater, while the receiver is
    // told at once. Move has already popped the event, so the receiver's method gets no argument.
    static void TakeLogout(Field& field, Receiver& receiver) {
        Move(field, field._topReceiveBuffer);
        receiver.OnRecvLogoutEvent();
    }
    // Everything before this event belongs to the map that the player has left.
    static void TakeEnterField(Field& field, Receiver&) {
        // EnterField shares this queue with Location, HouseExitForce and Logout, which keeps these
        // four in order among themselves.
        Move(field, field._topReceiveBuffer);
        // Only an EnterBattle that came before this event is lost. One that comes after it is
        // stored again by TakeBattleStart.
        field._enterBattlePacket.reset();
        // This takes effect immediately, although EnterField itself is still waiting in the top
        // queue.
        field.netWalk.ForgetMap();
    }
    // ExitField joins the walk queue behind the movement events that arrived before it, but the
    // receiver hears of it now, before that queue is processed.
    static void TakeExitField(Field& field, Receiver& receiver) {
        Move(field, field.netWalk.receiveBuffer);
        field._enterBattlePacket.reset(); // the player has left before the battle could begin
        receiver.OnRecvExitFieldEvent();
    }

    // Pops the event without reading it. MakeTable also uses this for each code that has no row,
    // so an unknown event cannot stay at the front and hold up the ones behind it.
    static void Drop(Field& field, Receiver&) { field._receiveEventList.PopEvent(); }

    // ReplaceField is the response to a warp request. While the player is on a map, no warp is pending, so the event
    // would stay in the queue and block later ones.
    static void TakeReplaceField(Field& field, Receiver& receiver) {
        // Both branches remove exactly one event, as the loop in FilterReceiveEvent requires.
        field.netWalk.isOnMap ? Drop(field, receiver) : ToWalk(field, receiver);
    }

    // Called after a header and after each bag part, since either may be the piece that completes
    // the inventory. While the buffer has nothing to hand out, this does nothing. A joined
    // inventory goes to the same receiver method as an InventoryAllGetEvent that arrived whole.
    static void DeliverInventory(Field& field, Receiver& receiver) {
        if (const auto inventory = field._mergingBuffer.PopInventoryAllGetEvent())
            receiver.OnRecvInventoryAllGetEvent(*inventory);
    }
    static void TakeInventoryHeader(Field& field, Receiver& receiver) {
        // Not const, unlike the event in To, because std::move on a const object would copy the
        // contents instead of moving them.
        if (auto header = Take<InventoryDividedTransEvent>(field)) {
            field._mergingBuffer.OnRecvInventoryDividedTransEvent(std::move(*header));
            DeliverInventory(field, receiver);
        }
    }
    // Handles one bag part in the same way as the header. A part that cannot be read is not added,
    // and no delivery is tried for it.
    static void TakeInventoryPart(Field& field, Receiver& receiver) {
        if (auto part = Take<ItemBagDividedTransEvent>(field)) {
            field._mergingBuffer.OnRecvItemBagDividedTransEvent(std::move(*part));
            DeliverInventory(field, receiver);
        }
    }

    // A friend list can arrive whole or in pieces. Whole ones go straight to the receiver; pieces
    // go into the merge buffer, and the receiver is called only when the buffer returns a joined
    // list.
    static void TakeFriends(Field& field, Receiver& receiver) {
        auto event = Take<FriendCollectionEvent>(field);
        if (!event)
            return;
        // An event without a header is complete in itself. It bypasses the merge buffer and leaves
        // any pieces collected there untouched.
        if (!event->Header)
            return receiver.OnRecvFriendCollectionEvent(*event);
        auto& merging = field._mergingFriendCollectionBuffer;
        // The two page-number operations open a transfer and the two list operations carry its
        // contents. Any other operation adds nothing to the buffer, but the pop below is still
        // tried.
        switch (event->Header->Operation) {
            case FriendCollectionHeaderOperationCode::FollowPageNum:
            case FriendCollectionHeaderOperationCode::FollowerPageNum:
                merging.OnRecvFriendCollectionDividedTransEventHeader(*event);
                break;
            case FriendCollectionHeaderOperationCode::FollowList:
            case FriendCollectionHeaderOperationCode::FollowerList:
                // The event must not be read after this move. The switch has already taken the
                // operation from its header by then.
                merging.OnRecvFriendCollectionDividedTransEventItem(std::move(*event));
                break;
        }
        if (const auto friends = merging.PopFriendCollectionEvent())
            receiver.OnRecvFriendCollectionEvent(*friends);
    }

    // Menus only handle BondRecruitmentEvent, so convert the newer event.
    static void TakeBondRecruitment2(Field& field, Receiver& receiver) {
        // The converted event is offered to the same menus in the same order as in the
        // BondRecruitmentEvent row of MakeTable: noticeBoard, then communityMenu. Change both
        // places together, or the two versions of the event will reach different menus.
        if (const auto event = Take<BondRecruitmentEvent2>(field))
            receiver.GiveToMenu(BondRecruitmentEvent(*event),
                                {&receiver.Scenes().noticeBoard, &receiver.Scenes().communityMenu});
    }

    // The packet is kept in the controller and not in the battle queue, which lets TakeEnterField,
    // TakeExitField and TakeBattleExit cancel a battle that has not begun. The result of Take is
    // assigned untested, so a second EnterBattle replaces the first, and one that cannot be read
    // clears the stored packet.
    static void TakeBattleStart(Field& field, Receiver&) { field._enterBattlePacket = Take<EnterBattleEvent>(field); }
    static void TakeBattleExit(Field& field, Receiver&) {
        Move(field, field.battleReceiveBuffer);
        field._enterBattlePacket.reset(); // a repeated call to the battle that the player has left
    }

    // Adds the rewards to the player's data immediately, and queues the event for the battle, which displays it later.
    static void TakeActionFinished(Field& field, Receiver& receiver) {
        // This has to be a copy made before Take. Take pops the event, after which the pointer
        // from PeekEvent must no longer be used, and the battle queue needs the original bytes.
        const SerializedEventBytes frame = *field._receiveEventList.PeekEvent();
        // An event that cannot be read changes no inventory and is not passed on to the battle
        // either.
        if (const auto event = Take<ActionFinishedEvent>(field)) {
            receiver.UpdateInventoryForExtraDrop(*event);
            field.battleReceiveBuffer.Add(frame);
        }
    }

    static std::array<Function, 256> MakeTable();
};

// Turns the rows into an array with one slot for each value of a byte, so finding a handler is a
// single array access. The order of the rows matters only if two of them have the same code, in
// which case the later one wins.
std::array<NetworkControllerForField::Dispatch::Function, 256> NetworkControllerForField::Dispatch::MakeTable() {
    using Menus = FieldSceneList;
    // A row names a function directly when the event is moved to a queue or needs special steps.
    // Rows made by To and ToMenu take their code from the event type. Use To when the player's
    // data or the field must change even with no menu open, and ToMenu when the event means
    // nothing outside a menu.
    const Entry entries[] = {
        {EventCode::FieldEntrant, ToWalk},
        {EventCode::FieldLeaving, ToWalk},
        {EventCode::Move, ToWalk},
        {EventCode::EntrantBattleChanged, ToWalk},
        {EventCode::AbleToEnterBattle, ToWalk},
        {EventCode::ReplaceField, TakeReplaceField},
        {EventCode::ExitField, TakeExitField},

        {EventCode::EnterField, TakeEnterField},
        {EventCode::Location, ToTop},
        {EventCode::HouseExitForce, ToTop},
        {EventCode::Logout, TakeLogout},

        {EventCode::Chat, ToChat},
        {EventCode::BondTalk, ToChat},

        {EventCode::PartnerBuildUpValue, ToParty},
        {EventCode::LevelUp, ToParty},
        {EventCode::Status, ToParty},
        {EventCode::MatchingStart, ToParty},
        {EventCode::MatchingChanged, ToParty},
        {EventCode::MatchingResult, ToParty},
        {EventCode::FriendTalkPushNotice, ToParty},
        {EventCode::LikeNotify, ToParty},

        {EventCode::DealingState, ToDealing},
        {EventCode::DealingrRefusal, ToDealing},
        {EventCode::ApplyPvPBattle, ToDuel},
        {EventCode::ApplyPvPBattleInfo, ToDuel},

        {EventCode::EnterBattle, TakeBattleStart},
        {EventCode::ActionFinished, TakeActionFinished},
        {EventCode::Action, ToBattle},
        {EventCode::BattleEntrant, ToBattle},
        {EventCode::BattleLeaving, ToBattle},
        {EventCode::ExitBattle, TakeBattleExit},
        {EventCode::BattleSelect, ToBattle},
        {EventCode::RaidInfomation, ToBattle},
        {EventCode::ResurrectionChoices, ToBattle},
        {EventCode::ResurrectionChoicesReply, ToBattle},

        {EventCode::InventoryDividedTrans, TakeInventoryHeader},
        {EventCode::ItemBagDividedTrans, TakeInventoryPart},
        {EventCode::FriendCollection, TakeFriends},
        {EventCode::BondRecruitment2, TakeBondRecruitment2},

        To<&Receiver::OnRecvCharacterRideEvent>(),
        To<&Receiver::OnRecvFieldBuffStartEvent, &Menus::itemMenu>(),
        To<&Receiver::OnRecvFieldBuffListEvent>(),
        To<&Receiver::OnRecvBuyStoreEvent, &Menus::webShop>(),
        To<&Receiver::OnRecvBuyGachaEvent, &Menus::webShop>(),
        To<&Receiver::OnRecvBuildUpEvent, &Menus::blackSmith>(),
        To<&Receiver::OnRecvBuyThirdCurrencyShopEvent, &Menus::webShop>(),
        To<&Receiver::OnRecvInventoryAllGetEvent>(),
        To<&Receiver::OnRecvInventoryUpdateEvent>(),
        To<&Receiver::OnRecvTradeEvent>(),
        To<&Receiver::OnRecvPartnerFavorAbilityEvent>(),
        To<&Receiver::OnRecvGachaAfterStatusEvent, &Menus::webShop>(),
        To<&Receiver::OnRecvLimitBreakEvent, &Menus::blackSmith>(),
        To<&Receiver::OnRecvPartnerBuildUpEvent, &Menus::partnerBuildupMenu>(),
        To<&Receiver::OnRecvPartnerLimitBreakEvent, &Menus::partnerBuildupMenu>(),
        To<&Receiver::OnRecvCollectedStampEvent>(),
        To<&Receiver::OnRecvAchievementGetRewardEvent, &Menus::questMenu>(),
        To<&Receiver::OnRecvTrophyEvent>(),
        To<&Receiver::OnRecvInGameAdvertisingEvent, &Menus::advertising>(),
        To<&Receiver::OnRecvHomePointInfoEvent>(),
        To<&Receiver::OnRecvCommunityContactBlockEvent>(),
        To<&Receiver::OnRecvZephCardBattleEvent>(),
        To<&Receiver::OnRecvJobWeaponEvent>(),
        To<&Receiver::OnRecvNpcPcEvent>(),
        To<&Receiver::OnRecvSoloModeEvent>(),
        To<&Receiver::OnRecvPartyMemberChangedEvent>(),
        To<&Receiver::OnRecvStoryProgressEvent>(),
        To<&Receiver::OnRecvSortIdEvent, &Menus::systemMenu>(),
        To<&Receiver::OnRecvHousingFlagListEvent>(),
        To<&Receiver::OnRecvTryEnterHouseRoomEvent>(),
        To<&Receiver::OnRecvEnterRoomEvent>(),
        To<&Receiver::OnRecvHousingRoomDividedTransEvent>(),
        To<&Receiver::OnRecvHousingFavoriteEvent, &Menus::housingMenu, &Menus::housingRoomMenu>(),
        To<&Receiver::OnRecvBondDonationPointEvent, &Menus::bondCreateMenu, &Menus::communityMenu>(),
        To<&Receiver::OnRecvBondBuffListEvent>(),
        To<&Receiver::OnRecvBondHideoutEvent>(),
        To<&Receiver::OnRecvBondMyListEvent, &Menus::communityMenu, &Menus::noticeBoard,
           &Menus::bondAutoRecruitmentMenu, &Menus::statusMenu>(),
        To<&Receiver::OnRecvBondGetActiveEvent>(),
        To<&Receiver::OnRecvRuneEvent, &Menus::statusMenu>(),
        To<&Receiver::OnRecvComposeListEvent, &Menus::itemSynthesisMenu>(),
        To<&Receiver::OnRecvPanelMissionEvent>(),
        To<&Receiver::OnRecvCouponAllGetEvent>(),
        To<&Receiver::OnRecvBazarPersonalExhibitionEvent, &Menus::marketMenu>(),
        To<&Receiver::OnRecvBazarExhibitItemFixEvent, &Menus::marketMenu>(),
        To<&Receiver::OnRecvBazarTradeInFixEvent, &Menus::marketMenu>(),
        To<&Receiver::OnRecvBazarCollectSoldPriceFixEvent, &Menus::marketMenu>(),
        To<&Receiver::OnRecvBazarExhibitCancelFixEvent, &Menus::marketMenu>(),
        To<&Receiver::OnRecvBazarExhibitBuyFixEvent, &Menus::marketMenu>(),
        To<&Receiver::OnRecvDeliveryBoxEvent>(),
        To<&Receiver::OnRecvItemStorageNumEvent, &Menus::warehouseMenu>(),
        To<&Receiver::OnRecvNumberDeliveryBoxEvent>(),
        To<&Receiver::OnRecvAnnounceEvent>(),
        To<&Receiver::OnRecvCasinoNumbersEvent>(),
        To<&Receiver::OnRecvRaidAnnounceEvent>(),
        To<&Receiver::OnRecvQuestOperationEvent>(),
        To<&Receiver::OnRecvAchievementInfoEvent>(),
        To<&Receiver::OnRecvTreasureHuntEvent>(),
        To<&Receiver::OnRecvSurpriseItemPresentInfoEvent>(),
        To<&Receiver::OnRecvPartyInfoEvent>(),
        To<&Receiver::OnRecvAssistantMatchingEvent, &Menus::receiveAssistantMenu>(),
        To<&Receiver::OnRecvAssistantApplicationEvent, &Menus::receiveAssistantMenu>(),
        To<&Receiver::OnRecvAssistantTargetBattleFinishedEvent>(),
        To<&Receiver::OnRecvGroupFinderEvent>(),
        To<&Receiver::OnRecvGroupBattleEvent>(),
        To<&Receiver::OnRecvFriendDifferenceEvent>(),
        To<&Receiver::OnRecvFriendRefusalEvent>(),
        To<&Receiver::OnRecvBondTalkPushNoticeEvent>(),
        To<&Receiver::OnRecvBondInviteEvent>(),
        To<&Receiver::OnRecvManyPartnerActionsEvent>(),
        To<&Receiver::OnRecvPartnerActionsEvent>(),
        To<&Receiver::OnRecvPartnerActionsBigDataEvent>(),

        // Responses that only menus wait for.
        ToMenu<ItemStorageListPageEvent, &Menus::warehouseMenu>(),
        ToMenu<ComposeStartEvent, &Menus::itemSynthesisMenu>(),
        ToMenu<ComposeCancelEvent, &Menus::itemSynthesisMenu>(),
        ToMenu<RecipeListEvent, &Menus::itemSynthesisMenu>(),
        ToMenu<FishingListEvent, &Menus::dictionarySelectMain>(),
        ToMenu<FishingDiaryInfoEvent, &Menus::fishing>(),
        ToMenu<BazarAccessEvent, &Menus::marketMenu>(),
        ToMenu<BazarTradeInPriceEvent, &Menus::marketMenu>(),
        ToMenu<BazarSearchItemEvent, &Menus::marketMenu>(),
        ToMenu<BazarExhibitItemEvent, &Menus::marketMenu>(),
        ToMenu<BazarTradeInEvent, &Menus::marketMenu>(),
        ToMenu<BazarCollectSoldPriceEvent, &Menus::marketMenu>(),
        ToMenu<BazarExhibitCancelEvent, &Menus::marketMenu>(),
        ToMenu<BazarExhibitBuyEvent, &Menus::marketMenu>(),
        ToMenu<ReferenceThirdCurrencyShopEvent, &Menus::webShop>(),
        ToMenu<GachaListEvent, &Menus::webShop>(),
        ToMenu<GachaExecEvent, &Menus::webShop>(),
        ToMenu<BondExtendEvent, &Menus::webShop>(),
        ToMenu<BondCreateEvent, &Menus::bondCreateMenu>(),
        ToMenu<BondContributionEvent, &Menus::bondCreateMenu, &Menus::communityMenu>(),
        ToMenu<BondContributionInfoEvent, &Menus::bondCreateMenu, &Menus::communityMenu>(),
        ToMenu<PartyListEvent, &Menus::communityMenu>(),
        ToMenu<PartyLeaveEvent, &Menus::communityMenu>(),
        ToMenu<BondNoteMessageListEvent, &Menus::communityMenu>(),
        ToMenu<BondModifyRoleEvent, &Menus::communityMenu>(),
        ToMenu<BondLeaveEvent, &Menus::communityMenu>(),
        ToMenu<BondDetailEvent, &Menus::communityMenu>(),
        ToMenu<BondChangeActiveEvent, &Menus::communityMenu>(),
        ToMenu<BondExplusionEvent, &Menus::communityMenu>(),
        ToMenu<BondApplicationApprovalEvent, &Menus::communityMenu>(),
        ToMenu<BondApplicationReferenceEvent, &Menus::communityMenu>(),
        ToMenu<FriendTalkListEvent, &Menus::communityMenu>(),
        ToMenu<BondInviteResponseEvent, &Menus::bondInviteMenu, &Menus::communityMenu>(),
        ToMenu<PartyInviteEvent, &Menus::partyInviteMenu, &Menus::communityMenu>(),
        ToMenu<PartyJoinEvent, &Menus::partyJoinMenu>(),
        ToMenu<NoticeBoardPostEvent, &Menus::noticeBoard>(),
        ToMenu<NoticeBoardGetLogEvent, &Menus::noticeBoard>(),
        ToMenu<BondApplicationEvent, &Menus::noticeBoard>(),
        ToMenu<BondRecruitmentReferenceEvent, &Menus::noticeBoard>(),
        ToMenu<BondRecruitmentEvent, &Menus::noticeBoard, &Menus::communityMenu>(),
        ToMenu<AutoBondInviteEvent, &Menus::noticeBoard, &Menus::bondAutoRecruitmentMenu>(),
        ToMenu<BondConfirmEvent, &Menus::bondAcceptInviteMenu, &Menus::noticeBoard, &Menus::bondAutoRecruitmentMenu>(),
        ToMenu<MyMoodEvent, &Menus::statusMenu>(),
        ToMenu<EquipTemplateEvent, &Menus::statusMenu>(),
        ToMenu<DresserDividedTransEvent, &Menus::statusMenu>(),
        ToMenu<ItemDresserListDividedTransEvent, &Menus::statusMenu>(),
        ToMenu<OtherMoodEvent, &Menus::targetOPCMenu, &Menus::statusMenu>(),
        ToMenu<ItemPropertyEvent, &Menus::statusMenu>(),
        ToMenu<AchievementCompleteListEvent, &Menus::questMenu>(),
        ToMenu<AchievementMidListEvent, &Menus::questMenu, &Menus::statusMenu>(),
        ToMenu<TraveledWorldMapListEvent, &Menus::worldMapMenu, &Menus::questMenu>(),
        ToMenu<PossibleJobQuestListEvent, &Menus::jobChangeMenu>(),
        ToMenu<JobListEvent, &Menus::jobChangeMenu, &Menus::skillMenu, &Menus::statusMenu, &Menus::jobWeaponMenu>(),
        ToMenu<PartnerBuildResetEvent, &Menus::partnerBuildupMenu>(),
        ToMenu<ChannelSelectEvent, &Menus::channelChangetMenu>(),
        ToMenu<ChannelCreateEvent, &Menus::channelChangetMenu>(),
        ToMenu<SetHomePointEvent, &Menus::homePointMenu>(),
        ToMenu<RaidRankingEvent, &Menus::raidRewardMenu>(),
        ToMenu<RaidRewardEvent, &Menus::raidRewardMenu>(),
        ToMenu<RaidListCountEvent, &Menus::raidRewardMenu>(),
        ToMenu<NpcShopChargeEvent, &Menus::npcShopMenu>(),
        ToMenu<OpenJewelAttachmentEvent, &Menus::blackSmith>(),
        ToMenu<SetJewelEvent, &Menus::blackSmith>(),
        ToMenu<RefiningJewelEvent, &Menus::blackSmith>(),
        ToMenu<RefiningJewelSuccessRateEvent, &Menus::blackSmith>(),
        ToMenu<EquipAwakenEvent, &Menus::blackSmith>(),
        ToMenu<BoxGachaItemListEvent, &Menus::boxGachaMenu>(),
        ToMenu<BoxGachaResetEvent, &Menus::boxGachaMenu>(),
        ToMenu<BoxGachaItemGetEvent, &Menus::boxGachaMenu>(),
        ToMenu<ZephLotteryEvent, &Menus::lotteryShopMenu>(),
        ToMenu<EquipRecycleEvent, &Menus::equipRecycleMenu>(),
        ToMenu<QuestSkipEvent, &Menus::questSkip>(),
        ToMenu<CampaignListEvent, &Menus::campaignMenu>(),
        ToMenu<ItemDresserMoveEvent, &Menus::dresserMenu>(),
        ToMenu<CasinoBlackjackEvent, &Menus::blackjack>(),
        ToMenu<CasinoRouletteEvent, &Menus::roulette>(),
        ToMenu<CasinoSlotEvent, &Menus::slotMain>(),
        ToMenu<TryMiningEvent, &Menus::mining>(),
        ToMenu<HousingRoomsDataEvent, &Menus::housingMenu>(),
        ToMenu<HousingDeleteRoomEvent, &Menus::housingMenu>(),
        ToMenu<HousingReplaceRoomEvent, &Menus::housingMenu>(),
        ToMenu<SearchRoomListEvent, &Menus::housingMenu>(),
        ToMenu<HousingCreateRoomEvent, &Menus::housingMenu, &Menus::housingEditMode>(),
        ToMenu<HousingFlagUnLockEvent, &Menus::housingMenu, &Menus::housingEditMode>(),
        ToMenu<HousingFixEditRoomEvent, &Menus::housingEditMode>(),
        ToMenu<HousingItemListEvent, &Menus::housingEditMode>(),
    };
    // The elements have no defined value yet, so fill must run before the loop. A slot left out
    // would hold an invalid function pointer, and an event with that code would call it.
    std::array<Function, 256> table;
    table.fill(Drop);
    // The cast keeps the index between 0 and 255, so no range check is needed. It also means that
    // codes must fit in a byte: a code of 258 would land in slot 2 and replace the handler there.
    // FilterReceiveEvent has to use the same cast for its lookup.
    for (const Entry& entry : entries)
        table[static_cast<std::uint8_t>(entry.code)] = entry.function;
    return table;
}

// Empties the receive list as far as the time limit allows. Events that are not reached stay in
// the list in their order and are the first to be sorted by the next call.
void NetworkControllerForField::FilterReceiveEvent(FieldNetworkReceiver& receiver) {
    // Built on the first call and then shared by all controllers. This works because the handlers
    // keep no state and are given the controller as an argument.
    static const auto table = Dispatch::MakeTable();
    // The deadline is set before the held events are given out, so the time they take counts
    // against the limit as well.
    const double end = engine::Time::GetRealSinceStart() + PopEventLimitTime;
    // Held events go out before the loop touches the list, so they are not overtaken by events
    // that are still waiting there.
    receiver.GiveHeldEvents();
    // The pointer refers to an event that is still in the list. The handler pops it, so the flag
    // and the code must be read before the call and the pointer not used afterwards. A handler
    // that failed to pop would be given the same event again until the time ran out.
    while (const SerializedEventBytes* frame = _receiveEventList.PeekEvent()) {
        // Handlers receive the controller and the receiver but not the frame, so the flag has to
        // be stored before the call for them to be able to see it.
        _isForMenus = frame->isForMenus;
        table[static_cast<std::uint8_t>(frame->GetEventCode())](*this, receiver);
        // The clock is checked after the handler, so each call sorts at least one event if there
        // is one, even when the held events have used up the time. If the deadline is 10.0 and the
        // first handler returns at 10.3, that event is done and the loop stops.
        if (engine::Time::GetRealSinceStart() >= end)
            break;
    }
    // The FieldNetworkUpdater classes handle the events in their own queues after this function, and may pass all of
    // them to menus.
    _isForMenus = true;
}

} // namespace game
