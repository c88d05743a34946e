/*
 * Builds and fills the sliding panel that shows one box: name, exchange period, banner, the kind
 * of cost with the amount held, and a button each for 1 and for 30 draws. SetBoxGachaData derives
 * the shown values from the box, master data and inventory passed in, so price, held amount and
 * enabled state change together when it is called again. Both buttons share one unit cost from
 * GetBoxCost and differ in the stack that multiplies it. The parts hang on _animObject, so
 * opening, closing and moving act on that object alone. A press is read with GetPushedStack, which
 * turns the button's flag into its number of draws.
 */
#include "menus/boxgacha/LegacyUIBoxGachaInformation.h"

#include "core/const/msgno/BoxGachaMenuMsgNo.h"
#include "core/text/CharCode.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/MaterialUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/boxgacha/UIBoxGachaData.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <string>

namespace game {
namespace {

using BoxNo = BoxGachaMenuMsgNo;

// The buttons are mirrored around x = 0, with the single draw at -140 and the multiple draw at
// 140. The cost text shares the x of its button and lies 54 lower.
constexpr float exchangeButtonX = 140, exchangeButtonY = -100, exchangeCostY = -154;

// The cost of one draw in the form that the panel shows. An item cost leaves icon at None and is
// told by its name; a currency cost sets the icon and leaves the name empty. The default value,
// with a price of 0, stands for a box without a cost.
struct BoxCost {
    CostIconType icon = CostIconType::None;
    std::string name, held; // name of the item, and how much of the item or currency the player has
    std::int32_t price = 0;
};

// Picks one kind of cost, in the order item, KariGold, Zell: the first that is set is returned,
// and later ones aren't shown.
BoxCost GetBoxCost(const BoxGachaData& box, const MasterDatas& masterDatas, const Inventory& inventory) {
    if (box.costItemId != 0) {
        // An id without master data gives an empty name, but the held amount and the price are
        // still filled in.
        const ItemData* const item = masterDatas.masterItemData->GetById(box.costItemId);
        // UIBoxGachaData limits the draws with the same CountFree call, so the amount shown here
        // agrees with the one that enables the buttons.
        return {CostIconType::None, item ? item->name : "",
                std::to_string(MaterialUtil::CountFree(box.costItemId, inventory.bag)), box.costItemNum};
    }
    if (box.costKariGold > 0)
        return {CostIconType::EtherStone, "", TextUtil::GetNumberTextWithComma(inventory.kariGold.money),
                box.costKariGold};
    if (box.costZell > 0)
        return {CostIconType::Money, "", TextUtil::GetNumberTextWithComma(inventory.gold.money), box.costZell};
    return {};
}

} // namespace

// The cost icon and text are children of the panel, not of the button, so SetEnabled has to tint
// them separately. The icon gets no position here, because its x depends on the text that SetCost
// receives.
LegacyUIBoxGachaInformation::ExchangeButton::ExchangeButton(engine::RectTransform& parent, std::int32_t draws, float x,
                                                            const LegacyUICreator& uiCreator)
    : stack(draws),
      button(uiCreator),
      costIcon(parent, {.slot = UIPreset::GetCommonTexture(), .part = {896, 472, 32, 32}, .size = {32, 32}}, uiCreator),
      costText(CustomTextExtension::Place(uiCreator.CreateText(), parent,
                                          {.position = {x, exchangeCostY},
                                           .alignment = engine::TextAnchor::MiddleCenter,
                                           .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    button.SetParent(parent);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    // Borders of 24 leave 56 - 2 * 24 = 8 pixels in the middle to stretch, so the corners keep
    // their shape at 160 x 80.
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSizeAndColliderSize(160, 80);
    button.SetPosition(x, exchangeButtonY);
    button.SetFontSize(28);
    costText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    costText->SetOutlineEnabled(true);
}

// Puts the icon to the left of the centred text. The text's width is estimated from its length, at
// 5.5 per character on each side of the middle: with a length of 5, the icon goes 5 * 5.5 + 16 + 2
// = 45.5 left of the middle.
void LegacyUIBoxGachaInformation::ExchangeButton::SetCost(CostIconType icon, std::string_view text) {
    constexpr float halfCharacter = 5.5f, halfIcon = 16, gap = 2;
    costText->SetText(text);
    const engine::Vector2 middle = costText->GetRectTransform().GetAnchoredPosition();
    const auto length = static_cast<float>(CharCode::GetStringLengthByte(text));
    costIcon.SetPosition(middle.x - length * halfCharacter - halfIcon - gap, middle.y);
    // The result of SetCostIcon decides the visibility on each call, so the icon follows when the
    // next box has another kind of cost.
    costIcon.SetActive(LegacyUIUtil::SetCostIcon(icon, costIcon));
}

// Multiplying by white leaves the normal colours as they are, so one factor serves both states for
// the label, the cost text and the icon.
void LegacyUIBoxGachaInformation::ExchangeButton::SetEnabled(bool enabled) {
    const engine::Color color = enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR;
    button.SetEnableControlReserve(enabled);
    button.SetEnableControlColor(enabled);
    button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK * color);
    costText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * color);
    costIcon.SetColor(color);
}

LegacyUIBoxGachaInformation::LegacyUIBoxGachaInformation(UICanvas& uiCanvas, const LegacyUICreator& uiCreator)
    : _animObject(uiCanvas.getTransform(), "BoxGachaInfo"),
      _frame(_animObject.GetTransform(), 48, uiCreator),
      _exchangeButtons{{{_animObject.GetTransform(), UIBoxGachaData::SingleStack, -exchangeButtonX, uiCreator},
                        {_animObject.GetTransform(), UIBoxGachaData::ContinuousStack, exchangeButtonX, uiCreator}}},
      _costLabel(_animObject.GetTransform(), uiCreator),
      _exchangePeriod(CustomTextExtension::Place(uiCreator.CreateText(), _animObject.GetTransform(),
                                                 {.position = {0, 35},
                                                  .alignment = engine::TextAnchor::UpperCenter,
                                                  .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})),
      _iconImage(_animObject.GetTransform(), {.position = {0, 130}, .size = {512, 160}}, uiCreator) {
    _costLabel.SetPosition(0, -200);
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    _animObject.SetSize(Width, Height);
    // Starts hidden, so that a panel without box data isn't seen after creation.
    _animObject.SetActive(false);
}

// Needs box.boxGachaData. If purchaseAvailable is true, the lineup and the received item list must
// be there too, since IsExchangeAvailable reads them; for a closed box it isn't called.
void LegacyUIBoxGachaInformation::SetBoxGachaData(const UIBoxGachaData& box, const MasterDatas& masterDatas,
                                                  const SaveData& saveData, const Inventory& inventory,
                                                  const FieldMessageResource& message) {
    const Message& texts = message.boxGachaMenuMessage;
    const BoxGachaData& data = *box.boxGachaData;
    _frame.SetName(data.name);
    _exchangePeriod->SetText(TextUtil::Replace(texts.GetMessage(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_PERIOD),
                                               data.startTimeIntervalString, data.endTimeIntervalString));
    const BoxCost cost = GetBoxCost(data, masterDatas, inventory);
    _costLabel.SetLabel(cost.icon, cost.name, cost.held);
    for (ExchangeButton& each : _exchangeButtons) {
        // Multiplied in 64 bits, since 30 draws can exceed 32 bits: a price of 100,000,000 gives
        // 3,000,000,000, beyond the 2,147,483,647 of std::int32_t.
        const std::int64_t price = std::int64_t{cost.price} * each.stack;
        each.button.SetText(
            TextUtil::Replace(texts.GetMessage(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT), std::to_string(each.stack)));
        // A price below 1 leaves the text empty. An item cost has no currency icon, so its number
        // is put into a message; a currency shows the bare number beside its icon.
        each.SetCost(cost.icon, cost.price < 1 ? ""
                                : data.costItemId != 0
                                    ? TextUtil::Replace(texts.GetMessage(BoxNo::BOX_GACHA_MENU_MSG_EXCHANGE_COST_ITEM),
                                                        std::to_string(price))
                                    : TextUtil::GetNumberTextWithComma(price));
        // With 29 prizes left and enough currency, the single draw stays enabled while the button
        // for 30 is disabled.
        each.SetEnabled(box.purchaseAvailable && box.IsExchangeAvailable(each.stack, inventory));
    }
    // Without a banner the image is cleared, so that the banner of the box shown before doesn't
    // remain.
    if (data.bannerId != 0)
        _iconImage.Show(saveData.GetLanguagePath("013_bana_" + std::to_string(data.bannerId)), "", _uiResourceManager);
    else
        _iconImage.Clear();
}

// The single draw is tested first, so it would win if both flags were set. 0 is free to mean none,
// as the stacks are 1 and 30.
std::int32_t LegacyUIBoxGachaInformation::GetPushedStack() const {
    for (const ExchangeButton& each : _exchangeButtons)
        if (each.button.GetPushedFlag())
            return each.stack;
    return 0;
}

void LegacyUIBoxGachaInformation::SetEnableControl(bool enabled) {
    for (ExchangeButton& each : _exchangeButtons)
        each.button.SetEnableControl(enabled);
}

void LegacyUIBoxGachaInformation::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
// Control is taken away when the closing starts, not when it ends, so that a panel sliding out
// takes no further presses.
void LegacyUIBoxGachaInformation::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

} // namespace game
