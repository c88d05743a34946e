#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>

namespace game {

struct ZephCardBattleContext;

// The large button with which the player decides, with a text of the card game.
std::unique_ptr<LegacyUIRawImageButton> MakeZephCardBattleButton(const ZephCardBattleContext& context,
                                                                 engine::RectTransform& parent, std::int32_t caption);

} // namespace game
