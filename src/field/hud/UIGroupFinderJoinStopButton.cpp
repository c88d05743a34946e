/*
 * Builds one text button at the upper right of the canvas and passes requests to show it through
 * the group finder's state. It is hidden after construction, so a caller has to ask for it with
 * SetActive. The two conditions are read only during that call: a later change of state has no
 * effect on the button until SetActive is called again.
 */
#include "field/hud/UIGroupFinderJoinStopButton.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/message/Message.h"
#include "engine/canvas/RectTransform.h"
#include "field/info/GroupFinderInfoList.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

namespace game {

UIGroupFinderJoinStopButton::UIGroupFinderJoinStopButton(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                         const GroupFinderInfoList& list, const Message& fieldMessage)
    : _groupFinderInfoList(list), _uiJoinStopButton(uiCreator) {
    _uiJoinStopButton.SetParent(canvas.getTransform());
    _uiJoinStopButton.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _uiJoinStopButton.baseImage.SetPart(UIResource::COMMON_2, 144, 328, 40, 40);
    _uiJoinStopButton.baseImage.SetNinePatchBorder(16, 0, 16, 0);
    _uiJoinStopButton.SetSize(120, 40);
    // The touch area is 16 units taller than the visible 40.
    _uiJoinStopButton.SetColliderSize(120, 56);
    _uiJoinStopButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _uiJoinStopButton.SetText(fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_GROUP_FINDER_JOIN_STOP));
    _uiJoinStopButton.SetActive(false);
}

void UIGroupFinderJoinStopButton::SetActive(bool active) {
    _uiJoinStopButton.SetActive(active && _groupFinderInfoList.IsPlayingGroupFinderState() &&
                                _groupFinderInfoList.CanContentJoinStop());
}

} // namespace game
