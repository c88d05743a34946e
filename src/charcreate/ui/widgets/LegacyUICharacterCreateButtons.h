#pragma once

#include "ui/widgets/list/LegacyUIGridView.h"

#include <vector>

namespace game {

class LegacyUIButton;

// A grid of buttons of which one is chosen.
class LegacyUICharacterCreateButtons final : public LegacyUIGridView {
public:
    std::vector<engine::Ref<LegacyUIButton>> buttons; // those of its children, when it was made

    void OnWake() override;
};

} // namespace game
