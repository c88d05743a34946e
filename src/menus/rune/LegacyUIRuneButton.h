#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>

namespace game {

// A button that shows the rune of a character. The owner updates it once a frame, until the pictures have loaded.
class LegacyUIRuneButton final : public LegacyUIRawImageButton {
public:
    static constexpr float Size = 80;

    LegacyUIRuneButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetRune(std::int32_t displayJobId); // the job whose picture the rune has; 0 for no rune
    void Update();

private:
    // True once the picture has loaded.
    bool Show(LegacyUIRawImage& image, std::int32_t jobId, UIResourceManager& files);

    UIResourceManager _frames{2}, _icons{2}; // room for the pictures of both characters
    LegacyUIRawImage _runeIconImage;
    std::int32_t _loadingJobId = 0; // the rune whose picture still loads; 0 for none
    bool _hasFrame = false;
};

} // namespace game
