/*
 * Fills one list row with a name or an unlocking hint on the left and the level limits on the
 * right. SetData sets the texts and stores the row's basic colour in _color, and SetSelectCursor
 * paints the row from that colour, so it relies on SetData having run for the current entry. The
 * selection frame is independent of both: SetData leaves it as it was, so it has to be set
 * separately when the row takes another entry.
 */
#include "menus/groupfinder/UIGroupFinderListItem.h"

#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/groupfinder/UIGroupFinderDataList.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using FinderRowNo = GroupFinderMenuMsgNo;

// The base image and the selection frame differ only in where they start on the texture, so x is
// the one parameter. At a height of 84 they are 4 taller than the row itself.
ImageLayout GetFinderFrame(std::int32_t x) {
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {x, 88, 56, 56},
            .border = {24, 24, 24, 24},
            .size = {512, 84}};
}

} // namespace

UIGroupFinderListItem::UIGroupFinderListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                             const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _uiBaseImage(*rectTransform, GetFinderFrame(512), uiCreator),
      _uiSelectedFrame(*rectTransform, GetFinderFrame(736), uiCreator),
      _textContentName(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                  {.anchor = RectTransformAnchor::Left,
                                                   .position = {24, 0},
                                                   .size = {308, 44},
                                                   .pivot = {0, 0.5f},
                                                   .alignment = engine::TextAnchor::MiddleLeft,
                                                   .color = UIPreset::GetNormalTextColor()})),
      _textNeedLevel(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                {.anchor = RectTransformAnchor::Right,
                                                 .position = {-90, 0},
                                                 .size = {132, 22},
                                                 .alignment = engine::TextAnchor::MiddleRight,
                                                 .color = UIPreset::GetNormalTextColor()})) {
    // The frame is hidden at first, so a new row doesn't look selected.
    SetSelected(false);
    SetSize(Width, Height);
}

void UIGroupFinderListItem::SetData(const UIGroupFinderListItemData& data) {
    const Message& texts = _message.groupFinderMenuMessage;
    // The sign selects the hint: 0 for a quest to be received, a positive number for a quest to be
    // brought to that step, and a negative number for a quest to be completed. With 3, the hint
    // for a step gets the quest title and "3".
    const std::int32_t step = data.showConditionQuestSequence;
    _textContentName->SetText(
        data.showEnabled
            ? data.contentData->contentName
            : TextUtil::Replace(
                  texts.GetMessage(step == 0  ? FinderRowNo::GROUP_FINDER_LIST_TITLE_SHOW_CONDITION_RECEIVED_QUEST
                                   : step > 0 ? FinderRowNo::GROUP_FINDER_LIST_TITLE_SHOW_CONDITION_RECEIVED_QUEST_SEQ
                                              : FinderRowNo::GROUP_FINDER_LIST_TITLE_SHOW_CONDITION_COMPLETE_QUEST),
                  data.showConditionQuestTitle, std::to_string(step)));
    CustomTextExtension::FitScaleByTextWidth(*_textContentName);
    // The upper limit appears only if it is above the lower one and below MaxLevelInvisible.
    // Levels 60 and 70 pass both numbers to the message; 60 and 60, or 60 and 9999, pass "60" and
    // an empty text.
    const bool isRange = data.needLevel < data.maxLevel && data.maxLevel < MaxLevelInvisible;
    _textNeedLevel->SetText(TextUtil::Replace(texts.GetMessage(FinderRowNo::GROUP_FINDER_LIST_MESSAGE_NEED_LEVEL),
                                              std::to_string(data.needLevel),
                                              isRange ? std::to_string(data.maxLevel) : ""));
    CustomTextExtension::FitScaleByTextWidth(*_textNeedLevel);
    // Has to be set before SetSelectCursor, which paints the row with it.
    _color = data.IsEnabled() ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    SetSelectCursor(false);
}

void UIGroupFinderListItem::SetSelectCursor(bool show) {
    // The tint is multiplied with the stored colour, not with the image's current one, so repeated
    // calls don't darken the row further, and hiding the cursor restores it exactly.
    _uiBaseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * _color : _color);
}

} // namespace game
