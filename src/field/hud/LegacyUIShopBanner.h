#pragma once

#include "field/hud/LegacyUIShopBannerCarousel.h"

namespace game {

class CustomText;

// Beside the side panel's first level: banners of the shops, and how many gems the player has. The field asks once a
// frame whether one was tapped, and shows what it advertises.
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
    void StartOpenAnimation(); // slides in; it is hidden without sliding out
    void StartCloseAnimation() { SetActive(false); }
    void SetActive(bool active);
    bool IsActive() const { return _uiShopButton.IsActive(); }
    void SetPosition(float x, float y); // of its upper left corner, downwards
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
    float _currentTime = OpenAnimDuration; // since it began to open
    bool _enableControl = true;
    bool _pushed = false;
    UIShopBannerCarouselItemData _selected;
};

} // namespace game
