/*
 * Turns a mission's data into the look of one list row. The constructor adds two marks to the base
 * row, one for an achieved mission and one for a received reward. SetData then derives the texts,
 * colors and marks from the row's state, and can be called again to show another mission.
 */
#include "menus/panelmission/LegacyUIPanelMissionMissionItem.h"

#include "core/const/msgno/PanelMissionMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

LegacyUIPanelMissionMissionItem::LegacyUIPanelMissionMissionItem(engine::RectTransform& parent,
                                                                 const LegacyUICreator& uiCreator,
                                                                 const FieldMessageResource& message)
    : LegacyUIExplainedItem(parent, uiCreator, nullptr, 66),
      _message(message),
      _achievedIcon(*rectTransform,
                    {.type = LegacyUIRawImage::ImageType::ClipRect,
                     .slot = UIPreset::GetLocalizeTexture(),
                     .part = {432, 168, 80, 48},
                     .anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                     .position = {35, -20},
                     .size = {80, 48}},
                    uiCreator),
      _getIcon(AddReceivedStamp(uiCreator)) {
    _limitTimeText->SetOutlineEnabled(false);
}

void LegacyUIPanelMissionMissionItem::SetData(const UIPanelMissionBlockData& row) {
    using State = PanelMissionRewardState;
    SetTexts(row.missionName, row.missionExplanation);
    SetTime(row.limitTime.GetText(_message.questMenuMessage));
    // A row that is over gets an empty label. Otherwise an achieved mission offers to receive its
    // reward, and the other states offer the details.
    SetButton(row.IsOver() ? ""
                           : _message.panelmissionMessage.GetMessage(row.state == State::Achieved
                                                                         ? PanelMissionMsgNo::PANELMISSION_RECEIVE
                                                                         : PanelMissionMsgNo::PANELMISSION_DETAIL));
    // White is set explicitly, so that a row dimmed for an earlier mission gets its normal look
    // back. In the products below it leaves the normal text color unchanged.
    const engine::Color color = row.IsOver() ? UIGlobal::GRAYOUT_COLOR : engine::Color::White();
    SetColor(color);
    _nameText->SetColor(UIPreset::GetNormalTextColor() * color);
    _explanationText->SetColor(UIPreset::GetNormalTextColor() * color);
    _achievedIcon.SetColor(color);
    // The marks add up: NotAchieved shows neither, Achieved the first, Received both.
    _achievedIcon.SetActive(row.state != State::NotAchieved);
    _getIcon.SetActive(row.state == State::Received);
    SetSelectCursor(false);
}

} // namespace game
