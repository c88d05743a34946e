/*
 * Shows a member's buffs in a vertically scrolling list that reuses a small pool of rows. Update
 * copies the effects into the scroll area's data every frame, and UpdateItem binds a row to one
 * entry through its tag. The tag lets later frames refresh the same row without a new layout.
 */
#include "battle/ui/LegacyUIBattleBuffList.h"

#include "battle/BattleStatusEffectList.h"
#include "ui/panel/UICanvas.h"

namespace game {

LegacyUIBattleBuffList::LegacyUIBattleBuffList(UICanvas& canvas, const FieldMessageResource& message,
                                               const LegacyUICreator& uiCreator)
    : _scrollArea(canvas.getTransform(), "BattleBuffList") {
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIBattleBuff::Width,
                                       LegacyUIBattleBuff::Height, Width, Height, *this, uiCreator);
    _scrollArea.SetVisibleScrollbar(false);
    // 266 / 40 gives 6 whole rows. A scrolled view can also cut a row at each end, so 8 are
    // needed.
    _scrollArea.CreateMenuItems(Height / LegacyUIBattleBuff::Height + 2, [&] {
        return std::make_unique<LegacyUIBattleBuff>(_scrollArea.GetContentRectTransform(), message, uiCreator);
    });
    _scrollArea.InitList(); // rows are hidden until they have a buff to show
}

void LegacyUIBattleBuffList::Update(const BattleStatusEffectList& effectList) {
    const std::int32_t before = _scrollArea.GetDataCount();
    _scrollArea.ClearData();
    for (std::int32_t group = 0; group < effectList.effectNum; ++group) {
        const BattleStatusEffect& effects = effectList.effects[static_cast<std::size_t>(group)];
        for (std::int32_t i = 0; i < effects.effectNum; ++i)
            _scrollArea.AddData(UIBattleBuffData(effects.effects[static_cast<std::size_t>(i)]));
    }
    // A new count changes the layout, so the list is set up again and its scroll position
    // restored. With an equal count the tags still point at valid entries, and refreshing the
    // active rows is enough.
    if (_scrollArea.GetDataCount() != before) {
        _scrollArea.InitList();
        _scrollArea.SetPrevScrollPosition();
    } else {
        for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
            if (LegacyUIBattleBuff& row = _scrollArea.GetItem(i); row.IsActive())
                row.SetBuff(_scrollArea.GetData(row.tag));
    }
    _scrollArea.Update();
}

void LegacyUIBattleBuffList::UpdateItem(std::int32_t showIndex, std::int32_t allIndex) {
    LegacyUIBattleBuff& row = _scrollArea.GetItem(showIndex);
    row.tag = allIndex;
    row.SetBuff(_scrollArea.GetData(allIndex));
}

} // namespace game
