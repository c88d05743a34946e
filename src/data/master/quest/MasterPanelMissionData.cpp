/*
 * Stores panel missions as several tables that refer to each other by ID: panels, their blocks,
 * the texts of the blocks, rewards and tabs. The Serialize methods fix the field order for both
 * reading and writing. Panel times are kept as text in the file, and rewards can be turned into
 * item objects for the rest of the game.
 */
#include "data/master/quest/MasterPanelMissionData.h"

#include "data/player/item/TradeDataUtil.h"

namespace game {
namespace {

// Reads or writes the start or end of a period. An invalid date leaves that end open, unlike in Period.
void SerializePanelTime(TableFile& file, DateTime& time, DateTime open) {
    // When writing, this is the text that gets stored. When reading, the call below replaces it.
    std::string text = time == open ? "" : time.ToText();
    file.Utf8(text);
    // This also runs when writing, where it parses back the text that was just stored.
    time = DateTime::Parse(text).value_or(open);
}

} // namespace

MasterPanelMissionData::MasterPanelMissionData() : MasterTable(1) {}
MasterPanelMissionBlockData::MasterPanelMissionBlockData() : MasterTable(1) {}
MasterPanelMissionBlockInfoData::MasterPanelMissionBlockInfoData() : MasterTable(1) {}
MasterPanelMissionRewardData::MasterPanelMissionRewardData() : MasterTable(1) {}
MasterPanelMissionTagData::MasterPanelMissionTagData() : MasterTable(1) {}

void PanelMissionData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Utf16(name);
    file.Byte(tag);
    // The open values are the same as the defaults of the members, so a period without a date
    // behaves like one that was never set.
    SerializePanelTime(file, startTime, DateTime());
    SerializePanelTime(file, endTime, DateTime(DateTime::MaxTicks));
    SerializePanelTime(file, receiveTime, DateTime(DateTime::MaxTicks));
    file.Int(needCompletePanelId);
    file.Int(rewardId);
    file.Int(bannerId);
}

void PanelMissionBlockData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(blockId);
    file.Int(rewardId);
}

void PanelMissionBlockInfoData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Utf16(name);
    file.Utf16(hint);
}

void PanelMissionRewardData::Serialize(TableFile& file, std::int32_t /*version*/) {
    for (std::int32_t* value : {&id, &rewardZell, &rewardGem, &rewardKariGold, &rewardCasinoMedal})
        file.Int(*value);
    file.ByteList(rewardItem, [&](RewardItem& item) {
        file.Int(item.itemMstId);
        file.Int(item.itemBuildUp);
        file.Int(item.itemNum);
    });
}

std::vector<std::shared_ptr<UniqueItemData>> PanelMissionRewardData::GetItemData() const {
    std::vector<std::shared_ptr<UniqueItemData>> items;
    // Each entry gives one object, in list order. The number of items is passed on to
    // CreateUniqueItem instead of adding several objects, and a reward without items gives an
    // empty list.
    for (const RewardItem& reward : rewardItem)
        items.push_back(TradeDataUtil::CreateUniqueItem(reward.itemMstId, reward.itemBuildUp, 0, reward.itemNum));
    return items;
}

void PanelMissionTagData::Serialize(TableFile& file, std::int32_t /*version*/) {
    // These rows have no separate ID: GetById searches by this tag. It is stored as a byte, in
    // which ReceiveOnlyTag (255) still fits.
    file.Byte(tag);
    file.Byte(priority);
    file.Utf16(name);
}

} // namespace game
