#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <cstdint>
#include <vector>

namespace game {

class LegacyUICharacterCreateSlider;

// A column of sliders. While the confirm key is held, the up and down keys select the one that left and right move.
class LegacyUICharacterCreateSliders final : public LegacyUIView {
public:
    std::vector<engine::Ref<LegacyUICharacterCreateSlider>> sliders;

    void SetSelectIndex(std::int32_t index) { _selectIndex = index; }
    std::int32_t GetSelectIndex() const { return _selectIndex; } // -1: no slider is selected

    void OnUpdate() override;

private:
    std::int32_t FindSelectable(std::int32_t down) const;
    bool IsSelectable(std::int32_t index) const;

    std::int32_t _selectIndex = -1;
};

} // namespace game
