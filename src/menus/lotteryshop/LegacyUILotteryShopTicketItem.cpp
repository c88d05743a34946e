/*
 * Draws one row of a ticket list: a background that doubles as the selection cursor, the ticket
 * number on the left and the purchase time on the right. The constructor builds the widgets once,
 * and SetData can then fill the row with one ticket after another.
 */
#include "menus/lotteryshop/LegacyUILotteryShopTicketItem.h"

#include "core/const/msgno/LotteryShopMenuMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "net/ServerTime.h"
#include "net/message/activity/ZephMessages.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

LegacyUILotteryShopTicketItem::LegacyUILotteryShopTicketItem(engine::RectTransform& parent,
                                                             const LegacyUICreator& uiCreator, const Message& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform,
                 {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 0, 24, 0},
                  .size = {488, Height}},
                 uiCreator) {
    // The two boxes are 264 wide but just 168 apart, so they overlap by 96. Opposite alignments
    // keep the texts at the outer ends.
    const auto createText = [&](float x, engine::TextAnchor alignment) -> CustomText& {
        return CustomTextExtension::Place(
            uiCreator.CreateClipRectText(), *rectTransform,
            {.position = {x, 0}, .size = {264, 22}, .alignment = alignment, .color = UIPreset::GetNormalTextColor()});
    };
    _nameText = createText(-84, engine::TextAnchor::MiddleLeft);
    _purchaseTimeText = createText(84, engine::TextAnchor::MiddleRight);
    SetSize(Width, Height);
}

void LegacyUILotteryShopTicketItem::SetData(const ZephLotteryParameter& ticket) {
    // The ticket stores its time in UTC, and the player sees it in local time.
    const DateTime time = ServerTime::UtcTicksToLocalTime(ticket.playTime.ticksOfUniversalTime);
    _nameText->SetText(std::to_string(ticket.number));
    _purchaseTimeText->SetText(TextUtil::ReplaceTime(
        _message.GetMessage(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_TICKET_PURCHASE_TIME), time));
    // Has to follow SetText, since the scale depends on the width of the new text.
    CustomTextExtension::FitScaleByTextWidth(*_purchaseTimeText);
    // Clears the highlight left from the row's previous ticket. To mark this one, call
    // SetSelectCursor after SetData.
    SetSelectCursor(false);
}

void LegacyUILotteryShopTicketItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

} // namespace game
