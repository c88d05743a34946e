/*
 * Builds and refreshes one cell of the web shop's product list. SetData reads a product into the
 * images and texts without keeping a reference to it, and sets each part that depends on the
 * product, so a cell can be filled again. Update then follows the icon's loading every frame,
 * switches to the fallback file if needed and shows the paid gem mark. The two share
 * _fallbackFileName: while it isn't empty, the result of the localized icon is still pending.
 */
#include "menus/webshop/ShopItemButton.h"

#include "core/asset/IResource.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "data/player/SaveData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/webshop/WebShopMenu.h"
#include "menus/webshop/WebShopProductData.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

using ShopButtonImage = LegacyUIRawImage::ImageType;

constexpr engine::TextAnchor shopTextCenter = engine::TextAnchor::MiddleCenter;

// Goes through the menu's context, which WebShopMenu::Start sets, so a button must not be
// constructed before the menu has started.
const LegacyUICreator& GetCreator(const WebShopMenu& menu) { return *menu.GetContext().uiCreator; }

// Purely geometric: it compares the event's position with the image's rectangle, seen through the
// camera of the press, and doesn't ask whether the image is active.
bool IsPushed(const LegacyUIRawImage& image, const engine::PointerEvent& event) {
    return RectTransformExtension::RectangleContainsScreenPoint(image.GetRectTransform(), event.position,
                                                                event.pressHit.camera.Get());
}

} // namespace

// The icon image gets no slot or part here, because SetData chooses its file for each product.
ShopItemButton::ShopItemButton(engine::RectTransform& parent, UIResourceManager& icons, const WebShopMenu& menu)
    : LegacyUITableViewItemBase(parent),
      _menu(menu),
      _icons(icons),
      _itemIconImage(*rectTransform, {.type = ShopButtonImage::ClipRect, .position = {0, 20}, .size = {144, 144}},
                     GetCreator(menu)),
      _itemFrameImage(*rectTransform,
                      {.type = ShopButtonImage::NinePatchClipRect,
                       .slot = UIResource::COMMON_2,
                       .part = {0, 744, 160, 168},
                       .border = {0, 64, 0, 96},
                       .size = {160, 240}},
                      GetCreator(menu)),
      _itemCaptionImage(*rectTransform,
                        {.type = ShopButtonImage::NinePatchClipRect,
                         .slot = UIResource::COMMON_2,
                         .part = {512, 88, 56, 56},
                         .border = {24, 24, 24, 24},
                         .position = {0, -72},
                         .size = {144, 48}},
                        GetCreator(menu)),
      _itemCostIconImage(*rectTransform,
                         {.type = ShopButtonImage::ClipRect,
                          .slot = UIResource::COMMON_2,
                          .part = {928, 472, 32, 32},
                          .position = {-40, -72},
                          .size = {32, 32}},
                         GetCreator(menu)),
      _paidGemImage(*rectTransform,
                    {.type = ShopButtonImage::ClipRect,
                     .slot = UIResource::COMMON_LOCALIZE_2,
                     .part = {736, 768, 64, 64},
                     .position = {-50, -15},
                     .size = {36, 36}},
                    GetCreator(menu)),
      _newImage(*rectTransform,
                {.type = ShopButtonImage::ClipRect,
                 .slot = UIResource::COMMON_LOCALIZE_2,
                 .part = {336, 232, 56, 24},
                 .anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                 .position = {26, -10},
                 .size = {42, 18}},
                GetCreator(menu)),
      _itemCostText(CustomTextExtension::Place(GetCreator(menu).CreateClipRectText(), *rectTransform,
                                               {.position = {0, -72},
                                                .size = {100, 22},
                                                .alignment = shopTextCenter,
                                                .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK})),
      _itemNameText(CustomTextExtension::Place(GetCreator(menu).CreateClipRectText(), *rectTransform,
                                               {.position = {0, 93},
                                                .size = {143, 22},
                                                .alignment = shopTextCenter,
                                                .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK})),
      _limitTimeText(CustomTextExtension::Place(GetCreator(menu).CreateClipRectText(), *rectTransform,
                                                {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Right,
                                                 .position = {-34, -10},
                                                 .size = {88, 22},
                                                 .alignment = engine::TextAnchor::MiddleRight,
                                                 .fontSize = 14})) {
    _limitTimeText->SetOutlineEnabled(true);
    _limitTimeText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    // The cell is 172 wide but its frame only 160, which leaves 12 units beside the frame; both
    // are 240 high.
    SetSize(Width, Height);
}

void ShopItemButton::SetData(const WebShopProductData& product) {
    // For iconId 12 this gives "009_itemicon_12", from which the next line derives the localized
    // name. Setting it also makes Update check how the localized file turned out.
    _fallbackFileName = "009_itemicon_" + std::to_string(product.iconId);
    _iconFileName = _menu.GetContext().saveData->GetLanguagePath(_fallbackFileName);
    _itemIconImage.Show(_iconFileName, "", _icons);
    _isForPaidGems = product.coinType == WebCoinType::Paid;
    _itemNameText->SetText(product.name);
    CustomTextExtension::FitScaleByTextWidth(*_itemNameText);
    // The remaining time is computed only here, against the server's time, so the text doesn't
    // count down until SetData is called again.
    _limitTimeText->SetText(
        _menu.GetLimitTimeText(product.GetRemainedLimitTimeSeconds(_menu.GetContext().serverDateTime)));
    CustomTextExtension::FitScaleByTextWidth(*_limitTimeText);
    _newImage.SetActive(product.isNew);
    ShowPrice(product);
}

void ShopItemButton::ShowPrice(const WebShopProductData& product) {
    _itemCostText->SetText(product.NeedsSuspend ? _menu.GetText(ShopMsgNo::SHOP_DISABLE_SOLDOUT)
                                                : std::to_string(product.cost));
    // A sold out product skips SetCostIcon altogether; the image then keeps its earlier picture,
    // but is hidden.
    const bool hasIcon = !product.NeedsSuspend && LegacyUIUtil::SetCostIcon(product.costIcon, _itemCostIconImage);
    _itemCostIconImage.SetActive(hasIcon);
    // Beside an icon, the text is 48 wide and spans -24 to 24, so it starts where the icon ends
    // (-40 + 16 = -24). Without one, it may use 136 of the caption's 144.
    _itemCostText->GetRectTransform().SetSizeDelta({hasIcon ? 48.f : 136.f, 22});
    // Must come last, as the scale depends on both the new text and the new width.
    CustomTextExtension::FitScaleByTextWidth(*_itemCostText);
}

void ShopItemButton::Update() {
    _itemIconImage.Update(_icons);
    // An empty fallback name means that the check is done, which saves the lookup on later frames.
    const std::shared_ptr<IResource> icon = _fallbackFileName.empty() ? nullptr : _icons.getResource(_iconFileName);
    // Ready without a resource means that the localized file couldn't be loaded. The exchange
    // clears the name in either case, so this runs once per SetData and a missing fallback isn't
    // requested again and again.
    if (icon && icon->IsReady())
        if (const std::string fallback = std::exchange(_fallbackFileName, {}); !icon->GetResource())
            _itemIconImage.Show(fallback, "", _icons);
    // Waits for the icon, so that the mark doesn't appear on an empty cell.
    _paidGemImage.SetActive(_isForPaidGems && _itemIconImage.IsActive());
}

// The icon lies inside the frame, so a tap on it also satisfies GetPushedButtonFlag. A caller that
// tells the two apart has to test the icon first.
bool ShopItemButton::GetPushedIconFlag(const engine::PointerEvent& event) const {
    return IsPushed(_itemIconImage, event);
}

bool ShopItemButton::GetPushedButtonFlag(const engine::PointerEvent& event) const {
    return IsPushed(_itemFrameImage, event);
}

} // namespace game
