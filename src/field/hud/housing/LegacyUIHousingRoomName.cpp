/*
 * Lays out a text label and a button in the top right corner of a canvas and passes name,
 * visibility and position on to both. The constructor builds and styles the two widgets, then
 * places them through LocateObjects, the same method that serves later screen changes. No text is
 * set on the label here, so it needs a call to SetRoomName.
 */
#include "field/hud/housing/LegacyUIHousingRoomName.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

LegacyUIHousingRoomName::LegacyUIHousingRoomName(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                 const Message& housingMessage)
    : uiRoomName(uiCreator.CreateText()), _changeButton(uiCreator) {
    constexpr RectTransformAnchor corner = RectTransformAnchor::Right | RectTransformAnchor::Top;
    engine::RectTransform& name = uiRoomName->GetRectTransform();
    name.SetParent(&canvas.getTransform(), false);
    RectTransformExtension::SetAnchor(name, corner);
    name.SetSizeDelta({208, 40});
    CustomTextExtension::SetPlain(*uiRoomName);
    uiRoomName->SetAlignment(engine::TextAnchor::MiddleLeft);
    uiRoomName->SetColor(engine::Color32(127, 127, 127, 255));
    uiRoomName->SetOutlineEnabled(true);
    uiRoomName->SetOutlineColor(engine::Color32(255, 255, 255, 255));

    _changeButton.SetParent(canvas.getTransform());
    _changeButton.SetAnchor(corner);
    _changeButton.baseImage.SetPart(UIResource::COMMON_2, 144, 328, 40, 40);
    // The 40 wide picture is stretched to 150, so 16 on two sides stay undistorted and only the 8
    // between them widen. The height stays 40 and needs no border.
    _changeButton.baseImage.SetNinePatchBorder(16, 0, 16, 0);
    _changeButton.SetSizeAndColliderSize(150, 40);
    _changeButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _changeButton.SetText(housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_EDIT_ROOM_NAME_CHANGE));
    LocateObjects();
}

void LegacyUIHousingRoomName::Destroy() {
    _changeButton.Destroy();
    uiRoomName->GetObject().DestroyImmediate();
}

void LegacyUIHousingRoomName::SetRoomName(std::string_view name) { uiRoomName->SetText(name); }

void LegacyUIHousingRoomName::SetActive(bool active) {
    uiRoomName->SetActive(active);
    _changeButton.SetActive(active);
}

void LegacyUIHousingRoomName::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float right = coords.getRightX(), y = -72 - coords.getTopY();
    // With centred pivots, the label (208 wide) and the button (150 wide) are 189 apart, which
    // leaves a gap of 189 - 104 - 75 = 10.
    uiRoomName->SetPosition(-186 - right, y);
    _changeButton.SetPosition(-375 - right, y);
}

} // namespace game
