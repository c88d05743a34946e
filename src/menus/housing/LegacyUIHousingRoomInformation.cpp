/*
 * Builds the housing side panel from two faces that share one place, and switches between them.
 * The constructor fills one face with a room plate and tool buttons and the other with a text,
 * then sets the state for no room. Later, UpdateRoomInfo derives texts and button states from a
 * room and shows the first face, while UpdateRoomExplanation sets the text and shows the second.
 * GetPushedFlag reports a push only while the room face is visible. SetEnableControl stores a
 * panel-wide switch, which each room update applies again.
 */
#include "menus/housing/LegacyUIHousingRoomInformation.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/housing/HousingMenuTexts.h"
#include "menus/housing/UIHousingRoomDataList.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using RoomInfoImage = LegacyUIRawImage::ImageType;

constexpr float roomInfoWidth = 480, toolSize = 136;

} // namespace

// Both faces are children of _window, so the window has to be constructed before them. The message
// object is held by reference and read again by later room updates, so it must outlive the panel.
LegacyUIHousingRoomInformation::LegacyUIHousingRoomInformation(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                               const Message& message)
    : _message(message),
      _window(canvas, "RoomInformation", 48, uiCreator),
      _infoObject(_window.GetTransform(), "Info"),
      _explanationObject(_window.GetTransform(), "Explanation") {
    for (LegacyUIObjectBase* const face : {&_infoObject, &_explanationObject}) {
        face->SetSize(roomInfoWidth, 380);
        face->SetPosition(0, 24);
    }
    engine::RectTransform& info = _infoObject.GetTransform();
    // No handle is kept to this plate or to the line on it, since nothing changes them after
    // construction. The two room labels are parented to the plate and therefore move with it.
    const LegacyUIRawImage base(info,
                                {.type = RoomInfoImage::NinePatch,
                                 .slot = UIPreset::GetCommonTexture(),
                                 .part = {512, 88, 56, 56},
                                 .border = {24, 24, 24, 24},
                                 .anchor = RectTransformAnchor::Top,
                                 .position = {0, -64},
                                 .size = {roomInfoWidth, 128}},
                                uiCreator);
    LegacyUIRawImage(base.GetRectTransform(),
                     {.type = RoomInfoImage::NinePatch,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {536, 496, 24, 8},
                      .border = {8, 0, 8, 0},
                      .position = {0, 12},
                      .size = {450, 8}},
                     uiCreator);
    _textRoomName = CustomTextExtension::Place(uiCreator.CreateText(), base.GetRectTransform(),
                                               {.anchor = RectTransformAnchor::Bottom,
                                                .position = {0, 40},
                                                .size = {440, 32},
                                                .alignment = engine::TextAnchor::MiddleCenter,
                                                .fontSize = 28,
                                                .color = UIPreset::GetNormalTextColor()});
    CustomTextExtension::SetPlain(*_textRoomName);
    _textRoomPlace = CustomTextExtension::Place(uiCreator.CreateText(), base.GetRectTransform(),
                                                {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                                 .position = {20, -32},
                                                 .size = {440, 22},
                                                 .pivot = {0, 0.5f},
                                                 .alignment = engine::TextAnchor::MiddleLeft,
                                                 .color = UIPreset::GetNormalTextColor()});
    // Edit and Create land on the same spot, and UpdateRoomInfo shows one of them at a time. All
    // five slots have to be filled before its first call, because it dereferences the buttons
    // without a null check.
    AddToolButton(Tool::Edit, 0, 0, HousingNpcuiMsgNo::TOOL_TITLE_EDIT, uiCreator);
    AddToolButton(Tool::Create, 208, 104, HousingNpcuiMsgNo::TOOL_TITLE_CREATE, uiCreator);
    AddToolButton(Tool::Setting, 104, 0, HousingNpcuiMsgNo::TOOL_TITLE_EDIT_NAME, uiCreator);
    AddToolButton(Tool::Entrance, 0, 104, HousingNpcuiMsgNo::TOOL_TITLE_ENTRANCE, uiCreator);
    AddToolButton(Tool::Replace, 208, 0, HousingNpcuiMsgNo::TOOL_TITLE_REPLACE, uiCreator);

    _textRoomExplanation = CustomTextExtension::Place(uiCreator.CreateText(), _explanationObject.GetTransform(),
                                                      {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                                       .size = {roomInfoWidth, 380},
                                                       .pivot = {0, 1},
                                                       .alignment = engine::TextAnchor::UpperLeft,
                                                       .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    // Runs last because it needs the labels and buttons from above. It also hides the explanation
    // face, so exactly one face is visible from the start.
    UpdateRoomInfo(nullptr);
}

// x and y: position of the button's sprite in the sheet.
void LegacyUIHousingRoomInformation::AddToolButton(Tool tool, std::int32_t x, std::int32_t y, std::int32_t caption,
                                                   const LegacyUICreator& uiCreator) {
    // The enum value is the index of the slot, so a new Tool also needs a larger _tools array.
    ToolButton& added = Get(tool);
    added.button = std::make_unique<LegacyUIRawImageButton>(uiCreator);
    LegacyUIRawImageButton& button = *added.button;
    button.SetParent(_infoObject.GetTransform());
    button.SetAnchor(RectTransformAnchor::Center);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSizeAndColliderSize(toolSize, toolSize);
    // Edit and Create go to the top left, Setting to the top right, Entrance to the bottom left
    // and Replace to the bottom right. With a toolSize of 136 the columns are at x -68 and 68 and
    // the rows at y -10 and -146, so neighbours touch without a gap. Replace, for example, gets
    // (68, -146).
    const bool isLeft = tool != Tool::Setting && tool != Tool::Replace,
               isBelow = tool == Tool::Entrance || tool == Tool::Replace;
    button.SetPosition(isLeft ? -toolSize / 2 : toolSize / 2, isBelow ? -10 - toolSize : -10);
    LegacyUIRawImage icon(button.GetTransform(), {.size = {128, 128}}, uiCreator);
    icon.SetImageAndAlpha(UIResource::getResource(UIResource::IMG_006_HOUSING),
                          UIResource::getResource(UIResource::IMG_006_HOUSING_ALPHA));
    // The icons lie in cells of 104 pixels, so x 208 and y 104 pick the third column and second
    // row. The cell is enlarged to the icon's size of 128.
    icon.SetUVPixel(x, y, 104, 104);
    LegacyUIRawImage plate(button.GetTransform(),
                           {.type = RoomInfoImage::NinePatch,
                            .slot = UIPreset::GetCommonTexture(),
                            .part = {144, 328, 40, 40},
                            .border = {16, 0, 16, 0},
                            .anchor = RectTransformAnchor::Bottom,
                            .position = {0, 28},
                            .size = {124, 38}},
                           uiCreator);
    plate.SetAlphaColor(0.8f);
    added.caption = CustomTextExtension::Place(uiCreator.CreateText(), button.GetTransform(),
                                               {.anchor = RectTransformAnchor::Bottom,
                                                .position = {0, 28},
                                                .size = {112, 22},
                                                .alignment = engine::TextAnchor::MiddleCenter,
                                                .fontSize = 20,
                                                .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    added.caption->SetText(_message.GetMessage(caption));
    CustomTextExtension::FitScaleByTextWidth(*added.caption);
}

// Distinguishes three cases. Without a room both texts are empty, and Create is visible but
// disabled. For an empty slot the place and a placeholder name appear, and Create is enabled. For
// an occupied slot Edit takes the place of Create, and Setting is enabled.
void LegacyUIHousingRoomInformation::UpdateRoomInfo(const UIHousingRoomItemData* room) {
    const bool isOccupied = room && !room->RoomParam.IsEmpty();
    _textRoomPlace->SetText(room ? HousingMenuTexts::GetRoomPlaceText(*room, _message) : std::string());
    // isOccupied implies a non-null room, so the first branch may dereference it.
    _textRoomName->SetText(isOccupied ? room->RoomParam.RoomName
                           : room     ? _message.GetMessage(HousingNpcuiMsgNo::SEL_ITEM_ROOM_NAME_EMPTY)
                                      : std::string());
    CustomTextExtension::FitScaleByTextWidth(*_textRoomName);
    Get(Tool::Edit).button->SetActive(isOccupied);
    Get(Tool::Create).button->SetActive(!isOccupied);
    // The caption is a text of its own, so it has to be recoloured along with the button.
    const auto enable = [this](Tool tool, bool enabled) {
        ToolButton& changed = Get(tool);
        changed.button->SetEnableControlReserve(enabled);
        changed.button->SetEnableControlColor(enabled);
        changed.caption->SetColor(enabled ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIGlobal::DISABLED_COLOR);
    };
    enable(Tool::Create, room != nullptr);
    enable(Tool::Setting, isOccupied);
    enable(Tool::Entrance, isOccupied && room->CanEntrance());
    // Passes on the stored panel-wide switch after the states of the single tools, so a room
    // update does not lose an earlier SetEnableControl(false).
    SetEnableControl(_enableControl);
    ShowFace(true);
}

// The room texts and button states stay as they are behind the explanation, until the next
// UpdateRoomInfo.
void LegacyUIHousingRoomInformation::UpdateRoomExplanation(std::string_view text) {
    _textRoomExplanation->SetText(text);
    ShowFace(false);
}

void LegacyUIHousingRoomInformation::ShowFace(bool isInfo) {
    _infoObject.SetActive(isInfo);
    _explanationObject.SetActive(!isInfo);
}

// The button's own visibility counts too: Edit and Create share one spot, and the hidden one must
// not report a push.
bool LegacyUIHousingRoomInformation::GetPushedFlag(Tool tool) const {
    const LegacyUIRawImageButton& button = *_tools[static_cast<std::size_t>(tool)].button;
    return _infoObject.IsActive() && button.IsActive() && button.GetPushedFlag();
}

// Hidden buttons receive the value as well, so Edit or Create already has it when a later room
// update shows it.
void LegacyUIHousingRoomInformation::SetEnableControl(bool enabled) {
    _enableControl = enabled;
    for (const ToolButton& tool : _tools)
        tool.button->SetEnableControl(enabled);
}

} // namespace game
