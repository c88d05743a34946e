/*
 * Presents a character's status values in two forms, six bars or a scrolling list, with a button
 * that switches between them. The constructor builds both forms from the constant tables gauges
 * and detailRows. SetStatus fills both at once, whichever is visible, so ModeChange only has to
 * toggle what is active. The list takes its rows as data and calls UpdateItem to copy them into
 * cells, while the bars are written directly.
 */
#include "menus/status/profile/UIStatusMenu.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "menus/status/profile/LegacyUIStatusWindow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

using Status = LegacyUIStatusWindow::StatusType;
using NumberLabel = StatusMenuMsgNo;

constexpr std::int32_t gaugeMaximum = 10000; // bars wrap around at each multiple of this
constexpr float gaugeLength = 340, gaugeWidth = 40;

// The order here is the order of the bars from top to bottom. SetStatus also uses it to pair each
// entry with the bar of the same index in _graph.
constexpr std::pair<Status, std::int32_t> gauges[] = {
    {Status::TotalPower, NumberLabel::STATUS_MENU_TOTAL_POWER},
    {Status::HitPoint, NumberLabel::STATUS_MENU_HP},
    {Status::Attack, NumberLabel::STATUS_MENU_SIMPLE_ATTACK},
    {Status::Defense, NumberLabel::STATUS_MENU_SIMPLE_DEFENSE},
    {Status::MagicAttack, NumberLabel::STATUS_MENU_SIMPLE_MAGIC_ATTACK},
    {Status::MagicDefense, NumberLabel::STATUS_MENU_SIMPLE_MAGIC_DEFENSE}};

// Describes one entry of the detail list: which value to show, its caption, and where it goes in
// the scroll content.
struct DetailRow {
    Status type;
    std::int32_t title;
    float x, y;
    float box = 100; // distance from x to the centre of the value's box
};
constexpr float leftNumbers = 55, rightNumbers = 310;
// Rows that share a y stand side by side, attack on the left and defense on the right. Rows
// without a neighbour can move their value box further out, as with 340 or 200. The last entry
// must remain the lowest one, because SetStatus derives the content height from it.
constexpr DetailRow detailRows[] = {
    {Status::TotalPower, NumberLabel::STATUS_MENU_TOTAL_POWER, leftNumbers, -24, 340},
    {Status::Exp, NumberLabel::STATUS_MENU_MSG_STATUS_EXP, leftNumbers, -77, 340},
    {Status::NextExp, NumberLabel::STATUS_MENU_MSG_STATUS_NEXT_EXP, leftNumbers, -130, 340},
    {Status::HitPoint, NumberLabel::STATUS_MENU_HP, leftNumbers, -203},
    {Status::Attack, NumberLabel::STATUS_MENU_DETAIL_ATTACK, leftNumbers, -256},
    {Status::Defense, NumberLabel::STATUS_MENU_DETAIL_DEFENSE, rightNumbers, -256},
    {Status::MagicAttack, NumberLabel::STATUS_MENU_DETAIL_MAGIC_ATTACK, leftNumbers, -309},
    {Status::MagicDefense, NumberLabel::STATUS_MENU_DETAIL_MAGIC_DEFENSE, rightNumbers, -309},
    {Status::AttackFire, NumberLabel::STATUS_MENU_DETAIL_FIRE_ATTACK, leftNumbers, -362},
    {Status::DefenseFire, NumberLabel::STATUS_MENU_DETAIL_FIRE_DEFENSE, rightNumbers, -362},
    {Status::AttackWater, NumberLabel::STATUS_MENU_DETAIL_WATER_ATTACK, leftNumbers, -415},
    {Status::DefenseWater, NumberLabel::STATUS_MENU_DETAIL_WATER_DEFENSE, rightNumbers, -415},
    {Status::AttackEarth, NumberLabel::STATUS_MENU_DETAIL_EARTH_ATTACK, leftNumbers, -468},
    {Status::DefenseEarth, NumberLabel::STATUS_MENU_DETAIL_EARTH_DEFENSE, rightNumbers, -468},
    {Status::AttackWind, NumberLabel::STATUS_MENU_DETAIL_WIND_ATTACK, leftNumbers, -521},
    {Status::DefenseWind, NumberLabel::STATUS_MENU_DETAIL_WIND_DEFENSE, rightNumbers, -521},
    {Status::DamageLimit, NumberLabel::STATUS_MENU_DETAIL_DAMAGE_LIMIT, leftNumbers, -574, 200},
    {Status::AttackCountLimit, NumberLabel::STATUS_MENU_DETAIL_ATTACK_LIMIT, leftNumbers, -627, 200}};

} // namespace

UIStatusMenu::UIStatusMenu(engine::RectTransform& parent, const StatusMenuContext& context)
    : UIProfilePage(parent, "StatusMenu", context),
      _detail(GetTransform(), "ScrollArea"),
      _modeChangeButton(
          StatusMenuParts::CreateButton(GetTransform(),
                                        {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                         .position = {-62, 37},
                                         .size = {90, 50},
                                         .touch = {120, 80},
                                         .color = UIGlobal::IMAGE_COLOR_ORANGE,
                                         .fontSize = 16},
                                        *context.fieldContext.uiCreator)) {
    CreateGraph();
    CreateDetail();
    // Comes last because it toggles the bars and the list that the two calls before it create. The
    // page starts with the bars.
    ModeChange(false);
}

// The list sits under the page's transform, so it is destroyed before the page.
void UIStatusMenu::Destroy() {
    _detail.Destroy();
    UIProfilePage::Destroy();
}

// Builds one bar for each entry of gauges, consisting of a root that holds a caption, a dark field
// with the gauge in it, and the number.
void UIStatusMenu::CreateGraph() {
    const LegacyUICreator& uiCreator = *_context.fieldContext.uiCreator;
    for (const auto& [type, title] : gauges) {
        // The number of bars stored so far is the index of the new one, so this must be read
        // before the push_back below.
        const auto row = static_cast<float>(_graph.size());
        LegacyUIObjectBase root(GetTransform(), "StatusGraph");
        root.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
        root.SetSize(480, 48);
        // The first bar is set apart from the formula: the centres are at -60, -120, -185 and so
        // on down to -380, so the first step is 60 and the later ones are 65.
        root.SetPosition(260, row == 0 ? -60 : -55 - 65 * row);
        LegacyUIRawImage base = StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatch,
                                                             root.GetTransform(), StatusMenuParts::Field, uiCreator);
        base.SetAnchor(RectTransformAnchor::Right);
        base.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
        base.SetSize(gaugeLength, gaugeWidth);
        // Counted from the right edge of the root, the field's centre is at -340 / 2 - 10 = -180.
        // The field ends 10 before that edge, and the 130 left over on the other side hold the
        // caption.
        base.SetPosition(-gaugeLength / 2 - 10, 0);
        UIGaugeBar bar(base.GetRectTransform(), UIResource::IMPROVE_COMMON, uiCreator);
        // The gauge uses the same image part and size as the field behind it, so a full bar covers
        // the field exactly, corners included.
        constexpr StatusMenuParts::Part cell = StatusMenuParts::Field;
        bar.SetUVPixel(cell.x, cell.y, cell.width, cell.height);
        bar.SetNinePatchBorder(cell.border, cell.border, cell.border, cell.border);
        bar.SetBarSize(gaugeLength, gaugeWidth);
        // SetStatus passes remainders of this maximum, so the value given to the bar stays below
        // it.
        bar.SetMaxValue(gaugeMaximum);
        bar.SetColor(engine::Color32(100, 100, 100, 255));
        CustomText& label = StatusMenuParts::CreateText(
            root.GetTransform(), {.anchor = RectTransformAnchor::Left, .alignment = engine::TextAnchor::MiddleLeft},
            uiCreator);
        // The caption isn't stored, since its text doesn't depend on the character.
        label.SetText(_context.GetText(title));
        CustomText& value = StatusMenuParts::CreateText(root.GetTransform(),
                                                        {.anchor = RectTransformAnchor::Right,
                                                         .position = {-22, 0},
                                                         .size = {200, 22},
                                                         .alignment = engine::TextAnchor::MiddleRight},
                                                        uiCreator);
        // The root is kept for ModeChange to toggle, and the bar and number are kept for SetStatus
        // to update.
        _graph.push_back({root, std::move(base), std::move(bar), value});
    }
}

void UIStatusMenu::CreateDetail() {
    const LegacyUICreator& uiCreator = *_context.fieldContext.uiCreator;
    _detail.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, 170, 40, ScrollAreaWidth, 470, *this,
                                   uiCreator);
    // Asks for as many cells as the table has rows, each made by the function passed here. The
    // cells start without content and get it in UpdateItem.
    _detail.CreateMenuItems(static_cast<std::int32_t>(std::size(detailRows)), [&] {
        auto cell = std::make_unique<UIProfileItem>(_detail.GetContentRectTransform(), uiCreator);
        cell->SetAlignment(engine::TextAnchor::MiddleRight);
        return cell;
    });
}

// Only the list follows the page's size; the bars keep their fixed sizes and hang from the top
// edge. The list leaves 5 free above and 75 below, where the mode button is.
void UIStatusMenu::SetSize(float width, float height) {
    UIProfilePage::SetSize(width, height);
    _detail.SetScrollAreaAndScrollbarSize(ScrollAreaWidth, height - HeaderSize - FooterSize);
    _detail.SetPosition(0, (FooterSize - HeaderSize) / 2);
}

void UIStatusMenu::SetEnableControl(bool enabled) {
    _modeChangeButton.SetEnableControl(enabled);
    _detail.SetEnableControl(enabled);
}

// Switches between the forms without refreshing any values, as SetStatus keeps both up to date.
// The button's text names the form that a push would lead to, not the one on display.
void UIStatusMenu::ModeChange(bool isDetail) {
    _isDetail = isDetail;
    _modeChangeButton.SetText(
        _context.GetText(isDetail ? NumberLabel::STATUS_MENU_SIMPLE_BUTTON : NumberLabel::STATUS_MENU_DETAIL_BUTTON));
    _detail.SetActive(isDetail);
    for (UIStatusGraphItem& item : _graph)
        item.root.SetActive(!isDetail);
}

void UIStatusMenu::Update() {
    _detail.Update();
    if (!_modeChangeButton.GetPushedFlag())
        return;
    // The sound is played here and not in ModeChange, so the switch in the constructor is silent.
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ModeChange(!_isDetail);
}

void UIStatusMenu::SetStatus() {
    const auto get = [&](Status type) {
        return LegacyUIStatusWindow::GetStatusValue(_context.GetStatus(), type, *_context.fieldContext.gameConfigData);
    };
    for (std::size_t i = 0; i < _graph.size(); ++i) {
        const std::int32_t value = get(gauges[i].first);
        _graph[i].valueText->SetText(TextUtil::GetNumberTextWithComma(value));
        // A value of 12345 gives a remainder of 2345 and fills a bit less than a quarter of the
        // bar, while the number still reads 12,345. Exactly 10000 gives an empty bar.
        _graph[i].bar.SetValue(value % gaugeMaximum);
    }
    // Without this, each refresh would add the rows to those of the previous one.
    _detail.ClearData();
    for (const DetailRow& row : detailRows)
        _detail.AddData(
            {_context.GetText(row.title), TextUtil::GetNumberTextWithComma(get(row.type)), {row.x, row.y}, row.box});
    // The last row is at -627, so the content height is 40 + 627 = 667, which leaves 40 below that
    // row's position.
    _detail.SetContentSize(ScrollAreaWidth, 40 - detailRows[std::size(detailRows) - 1].y);
    // The rows and the content size are in place before the list is set up again from them.
    _detail.InitListSpecify();
    _detail.SetPrevScrollPosition();
}

// Called by the list to show a data row in a cell. The two indices are separate: viewIndex selects
// the cell and dataIndex the row, so the cell's name, position, box offset and value are all
// written anew.
void UIStatusMenu::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    UIProfileItem& cell = _detail.GetItem(viewIndex);
    const UIProfileItemData& row = _detail.GetData(dataIndex);
    cell.SetName(row.name);
    cell.SetPosition2(row.pos.x, row.pos.y);
    cell.SetBaseOffset(row.valueOffset, 0);
    cell.SetValue(row.value);
}

} // namespace game
