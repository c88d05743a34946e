/*
 * Shows a frame and, on top of it, a rune icon, both loaded in the background. SetRune only notes
 * which icon is wanted; Update asks for the images in each call until they are ready and then puts
 * them in place.
 */
#include "menus/rune/LegacyUIRuneButton.h"

#include "core/asset/IResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"

namespace game {
namespace {

constexpr std::int32_t frameJobId = 0;

} // namespace

LegacyUIRuneButton::LegacyUIRuneButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIRawImageButton(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _runeIconImage(GetTransform(), {.size = {Size, Size}}, uiCreator) {
    SetParent(parent);
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
    SetSizeAndColliderSize(Size, Size);
    _runeIconImage.SetActive(false);
}

void LegacyUIRuneButton::SetRune(std::int32_t displayJobId) {
    // Hides the previous icon at once, so it isn't seen while the next one loads. With job 0 it
    // stays hidden.
    _runeIconImage.SetActive(false);
    _loadingJobId = displayJobId;
}

void LegacyUIRuneButton::Update() {
    if (!_hasFrame)
        _hasFrame = Show(baseImage, frameJobId, _frames);
    // The job is kept until its icon is shown, so the next call tries again.
    if (_loadingJobId == 0 || !Show(_runeIconImage, _loadingJobId, _icons))
        return;
    _runeIconImage.SetActive(true);
    _loadingJobId = 0;
}

bool LegacyUIRuneButton::Show(LegacyUIRawImage& image, std::int32_t jobId, UIResourceManager& files) {
    // Both files are requested before either is checked, so they can load at the same time. The
    // alpha texture comes from _frames even for icons, as both images share it.
    const auto picture = files.startLoading(TextUtil::GetRuneFilename(jobId)),
               alpha = _frames.startLoading("103jobrune_a");
    if (!picture->IsReady() || !alpha->IsReady())
        return false;
    image.SetImageAndAlpha(picture->GetResource(), alpha->GetResource());
    return true;
}

} // namespace game
