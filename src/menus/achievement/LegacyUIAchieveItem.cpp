/*
 * Fills one row of the achievement list from the row data, choosing between the texts before and
 * after completion with a single isComplete value, so title, description and button label agree.
 */
#include "menus/achievement/LegacyUIAchieveItem.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"

namespace game {

void LegacyUIAchieveItem::SetData(const UIAchieveItemData& row) {
    using No = QuestMenuMsgNo;
    const AchieveData& achievement = *row.achieveData;
    const bool isComplete = row.IsDispComplete();
    const Message& texts = _message.questMenuMessage;
    SetTexts(isComplete ? achievement.AfterTitle : achievement.BeforeTitle,
             isComplete ? achievement.AfterDescription : achievement.BeforeDescription);
    SetTime(row.limitTime.GetText(texts));
    // Without isDispRecieveButton the label is empty. A row that has the button but isn't complete
    // can only be an unrated store rating achievement, so it gets the review label instead of the
    // claim label.
    SetButton(!row.isDispRecieveButton ? ""
                                       : texts.GetMessage(isComplete ? No::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET
                                                                     : No::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_REVIEW));
    SetIcon(TextUtil::GetAchieveIconFilename(achievement.iconId));
    TradeData reward;
    TradeDataUtil::SetTradeData(reward, achievement);
    SetGoal(row.nowCount, achievement.ConditionCount, reward);
    SetSelectCursor(false);
}

} // namespace game
