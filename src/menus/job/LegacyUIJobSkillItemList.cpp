/*
 * Shows the skills that a job, mount or rune teaches as a scrolling list of reused cells.
 * UpdateItemList hands the rows to the scroll area, which calls UpdateItem whenever a cell has to
 * show a row; the cell then sets its texts, colours and images from that row and remembers the
 * row's index. A tap takes the opposite path: OnPointerUp finds the cell, reads its index, fetches
 * the row and passes it to the owner's callback.
 */
#include "menus/job/LegacyUIJobSkillItemList.h"

#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/skill/SkillData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using SkillLineImage = LegacyUIRawImage::ImageType;
using Taught = UIJobInformationData::SkillType;

constexpr auto lineLeft = RectTransformAnchor::Left, lineRight = RectTransformAnchor::Right;

// The default case serves Common and also any value outside the enumeration, so a label is
// returned in every case.
const std::string& GetTaughtText(Taught type, const FieldMessageResource& message) {
    switch (type) {
        case Taught::Rune:
            return message.statusMenuMessage.GetMessage(StatusMenuMsgNo::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_RUNE);
        case Taught::Ride:
            return message.statusMenuMessage.GetMessage(StatusMenuMsgNo::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_RIDE);
        case Taught::Job:
            return message.jobChangeMenuMessage.GetMessage(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOBINFO_SKILL_JOB);
        default:
            return message.jobChangeMenuMessage.GetMessage(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOBINFO_SKILL_COMMON);
    }
}

// Common and Ride have colours of their own; Job and Rune share white with unknown values. SetData
// multiplies the result by a factor that may grey it out.
engine::Color GetTaughtColor(Taught type) {
    switch (type) {
        case Taught::Common:
            return engine::Color32(255, 153, 0, 255);
        case Taught::Ride:
            return engine::Color32(108, 242, 92, 255);
        default:
            return engine::Color::White();
    }
}

} // namespace

// The images are built by the initializer list and the texts in the body, so the texts come later
// and lie in front. The message resource is kept by reference for SetData and must outlive the
// cell.
LegacyUIJobSkill::LegacyUIJobSkill(engine::RectTransform& parent, const FieldMessageResource& message,
                                   const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, {.type = SkillLineImage::ClipRect, .size = {Width, Height}}, uiCreator),
      _typeImage(*rectTransform,
                 {.type = SkillLineImage::NinePatchClipRect,
                  .slot = UIResource::COMMON_2,
                  .part = {144, 328, 40, 40},
                  .border = {16, 0, 16, 0},
                  .anchor = lineRight,
                  .position = {-50, 0},
                  .size = {100, 32}},
                 uiCreator),
      _completeImage(*rectTransform,
                     {.type = SkillLineImage::ClipRect,
                      .slot = UIResource::COMMON_LOCALIZE_2,
                      .part = {896, 128, 96, 24},
                      .anchor = lineLeft,
                      .position = {32, 0},
                      .size = {96, 24}},
                     uiCreator),
      _elementImage(*rectTransform,
                    {.type = SkillLineImage::ClipRect,
                     .slot = UIResource::COMMON_2,
                     .part = {144, 368, 32, 32},
                     .anchor = lineLeft,
                     .position = {104, 0},
                     .size = {32, 32}},
                    uiCreator) {
    // The pivot follows the alignment, so x means the left edge of left-aligned text and the
    // centre of centred text. The name, at x 120 and 242 wide, thus ends at 362 of the row's 464,
    // while the type text is centred 50 from the right edge, on the same point as its background
    // image.
    const auto createText = [&](RectTransformAnchor anchor, float x, float width, engine::TextAnchor alignment) {
        return engine::Ref<CustomText>(
            CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                       {.anchor = anchor,
                                        .position = {x, 0},
                                        .size = {width, 22},
                                        .pivot = {alignment == engine::TextAnchor::MiddleLeft ? 0.f : 0.5f, 0.5f},
                                        .alignment = alignment,
                                        .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE}));
    };
    _levelText = createText(lineLeft, 0, 88, engine::TextAnchor::MiddleLeft);
    _skillNameText = createText(lineLeft, 120, 242, engine::TextAnchor::MiddleLeft);
    _typeText = createText(lineRight, -50, 330, engine::TextAnchor::MiddleCenter);
    SetSize(Width, Height);
}

// Cells are reused for other rows, so each call sets every visible part, including those to hide;
// otherwise traces of the former row would remain. The row's skillData must not be null.
void LegacyUIJobSkill::SetData(const UIJobInformationData& data, bool isEven) {
    const SkillData& skill = *data.skillData;
    _baseImage.SetColor(isEven ? engine::Color32{30, 30, 30, 255} : engine::Color32{0, 0, 0, 255});
    // The helper picks the icon for the element, and its result decides whether the image is
    // visible at all.
    _elementImage.SetActive(LegacyUIUtil::SetElementalIcon(skill.elementalType, _elementImage));
    // Reaching the level is enough: at job level 10 a skill with learning level 10 counts as
    // learned and shows the completed image, while one with learning level 11 shows its level
    // text. The two share the left end of the row, so exactly one of them is active.
    const bool isLearned = data.jobLevel >= data.learningLevel;
    _completeImage.SetActive(isLearned);
    _levelText->SetActive(!isLearned);
    // White is the neutral factor and leaves a colour as it is; the grey one dims all three texts,
    // each in its own hue.
    const engine::Color factor = data.isEnableLearn ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    // Fitting comes last because it depends on the new words. A long skill name in a reused cell
    // would otherwise keep the scale of the name before it.
    const auto show = [&](CustomText& text, const std::string& words, engine::Color color) {
        text.SetText(words);
        text.SetColor(color * factor);
        CustomTextExtension::FitScaleByTextWidth(text);
    };
    show(
        *_levelText,
        TextUtil::Replace(_message.jobChangeMenuMessage.GetMessage(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOBINFO_SKILL_LV),
                          std::to_string(data.learningLevel)),
        UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    show(*_skillNameText, skill.name, UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    show(*_typeText, GetTaughtText(data.skillType, _message), GetTaughtColor(data.skillType));
}

// List of skills

LegacyUIJobSkillItemList::LegacyUIJobSkillItemList(engine::RectTransform& parent, const FieldMessageResource& message,
                                                   const LegacyUICreator& uiCreator)
    : _scrollArea(parent, "ScrollArea") {
    // The area is 224 high and a row 32, so seven rows fit exactly. The eighth cell is for
    // scrolling: with the list moved by half a row, parts of eight rows are visible.
    constexpr std::int32_t cellCount = 8;
    // The scroll area gets this object as its listener and calls UpdateItem and OnPointerUp on it,
    // so the list must stay at its address while the area is in use.
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIJobSkill::Width,
                                       LegacyUIJobSkill::Height, ScrollAreaWidth, ScrollAreaHeight, *this, uiCreator);
    _scrollArea.CreateMenuItems(cellCount, [&] {
        return std::make_unique<LegacyUIJobSkill>(_scrollArea.GetContentRectTransform(), message, uiCreator);
    });
}

void LegacyUIJobSkillItemList::UpdateItemList(std::vector<UIJobInformationData> rows) {
    // The rows must be in place before InitList, which sets the list up for them.
    _scrollArea.SetData(std::move(rows));
    _scrollArea.InitList();
}

// viewIndex counts the eight cells, dataIndex the rows. The cell stores the latter, as OnPointerUp
// needs it to get from a cell back to its row. The stripes follow the row as well: row 9 is odd
// and stays black whichever cell shows it, so the pattern doesn't flicker while scrolling.
void LegacyUIJobSkillItemList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIJobSkill& cell = _scrollArea.GetItem(viewIndex);
    cell.allIndex = dataIndex;
    cell.SetData(_scrollArea.GetData(dataIndex), dataIndex % 2 == 0);
}

void LegacyUIJobSkillItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const LegacyUIJobSkill* const cell = _scrollArea.FindItem(event);
    // A tap may miss the cells, and the owner may have set no callback; calling an empty
    // std::function would throw.
    if (!cell || !pointerUpCallBack)
        return;
    // A copy, as the callback may refill the list.
    const UIJobInformationData row = _scrollArea.GetData(cell->allIndex);
    pointerUpCallBack(row);
}

} // namespace game
