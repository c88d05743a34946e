/*
 * Draws one row of the gacha list, with a banner, detail and preview tabs, a time limit and two
 * draw buttons, and tells which of them a pointer event hits. SetData stores the row's data and
 * fills both buttons by way of ShowTicketButtons or ShowGemButtons. Each button ends up either as
 * a plain label through ShowText or as a priced draw through Show. Both set the button's number,
 * which ties display to input: GetPushedButton skips a button whose number is 0. The tab checks
 * read the stored data, so SetData has to run before them.
 */
#include "menus/webshop/gacha/LegacyUIGachaItem.h"

#include "core/const/msgno/ShopMsgNo.h"
#include "core/text/CharCode.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/webshop/WebShopMenu.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <string>

namespace game {
namespace {

using GachaImage = LegacyUIRawImage::ImageType;
using GachaNo = ShopMsgNo;

// The buttons are placed at -102 and 102, so a width of 204 makes them touch without overlapping.
// The price offset is measured inside the button, and the cost icon sits 40 to its left, at 10.
constexpr float gachaButtonWidth = 204, gachaPriceX = 50;

const LegacyUICreator& GetGachaCreator(const WebShopMenu& menu) { return *menu.GetContext().uiCreator; }

// The active check matters because a hidden tab keeps its rectangle and would otherwise still
// count as hit. The screen position is tested with the camera recorded in the press.
bool IsOnGachaImage(const LegacyUIRawImage& image, const engine::PointerEvent& event) {
    return image.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                   image.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

CustomText& PlaceGachaText(engine::RectTransform& parent, const LabelLayout& layout, const LegacyUICreator& uiCreator) {
    return CustomTextExtension::Place(uiCreator.CreateClipRectText(), parent, layout);
}

} // namespace

// Buttons

LegacyUIGachaItem::Button::Button(engine::RectTransform& parent, float x, const LegacyUICreator& uiCreator)
    : image(parent,
            {.type = GachaImage::NinePatchClipRect,
             .slot = UIResource::COMMON_2,
             .part = {512, 88, 56, 56},
             .border = {24, 24, 24, 24},
             .position = {x, -70},
             .size = {gachaButtonWidth, 48}},
            uiCreator),
      costIcon(image.GetRectTransform(),
               {.type = GachaImage::ClipRect,
                .slot = UIResource::COMMON_2,
                .part = {928, 472, 32, 32},
                .position = {gachaPriceX - 40, 0},
                .size = {32, 32}},
               uiCreator),
      paidIcon(image.GetRectTransform(),
               {.type = GachaImage::NinePatchClipRect,
                .slot = UIResource::COMMON_2,
                .part = {624, 448, 40, 24},
                .border = {16, 0, 16, 0},
                .position = {0, -19}},
               uiCreator),
      costText(PlaceGachaText(image.GetRectTransform(),
                              {.size = {gachaButtonWidth - 8, 22},
                               .alignment = engine::TextAnchor::MiddleCenter,
                               .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK},
                              uiCreator)),
      numberText(PlaceGachaText(image.GetRectTransform(),
                                {.position = {-50, 0},
                                 .size = {88, 22},
                                 .alignment = engine::TextAnchor::MiddleCenter,
                                 .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK},
                                uiCreator)),
      paidText(PlaceGachaText(image.GetRectTransform(),
                              {.position = {0, -19},
                               .size = {64, 16},
                               .alignment = engine::TextAnchor::MiddleCenter,
                               .fontSize = 16,
                               .color = engine::Color32{255, 248, 66, 255}},
                              uiCreator)) {
    paidText->SetOutlineEnabled(true);
    paidText->SetOutlineColor(engine::Color32{51, 12, 0, 255});
}

// Turns the button into a plain label, or into nothing if the text is empty. The image is made
// transparent rather than inactive because costText is its child and must stay visible.
void LegacyUIGachaItem::Button::ShowText(std::string_view text) {
    // Zero keeps GetPushedButton from reporting this button, whose image is still active and would
    // pass the hit test.
    number = 0;
    image.SetAlphaColor(0);
    for (LegacyUIRawImage* const each : {&costIcon, &paidIcon})
        each->SetActive(false);
    numberText->SetActive(false);
    paidText->SetActive(false);
    costText->SetText(text);
    // Show moves costText to the right and narrows it to 56, so both have to be undone here for a
    // button that had a price before. The scale is fitted last, once text and width are final.
    costText->SetPosition(0, 0);
    costText->GetRectTransform().SetSizeDelta({gachaButtonWidth - 8, 22});
    CustomTextExtension::FitScaleByTextWidth(*costText);
}

// Shows a draw with its price and count. It sets again whatever ShowText hides or moves, so a
// button can switch between the two in either order.
void LegacyUIGachaItem::Button::Show(const Face& face, const WebShopMenu& menu) {
    const engine::Color color = face.isEnabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR;
    // A disabled button can't be pushed, but numberText below uses face.number, so it still shows
    // how many draws the option has.
    number = face.isEnabled ? face.number : 0;
    setIndex = face.setIndex;
    // Setting the whole colour also replaces the zero alpha that ShowText leaves on the image.
    image.SetColor(color);
    costIcon.SetColor(color);
    costIcon.SetUVPixel(face.icon == CostIcon::Gem ? 928 : 992, 472, 32, 32);
    costIcon.SetActive(true);
    paidIcon.SetActive(face.isPaidOnly);
    paidText->SetActive(face.isPaidOnly);
    const std::string& paid = menu.GetText(GachaNo::SHOP_PAID);
    const std::int32_t paidLength = CharCode::GetStringLengthByte(paid);
    paidText->SetText(paid);
    // The badge grows with the byte length of the label and is never narrower than 56: lengths up
    // to 3 give 56, and 6 gives 8 * 6 + 32 = 80.
    paidIcon.SetSize(paidLength < 3 ? 56 : static_cast<float>(8 * paidLength + 32), 24);
    costText->SetText(face.price);
    costText->SetPosition(gachaPriceX, 0);
    costText->GetRectTransform().SetSizeDelta({56, 22});
    CustomTextExtension::FitScaleByTextWidth(*costText);
    numberText->SetActive(true);
    numberText->SetText(TextUtil::Replace(menu.GetText(GachaNo::GACHA_SET), std::to_string(face.number)));
    CustomTextExtension::FitScaleByTextWidth(*numberText);
}

// List row

LegacyUIGachaItem::LegacyUIGachaItem(engine::RectTransform& parent, UIResourceManager& banners, const WebShopMenu& menu)
    : LegacyUITableViewItemBase(parent),
      _menu(menu),
      _banners(banners),
      _bannerImage(*rectTransform, {.type = GachaImage::ClipRect, .position = {0, 33}, .size = {504, 160}},
                   GetGachaCreator(menu)),
      _webViewClickImage(*rectTransform,
                         {.type = GachaImage::NinePatchClipRect,
                          .slot = UIResource::COMMON_2,
                          .part = {584, 472, 64, 40},
                          .border = {24, 0, 32, 0},
                          .position = {183, 86},
                          .size = {90, 40}},
                         GetGachaCreator(menu)),
      _previewClickImage(*rectTransform,
                         {.type = GachaImage::NinePatchClipRect,
                          .slot = UIResource::COMMON_2,
                          .part = {584, 472, 64, 40},
                          .border = {24, 0, 32, 0},
                          .position = {-185, 86},
                          .size = {90, 40}},
                         GetGachaCreator(menu)),
      _frameImage(*rectTransform,
                  {.type = GachaImage::NinePatchClipRect,
                   .slot = UIResource::COMMON_2,
                   .part = {0, 512, 120, 232},
                   .border = {56, 0, 56, 0},
                   .size = {Width, Height}},
                  GetGachaCreator(menu)),
      _leftButton(*rectTransform, -102, GetGachaCreator(menu)),
      _rightButton(*rectTransform, 102, GetGachaCreator(menu)),
      _newImage(*rectTransform,
                {.type = GachaImage::ClipRect,
                 .slot = UIResource::COMMON_LOCALIZE_2,
                 .part = {336, 232, 56, 24},
                 .anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                 .position = {30, -8},
                 .size = {56, 24}},
                GetGachaCreator(menu)),
      _limitTimeText(PlaceGachaText(*rectTransform,
                                    {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Right,
                                     .position = {-74, -8},
                                     .size = {88, 22},
                                     .alignment = engine::TextAnchor::MiddleRight,
                                     .fontSize = 16},
                                    GetGachaCreator(menu))) {
    // Both tabs use the same part of the texture, and the negative scale mirrors this one for the
    // left side. Its label is parented to the row, not to the image, so the text isn't mirrored.
    _previewClickImage.SetScale(-1, 1);
    _limitTimeText->SetOutlineEnabled(true);
    _limitTimeText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    // The label is fitted once here because its text doesn't depend on the row's data; SetData
    // only shows or hides it.
    const auto createTabText = [&](float x, std::int32_t message) {
        CustomText& text = PlaceGachaText(
            *rectTransform,
            {.position = {x, 90}, .size = {66, 22}, .alignment = engine::TextAnchor::MiddleCenter, .fontSize = 20},
            GetGachaCreator(menu));
        text.SetText(menu.GetText(message));
        CustomTextExtension::FitScaleByTextWidth(text);
        return engine::Ref<CustomText>(text);
    };
    _webViewButtonText = createTabText(180, GachaNo::SHOP_GACHA_BANNER_DETAIL);
    _previewButtonText = createTabText(-180, GachaNo::SHOP_GACHA_BANNER_PREVIEW);
    SetSize(Width, Height);
}

// Overwrites the state of each element that depends on the data, including the hidden ones, so
// nothing remains from a gacha shown earlier in the same row.
void LegacyUIGachaItem::SetData(const UIGachaItemData& row) {
    _data = row;
    const GachaData& gacha = *row.gachaData;
    if (gacha.gachaType == GachaType::Ticket)
        ShowTicketButtons(gacha);
    else
        ShowGemButtons(gacha);
    // Each tab's image and label are siblings, so hiding one doesn't hide the other and both need
    // the flag.
    _webViewClickImage.SetActive(row.informationEnabled);
    _webViewButtonText->SetActive(row.informationEnabled);
    _previewClickImage.SetActive(row.previewEnabled);
    _previewButtonText->SetActive(row.previewEnabled);
    _limitTimeText->SetText(_menu.GetLimitTimeText(row.remainedLimitTimeSeconds));
    _newImage.SetActive(row.isNew);
    // The file name is built from the icon id, so 12 gives 009_bana_12 before the language path is
    // applied.
    _bannerImage.Show(_menu.GetContext().saveData->GetLanguagePath("009_bana_" + std::to_string(gacha.gacha_icon_id1)),
                      "", _banners);
}

// Fills the right button with the multi-draw. Its coin type is separate from that of the single
// draw, so one button can have the paid badge while the other has none.
void LegacyUIGachaItem::ShowContinuousButton(const GachaParam& param) {
    _rightButton.Show({.price = std::to_string(param.ContinuationPrice),
                       .number = param.Continuation,
                       .isPaidOnly = param.coinType_Continuation == WebCoinType::Paid},
                      _menu);
}

// Handles every type except tickets. Free and step-up gachas return early with a label on the
// left, which leaves the right button as the only one that can be pushed; the other types can
// offer both.
void LegacyUIGachaItem::ShowGemButtons(const GachaData& gacha) {
    const GachaParam& param = gacha.gachaParam;
    const std::string& soldOut = _menu.GetText(GachaNo::SHOP_SOLDOUT);
    if (gacha.gachaType == GachaType::Free) {
        _leftButton.ShowText(_menu.GetText(GachaNo::SHOP_FREE_DAY));
        return ShowContinuousButton(param);
    }
    if (gacha.gachaType == GachaType::Stepup) {
        // Sold out takes priority over limited, and limited over the step number. A sold-out
        // step-up gacha also gets an empty right button, so neither side can be pushed.
        _leftButton.ShowText(gacha.soldoutFlag ? soldOut
                             : gacha.limitedGachaFlag
                                 ? _menu.GetText(GachaNo::SHOP_GACHA_LIMITED)
                                 : TextUtil::Replace(_menu.GetText(GachaNo::GACHA_STEP), std::to_string(gacha.step)));
        return gacha.soldoutFlag ? _rightButton.ShowText("") : ShowContinuousButton(param);
    }
    // A gacha without single draws leaves the button empty instead of showing it as sold out. The
    // remaining count matters only if the limit flag is set: with the flag off, a count of 0 still
    // allows the draw.
    if (param.noSingle)
        _leftButton.ShowText("");
    else if (param.limitOnceFlag && param.limitOnceRemain < 1)
        _leftButton.ShowText(soldOut);
    else
        _leftButton.Show({.price = std::to_string(param.OncePrice),
                          .number = 1,
                          .isPaidOnly = param.coinType_Once == WebCoinType::Paid},
                         _menu);
    if (param.noContinuous)
        _rightButton.ShowText("");
    else if (param.limitContinuousFlag && param.limitContinuousRemain < 1)
        _rightButton.ShowText(soldOut);
    else
        ShowContinuousButton(param);
}

// Shows the number of the player's tickets, and a button for each option.
void LegacyUIGachaItem::ShowTicketButtons(const GachaData& gacha) {
    // This count decides which options are enabled, and it is displayed when the left button is
    // free for it.
    const std::int32_t held = gacha.CountTickets(_menu.GetContext().userData->inventory.bag);
    // The tutorial draw shows a price of 0 and ignores the tickets held, so it can be pushed with
    // an empty bag. It takes its count from the first set, so the gacha must have at least one.
    if (gacha.tutorialFlag) {
        _leftButton.ShowText(_menu.GetText(GachaNo::SHOP_GACHA_FIRST_TIME_FREE));
        return _rightButton.Show({.price = "0", .number = gacha.gachaSets.at(0).stack, .setIndex = 0}, _menu);
    }
    // An index past the last set gives an empty button, which covers a gacha without sets. An
    // option the player can't afford stays visible but disabled: with a price of 10 and 9 tickets
    // held, its number becomes 0.
    const auto showSet = [&](Button& button, std::size_t index) {
        if (index >= gacha.gachaSets.size())
            return button.ShowText("");
        const GachaSetData& set = gacha.gachaSets[index];
        button.Show({.icon = CostIcon::Ticket,
                     .price = TextUtil::Replace(_menu.GetText(GachaNo::GACHA_NUM), std::to_string(set.GetPrice())),
                     .number = set.stack,
                     .setIndex = static_cast<std::int32_t>(index),
                     .isEnabled = held >= set.GetPrice()},
                    _menu);
    };
    // Two sets need both buttons, so the ticket count is displayed only when there are fewer. A
    // single set then goes on the right, with the count on its left.
    const bool hasTwoSets = gacha.gachaSets.size() >= 2;
    if (hasTwoSets)
        showSet(_leftButton, 0);
    else
        _leftButton.ShowText(TextUtil::Replace(_menu.GetText(GachaNo::GACHA_TICKET), std::to_string(held)));
    showSet(_rightButton, hasTwoSets ? 1 : 0);
}

// Returns the gacha, whether the draw is a multi-draw, and the index of the set. The second value
// comes from the number alone, so a ticket set with a stack of 1 is reported as a single draw and
// one of 10 as a multi-draw.
std::optional<GachaClickedResult> LegacyUIGachaItem::GetPushedButton(const engine::PointerEvent& event) const {
    for (const Button* const button : {&_leftButton, &_rightButton})
        if (button->number > 0 && IsOnGachaImage(button->image, event))
            return GachaClickedResult{_data.gachaData, button->number != 1, button->setIndex};
    return std::nullopt;
}

// While the gacha is sold out, neither this tab nor the preview tab reacts, even if SetData left
// it visible.
bool LegacyUIGachaItem::GetPushedWebViewButtonFlag(const engine::PointerEvent& event) const {
    return !_data.gachaData->soldoutFlag && IsOnGachaImage(_webViewClickImage, event);
}
bool LegacyUIGachaItem::GetPushedPreviewButtonFlag(const engine::PointerEvent& event) const {
    return !_data.gachaData->soldoutFlag && IsOnGachaImage(_previewClickImage, event);
}
// Gives the right button's transform whatever the button shows, even when ShowText has emptied it.
// The reference belongs to this row's button and must not be used after the row is gone.
engine::RectTransform& LegacyUIGachaItem::GetConutinuousButtonRectTransform() const {
    return _rightButton.image.GetRectTransform();
}

} // namespace game
