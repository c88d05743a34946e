/*
 * Fills one row of the mission list with the mission's texts, remaining time, claim button, icon,
 * progress and reward. The common widgets come from the base class, while this class adds the
 * label for daily or weekly missions and the stamp for a received reward. SetData copies the state
 * of one UIMissionItemData into the widgets. It sets the stamp, the colours and the button caption
 * for both outcomes, so that a second call with other data leaves nothing of the previous
 * mission's claimed state behind.
 */
#include "menus/mission/LegacyUIMissionItem.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

using MissionImage = LegacyUIRawImage::ImageType;

// Returns the mission's icon, which is shared with the achievements.
std::int32_t GetMissionIconId(MissionAchievementMissionCategory category) {
    using enum MissionAchievementMissionCategory;
    // Related categories share an icon: HarvestCount and ItemSynthesisCount both give 19, for
    // instance. A category without a case here gets 0.
    switch (category) {
        case BattleCount:
        case PvP:
        case QuestEvent:
            return 12;
        case HarvestCount:
        case ItemSynthesisCount:
            return 19;
        case LikeCount:
            return 10;
        case ReceiveAssistant:
        case GroupFinderEntry:
            return 8;
        case DailyAllComplete:
            return 18;
        case PresentCount:
        case BuidUpPartner:
            return 9;
        case BuildUpWeapon:
            return 14;
        case BuidUpSkill:
        case LimitBreak:
            return 16;
        default:
            return 0;
    }
}

} // namespace

LegacyUIMissionItem::LegacyUIMissionItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                         UIResourceManager& icons, const FieldMessageResource& message,
                                         const MasterDatas& masterDatas)
    : LegacyUIGoalItem(parent, uiCreator, icons, message, masterDatas,
                       {.achieveWidth = 176, .rewardWidth = 308, .achieveTextX = -362}),
      _missionTypeImage(*rectTransform,
                        {.type = MissionImage::ClipRect,
                         .slot = UIPreset::GetLocalizeTexture(),
                         .part = {896, 224, 96, 24},
                         .anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                         .position = {157, -12},
                         .size = {96, 24}},
                        uiCreator),
      _receivedImage(AddReceivedStamp(uiCreator)) {
    _limitTimeText->SetOutlineEnabled(false);
}

void LegacyUIMissionItem::SetData(const UIMissionItemData& row) {
    using Flag = MissionAchievementFlag;
    const MissionProgressData& progress = row.progressData;
    const MissionAchievementData& mission = *progress.missionData;
    const Message& texts = _message.questMenuMessage;
    SetTexts(mission.name, mission.explanation);
    SetTime(row.limitTime.Format(texts));
    // A mission that is unfinished, already claimed or without a reward gets an empty caption.
    SetButton(row.CanReceive() ? texts.GetMessage(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET) : "");
    SetIcon(TextUtil::GetAchieveIconFilename(GetMissionIconId(mission.missionCategory)));
    // The weekly label lies one label height below the daily one in the texture: 224 + 24 = 248.
    // Daily wins if both flags are set; with neither flag, the part chosen before stays.
    if (mission.IsFlag(Flag::Daily) || mission.IsFlag(Flag::Weekly))
        _missionTypeImage.SetUVPixel(896, mission.IsFlag(Flag::Daily) ? 224 : 248, 96, 24);
    // Stays default-constructed if the mission has no reward data, and is passed to SetGoal like
    // that.
    TradeData reward;
    if (progress.questRewardData)
        TradeDataUtil::SetTradeDataForReward(reward, *progress.questRewardData);
    SetGoal(progress.count, progress.targetCount, reward);
    const bool isReceived = progress.IsAchieved() && progress.received;
    _receivedImage.SetActive(isReceived);
    const engine::Color color = isReceived ? UIGlobal::GRAYOUT_COLOR : engine::Color::White();
    SetColor(color);
    _missionTypeImage.SetColor(color);
    SetSelectCursor(false);
}

} // namespace game
