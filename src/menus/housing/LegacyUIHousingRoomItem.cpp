/*
 * Draws one room slot of the floor plan. SetData takes over the empty and enabled states of the
 * room, fills the labels and ends with SetSelectCursor, which derives the sprite and colour of the
 * plate from those states. The cursor can then move through SetSelectCursor alone, without the
 * room data. The selection frame is independent of the cursor and follows the data in SetData.
 */
#include "menus/housing/LegacyUIHousingRoomItem.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "data/master/MasterDatas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/housing/HousingMenuTexts.h"
#include "menus/housing/UIHousingRoomDataList.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr auto roomCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;

// The frame measures 118 but a slot only 112, so the frames of neighbouring slots overlap by 6. x
// picks the sprite within the row at y 88.
ImageLayout GetRoomFrame(std::int32_t x) {
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {x, 88, 56, 56},
            .border = {24, 24, 24, 24},
            .size = {118, 118}};
}

} // namespace

LegacyUIHousingRoomItem::LegacyUIHousingRoomItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                 const Message& message, const MasterDatas& masterDatas)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _masterDatas(masterDatas),
      _uiBase(*rectTransform, GetRoomFrame(512), uiCreator),
      _uiSelectedFrame(*rectTransform, GetRoomFrame(736), uiCreator),
      _uiPlaceBase(*rectTransform,
                   {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {800, 328, 24, 24},
                    .border = {8, 0, 8, 0},
                    .anchor = roomCorner,
                    .position = {36, -14},
                    .size = {56, 24}},
                   uiCreator),
      _textPlace(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                            {.anchor = roomCorner,
                                             .position = {36, -14},
                                             .size = {52, 16},
                                             .alignment = engine::TextAnchor::MiddleCenter,
                                             .fontSize = 16,
                                             .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})),
      _textName(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.size = {104, 66},
                                            .alignment = engine::TextAnchor::MiddleCenter,
                                            .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK})) {
    SetSize(Width, Height);
}

// room must not be null, even for an empty slot: emptiness is read from its RoomParam.
void LegacyUIHousingRoomItem::SetData(const UIHousingRoomItemData* room) {
    const HousingEditRoomData& data = room->RoomParam;
    _isEmpty = data.IsEmpty();
    _enabled = room->enabled;
    _uiSelectedFrame.SetActive(room->selected);
    _textPlace->SetText(HousingMenuTexts::GetRoomPlaceText(*room, _message));
    CustomTextExtension::FitScaleByTextWidth(*_textPlace);
    std::string name = _isEmpty ? "" : HousingMenuTexts::GetRoomGradeText(data.RoomGrade, _masterDatas);
    // The line break is added even if the name is empty, so the entrance mark keeps its place on
    // the second line.
    if (data.EntranceRoom)
        name += "\n" + _message.GetMessage(HousingNpcuiMsgNo::SYM_ROOM_ENTRANCE);
    _textName->SetText(name);
    CustomTextExtension::FitScaleByTextWidth(*_textName);
    // Comes last because it reads _isEmpty and _enabled, which must already describe the new room.
    SetSelectCursor(false);
}

void LegacyUIHousingRoomItem::SetSelectCursor(bool show) {
    // An occupied slot uses the sprite at 624 and changes to 512 under the cursor, while an empty
    // slot has 512 in both cases.
    _uiBase.SetUVPixel(_isEmpty || show ? 512 : 624, 88, 56, 56);
    // A disabled slot under the cursor multiplies the cursor colour by the grey-out colour, so
    // both states show in one tint. Without the cursor it takes the disabled colour instead.
    if (show)
        _uiBase.SetColor(UIGlobal::SELECT_CURSOR_COLOR * (_enabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR));
    else
        _uiBase.SetColor(_enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
}

} // namespace game
