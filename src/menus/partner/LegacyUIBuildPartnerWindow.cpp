/*
 * Shows the status of a partner in a panel at the top right: one main line for the build count or
 * the limit breaks, and a grid of values, each with room for a change. The constructor creates the
 * texts and keeps references to those that vary. UpdateStatus fills in the current values and
 * clears the changes; UpdateAddStatus then writes the changes beside them, so it must be called
 * second. Both go through GetValues, whose order must match the labels in the constructor. The
 * texts hang under _windowImage, but the open and close button doesn't.
 */
#include "menus/partner/LegacyUIBuildPartnerWindow.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PartnerBuildupMenuMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/player/status/PartnerBuildData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

// Positions in the window are measured from its top left corner, so y is negative going down.
constexpr auto buildWindowCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr engine::Color buildGainColor = engine::Color32(164, 197, 241, 255),
                        buildLossColor = engine::Color32(241, 164, 164, 255);

} // namespace

LegacyUIBuildPartnerWindow::LegacyUIBuildPartnerWindow(const FieldContext& context)
    : _context(context),
      _animObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform(),
                  "StatusWindow"),
      _windowImage(_animObject.GetTransform(),
                   {.type = LegacyUIRawImage::ImageType::NinePatch,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {600, 512, 72, 72},
                    .border = {32, 32, 32, 32},
                    .size = {Width, Height}},
                   *context.uiCreator),
      _openCloseButton(LegacyUIRawImage::ImageType::Normal, *context.uiCreator) {
    using No = FieldMsgNo;
    // These labels are paired by index with the result of GetValues: HP with life, ATK with power,
    // DEF with vitality and so on. A change of order in one place must be made in the other, or
    // numbers appear under the wrong label. The loop below reads Max entries.
    constexpr std::int32_t names[] = {No::FIELD_MSG_EQUIP_HP,        No::FIELD_MSG_EQUIP_TOTAL_POWER,
                                      No::FIELD_MSG_EQUIP_ATK,       No::FIELD_MSG_EQUIP_DEF,
                                      No::FIELD_MSG_EQUIP_MAGIC_ATK, No::FIELD_MSG_EQUIP_MAGIC_DEF};
    const Message& texts = context.messageResource->fieldMessage;
    _animObject.SetSize(Width, Height);
    _animObject.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    // The window starts hidden and slides in from the edge that it is anchored to.
    _animObject.SetActive(false);
    CreateText({Width / 2, -21}, 300, engine::TextAnchor::MiddleCenter)
        .SetText(texts.GetMessage(No::FIELD_MSG_MENU_STATUS));
    _mainStatus = CreateText({Width / 2, -65}, 440, engine::TextAnchor::MiddleCenter);
    for (std::size_t i = 0; i < Max; ++i) {
        // The cells fill two columns row by row. The integer division gives both cells of a pair
        // the same row: index 2 is at x 100 and index 3 at x 380, both with y = -105 - 64 = -169.
        const float x = i % 2 == 0 ? 100 : 380, y = -105 - 64 * static_cast<float>(i / 2);
        // No reference to this plate behind the label is kept, because it doesn't change after it
        // is built.
        LegacyUIRawImage(_windowImage.GetRectTransform(),
                         {.type = LegacyUIRawImage::ImageType::NinePatch,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {800, 328, 24, 24},
                          .border = {8, 0, 8, 0},
                          .anchor = buildWindowCorner,
                          .position = {x, y},
                          .size = {164, 32}},
                         *context.uiCreator);
        CustomText& name = CreateText({x, y}, 148, engine::TextAnchor::MiddleCenter);
        name.SetText(texts.GetMessage(names[i]));
        // A label can be wider than its plate in some languages, so it is scaled after its text is
        // set.
        CustomTextExtension::FitScaleByTextWidth(name);
        // The value and its change share one line and their areas overlap. Aligning one to the
        // left and the other to the right keeps short numbers apart.
        _cells[i] = {CreateText({x + 5, y - 27}, 100, engine::TextAnchor::MiddleLeft),
                     CreateText({x + 59, y - 27}, 90, engine::TextAnchor::MiddleRight)};
    }
    // The button hangs under the animated root and not under the window image, so it slides along
    // with the window but stays visible when SetActiveWindow hides the image.
    _openCloseButton.SetParent(_animObject.GetTransform());
    _openCloseButton.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _openCloseButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 880, 400, 72, 72);
    _openCloseButton.SetSizeAndColliderSize(72, 72);
    _openCloseButton.SetPosition(-28, -11);
}

// Creates a white label of one line in the window. The caller gets a reference and can set the
// text at once, or keep it to change the text later.
CustomText& LegacyUIBuildPartnerWindow::CreateText(engine::Vector2 position, float width,
                                                   engine::TextAnchor alignment) const {
    return CustomTextExtension::Place(_context.uiCreator->CreateText(), _windowImage.GetRectTransform(),
                                      {.anchor = buildWindowCorner,
                                       .position = position,
                                       .size = {width, 22},
                                       .alignment = alignment,
                                       .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
}

// Turns a parameter set into the numbers of the grid, in the order of the labels. It serves for
// whole statuses and for added amounts alike.
LegacyUIBuildPartnerWindow::Values LegacyUIBuildPartnerWindow::GetValues(
    const CharacterStatusBaseParameter& parameter) const {
    const GameConfigData& config = *_context.gameConfigData;
    // The formula for total power depends on the network version. The checks go from the newest
    // formula to the oldest and the first match wins, so a version later than both constants gets
    // version 3, and one later than neither gets the parameter's own total.
    const std::int32_t totalPower = config.IsNetworkVersionLater(NetworkVersionConstant::newTotalPowerCalc2)
                                        ? CharacterStatusUtil::GetTotalPowerForBaseParameterVersion3(parameter)
                                    : config.IsNetworkVersionLater(NetworkVersionConstant::newTotalPowerCalc)
                                        ? CharacterStatusUtil::GetTotalPowerForBaseParameterVersion2(parameter)
                                        : parameter.GetTotalPower();
    return {parameter.life,     totalPower,           parameter.power,
            parameter.vitality, parameter.magicPower, parameter.magicVitality};
}

void LegacyUIBuildPartnerWindow::UpdateStatus(const PartnerBuildData& build, StatusType type) {
    using No = PartnerBuildupMenuMsgNo;
    const Message& texts = _context.messageResource->partnerBuildupMenuMessage;
    // Being full matters for the build count alone; the limit break line shows its fraction even
    // at the maximum.
    const bool isFull = build.buildValue == build.buildLimit;
    // A build value of 40 with a limit of 50 is shown as a fraction of the two, and 50 of 50 as
    // the message for a full build.
    _mainStatus->SetText(type == StatusType::LimitBreak
                             ? TextUtil::Replace(texts.GetMessage(No::PARTNER_BUILDUP_MENU_MSG_LIMITBREAK_COUNT),
                                                 TextUtil::CommonFraction(build.limitBreak, build.maxLimitBreakCnt))
                             : TextUtil::Replace(texts.GetMessage(No::PARTNER_BUILDUP_MENU_MSG_COUNT),
                                                 isFull
                                                     ? texts.GetMessage(No::PARTNER_BUILDUP_MENU_MSG_FULL)
                                                     : TextUtil::CommonFraction(build.buildValue, build.buildLimit)));
    const Values values = GetValues(build.buildState);
    for (std::size_t i = 0; i < Max; ++i) {
        _cells[i].value->SetText(std::to_string(values[i]));
        // Changes from an earlier preview would not fit the new values, so they are removed here.
        _cells[i].change->SetText("");
    }
}

// Shows what a build would add, without touching the values themselves. Call it again with other
// amounts to replace the changes, or call UpdateStatus to clear them.
void LegacyUIBuildPartnerWindow::UpdateAddStatus(const CharacterStatusBaseParameter& added) {
    const Values values = GetValues(added);
    for (std::size_t i = 0; i < Max; ++i) {
        const std::string number = std::to_string(values[i]);
        CustomText& change = *_cells[i].change;
        // A gain of 12 is put into the message for added numbers. A loss of -5 is shown as it is,
        // since to_string already writes the minus sign, and 0 leaves the text empty.
        change.SetText(values[i] > 0   ? TextUtil::Replace(_context.messageResource->fieldMessage.GetMessage(
                                                               FieldMsgNo::FIELD_MSG_EQUIP_ADD_NUM),
                                                           number)
                       : values[i] < 0 ? number
                                       : "");
        // The color is set each time because the same text can show a gain now and a loss next.
        // Zero gets the gain color, which has no effect on an empty text.
        change.SetColor(values[i] < 0 ? buildLossColor : buildGainColor);
    }
}

// Hiding the image hides the labels and values under it as well. The animation object stays
// active, and with it the button that can open the window again.
void LegacyUIBuildPartnerWindow::SetActiveWindow(bool open) { _windowImage.SetActive(open); }

} // namespace game
