#pragma once

#include "engine/text/TextGenerator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

// For what players write at length: it has no tags, and lines end where the label does.
inline void SetWrittenText(CustomText& label) {
    engine::TextSettings settings = label.GetSettings();
    settings.richText = false;
    settings.horizontal = engine::HorizontalWrap::Wrap;
    settings.vertical = engine::VerticalWrap::Truncate;
    label.SetSettings(settings);
}

} // namespace game
