/*
 * Runs the outfit preview: a sliding list of outfits beside a model that wears the chosen one.
 * Start fills _lineup, and the list's rows keep its order, so a tapped row's index also finds the
 * outfit. Update moves the slide and handles the preview's own close button, which removes the
 * model but leaves the list open. End closes both, and Update must go on running until the slide
 * is back at 0.
 */
#include "menus/webshop/WebShopPreview.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "menus/SidePanelLayout.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>
#include <utility>

namespace game {

WebShopPreview::WebShopPreview(const FieldContext& fieldContext)
    : _context(fieldContext),
      _preview(fieldContext),
      _list(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *fieldContext.messageResource,
            *fieldContext.masterDatas, *fieldContext.uiCreator) {
    _list.pointerUpNumberCallBack = [this](std::int32_t index) { Show(index); };
    _list.SetTitle(fieldContext.messageResource->shopMessage.GetMessage(ShopMsgNo::SHOP_TITLE_PREVIEW_AVATAR));
}

void WebShopPreview::Release() {
    _preview.Release();
    _list.Destroy();
}

std::vector<GachaAvatarData> WebShopPreview::MakePreviewData(std::int32_t previewId, const MasterDatas& masterDatas) {
    std::vector<GachaAvatarData> lineup;
    // An ID may be in either table, both or neither; the result is empty if neither has it.
    for (const auto* const table : {masterDatas.masterGachaAvatarData, masterDatas.masterWebShopAvatarData})
        if (const GachaAvatarLineupData* const row = table->GetById(previewId))
            lineup.insert(lineup.end(), row->items.begin(), row->items.end());
    // Stable, so outfits with equal viewIndex keep the gacha table's before the shop table's.
    std::ranges::stable_sort(lineup, {}, &GachaAvatarData::viewIndex);
    return lineup;
}

void WebShopPreview::Start(std::int32_t previewId) {
    // The lineup must not be empty, because its first outfit is shown below. WebShopMenu checks
    // this with HasPreviewData.
    _lineup = MakePreviewData(previewId, *_context.masterDatas);
    _isOpen = true;
    _shownIndex = 0;
    ShowList();
    _list.StartOpenAnimation();
    _preview.UpdatePreviewModel(_lineup.front().previewData, nullptr);
}

void WebShopPreview::End() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _isOpen = false;
    _preview.CloseStart();
    _list.StartCloseAnimation();
}

// Creates the rows. An outfit without a name or description in the table uses those of its item.
void WebShopPreview::ShowList() {
    std::vector<UIDirectData> rows;
    for (const GachaAvatarData& outfit : _lineup) {
        UIDirectData& row = rows.emplace_back();
        row.title = outfit.previewData.name;
        row.desc = outfit.previewData.desc;
        row.iconId = outfit.previewData.GetIconId();
        row.iconType = UIDirectData::IconType::ITEM;
        // The row is already in the vector, so the first one gets 1 - 1 = 0, its index in _lineup.
        row.allIndex = static_cast<std::int32_t>(rows.size()) - 1;
        row.selected = row.allIndex == _shownIndex;
        const ItemData* const item = _context.masterDatas->masterItemData->GetById(row.iconId);
        if (item && row.title.empty())
            row.title = item->name;
        if (item && row.desc.empty())
            row.desc = item->explanation;
    }
    _list.UpdateData(std::move(rows));
}

void WebShopPreview::Show(std::int32_t index) {
    // With outfit 0 shown, tapping 2 stores 2 and replaces the model; tapping 2 again finds it
    // unchanged and falls through to remove it.
    if (std::exchange(_shownIndex, index) != index)
        return _preview.UpdatePreviewModel(_lineup[static_cast<std::size_t>(index)].previewData, nullptr);
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _shownIndex = -1;
    _preview.CloseStart();
}

void WebShopPreview::Update() {
    constexpr float speed = 2000;
    const float step = speed * engine::Time::GetDelta();
    // At 2000 units per second, the full 700 take 0.35 seconds in either direction, whatever the
    // frame rate.
    _slide = std::clamp(_slide + (_isOpen ? step : -step), 0.f, SlideWidth);
    _preview.Update();
    _list.Update();
    if (!_isOpen || !_preview.GetPushedClosePreviewButton())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _shownIndex = -1;
    _preview.CloseStart();
    // Rebuilt after _shownIndex became -1, so that no row stays selected; the next line then
    // restores the scroll position.
    ShowList();
    _list.SetPrevScrollPosition();
}

void WebShopPreview::LocateObjects() {
    _preview.Resize();
    LocateBesideSidePanel(_list);
}

void WebShopPreview::SetEnableControl(bool enabled) {
    _preview.TotalizedEnableStatedChanged(enabled);
    // The list ignores input once the preview has ended, even while it still slides out.
    _list.SetEnableControl(enabled && _isOpen);
}

} // namespace game
