/*
 * Fills and switches the two tabs of the side panel. Open converts the reward into rows, refills
 * both lists and picks the first tab to show. Later changes come from a tapped tab in Update or
 * from ToggleTab, and both go through OnSelectTab, which adds the sound and the callback to
 * ChangeTab. The panel starts hidden, and StartOpenAnimation slides it in and enables its
 * controls.
 */
#include "menus/quest/LegacyUIQuestInformation.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using InformationNo = QuestMenuMsgNo;

constexpr float tabHeight = LegacyUITabRow::TabHeight;
// Gives 496 - 188 = 308. The 188 units have to cover the two tab heights above the lists as well
// as the margin below them.
constexpr float listHeight = LegacyUIQuestInformation::Height - 188;

} // namespace

LegacyUIQuestInformation::LegacyUIQuestInformation(UICanvas& uiCanvas, const FieldMessageResource& message,
                                                   const MasterDatas& masterDatas, const LegacyUICreator& uiCreator)
    : _message(message),
      _masterDatas(masterDatas),
      _animObject(uiCanvas.getTransform(), "QuestInformation"),
      _frame(_animObject.GetTransform(), 48, uiCreator, {Width, Height}),
      _tabs(_animObject.GetTransform(), Width - tabHeight, -tabHeight * 3 / 2, uiCreator),
      _uiRewardItemList(_animObject.GetTransform(), 6, message, uiCreator),
      _uiProgressItemList(_animObject.GetTransform(), 6, message, uiCreator) {
    // The order must match TabType, whose values are used as tab indices throughout.
    for (const std::int32_t text : {InformationNo::QUEST_MENU_MSG_QUEST_INFO_TAB_QUEST_REWARD,
                                    InformationNo::QUEST_MENU_MSG_QUEST_INFO_TAB_QUEST_PROGRESS})
        _tabs.AddTab(message.questMenuMessage.GetMessage(text));
    // Tests pointerUpCallBack at the time of the tap, so the owner can set it after construction.
    // Rows without an item, and thus without an ID to report, are ignored.
    _uiRewardItemList.pointerUpCallBack = [this](const UIQuestRewardItemData& row) {
        if (row.itemData && pointerUpCallBack)
            pointerUpCallBack(row.itemData->id);
    };
    _uiProgressItemList.pointerUpCallBack = [this](const UIQuestProgressItemData& row) {
        if (row.itemData && pointerUpCallBack)
            pointerUpCallBack(row.itemData->id);
    };
    _uiRewardItemList.SetSize(LegacyUIQuestRewardItem::Width, listHeight);
    _uiProgressItemList.SetSize(LegacyUIQuestProgressItem::Width, listHeight);
    // The position is that of the list's centre, so half the height is added to put the top edge
    // two tab heights below the panel's top.
    _uiRewardItemList.SetPosition(0, -listHeight / 2 - 2 * tabHeight);
    _uiProgressItemList.SetPosition(0, -listHeight / 2 - 2 * tabHeight);
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    _animObject.SetLoopObject(this);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
}

void LegacyUIQuestInformation::Destroy() {
    _uiRewardItemList.Destroy();
    _uiProgressItemList.Destroy();
    _animObject.Destroy();
}

// Showing rewards and progress

void LegacyUIQuestInformation::Open(const TradeData* reward, std::string_view title,
                                    std::optional<Progress> progressList) {
    UIQuestRewardDataList rewards;
    if (reward)
        rewards.SetData(*reward, _masterDatas);
    const Message& texts = _message.questMenuMessage;
    // Both lists are refilled even if their tab is omitted, so no rows of the previously selected
    // quest remain.
    _uiRewardItemList.UpdateItemList(std::move(rewards.dataList),
                                     texts.GetMessage(InformationNo::QUEST_MENU_MSG_QUEST_REWARD_LIST_EMPTY));
    _tabs.SetTabActive(0, reward);
    // An empty vector still counts as progress: the tab is shown, with the text for an empty list.
    // Only a missing value omits it.
    _tabs.SetTabActive(1, progressList.has_value());
    _uiProgressItemList.UpdateItemList(std::move(progressList).value_or(Progress()),
                                       texts.GetMessage(InformationNo::QUEST_MENU_MSG_QUEST_PROGRESS_LIST_EMPTY));
    _frame.SetName(title);
    // Calls ChangeTab directly, so opening plays no sound and doesn't notify the owner. A reward
    // takes precedence, even if the progress tab was selected before.
    ChangeTab(reward ? TabType::Reward : TabType::Progress);
}

void LegacyUIQuestInformation::Open(const QuestRewardData* reward, std::string_view title, Progress progressList) {
    TradeData goods;
    if (reward)
        TradeDataUtil::SetTradeDataForReward(goods, *reward);
    Open(reward ? &goods : nullptr, title, std::optional(std::move(progressList)));
}

void LegacyUIQuestInformation::OnSelectTab(TabType tab) {
    // Needed for ToggleTab, which asks for the other tab without checking that it is there.
    if (!IsTabEnabled(tab))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ChangeTab(tab);
    // Comes last, so that GetTabType already returns the new tab inside the callback.
    if (changedTabCallback)
        changedTabCallback();
}

void LegacyUIQuestInformation::ChangeTab(TabType tab) {
    _tabType = tab;
    _tabs.SelectTab(static_cast<std::int32_t>(tab));
    _uiRewardItemList.SetActive(tab == TabType::Reward);
    _uiProgressItemList.SetActive(tab == TabType::Progress);
}

// Per-frame update and visibility

void LegacyUIQuestInformation::Update() {
    // A negative index means that no tab was pushed. A tap on the current tab is ignored, so it
    // makes no sound.
    if (const std::int32_t tab = _tabs.GetPushedTab(); tab >= 0 && tab != static_cast<std::int32_t>(_tabType))
        return OnSelectTab(static_cast<TabType>(tab));
    _uiRewardItemList.Update();
    _uiProgressItemList.Update();
}

void LegacyUIQuestInformation::UpdateLoopAnimation(float t) {
    _uiRewardItemList.UpdateLoopAnimation(t);
    _uiProgressItemList.UpdateLoopAnimation(t);
}

void LegacyUIQuestInformation::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUIQuestInformation::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    // Blocks the tabs and lists while the panel slides out; StartOpenAnimation enables them again.
    SetEnableControl(false);
}

void LegacyUIQuestInformation::SetEnableControl(bool enabled) {
    _tabs.SetEnableControl(enabled);
    _uiRewardItemList.SetEnableControl(enabled);
    _uiProgressItemList.SetEnableControl(enabled);
}

} // namespace game
