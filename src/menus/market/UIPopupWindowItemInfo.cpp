#include "menus/market/UIPopupWindowItemInfo.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/market/UIScrollableEachLineItemInfo.h"

namespace game {
namespace {

using ItemInfoNo = FieldMsgNo;

constexpr std::int32_t infoLines = 16; // if there are more, the first lines are removed

} // namespace

UIPopupWindowItemInfo::UIPopupWindowItemInfo(const FieldContext& fieldContext, const ItemData& item)
    : UIPopupWindow(getUICanvasForPopupWindow()), context(fieldContext), itemData(item) {
    setPopupWindowType(POPUPWINDOW_TYPE::SCROLLABLE_EX);
    getScrollableMessageAreaEX().setBufferLineMax(infoLines);
    getPopupWindowBackground().setEnableCloseButton(true);
    setBackKeySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    setTitle(item.name);
}

void UIPopupWindowItemInfo::setMarketData(std::string_view name, std::int32_t countInBag, std::int32_t average,
                                          std::int32_t minPrice, BazarPriceCategoryParameter priceCurrency) {
    confirmType = CONFIRM_TYPE::EXHIBIT_CONFIRM;
    marketName = name;
    count = countInBag;
    averagePrice = average;
    price = minPrice;
    currency = priceCurrency;
}

void UIPopupWindowItemInfo::setMarketDataBuyConfirm(std::int32_t countInMarket, std::int32_t remainingMinutes,
                                                    std::int32_t average, std::int32_t wanted) {
    confirmType = CONFIRM_TYPE::BUY_CONFIRM;
    count = countInMarket;
    remainingTime = remainingMinutes;
    averagePrice = average;
    price = wanted;
}

const std::string& UIPopupWindowItemInfo::getText(std::int32_t number) const {
    return context.messageResource->fieldMessage.GetMessage(number);
}

std::string UIPopupWindowItemInfo::getPriceText(std::int32_t value, BazarPriceCategoryParameter priceCurrency) const {
    if (value < 0)
        return getText(ItemInfoNo::FIELD_MSG_ITEM_INFO_CONTENT_UNKNOWN);
    return TextUtil::Replace(getText(priceCurrency == BazarPriceCategoryParameter::KariGold
                                         ? ItemInfoNo::FIELD_MSG_ITEM_INFO_CONTENT_KARI_GOLD
                                         : ItemInfoNo::FIELD_MSG_ITEM_INFO_CONTENT_MONEY),
                             TextUtil::GetNumberTextWithComma(value));
}

void UIPopupWindowItemInfo::createObjects() {
    UIPopupWindow::createObjects();
    addLine(ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_NAME, itemData.name);
    UIScrollableMessageWindowEX& window = getScrollableMessageAreaEX();
    const auto rarity = std::make_shared<UIScrollableEachLineItemInfo>(*uiCanvas, window);
    rarity->setText(0, getText(ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_RARITY), "", true);
    rarity->setRareRank(itemData.rareRank, itemData.awakenType);
    window.addEachLine(rarity);
    addMarketLines();
    addExplanation();
    addLine(0, "");
    if (itemData.IsWeapon() || itemData.IsArmor())
        addStatus();
}

// Adds a line with up to two names and values. If rightHead is 0, the right column is empty.
void UIPopupWindowItemInfo::addLine(std::int32_t leftHead, std::string_view left, std::int32_t rightHead,
                                    std::string_view right) {
    UIScrollableMessageWindowEX& window = getScrollableMessageAreaEX();
    const auto line = std::make_shared<UIScrollableEachLineItemInfo>(*uiCanvas, window);
    if (leftHead != 0 || !left.empty())
        line->setText(0, leftHead == 0 ? "" : getText(leftHead), left, rightHead == 0);
    if (rightHead != 0)
        line->setText(1, getText(rightHead), right, false);
    window.addEachLine(line);
}

void UIPopupWindowItemInfo::addMarketLines() {
    constexpr std::int32_t minutesOfAnHour = 60;
    const std::string number =
        TextUtil::Replace(getText(ItemInfoNo::FIELD_MSG_ITEM_INFO_CONTENT_KO), std::to_string(count));
    if (confirmType == CONFIRM_TYPE::EXHIBIT_CONFIRM) {
        addLine(ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_NUMBER_IN_BAG, number);
        addLine(ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_NATION_NAME, marketName);
        return addLine(ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_AVERAGE_PRICE, getPriceText(averagePrice, currency),
                       ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_MINIMUM_PRICE, getPriceText(price, currency));
    }
    addLine(ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_NUMBER_IN_MARKET, number,
            ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_REMAINING_TIME,
            TextUtil::Replace(getText(ItemInfoNo::FIELD_MSG_ITEM_INFO_CONTENT_REMAINING_TIME),
                              std::to_string(remainingTime / minutesOfAnHour)));
    addLine(0, "");
    addLine(ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_AVERAGE_PRICE, getPriceText(averagePrice, currency),
            ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_PRICE, getPriceText(price, BazarPriceCategoryParameter::Gold));
}

void UIPopupWindowItemInfo::addExplanation() {
    std::int32_t head = ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_EXPLANATION;
    std::string_view rest = itemData.explanation;
    for (bool isLast = false; !isLast; head = 0) {
        const std::size_t end = rest.find('\n');
        isLast = end == std::string_view::npos;
        addLine(head, rest.substr(0, end));
        rest.remove_prefix(isLast ? rest.size() : end + 1);
    }
}

std::int32_t UIPopupWindowItemInfo::getTotalPower() const {
    const GameConfigData& config = *context.gameConfigData;
    const ItemBag& bag = context.userData->inventory.bag;
    if (config.IsNetworkVersionLater(NetworkVersionConstant::newTotalPowerCalc2))
        return CharacterStatusUtil::GetTotalPowerForItemVersion3(itemData, 0, 0, {}, *context.masterDatas, bag);
    if (config.IsNetworkVersionLater(NetworkVersionConstant::newTotalPowerCalc))
        return CharacterStatusUtil::GetTotalPowerForItemVersion2(itemData, 0, 0, {}, *context.masterDatas, bag);
    return itemData.status.GetTotalPower();
}

void UIPopupWindowItemInfo::addStatus() {
    const CharacterStatusEquipParameter& status = itemData.status;
    const ElementalData &attack = status.attackElemental, &defense = status.defenseElemental;
    const std::int32_t power = getTotalPower();
    const struct {
        std::int32_t leftHead, left, rightHead, right;
    } lines[] = {
        {ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_HP, status.maxHitPoint, ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_TOTAL_POWER,
         power},
        {ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_ATTACK, status.attack, ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_DEFENSE,
         status.defense},
        {ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_MAGIC_ATTACK, status.magicAttack,
         ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_MAGIC_DEFENSE, status.magicDefense},
        {ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_ATTACK_FIRE, attack.fire,
         ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_DEFENSE_FIRE, defense.fire},
        {ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_ATTACK_WATER, attack.water,
         ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_DEFENSE_WATER, defense.water},
        {ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_ATTACK_WIND, attack.wind,
         ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_DEFENSE_WIND, defense.wind},
        {ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_ATTACK_EARTH, attack.earth,
         ItemInfoNo::FIELD_MSG_ITEM_INFO_HEAD_DEFENSE_EARTH, defense.earth},
    };
    for (const auto& line : lines)
        addLine(line.leftHead, std::to_string(line.left), line.rightHead, std::to_string(line.right));
}

} // namespace game
