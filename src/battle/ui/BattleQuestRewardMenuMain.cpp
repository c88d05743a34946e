/*
 * Shows a list of quest rewards one window at a time. Start() opens the first window, and Update()
 * calls ShowNext() whenever the current one has a result. ShowNext() closes the old window before
 * it looks for another reward, so after the last one, or with an empty list, `_trade` stays null
 * and IsFinished() returns true.
 */
#include "battle/ui/BattleQuestRewardMenuMain.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/item/TradeData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {

BattleQuestRewardMenuMain::BattleQuestRewardMenuMain() = default;
BattleQuestRewardMenuMain::~BattleQuestRewardMenuMain() { Destroy(); }

void BattleQuestRewardMenuMain::Start(std::span<const std::int32_t> questRewardIds, const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    // The IDs are copied because a span doesn't own them, and they are needed until the last
    // window.
    _questRewardIds.assign(questRewardIds.begin(), questRewardIds.end());
    _currentQuestRewardIndex = 0;
    ShowNext();
    PressListener::Rest();
}

void BattleQuestRewardMenuMain::ShowNext() {
    Destroy();
    if (_currentQuestRewardIndex == _questRewardIds.size())
        return;
    TradeData gained, lost;
    // The index moves on at once. With two IDs, Start() leaves it at 1, the first answer at 2, and
    // the second answer finds 2 == size and ends the sequence.
    const std::int32_t id = _questRewardIds[_currentQuestRewardIndex++];
    // An ID without a row still opens a window, with both trades left empty.
    if (const QuestRewardData* const row = _fieldContext->masterDatas->masterQuestRewardData->GetById(id)) {
        TradeDataUtil::SetTradeDataForReward(gained, *row);
        TradeDataUtil::SetTradeDataForCost(lost, *row);
    }
    _trade = std::make_shared<UIFieldTrade>(UIPopupWindow::getUICanvasForPopupWindow(), *_fieldContext->messageResource,
                                            *_fieldContext->masterDatas);
    _trade->setEnableAlertBack(true);
    UIGlobal::uiManager->instantiateAndAdd(_trade);
    _trade->setTradeData(TradeType::None, &gained, &lost);
    _trade->setTitle(_fieldContext->messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD));
    _trade->SetEnableCancelButton(false);
}

void BattleQuestRewardMenuMain::Update() {
    if (_trade && _trade->getResult() != UIFieldTrade::NONE)
        ShowNext();
}

void BattleQuestRewardMenuMain::Destroy() {
    if (const std::shared_ptr<UIFieldTrade> trade = std::move(_trade))
        trade->setDestroyImmediately();
}

} // namespace game
