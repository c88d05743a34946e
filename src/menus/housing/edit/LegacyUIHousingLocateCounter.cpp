/*
 * Draws two rows of right-aligned texts in the top right corner, one for blocks and one for
 * furniture. The constructor builds each row with CreateRow, which measures every number it
 * creates to find the place of the text to its left. Afterwards, new counts arrive through Show,
 * which compares them with the count kept in the row and rewrites the two numbers if anything
 * differs. It can therefore be called in every frame without setting texts each time.
 */
#include "menus/housing/edit/LegacyUIHousingLocateCounter.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

// The limit itself already counts as full: with a limit of 100, 99 is white and 100 is red.
void ShowLocateNumber(CustomText& text, const std::string& format, std::int32_t number, std::int32_t limit) {
    constexpr engine::Color32 full{255, 0, 0, 255};
    text.SetText(TextUtil::Replace(format, std::to_string(number)));
    text.SetColor(number >= limit ? engine::Color(full) : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
}

} // namespace

LegacyUIHousingLocateCounter::LegacyUIHousingLocateCounter(engine::RectTransform& parent,
                                                           const LegacyUICreator& uiCreator,
                                                           const Message& housingMessage)
    : LegacyUIObjectBase(parent, "LocateCounter"), _message(housingMessage) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _blocks = CreateRow(uiCreator, 0, housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_BLOCK));
    _furniture = CreateRow(uiCreator, -32, housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_FURNITURE));
}

LegacyUIHousingLocateCounter::Row LegacyUIHousingLocateCounter::CreateRow(const LegacyUICreator& uiCreator, float y,
                                                                          const std::string& title) const {
    // This is the right edge of the next text, because the pivot's x is 1. The lambda captures it
    // by reference, so each call uses the value as moved by the lines between the calls.
    float x = -15;
    const auto createText = [&](const std::string& first) {
        CustomText& text = CustomTextExtension::Place(uiCreator.CreateText(), GetTransform(),
                                                      {.position = {x, y},
                                                       .size = {110, 22},
                                                       .pivot = {1, 0.5f},
                                                       .alignment = engine::TextAnchor::MiddleRight,
                                                       .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
        text.SetOutlineEnabled(true);
        text.SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
        text.SetText(first);
        return engine::Ref<CustomText>(text);
    };
    // The texts are arranged from right to left, with space for larger numbers.
    Row row;
    row.located = createText(
        TextUtil::Replace(_message.GetMessage(HousingNpcuiMsgNo::HOUSING_BLOCK_COUNTER_LOCATE_NUM_FORMAT), "0"));
    // The width can be measured only after createText has set the "0". With a width of 40, the
    // next right edge is -15 - 40 - 39.6 = -94.6. The positions aren't computed again, so longer
    // numbers must fit into the added space.
    x -= row.located->GetPreferredWidthForCustom() + 39.6f;
    row.types = createText(
        TextUtil::Replace(_message.GetMessage(HousingNpcuiMsgNo::HOUSING_BLOCK_COUNTER_TYPE_NUM_FORMAT), "0"));
    x -= row.types->GetPreferredWidthForCustom() + 26.4f;
    row.title = createText(title);
    return row;
}

void LegacyUIHousingLocateCounter::Show(Row& row, const Count& count) const {
    // A new row holds a count of zeros, which agrees with the "0" texts from CreateRow. The limits
    // are compared too, because a new limit can change the colour while the number stays the same.
    if (row.count == count)
        return;
    row.count = count;
    ShowLocateNumber(*row.types, _message.GetMessage(HousingNpcuiMsgNo::HOUSING_BLOCK_COUNTER_TYPE_NUM_FORMAT),
                     count.types, count.typeLimit);
    ShowLocateNumber(*row.located, _message.GetMessage(HousingNpcuiMsgNo::HOUSING_BLOCK_COUNTER_LOCATE_NUM_FORMAT),
                     count.located, count.locateLimit);
}

} // namespace game
