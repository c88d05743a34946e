#pragma once

#include "ui/widgets/list/LegacyUIScrollIndicators.h"
#include "ui/widgets/list/LegacyUIScrollView.h"

namespace engine {
class RawImage;
}

namespace game {

// A scrolling grid of buttons with arrows, a scroll bar, and a frame around the selected button.
class LegacyUIScrollButtons : public LegacyUIScrollView {
public:
    void SetSelectIndex(std::int32_t index) override; // also moves the selection frame
    void SetSelectFrame(engine::RawImage& image);
    void CreateScrollArrows(const std::shared_ptr<const engine::Asset>& texture, const LegacyUICreator& uiCreator);
    void CreateScrollbar(const std::shared_ptr<const engine::Asset>& texture, const LegacyUICreator& uiCreator);
    void InitList(); // call this after setting the size

    void OnWake() override;
    void OnUpdate() override;

private:
    engine::Ref<engine::RawImage> _selectedFrameImage;
    std::optional<LegacyUIScrollIndicators> _marks;
};

} // namespace game
