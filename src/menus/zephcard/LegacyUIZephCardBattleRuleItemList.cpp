/*
 * Builds the window that lists the rules of a duel, and the rows in it. The list constructor looks
 * up the name and description of three rules, hands them to the window as row data, and makes a
 * press on a row's button play a sound and report that row's rule. Rows are filled through
 * SetData, which replaces their texts. The message IDs are computed from the enum value of the
 * rule, so the messages have to stand in the order of the enum, each title directly followed by
 * its description.
 */
#include "menus/zephcard/LegacyUIZephCardBattleRuleItemList.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using RuleNo = ZephCardMsgNo;

constexpr auto ruleCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr engine::Vector2 ruleDescriptionSize{286, 66};

// Returns the message ID of the rule's name; its description has the next ID. Unknown values count as the open rule.
std::int32_t GetRuleNumber(ZephCardBattleRule rule) {
    // Both bounds are exclusive: Open fails the test, but the fallback turns it into Open again.
    const bool isKnown = rule > ZephCardBattleRule::Open && rule < ZephCardBattleRule::Num;
    const ZephCardBattleRule named = isKnown ? rule : ZephCardBattleRule::Open;
    // Counts from 1, with two messages per rule: the value 1 gives the open title itself, and the
    // value 3 gives the ID 4 further on, with its description at 5.
    return RuleNo::ZEPH_CARD_INVITE_MENU_RULE_LIST_OPEN_TITLE + 2 * (static_cast<std::int32_t>(named) - 1);
}

} // namespace

LegacyUIZephCardBattleRuleItem::LegacyUIZephCardBattleRuleItem(engine::RectTransform& parent,
                                                               const LegacyUICreator& uiCreator,
                                                               const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _button(*rectTransform, uiCreator) {
    // Captures by reference, which is fine only because the lambda is used within this
    // constructor.
    const auto createText = [&](engine::Vector2 position, engine::Vector2 size) {
        return engine::Ref<CustomText>(CustomTextExtension::Place(
            uiCreator.CreateClipRectText(), *rectTransform,
            {.anchor = ruleCorner, .position = position, .size = size, .color = UIPreset::GetNormalTextColor()}));
    };
    // Created after the plate, the line and the button, so that the texts come on top of them.
    _ruleName = createText({240, -36}, {264, 22});
    _description = createText({162, -88}, ruleDescriptionSize);
    _button.Show(message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT));
    SetSize(Width, Height);
}

void LegacyUIZephCardBattleRuleItem::SetData(const ZephCardBattleRuleData& data) {
    _ruleName->SetText(data.title);
    _description->SetText(data.description);
    // Must follow SetText, because the scale depends on the text just set. It takes the same size
    // the text was created with, so a long description is fitted to its own box.
    CustomTextExtension::FitScaleByTextSize(*_description, ruleDescriptionSize);
}

LegacyUIZephCardBattleRuleItemList::LegacyUIZephCardBattleRuleItemList(const FieldMessageResource& message,
                                                                       UICanvas& uiCanvas,
                                                                       const LegacyUICreator& uiCreator)
    : _window(uiCanvas, uiCreator, message) {
    _window.GetWindow().SetTitle(message.zephCardMessage.GetMessage(RuleNo::ZEPH_CARD_INVITE_MENU_RULE_LIST_TITLE));
    std::vector<ZephCardBattleRuleData> rules;
    // The order here is the order of the rows. A new rule has to be added here to be selectable,
    // even if its messages exist.
    for (const ZephCardBattleRule rule :
         {ZephCardBattleRule::Open, ZephCardBattleRule::Close, ZephCardBattleRule::Random})
        rules.push_back(
            {GetZephCardBattleRuleName(rule, message), GetZephCardBattleRuleDescription(rule, message), rule});
    _window.SetRows(std::move(rules));
    // The callback is looked up at the time of the press, so the owner can assign it after
    // construction. It must be set before a button can be pressed, since calling an empty
    // std::function throws.
    _window.onButton = [this](const ZephCardBattleRuleData& row, std::int32_t) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        onPointerUpCallBack(row.gameRule);
    };
}

const std::string& LegacyUIZephCardBattleRuleItemList::GetZephCardBattleRuleName(ZephCardBattleRule rule,
                                                                                 const FieldMessageResource& message) {
    return message.zephCardMessage.GetMessage(GetRuleNumber(rule));
}
const std::string& LegacyUIZephCardBattleRuleItemList::GetZephCardBattleRuleDescription(
    ZephCardBattleRule rule, const FieldMessageResource& message) {
    return message.zephCardMessage.GetMessage(GetRuleNumber(rule) + 1);
}

} // namespace game
