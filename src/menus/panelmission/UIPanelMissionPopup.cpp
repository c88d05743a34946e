/*
 * Lays out and drives a popup that shows a mission's text, its progress and a list of rewards over
 * a dimmed screen. The constructor builds all parts once and leaves them hidden; the setters then
 * replace the contents, and StartOpenAnimation and StartCloseAnimation switch the popup on and off
 * without a transition. The dimming image lies directly on the canvas, while the window, the line,
 * the texts and the reward list hang under _animObject. Both roots must therefore be shown, hidden
 * and destroyed together.
 */
#include "menus/panelmission/UIPanelMissionPopup.h"

#include "core/const/msgno/PanelMissionMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

// The width is that of the popup less a margin of 32 on both sides: 688 - 2 * 32 = 624. The label
// and the scaling in SetMessage share this size, so they must change together.
constexpr engine::Vector2 missionMessageSize{624, 66};

} // namespace

UIPanelMissionPopup::UIPanelMissionPopup(UICanvas& canvas, const FieldContext& fieldContext)
    : _fieldContext(fieldContext),
      _backGround(
          canvas.getTransform(),
          {.anchor = RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight, .color = {0, 0, 0, 0.5f}},
          *fieldContext.uiCreator),
      _animObject(canvas.getTransform(), "PanelMissionHint"),
      _window(_animObject.GetTransform(), *fieldContext.uiCreator),
      _lineImage(_animObject.GetTransform(),
                 {.type = LegacyUIRawImage::ImageType::NinePatch,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {560, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {0, -38},
                  .size = {448, 8}},
                 *fieldContext.uiCreator),
      _rewardList(_animObject.GetTransform(), 3, *fieldContext.messageResource, *fieldContext.uiCreator) {
    constexpr float listHeight = 100;
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(fieldContext.uiCreator->CreateText(), _animObject.GetTransform(), layout);
    };
    _animObject.SetSize(Width, Height);
    // The animation object calls back into this popup through UpdateLoopAnimation, which passes
    // the time on to the reward list. The popup must stay at the same address while it is
    // registered.
    _animObject.SetLoopObject(this);
    _window.SetSize(Width, Height);
    _window.SetLineActive(false);
    _window.SetOrnaments(36, -32);
    _window.SetCloseButtonPosition(-32, -28);
    _rewardList.SetSize(LegacyUIQuestRewardItem::Width, listHeight);
    _rewardList.SetPosition(0, -Height / 2 - 96);
    _message = place({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                      .position = {32, -48},
                      .size = missionMessageSize,
                      .pivot = {0, 1},
                      .alignment = engine::TextAnchor::UpperLeft,
                      .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK});
    // The message starts 48 below the top and is 66 high, so it ends at 114. The progress starts
    // at 130, which leaves a gap of 16.
    _progress = place({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Right,
                       .position = {-20, -130},
                       .size = {240, 22},
                       .pivot = {1, 1},
                       .alignment = engine::TextAnchor::UpperRight,
                       .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK});
    place({.position = {0, -16},
           .size = {448, 22},
           .alignment = engine::TextAnchor::MiddleCenter,
           .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK})
        .SetText(fieldContext.messageResource->panelmissionMessage.GetMessage(
            PanelMissionMsgNo::PANELMISSION_ACHIEVE_REWARD));
    // IsOpen reads the active state of _animObject, so a new popup counts as closed.
    _backGround.SetActive(false);
    _animObject.SetActive(false);
}

// The reward list goes first because it hangs under _animObject. The background has a different
// parent and needs its own call.
UIPanelMissionPopup::~UIPanelMissionPopup() {
    _rewardList.Destroy();
    _animObject.Destroy();
    _backGround.Destroy();
}

void UIPanelMissionPopup::SetMessage(std::string_view text) {
    _message->SetText(text);
    // The fit depends on the text, so it must be repeated after each change of it.
    CustomTextExtension::FitScaleByTextSize(*_message, missionMessageSize);
}

void UIPanelMissionPopup::SetRewardData(const TradeData& reward) {
    UIQuestRewardDataList rewards;
    rewards.SetData(reward, *_fieldContext.masterDatas);
    // The data list is local and not needed again, so its rows are moved out. The message is the
    // text for a mission that has no reward.
    _rewardList.UpdateItemList(
        std::move(rewards.dataList),
        _fieldContext.messageResource->panelmissionMessage.GetMessage(PanelMissionMsgNo::PANELMISSION_NO_REWARD));
}

void UIPanelMissionPopup::SetProgress(std::int32_t count, std::int32_t max) {
    // A `max` of 0 means that there is nothing to count, and the label is hidden. For 3 of 10, the
    // message gets "3" and "10" in that order.
    _progress->SetActive(max != 0);
    _progress->SetText(TextUtil::Replace(
        _fieldContext.messageResource->panelmissionMessage.GetMessage(PanelMissionMsgNo::PANELMISSION_PROGRESS),
        std::to_string(count), std::to_string(max)));
}

bool UIPanelMissionPopup::GetCloseButtonPushedFlag() const {
    // Closing turns the window's control off, so a push is not reported for a closed popup.
    return _window.GetCloseButtonEnableControl() && _window.GetPushedFlagCloseButton();
}

void UIPanelMissionPopup::StartOpenAnimation() {
    _backGround.SetActive(true);
    // The popup appears at once, so input can be enabled in the same call.
    _animObject.OpenImmediate();
    _window.SetEnableControl(true);
    _rewardList.SetEnableControl(true);
}

void UIPanelMissionPopup::StartCloseAnimation() {
    _backGround.SetActive(false);
    _animObject.CloseImmediate();
    _window.SetEnableControl(false);
}

} // namespace game
