/*
 * Builds the ranking window with both groups' totals, the player's own row and a scrollable list
 * that can be filtered. The constructor creates everything while the window is inactive, and the
 * start of the open and close animations switches the input on and off. Each filter change copies
 * the matching records into the scroll area, and UpdateItem binds one of them to a row object. The
 * totals and the own row are created once and don't depend on the filter.
 */
#include "menus/groupfinder/LegacyUIGroupBattleRankingItemList.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/GroupBattleMsgNo.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using RankingNo = GroupBattleMsgNo;
using RankingImage = LegacyUIRawImage::ImageType;

} // namespace

LegacyUIGroupBattleRankingItemList::LegacyUIGroupBattleRankingItemList(const FieldContext& context,
                                                                       const GroupBattleRankingItemDataList& data)
    : _context(context),
      _data(data),
      _animObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform(),
                  "ranking"),
      _window(_animObject.GetTransform(), *context.uiCreator),
      _windowTopUnder(_animObject.GetTransform(),
                      {.type = RankingImage::NinePatch,
                       .slot = UIPreset::GetCommonTexture(),
                       .part = {512, 216, 104, 64},
                       .border = {48, 0, 48, 0},
                       .anchor = RectTransformAnchor::Top,
                       .position = {0, -92},
                       .size = {Width, 64}},
                      *context.uiCreator),
      _separatorImage(_animObject.GetTransform(),
                      {.type = RankingImage::NinePatch,
                       .slot = UIResource::COMMON_2,
                       .part = {512, 496, 24, 8},
                       .border = {8, 0, 8, 0},
                       .position = {0, 114},
                       .size = {512, 8}},
                      *context.uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    const FieldMessageResource& messages = *context.messageResource;
    _animObject.SetSize(Width, Height);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Custom);
    // The animation object receives this list's address here, and the scroll area gets a reference
    // to it below, so the list must stay at the same address while they use it.
    _animObject.SetOpenObject(this);
    _animObject.SetCloseObject(this);
    _animObject.SetOpenAnimationDuration(0.2f);
    _animObject.SetCloseAnimationDuration(0.2f);
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
    _window.SetTitle(messages.groupBattleMessage.GetMessage(RankingNo::GROUP_BATTLE_RANKING));
    // The buttons have to exist before they are set up by index, so this count must cover both
    // ButtonIndexFilter and ButtonIndexEnd.
    _window.CreateButtons(2);
    _window.SetButton(ButtonIndexFilter, LegacyUIMenuWindow::ButtonType::Normal,
                      messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON));
    _window.SetButton(ButtonIndexEnd, LegacyUIMenuWindow::ButtonType::Cancel,
                      messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_CLOSE));
    for (const auto& [button, x] : {std::pair(ButtonIndexFilter, -160.f), std::pair(ButtonIndexEnd, 160.f)}) {
        _window.SetButtonSize(button, 152);
        _window.SetButtonPosition(button, x);
    }
    CreateTotals();
    using Item = LegacyUIGroupBattleRankingItem;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, Item::Width, Item::Height,
                                       ScrollAreaWidth, ScrollAreaHeight, *this, *context.uiCreator);
    _scrollArea.SetPosition(0, -76);
    // The number of row objects is fixed at ShowRankingNum, however many records there are. The
    // scroll area must already be created, as its content transform becomes the parent of the
    // rows.
    _scrollArea.CreateMenuItems(ShowRankingNum, [&] {
        return std::make_unique<Item>(_scrollArea.GetContentRectTransform(), *context.uiCreator);
    });
    CreateOwnItem();
    // Comes last because it fills and initialises the scroll area, which needs its rows by then.
    // No filter is set at first.
    UpdateItemList({});
}

// The scroll area was created under the animation object's transform, so it is destroyed before
// its parent.
void LegacyUIGroupBattleRankingItemList::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

void LegacyUIGroupBattleRankingItemList::CreateTotals() {
    const bool isDraw = _data.playerTotalPoint == _data.enemyTotalPoint,
               isWon = _data.playerTotalPoint > _data.enemyTotalPoint;
    // With a winner, both labels move inward from 40 to 70 to leave room for the mark at 48. The
    // loser's label moves too, which keeps the two sides symmetric.
    const float side = isDraw ? 40 : 70;
    // The right label mirrors the left one: anchor, sign of the offset, pivot and alignment all
    // flip together, so a larger `side` moves either label towards the middle.
    const auto create = [&](bool isOwn, std::int32_t text, std::int32_t points, engine::Color color) {
        CustomText& label = CustomTextExtension::Place(
            _context.uiCreator->CreateText(), _animObject.GetTransform(),
            {.anchor = RectTransformAnchor::Top | (isOwn ? RectTransformAnchor::Left : RectTransformAnchor::Right),
             .position = {isOwn ? side : -side, -90},
             .size = {190, 22},
             .pivot = {isOwn ? 0.f : 1.f, 0.5f},
             .alignment = isOwn ? engine::TextAnchor::MiddleLeft : engine::TextAnchor::MiddleRight,
             .color = color});
        label.SetText(
            TextUtil::Replace(_context.messageResource->groupBattleMessage.GetMessage(text), std::to_string(points)));
        CustomTextExtension::FitScaleByTextWidth(label);
    };
    create(true, RankingNo::GROUP_BATTLE_RANKING_PLAYER_TEAM_POINT, _data.playerTotalPoint, UIGlobal::BUTTON_NO_COLOR);
    create(false, RankingNo::GROUP_BATTLE_RANKING_ENEMY_TEAM_POINT, _data.enemyTotalPoint, UIGlobal::BUTTON_YES_COLOR);
    // isWon is also false for a draw, so without this check a draw would put the mark on the
    // enemy's side. With 300 points to 250 it appears on the left, next to the player's group.
    if (!isDraw)
        LegacyUIRawImage(
            _animObject.GetTransform(),
            {.slot = UIPreset::GetLocalizeTexture(),
             .part = {976, 272, 48, 32},
             .anchor = RectTransformAnchor::Top | (isWon ? RectTransformAnchor::Left : RectTransformAnchor::Right),
             .position = {isWon ? 48.f : -48.f, -90},
             .size = {48, 32}},
            *_context.uiCreator);
}

// Creates the player's own row above the list, if the player is ranked, or nobody is.
void LegacyUIGroupBattleRankingItemList::CreateOwnItem() {
    const CharacterData& player = _context.saveData->GetPlayer();
    const auto own = std::ranges::find(_data.records, player.id, &GroupBattleRankingData::PlayerId);
    // If others are ranked but the player isn't, _ownItem stays null, so any use of it has to
    // check for that.
    if (own == _data.records.end() && !_data.records.empty())
        return;
    _ownItem = std::make_unique<LegacyUIGroupBattleRankingItem>(_animObject.GetTransform(), *_context.uiCreator);
    RectTransformExtension::SetAnchor(*_ownItem->rectTransform, RectTransformAnchor::Center);
    _ownItem->rectTransform->SetAnchoredPosition({0, 156});
    // With no records at all, `own` is the end iterator and must not be dereferenced, so a
    // substitute record is made from the player's own total, with rank 0. Its values are given by
    // position and must follow the field order of GroupBattleRankingData.
    _ownItem->SetData(own != _data.records.end()
                          ? *own
                          : GroupBattleRankingData{player.id, player.name, _data.ownTotalPoint, 0, true},
                      *_context.messageResource);
}

// Starts from the full records each time, so filters replace each other instead of adding up. The
// rows keep their order and their original rank: if ranks 1 and 3 are filtered out, the list
// begins with 2 and 4.
void LegacyUIGroupBattleRankingItemList::UpdateItemList(std::span<const SortFilterTypeData> filter) {
    std::vector<GroupBattleRankingData> rows;
    for (const GroupBattleRankingData& each : _data.records)
        if (!LegacyUISortFilterGroupBattleRanking::IsSkipFilter(each.IsPlayerGroup, filter))
            rows.push_back(each);
    _scrollArea.SetData(std::move(rows));
    _scrollArea.InitList();
}

// showIndex selects the row object and allIndex the record among the filtered rows, not in
// _data.records. UpdateItem(2, 12) puts the thirteenth filtered record into the third row object.
void LegacyUIGroupBattleRankingItemList::UpdateItem(std::int32_t showIndex, std::int32_t allIndex) {
    LegacyUIGroupBattleRankingItem& cell = _scrollArea.GetItem(showIndex);
    cell.allIndex = allIndex;
    cell.SetData(_scrollArea.GetData(allIndex), *_context.messageResource);
}

bool LegacyUIGroupBattleRankingItemList::GetIsEndButtonPushed() const {
    const LegacyUIRawImageButton& button = _window.GetButton(ButtonIndexEnd);
    // A push doesn't count while the window is animating or inactive, so the caller can't react to
    // the close button before the window is fully open or once it is closing.
    return !IsAnimation() && _animObject.IsActive() && button.GetPushedFlag();
}

// Half the screen plus half the window: centred this far from the middle of the screen, the window
// is just outside its edge. For a screen 1280 wide, that is 640 plus half of Width.
float LegacyUIGroupBattleRankingItemList::GetFarSide() const {
    return (static_cast<float>(UIGlobal::uiScreen->getCoords().getWidth()) + Width) / 2;
}

void LegacyUIGroupBattleRankingItemList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    // Input is enabled as soon as the opening starts, but GetIsEndButtonPushed still ignores the
    // close button until the animation ends.
    SetEnableControl(true);
}
void LegacyUIGroupBattleRankingItemList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

// The buttons and the scroll area are switched together, so the list can't be scrolled while the
// window closes.
void LegacyUIGroupBattleRankingItemList::SetEnableControl(bool enabled) {
    _window.SetEnableControl(enabled);
    _scrollArea.SetEnableControl(enabled);
}

} // namespace game
