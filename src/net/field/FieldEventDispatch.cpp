/*
 * Takes events from the front of the field's receive list and passes each on according to its
 * code. A table with one function per code either decodes the event and calls the receiver at
 * once, moves the raw event to a queue for later, collects the parts of a divided transfer, or
 * drops it. FilterReceiveEvent runs this loop once per call until the list is empty or the time
 * budget is used up. Each function must remove exactly the event at the front, since the loop
 * relies on that to advance.
 */
#include "engine/app/Time.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/SortIdMessages.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/shop/GachaMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "net/message/social/PartyMessages.h"

#include <array>
#include <utility>

namespace game {

// What is done with the oldest event, by its code. Each function takes it out of the list.
struct NetworkControllerForField::Dispatch {
    using Field = NetworkControllerForField;
    using Receiver = FieldNetworkReceiver;
    using Function = void (*)(Field& field, Receiver& receiver);

    struct Entry {
        EventCode code;
        Function function;
    };

    // Removes the front event and decodes it as Event. The result is empty if that fails, so
    // callers must test it before use; the failure is reported through packetError, which
    // ErrorHasOccurred checks.
    template <class Event>
    static std::optional<Event> Take(Field& field) {
        return field._receiveEventList.PopEventPacket2<Event>(field.packetError);
    }

    // To a handler of the receiver.
    template <class Event>
    static Event EventOf(void (Receiver::*)(const Event&));
    // Builds the table entry for a receiver function from its parameter type alone. For
    // OnRecvTradeEvent, EventOf yields the type of its event, and that type supplies both the code
    // and the decoding, so the two can't disagree. EventOf is only used inside decltype and
    // therefore needs no body.
    template <auto handler>
    static constexpr Entry To() {
        using Event = decltype(EventOf(handler));
        // The lambda captures nothing, because the handler is a template argument. That is what
        // lets it convert to the plain function pointer in Entry.
        return {Event::Code, [](Field& field, Receiver& receiver) {
                    if (const auto event = Take<Event>(field))
                        (receiver.*handler)(*event);
                }};
    }

    // Undecoded, for who takes it later.
    static void Move(Field& field, EventPacketQueue& queue) { queue.Add(*field._receiveEventList.PopEvent()); }
    // Move dereferences the popped event without a check, so these functions need a list that
    // isn't empty. FilterReceiveEvent ensures this by calling them only after PeekEvent has
    // returned an event. The order of events within one queue stays the order of arrival, but
    // there is no order between different queues.
    static void ToTop(Field& field, Receiver&) { Move(field, field._topReceiveBuffer); }
    static void ToBattle(Field& field, Receiver&) { Move(field, field.battleReceiveBuffer); }
    static void ToWalk(Field& field, Receiver&) { Move(field, field.netWalk.receiveBuffer); }
    static void ToChat(Field& field, Receiver&) { Move(field, field.chatReceiveBuffer); }
    static void ToParty(Field& field, Receiver&) { Move(field, field.partyReceiveBuffer); }
    static void ToDealing(Field& field, Receiver&) { Move(field, field.dealingReceiveBuffer); }
    static void ToDuel(Field& field, Receiver&) { Move(field, field.pvpDuelReceiveBuffer); }

    // Used for codes without an entry. It still has to remove the event, or the loop would meet
    // the same one again and never reach those behind it.
    static void Drop(Field& field, Receiver&) { field._receiveEventList.PopEvent(); }

    // Runs after the header and after every part, and passes the inventory on as soon as the
    // merging buffer yields one. The merged result goes to the same handler as an inventory that
    // arrives in a single event, so the receiver needn't know about the division.
    static void DeliverInventory(Field& field, Receiver& receiver) {
        if (const auto inventory = field._mergingBuffer.PopInventoryAllGetEvent())
            receiver.OnRecvInventoryAllGetEvent(*inventory);
    }
    static void TakeInventoryHeader(Field& field, Receiver& receiver) {
        if (auto header = Take<InventoryDividedTransEvent>(field)) {
            field._mergingBuffer.OnRecvInventoryDividedTransEvent(std::move(*header));
            DeliverInventory(field, receiver);
        }
    }
    static void TakeInventoryPart(Field& field, Receiver& receiver) {
        // A part that can't be decoded never reaches the merging buffer, and no delivery is tried
        // for it.
        if (auto part = Take<ItemBagDividedTransEvent>(field)) {
            field._mergingBuffer.OnRecvItemBagDividedTransEvent(std::move(*part));
            DeliverInventory(field, receiver);
        }
    }

    // Handles friend lists that arrive whole as well as divided ones. An event without a header is
    // complete and goes straight to the receiver. Otherwise the page number operations prepare the
    // merging buffer, and the list operations add their content to it.
    static void TakeFriends(Field& field, Receiver& receiver) {
        auto event = Take<FriendCollectionEvent>(field);
        if (!event)
            return;
        if (!event->Header)
            return receiver.OnRecvFriendCollectionEvent(*event);
        auto& merging = field._mergingFriendCollectionBuffer;
        // There is no default case, so an event with any other operation is removed from the list
        // without further effect.
        switch (event->Header->Operation) {
            case FriendCollectionHeaderOperationCode::FollowPageNum:
            case FriendCollectionHeaderOperationCode::FollowerPageNum:
                merging.OnRecvFriendCollectionDividedTransEventHeader(*event);
                break;
            case FriendCollectionHeaderOperationCode::FollowList:
            case FriendCollectionHeaderOperationCode::FollowerList:
                merging.OnRecvFriendCollectionDividedTransEventItem(std::move(*event));
                // Asked after each list event, but the receiver is only called once the merging
                // buffer returns a merged event.
                if (const auto friends = merging.PopFriendCollectionEvent())
                    receiver.OnRecvFriendCollectionEvent(*friends);
                break;
        }
    }

    // Decoded now instead of queued, because LeadsAway has to look at the character IDs before the
    // battle is taken. There is room for one battle only: a later event replaces an earlier one,
    // and an invalid event leaves the slot empty.
    static void TakeBattleStart(Field& field, Receiver&) { field._enterBattlePacket = Take<EnterBattleEvent>(field); }

    // What the player has won is theirs at once; the battle shows the rest in its own time.
    static void TakeActionFinished(Field& field, Receiver& receiver) {
        // The raw event is copied before Take removes it from the list, since the peeked pointer
        // mustn't be used after that. Both forms are needed: the decoded one for the inventory,
        // the raw one for the battle queue.
        const SerializedEventBytes frame = *field._receiveEventList.PeekEvent();
        // An event that can't be decoded isn't added to the battle queue either, so the battle
        // doesn't receive it a second time.
        if (const auto event = Take<ActionFinishedEvent>(field)) {
            receiver.UpdateInventoryForExtraDrop(*event);
            field.battleReceiveBuffer.Add(frame);
        }
    }

    static std::array<Function, 256> MakeTable();
};

std::array<NetworkControllerForField::Dispatch::Function, 256> NetworkControllerForField::Dispatch::MakeTable() {
    // The first groups name their function explicitly, because their events are queued, merged or
    // treated specially. The To entries at the end are decoded and handled at once. A code should
    // appear only once: the table is filled in this order, so a later entry would silently replace
    // an earlier one.
    const Entry entries[] = {
        {EventCode::FieldEntrant, ToWalk},
        {EventCode::FieldLeaving, ToWalk},
        {EventCode::Move, ToWalk},
        {EventCode::EntrantBattleChanged, ToWalk},
        {EventCode::AbleToEnterBattle, ToWalk},
        {EventCode::ReplaceField, ToWalk},
        {EventCode::ExitField, ToWalk},

        {EventCode::EnterField, ToTop},
        {EventCode::Location, ToTop},
        {EventCode::HouseExitForce, ToTop},
        {EventCode::Logout, ToTop},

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
        {EventCode::ExitBattle, ToBattle},
        {EventCode::BattleSelect, ToBattle},
        {EventCode::RaidInfomation, ToBattle},
        {EventCode::ResurrectionChoices, ToBattle},
        {EventCode::ResurrectionChoicesReply, ToBattle},

        {EventCode::InventoryDividedTrans, TakeInventoryHeader},
        {EventCode::ItemBagDividedTrans, TakeInventoryPart},
        {EventCode::FriendCollection, TakeFriends},

        To<&Receiver::OnRecvCharacterRideEvent>(),
        To<&Receiver::OnRecvFieldBuffStartEvent>(),
        To<&Receiver::OnRecvFieldBuffListEvent>(),
        To<&Receiver::OnRecvBuyStoreEvent>(),
        To<&Receiver::OnRecvBuyGachaEvent>(),
        To<&Receiver::OnRecvBuildUpEvent>(),
        To<&Receiver::OnRecvBuyThirdCurrencyShopEvent>(),
        To<&Receiver::OnRecvInventoryAllGetEvent>(),
        To<&Receiver::OnRecvInventoryUpdateEvent>(),
        To<&Receiver::OnRecvTradeEvent>(),
        To<&Receiver::OnRecvPartnerFavorAbilityEvent>(),
        To<&Receiver::OnRecvGachaAfterStatusEvent>(),
        To<&Receiver::OnRecvLimitBreakEvent>(),
        To<&Receiver::OnRecvPartnerBuildUpEvent>(),
        To<&Receiver::OnRecvPartnerLimitBreakEvent>(),
        To<&Receiver::OnRecvCollectedStampEvent>(),
        To<&Receiver::OnRecvAchievementGetRewardEvent>(),
        To<&Receiver::OnRecvTrophyEvent>(),
        To<&Receiver::OnRecvInGameAdvertisingEvent>(),
        To<&Receiver::OnRecvHomePointInfoEvent>(),
        To<&Receiver::OnRecvCommunityContactBlockEvent>(),
        To<&Receiver::OnRecvZephCardBattleEvent>(),
        To<&Receiver::OnRecvJobWeaponEvent>(),
        To<&Receiver::OnRecvNpcPcEvent>(),
        To<&Receiver::OnRecvSoloModeEvent>(),
        To<&Receiver::OnRecvPartyMemberChangedEvent>(),
        To<&Receiver::OnRecvStoryProgressEvent>(),
        To<&Receiver::OnRecvSortIdEvent>(),
        To<&Receiver::OnRecvHousingFlagListEvent>(),
        To<&Receiver::OnRecvBondDonationPointEvent>(),
        To<&Receiver::OnRecvBondBuffListEvent>(),
        To<&Receiver::OnRecvBondHideoutEvent>(),
        To<&Receiver::OnRecvBondMyListEvent>(),
        To<&Receiver::OnRecvBondGetActiveEvent>(),
        To<&Receiver::OnRecvRuneEvent>(),
        To<&Receiver::OnRecvComposeListEvent>(),
        To<&Receiver::OnRecvPanelMissionEvent>(),
        To<&Receiver::OnRecvCouponAllGetEvent>(),
        To<&Receiver::OnRecvBazarPersonalExhibitionEvent>(),
        To<&Receiver::OnRecvBazarExhibitItemFixEvent>(),
        To<&Receiver::OnRecvBazarTradeInFixEvent>(),
        To<&Receiver::OnRecvBazarCollectSoldPriceFixEvent>(),
        To<&Receiver::OnRecvBazarExhibitCancelFixEvent>(),
        To<&Receiver::OnRecvBazarExhibitBuyFixEvent>(),
        To<&Receiver::OnRecvDeliveryBoxEvent>(),
        To<&Receiver::OnRecvNumberDeliveryBoxEvent>(),
    };
    // The array starts uninitialized, so it has to be filled before the entries are written. After
    // that every slot holds a callable function, and an unknown code leads to Drop instead of an
    // invalid pointer.
    std::array<Function, 256> table;
    table.fill(Drop);
    // The cast limits the index to 0 through 255, which matches the 256 slots, so neither this
    // access nor the lookup in FilterReceiveEvent needs a range check.
    for (const Entry& entry : entries)
        table[static_cast<std::uint8_t>(entry.code)] = entry.function;
    return table;
}

// Handles events in order of arrival until the list is empty or PopEventLimitTime has passed. What
// remains stays in the list, in order, for the next call.
void NetworkControllerForField::FilterReceiveEvent(FieldNetworkReceiver& receiver) {
    // Built on the first call and then shared by all controllers. This works because the functions
    // receive the controller and the receiver as arguments and keep no state of their own.
    static const auto table = Dispatch::MakeTable();
    const double end = engine::Time::GetRealSinceStart() + PopEventLimitTime;
    // The frame pointer is only used to read the code. The function called below removes that
    // event from the list, so the pointer mustn't be used after the call.
    while (const SerializedEventBytes* frame = _receiveEventList.PeekEvent()) {
        table[static_cast<std::uint8_t>(frame->GetEventCode())](*this, receiver);
        // Checked after the call, so at least one waiting event is handled per frame even if it
        // alone exceeds the budget. With a start at 10.000 and an end at 10.002, a handler that
        // returns at 10.001 is followed by another one, while one that returns at 10.005 is the
        // last.
        if (engine::Time::GetRealSinceStart() >= end)
            break;
    }
}

} // namespace game
