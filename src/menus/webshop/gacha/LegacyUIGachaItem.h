#pragma once

#include "menus/webshop/gacha/GachaData.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <optional>
#include <string_view>

namespace game {

class CustomText;
class LegacyUICreator;
class WebShopMenu;

// A gacha in the shop's list: its banner, a button for each purchase option, and two tabs. These open a page about the
// gacha, and a preview of its prizes.
class LegacyUIGachaItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 504, Height = 232;

    LegacyUIGachaItem(engine::RectTransform& parent, UIResourceManager& banners, const WebShopMenu& menu);

    void SetData(const UIGachaItemData& row);
    void Update() { _bannerImage.Update(_banners); } // call once per frame

    // Returns the tapped button or tab; disabled ones don't count.
    std::optional<GachaClickedResult> GetPushedButton(const engine::PointerEvent& event) const;
    bool GetPushedWebViewButtonFlag(const engine::PointerEvent& event) const;
    bool GetPushedPreviewButtonFlag(const engine::PointerEvent& event) const;
    const GachaData& GetGacha() const { return *_data.gachaData; }
    engine::RectTransform& GetConutinuousButtonRectTransform() const;

private:
    enum class CostIcon { Gem, Ticket };
    struct Face {
        CostIcon icon{};
        std::string_view price;
        std::int32_t number = 0; // number of prizes
        std::int32_t setIndex = -1;
        bool isPaidOnly = false, isEnabled = true;
    };
    struct Button {
        Button(engine::RectTransform& parent, float x, const LegacyUICreator& uiCreator);

        void ShowText(std::string_view text); // shows a text instead of the button
        void Show(const Face& face, const WebShopMenu& menu);

        std::int32_t number = 0; // number of prizes; 0 if disabled
        std::int32_t setIndex = -1;
        LegacyUIRawImage image, costIcon, paidIcon;
        engine::Ref<CustomText> costText, numberText, paidText;
    };

    void ShowGemButtons(const GachaData& gacha);
    void ShowTicketButtons(const GachaData& gacha);
    void ShowContinuousButton(const GachaParam& param);

    const WebShopMenu& _menu;
    UIResourceManager& _banners;
    UIGachaItemData _data;

    // In drawing order, back to front.
    LegacyUILoadedImage _bannerImage;
    LegacyUIRawImage _webViewClickImage, _previewClickImage, _frameImage;
    Button _leftButton, _rightButton;
    LegacyUIRawImage _newImage;
    engine::Ref<CustomText> _webViewButtonText, _previewButtonText, _limitTimeText;
};

} // namespace game
