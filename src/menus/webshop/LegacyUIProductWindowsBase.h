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

// The framed window in which the web shop shows the page of one category, and below it the buttons of all of them.
// While the player tries something on, it slides out of the way.
class LegacyUIProductWindowsBase {
public:
    static constexpr float Width = 552, Height = 636;                     // of the frame
    static constexpr float ScrollAreaWidth = 504, ScrollAreaHeight = 510; // what a page may use of it

    LegacyUIProductWindowsBase(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    LegacyUIProductWindowsBase(const LegacyUIProductWindowsBase&) = delete;
    void Destroy(); // with its page

    // The page before goes at once, and the next one comes a moment later. Null for none.
    void ChangePage(WebShopState* state, std::string_view headerTitle);
    WebShopState* GetPage() const { return _isShowing ? _current : nullptr; } // null while it changes
    void Update();                                                            // once a frame

    enum class ButtonState : std::int32_t { Enable = 0, Invalid = 1, Selected = 2 };
    void SetCategoryButton(ShopCategoryButtonId category, ButtonState state);
    std::optional<ShopCategoryButtonId> GetPushedCategory() const;

    void SetVisible(bool visible); // all of it
    void SetEnableControl(bool enabled);
    void LocateObjects(float slide); // how far it is from its place, to the left

private:
    static constexpr float pageChangeTime = 0.05f; // seconds

    void HidePage();

    LegacyUIObjectBase _window, _footer;
    LegacyUIRawImage _background, _center;
    LegacyUIObjectBase _page; // the parent of its widgets
    engine::Ref<CustomText> _title;
    std::vector<LegacyUIRawImageButton> _categoryButtons;
    WebShopState* _current = nullptr; // whose page is seen, or comes
    bool _isShowing = false;
    float _timeUntilPage = 0;
};

} // namespace game
