/*
 * Builds the lottery panel's widgets inside one window, and handles its placement, banner and
 * opening. The constructor leaves the period, price and button label for derived classes to fill.
 * ShowBanner requests an image, which the per-frame Update then processes with the same resource
 * manager.
 */
#include "menus/lotteryshop/LotteryInformation.h"

#include "data/player/SaveData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

// Shared by the button and the price text, so that they move together.
constexpr float lotteryButtonX = 140, lotteryButtonY = -100;

} // namespace

LotteryInformation::LotteryInformation(const FieldContext& fieldContext)
    : _context(fieldContext),
      _window(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), "LotteryInfo", 48,
              *fieldContext.uiCreator),
      _iconImage(_window.GetTransform(), {.position = {0, 130}, .size = {512, 160}}, *fieldContext.uiCreator),
      _exchangeButton(*fieldContext.uiCreator) {
    // Hidden until ShowBanner supplies an image.
    _iconImage.SetActive(false);
    _exchangeButton.SetParent(_window.GetTransform());
    _exchangeButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    _exchangeButton.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _exchangeButton.SetSizeAndColliderSize(160, 80);
    _exchangeButton.SetPosition(lotteryButtonX, lotteryButtonY);
    _exchangeButton.SetFontSize(28);
    _exchangeButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    // The pivot is at the top edge, so a position gives the top of the text and further lines
    // extend downwards.
    const auto createText = [&](engine::Vector2 position, engine::Vector2 size) -> CustomText& {
        return CustomTextExtension::Place(fieldContext.uiCreator->CreateText(), _window.GetTransform(),
                                          {.position = position,
                                           .size = size,
                                           .pivot = {0.5f, 1},
                                           .alignment = engine::TextAnchor::UpperCenter,
                                           .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    };
    _exchangePeriod = createText({0, 35}, {460, 80});
    // The top of the price is at -100 - 54 + 11 = -143.
    _exchangeCostText = createText({lotteryButtonX, lotteryButtonY - 54 + 11}, {230, 22});
    _exchangeCostText->SetOutlineEnabled(true);
    _exchangeCostText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
}

void LotteryInformation::LocateObject(float below) {
    // Returns the window to its usual position first. Otherwise the distance would add up with
    // each call.
    _window.LocateObject();
    const engine::Vector2 place = _window.GetRootPosition();
    _window.SetPosition(place.x, place.y - below);
}

void LotteryInformation::ShowBanner(const std::string& name, std::int32_t bannerId) {
    if (bannerId == 0)
        return _iconImage.Clear();
    // The ID is appended without padding: "014_bana_" and 7 give "014_bana_7".
    _iconImage.Show(_context.saveData->GetLanguagePath(name + std::to_string(bannerId)), "", _uiResourceManager);
}

void LotteryInformation::StartOpenAnimation() {
    _window.StartOpenAnimation();
    // SetEnableControl also checks whether the window is open, so it must come after the window is
    // told to open.
    SetEnableControl(true);
}
void LotteryInformation::StartCloseAnimation() {
    _window.StartCloseAnimation();
    SetEnableControl(false);
}

} // namespace game
