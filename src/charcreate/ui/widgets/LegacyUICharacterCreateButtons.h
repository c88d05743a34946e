#pragma once

#include "ui/widgets/list/LegacyUIGridView.h"

#include <vector>

namespace game {

class LegacyUIButton;

// A grid of buttons with a single selection.
class LegacyUICharacterCreateButtons final : public LegacyUIGridView {
public:
    std::vector<engine::Ref<LegacyUIButton>> buttons; // child buttons at the time of construction

    void OnWake() override;
};

} // namespace game
