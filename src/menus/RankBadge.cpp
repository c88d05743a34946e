/*
 * Two widgets share the work: an image cut from a texture for ranks 1 to 3, and a number image for
 * the ranks after them. Show switches both on or off by the rank, so at most one of them is
 * visible.
 */
#include "menus/RankBadge.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Texture.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"

namespace game {

RankBadge::RankBadge(engine::RectTransform& parent, engine::Vector2 position, const LegacyUICreator& uiCreator,
                     float digitsY)
    : _digitsY(digitsY),
      _rankTopImage(parent,
                    {.type = LegacyUIRawImage::ImageType::ClipRect,
                     .slot = UIPreset::GetLocalizeTexture(),
                     .part = {800, 800, 48, 32},
                     .position = position},
                    uiCreator),
      _rankImage(uiCreator.CreateNumberClipRectRawImage()) {
    const auto digits = UIResource::getResource(UIResource::COMMON_NUMBER);
    _rankImage->GetRectTransform().SetParent(&parent, false);
    _rankImage->SetTexture(std::dynamic_pointer_cast<const engine::Texture>(digits));
    UIResource::setGraphicAlphaSplitMaterial(digits.get(), true, *_rankImage);
    _rankImage->SetBaseUV({0, 464});
    _rankImage->SetBaseSize({24, 32});
    _rankImage->SetAnchor(NumberRawImageAnchor::Center);
}

void RankBadge::Show(std::int32_t rank, engine::Vector2 badgeSize) {
    constexpr std::int32_t topRanks = 3;
    const bool isTop = rank > 0 && rank <= topRanks;
    _rankTopImage.SetActive(isTop);
    _rankImage->SetActive(rank > topRanks && rank <= HighestRank);
    if (isTop) {
        // The badges lie 48 pixels apart in the texture: rank 1 starts at x = 800, like the part
        // set in the constructor, and rank 3 at 896.
        _rankTopImage.SetUVPixel(752 + 48 * rank, 800, 48, 32);
        _rankTopImage.SetSize(badgeSize.x, badgeSize.y);
        return;
    }
    // Hidden ranks get here too, with harmless results, as their image is inactive: 0 counts as
    // one digit.
    const std::int32_t digits = rank < 10 ? 1 : rank < 100 ? 2 : rank < 1000 ? 3 : 4;
    _rankImage->SetDigit(digits);
    _rankImage->SetValue(rank);
    // Size and place follow the digit count: rank 25 is 34 wide at x = -183, rank 1000 is 68 wide
    // at x = -189.
    _rankImage->GetRectTransform().SetSizeDelta({17.f * static_cast<float>(digits), 32});
    _rankImage->GetRectTransform().SetAnchoredPosition({-3.f * static_cast<float>(digits) - 177, _digitsY});
}

} // namespace game
