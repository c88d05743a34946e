#pragma once

#include "app/GlobalData.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Driver.h"
#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"
#include "world/tables/WebShop.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <optional>
#include <source_location>
#include <sstream>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

namespace game {

// The message table of each enumeration of IDs
#define TABLE(Ids, table)    \
    enum Ids : std::int32_t; \
    inline const Message& GetTable(Ids) { return GlobalData::messageResource->table; }
TABLE(AlbumMenuMsgNo, albumMenuMessage)
TABLE(BlackSmithMsgNo, blacksmithMessage)
TABLE(BondCreateMenuMsgNo, bondCreateMenuMessage)
TABLE(BondInviteMenuMsgNo, bondInviteMenuMessage)
TABLE(BondMenuMsgNo, bondMenuMessage)
TABLE(BoxGachaMenuMsgNo, boxGachaMenuMessage)
TABLE(CasinoMsgNo, casinoMessage)
TABLE(ChannelMenuMsgNo, channelMenuMessage)
TABLE(CommonMsgNo, commonMessage)
TABLE(ConfigMsgNo, configMessage)
TABLE(DresserMsgNo, dresserMenuMessage)
TABLE(EquipRecycleMenuMsgNo, equipRecycleMessage)
TABLE(EquipSlotMenuMsgNo, equipSlotMenuMessage)
TABLE(FieldMsgNo, fieldMessage)
TABLE(FieldOPCMsgNo, fieldMessage)
TABLE(FishingDictionaryMsgNo, fishingDictionaryMessage)
TABLE(FishingMsgNo, fishingMessage)
TABLE(FriendListMenuMsgNo, friendListMenuMessage)
TABLE(GroupBattleMsgNo, groupBattleMessage)
TABLE(GroupFinderMenuMsgNo, groupFinderMenuMessage)
TABLE(HousingNpcuiMsgNo, housingNpcuiMessage)
TABLE(ItemMenuMsgNo, itemMenuMessage)
TABLE(ItemSynthesisMenuMsgNo, itemSynthesisMenuMessage)
TABLE(JobChangeMsgNo, jobChangeMenuMessage)
TABLE(JobWeaponMsgNo, jobWeaponMessage)
TABLE(JukeboxMsgNo, jukeboxMessage)
TABLE(LotteryShopMenuMsgNo, lotteryShopMenuMessage)
TABLE(MarketMenuMsgNo, marketMenuMessage)
TABLE(MiningMenuMsgNo, MiningMenuMessage)
TABLE(NoticeBoardMsgNo, noticeBoardMessage)
TABLE(NoticeBoardRecruitBondMsgNo, noticeBoardRecruitBondMessage)
TABLE(NpcShopMenuMsgNo, npcShopMenuMessage)
TABLE(PanelMissionMsgNo, panelmissionMessage)
TABLE(PartnerBuildupMenuMsgNo, partnerBuildupMenuMessage)
TABLE(PartyMenuMsgNo, partyMenuMessage)
TABLE(PresentBoxMsgNo, presentBoxMenuMessage)
TABLE(PresentMenuMsgNo, presentMenuMessage)
TABLE(QuestMenuMsgNo, questMenuMessage)
TABLE(RaidRewardMenuMsgNo, raidRewardMenuMessage)
TABLE(RideMsgNo, rideMessage)
TABLE(RuneMsgNo, runeMessage)
TABLE(ShopMsgNo, shopMessage)
TABLE(SkillMenuMsgNo, skillMenuMessage)
TABLE(StatusMenuMsgNo, statusMenuMessage)
TABLE(SystemMenuMsgNo, systemMenuMessage)
TABLE(TradeMenuMsgNo, tradeMenuMessage)
TABLE(TreasureHuntMsgNo, treasureHuntMessage)
TABLE(VRMenuMsgNo, vrMenuMessage)
TABLE(VisitListMenuMsgNo, visitingListMenuMessage)
TABLE(WarehouseMenuMsgNo, warehouseMenuMessage)
TABLE(ZephCardMsgNo, zephCardMessage)
#undef TABLE

// Messages without a name in `FieldMsgNo`: the buttons of side panels, and the titles of an exchange
constexpr FieldMsgNo closeText{10001}, backText{10002}, costTitle{914}, gainTitle{915};

template <class Id>
concept MessageId = requires(Id id) {
    GetTable(id);
};

// Returns a message of the game in its current language. `words` replace the placeholders.
template <MessageId Id, class... Words>
std::string GetText(Id id, const Words&... words) {
    const auto toText = [](const auto& word) {
        if constexpr (std::integral<std::remove_cvref_t<decltype(word)>>)
            return std::to_string(word);
        else
            return std::string(word);
    };
    const std::string& text = GetTable(id).GetMessage(id);
    if constexpr (sizeof...(words) == 0)
        return text;
    else
        return TextUtil::Replace(text, toText(words)...);
}

// Returns one line of a text, as some windows show each line by itself.
inline std::string GetLine(const std::string& text, int line) {
    std::istringstream lines(text);
    std::string found;
    for (int i = 0; i <= line; ++i)
        std::getline(lines, found);
    return found;
}

// The functions below return names of the sample world's content by ID.

const auto& GetRow(const auto& table, std::int32_t id) { // throws if there is none
    if (const auto* const row = table.GetById(id))
        return *row;
    throw std::out_of_range("No row has the ID " + std::to_string(id));
}

template <class Id, class... Ids>
concept IsOneOf = (std::same_as<Id, Ids> || ...);

template <class Id>
concept ItemId =
    IsOneOf<Id, world::Item, world::Craft, world::Angling, world::Digging, world::Lure, world::ForPartner,
            world::Recycled, world::Core, world::WebShopItem, world::GroupItem, world::Prize, world::Furnishing>;
std::string GetText(ItemId auto id) { return GetRow(*GlobalData::masterDatas->masterItemData, id).name; }
std::string GetText(ItemId auto id, int count) { return GetText(FieldMsgNo{1145}, GetText(id), count); }

template <class Id>
concept PersonId = IsOneOf<Id, world::Person, world::Thing, world::Monster>;
std::string GetText(PersonId auto id) { return GlobalData::messageResource->displayNameMessage.GetMessage(id); }
template <class Id>
concept PlaceId = IsOneOf<Id, world::Map, world::Dungeon, world::GroupMap>;
std::string GetText(PlaceId auto id) { return GlobalData::messageResource->placeNameMessage.GetMessage(id); }

template <class Id>
concept QuestId = IsOneOf<Id, world::Quest, world::Story>;
std::string GetText(QuestId auto id) { return GetRow(*GlobalData::masterDatas->masterQuestData, id).questTitleName; }
inline std::string GetText(world::Job id) { return GetRow(*GlobalData::masterDatas->masterJobData, id).jobName; }
inline std::string GetText(world::Skill id) { return GetRow(*GlobalData::masterDatas->masterSkillData, id).name; }
inline std::string GetText(world::Rune id) { return GetRow(*GlobalData::masterDatas->masterRuneData, id).name; }
inline std::string GetText(world::Title id) { return GetRow(*GlobalData::masterDatas->masterTrophyData, id).name; }
inline std::string GetText(world::Ride id) {
    return GetRow(*GlobalData::masterDatas->masterRideCharacterData, id).name;
}

template <class Id>
concept TextId = requires(Id id) {
    GetText(id);
};

// A text that a test looks for on the screen: by its ID, or as it stands. Knows the line of the test that names it.
class Label {
public:
    using Line = std::source_location;

    template <std::convertible_to<std::string_view> Text>
    Label(const Text& text, Line line = Line::current())
        : line(line), _get([text = std::string(std::string_view(text))] { return text; }) {}
    template <TextId Id>
    Label(Id id, Line line = Line::current()) : line(line), _get([id] { return GetText(id); }) {
        if constexpr (std::is_enum_v<Id>)
            _id = " (ID " + std::to_string(id) + ")";
    }

    // Read from the table on each call, as a test can name a text before the client has loaded it.
    std::string Get() const { return _get(); }
    std::string Describe() const { return "the text \"" + Get() + "\"" + _id; }

    Line line;

private:
    std::function<std::string()> _get;
    std::string _id;
};

// Returns the centre of this text, or nothing if it isn't shown. Some windows show each line by itself: then it is the
// centre of the first line.
inline std::optional<engine::Vector2> FindText(const engine::Driver& driver, const Label& label) {
    const std::string text = label.Get();
    const std::size_t end = text.find('\n');
    const auto place = text.empty() ? std::nullopt : driver.FindText(text);
    return place || end == 0 || end == text.npos ? place : driver.FindText(text.substr(0, end));
}

} // namespace game
