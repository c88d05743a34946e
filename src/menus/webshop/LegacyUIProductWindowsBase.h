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

// The web shop's categories, in the order of their buttons.
enum class ShopCategoryButtonId : std::int32_t { Gacha = 0, Shop = 1, Change = 2 };

// The framed window in which the web shop shows the page of one category, with buttons for all categories below it.
// While the player tries something on, the window slides out.
class LegacyUIProductWindowsBase {
public:
    static constexpr float Width = 552, Height = 636;                     // of the frame
    static constexpr float ScrollAreaWidth = 504, ScrollAreaHeight = 510; // the part of the frame that a page may use

    LegacyUIProductWindowsBase(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    LegacyUIProductWindowsBase(const LegacyUIProductWindowsBase&) = delete;
    void Destroy(); // destroys its page, too

    // The old page goes at once, and the new one comes a moment later. `state` is null for none.
    void ChangePage(WebShopState* state, std::string_view headerTitle);
    WebShopState* GetPage() const { return _isShowing ? _current : nullptr; } // null between two pages
    void Update();                                                            // once a frame

    enum class ButtonState : std::int32_t { Enable = 0, Invalid = 1, Selected = 2 };
    void SetCategoryButton(ShopCategoryButtonId category, ButtonState state);
    std::optional<ShopCategoryButtonId> GetPushedCategory() const;

    void SetVisible(bool visible); // of everything in the window
    void SetEnableControl(bool enabled);
    void LocateObjects(float slide); // slide: how far the window is moved to the left

private:
    static constexpr float pageChangeTime = 0.05f; // seconds

    void HidePage();

    LegacyUIObjectBase _window, _footer;
    LegacyUIRawImage _background, _center;
    LegacyUIObjectBase _page; // parent of the page's widgets
    engine::Ref<CustomText> _title;
    std::vector<LegacyUIRawImageButton> _categoryButtons;
    WebShopState* _current = nullptr; // the state whose page is shown, or comes next
    bool _isShowing = false;
    float _timeUntilPage = 0;
};

} // namespace game
