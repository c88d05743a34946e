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

// The picture of a card, and the frame for its rank, on their way.
class ZephCardPictures {
public:
    ZephCardPictures() = default; // none
    ZephCardPictures(const ZephCardStatusData& card, UIResourceManager& files, bool hasFrame = true);

    explicit operator bool() const { return _main != nullptr; }
    bool IsReady() const;
    // These fill the image, which keeps its size.
    void ShowPicture(LegacyUIRawImage& image) const;
    void ShowFrame(LegacyUIRawImage& image, const std::shared_ptr<engine::Asset>& frameAlpha) const;

    static void ShowWhole(LegacyUIRawImage& image); // of a texture that is a card, front or back

private:
    std::shared_ptr<IResource> _main, _mainAlpha, _frame;
};

} // namespace game
