/*
 * Builds a panel that slides in from the right to describe one piece of group content, and keeps
 * its texts, tabs and buttons current. New content enters through SetContentData, which fills the
 * banner and the condition lines, then the reward list if tabs are in use. A pushed tab seen by
 * Update and a call to ToggleTab both go through OnSelectTab, which refuses inactive tabs, and end
 * in ChangeTab, which sets _tabType and the visible part together. Pushes on the two buttons are
 * not handled here but read through getters.
 */
#include "menus/groupfinder/UIGroupFinderDescriptionMenu.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderIntervalData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/groupfinder/UIGroupFinderDataList.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <string_view>

namespace game {
namespace {

using ContentNo = GroupFinderMenuMsgNo;

constexpr engine::Color32 kDisabledConditionTextColor{255, 0, 0, 255};
// The first two are the distances from the panel's top edge to the description, with and without a
// row of tabs in between.
constexpr float kBelowTabs = 135, kWithoutTabs = 60, kRewardListHeight = 300;

// The anchor is the parent's top left corner, so y is negative, and the pivot of 0.5 makes it the
// middle of the line. At y = -215 and a height of 22 the line covers -204 to -226, so the
// constructor's steps of 30 leave gaps of 8.
CustomText& PlaceConditionLine(float y, LegacyUIObjectBase& parent, const LegacyUICreator& uiCreator) {
    return CustomTextExtension::Place(uiCreator.CreateText(), parent.GetTransform(),
                                      {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                       .position = {16, y},
                                       .size = {484, 22},
                                       .pivot = {0, 0.5f},
                                       .alignment = engine::TextAnchor::MiddleLeft});
}

// An empty text blanks the line, and isMet then has no visible effect. The scale is fitted after
// SetText because it depends on the width of the new text.
void ShowCondition(CustomText& label, std::string_view text, bool isMet) {
    label.SetText(text);
    label.SetColor(isMet ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : engine::Color(kDisabledConditionTextColor));
    CustomTextExtension::FitScaleByTextWidth(label);
}

void PrepareContentButton(LegacyUIRawImageButton& button, LegacyUIObjectBase& parent, RectTransformAnchor side,
                          const std::string& text) {
    button.SetParent(parent.GetTransform());
    button.SetAnchor(RectTransformAnchor::Bottom | side);
    // The offset points inward from the chosen edge: -140 from the right, 140 from the left.
    button.SetPosition(side == RectTransformAnchor::Right ? -140 : 140, 72);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    // Borders of 24 on a part 56 wide leave a middle of 8 to stretch, so the corners keep their
    // shape on a button of 160 x 72.
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSizeAndColliderSize(160, 72);
    button.SetTextColor(UIPreset::GetNormalTextColor());
    button.SetText(text);
}

} // namespace

UIGroupFinderDescriptionMenu::UIGroupFinderDescriptionMenu(const FieldContext& context)
    : _context(context),
      _hasTabs(context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::ContentRouletteVer)),
      _animObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
                  "GroupFinderDesc"),
      _frame(_animObject.GetTransform(), 48, *context.uiCreator),
      _tabs(_animObject.GetTransform(), Width - LegacyUITabRow::TabHeight, -LegacyUITabRow::TabHeight * 3 / 2,
            *context.uiCreator),
      _description(_animObject.GetTransform(), "Description"),
      _banner(_description.GetTransform(), 0, 185, *context.uiCreator),
      _textClearQuest(PlaceConditionLine(-215, _description, *context.uiCreator)),
      _textRemainedTerm(PlaceConditionLine(-245, _description, *context.uiCreator)),
      _textPlayerNum(PlaceConditionLine(-275, _description, *context.uiCreator)),
      _textNeedItem(PlaceConditionLine(-305, _description, *context.uiCreator)),
      _uiRewardList(_animObject.GetTransform(), 6, *context.messageResource, *context.uiCreator),
      _uiAttendButton(*context.uiCreator),
      _uiHelpButton(*context.uiCreator) {
    const Message& texts = context.messageResource->groupFinderMenuMessage;
    PrepareContentButton(_uiAttendButton, _animObject, RectTransformAnchor::Right,
                         texts.GetMessage(ContentNo::GROUP_FINDER_LIST_BUTTON_ENTRY_APPLY));
    PrepareContentButton(_uiHelpButton, _animObject, RectTransformAnchor::Left,
                         texts.GetMessage(ContentNo::GROUP_FINDER_LIST_TITLE_HELP));
    _frame.SetLineWidth(438);
    _uiRewardList.SetSize(LegacyUIQuestRewardItem::Width, kRewardListHeight);
    _uiRewardList.SetPosition(0, -kRewardListHeight / 2 - 136);
    _uiRewardList.pointerUpCallBack = [this](const UIQuestRewardItemData& row) {
        // An empty std::function throws when called, so the callback is tested first. It is looked
        // up at the time of the tap and can therefore be assigned after construction.
        if (row.itemData && questRewardPointerUpCallBack)
            questRewardPointerUpCallBack(row.itemData->id);
    };
    // The order gives the tabs their indices, 0 and 1, which are cast to and from TabType.
    for (const std::int32_t text :
         {ContentNo::GROUP_FINDER_LIST_TAB_DESCRIPTION, ContentNo::GROUP_FINDER_LIST_TAB_REWARD})
        _tabs.AddTab(texts.GetMessage(text));
    // The reward tab starts inactive even when tabs are in use, until SetContentTab gets a reward
    // list. Without tabs both stay inactive, which makes OnSelectTab reject every change,
    // including those from ToggleTab.
    for (const std::int32_t tab : {0, 1})
        _tabs.SetTabActive(tab, _hasTabs && tab == 0);
    // Both layouts end at the same depth: 135 + 319 = 454 and 60 + 394 = 454.
    const float top = _hasTabs ? kBelowTabs : kWithoutTabs, height = _hasTabs ? 319 : 394;
    _description.SetAnchor(RectTransformAnchor::Top);
    _description.SetSize(512, height);
    // The position refers to the middle, hence the half height: -135 - 159.5 = -294.5 with tabs,
    // -60 - 197 = -257 without.
    _description.SetPosition(0, -top - height / 2);
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    // Registers this object for UpdateLoopAnimation, which passes the animation on to the reward
    // list.
    _animObject.SetLoopObject(this);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
    ChangeTab(TabType::Description);
}

// Has to be called explicitly, as the class declares no destructor that does it. The reward list
// goes before the object it is attached to.
void UIGroupFinderDescriptionMenu::Destroy() {
    _uiRewardList.Destroy();
    _animObject.Destroy();
}

// Displayed content

void UIGroupFinderDescriptionMenu::SetContentData(const UIGroupFinderListItemData& data) {
    _banner.Show(data.contentData);
    SetContentInfo(data);
    SetContentTab(data);
}

// Expects a non-null contentData. A condition that doesn't apply leaves its line blank at its
// fixed place, so the other lines don't move up.
void UIGroupFinderDescriptionMenu::SetContentInfo(const UIGroupFinderListItemData& data) {
    const Message& texts = _context.messageResource->groupFinderMenuMessage;
    const GroupFinderData& content = *data.contentData;
    _frame.SetName(content.contentName);
    ShowCondition(*_textClearQuest,
                  data.entryConditionQuestTitle.empty()
                      ? ""
                      : TextUtil::Replace(texts.GetMessage(ContentNo::GROUP_FINDER_LIST_MESSAGE_CLEAR_QUEST),
                                          data.entryConditionQuestTitle),
                  data.questEnabled);

    if (data.intervalData) {
        const std::int64_t seconds =
            (data.intervalData->GetEndTime() - _context.serverDateTime.ticks) / DateTime::TicksPerSecond;
        // Days are rounded down and hours up, so the last started hour still counts. 90,000
        // seconds give 1 day; 86,399 give 0 days and 24 hours; 1 second gives 1 hour. Past the
        // end, hours is held at 0 and the line turns red. The text isn't counted down by Update;
        // it changes with the next SetContentData.
        const std::int64_t days = seconds / 86'400, hours = std::max<std::int64_t>((seconds + 3599) / 3600, 0);
        ShowCondition(*_textRemainedTerm,
                      days > 0
                          ? TextUtil::Replace(texts.GetMessage(ContentNo::GROUP_FINDER_LIST_MESSAGE_REMAINED_DAYS),
                                              std::to_string(days))
                          : TextUtil::Replace(texts.GetMessage(ContentNo::GROUP_FINDER_LIST_MESSAGE_REMAINED_HOURS),
                                              std::to_string(hours)),
                      days > 0 || hours > 0);
    } else {
        _textRemainedTerm->SetText("");
    }

    // With 2 to 4 players the range message is used, with 4 and 4 the one for a fixed number. This
    // line is information, not a condition that can fail, so it is shown as met.
    ShowCondition(*_textPlayerNum,
                  TextUtil::Replace(texts.GetMessage(content.minPlayerNum < content.maxPlayerNum
                                                         ? ContentNo::GROUP_FINDER_LIST_MESSAGE_RANGE_PLAYER_NUM
                                                         : ContentNo::GROUP_FINDER_LIST_MESSAGE_NEED_PLAYER_NUM),
                                    std::to_string(content.minPlayerNum), std::to_string(content.maxPlayerNum)),
                  true);

    // An ID still 0 after the call means that no item is needed at the current server time. An ID
    // without master data also leaves the line blank.
    std::int32_t itemId = 0, count = 0;
    content.GetNeedItemData(_context.serverDateTime.ticks, itemId, count);
    const ItemData* const item = itemId != 0 ? _context.masterDatas->masterItemData->GetById(itemId) : nullptr;
    ShowCondition(*_textNeedItem,
                  item ? TextUtil::Replace(texts.GetMessage(ContentNo::GROUP_FINDER_LIST_MESSAGE_NEED_ITEM), item->name,
                                           std::to_string(count))
                       : "",
                  data.itemEnabled);

    // Only the colour changes here. A grey button still takes pushes, so code that reads
    // GetAttendButtonPushedFlag has to check the entry itself.
    _uiAttendButton.SetBaseColor(data.IsEnabled() ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
    // Group battles get the help button even when informationId is 0.
    _uiHelpButton.SetActive(content.informationId != 0 ||
                            content.contentCategory == GroupFinderContentCategory::GroupBattle);
}

// Shows the tabs for this content, and opens the first one, the description.
void UIGroupFinderDescriptionMenu::SetContentTab(const UIGroupFinderListItemData& data) {
    if (!_hasTabs)
        return;
    // A missing list is replaced by an empty one, which removes the rows of the content shown
    // before.
    _uiRewardList.UpdateItemList(data.rewardList.value_or(UIQuestRewardDataList::Rows()), {});
    _tabs.SetText(1, _context.messageResource->groupFinderMenuMessage.GetMessage(
                         data.rewardReceived ? ContentNo::GROUP_FINDER_LIST_TAB_RECEIVED
                                             : ContentNo::GROUP_FINDER_LIST_TAB_REWARD));
    // What counts is whether there is a list, not its length: an empty list still activates the
    // tab.
    _tabs.SetTabActive(1, data.rewardList.has_value());
    // Calls ChangeTab directly because new content is not a choice of the player: no sound is
    // played and changedTabCallback isn't called.
    ChangeTab(TabType::Description);
}

void UIGroupFinderDescriptionMenu::OnSelectTab(TabType tab) {
    if (!_tabs.IsTabActive(static_cast<std::int32_t>(tab)))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ChangeTab(tab);
    // Called after ChangeTab, so GetTabType already returns the new tab.
    if (changedTabCallback)
        changedTabCallback();
}

void UIGroupFinderDescriptionMenu::ChangeTab(TabType tab) {
    _tabType = tab;
    _tabs.SelectTab(static_cast<std::int32_t>(tab));
    _description.SetActive(tab == TabType::Description);
    _uiRewardList.SetActive(tab == TabType::Reward);
}

// Updating and animating the panel

void UIGroupFinderDescriptionMenu::Update() {
    _banner.Update();
    // A negative index means that no tab was pushed. Pushing the open tab again is ignored, so it
    // makes no sound.
    if (const std::int32_t pushed = _tabs.GetPushedTab(); pushed >= 0 && pushed != static_cast<std::int32_t>(_tabType))
        OnSelectTab(static_cast<TabType>(pushed));
    else if (_tabType == TabType::Reward)
        _uiRewardList.Update();
}

// Places the panel at the bottom edge in landscape orientation, and at the top edge in portrait orientation.
void UIGroupFinderDescriptionMenu::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // The anchor is the top right corner, and the position is that of the panel's middle. In
    // landscape the height above the bottom is worked out first, then the screen height is
    // subtracted to measure from the top. With a bottom of 0, a panel height of 600 and a screen
    // height of 720, that is 0 + 300 + 38 - 720 = -382, which leaves 38 below the panel.
    _animObject.SetPosition(-coords.getRightX() - Width / 2,
                            Hardware::IsLandscape()
                                ? coords.getBottomY() + Height / 2 + 38 - static_cast<float>(coords.getHeight())
                                : -coords.getTopY() - Height / 2 - 90);
}

void UIGroupFinderDescriptionMenu::SetEnableControl(bool enabled) {
    _uiAttendButton.SetEnableControl(enabled);
    _uiHelpButton.SetEnableControl(enabled);
    _tabs.SetEnableControl(enabled);
    _uiRewardList.SetEnableControl(enabled);
}

// Controls are switched on again here because StartCloseAnimation switches them off.
void UIGroupFinderDescriptionMenu::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
// Controls go off as the panel starts to slide out, not when it is gone, so a closing panel takes
// no more input.
void UIGroupFinderDescriptionMenu::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

} // namespace game
