#pragma once

#include "field/hud/LegacyUIShopBannerCarousel.h"

namespace game {

class CustomText;

// Shop banners and the player's number of gems, next to the side panel's first level. The field polls it once a frame
// for a tapped banner, and opens what that advertises.
class LegacyUIShopBanner {
public:
    LegacyUIShopBanner(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const SaveData& saveData);
    void Destroy();

    void Update(); // once a frame while it is active
    bool GetPushedFlag() const { return _pushed; }
    ShopBannerCategory GetSelectedBannerCategory() const { return _selected.bannerCategory; }
    std::int32_t GetSelectedViewId() const { return _selected.viewId; }

    void SetGemCount(std::int32_t count);
    void UpdateBannerList(const MasterShopBannerData& master, std::int64_t ticks) {
        _uiShopButton.UpdateItemList(master, ticks);
    }
    void StartOpenAnimation(); // slides in; hiding has no animation
    void StartCloseAnimation() { SetActive(false); }
    void SetActive(bool active);
    bool IsActive() const { return _uiShopButton.IsActive(); }
    void SetPosition(float x, float y); // position of the upper left corner; y points down
    void SetEnableControl(bool enabled);
    void TotalizedEnableStatedChanged(bool enabled) { SetEnabled(enabled && _enableControl); }

private:
    static constexpr float OpenAnimDuration = 1; // second

    void Locate(engine::Vector2 position);
    void SetEnabled(bool enabled);

    LegacyUIShopBannerCarousel _uiShopButton;
    LegacyUIRawImage _uiShopGemBaseImage, _uiShopGemImage;
    engine::Ref<CustomText> _uiShopGemText;
    engine::Vector2 _rootPosition;
    float _currentTime = OpenAnimDuration; // seconds since the opening animation began
    bool _enableControl = true;
    bool _pushed = false;
    UIShopBannerCarouselItemData _selected;
};

} // namespace game
