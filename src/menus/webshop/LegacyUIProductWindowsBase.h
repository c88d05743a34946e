#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

namespace game {

class CustomText;
class LegacyUICreator;
class WebShopState;

// The web shop's categories, in button order.
enum class ShopCategoryButtonId : std::int32_t { Gacha = 0, Shop = 1, Change = 2 };

// The framed window that shows the page of one web shop category, with buttons for all categories below it. It slides
// out while the player tries on outfits.
class LegacyUIProductWindowsBase {
public:
    static constexpr float Width = 552, Height = 636;                     // size of the frame
    static constexpr float ScrollAreaWidth = 504, ScrollAreaHeight = 510; // the part of the frame available to pages

    LegacyUIProductWindowsBase(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    LegacyUIProductWindowsBase(const LegacyUIProductWindowsBase&) = delete;
    void Destroy(); // also destroys its page

    // Removes the old page immediately, and shows the new one after a short delay. If `state` is null, shows no page.
    void ChangePage(WebShopState* state, std::string_view headerTitle);
    WebShopState* GetPage() const { return _isShowing ? _current : nullptr; } // null between two pages
    void Update();                                                            // call once per frame

    enum class ButtonState : std::int32_t { Enable = 0, Invalid = 1, Selected = 2 };
    void SetCategoryButton(ShopCategoryButtonId category, ButtonState state);
    std::optional<ShopCategoryButtonId> GetPushedCategory() const;

    void SetVisible(bool visible); // applies to everything in the window
    void SetEnableControl(bool enabled);
    void LocateObjects(float slide); // slide: offset to the left

private:
    static constexpr float pageChangeTime = 0.05f; // seconds

    void HidePage();

    LegacyUIObjectBase _window, _footer;
    LegacyUIRawImage _background, _center;
    LegacyUIObjectBase _page; // parent of the page's widgets
    engine::Ref<CustomText> _title;
    std::vector<LegacyUIRawImageButton> _categoryButtons;
    WebShopState* _current = nullptr; // the category whose page is shown, or will be shown next
    bool _isShowing = false;
    float _timeUntilPage = 0;
};

} // namespace game
