#pragma once

#include "ui/widgets/list/LegacyUIScrollbar.h"

namespace game {

// A standing scroll bar with a track, cut from the sheet that a scene brings along.
class LegacyUIScrollViewScrollbar final : public LegacyUIScrollbar {
public:
    LegacyUIScrollViewScrollbar(engine::RectTransform& parent, const std::shared_ptr<const engine::Asset>& texture,
                                const LegacyUICreator& uiCreator);

    void SetSize(float thickness, float length) override;

private:
    LegacyUIRawImage _scrollbarBack;
};

} // namespace game
