/*
 * Draws one chip of the bet menu: a face from the sprite sheet and, for bets worth more than one
 * 100 chip, a multiplication sign and a number on top. Both are children of the medal, so they
 * follow its position, rotation and scale. The constructor leaves the multiplier unplaced;
 * LocateObject must be called for that, and again when the orientation changes.
 */
#include "menus/casino/LegacyUICasinoChip.h"

#include "engine/canvas/RectTransform.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

constexpr std::int32_t chipFace = 96, chipDigitWidth = 32, chipDigitHeight = 48, chipDigitY = 704;

} // namespace

LegacyUICasinoChip::LegacyUICasinoChip(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                       CasinoChipBetType betType, const CasinoUIResourceCache& resources)
    : _medal(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _mulSign(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _face(std::min(static_cast<std::int32_t>(betType), static_cast<std::int32_t>(CasinoChipBetType::Bet_100))) {
    _medal.SetParent(parent);
    _medal.SetImage(resources.GetResource(CasinoUIResourceCache::Type::Casino));
    _medal.SetSize(chipFace, chipFace);
    SetColorByIndex(0);

    const auto digits = resources.GetResource(CasinoUIResourceCache::Type::Localize);
    _mulSign.SetParent(_medal.GetRectTransform());
    _mulSign.SetImage(digits);
    _mulSign.SetUVPixel(0, chipDigitY, chipDigitWidth, chipDigitHeight);
    _mulSign.SetSize(chipDigitWidth, chipDigitHeight);
    // Integer division, so a bet below 100 gives 0 and one of 100 gives 1; neither shows a
    // multiplier. A bet of 500 gives 5, and 5000 gives 50.
    const std::int32_t rate =
        CasinoUtility::GetValueByBetType(betType) / CasinoUtility::GetValueByChipType(CasinoChipType::Chip_100);
    _mulSign.SetActive(rate > 1);
    // Leaves _betRate null for these chips, which is why the other methods check it.
    if (rate <= 1)
        return;
    const auto digitCount = static_cast<std::int32_t>(std::to_string(rate).size());
    _betRate = uiCreator.CreateNumberRawImage();
    _betRate->GetRectTransform().SetParent(&_medal.GetRectTransform(), false);
    _betRate->SetBaseUV({chipDigitWidth, chipDigitY});
    _betRate->SetBaseSize({chipDigitWidth, chipDigitHeight});
    _betRate->SetAnchor(NumberRawImageAnchor::Center);
    _betRate->SetDigit(digitCount);
    _betRate->SetValue(rate);
    // One digit gives a width of 32, two digits give 48.
    _betRate->GetRectTransform().SetSizeDelta({16.f * static_cast<float>(digitCount + 1), chipDigitHeight});
    LegacyUIRawImage(*_betRate).SetImage(digits);
}

void LegacyUICasinoChip::LocateObject(bool isLandscape) {
    // Cancels the 90 degrees by which the menu turns its root in portrait orientation.
    _medal.SetRotation(isLandscape ? 0.f : -90.f);
    if (!_betRate)
        return;
    // Is 0 for a rate of 5 and 1 for a rate of 50. In portrait orientation, the second digit moves
    // the sign from 0 to -16 and the number from 24 to 12, which makes room for it.
    const float moreDigits = static_cast<float>(_betRate->GetDigit() - 1);
    _mulSign.SetPosition(isLandscape ? 0 : -16 * moreDigits, isLandscape ? -32.f : -38.f);
    _betRate->GetRectTransform().SetAnchoredPosition(isLandscape ? engine::Vector2{32, -32}
                                                                 : engine::Vector2{24 - 12 * moreDigits, -38});
}

void LegacyUICasinoChip::SetIsCenter(bool isCenter) {
    _medal.SetScale(isCenter ? 1.f : 0.5f);
    // Unlike the scale, the colour is set on each image separately.
    const engine::Color color = isCenter ? UIGlobal::IMAGE_COLOR_WHITE : UIGlobal::GRAYOUT_COLOR;
    _medal.SetColor(color);
    _mulSign.SetColor(color);
    if (_betRate)
        _betRate->SetColor(color);
}

void LegacyUICasinoChip::SetColorByIndex(std::int32_t index) {
    // The sheet has a column for each face and a row for each colour: face 3 with colour 2 starts
    // at (288, 192). Clamping keeps other indices within the four rows.
    _medal.SetUVPixel(chipFace * _face, chipFace * std::clamp(index, 0, 3), chipFace, chipFace);
}

} // namespace game
