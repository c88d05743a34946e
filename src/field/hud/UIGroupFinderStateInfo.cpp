/*
 * Shows the wait for a group as text in a balloon and rewrites that text only when one of its
 * values changes. SetActive decides whether the balloon is visible. Update takes a snapshot with
 * GetState, compares it with the one in _shown and, if they differ, stores it and calls GetText.
 * GetText takes its values from _shown, so the snapshot has to be stored first.
 */
#include "field/hud/UIGroupFinderStateInfo.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "field/info/GroupFinderInfoList.h"
#include "net/ServerTime.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using GroupFinderMenuNo = GroupFinderMenuMsgNo;

} // namespace

UIGroupFinderStateInfo::UIGroupFinderStateInfo(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                               const GroupFinderInfoList& list, const FieldContext& fieldContext)
    : _uiCanvas(canvas),
      _groupFinderInfoList(list),
      _fieldContext(fieldContext),
      _uiBalloon(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      _uiCancelButton(uiCreator) {
    _uiBalloon.SetParent(canvas.getTransform());
    _uiBalloon.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _uiBalloon.SetPart(UIPreset::GetCommonTexture(), 776, 872, 56, 40);
    _uiBalloon.SetNinePatchBorder(24, 24, 24, 24);
    _uiBalloon.SetSize(Width, Height);

    // The button is a child of the balloon, so its position is relative to the balloon's lower
    // right corner.
    _uiCancelButton.SetParent(_uiBalloon.GetRectTransform());
    _uiCancelButton.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _uiCancelButton.SetPosition(-70, 26);
    _uiCancelButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 144, 328, 40, 40);
    _uiCancelButton.baseImage.SetNinePatchBorder(16, 16, 16, 16);
    _uiCancelButton.SetSize(120, 40);
    _uiCancelButton.SetColliderSize(120, 56);
    _uiCancelButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _uiCancelButton.SetText(fieldContext.messageResource->groupFinderMenuMessage.GetMessage(
        GroupFinderMenuNo::GROUP_FINDER_INFO_BUTTON_ENTRY_CANCEL));

    // The text is inset by 10 on each side: 280 x 105 within the 300 x 125 balloon.
    _textInfo = CustomTextExtension::Place(uiCreator.CreateClipRectText(), _uiBalloon.GetRectTransform(),
                                           {.anchor = RectTransformAnchor::Left | RectTransformAnchor::Top,
                                            .position = {10, -10},
                                            .size = {Width - 20, Height - 20},
                                            .pivot = {0, 1},
                                            .alignment = engine::TextAnchor::UpperLeft,
                                            .color = UIPreset::GetNormalTextColor()});
    LocateObjects();
    _uiBalloon.SetActive(false);
}

void UIGroupFinderStateInfo::SetActive(bool active) {
    const bool isWaiting = active && _groupFinderInfoList.IsWaitingGroupMemberState();
    // Forgets the last wait, so that the next one is compared with an empty snapshot and its text
    // is written again. A plain SetActive(false) keeps the snapshot, because the hidden text still
    // matches it.
    if (active && !isWaiting)
        _shown = {};
    _uiBalloon.SetActive(isWaiting);
}

void UIGroupFinderStateInfo::LocateObjects() {
    const UICoordinateSystem& coords = _uiCanvas.getCoords();
    // Half the size is added because the position is that of the balloon's centre. Without screen
    // insets this gives (150, -190.5), which puts the top edge 128 below the top of the screen.
    _uiBalloon.SetPosition(coords.getLeftX() + Width / 2, -coords.getTopY() - Height / 2 - 128);
}

void UIGroupFinderStateInfo::Update() {
    // The argument is true although the balloon gets hidden: without a wait, SetActive(true) both
    // hides it and clears _shown, while false would leave the old snapshot in place.
    if (!_groupFinderInfoList.IsWaitingGroupMemberState())
        return SetActive(true);
    const Shown state = GetState();
    if (state == _shown)
        return;
    _shown = state;
    _textInfo->SetText(GetText());
}

UIGroupFinderStateInfo::Shown UIGroupFinderStateInfo::GetState() const {
    Shown state;
    // The result may be null; the player limits then come from the list alone, and GetText leaves
    // the name empty.
    state.content = _fieldContext.masterDatas->masterGroupFinderData->GetById(_groupFinderInfoList.GetContentId());
    state.playerNum = _groupFinderInfoList.GetPlayerNum();
    // Starts with a fixed group size and widens it only if that size is the content's minimum. For
    // content for 2 to 4 players, a list value of 2 gives the range 2 to 4, but a list value of 4
    // stays 4 to 4.
    state.minPlayerNum = state.maxPlayerNum = _groupFinderInfoList.GetMaxPlayerNum();
    if (state.content && state.content->minPlayerNum == state.minPlayerNum)
        state.maxPlayerNum = state.content->maxPlayerNum; // the group may exceed the content's minimum
    // Without a limit secondsLeft stays 0, which GetText takes as no time to show.
    if (const std::int64_t limit = _groupFinderInfoList.GetMatchingLimitTicks(); limit > 0) {
        const std::int64_t left = ServerTime::UtcTicksToServerTime(limit).ticks - _fieldContext.serverDateTime.ticks;
        // Whole seconds keep the snapshot equal between two ticks of the countdown, so the text
        // isn't rebuilt each frame. 59.9 seconds become 59, and a limit in the past becomes 0. The
        // clamp comes before the cast, so the value fits into 32 bits.
        state.secondsLeft =
            static_cast<std::int32_t>(std::clamp<std::int64_t>(left / DateTime::TicksPerSecond, 0, 1'000'000));
    }
    return state;
}

std::string UIGroupFinderStateInfo::GetText() const {
    const Message& messages = _fieldContext.messageResource->groupFinderMenuMessage;
    const std::string content = _shown.content ? _shown.content->contentName : "";
    const std::string players = std::to_string(_shown.playerNum), least = std::to_string(_shown.minPlayerNum),
                      most = std::to_string(_shown.maxPlayerNum);
    const bool isRange = _shown.minPlayerNum < _shown.maxPlayerNum;
    // Up to this network version a single message holds the whole text. Both variants get the same
    // four values, so their order must suit the two of them.
    if (!_fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::ContentRouletteVer))
        return TextUtil::Replace(
            messages.GetMessage(isRange ? GroupFinderMenuNo::GROUP_FINDER_INFO_MESSAGE_WAITING_MATCH_RANGE
                                        : GroupFinderMenuNo::GROUP_FINDER_INFO_MESSAGE_WAITING_MATCH),
            content, players, least, most);
    // Without a name the line is dropped entirely, so the text doesn't begin with a blank line.
    std::string text = content.empty() ? "" : content + "\n";
    text += messages.GetMessage(GroupFinderMenuNo::GROUP_FINDER_CONFIRM_MESSAGE_WAITING) + "\n";
    if (_shown.secondsLeft > 0)
        text += TextUtil::Replace(messages.GetMessage(GroupFinderMenuNo::GROUP_FINDER_INFO_MESSAGE_MATCHING_LIMIT),
                                  std::to_string(_shown.secondsLeft)) +
                "\n";
    // A range such as 2 to 4 is formatted by its own message first, and the result then fills the
    // same place as a single number would.
    const std::string needed =
        isRange
            ? TextUtil::Replace(messages.GetMessage(GroupFinderMenuNo::GROUP_FINDER_INFO_MESSAGE_RANGE), least, most)
            : least;
    return text +
           TextUtil::Replace(messages.GetMessage(GroupFinderMenuNo::GROUP_FINDER_INFO_MESSAGE_PLAYER_NUM), players,
                             needed) +
           "\n";
}

} // namespace game
