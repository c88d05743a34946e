/*
 * Shows a remaining time as days, hours and minutes on a background that is fitted to the text.
 * The constructor places the background and the text in the same corner of the parent, and Show
 * then updates both together. Show can be called again whenever the time changes.
 */
#include "menus/guild/hideout/BondLimitTag.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/message/Message.h"
#include "core/text/CharCode.h"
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

constexpr auto limitCorner = RectTransformAnchor::Top | RectTransformAnchor::Right;

} // namespace

// The text's pivot is at its right edge, so it keeps its distance of 31 from the corner and grows
// to the left. The background's width of 200 only lasts until Show calculates the real one.
BondLimitTag::BondLimitTag(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _base(parent,
            {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
             .slot = UIPreset::GetCommonTexture(),
             .part = {800, 328, 24, 24},
             .border = {8, 0, 8, 0},
             .anchor = limitCorner,
             .size = {200, 24}},
            uiCreator),
      _text(CustomTextExtension::Place(uiCreator.CreateClipRectText(), parent,
                                       {.anchor = limitCorner,
                                        .position = {-31, -13},
                                        .size = {0, 16},
                                        .pivot = {1, 0.5f},
                                        .alignment = engine::TextAnchor::MiddleRight,
                                        .fontSize = UIGlobal::FONTSIZE_SMALL,
                                        .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {}

void BondLimitTag::Show(std::int32_t seconds, const Message& questMenuMessage) {
    using No = QuestMenuMsgNo;
    // Both parts are siblings under the parent, so each has to be hidden separately. Zero seconds
    // still count as a visible time.
    _base.SetActive(seconds >= 0);
    _text->SetActive(seconds >= 0);
    if (seconds < 0)
        return;
    constexpr std::int32_t hour = 3600, day = 24 * hour;
    // Leftover seconds are dropped. For example, 93784 seconds are 26 hours, which leaves 2 after
    // the full day, and 1563 minutes, which leave 3 after the full hours; the text gets 1 day, 2
    // hours and 3 minutes.
    const std::string hours = std::to_string(seconds / hour % 24), minutes = std::to_string(seconds / 60 % 60);
    const std::string text =
        seconds >= day
            ? TextUtil::Replace(questMenuMessage.GetMessage(No::QUEST_MENU_MSG_QUEST_LIST_LIMIT_TIME_DAY),
                                std::to_string(seconds / day), hours, minutes)
            : TextUtil::Replace(questMenuMessage.GetMessage(No::QUEST_MENU_MSG_QUEST_LIST_LIMIT_TIME), hours, minutes);
    // Allows 8 units per byte and a margin of 16 on both sides. A text of 10 bytes makes the tag
    // 112 wide and puts its centre at -71, so its right edge stays at -15, 16 units beyond the
    // text's right edge at -31.
    const float width = 8 * static_cast<float>(CharCode::GetStringLengthByte(text)) + 32;
    _base.SetSize(width, 24);
    _base.SetPosition(-15 - width / 2, -13);
    _text->SetText(text);
}

} // namespace game
