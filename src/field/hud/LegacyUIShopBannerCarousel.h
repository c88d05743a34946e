#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableView.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

class LegacyUICreator;
class MasterShopBannerData;
class SaveData;
enum class ShopBannerCategory;

// The target of a banner.
struct UIShopBannerCarouselItemData {
    ShopBannerCategory bannerCategory{};
    std::int32_t viewId = 0;   // the page or product that the banner opens
    std::int32_t bannerId = 0; // ID of the image; 0 for the permanent banner
};

// A carousel that shows one banner at a time. It scrolls automatically, and by dragging.
class LegacyUIShopBannerCarousel final : private LegacyUITableViewListener {
public:
    static constexpr std::int32_t Width = 256, Height = 82;

    LegacyUIShopBannerCarousel(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                               const SaveData& saveData);
    LegacyUIShopBannerCarousel(const LegacyUIShopBannerCarousel&) = delete;
    void Destroy();

    std::function<void(const UIShopBannerCarouselItemData& data)> pointerUpCallBack;

    void UpdateItemList(const MasterShopBannerData& master, std::int64_t ticks); // shows the banners for that time
    void Update();                                                               // once a frame
    void MoveToFirst();
    void SetActive(bool active);
    bool IsActive() const;
    void SetPosition(float x, float y) { _scrollArea->SetPosition(x, y); }
    void SetEnableControl(bool enabled);

private:
    static constexpr float AutoScrollDuration = 5, ScrollDuration = 0.2f; // seconds

    struct Item : LegacyUITableViewItemBase {
        Item(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

        LegacyUIRawImage image;
        std::shared_ptr<IResource> loading; // the image; null once it is shown
        std::int32_t dataIndex = 0;
    };

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t) override;
    engine::Vector2 GetContentPosition() const;
    void ScrollTo(float page);

    const SaveData& _saveData;
    UIResourceManager _uiResourceManager{3};
    engine::Ref<LegacyUITableView> _scrollArea;
    std::vector<Item*> _itemList; // owned by the table
    std::vector<UIShopBannerCarouselItemData> _dataList;
    float _updateTime = 0, _startX = 0, _targetX = 0;
    bool _autoScroll = false;
};

} // namespace game
