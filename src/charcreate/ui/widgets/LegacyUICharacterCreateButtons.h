#pragma once

#include "ui/widgets/list/LegacyUIGridView.h"

#include <vector>

namespace engine {
class RawImage;
}

namespace game {

class LegacyUIButton;

// A grid of buttons of which one is chosen.
class LegacyUICharacterCreateButtons final : public LegacyUIGridView {
public:
    std::vector<engine::Ref<LegacyUIButton>> buttons; // those of its children, when it was made

    void SetSelectIndex(std::int32_t index) override; // moves the frame, if there is one
    void SetSelectFrame(engine::RawImage& image);

    void OnWake() override;

private:
    engine::Ref<engine::RawImage> _selectedFrameImage;
};

} // namespace game
