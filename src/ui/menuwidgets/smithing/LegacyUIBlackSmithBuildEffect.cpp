/*
 * Plays a caption that moves away from a start position while its alpha falls to zero.
 * StartAnimation picks the part of the texture and fills a countdown, which UpdateAnimation drains
 * by the frame time; the countdown gives both the alpha and the moment to hide the image. While it
 * is zero, updates do nothing.
 */
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithBuildEffect.h"

#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIResource.h"

#include <algorithm>

namespace game {
namespace {

// The fade takes 50 / 52, or about 0.96 seconds. At the default risePerSecond of 30, the caption
// rises by about 29 units in that time.
constexpr float buildUpAnimation = 50, fadePerSecond = 52;
constexpr std::int32_t captionWidth = 512;

struct Caption {
    UIResource::NUM slot;
    std::int32_t y, height;
};

// Captions of the effects, indexed by BuildEffectType.
constexpr Caption effectCaptions[] = {
    {UIResource::IMG_011_LOCALIZE, 248, 56},  {UIResource::IMG_011_LOCALIZE, 304, 56},
    {UIResource::IMG_011_LOCALIZE, 360, 56},  {UIResource::IMG_011_LOCALIZE, 96, 48},
    {UIResource::IMG_011_LOCALIZE, 144, 48},  {UIResource::IMG_011_LOCALIZE, 0, 48},
    {UIResource::IMG_011_LOCALIZE, 48, 48},   {UIResource::IMG_011_LOCALIZE_2, 0, 48},
    {UIResource::IMG_011_LOCALIZE_2, 48, 48}, {UIResource::IMG_011_LOCALIZE, 192, 56}};

} // namespace

LegacyUIBlackSmithBuildEffect::LegacyUIBlackSmithBuildEffect(engine::RectTransform& parent,
                                                             const LegacyUICreator& uiCreator)
    : _buildEffect(LegacyUIRawImage::ImageType::Normal, uiCreator) {
    _buildEffect.SetParent(parent);
    _buildEffect.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _buildEffect.SetActive(false);
}

void LegacyUIBlackSmithBuildEffect::SetPosition(float x, float y) {
    _rootPosition = {x, y};
    _buildEffect.SetPosition(x, y);
}

void LegacyUIBlackSmithBuildEffect::StartAnimation(BuildEffectType type) {
    // The type is used as an index without a range check, so a new BuildEffectType needs an entry
    // at the same position in effectCaptions.
    const Caption& caption = effectCaptions[static_cast<std::size_t>(type)];
    _buildEffectAnimation = buildUpAnimation;
    _animOffset = 0;
    _buildEffect.SetPart(caption.slot, 0, caption.y, captionWidth, caption.height);
    // Shown at twice the size of its texture part: a caption 48 high becomes 1024 by 96.
    _buildEffect.SetSize(captionWidth * 2, static_cast<float>(caption.height) * 2);
    _buildEffect.SetPosition(_rootPosition.x, _rootPosition.y);
    _buildEffect.SetActive(true);
}

void LegacyUIBlackSmithBuildEffect::Stop() {
    // Clearing the countdown matters as much as hiding the image, since the next UpdateAnimation
    // would otherwise show it again.
    _buildEffectAnimation = 0;
    _buildEffect.SetActive(false);
}

void LegacyUIBlackSmithBuildEffect::UpdateAnimation() {
    if (_buildEffectAnimation <= 0)
        return;
    const float seconds = engine::Time::GetDelta();
    // Stopping at 0 keeps the alpha from becoming negative when a long frame overshoots the end.
    _buildEffectAnimation = std::max(_buildEffectAnimation - fadePerSecond * seconds, 0.f);
    _animOffset += risePerSecond * seconds;
    _buildEffect.SetPosition(_rootPosition.x, _rootPosition.y + _animOffset);
    _buildEffect.SetActive(_buildEffectAnimation > 0);
    _buildEffect.SetAlphaColor(_buildEffectAnimation / buildUpAnimation);
}

} // namespace game
