#pragma once

#include "engine/text/TextGenerator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

// Sets up a label for long texts by players: shows tags as plain text, and wraps lines at the label's width.
inline void SetWrittenText(CustomText& label) {
    engine::TextSettings settings = label.GetSettings();
    settings.richText = false;
    settings.horizontal = engine::HorizontalWrap::Wrap;
    settings.vertical = engine::VerticalWrap::Truncate;
    label.SetSettings(settings);
}

} // namespace game
