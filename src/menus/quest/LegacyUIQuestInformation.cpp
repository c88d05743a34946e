#include "menus/quest/LegacyUIQuestInformation.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using InformationNo = QuestMenuMsgNo;

constexpr float tabHeight = 64;
constexpr float listHeight = LegacyUIQuestInformation::Height - 188;
constexpr engine::Color32 selectedTabText{255, 255, 204, 255}, selectedTabOutline{180, 77, 6, 255};

} // namespace

LegacyUIQuestInformation::LegacyUIQuestInformation(UICanvas& uiCanvas, const FieldMessageResource& message,
                                                   const MasterDatas& masterDatas, const LegacyUICreator& uiCreator)
    : _message(message),
      _masterDatas(masterDatas),
      _animObject(uiCanvas.getTransform(), "QuestInformation"),
      _frame(_animObject.GetTransform(), 48, uiCreator, Height),
      _tabButtons{LegacyUIRawImageButton(uiCreator), LegacyUIRawImageButton(uiCreator)},
      _uiRewardItemList(_animObject.GetTransform(), 6, message, uiCreator),
      _uiProgressItemList(_animObject.GetTransform(), 6, message, uiCreator) {
    for (std::int32_t text = InformationNo::QUEST_MENU_MSG_QUEST_INFO_TAB_QUEST_REWARD;
         LegacyUIRawImageButton & tab : _tabButtons) {
        tab.SetParent(_animObject.GetTransform());
        tab.SetAnchor(RectTransformAnchor::Top);
        tab.baseImage.SetImage(UIResource::getResource(UIResource::COMMON_2));
        tab.SetTextOutlineEnabled(true);
        tab.SetText(message.questMenuMessage.GetMessage(text++));
    }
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

// What it shows

void LegacyUIQuestInformation::Open(const TradeData* reward, std::string_view title,
                                    std::optional<Progress> progressList) {
    UIQuestRewardDataList rewards;
    if (reward)
        rewards.SetData(*reward, _masterDatas);
    const Message& texts = _message.questMenuMessage;
    _uiRewardItemList.UpdateItemList(std::move(rewards.dataList),
                                     texts.GetMessage(InformationNo::QUEST_MENU_MSG_QUEST_REWARD_LIST_EMPTY));
    _tabButtons[0].SetActive(reward);
    _tabButtons[1].SetActive(progressList.has_value());
    _uiProgressItemList.UpdateItemList(std::move(progressList).value_or(Progress()),
                                       texts.GetMessage(InformationNo::QUEST_MENU_MSG_QUEST_PROGRESS_LIST_EMPTY));
    _frame.SetName(title);
    LocateTabs();
    ChangeTab(reward ? TabType::Reward : TabType::Progress);
}

void LegacyUIQuestInformation::Open(const QuestRewardData* reward, std::string_view title, Progress progressList) {
    TradeData goods;
    if (reward)
        TradeDataUtil::SetTradeDataForReward(goods, *reward);
    Open(reward ? &goods : nullptr, title, std::optional(std::move(progressList)));
}

// The tabs that there are share the width.
void LegacyUIQuestInformation::LocateTabs() {
    const auto count = static_cast<float>(std::ranges::count_if(_tabButtons, &LegacyUIRawImageButton::IsActive));
    const float width = (Width - tabHeight) / count;
    float x = -(Width - tabHeight - width) / 2;
    for (LegacyUIRawImageButton& tab : _tabButtons) {
        if (!tab.IsActive())
            continue;
        tab.SetSizeAndColliderSize(width, tabHeight);
        tab.SetPosition(x, -tabHeight * 3 / 2);
        x += width;
    }
}

void LegacyUIQuestInformation::OnSelectTab(TabType tab) {
    if (!IsTabEnabled(tab))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ChangeTab(tab);
    if (changedTabCallback)
        changedTabCallback();
}

void LegacyUIQuestInformation::ChangeTab(TabType tab) {
    _tabType = tab;
    for (std::size_t i = 0; i < _tabButtons.size(); ++i) {
        const bool isSelected = i == static_cast<std::size_t>(tab);
        LegacyUIRawImageButton& button = _tabButtons[i];
        button.baseImage.SetUVPixel(isSelected ? 616 : 672, 224, 56, 64);
        button.baseImage.SetNinePatchBorder(24, 0, 24, 0);
        button.SetTextColor(isSelected ? engine::Color(selectedTabText) : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        button.SetTextOutlineColor(isSelected ? engine::Color(selectedTabOutline) : UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    }
    _uiRewardItemList.SetActive(tab == TabType::Reward);
    _uiProgressItemList.SetActive(tab == TabType::Progress);
}

// Its life

void LegacyUIQuestInformation::Update() {
    for (const TabType tab : {TabType::Reward, TabType::Progress})
        if (tab != _tabType && GetTab(tab).GetPushedFlag())
            return OnSelectTab(tab);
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
    SetEnableControl(false);
}

void LegacyUIQuestInformation::SetEnableControl(bool enabled) {
    for (LegacyUIRawImageButton& tab : _tabButtons)
        tab.SetEnableControl(enabled);
    _uiRewardItemList.SetEnableControl(enabled);
    _uiProgressItemList.SetEnableControl(enabled);
}

} // namespace game
