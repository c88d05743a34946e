/*
 * Draws one crafting slot as a cell of a list, with a plate, a selection frame and a text for its
 * state or remaining time. SetData copies the slot, writes the text and resets the plate's colour.
 * SetSelectCursor picks that colour from the copied slot, so it relies on SetData having run. The
 * frame is switched separately, which lets a cell be selected without having the cursor.
 */
#include "menus/synthesis/LegacyUIItemSynthesisButton.h"

#include "core/const/msgno/ItemSynthesisMenuMsgNo.h"
#include "core/message/Message.h"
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

constexpr engine::Color finishedColor = engine::Color32(188, 235, 255, 255);
constexpr std::int32_t minutesOfDay = 24 * 60;

// Treats remainingTime as minutes. The order of the tests matters: a free slot is ruled out first,
// then a finished one, so a time is given just for a craft that is still running.
std::string DescribeSlot(const UIComposeEachSlot& slot, const Message& message) {
    using No = ItemSynthesisMenuMsgNo;
    const std::int32_t minutes = slot.remainingTime;
    const auto tell = [&](std::int32_t text, std::int32_t whole, std::int32_t rest) {
        return TextUtil::Replace(message.GetMessage(text), std::to_string(whole), std::to_string(rest));
    };
    if (!slot.IsBusy())
        return message.GetMessage(No::ITEM_SYNTHESIS_MENU_MSG_SLOT_EMPTY);
    if (slot.isCreatingFinished())
        return message.GetMessage(No::ITEM_SYNTHESIS_MENU_MSG_SLOT_CREATED);
    // Below a day the text gets hours and minutes: 135 gives 2 and 15. Exactly 1440 already counts
    // as a day.
    if (minutes < minutesOfDay)
        return tell(No::ITEM_SYNTHESIS_MENU_MSG_SLOT_HOUR, minutes / 60, minutes % 60);
    // From a day on, the text gets days and hours, and the odd minutes are dropped: 1530 gives 1
    // day, then 1530 % 1440 = 90 and 90 / 60 = 1 hour.
    return tell(No::ITEM_SYNTHESIS_MENU_MSG_SLOT_DAY, minutes / minutesOfDay, minutes % minutesOfDay / 60);
}

} // namespace

// The message object is kept by reference, so it must outlive the button.
LegacyUIItemSynthesisButton::LegacyUIItemSynthesisButton(engine::RectTransform& parent, const Message& message,
                                                         const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform,
                 {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {124, 100}},
                 uiCreator),
      _selectedImage(*rectTransform,
                     {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {124, 100}},
                     uiCreator),
      _itemName(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.size = {100, 100},
                                            .alignment = engine::TextAnchor::MiddleCenter,
                                            .color = UIPreset::GetNormalTextColor()})) {
    SetSize(Width, Height);
    SetSelected(false);
}

void LegacyUIItemSynthesisButton::SetData(const UIComposeEachSlot& slot) {
    itemData = slot;
    _itemName->SetText(DescribeSlot(slot, _message));
    CustomTextExtension::FitScaleByTextWidth(*_itemName);
    // The cell may have shown the cursor for another slot. This must come after itemData is
    // copied, since the colour depends on it, and the list puts the cursor back if it belongs
    // here.
    SetSelectCursor(false);
}

void LegacyUIItemSynthesisButton::SetSelectCursor(bool show) {
    // The cursor colour wins over the finished colour, which comes back when the cursor leaves.
    _baseImage.SetColor(show                                                 ? UIGlobal::SELECT_CURSOR_COLOR
                        : itemData.IsBusy() && itemData.isCreatingFinished() ? finishedColor
                                                                             : engine::Color::White());
}

} // namespace game
