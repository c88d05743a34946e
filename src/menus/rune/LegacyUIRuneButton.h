#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>

namespace game {

// A button with the rune of a character. The owner must update it once per frame, until the images are loaded.
class LegacyUIRuneButton final : public LegacyUIRawImageButton {
public:
    static constexpr float Size = 80;

    LegacyUIRuneButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetRune(std::int32_t displayJobId); // the job whose icon the rune shows; 0 for no rune
    void Update();

private:
    // Returns true once the image is loaded.
    bool Show(LegacyUIRawImage& image, std::int32_t jobId, UIResourceManager& files);

    UIResourceManager _frames{2}, _icons{2}; // frame and shared alpha texture; rune icons of player and partner
    LegacyUIRawImage _runeIconImage;
    std::int32_t _loadingJobId = 0; // job whose rune icon is loading; 0 for none
    bool _hasFrame = false;
};

} // namespace game
