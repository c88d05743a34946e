#pragma once

#include <memory>

namespace engine {
class Asset;
}

namespace game {

class IResource;
class LegacyUIRawImage;
class UIResourceManager;
struct ZephCardStatusData;

// Loads the images of a card: the card's own, and the frame for its rank.
class ZephCardPictures {
public:
    ZephCardPictures() = default; // no card
    ZephCardPictures(const ZephCardStatusData& card, UIResourceManager& files, bool hasFrame = true);

    explicit operator bool() const { return _main != nullptr; }
    bool IsReady() const;
    // These set the image's texture, and keep its size.
    void ShowPicture(LegacyUIRawImage& image) const;
    void ShowFrame(LegacyUIRawImage& image, const std::shared_ptr<engine::Asset>& frameAlpha) const;

    static void ShowWhole(LegacyUIRawImage& image); // for textures of a whole card, front or back

private:
    std::shared_ptr<IResource> _main, _mainAlpha, _frame;
};

} // namespace game
