/*
 * Builds a window with a list of gains, a list of losses and two buttons, and reports the player's
 * choice. createObjects makes the children that the other methods dereference, so filling and
 * polling work only after it has run. The setTradeData overloads all end in the one that takes
 * TradeData pointers: it fills the lists, sets the title, hides the headings of empty lists and
 * lets locateObjects arrange the result. getResult looks at the buttons first and at the keys
 * second.
 */
#include "ui/panel/popup/UIFieldTrade.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/KeyConfig.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "net/message/item/ItemRecords.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/menu/UISelectMenu2.h"
#include "ui/panel/popup/UIAlertBack.h"
#include "ui/panel/popup/UIPopupWindowBackground.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>
#include <iterator>
#include <optional>
#include <span>
#include <string>

namespace game {
namespace {

// IDs of field messages. `plainNumber` stands for an amount without any text.
constexpr std::int32_t loseHeading = 914, getHeading = 915;
constexpr std::int32_t amountText = 1003, goldText = 1124, quotaText = 1136, plainNumber = 0;
constexpr std::int32_t itemAndBuildupText = 1071, trophyText = 1142;

// Trade types without an entry, such as Dealing, get an empty title. The owner can call setTitle
// for them, but only after setTradeData, which sets the title anew.
constexpr struct {
    TradeType type;
    std::int32_t message;
} titles[] = {
    {TradeType::ItemUse, 1068},      {TradeType::ItemPresent, 1064},  {TradeType::Harvest, 909},
    {TradeType::DropChest, 911},     {TradeType::QuestReward, 1044},  {TradeType::SkillLevelUp, 1069},
    {TradeType::Treasure, 910},      {TradeType::Buildup, 1065},      {TradeType::LimitBreak, 1066},
    {TradeType::Exhibit, 1051},      {TradeType::TradeIn, 1052},      {TradeType::Cancel, 1053},
    {TradeType::Collect, 1054},      {TradeType::OutOfDate, 1055},    {TradeType::Buy, 1056},
    {TradeType::GachaTradeIn, 1067}, {TradeType::FishingReward, 916}, {TradeType::MiningReward, 927},
};

// Ties a number in TradeData to the messages that display it. The order of the entries in the
// arrays below is the order of the rows in the list.
struct AmountRow {
    std::int32_t TradeData::*amount;
    std::int32_t name; // message ID of the name, or 0
    std::int32_t text; // message ID of the format for the amount
};
// Gold has no name message, so the left side of its row stays empty. For baseExp the right side is
// just the digits, for example "250".
constexpr AmountRow amounts[] = {
    {&TradeData::gold, 0, goldText},
    {&TradeData::gem, 1128, amountText},
    {&TradeData::kariGold, 1131, amountText},
    {&TradeData::paidPlatformPoint, 1143, amountText},
    {&TradeData::freePlatformPoint, 1144, amountText},
    {&TradeData::bondHideoutPoint, 1148, amountText},
    {&TradeData::bondHideoutSoloPoint, 1149, amountText},
    {&TradeData::casinoMedal, 1703, amountText},
    {&TradeData::likePoint, 1140, amountText},
    {&TradeData::baseExp, 1125, plainNumber},
    {&TradeData::bondContribution, 1150, amountText},
    {&TradeData::bondHideoutExp, 1151, amountText},
};
// These are separate from the amounts because setItemList puts the trophies between the two
// groups.
constexpr AmountRow quotas[] = {
    {&TradeData::marketExhibitQuota, 1132, quotaText}, {&TradeData::composeQuota, 1133, quotaText},
    {&TradeData::bagQuota, 1134, quotaText},           {&TradeData::bondQuota, 1135, quotaText},
    {&TradeData::itemStorageQuota, 1141, quotaText},
};

// Adds rows to the list of gained or lost items.
class RowWriter {
public:
    RowWriter(UISelectMenu2& list, UIMenuButton::BUTTON_BG_TYPE bgType, engine::Color color,
              const FieldMessageResource& message)
        : _list(list), _bgType(bgType), _color(color), _message(message) {}

    // The scale is computed last, because the space for each text depends on whether the other one
    // is empty. The button is returned so that callers can add an icon or another scale.
    UIMenuButton& Add(std::string_view left, std::string_view right = {}) {
        UIMenuButton& button = _list.addCommand(left);
        button.setBGType(_bgType);
        button.setTextColor(_color);
        button.setRightText(right);
        if (UIWrapText* text = button.getRightText())
            text->setColor(_color);
        UIFieldTrade::SetButtonTextScale(button);
        return button;
    }
    // Amounts of zero or less get no row. With gem = 5, the row shows message 1128 on the left and
    // message 1003, filled with "5", on the right. The temporary strings live until Add returns,
    // so its string views stay valid.
    void AddAmounts(const TradeData& data, std::span<const AmountRow> rows) {
        for (const AmountRow& row : rows)
            if (const std::int32_t amount = data.*row.amount; amount > 0)
                Add(row.name == 0 ? "" : Get(row.name),
                    row.text == plainNumber ? std::to_string(amount) : Get(row.text, std::to_string(amount)));
    }
    std::string Get(std::int32_t id, std::string_view word0 = {}, std::string_view word1 = {}) const {
        return TextUtil::Replace(_message.fieldMessage.GetMessage(id), word0, word1);
    }

private:
    // The list and the messages are held by reference, so a writer must not outlive them. It is
    // used only as a local or temporary object.
    UISelectMenu2& _list;
    UIMenuButton::BUTTON_BG_TYPE _bgType;
    engine::Color _color;
    const FieldMessageResource& _message;
};

// Keeps a missing packet apart from an empty one: a missing packet becomes a null pointer later
// and leaves its list unchanged, while an empty one clears the list.
std::optional<TradeData> FromPacket(const TradePacketParameter* packet) {
    std::optional<TradeData> data;
    if (packet)
        data.emplace().FromPacket(*packet);
    return data;
}

// The pointer refers to the value inside the optional, so it is valid only as long as the optional
// exists and keeps its value.
template <class T>
const T* ToPointer(const std::optional<T>& value) {
    return value ? &*value : nullptr;
}

} // namespace

UIFieldTrade::UIFieldTrade(UICanvas& canvas, const FieldMessageResource& fieldMessage, const MasterDatas& masters)
    : UIModal(canvas), message(fieldMessage), masterDatas(masters) {
    // The size has to be known before createObjects, which passes it to the background and derives
    // positions from it.
    setSize(DEFAULT_WINDOW_WIDTH, DEFAULT_WINDOE_HEIGHT);
    setOpenCloseAnimation(FADE);
}

void UIFieldTrade::createObjects() {
    // The flag is read only here, so changing it after instantiation has no effect.
    if (enableAlertBack)
        addUI<UIAlertBack>();
    uiBackground = std::make_shared<UIPopupWindowBackground>(*uiCanvas);
    uiBackground->setBackgroundtSize(width, height);
    uiBackground->setShowBottomLine(true);
    addOptionalUIAndInstantiate(uiBackground);
    createHeading(lose);
    createHeading(get);
    lose.uiMenuItemList = CreateItemList();
    get.uiMenuItemList = CreateItemList();

    // BUTTON_RESULT is the index into this array, so the entry for YES (0) has to come before the
    // one for NO (1).
    const struct {
        std::int32_t caption;
        engine::Color color;
        std::int32_t sound;
    } buttons[] = {
        {CommonMsgNo::COMMON_MSG_ALERT_ENTER, UIGlobal::BUTTON_YES_COLOR, SoundConstant::SE_UI_SCREEN_OK},
        {CommonMsgNo::COMMON_MSG_ALERT_CANCEL, UIGlobal::BUTTON_NO_COLOR, SoundConstant::SE_UI_SCREEN_CANCEL}};
    for (const BUTTON_RESULT result : {YES, NO}) {
        const auto& button = menuButton[result] = std::make_shared<UIMenuButton>(*uiCanvas);
        button->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_AND_TEXT);
        addOptionalUIAndInstantiate(button);
        button->setDefaultImage();
        button->setSize(304, 56);
        button->getUIButton().setColliderBig(UIWrapButton::VERY_BIG);
        button->setText(message.commonMessage.GetMessage(buttons[result].caption));
        button->setBackColor(buttons[result].color);
        button->setPushedSEId(buttons[result].sound);
    }
    setHeading(lose, loseHeading);
    setHeading(get, getHeading);
    // Has to come last, because it positions the background, both headings, both lists and both
    // buttons, and so needs all of them to exist.
    setDefaultPosition();
}

void UIFieldTrade::createHeading(Side& side) {
    side.uiImageTitleBase = addUI<UIWrapImage>(UICanvas::NINE_PATCH);
    side.uiImageTitleBase->setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    side.uiImageTitleBase->setUVPixel(800, 328, 24, 24);
    // The nine-patch borders keep the ends unstretched when the piece of the texture, 24 pixels
    // wide, is widened to 264.
    side.uiImageTitleBase->setNinePatchBorder(8, 0, 8, 0);
    side.uiImageTitleBase->setSize(264, 24);
    side.uiTextTitle = addUI<UIWrapText>();
    side.uiTextTitle->setColor(engine::Color32(225, 225, 225, 255));
    side.uiTextTitle->setOutLine(true);
    side.uiTextTitle->setOutLineColor(engine::Color32(74, 74, 74, 255));
}

// Also undoes what setTradeData does to the heading of an empty list: it clears the text and
// suspends the image.
void UIFieldTrade::setHeading(Side& side, std::int32_t heading) {
    side.uiTextTitle->setText(message.fieldMessage.GetMessage(heading));
    side.uiImageTitleBase->resume();
}

// A list 332 wide fits into half of the window (688 / 2 = 344). Three rows of 48 take up 144 of
// its height of 176.
std::shared_ptr<UISelectMenu2> UIFieldTrade::CreateItemList() {
    auto list = std::make_shared<UISelectMenu2>(*uiCanvas);
    list->setFixiedSize(332, 176);
    list->setButtonSize(332, 48);
    list->setVisibleRow(3);
    return addOptionalUIAndInstantiate(list);
}

// Filling the dialog

void UIFieldTrade::setTitle(std::string_view titleText) { uiBackground->setTitle(titleText); }

void UIFieldTrade::SetEnableCancelButton(bool view) { menuButton[NO]->setShowFlag(view); }

// The lists are filled first, because the headings and the positions both depend on the number of
// rows.
void UIFieldTrade::setTradeData(TradeType tradeType, const TradeData* tradeGet, const TradeData* tradeLose) {
    _tradetype = tradeType;
    // The button is only hidden here, never shown again, so an owner that reuses the dialog for
    // another trade type has to call SetEnableCancelButton itself.
    if (tradeType == TradeType::MiningReward || tradeType == TradeType::FishingReward)
        SetEnableCancelButton(false);
    // For a fishing reward, the list of losses is emptied even if tradeLose is given.
    if (tradeType == TradeType::FishingReward)
        lose.uiMenuItemList->deleteAllCommand();
    else if (tradeLose)
        setItemList(*lose.uiMenuItemList, *tradeLose, UIMenuButton::LISTBUTTON_NORMAL,
                    UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    if (tradeGet)
        setItemList(*get.uiMenuItemList, *tradeGet, UIMenuButton::TRADE_GET, engine::Color32(216, 216, 216, 255));

    const auto title = std::ranges::find(titles, tradeType, [](const auto& each) { return each.type; });
    setTitle(title == std::end(titles) ? "" : message.fieldMessage.GetMessage(title->message));
    // An earlier call may have hidden a heading, so both are restored before those of empty lists
    // are hidden. A Dealing trade keeps both headings even if a side is empty.
    setHeading(lose, loseHeading);
    setHeading(get, getHeading);
    if (tradeType != TradeType::Dealing)
        for (const Side* side : {&lose, &get})
            if (side->uiMenuItemList->getCommandMax() == 0) {
                side->uiImageTitleBase->setSuspend();
                side->uiTextTitle->setText("");
            }
    locateObjects();
}

void UIFieldTrade::setTradeData(TradeType tradeType, const TradePacketParameter* tradeGet,
                                const TradePacketParameter* tradeLose) {
    // These locals own the converted data that the pointers in the next call refer to, so they
    // have to live until it returns.
    const std::optional<TradeData> gained = FromPacket(tradeGet), lost = FromPacket(tradeLose);
    setTradeData(tradeType, ToPointer(gained), ToPointer(lost));
}

void UIFieldTrade::setTradeData(TradeType tradeType, const TradeDisplayPacketParameter& tradeData) {
    // Neither pointer is null here, so no list keeps its previous rows.
    setTradeData(tradeType, &tradeData.ItemGet, &tradeData.ItemLose);
}

void UIFieldTrade::setTradeData(const TradeEvent& event) {
    // A side that the event doesn't have becomes null.
    setTradeData(event.tradeType, ToPointer(event.tradeGet), ToPointer(event.tradeLose));
}

UIMenuButton& UIFieldTrade::addRow(UISelectMenu2& itemList, std::string_view left, std::string_view right,
                                   UIMenuButton::BUTTON_BG_TYPE bgType, engine::Color textColor) const {
    return RowWriter(itemList, bgType, textColor, message).Add(left, right);
}

// Appends to the list without clearing it, unlike setItemList. Each item gets a row even if its
// master data isn't found; the name is then empty. Row numbers therefore keep matching the
// positions in tradeData.items if the list was empty before.
void UIFieldTrade::addItems(UISelectMenu2& itemList, const TradeData& tradeData, UIMenuButton::BUTTON_BG_TYPE bgType,
                            engine::Color textColor, bool viewStack) const {
    RowWriter rows(itemList, bgType, textColor, message);
    for (const auto& item : tradeData.items) {
        const ItemData* data = item->GetItemData(masterDatas);
        std::string name = data ? data->name : "";
        // The buildup is added to the name only if it is above 0 and the item is a slot core or
        // has an equipLevelupId.
        if (data && item->buildup > 0 && (data->IsEquipSlotCore() || data->equipLevelupId != 0))
            name = rows.Get(itemAndBuildupText, name, std::to_string(item->buildup));
        // A stackable item shows its count even if it is 1, and another item only from 2 upwards.
        // Without viewStack, no count is shown.
        const bool counted = viewStack && ((data && data->IsStack()) || item->stack > 1);
        // Replaces the scale that Add has set: names get more room here, because counts are short.
        SetItemButtonTextScale(rows.Add(name, counted ? rows.Get(amountText, std::to_string(item->stack)) : ""));
    }
}

// Rebuilds the whole list. Items come first, so the first rows correspond to tradeData.items;
// amounts, trophies, quotas, recipes and skills follow. An ID without master data still gets its
// row, with an empty name in it.
void UIFieldTrade::setItemList(UISelectMenu2& itemList, const TradeData& tradeData, UIMenuButton::BUTTON_BG_TYPE bgType,
                               engine::Color textColor, bool viewStack) const {
    itemList.deleteAllCommand();
    addItems(itemList, tradeData, bgType, textColor, viewStack);
    RowWriter rows(itemList, bgType, textColor, message);
    rows.AddAmounts(tradeData, amounts);
    for (const std::int32_t id : tradeData.trophyIds) {
        const TrophyData* trophy = masterDatas.masterTrophyData->GetById(id);
        rows.Add(rows.Get(trophyText, trophy ? trophy->name : ""));
    }
    rows.AddAmounts(tradeData, quotas);
    for (const std::int32_t id : tradeData.recipeIds) {
        const RecipeData* recipe = masterDatas.masterRecipeData->GetById(id);
        UIMenuButton& button = rows.Add(recipe ? TextUtil::GetRecipeName(*recipe, masterDatas, message) : "");
        button.setImageIcon(UIMenuButton::ICON_TYPE::RECIPE);
        button.SetTextOffset(22, 0);
    }
    for (const std::int32_t id : tradeData.skillIds) {
        const SkillData* skill = masterDatas.masterSkillData->GetById(id);
        rows.Add(skill ? skill->name : "");
    }
}

// Call this after both texts are set. The two counts should add up to 13, since 13 * 22 = 286 is
// the whole row: the defaults give 9 * 22 = 198 to the left and 4 * 22 = 88 to the right, and item
// rows use 242 and 44. If one text is empty, the other gets all 286.
void UIFieldTrade::SetButtonTextScale(UIMenuButton& button, std::int32_t leftTextCount, std::int32_t rightTextCount) {
    constexpr std::int32_t characterWidth = 22, rowWidth = 286;
    const std::string& left = button.getText();
    UIWrapText* rightText = button.getRightText();
    const std::string right = rightText ? rightText->getText() : "";
    const auto getScale = [](const std::string& text, const std::string& other, std::int32_t count) {
        return LegacyUIUtil::GetSingleLineTextScale(
            text, static_cast<float>(other.empty() ? rowWidth : count * characterWidth));
    };
    button.setTextScale(getScale(left, right, leftTextCount));
    if (!rightText)
        return;
    const float scale = getScale(right, left, rightTextCount);
    rightText->setScale(scale, scale, true);
}

// Item buttons and result

UIMenuButton* UIFieldTrade::getGetItemButton(std::int32_t i) const {
    // The index counts all rows, including those for amounts, trophies and so on, and has to be 0
    // or greater. Items have the lowest indices.
    return i < get.uiMenuItemList->getCommandMax() ? &get.uiMenuItemList->getButton(i) : nullptr;
}
UIMenuButton* UIFieldTrade::getLoseItemButton(std::int32_t i) const {
    return i < lose.uiMenuItemList->getCommandMax() ? &lose.uiMenuItemList->getButton(i) : nullptr;
}

// The back key matches whichever button is asked about, so the order of the calls in getResult
// decides its meaning. A suspended or disabled button can't be chosen by key.
bool UIFieldTrade::isChosenByKey(std::int32_t index) const {
    const UIMenuButton& button = getButton(index);
    return !button.getSuspendFlag() && button.getEnableControl() &&
           (KeyConfig::BackKeyDown(listener) ||
            KeyConfig::ActionDown(index == YES ? KeyActionType::MenuDecide : KeyActionType::MenuCancel, listener));
}

UIFieldTrade::BUTTON_RESULT UIFieldTrade::getResult() {
    if (mode != OPENING && mode != NORMAL) // the dialog is closing, because the player has already responded
        return NONE;
    // The buttons come before the keys, and YES wins if both were pushed in the same frame.
    for (const BUTTON_RESULT result : {YES, NO})
        if (menuButton[result]->getPushedFlag())
            return result;
    for (const BUTTON_RESULT result : {NO, YES}) // the back key means NO, or YES if that is the only button
        if (isChosenByKey(result)) {
            // A pushed button has its own sound from createObjects, but a choice by key has to
            // play it here.
            SoundManager::PlaySE(result == YES ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
            return result;
        }
    return NONE;
}

// Positions and sizes

void UIFieldTrade::setDefaultPosition() {
    // The position has to be set first, because locateObjects places the children relative to it.
    setPosition(UIGlobal::uiScreen->getCenterX(), UIPopupWindowBackground::getDefaultY(height));
    locateObjects();
}

void UIFieldTrade::locateObjects() {
    // A quarter of the width is the distance from the middle of the window to the middle of each
    // half: 688 / 4 = 172.
    const std::int32_t top = getTopY(), side = width / 4;
    uiBackground->setPosition(x, y);
    // Gained items are on the left, except in trades between players, or if nothing is gained.
    const bool swapped = _tradetype != TradeType::Dealing && get.uiMenuItemList->getCommandMax() > 0;
    for (Side* each : {&lose, &get}) {
        // If swapped is true, this holds for `get`, otherwise for `lose`, so the two sides never
        // land in the same half.
        const bool isLeft = (each == &get) == swapped;
        const std::int32_t middle = isLeft ? x - side : x + side;
        each->uiImageTitleBase->setPosition(middle, top + headingTop);
        each->uiTextTitle->setPosition(middle, top + headingTextTop);
        // The vertical position is that of the list's centre, so half of the height is added to
        // keep the upper edge at listTop: 67 + 176 / 2 = 155 below the top.
        each->uiMenuItemList->setPosition(isLeft ? middle : middle - 11,
                                          top + listTop + each->uiMenuItemList->getHeight() / 2);
    }
    // YES is on the right and NO on the left, even if the lists are swapped. With a height of 56,
    // a button's centre is 272 + 28 = 300 below the top of the window.
    for (const BUTTON_RESULT result : {YES, NO})
        menuButton[result]->setPosition(result == YES ? x + side : x - side,
                                        top + 272 + menuButton[result]->getHeight() / 2);
}

} // namespace game
