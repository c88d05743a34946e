/*
 * Shows passive effects on a page with two lists in the same place, of which one is visible at a
 * time. SetStatus fills both from PassiveSkills, so switching modes only changes what is active
 * and needs no new data. The list of effects uses rows of equal height, while the totals are laid
 * out by SetTotal as boxes of varying size, whose positions and text scales travel in the item
 * data. Cells are created once and filled again through UpdateItem. Sizes are estimated from the
 * text before any cell is filled.
 */
#include "menus/status/profile/UIPassiveMenu.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/text/CharCode.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <type_traits>

namespace game {
namespace {

using Words = StatusMenuMsgNo;
using Parts = StatusMenuParts;
using engine::Color32;

// Sizes in canvas units. In a UIPassiveTotalItem, mostTextWidth is the maximum width of the text, and textMargin its
// distance from the left and right edges.
constexpr float listWidth = 490, mostTextWidth = 440, textMargin = 20;

// Picks the colour of the source text on a row's badge.
engine::Color GetTypeColor(UIPassiveSkillItemData::SkillType type) {
    using Type = UIPassiveSkillItemData::SkillType;
    switch (type) {
        case Type::Common:
            return Color32(255, 153, 0, 255);
        case Type::Equip:
            return Color32(100, 165, 255, 255);
        case Type::Ride:
            return Color32(108, 242, 92, 255);
        case Type::Skill:
            return Color32(255, 230, 153, 255);
        // Of the kinds in the enum, only Job ends up here.
        default:
            return UIGlobal::NORMAL_TEXT_COLOR_WHITE;
    }
}

// Turns a sum back into an effect, so that totals are worded by the same text function as single
// effects. The value goes into mul1 for a Mul term and into add2 for others; for example, a Mul
// sum of 10 sets mul1 to 10 and leaves add2 as it was constructed.
AbilityEffectData ToEffect(const PassiveValue& sum) {
    AbilityEffectData effect;
    effect.abilityPeriod = sum.condition;
    effect.ConditionArg1 = sum.conditionArg1;
    effect.inequalitySign2 = sum.inequalitySign2;
    effect.ConditionArg2 = sum.conditionArg2;
    effect.targetTerm = sum.targetTerm;
    effect.targetExp = sum.targetExp;
    effect.targetParam = sum.targetParam;
    effect.baseParam = sum.baseParam;
    (sum.term == TermType::Mul ? effect.mul1 : effect.add2) = sum.value;
    effect.rearFormulas = sum.rearFormulas;
    return effect;
}

} // namespace

// Cells

UIPassiveSkillItem::UIPassiveSkillItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(Parts::CreateImage(Parts::ImageType::ClipRect, *rectTransform, {428, 286, 8, 8}, uiCreator)),
      _typeImage(Parts::CreateImage(Parts::ImageType::NinePatchClipRect, *rectTransform, Parts::Field, uiCreator)) {
    SetSize(Width, Height);
    _baseImage.SetSize(Width, Height);
    _typeImage.SetAnchor(RectTransformAnchor::Right);
    _typeImage.SetSize(85, 40);
    _typeImage.SetPosition(-62, 0);
    _typeImage.SetColor(Color32(40, 40, 40, 255));
    const auto createText = [&](float x, float width) {
        return engine::Ref<CustomText>(Parts::CreateText(*rectTransform,
                                                         {.anchor = RectTransformAnchor::Left,
                                                          .position = {x, 0},
                                                          .size = {width, 22},
                                                          .alignment = engine::TextAnchor::MiddleLeft},
                                                         uiCreator, true));
    };
    // The columns must not overlap: the name ends at 14 + 264 = 278, before the job name starts at
    // 290.
    _skillNameText = createText(14, 264);
    _jobNameText = createText(290, 110);
    // A child of the badge image, so it moves along with the badge.
    _typeText = Parts::CreateText(_typeImage.GetRectTransform(),
                                  {.size = {330, 22}, .alignment = engine::TextAnchor::MiddleCenter}, uiCreator, true);
}

// Cells are reused for other rows, so everything that depends on the data has to be set again
// here.
void UIPassiveSkillItem::SetData(const UIPassiveSkillItemData& data, std::int32_t index) {
    // The scale is fitted after the text is set, as it depends on the new text's width.
    const auto show = [](CustomText& text, const std::string& words) {
        text.SetText(words);
        CustomTextExtension::FitScaleByTextWidth(text);
    };
    show(*_skillNameText, data.passiveName);
    show(*_jobNameText, data.jobName);
    _typeText->SetText(data.typeText);
    _typeText->SetColor(GetTypeColor(data.type));
    // The shade follows the index in the data, not the cell, so a row keeps its shade while the
    // list scrolls.
    _baseImage.SetColor(index % 2 == 0 ? Color32(75, 75, 75, 255) : Color32(60, 60, 60, 255));
}

UIPassiveTotalItem::UIPassiveTotalItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(Parts::CreateImage(Parts::ImageType::NinePatchClipRect, *rectTransform, Parts::Field, uiCreator)),
      _valueText(Parts::CreateText(*rectTransform,
                                   {.anchor = RectTransformAnchor::Left,
                                    .position = {textMargin, 0},
                                    .size = {mostTextWidth, 22},
                                    .alignment = engine::TextAnchor::MiddleLeft},
                                   uiCreator, true)) {
    // No size is set here, because each box gets its own in SetData.
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
}

void UIPassiveTotalItem::SetData(const UIPassiveTotalItemData& data) {
    SetSize(data.size.x, data.size.y);
    SetPosition2(data.pos.x, data.pos.y);
    _baseImage.SetSize(data.size.x, data.size.y);
    _valueText->SetText(data.value);
    // The local scale set below shrinks this rectangle as well, so the box size is divided by it
    // first; the drawn height then equals that of the box. At scale 1, a box 260 wide leaves 260 -
    // 40 = 220 for the text.
    _valueText->GetRectTransform().SetSizeDelta(
        {data.size.x / data.textScale - 2 * textMargin, data.size.y / data.textScale});
    _valueText->GetTransform().SetLocalScale(engine::Vector3::One() * data.textScale);
}

template <class Data, class Item>
UIPassiveMenu::List<Data, Item>::List(engine::RectTransform& parent, std::int32_t itemNum,
                                      const LegacyUICreator& uiCreator)
    : LegacyUIListBase<Data, Item>(parent, "ScrollArea") {
    // The list passes itself as the listener for touches on its cells. The height of 470 is only a
    // start value that the page's SetSize replaces.
    this->CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, Item::Width, Item::Height, listWidth,
                                 470, *this, uiCreator);
    // Makes a fixed number of cells inside the scrolled content. They are shared by all data rows,
    // however many there are.
    this->CreateMenuItems(itemNum, [&] { return std::make_unique<Item>(this->GetContentRectTransform(), uiCreator); });
}

template <class Data, class Item>
void UIPassiveMenu::List<Data, Item>::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    Item& item = this->GetItem(viewIndex);
    // With 12 cells and 5 rows, the cells for indices 5 to 11 are hidden. The return below also
    // keeps GetData from being called with an index past the end.
    item.SetActive(dataIndex < this->GetDataCount());
    if (!item.IsActive())
        return;
    // Only the skill row takes an index. The branch must be resolved at compile time, since
    // neither call compiles for the other item type.
    if constexpr (std::is_same_v<Item, UIPassiveSkillItem>)
        item.SetData(this->GetData(dataIndex), dataIndex);
    else
        item.SetData(this->GetData(dataIndex));
}

// Page widgets

UIPassiveMenu::UIPassiveMenu(engine::RectTransform& parent, const StatusMenuContext& context)
    : UIProfilePage(parent, "PassiveMenu", context),
      _passiveList(GetTransform(), 12, *context.fieldContext.uiCreator),
      _passiveTotal(GetTransform(), 30, *context.fieldContext.uiCreator),
      _filterButton(Parts::CreateButton(
          GetTransform(),
          {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Left,
           .position = {75, 37},
           .size = {105, 50},
           .touch = {150, 50},
           .color = UIGlobal::IMAGE_COLOR_BLACK,
           .text = context.fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON),
           .fontSize = 16},
          *context.fieldContext.uiCreator)),
      _modeChangeButton(Parts::CreateButton(GetTransform(),
                                            {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                             .position = {-62, 37},
                                             .size = {90, 50},
                                             .touch = {120, 80},
                                             .color = UIGlobal::IMAGE_COLOR_ORANGE,
                                             .fontSize = 16},
                                            *context.fieldContext.uiCreator)) {
    // Puts the widgets in line with the initial mode: hides the totals and gives the mode button
    // its text, which isn't set on creation.
    ModeChange(true);
}

void UIPassiveMenu::Destroy() {
    // The lists go before the page whose transform they are attached to.
    _passiveList.Destroy();
    _passiveTotal.Destroy();
    UIProfilePage::Destroy();
}

void UIPassiveMenu::SetSize(float width, float height) {
    UIProfilePage::SetSize(width, height);
    // The two lists are different template instances, so the loop needs their common base class
    // spelled out.
    for (LegacyUIListFrame* const list : std::initializer_list<LegacyUIListFrame*>{&_passiveList, &_passiveTotal}) {
        list->SetScrollAreaAndScrollbarSize(ScrollAreaWidth, height - HeaderSize - FooterSize);
        // Centres the lists between header and footer. With a header of 60 and a footer of 80,
        // they move up by 10.
        list->SetPosition(0, (FooterSize - HeaderSize) / 2);
    }
}

// Covers the hidden list and button too, so a later mode change doesn't have to restore their
// state.
void UIPassiveMenu::SetEnableControl(bool enabled) {
    _filterButton.SetEnableControl(enabled);
    _modeChangeButton.SetEnableControl(enabled);
    _passiveList.SetEnableControl(enabled);
    _passiveTotal.SetEnableControl(enabled);
}

void UIPassiveMenu::UpdateLoopAnimation(float t) {
    _passiveList.UpdateLoopAnimation(t);
    _passiveTotal.UpdateLoopAnimation(t);
}

// Can be called at any time after construction, as it doesn't touch the data. The filter button is
// shown only with the list, because the totals ignore the filter.
void UIPassiveMenu::ModeChange(bool isList) {
    _isList = isList;
    _passiveList.SetActive(isList);
    _passiveTotal.SetActive(!isList);
    _filterButton.SetActive(isList);
    // The button names the mode that a press leads to, not the current one.
    _modeChangeButton.SetText(
        _context.GetText(isList ? Words::PASSIVE_MENU_TOTAL_BUTTON : Words::PASSIVE_MENU_LIST_BUTTON));
}

void UIPassiveMenu::Update() {
    _passiveList.Update();
    _passiveTotal.Update();
    // Only the mode button is handled here. Presses of the filter button are left to the caller,
    // through GetFilterButtonPushedFlag.
    if (!_modeChangeButton.GetPushedFlag())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ModeChange(!_isList);
}

void UIPassiveMenu::SetStatus() {
    // Reads the stored filter, so this has to run again after SetFilterList for a new filter to
    // show.
    _passiveList.SetData(PassiveSkills::GetList(_context, _filterList));
    _passiveList.InitList();
    SetTotal();
    const std::string& empty = _context.GetText(Words::PASSIVE_MENU_LIST_EMPTY);
    _passiveList.ShowEmptyText(empty, *_context.fieldContext.uiCreator);
    _passiveTotal.ShowEmptyText(empty, *_context.fieldContext.uiCreator);
}

// Arranges the totals in lines, as many in each as fit. Text that is too long is wrapped to two lines, if that makes it
// narrower.
void UIPassiveMenu::SetTotal() {
    constexpr float letterWidth = 11, lineHeight = 23, margin = 5, lineGap = 18, boxBorder = 2 * textMargin;
    const std::string phrase =
        TextUtil::Replace(_context.GetText(Words::PASSIVE_MENU_TARGET_PARAM_BASE_TO_TARGET), "", "");
    const std::string longPhrase =
        TextUtil::Replace(_context.GetText(Words::PASSIVE_MENU_TARGET_PARAM_BASE_TO_TARGET_MULTILINE), "", "");
    // An estimate of 11 units per byte, taken from the longest line: 20 bytes give 220. Breaking a
    // text into lines therefore makes it narrower.
    const auto getWidth = [&](const std::string& text) {
        return letterWidth * static_cast<float>(CharCode::GetStringLongestLineLengthByte(text));
    };
    // Boxes are appended one by one below, so those of the previous status must go first.
    _passiveTotal.ClearData();
    // x is the right edge of the last box in the current line, and rowTop the top of that line,
    // which goes down from 0 into negative values.
    float x = 0, rowTop = 0, rowHeight = UIPassiveTotalItem::Height;
    for (const PassiveValue& sum : PassiveSkills::GetTotal(_context)) {
        UIPassiveTotalItemData chip;
        chip.value =
            TextUtil::GetAbilityEffectName(ToEffect(sum), _context.fieldContext.messageResource->statusMenuMessage);
        // 40 bytes give exactly 440 and stay on one line; 41 bytes are too wide. The check for an
        // empty phrase matters because find would match it at position 0 and the long phrase would
        // be put in front of the text.
        if (const std::size_t place = phrase.empty() ? std::string::npos : chip.value.find(phrase);
            getWidth(chip.value) > mostTextWidth && place != std::string::npos)
            chip.value.replace(place, phrase.size(), longPhrase);
        // Computed after the replacement, since line breaks change the scale that is needed.
        chip.textScale = LegacyUIUtil::GetMultiLineTextScale(chip.value, mostTextWidth);
        const auto moreLines = static_cast<float>(std::ranges::count(chip.value, '\n'));
        // At scale 1, 20 bytes give a width of 220 + 40 = 260. One line is 40 high, two are 23 +
        // 40 = 63.
        chip.size = {chip.textScale * getWidth(chip.value) + boxBorder,
                     moreLines * lineHeight + UIPassiveTotalItem::Height};
        if (x + margin + chip.size.x >= listWidth) {
            rowTop -= rowHeight + lineGap;
            x = 0;
            rowHeight = UIPassiveTotalItem::Height;
        }
        // Positions are centres, with boxes aligned at the top of their line. The first box of 260
        // by 40 is at (135, -20).
        chip.pos = {x + margin + chip.size.x / 2, rowTop - chip.size.y / 2};
        // The tallest box decides how far down the next line starts.
        rowHeight = std::max(rowHeight, chip.size.y);
        x += chip.size.x + margin;
        _passiveTotal.AddData(std::move(chip));
    }
    // rowTop is negative or 0, so this adds the last line to those above: two lines of 40 give 40
    // + 58 = 98. Without totals the height is 40.
    _passiveTotal.SetContentSize(listWidth, rowHeight - rowTop);
    _passiveTotal.InitListSpecify();
}

} // namespace game
