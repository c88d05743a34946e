/*
 * Builds the panels the player can see from master rows, the player's progress and the server
 * time. The constructor filters the rows with IsListed, turns each one that passes into display
 * data with MakePanel and files it under a tag; lookups then go by tag and page. UpdateState
 * merges in the progress, once while a panel is made and again for each stored panel in
 * UpdateDataList. Names, time limits and the choice of tag therefore stay as they were at
 * construction.
 */
#include "menus/panelmission/UIPanelMissionDataList.h"

#include "core/const/msgno/PanelMissionMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"

namespace game {

UIPanelMissionDataList::UIPanelMissionDataList(const FieldContext& fieldContext) : _fieldContext(fieldContext) {
    for (const PanelMissionData& row : fieldContext.masterDatas->masterPanelMissionData->records) {
        if (!IsListed(row))
            continue;
        // With an end at tick 100 and a receive time of 150, a panel at tick 120 goes under
        // ReceiveOnlyTag instead of its own tag. At exactly 100 it still counts as running.
        const bool isReceiveOnly = row.endTime.ticks < fieldContext.serverDateTime.ticks;
        _panelMissionData[isReceiveOnly ? PanelMissionData::ReceiveOnlyTag : row.tag].push_back(
            MakePanel(row, isReceiveOnly));
        requireImproveUI |= row.bannerId != 0;
    }
}

// Returns whether the server has sent the panel, its period has begun, and the preceding panel is complete.
bool UIPanelMissionDataList::IsListed(const PanelMissionData& row) const {
    const PanelMissionProgressData& progress = _fieldContext.userData->panelMissionData;
    const std::int64_t now = _fieldContext.serverDateTime.ticks;
    const auto* const before = progress.GetProgressData(row.needCompletePanelId);
    return progress.IsContainsPanel(row.id) && row.startTime.ticks <= now && now <= row.receiveTime.ticks &&
           (row.needCompletePanelId == 0 || (before && before->state != PanelMissionRewardState::NotAchieved));
}

UIPanelMissionData UIPanelMissionDataList::MakePanel(const PanelMissionData& row, bool isReceiveOnly) const {
    using No = PanelMissionMsgNo;
    const Message& texts = _fieldContext.messageResource->panelmissionMessage;
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    UIPanelMissionData panel;
    panel.id = row.id;
    panel.name = row.name;
    panel.bannerId = row.bannerId;
    panel.endTime = isReceiveOnly ? row.receiveTime : row.endTime;
    UIPanelMissionBlockData& all = panel.completeReward;
    all.rewardId = row.rewardId;
    all.isReceiveOnly = isReceiveOnly;
    if (panel.endTime.ticks != DateTime::MaxTicks)
        all.limitTime = LimitTime::FromTicks(panel.endTime.ticks - _fieldContext.serverDateTime.ticks);
    for (const PanelMissionBlockData* const each :
         FindRows(masterDatas.masterPanelMissionBlockData->records, &PanelMissionBlockData::id, row.id)) {
        // Each block starts as a copy of the panel's reward, which gives it the shared expiry flag
        // and time limit. The texts of `all` are set after the loop, so a block without an info
        // row keeps an empty explanation.
        UIPanelMissionBlockData& block = panel.blockData.emplace_back(all);
        block.blockId = each->blockId;
        block.rewardId = each->rewardId;
        // The block is already in the vector here, so numbering starts at 1.
        block.missionName =
            TextUtil::Replace(texts.GetMessage(No::PANELMISSION_MISSION_NAME), std::to_string(panel.blockData.size()));
        if (const auto* const info = masterDatas.masterPanelMissionBlockInfoData->GetById(each->blockId))
            block.missionExplanation = info->name;
    }
    all.missionName = texts.GetMessage(No::PANELMISSION_COMPLETE_REWARD);
    all.missionExplanation = texts.GetMessage(No::PANELMISSION_COMPLETE_REWARD_MISSION_EXPLANATION);
    UpdateState(panel);
    return panel;
}

void UIPanelMissionDataList::UpdateState(UIPanelMissionData& panel) const {
    const auto* const progress = _fieldContext.userData->panelMissionData.GetProgressData(panel.id);
    // Without progress the states stay as they are, which is NotAchieved for a new panel.
    if (!progress)
        return;
    panel.completeReward.state = progress->state;
    for (UIPanelMissionBlockData& block : panel.blockData)
        if (const PanelMissionBlockParameter* const own = progress->GetBlockProgressData(block.blockId))
            block.state = own->rewardState;
}

void UIPanelMissionDataList::UpdateDataList() {
    for (auto& [tag, panels] : _panelMissionData)
        for (UIPanelMissionData& panel : panels)
            UpdateState(panel);
}

std::int32_t UIPanelMissionDataList::GetPanelCount(std::int32_t tag) const {
    const auto panels = _panelMissionData.find(tag);
    return panels != _panelMissionData.end() ? static_cast<std::int32_t>(panels->second.size()) : 0;
}

const UIPanelMissionData* UIPanelMissionDataList::GetPanelMissionData(std::int32_t tag, std::int32_t page) const {
    // An unknown tag has a count of 0, so the range check fails before at() could throw. With
    // three panels, pages 1 to 3 map to indexes 0 to 2.
    return page >= 1 && page <= GetPanelCount(tag) ? &_panelMissionData.at(tag)[static_cast<std::size_t>(page) - 1]
                                                   : nullptr;
}

} // namespace game
