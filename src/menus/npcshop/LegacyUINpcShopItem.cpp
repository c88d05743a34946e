/*
 * Fills and draws one row of an exchange list: icon, name, costs, purchases left and time left.
 * The constructor builds the images and texts once, and SetData then refills them, so one row can
 * show different articles in turn. SetData keeps a fixed order, since SetCosts records which costs
 * the player can't meet and SetColor reads that at the end. SetColor also stores the row's tint,
 * which SetSelectCursor later combines with the cursor color. Taps take a separate path:
 * GetPushedButtonType only tells which part was hit and leaves the reaction to the caller.
 */
#include "menus/npcshop/LegacyUINpcShopItem.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "core/text/CharCode.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "net/message/item/TradeMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using ShopImage = LegacyUIRawImage::ImageType;
using ShopItemNo = NpcShopMenuMsgNo;
using engine::TextAnchor;

// Two combined edges pin an element to a corner, so offsets from the top or right edge are
// negative here and those from the bottom are positive.
constexpr auto shopUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left,
               shopUpperRight = RectTransformAnchor::Top | RectTransformAnchor::Right,
               shopLowerRight = RectTransformAnchor::Bottom | RectTransformAnchor::Right;
// costsRight is the right edge shared by the numbers of the cost lines, measured from the row's
// left side. characterWidth is the width reckoned for one character at font size 22; SetCost
// multiplies it to find where a number begins.
constexpr float costsRight = 373, characterWidth = 11;
constexpr engine::Color shopShortage = engine::Color32(255, 58, 58, 255);

} // namespace

// The icon gets no texture here, because it depends on the article and is chosen in SetIcon. The
// message resource is kept by reference and read on each SetData call, so it must outlive the row.
LegacyUINpcShopItem::LegacyUINpcShopItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                         const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _limitTimeBaseImage(*rectTransform,
                          {.type = ShopImage::NinePatchClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {800, 328, 24, 24},
                           .border = {8, 0, 8, 0},
                           .anchor = shopLowerRight,
                           .position = {-76, 20},
                           .size = {120, 24}},
                          uiCreator),
      _button(*rectTransform, uiCreator),
      _rarity(*rectTransform, uiCreator),
      _iconImage(*rectTransform,
                 {.type = ShopImage::ClipRect, .anchor = shopUpperLeft, .position = {72, -27}, .size = {48, 48}},
                 uiCreator),
      _helpButton(*rectTransform,
                  {.type = ShopImage::ClipRect,
                   .slot = UIPreset::GetLocalizeTexture(),
                   .part = {112, 304, 32, 32},
                   .anchor = shopUpperLeft,
                   .position = {24, -30},
                   .size = {32, 32}},
                  uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = ShopImage::ClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {144, 368, 32, 32},
                           .anchor = shopUpperLeft,
                           .position = {90, -39},
                           .size = {24, 24}},
                          uiCreator),
      _selectedImage(*rectTransform, LegacyUITallRow::GetSelectedFrame(), uiCreator),
      _newImage(*rectTransform,
                {.type = ShopImage::ClipRect,
                 .slot = UIPreset::GetLocalizeTexture(),
                 .part = {336, 232, 56, 24},
                 .anchor = shopUpperLeft,
                 .position = {40, -12},
                 .size = {56, 24}},
                uiCreator) {
    _rarity.SetAnchor(shopUpperLeft);
    _rarity.SetPosition(120, -16);
    // The pivot follows the alignment: 0 for left, 1 for right, 0.5 for centered text. The x
    // position is therefore the text's left edge, right edge or middle, and SetCost relies on this
    // when it moves a right-aligned number.
    const auto place = [&](RectTransformAnchor anchor, engine::Vector2 position, engine::Vector2 size,
                           TextAnchor alignment, std::int32_t fontSize = 22) -> CustomText& {
        const float side = alignment == TextAnchor::MiddleLeft ? 0 : alignment == TextAnchor::MiddleRight ? 1 : 0.5f;
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                          {.anchor = anchor,
                                           .position = position,
                                           .size = size,
                                           .pivot = {side, 0.5f},
                                           .alignment = alignment,
                                           .fontSize = fontSize,
                                           .color = UIPreset::GetNormalTextColor()});
    };
    _itemNameText = place(shopUpperLeft, {108, -36}, {352, 22}, TextAnchor::MiddleLeft);
    // Title and value share a line without overlapping: counted from the row's right edge, the
    // title spans -200 to -100 and the value -98 to -28.
    _changeRemainTitleText = place(shopUpperRight, {-200, -16}, {100, 16}, TextAnchor::MiddleLeft, 16);
    _changeRemainText = place(shopUpperRight, {-28, -16}, {70, 16}, TextAnchor::MiddleRight, 16);
    _limitTimeText = place(shopLowerRight, {-76, 20}, {154, 22}, TextAnchor::MiddleCenter, 16);
    // The lines lie at y = -66, -88 and -110, within the row's height of 136. exist and num start
    // at the same right edge until SetCost shifts exist to the left.
    for (float y = -66; CostLine & line : _costLines) {
        line.name = place(shopUpperLeft, {19, y}, {198, 22}, TextAnchor::MiddleLeft);
        line.exist = place(shopUpperLeft, {costsRight, y}, {66, 22}, TextAnchor::MiddleRight);
        line.num = place(shopUpperLeft, {costsRight, y}, {88, 22}, TextAnchor::MiddleRight);
        y -= 22;
    }
    SetSize(Width, Height);
}

// Each call replaces the whole content but leaves the selection frame alone. It also removes the
// cursor tint, because SetColor repaints the base image, so SetSelectCursor has to be called again
// afterwards if the cursor is on this row.
void LegacyUINpcShopItem::SetData(const UINpcShopItemData& data) {
    const bool isPossible = !data.IsLackMaterialAndCharge();
    SetCosts(data);
    SetIcon(data);
    // Without itemData, a default awaken type is set, so the one from the previous article doesn't
    // remain.
    _rarity.SetAwaken(data.itemData ? data.itemData->awakenType : ItemAwakenType{});
    _rarity.SetRareRank(data.rareRank);
    _itemNameText->SetText(data.name);
    CustomTextExtension::FitScaleByTextWidth(*_itemNameText);
    const ChangeRemain remain = GetChangeRemainText(data, _message);
    _changeRemainTitleText->SetText(remain.title);
    _changeRemainText->SetText(remain.value);
    _limitTimeText->SetText(GetLimitTimeText(data.limitTime, _message));
    _newImage.SetActive(data.isNew);
    // GetPushedButtonType checks this active state, so a row without a help item never reports
    // Help.
    _helpButton.SetActive(data.GetHelpItemId() != 0);
    if (isPossible)
        _button.Show(_message.npcShopMenuMessage.GetMessage(ShopItemNo::NPC_SHOP_MENU_MSG_BUTTON_CHANGE));
    else
        _button.Hide();
    SetColor(isPossible ? engine::Color::White() : engine::Color(UIGlobal::GRAYOUT_COLOR));
}

// Item costs come first, then currencies, until the lines run out. With two items, paid points and
// gold, for example, the items and the points take the three lines and gold isn't shown.
void LegacyUINpcShopItem::SetCosts(const UINpcShopItemData& data) {
    const auto text = [this](std::int32_t number) -> const std::string& {
        return _message.fieldMessage.GetMessage(number);
    };
    _filledLines = 0;
    // The three lists are parallel: each non-null item needs an amount and an owned count at the
    // same index. Null entries are skipped without using up a line.
    for (std::size_t i = 0; i < data.costItemDatas.size(); ++i)
        if (data.costItemDatas[i])
            SetCost(data.costItemDatas[i]->name, data.costItemNums[i], data.costExistItemNums[i]);
    // The order of this table is the order of display, and so decides which currencies are left
    // out when lines are scarce.
    const struct {
        std::int32_t cost, exist, name;
    } currencies[] = {
        {data.costPaidPlatformPoint, data.costExistPaidPlatformPoint, FieldMsgNo::FIELD_MSG_TRADE_PAID_PLATFORM_POINT},
        {data.costFreePlatformPoint, data.costExistFreePlatformPoint, FieldMsgNo::FIELD_MSG_TRADE_FREE_PLATFORM_POINT},
        {data.costCasinoMedal, data.costExistCasinoMedal, FieldMsgNo::FIELD_MSG_TRADE_CASINOMEDAL},
        {data.costGold, data.costExistGold, FieldMsgNo::FIELD_MSG_MARKET_INPUT_PRICE_RIGHT},
        {data.costBondHideoutPoint, data.costExistBondHideoutPoint, FieldMsgNo::FIELD_MSG_TRADE_BOND_HIDEOUT_POINT},
        {data.costBondHideoutSoloPoint, data.costExistBondHideoutSoloPoint,
         FieldMsgNo::FIELD_MSG_TRADE_BOND_HIDEOUT_SOLO_POINT},
    };
    for (const auto& [cost, exist, name] : currencies)
        if (cost > 0)
            SetCost(text(name), cost, exist);
    // Unused lines still hold the texts of an earlier article, so they are hidden rather than
    // cleared.
    for (std::size_t i = 0; i < CostItemMax; ++i)
        for (CustomText* const each : {_costLines[i].name.Get(), _costLines[i].exist.Get(), _costLines[i].num.Get()})
            each->SetActive(i < _filledLines);
}

void LegacyUINpcShopItem::SetCost(std::string_view name, std::int32_t cost, std::int32_t exist) {
    if (_filledLines == CostItemMax)
        return;
    CostLine& line = _costLines[_filledLines++];
    line.name->SetText(name);
    line.exist->SetText(TextUtil::GetNumberTextWithComma(exist));
    const std::string needed = "/" + TextUtil::GetNumberTextWithComma(cost);
    line.num->SetText(needed);
    // Places the owned count directly left of the needed amount, as in "20/1,500". "/1,500" has 6
    // characters, so the count's right edge moves to 373 - 11 * 6 = 307.
    line.exist->SetPosition(costsRight - characterWidth * static_cast<float>(CharCode::GetStringLengthByte(needed)),
                            line.exist->GetRectTransform().GetAnchoredPosition().y);
    // Owning exactly the needed amount is enough: 5 of 5 isn't short, 4 of 5 is.
    line.isShort = exist < cost;
    // num is not scaled, because the position of exist assumes its full character width.
    CustomTextExtension::FitScaleByTextWidth(*line.name);
    CustomTextExtension::FitScaleByTextWidth(*line.exist);
}

void LegacyUINpcShopItem::SetIcon(const UINpcShopItemData& data) {
    // The search has a side effect: SetElementalIcon sets up the image, and the first item for
    // which it succeeds ends the search. If none does, the image is hidden.
    _elementalIconImage.SetActive(std::ranges::any_of(data.rewardItemDatas, [this](const ItemData* item) {
        return item && LegacyUIUtil::SetElementalIcon(item->elementalType, _elementalIconImage);
    }));
    // The first reward item with a material category takes precedence over itemData for the icon.
    const auto stuff = std::ranges::find_if(data.rewardItemDatas, [](const ItemData* item) {
        return item && item->materialCategory != MaterialCategory::None;
    });
    if (!LegacyUIUtil::ShowItemIcon(stuff == data.rewardItemDatas.end() ? data.itemData : *stuff, data.itemIconType,
                                    _iconImage))
        SetIconOfOtherReward(data);
}

// Called when ShowItemIcon returns false. questRewardData must be set in that case, since it is
// dereferenced without a check.
void LegacyUINpcShopItem::SetIconOfOtherReward(const UINpcShopItemData& data) {
    const QuestRewardData& reward = *data.questRewardData;
    // Only one icon fits, so the first positive amount in this order wins. A reward of 5 gems and
    // 100 gold shows the gem.
    const CostIconType currency = reward.rewardGem > 0                 ? CostIconType::Gem
                                  : reward.rewardKariGold > 0          ? CostIconType::EtherStone
                                  : reward.rewardPaidPlatformPoint > 0 ? CostIconType::PaidPlatformPoint
                                  : reward.rewardFreePlatformPoint > 0 ? CostIconType::FreePlatformPoint
                                  : reward.rewardCasinoMedal > 0       ? CostIconType::CasinoMedal
                                  : reward.rewardGold > 0              ? CostIconType::Money
                                  : reward.rewardLike > 0              ? CostIconType::Like
                                                                       : CostIconType::None;
    // A recipe is considered only when the reward contains none of the currencies above.
    const bool isRecipe = currency == CostIconType::None && !reward.rewardRecipeIds.empty();
    // The recipe icon lies in a different texture from the currency icons, so the texture is set
    // each time, even if the row showed the other kind before.
    _iconImage.SetImage(
        UIResource::getResource(isRecipe ? UIPreset::GetLocalizeTexture() : UIPreset::GetCommonTexture()));
    _iconImage.SetActive(
        isRecipe ? LegacyUIUtil::SetItemIcon(LegacyUIUtil::GetItemIconByItemCategory(ItemCategory::Recipe), _iconImage)
                 : LegacyUIUtil::SetCostIcon(currency, _iconImage));
}

// Uses the largest unit that fits and rounds down: 90000 seconds give 1 day, 7199 give 1 hour, and
// 59 give 0 minutes. A negative value means that there is no time limit.
std::string LegacyUINpcShopItem::GetLimitTimeText(std::int32_t seconds, const FieldMessageResource& message) {
    constexpr std::int32_t hour = 3600, day = 24 * hour;
    const auto say = [&](std::int32_t number, std::int32_t count) {
        return TextUtil::Replace(message.npcShopMenuMessage.GetMessage(number), std::to_string(count));
    };
    return seconds < 0       ? message.npcShopMenuMessage.GetMessage(ShopItemNo::NPC_SHOP_MENU_MSG_NO_LIMIT)
           : seconds >= day  ? say(ShopItemNo::NPC_SHOP_MENU_MSG_DAY_LIMIT, seconds / day)
           : seconds >= hour ? say(ShopItemNo::NPC_SHOP_MENU_MSG_HOUR_LIMIT, seconds / hour)
                             : say(ShopItemNo::NPC_SHOP_MENU_MSG_MINUTE_LIMIT, seconds / 60);
}

// A negative maxCharge gives two empty strings, so the row shows nothing there. Zero means
// unlimited, and a positive value is the limit from which nowCharge is subtracted: 5 allowed and 2
// used give "3".
LegacyUINpcShopItem::ChangeRemain LegacyUINpcShopItem::GetChangeRemainText(const UINpcShopItemData& data,
                                                                           const FieldMessageResource& message) {
    const auto text = [&](std::int32_t number) { return message.npcShopMenuMessage.GetMessage(number); };
    if (data.maxCharge < 0)
        return {};
    if (data.maxCharge == 0)
        return {text(ShopItemNo::NPC_SHOP_MENU_MSG_CHANGE_TITLE), text(ShopItemNo::NPC_SHOP_MENU_MSG_CHANGE_UNLIMITED)};
    using Type = QuestRewardChargeType;
    // The title names the period of the limit; charge types not listed here get the general title.
    return {text(data.chargeType == Type::Weekly  ? ShopItemNo::NPC_SHOP_MENU_MSG_CHANGE_WEEK_TITLE
                 : data.chargeType == Type::Daily ? ShopItemNo::NPC_SHOP_MENU_MSG_CHANGE_DAY_TITLE
                 : data.chargeType == Type::Hour  ? ShopItemNo::NPC_SHOP_MENU_MSG_CHANGE_HOUR_TITLE
                 : data.chargeType == Type::Month ? ShopItemNo::NPC_SHOP_MENU_MSG_CHANGE_MONTH_TITLE
                                                  : ShopItemNo::NPC_SHOP_MENU_MSG_CHANGE_TITLE),
            std::to_string(data.maxCharge - data.nowCharge)};
}

// Stores the tint and multiplies it into each color, so that a grayed-out row keeps its color
// differences. The selection frame and the new mark are left untinted.
void LegacyUINpcShopItem::SetColor(engine::Color color) {
    _color = color;
    for (LegacyUIRawImage* const image :
         {&_baseImage, &_lineImage, &_limitTimeBaseImage, &_iconImage, &_helpButton, &_elementalIconImage})
        image->SetColor(color);
    _rarity.SetColor(color);
    const engine::Color textColor = UIPreset::GetNormalTextColor() * color;
    for (CustomText* const text : {_itemNameText.Get(), _changeRemainTitleText.Get(), _changeRemainText.Get()})
        text->SetColor(textColor);
    _limitTimeText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * color);
    for (const CostLine& line : _costLines) {
        line.name->SetColor(textColor);
        line.num->SetColor(textColor);
        // Only the owned count turns red, and the needed amount keeps the normal color. The
        // isShort flags must already belong to the current article.
        line.exist->SetColor(line.isShort ? shopShortage * color : textColor);
    }
}

void LegacyUINpcShopItem::SetSelectCursor(bool show) {
    // Starting from the stored tint keeps a grayed-out row gray under the cursor, and lets the row
    // return to its exact former color when the cursor leaves.
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * _color : _color);
}

// The parts are tested from the most specific to the least. The buttons lie on the row, so testing
// Base first would hide taps on them.
LegacyUINpcShopItem::PushedButtonType LegacyUINpcShopItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    // The rectangle test looks only at the position, so a hidden help button has to be ruled out
    // separately.
    const bool isHelp =
        _helpButton.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                      _helpButton.GetRectTransform(), event.position, event.pressHit.camera.Get());
    return _button.IsPushed(event) ? PushedButtonType::Use
           : isHelp                ? PushedButtonType::Help
           : Contains(event)       ? PushedButtonType::Base
                                   : PushedButtonType::None;
}

} // namespace game
