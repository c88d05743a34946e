/*
 * Requests a card's textures from the UIResourceManager on construction, and later puts them on
 * LegacyUIRawImage widgets. Callers poll IsReady first, because ShowPicture and ShowFrame use the
 * loaded handles without checking them.
 */
#include "menus/zephcard/ZephCardPictures.h"

#include "core/asset/IResource.h"
#include "data/rules/card/ZephCardData.h"
#include "data/text/TextUtil.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

ZephCardPictures::ZephCardPictures(const ZephCardStatusData& card, UIResourceManager& files, bool hasFrame)
    : _main(files.startLoading(TextUtil::GetZephCardImageFilename(card.imageId))),
      _mainAlpha(files.startLoading(TextUtil::GetZephCardImageAlphaFilename(card.imageId))),
      _frame(hasFrame ? files.startLoading(TextUtil::GetZephCardFrameFilename(card.rareRank)) : nullptr) {}

bool ZephCardPictures::IsReady() const {
    // A default-constructed object has no _main, so it is never ready. A null _frame, from
    // hasFrame = false, doesn't hold up the rest.
    return _main && _main->IsReady() && _mainAlpha->IsReady() && (!_frame || _frame->IsReady());
}

void ZephCardPictures::ShowPicture(LegacyUIRawImage& image) const {
    image.SetImageAndAlpha(_main->GetResource(), _mainAlpha->GetResource());
    ShowWhole(image);
}

// Needs an object constructed with hasFrame = true, since _frame is dereferenced here.
void ZephCardPictures::ShowFrame(LegacyUIRawImage& image, const std::shared_ptr<engine::Asset>& frameAlpha) const {
    image.SetImageAndAlpha(_frame->GetResource(), frameAlpha);
    ShowWhole(image);
}

void ZephCardPictures::ShowWhole(LegacyUIRawImage& image) { image.SetUVPixel(0, 0, 368, 512); }

} // namespace game
