#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>

namespace game {

struct ZephCardBattleContext;

// Creates the large confirm button, with a text from the card game's messages.
std::unique_ptr<LegacyUIRawImageButton> MakeZephCardBattleButton(const ZephCardBattleContext& context,
                                                                 engine::RectTransform& parent, std::int32_t caption);

} // namespace game
