/*
 * Shows one list row as either a quest or a dungeon, chosen by whether the row data carries
 * questData. The constructor creates the images and labels once, and SetData then refills them, so
 * it sets visibility and text both ways to clear what the last row left. SetQuest and SetDungeon
 * differ in where their strings come from and meet in SetTexts. SetColor runs last and stores the
 * row colour in _color, which SetSelectCursor uses as its base, so SetData has to come before any
 * cursor change.
 */
#include "menus/quest/LegacyUIQuestListItem.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using QuestNo = QuestMenuMsgNo;
using QuestImage = LegacyUIRawImage::ImageType;
using QuestButton = UIQuestItemData::ButtonType;

// Offsets from these corners point into the row with a negative y, and from the right corner with
// a negative x too.
constexpr auto questUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left,
               questUpperRight = RectTransformAnchor::Top | RectTransformAnchor::Right;
// Used both as the width of the explanation label and as the limit for fitting its text, so the
// two can't drift apart.
constexpr float questTextWidth = 352;

// Layouts of a badge background from the common sprite sheet, and of a word from the localized one.
ImageLayout PlateAt(RectTransformAnchor anchor, engine::Vector2 position, float width) {
    // The part is 24 wide with borders of 8 at both ends, so only the middle 8 pixels stretch and
    // the ends keep their shape at any width. The height equals that of the part.
    return {.type = QuestImage::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {800, 328, 24, 24},
            .border = {8, 0, 8, 0},
            .anchor = anchor,
            .position = position,
            .size = {width, 24}};
}
ImageLayout WordAt(RectTransformAnchor anchor, engine::Vector2 position, const std::array<std::int32_t, 4>& part,
                   float width) {
    // The drawn width is separate from the part, because some words are scaled: the category word
    // is 368 by 48 in the sheet but is drawn 184 by 24, at half size.
    return {.type = QuestImage::ClipRect,
            .slot = UIPreset::GetLocalizeTexture(),
            .part = part,
            .anchor = anchor,
            .position = position,
            .size = {width, 24}};
}

} // namespace

// The images are initialised in member order, which is also the drawing order, so moving a member
// changes what covers what. The labels are created afterwards in the body.
LegacyUIQuestListItem::LegacyUIQuestListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                             const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform,
                 {.type = QuestImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {Width, 140}},
                 uiCreator),
      _progressBaseImage(*rectTransform, PlateAt(RectTransformAnchor::Center, {-118, -54}, 220), uiCreator),
      _lineImage(*rectTransform,
                 {.type = QuestImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {536, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {0, 17},
                  .size = {488, 8}},
                 uiCreator),
      _button(*rectTransform, uiCreator),
      _keyQuestIconImage(*rectTransform,
                         {.type = QuestImage::ClipRect,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {416, 288, 24, 24},
                          .anchor = questUpperLeft,
                          .position = {24, -34},
                          .size = {24, 24}},
                         uiCreator),
      _limitTimeBaseImage(*rectTransform, PlateAt(questUpperRight, {-115, -13}, 200), uiCreator),
      _progressImage(*rectTransform, WordAt(RectTransformAnchor::Center, {-176, -50}, {512, 208, 80, 24}, 80),
                     uiCreator),
      _questCategoryImage(*rectTransform, WordAt(questUpperLeft, {106, -12}, {512, 320, 368, 48}, 184), uiCreator),
      _keyQuestImage(*rectTransform, WordAt(questUpperLeft, {244, -12}, {896, 176, 96, 24}, 96), uiCreator),
      _dailyMissionTypeImage(*rectTransform, WordAt(questUpperLeft, {64, -12}, {896, 224, 96, 24}, 90), uiCreator),
      _selectedImage(*rectTransform,
                     {.type = QuestImage::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {Width, 140}},
                     uiCreator) {
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    // The name runs from x 42 to 306 in the 512 wide row. The sequence label ends 22 before the
    // right edge and is 154 wide, so it starts at 336 and the two don't meet.
    _nameText = place({.anchor = questUpperLeft,
                       .position = {42, -34},
                       .size = {264, 22},
                       .pivot = {0, 0.5f},
                       .alignment = engine::TextAnchor::UpperLeft});
    _explanationText = place({.position = {-236, 9},
                              .size = {questTextWidth, 66},
                              .pivot = {0, 1},
                              .alignment = engine::TextAnchor::UpperLeft});
    // With lines of 22, the label's height of 66 holds three lines, and the 44 that SetQuest may
    // pass holds two.
    CustomTextExtension::SetLineHeight(*_explanationText, 22);
    // On a 512 by 136 row this point is (-78, -50) from the centre, level with the word in
    // _progressImage at y -50.
    _progressText = place({.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                           .position = {-334, 18},
                           .size = {0, 22},
                           .alignment = engine::TextAnchor::MiddleCenter});
    // Has the same anchor and position as _limitTimeBaseImage, so move both together.
    _limitTimeText = place({.anchor = questUpperRight,
                            .position = {-115, -13},
                            .size = {0, 16},
                            .alignment = engine::TextAnchor::MiddleCenter,
                            .fontSize = UIGlobal::FONTSIZE_SMALL});
    _questSequenceText = place({.anchor = questUpperRight,
                                .position = {-22, -34},
                                .size = {154, 22},
                                .pivot = {1, 0.5f},
                                .alignment = engine::TextAnchor::UpperRight});
    // These two labels lie on plates and get a dark outline. It stays on for the progress, while
    // SetData switches it for the time limit.
    for (CustomText* const text : {_progressText.Get(), _limitTimeText.Get()})
        text->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    _progressText->SetOutlineEnabled(true);
    _button.CenterText();
    // SetData doesn't touch the selection, so a row that gets new data keeps its frame until
    // SetSelected is called again.
    SetSelected(false);
    SetSize(Width, Height);
}

// Needs questEventData whenever questData is null, because the dungeon path dereferences it
// without a check.
void LegacyUIQuestListItem::SetData(const UIQuestItemData& row) {
    const bool isQuest = row.questData;
    for (LegacyUIRawImage* const image : {&_progressBaseImage, &_progressImage})
        image->SetActive(row.denominator > 0);
    _progressText->SetText(row.denominator > 0 ? TextUtil::CommonFraction(row.numerator, row.denominator) : "");
    // Relies on the order of QuestCategory: values up to Job count as story quests and show their
    // category word. Testing isQuest first keeps the null questData of a dungeon from being read.
    const bool isOfStory = isQuest && row.questData->questCategory <= QuestCategory::Job;
    _questCategoryImage.SetActive(isOfStory);
    _limitTimeText->SetOutlineEnabled(isOfStory);
    for (LegacyUIRawImage* const image : {&_keyQuestIconImage, &_keyQuestImage})
        image->SetActive(isQuest && row.questData->IsKeyQuest());
    _dailyMissionTypeImage.SetActive(!isQuest &&
                                     row.questEventData->questEventCategory == QuestEventCategory::DailyDungeon);
    if (isQuest)
        SetQuest(row);
    else
        SetDungeon(row);
    SetButton(row.GetButtonType());
    // Only a dungeon can be greyed out, when it isn't open. SetColor also repaints _baseImage, so
    // a cursor tint set earlier is lost here and has to be applied again.
    SetColor(isQuest || row.isOpen ? engine::Color::White() : engine::Color(UIGlobal::GRAYOUT_COLOR));
}

void LegacyUIQuestListItem::SetQuest(const UIQuestItemData& row) {
    const Message& texts = _message.questMenuMessage;
    // The category words are stacked in strips of 48 pixels. Category 1 gives y = 272 + 48 = 320,
    // the part set in the constructor, and category 2 gives 368.
    _questCategoryImage.SetUVPixel(512, 272 + 48 * static_cast<std::int32_t>(row.questData->questCategory), 368, 48);
    // Shown only for an offer with steps still ahead: 2 of 5 is shown, but 5 of 5 leaves the label
    // empty.
    _questSequenceText->SetText(row.isOffer && row.sequence < row.sequenceMax
                                    ? TextUtil::Replace(texts.GetMessage(QuestNo::QUEST_MENU_MSG_QUEST_LIST_SEQUENCE),
                                                        std::to_string(row.sequence), std::to_string(row.sequenceMax))
                                    : "");
    CustomTextExtension::FitScaleByTextWidth(*_questSequenceText);
    // Without progress data the explanation is empty. When there is a fraction to show, the text
    // is limited to two lines to leave room for the progress plate.
    SetTexts(row.questData->questTitleName, row.progress ? row.progress->journal : "", row.denominator > 0 ? 44 : 66,
             row.limitTime.GetText(texts));
}

void LegacyUIQuestListItem::SetDungeon(const UIQuestItemData& row) {
    const QuestEventData& dungeon = *row.questEventData;
    const Message& texts = _message.questMenuMessage;
    const std::string hours = std::to_string(row.limitTime.hour), minutes = std::to_string(row.limitTime.minute);
    std::string time = row.limitTime.GetText(texts);
    // Replaces the text from GetText and leaves the days out. With 3 hours and 20 minutes the
    // first message gets both numbers; with 0 hours the second gets just the 20.
    if (dungeon.intervalMstId == 0 || dungeon.HasAnyWeekFlags()) // a dungeon that closes today: show hours and minutes
        time = row.limitTime.hour > 0
                   ? TextUtil::Replace(texts.GetMessage(QuestNo::QUEST_MENU_MSG_EVENT_LIST_LIMIT_REMAINING_TIME_HOURS),
                                       hours, minutes)
                   : TextUtil::Replace(
                         texts.GetMessage(QuestNo::QUEST_MENU_MSG_EVENT_LIST_LIMIT_REMAINING_TIME_MINUITES), minutes);
    // A quest shown earlier in this row may have left its sequence here.
    _questSequenceText->SetText("");
    SetTexts(dungeon.name, dungeon.explanation, 66, time);
}

// Each text is set before its label is fitted, since the scale depends on the text that the label
// holds. An empty time also hides its plate.
void LegacyUIQuestListItem::SetTexts(const std::string& name, const std::string& explanation, float height,
                                     const std::string& time) {
    _nameText->SetText(name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _explanationText->SetText(explanation);
    CustomTextExtension::FitScaleByTextSize(*_explanationText, {questTextWidth, height});
    _limitTimeText->SetText(time);
    _limitTimeBaseImage.SetActive(!time.empty());
}

// There is no default case, so a type added without a case here would leave the button of the
// previous row in place.
void LegacyUIQuestListItem::SetButton(QuestButton type) {
    const auto show = [this](std::int32_t text, bool isCancel) {
        _button.Show(_message.questMenuMessage.GetMessage(text), isCancel);
    };
    switch (type) {
        case QuestButton::Invisible:
            return _button.Hide();
        case QuestButton::Order:
            return show(QuestNo::QUEST_MENU_MSG_QUEST_LIST_BUTTON_ORDER, false);
        case QuestButton::Cancel:
            return show(QuestNo::QUEST_MENU_MSG_QUEST_LIST_BUTTON_CANCEL, true);
        case QuestButton::DungeonDeperture:
            return show(QuestNo::QUEST_MENU_MSG_EVENT_START_BUTTON, false);
        case QuestButton::DungeonExit:
            return show(QuestNo::QUEST_MENU_MSG_EVENT_NOT_DUNGEON_EXIT_TEXT, true);
    }
}

// Multiplies the row colour into each label's own colour, so white leaves them unchanged and grey
// dims them. _selectedImage is left out and keeps its colour.
void LegacyUIQuestListItem::SetColor(engine::Color color) {
    _color = color;
    for (LegacyUIRawImage* const image :
         {&_baseImage, &_progressBaseImage, &_lineImage, &_keyQuestIconImage, &_limitTimeBaseImage, &_progressImage,
          &_questCategoryImage, &_keyQuestImage, &_dailyMissionTypeImage})
        image->SetColor(color);
    _button.SetColor(color);
    for (CustomText* const text : {_nameText.Get(), _explanationText.Get(), _questSequenceText.Get()})
        text->SetColor(UIPreset::GetNormalTextColor() * color);
    for (CustomText* const text : {_progressText.Get(), _limitTimeText.Get()})
        text->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * color);
}

// Starts from _color each time instead of the current tint, so repeated calls don't add up and a
// greyed row stays grey under the cursor.
void LegacyUIQuestListItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * _color : _color);
}

// The button is tested first, because a push on it also falls within the row and would otherwise
// be reported as Base.
LegacyUIQuestListItem::PushedButtonType LegacyUIQuestListItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    return _button.IsPushed(event) ? PushedButtonType::Use
           : Contains(event)       ? PushedButtonType::Base
                                   : PushedButtonType::None;
}

} // namespace game
