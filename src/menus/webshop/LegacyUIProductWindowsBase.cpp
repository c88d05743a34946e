/*
 * Draws the shop's frame, title and category buttons, and controls the lifetime of the page
 * inside. ChangePage destroys the old page and stores the next state, and Update creates its page
 * once the delay has run out. _isShowing tells whether the page of _current exists, so _current is
 * only asked to destroy or lay out a page that it has created.
 */
#include "menus/webshop/LegacyUIProductWindowsBase.h"

#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/webshop/WebShopState.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using ProductImage = LegacyUIRawImage::ImageType;

// Size of a button on screen and also of its cell in the texture, so both change together.
constexpr std::int32_t categoryCount = 3, categoryWidth = 144, categoryHeight = 120;

} // namespace

LegacyUIProductWindowsBase::LegacyUIProductWindowsBase(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _window(parent, "ProductWindow"),
      _footer(parent, "ProductCategories"),
      _background(_window.GetTransform(),
                  {.type = ProductImage::NinePatch,
                   .slot = UIResource::COMMON_2,
                   .part = {512, 144, 104, 136},
                   .border = {48, 64, 48, 64},
                   .size = {Width, Height}},
                  uiCreator),
      _center(_window.GetTransform(),
              {.type = ProductImage::Tile,
               .slot = UIResource::COMMON_2,
               .part = {624, 152, 64, 64},
               .position = {-4, 2},
               .size = {504, 504}},
              uiCreator),
      _page(_window.GetTransform(), "ProductPage"),
      _title(CustomTextExtension::Place(uiCreator.CreateText(), _window.GetTransform(),
                                        {.position = {0, Height / 2 - 35},
                                         .size = {ScrollAreaWidth, 30},
                                         .alignment = engine::TextAnchor::MiddleCenter})) {
    _window.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _title->SetOutlineEnabled(true);
    _title->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    for (std::int32_t i = 0; i < categoryCount; ++i) {
        LegacyUIRawImageButton& button = _categoryButtons.emplace_back(ProductImage::Normal, uiCreator);
        button.SetParent(_footer.GetTransform());
        // The last button sits at the footer's origin and the others to its left: x is -288, -144
        // and 0.
        button.SetPosition(static_cast<float>((i - 2) * categoryWidth), 0);
        button.SetText("");
        SetCategoryButton(static_cast<ShopCategoryButtonId>(i), ButtonState::Enable);
        button.SetSizeAndColliderSize(categoryWidth, categoryHeight);
    }
}

void LegacyUIProductWindowsBase::Destroy() {
    HidePage();
    _window.Destroy();
    _footer.Destroy();
}

void LegacyUIProductWindowsBase::ChangePage(WebShopState* state, std::string_view headerTitle) {
    // Has to be read before HidePage clears _isShowing. The delay applies only if a page was
    // visible; otherwise the new one appears at the next Update.
    _timeUntilPage = _isShowing ? pageChangeTime : 0;
    // Must run before _current is replaced, because the old state has to destroy its own page.
    HidePage();
    _current = state;
    _title->SetText(headerTitle);
}

void LegacyUIProductWindowsBase::HidePage() {
    // Clearing the flag makes repeated calls harmless. _current can't be null here, as Update sets
    // the flag only for a non-null state.
    if (std::exchange(_isShowing, false))
        _current->DestroyPage();
}

void LegacyUIProductWindowsBase::Update() {
    if (!_current || _isShowing)
        return;
    // With frames of 0.02 seconds, the 0.05 seconds run out in the third call.
    _timeUntilPage -= engine::Time::GetDelta();
    if (_timeUntilPage > 0)
        return;
    _isShowing = true;
    _current->CreatePage(_page.GetTransform());
    // LocateObjects skips the page while none is shown, so a new page needs its layout right after
    // creation.
    _current->LocateObjects();
}

void LegacyUIProductWindowsBase::SetCategoryButton(ShopCategoryButtonId category, ButtonState state) {
    // The texture has a column for each category and a row for each state. Shop (1) when Selected
    // (2) starts at x = 144, y = 240.
    const auto column = static_cast<std::int32_t>(category);
    _categoryButtons[static_cast<std::size_t>(category)].baseImage.SetPart(
        UIResource::IMG_009_LOCALIZE, column * categoryWidth, static_cast<std::int32_t>(state) * categoryHeight,
        categoryWidth, categoryHeight);
}

std::optional<ShopCategoryButtonId> LegacyUIProductWindowsBase::GetPushedCategory() const {
    // If several buttons were pushed in the same frame, the first one wins.
    for (std::size_t i = 0; i < _categoryButtons.size(); ++i)
        if (_categoryButtons[i].GetPushedFlag())
            return static_cast<ShopCategoryButtonId>(i);
    return std::nullopt;
}

void LegacyUIProductWindowsBase::SetVisible(bool visible) {
    // The page, title and images are children of _window, so they are hidden with it. The footer
    // has its own root and needs a separate call.
    _window.SetActive(visible);
    _footer.SetActive(visible);
}

void LegacyUIProductWindowsBase::SetEnableControl(bool enabled) {
    for (LegacyUIRawImageButton& button : _categoryButtons)
        button.SetEnableControl(enabled);
}

void LegacyUIProductWindowsBase::LocateObjects(float slide) {
    constexpr float sidePanelWidth = 152, footerPlace = 60, footerSlide = 2.5f;
    const UIScreen& screen = *UIGlobal::uiScreen;
    const UICoordinateSystem& coords = screen.getCoords();
    const bool isWide = screen.getLandScapeFlag();
    // The frame's left edge overlaps the side panel by 5. Half the width is added because the
    // position is the frame's center.
    _window.SetPosition(coords.getLeftX() + sidePanelWidth + Width / 2 - 5 - slide,
                        coords.getBottomY() + (isWide ? 318.f : 418.f));
    // The footer slides the opposite way and 2.5 times as far: a slide of 100 moves the frame 100
    // to the left and the footer 250 to the right.
    _footer.SetPosition((isWide ? 428.f : 152.f) - coords.getRightX() + slide * footerSlide,
                        footerPlace + coords.getBottomY() - static_cast<float>(screen.getHeight() / 2));
    if (_isShowing)
        _current->LocateObjects();
}

} // namespace game
