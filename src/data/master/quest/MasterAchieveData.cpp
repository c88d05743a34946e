/*
 * Defines the binary layout of achievement rows and of the table holding their periods. One
 * Serialize serves both reading and writing, so the order of its calls is the file format, and
 * fields added by later versions sit behind version checks.
 */
#include "data/master/quest/MasterAchieveData.h"

namespace game {

MasterAchieveData::MasterAchieveData() : MasterTable(3) {}
MasterAchievementIntervalData::MasterAchievementIntervalData() : MasterTable(1) {}

void AchieveData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Int(DispConditionID);
    for (std::string* text : {&BeforeTitle, &AfterTitle, &BeforeDescription, &AfterDescription})
        file.Utf16(*text);
    file.Byte(ReferParam);
    file.Byte(iconId);
    if (version >= 2)
        file.Int(sortId);
    // A fixed number of IDs with no count in front, so changing ConditionIDNum would change the
    // layout of the file.
    for (std::int32_t& condition : ConditionIDAry)
        file.Int(condition);
    file.Int(ConditionCount);
    file.Int(rewardZell);
    file.Int(rewardGem);
    if (version >= 3)
        file.Int(rewardKariGold);
    file.Int(rewardTitleID);
    for (RewardItemData& item : rewardItemDataAry) {
        file.Int(item.Id);
        file.Int(item.Count);
    }
}

} // namespace game
