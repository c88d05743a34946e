#pragma once

#include "ui/widgets/list/LegacyUIScrollbar.h"

namespace game {

// A vertical scroll bar with a track. The owner provides the texture for both.
class LegacyUIScrollViewScrollbar final : public LegacyUIScrollbar {
public:
    LegacyUIScrollViewScrollbar(engine::RectTransform& parent, const std::shared_ptr<const engine::Asset>& texture,
                                const LegacyUICreator& uiCreator);

    void SetSize(float thickness, float length) override;

private:
    LegacyUIRawImage _scrollbarBack;
};

} // namespace game
