/*
 * Builds a window of labelled cards that show another player's profile. The constructor does all
 * the work: it reads the data once, turns missing numbers and jobs into the "unknown" text, and
 * calls AddItem for each card. The data isn't kept, so later changes to it don't show, and a new
 * profile has to be built instead. The remaining methods pass position and animation calls on to
 * the window.
 */
#include "menus/target/LegacyUITargetOPCProfile.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using CardImage = LegacyUIRawImage::ImageType;

// Cards are 230 wide and the columns are 246 apart, which leaves a gap of 16. Each row lies 70
// below the one before, so row 3 is at -120 - 3 * 70 = -330.
constexpr float cardLeft = 140, cardRight = 386, cardTop = -120, cardRow = -70;

} // namespace

LegacyUITargetOPCProfile::LegacyUITargetOPCProfile(const FieldContext& context, const TargetOPCData& data)
    : _context(context),
      _window(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), "CharacterMenu", 48,
              *context.uiCreator) {
    using No = StatusMenuMsgNo;
    // Can be null for an id without master data, such as the 0 of a job that wasn't sent; the job
    // card then shows the unknown text.
    const JobData* const job = context.masterDatas->masterJobData->GetById(data.jobId);
    const std::string& unknown = context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_UNKNOWN_NAME);
    // Values below 1 count as not sent: 0 gives the unknown text, 12 gives "12".
    const auto getNumber = [&](std::int32_t number) { return number < 1 ? unknown : std::to_string(number); };
    _window.frame.SetName(context.messageResource->statusMenuMessage.GetMessage(No::STATUS_WINDOW_TAB_PROFILE));
    constexpr auto center = engine::TextAnchor::MiddleCenter, right = engine::TextAnchor::MiddleRight;
    AddItem(No::PROFILE_MENU_NAME, data.name, cardLeft, 0, center);
    AddItem(No::PROFILE_MENU_ID, getNumber(data.id), cardRight, 0, center);
    AddItem(No::PROFILE_MENU_TOTAL_POWER,
            data.totalPower < 1 ? unknown : TextUtil::GetNumberTextWithComma(data.totalPower), cardLeft, 1, right);
    AddItem(No::PROFILE_MENU_JOB, job ? job->jobName : unknown, cardLeft, 2, center);
    AddItem(No::PROFILE_MENU_LEVEL, getNumber(data.level), cardRight, 2, right);
    // The bond name and the mood are shown as they are, so an empty one leaves its card blank.
    AddItem(No::PROFILE_MENU_BOND, data.bondName, cardLeft, 3, center);
    AddItem(No::PROFILE_MENU_COMMENT, data.mood, cardLeft, 4, engine::TextAnchor::UpperLeft);
}

// Adds a label with its value. The comment, which is the only text aligned to the upper left, gets more space than the
// others.
void LegacyUITargetOPCProfile::AddItem(std::int32_t name, const std::string& value, float x, std::int32_t row,
                                       engine::TextAnchor alignment) {
    const LegacyUICreator& uiCreator = *_context.uiCreator;
    // The alignment doubles as the switch for the layout, so another item aligned to the upper
    // left would also get the large card.
    const bool isComment = alignment == engine::TextAnchor::UpperLeft;
    LegacyUIObjectBase item(_window.GetTransform(), "");
    item.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
    item.SetSize(230, 48);
    item.SetPosition(x, cardTop + cardRow * static_cast<float>(row));
    const auto addPlate = [&](std::int32_t cellX, std::int32_t cellWidth, float leftBorder, RectTransformAnchor anchor,
                              engine::Vector2 position, engine::Vector2 size) {
        LegacyUIRawImage(item.GetTransform(),
                         {.type = CardImage::NinePatchClipRect,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {cellX, 328, cellWidth, 24},
                          .border = {leftBorder, 0, 8, 0},
                          .anchor = anchor,
                          .position = position,
                          .size = size},
                         uiCreator);
    };
    const auto addText = [&](const std::string& text, const LabelLayout& layout) {
        CustomText& label = CustomTextExtension::Place(uiCreator.CreateClipRectText(), item.GetTransform(), layout);
        CustomTextExtension::SetPlain(label);
        label.SetText(text);
        // Has to follow SetText, because the scale is fitted to the width of the text just set.
        CustomTextExtension::FitScaleByTextWidth(label);
    };
    // Both sizes of plate share a left edge, measured from the card's centre: 20 - 230 / 2 = -95
    // and 90 - 370 / 2 = -95.
    addPlate(832, 16, 0, RectTransformAnchor::Center, isComment ? engine::Vector2{90, -30} : engine::Vector2{20, 0},
             isComment ? engine::Vector2{370, 96} : engine::Vector2{230, 48});
    // The label plate also keeps its left edge in both layouts: 56 - 90 / 2 = 11 and 71 - 120 / 2
    // = 11.
    addPlate(800, 24, 8, RectTransformAnchor::Left, {isComment ? 71.f : 56.f, 0}, {isComment ? 120.f : 90.f, 48});
    addText(_context.messageResource->statusMenuMessage.GetMessage(name),
            {.anchor = RectTransformAnchor::Left,
             .position = {isComment ? 71.f : 56.f, 0},
             .size = {isComment ? 96.f : 66.f, 22},
             .alignment = engine::TextAnchor::MiddleCenter});
    // The pivot {0, 1} makes the position the text's upper left corner, so it spans x from -77 to
    // 253, inside the plate's -95 to 275.
    if (isComment)
        return addText(value, {.position = {-77, -19}, .size = {330, 22}, .pivot = {0, 1}, .alignment = alignment});
    const bool isCentred = alignment == engine::TextAnchor::MiddleCenter;
    // The pivot follows the alignment, so that both kinds of value fill nearly the same space:
    // centred ones span -8 to 124, right-aligned ones -11 to 121.
    addText(value, {.position = {isCentred ? 58.f : 121.f, 0},
                    .size = {132, 22},
                    .pivot = {isCentred ? 0.5f : 1, 0.5f},
                    .alignment = alignment});
}

} // namespace game
