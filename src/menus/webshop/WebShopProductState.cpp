/*
 * Runs a page that lists products, with an optional preview button. CreatePage builds the list and
 * routes its taps to two handlers, which open a web page or hand the product to the derived class.
 * The list exists only between CreatePage and DestroyPage, so Update, SetWidgetsEnabled and
 * UpdateItemList need an open page, while OnPurchased also copes with a closed one.
 */
#include "menus/webshop/WebShopProductState.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/webshop/WebShopMenu.h"
#include "menus/webshop/WebShopProductData.h"
#include "ui/panel/UIPreset.h"

namespace game {

// Page widgets

void WebShopProductState::CreatePage(engine::RectTransform& page) {
    // The marks are set before the list is filled, so that it starts out with current ones.
    CheckNeedsSuspend();
    _itemList = std::make_unique<LegacyUIShopItemList>(page, _menu);
    _itemList->pointerUpCallBack = [this](const auto& product) { OnPointerUpWebShopProduct(product); };
    _itemList->pointerUpIconCallBack = [this](const auto& product) { OnPointerUpIcon(product); };
    UpdateItemList();
    // An ID of 0 means that no product was asked for. Scrolling comes after UpdateItemList because
    // the list has no products to look up before that.
    if (const std::int32_t first = _menu.TakeViewProductId())
        _itemList->SetScrollPositionByProductId(first);
    if (_menu.HasPreviewData(_previewId))
        _previewButton.emplace(CreatePreviewButton(page));
}

LegacyUIRawImageButton WebShopProductState::CreatePreviewButton(engine::RectTransform& page) const {
    LegacyUIRawImageButton button(*_menu.GetContext().uiCreator);
    button.SetParent(page);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSize(352, 80);
    button.baseImage.SetScale(0.5f);
    button.SetColliderSize(176, 56);
    button.SetText(_menu.GetText(ShopMsgNo::SHOP_TITLE_PREVIEW_AVATAR));
    button.SetTextColor(UIPreset::GetNormalTextColor());
    button.SetPosition(-148, -284);
    return button;
}

void WebShopProductState::DestroyPage() {
    _itemList->Destroy();
    _itemList.reset();
    if (_previewButton)
        _previewButton->Destroy();
    _previewButton.reset();
}

void WebShopProductState::Update() {
    _itemList->Update();
    if (_previewButton && _previewButton->GetPushedFlag())
        _menu.OnClickedPreviewButton(_previewId);
}

void WebShopProductState::SetWidgetsEnabled(bool enabled) {
    _itemList->SetEnableControl(enabled);
    if (_previewButton)
        _previewButton->SetEnableControl(enabled);
}

void WebShopProductState::UpdateItemList() { _itemList->UpdateItemList(GetShownProducts()); }

void WebShopProductState::OnPurchased() {
    CheckNeedsSuspend();
    // The response to a purchase can arrive after DestroyPage. The marks are updated above even
    // then, but there is no list to refresh.
    if (!_itemList) // the player has switched categories in the meantime
        return;
    UpdateItemList();
    _itemList->SetPrevScrollPosition();
}

// Taps

void WebShopProductState::OnPointerUpIcon(const WebShopProductData& product) {
    // Without a web page, a tap on the image counts as a tap on the product. With one, the page
    // opens even for a product marked NeedsSuspend, since that mark is only checked when
    // selecting.
    if (product.informationId == 0)
        return OnPointerUpWebShopProduct(product);
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _menu.GetUI().OpenWebPage(product.name, GameConfigData::GetInformtionDetailAppUrl(product.informationId));
}

void WebShopProductState::OnPointerUpWebShopProduct(const WebShopProductData& product) {
    if (product.NeedsSuspend)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    OnSelectedProduct(product);
}

} // namespace game
