/*
 * Shows shop banners as pages of a horizontal table that reuses two items for however many banners
 * there are. UpdateItemList fills _dataList, and UpdateItem ties an item to a banner and starts
 * loading its image; Update then polls the loading and drives the scrolling. Page n has its
 * content at x = -256 * n, so a growing page number moves the content to the left. _updateTime
 * counts the wait between scrolls while _autoScroll is false, and the progress of a scroll while
 * it is true.
 */
#include "field/hud/LegacyUIShopBannerCarousel.h"

#include "core/asset/IResource.h"
#include "core/math/EaseHelper.h"
#include "data/master/shop/MasterShopBannerData.h"
#include "data/player/SaveData.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace game {

LegacyUIShopBannerCarousel::Item::Item(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent), image(LegacyUIRawImage::ImageType::ClipRect, uiCreator) {
    SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    SetSize(Width, Height);
    image.SetParent(*rectTransform);
    image.SetSize(Width, Height);
}

LegacyUIShopBannerCarousel::LegacyUIShopBannerCarousel(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                       const SaveData& saveData)
    : _saveData(saveData) {
    engine::SceneObject& object = uiCreator.CreateTableView();
    object.GetTransform().SetParent(&parent, false);
    _scrollArea = object.GetComponent<LegacyUITableView>();
    _scrollArea->SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _scrollArea->SetScrollDirection(LegacyUITableView::ScrollDirection::Horizontal);
    _scrollArea->SetItemSize(Width, Height);
    _scrollArea->SetSize(Width, Height);
    _scrollArea->SetTableViewListener(*this);
    _scrollArea->SetDragEndSendPointerUpCallback(true);
    // Inertia would work against ScrollTo, which snaps to a page when a drag ends.
    _scrollArea->SetInertiaEnabled(false);
    for (int i = 0; i < 2; ++i) {
        auto item = std::make_unique<Item>(_scrollArea->GetContentRectTransform(), uiCreator);
        _itemList.push_back(item.get());
        _scrollArea->AddItem(std::move(item));
    }
}

void LegacyUIShopBannerCarousel::Destroy() {
    _itemList.clear();
    _scrollArea->GetObject().DestroyImmediate();
}

void LegacyUIShopBannerCarousel::UpdateItemList(const MasterShopBannerData& master, std::int64_t ticks) {
    _dataList.clear();
    for (const ShopBannerData& banner : master.records)
        if (banner.IsInnerInterval(ticks))
            _dataList.push_back({banner.bannerCategory, banner.viewId, banner.bannerId});
    // A default entry has bannerId 0, which selects the permanent image, so the list has at least
    // one element from here on.
    if (_dataList.empty())
        _dataList.emplace_back();
    const auto count = static_cast<std::int32_t>(_dataList.size());
    _scrollArea->SetMovementType(count > 1 ? engine::ScrollMovement::Unrestricted : engine::ScrollMovement::Clamped);
    _scrollArea->Init(count, 1);
    // Items alternate with the table's start index: at a start index of 3, banner 0 goes to item 1
    // and banner 1 to item 0. A lone banner fills a single item.
    for (std::int32_t i = 0; i < std::min(count, 2); ++i)
        UpdateItem((i + _scrollArea->GetStartIndex()) % 2, i);
}

void LegacyUIShopBannerCarousel::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    Item& item = *_itemList[static_cast<std::size_t>(viewIndex)];
    item.dataIndex = dataIndex;
    const std::int32_t bannerId = _dataList[static_cast<std::size_t>(dataIndex)].bannerId;
    const std::string name = bannerId == 0 ? "004_shop" : "004_shop_" + std::to_string(bannerId);
    // Hides the previous banner of a reused item until the new image is ready. Replacing the
    // pending request below also means that a late result of the old one is not shown.
    item.image.SetVisible(false);
    item.loading = _uiResourceManager.startLoading(_saveData.GetLanguagePath(name));
}

engine::Vector2 LegacyUIShopBannerCarousel::GetContentPosition() const {
    return _scrollArea->GetContentRectTransform().GetAnchoredPosition();
}

void LegacyUIShopBannerCarousel::Update() {
    for (Item* item : _itemList)
        if (item->loading && item->loading->IsReady()) {
            item->image.SetImage(item->loading->GetResource());
            item->image.SetVisible(item->loading->GetResource() != nullptr);
            item->image.SetUVPixel(0, 0, Width, Height);
            item->loading = nullptr;
        }
    // A lone banner does not scroll, and a touch freezes both the wait and a running scroll.
    if (_dataList.size() < 2 || _scrollArea->IsPointerDown())
        return;
    _updateTime += engine::Time::GetDelta();
    if (_autoScroll) {
        // Halfway through the 0.2 seconds, t is already 0.75. The clamp makes the last step land
        // exactly on _targetX.
        const float t = EaseHelper::QuadEaseOut(std::min(_updateTime / ScrollDuration, 1.f));
        _scrollArea->SetScrollPosition(std::lerp(_startX, _targetX, t), GetContentPosition().y);
        if (_updateTime >= ScrollDuration) {
            _autoScroll = false;
            _updateTime = 0;
        }
    } else if (_updateTime > AutoScrollDuration) {
        // At x = -512 this asks for page 3. The page is not wrapped to the number of banners, as
        // the movement is unrestricted with two or more.
        ScrollTo(std::trunc(-GetContentPosition().x / Width) + 1);
    }
}

void LegacyUIShopBannerCarousel::ScrollTo(float page) {
    _startX = GetContentPosition().x;
    _targetX = -Width * page;
    _autoScroll = true;
    _updateTime = 0;
}

void LegacyUIShopBannerCarousel::MoveToFirst() {
    _autoScroll = false;
    _updateTime = 0;
    _scrollArea->SetScrollPosition(0, GetContentPosition().y);
}

void LegacyUIShopBannerCarousel::OnPointerUp(const engine::PointerEvent& event, std::int32_t) {
    if (_scrollArea->isDragging) {
        const float page = -GetContentPosition().x / Width;
        // Dragging from page 1 to 1.3 goes on to floor(1.3) + 1 = 2, and dragging back to 0.7 goes
        // to ceil(0.7) - 1 = 0.
        return ScrollTo(event.pressPosition.x > event.position.x ? std::floor(page) + 1 : std::ceil(page) - 1);
    }
    const auto tapped =
        std::ranges::find_if(_itemList, [&](const Item* item) { return item->IsActive() && item->Contains(event); });
    if (tapped != _itemList.end() && pointerUpCallBack)
        pointerUpCallBack(_dataList[static_cast<std::size_t>((*tapped)->dataIndex)]);
}

void LegacyUIShopBannerCarousel::SetActive(bool active) { _scrollArea->GetObject().SetActive(active); }
bool LegacyUIShopBannerCarousel::IsActive() const { return _scrollArea->GetObject().IsActiveSelf(); }

void LegacyUIShopBannerCarousel::SetEnableControl(bool enabled) {
    _scrollArea->SetEnableControl(enabled);
    // Tints both items, including one out of view, because UpdateItem does not set the colour when
    // it reuses an item.
    for (Item* item : _itemList)
        item->image.SetColor(enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
}

} // namespace game
