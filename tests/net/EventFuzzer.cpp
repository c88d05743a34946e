/*
 * Turns one serialized event from the server into the list of events that the client receives
 * instead. `Distort` is called for each event and decides what is kept, repeated, held back or
 * added. `Change` parses the event, lets `Learn` collect its numbers, and sometimes alters the
 * fields before `Write` serializes them again, while `MakeUp` starts from an event with default
 * fields. The numbers, the last bytes of each code and the held-back events persist between calls,
 * so earlier traffic influences later output. Random choices come from one generator through
 * `Draw`, so an added, removed or reordered draw changes everything that follows for the same
 * seed.
 */
#include "net/EventFuzzer.h"

#include "core/stream/ByteBuffer.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/SortIdMessages.h"
#include "net/message/StatusMessages.h"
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
#include "net/message/battle/BattleHelpMessages.h"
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
#include "net/message/social/DealingMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "net/message/social/PartyMessages.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

#include <algorithm>
#include <cstring>
#include <iterator>
#include <limits>
#include <map>
#include <memory>
#include <string_view>

namespace game {
namespace {

using MakeEvent = std::unique_ptr<EventPacketBase> (*)();

// Expands the pack into one lambda per type. The lambdas capture nothing and therefore convert to
// plain function pointers, which lets the types be created by index or by code.
template <class... Events>
std::vector<MakeEvent> ListEvents() {
    return {[]() -> std::unique_ptr<EventPacketBase> { return std::make_unique<Events>(); }...};
}

// The order matters: `MakeUp` picks by index, so a new or moved entry changes what a seed
// produces, and `MakeEventOf` prefers the earlier of two types with the same code.
const std::vector<MakeEvent> allEvents = ListEvents<
    AbleToEnterBattleEvent, AchievementCompleteListEvent, AchievementGetRewardEvent, AchievementInfoEvent,
    AchievementMidListEvent, ActionEvent, ActionFinishedEvent, AnnounceEvent, ApplyPvPBattleEvent,
    ApplyPvPBattleInfoEvent, AssistantApplicationEvent, AssistantMatchingEvent, AssistantTargetBattleFinishedEvent,
    AutoBondInviteEvent, BagExtendEvent, BattleEntrantEvent, BattleLeavingEvent, BattleSelectEvent, BazarAccessEvent,
    BazarCollectSoldPriceEvent, BazarCollectSoldPriceFixEvent, BazarExhibitBuyEvent, BazarExhibitBuyFixEvent,
    BazarExhibitCancelEvent, BazarExhibitCancelFixEvent, BazarExhibitItemEvent, BazarExhibitItemFixEvent,
    BazarPersonalExhibitionEvent, BazarSearchItemEvent, BazarTradeInEvent, BazarTradeInFixEvent, BazarTradeInPriceEvent,
    BondApplicationApprovalEvent, BondApplicationEvent, BondApplicationReferenceEvent, BondBuffListEvent,
    BondChangeActiveEvent, BondConfirmEvent, BondContributionEvent, BondContributionInfoEvent, BondCreateEvent,
    BondDetailEvent, BondDonationPointEvent, BondExplusionEvent, BondExtendEvent, BondGetActiveEvent, BondHideoutEvent,
    BondInviteEvent, BondInviteResponseEvent, BondLeaveEvent, BondModifyRoleEvent, BondMyListEvent,
    BondNoteMessageInfoEvent, BondNoteMessageListEvent, BondRecruitmentEvent, BondRecruitmentEvent2,
    BondRecruitmentReferenceEvent, BondTalkEvent, BoxGachaItemGetEvent, BoxGachaItemListEvent, BoxGachaResetEvent,
    BuildUpEvent, BuyGachaEvent, BuyStoreEvent, BuyThirdCurrencyShopEvent, CampaignListEvent, CasinoBlackjackEvent,
    CasinoNumbersEvent, CasinoRouletteEvent, CasinoSlotEvent, ChannelCreateEvent, ChannelSelectEvent,
    CharacterListEvent, CharacterRideEvent, ChatEvent, CollectedStampEvent, CommunityContactBlockEvent,
    ComposeCancelEvent, ComposeListEvent, ComposeStartEvent, CouponAllGetEvent, CreateCharacterEvent,
    DealingRefusalEvent, DealingStateEvent, DresserDividedTransEvent, EnterBattleEvent, EnterFieldEvent, EnterRoomEvent,
    EntrantBattleChangedEvent, EquipAwakenEvent, EquipLevelLimitBreakEvent, EquipRecycleEvent, EquipTemplateEvent,
    ExitBattleEvent, ExitFieldEvent, FieldBuffListEvent, FieldBuffStartEvent, FieldEntrantEvent, FieldLeavingEvent,
    FishingDiaryInfoEvent, FishingListEvent, FriendCollectionEvent, FriendDifferenceEvent, FriendRefusalEvent,
    FriendTalkListEvent, FriendTalkPushNoticeEvent, GachaAfterStatusEvent, GachaExecEvent, GachaListEvent,
    GroupBattleEvent, GroupFinderEvent, HomePointInfoEvent, HouseExitForceEvent, HousingCreateRoomEvent,
    HousingDeleteRoomEvent, HousingFavoriteEvent, HousingFixEditRoomEvent, HousingFlagListEvent, HousingFlagUnLockEvent,
    HousingItemListEvent, HousingReplaceRoomEvent, HousingRoomDividedTransEvent, HousingRoomsDataEvent,
    InGameAdvertisingEvent, InventoryAllGetEvent, InventoryDividedTransEvent, InventoryUpdateEvent,
    ItemBagDividedTransEvent, ItemDresserListDividedTransEvent, ItemDresserMoveEvent, ItemPropertyEvent,
    ItemStorageExtendEvent, ItemStorageListPageEvent, ItemStorageMoveEvent, ItemStorageNumEvent, JobChangeEvent,
    JobListEvent, JobWeaponEvent, LevelUpEvent, LikeNotifyEvent, LocationEvent, LoginEvent, LogoutEvent,
    ManyPartnerActionsEvent, MatchingChangedEvent, MatchingResultEvent, MatchingStartEvent, MoveEvent, MyMoodEvent,
    NoticeBoardGetLogEvent, NoticeBoardPostEvent, NpcPcEvent, NpcShopChargeEvent, NumberDeliveryBoxEvent,
    OpenJewelAttachmentEvent, OtherMoodEvent, PanelMissionEvent, PartnerActionsBigDataEvent, PartnerActionsEvent,
    PartnerBuildResetEvent, PartnerBuildStateEvent, PartnerBuildUpEvent, PartnerBuildUpLimitBreakEvent,
    PartnerFavorAbilityEvent, PartyInfoEvent, PartyInviteEvent, PartyJoinEvent, PartyLeaveEvent, PartyListEvent,
    PartyMemberChangedEvent, PingEvent, PossibleJobQuestListEvent, QuestOperationEvent, QuestSkipEvent,
    RaidAnnounceEvent, RaidInformationEvent, RaidListCountEvent, RaidRankingEvent, RaidRewardEvent, RecipeEvent,
    RecipeListEvent, ReferenceDeliveryBoxEvent, ReferenceThirdCurrencyShopEvent, RefiningJewelEvent,
    RefiningJewelSuccessRateEvent, ReplaceFieldEvent, RespawnEvent, ResurrectionChoicesEvent,
    ResurrectionChoicesReplyEvent, RuneEvent, ScenarioInputEvent, SearchRoomListEvent, SetHomePointEvent, SetJewelEvent,
    SoloModeEvent, SortIdEvent, StatusEvent, StoryProgressEvent, SurpriseItemPresentInfoEvent, TradeEvent,
    TraveledWorldMapListEvent, TreasureHuntEvent, TrophyEvent, TryEnterHouseRoomEvent, TryMiningEvent,
    ZephCardBattleEvent, ZephLotteryEvent>();

// Returns a new event with default fields, or null if no listed type has this code. The caller
// must check for null.
std::unique_ptr<EventPacketBase> MakeEventOf(std::uint8_t code) {
    // Built once, on the first call, because a code can only be asked from an instance, so one
    // event of each type has to be created.
    static const auto byCode = [] {
        std::map<std::uint8_t, MakeEvent> made;
        // `emplace` doesn't overwrite, so for a repeated code the first type in the list stays.
        for (const MakeEvent make : allEvents)
            made.emplace(make()->GetCode(), make);
        return made;
    }();
    const auto found = byCode.find(code);
    return found != byCode.end() ? found->second() : nullptr;
}

// Returns whether the event stops the player from walking for a while. The fuzzer rarely generates such events, as they
// would leave no time to test others.
bool EndsPlay(EventCode code) {
    constexpr EventCode codes[] = {EventCode::Logout,         EventCode::ExitField,         EventCode::EnterField,
                                   EventCode::ReplaceField,   EventCode::Location,          EventCode::EnterRoom,
                                   EventCode::HouseExitForce, EventCode::TryEnterHouseRoom, EventCode::EnterBattle};
    return std::ranges::find(codes, code) != std::end(codes);
}

// A placeholder that `EventFuzzer::Write` replaces with a string that is too long for `NetworkWriter`.
constexpr std::string_view endless = "<endless text>";

} // namespace

// Accesses the fields of any message through its list of members.
class PacketForger {
public:
    using Type = PacketType;
    // Calls `visit` with each member and a writable pointer to its field, even though the packet
    // is const. `Learn` relies on this for a packet that it only reads, so a visitor may write
    // only if its caller owns a mutable packet, as in `Change`.
    template <class Visit>
    static void ForEach(const Packet& packet, Visit visit) {
        for (const PacketMember& member : packet.GetMembers())
            visit(member, const_cast<void*>(member.GetField(packet)));
    }
    static Type GetType(const PacketMember& member) { return member._type; }
    static const PacketMember::Optional* GetOptional(const PacketMember& member) { return member._optional; }
    static const PacketMember::Records* GetRecords(const PacketMember& member) { return member._records; }
};

// The shift drops the lowest eight bits. `std::minstd_rand` returns at most 2,147,483,646, which
// leaves 0 to 8,388,607, so `count` must be well below that for an even spread. It must not be 0,
// as the remainder would be undefined.
std::uint32_t EventFuzzer::Draw(std::uint32_t count) { return static_cast<std::uint32_t>(_random() >> 8) % count; }

// Picks one of four sources with equal chance: a boundary value, a number from 0 to 11, a number
// from 0 to 99,999, or a number learned from earlier events.
std::int64_t EventFuzzer::DrawNumber() {
    using Int = std::numeric_limits<std::int32_t>;
    // These are boundaries of several integer widths, because the caller narrows the result to the
    // type of the field. For example, 128 becomes -128 in a signed byte, 65535 becomes -1 in a
    // signed short, and the largest 64-bit number becomes -1 in a 32-bit field.
    constexpr std::int64_t ends[] = {0,
                                     -1,
                                     1,
                                     Int::max(),
                                     Int::min(),
                                     Int::max() - 1,
                                     127,
                                     128,
                                     255,
                                     32767,
                                     32768,
                                     65535,
                                     1'000'000,
                                     -1000,
                                     std::numeric_limits<std::int64_t>::max(),
                                     std::numeric_limits<std::int64_t>::min()};
    switch (Draw(4)) {
        case 0:
            return ends[Draw(std::size(ends))];
        case 1:
            return Draw(12);
        case 2:
            return Draw(100'000);
        default:
            // Until something has been learned, 1 is used, as `Draw(0)` would divide by zero.
            return _numbers.empty() ? 1 : _numbers[Draw(static_cast<std::uint32_t>(_numbers.size()))];
    }
}

// Returns the placeholder in 1 of 8 cases. In 1 of 8 of the others, it returns 0 to 499 wide
// letters, and otherwise one of the fixed samples.
std::string EventFuzzer::DrawText() {
    // The samples include an empty text, format specifiers, markup, line breaks, a lone backslash,
    // unbalanced brackets, an emoji made of several code points, and a number that exceeds 64
    // bits.
    constexpr const char* texts[] = {"",
                                     "a",
                                     "%s%n {0} <x0> <x9>",
                                     "<color=#ff0000><size=9999>",
                                     "\n\n\n",
                                     "\\",
                                     "/stamp1",
                                     "👨‍👩‍👧",
                                     "-1",
                                     "99999999999999999999",
                                     "[{]}",
                                     "東の風"};
    if (Draw(8) == 0)
        return std::string(endless);
    return Draw(8) == 0 ? std::string(Draw(500), 'W') : texts[Draw(std::size(texts))];
}

// Walks through nested records recursively. `Change` calls it before altering the event, so the
// collected numbers are ones that the server has really sent.
void EventFuzzer::Learn(const Packet& packet) {
    PacketForger::ForEach(packet, [&](const PacketMember& member, void* field) {
        // Optional members are skipped even if they have a value, since their field would first
        // have to be unwrapped with `get`.
        if (PacketForger::GetOptional(member))
            return;
        std::int32_t number = 0;
        // The comma operator copies the field only after the type has been checked, and then
        // compares the copy. Numbers up to 12 aren't kept; `DrawNumber` often makes such small
        // ones by itself. Records with a `count` function are lists, of which the first three
        // elements are examined, and those without one are single records at index 0.
        if (PacketForger::GetType(member) == PacketType::Int &&
            (std::memcpy(&number, field, sizeof number), number > 12))
            _numbers.push_back(number);
        else if (const auto* records = PacketForger::GetRecords(member); records && records->count)
            for (std::size_t i = 0; i < std::min<std::size_t>(records->count(field), 3); ++i)
                Learn(records->at(field, i));
        else if (records)
            Learn(records->at(field, 0));
    });
    // Keeps a window of the latest 300 numbers, so that IDs from long ago give way to recent ones.
    while (_numbers.size() > 300)
        _numbers.pop_front();
}

// Alters the packet in place. Each plain field changes with a chance of 1 in `oneIn`, so 1 changes
// all that are reached, and 0 isn't allowed. `depth` counts the enclosing records and limits the
// growth of nested lists.
void EventFuzzer::Change(Packet& packet, std::uint32_t oneIn, int depth) {
    // Copies as many bytes as `Value` has, so the type of the argument must have exactly the size
    // of the field. The casts in the cases below therefore determine how much memory is written.
    const auto store = [&]<class Value>(void* field, Value value) { std::memcpy(field, &value, sizeof value); };
    // Gives the list 2000 elements in 1 of 20 cases and otherwise 0 to 5, then draws every element
    // anew, including those that it had before.
    const auto fill = [&]<class Value>(std::vector<Value>& list, auto draw) {
        list.resize(Draw(20) == 0 ? 2000 : Draw(6));
        for (Value& value : list)
            value = draw();
    };
    PacketForger::ForEach(packet, [&](const PacketMember& member, void* field) {
        // A present value is entered in 3 of 4 cases. Otherwise, or if there is none, `emplace`
        // supplies one in 1 of 3 cases, and else the member stays as it is. From here on, `field`
        // points to the inner value, so the code below needn't distinguish optional members from
        // others.
        if (const auto* optional = PacketForger::GetOptional(member)) {
            if (const void* const inner = optional->get(field); inner && Draw(4) != 0)
                field = const_cast<void*>(inner);
            else if (Draw(3) == 0)
                field = optional->emplace(field);
            else
                return;
        }
        const PacketType type = PacketForger::GetType(member);
        // A single record is always entered; the chance applies to its own fields instead.
        if (type == PacketType::Record)
            return Change(PacketForger::GetRecords(member)->at(field, 0), oneIn, depth + 1);
        if (type == PacketType::RecordArray) {
            const auto& records = *PacketForger::GetRecords(member);
            // Lists in the packet itself or in a record directly within it get 0 to 7 records, or
            // 300 in 1 of 30 cases. Deeper ones get at most 2, as the sizes of nested lists
            // multiply.
            if (Draw(oneIn) == 0)
                records.resize(field, depth > 1 ? Draw(3) : Draw(30) == 0 ? 300 : Draw(8));
            // Runs whether or not the list was resized, and asks for the count afterwards, so that
            // new records are varied too.
            for (std::size_t i = 0; i < records.count(field); ++i)
                Change(records.at(field, i), oneIn, depth + 1);
            return;
        }
        if (Draw(oneIn) != 0)
            return;
        // Drawn before the type is examined, even for types that don't use it. Moving it into the
        // cases would shift the random sequence.
        const std::int64_t number = DrawNumber();
        switch (type) {
            case PacketType::Bool:
                return store(field, Draw(2) == 0);
            case PacketType::SByte:
            case PacketType::Byte:
                // Signed and unsigned types of the same width share a case, because only the bits
                // are copied.
                return store(field, static_cast<std::uint8_t>(number));
            case PacketType::ByteInt:
                // The field occupies four bytes but receives only values from 0 to 255: -1 becomes
                // 255, and 1,000,000 becomes 64.
                return store(field, std::int32_t{static_cast<std::uint8_t>(number)});
            case PacketType::Short:
            case PacketType::UShort:
                return store(field, static_cast<std::uint16_t>(number));
            case PacketType::ShortInt:
                // Also a four-byte field, but with the range of a signed short: 32768 becomes
                // -32768.
                return store(field, std::int32_t{static_cast<std::int16_t>(number)});
            case PacketType::Int:
            case PacketType::UInt:
                return store(field, static_cast<std::uint32_t>(number));
            case PacketType::Long:
            case PacketType::PackedLong:
            case PacketType::ULong:
                return store(field, number);
            // Half of the changed values come from the special ones, among them NaN and infinity,
            // which defeat ordinary comparisons and range checks. The others are converted from
            // the drawn number.
            case PacketType::Float: {
                constexpr float floats[] = {std::numeric_limits<float>::quiet_NaN(),
                                            std::numeric_limits<float>::infinity(),
                                            1e30f,
                                            -1e30f,
                                            0,
                                            1};
                return store(field, Draw(2) ? floats[Draw(std::size(floats))] : static_cast<float>(number));
            }
            case PacketType::Double:
                return store(field, Draw(4) ? static_cast<double>(number) : std::numeric_limits<double>::quiet_NaN());
            // Strings and lists own memory, so they are assigned or resized through their real
            // type rather than overwritten with `store`.
            case PacketType::String:
                *static_cast<std::string*>(field) = DrawText();
                return;
            case PacketType::ByteArray:
                return fill(*static_cast<std::vector<std::uint8_t>*>(field),
                            [&] { return static_cast<std::uint8_t>(Draw(256)); });
            case PacketType::IntArray:
            case PacketType::UIntArray: // its elements have the size of those of IntArray
                return fill(*static_cast<std::vector<std::int32_t>*>(field),
                            [&] { return static_cast<std::int32_t>(DrawNumber()); });
            case PacketType::LongArray:
                return fill(*static_cast<std::vector<std::int64_t>*>(field), [&] { return DrawNumber(); });
            case PacketType::FloatArray:
                return fill(*static_cast<std::vector<float>*>(field), [&] { return static_cast<float>(DrawNumber()); });
            case PacketType::StringArray:
                return fill(*static_cast<std::vector<std::string>*>(field), [&] { return DrawText(); });
            // Both were handled before the switch. They are listed, and a default is left out, so
            // that compilers can warn about a new type without a case.
            case PacketType::Record:
            case PacketType::RecordArray:
                return;
        }
    });
}

// Serializes the event and then enlarges the first placeholder, if there is one. Further
// placeholders remain as ordinary short texts.
EventFuzzer::Bytes EventFuzzer::Write(const EventPacketBase& event) {
    ByteBuffer buffer;
    NetworkWriter writer(buffer);
    event.Write(writer);
    Bytes bytes = buffer.ToArray();
    constexpr std::size_t longest = 30'000;
    const auto place = std::search(bytes.begin(), bytes.end(), endless.begin(), endless.end());
    // The check is slightly strict, as the 14 bytes of the placeholder are part of the final
    // length. If the event would become too large, the placeholder is sent as it is.
    if (place != bytes.end() && bytes.size() + longest <= 0xFFFF) {
        // The two bytes before the text hold its length, low byte first: 30,000 is 0x7530, so they
        // become 0x30 and 0x75. They must be written before the insertion, which invalidates
        // `place`.
        place[-2] = static_cast<std::uint8_t>(longest & 0xFF);
        place[-1] = static_cast<std::uint8_t>(longest >> 8);
        // Adds 29,986 letters in front of the 14 of the placeholder, which makes exactly the
        // 30,000 announced by the length.
        bytes.insert(place, longest - endless.size(), 'M');
    }
    return bytes;
}

EventFuzzer::Bytes EventFuzzer::MakeUp() {
    auto event = allEvents[Draw(static_cast<std::uint32_t>(allEvents.size()))]();
    // An event that ends play is replaced with a chance of 19 in 20 each time it comes up, so a
    // few still get through.
    while (EndsPlay(event->GetEventCode()) && Draw(20) != 0)
        event = allEvents[Draw(static_cast<std::uint32_t>(allEvents.size()))]();
    // Changes every reached field, or one in two or three on average. This is denser than for real
    // events, as the fields have only their defaults so far.
    Change(*event, 1 + Draw(3), 0);
    return Write(*event);
}

// The first byte is the code of the event, so `event` must not be empty. Events of unknown codes,
// or that can't be parsed, are returned as they are and leave no trace in `_numbers` or `_heard`.
EventFuzzer::Bytes EventFuzzer::Change(const Bytes& event) {
    const auto changed = MakeEventOf(event[0]);
    if (!changed)
        return event;
    try {
        NetworkReader reader(event);
        changed->Read(reader);
    } catch (const NetworkReadError&) { // some codes are shared by several types of events
        return event;
    }
    // This and the next line come before the random decision, so that events that pass unchanged
    // are remembered too, and always in the form in which the server sent them.
    Learn(*changed);
    _heard[event[0]] = event;
    if (Draw(6) != 0)
        return event;
    // Changes a field with a chance between 1 in 2 and 1 in 21, drawn anew for each event, so some
    // events are altered heavily and others barely.
    Change(*changed, 2 + Draw(20), 0);
    return Write(*changed);
}

// Draws no random numbers, so a call doesn't disturb the sequence. A new fuzzer has heard nothing
// and returns events with default fields.
std::vector<EventFuzzer::Bytes> EventFuzzer::MakeAllEvents() const {
    std::vector<Bytes> sent;
    for (const MakeEvent make : allEvents) {
        const auto event = make();
        if (EndsPlay(event->GetEventCode()))
            continue;
        // Looks up by code rather than by type, so types that share a code all yield the same
        // heard bytes.
        const auto heard = _heard.find(event->GetCode());
        sent.push_back(heard != _heard.end() ? heard->second : Write(*event));
    }
    return sent;
}

std::vector<EventFuzzer::Bytes> EventFuzzer::Distort(const Bytes& event) {
    std::vector<Bytes> sent;
    // The whole set goes in front, so that the client sees these events before the real one.
    if (Draw(50) == 0)
        sent = MakeAllEvents();
    // A delayed event skips `Change`, so nothing is learned from it. Of the others, 1 in 60 is
    // dropped.
    if (Draw(30) == 0)
        _delayed.push_back(event);
    else if (Draw(60) != 0)
        sent.push_back(Change(event));
    // Repeats the last event in the list, which is the real one, or the end of the full set if the
    // real one was delayed or dropped.
    if (!sent.empty() && Draw(10) == 0)
        sent.push_back(sent.back());
    for (std::uint32_t more = Draw(40); more > 0; --more)
        sent.push_back(MakeUp());
    // Releases at most the oldest delayed event per call, so a delayed event needs later traffic
    // to arrive. One that was delayed just above can already return here, behind the events added
    // in between.
    if (!_delayed.empty() && Draw(10) == 0) {
        sent.push_back(std::move(_delayed.front()));
        _delayed.pop_front();
    }
    // Comes last to cover events from every source. Lists of 2000 texts, for instance, can exceed
    // this limit, and such an event is left out entirely rather than cut.
    std::erase_if(sent, [](const Bytes& bytes) { return bytes.size() > 0xFFFF; });
    return sent;
}

} // namespace game
