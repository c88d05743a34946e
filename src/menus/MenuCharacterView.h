#pragma once

#include "menus/preview/LegacyUICharacterLoadAndGesture.h"

#include <cstdint>
#include <vector>

namespace game {

class UICanvas;
struct FieldContext;

// Shows the player's own characters in a menu that covers the field, where they can be rotated and zoomed. They return
// to their previous positions when the menu releases them.
class MenuCharacterView : public LegacyUICharacterLoadAndGesture {
public:
    MenuCharacterView(const FieldContext& context, const UICanvas& canvas,
                      const std::vector<std::int32_t>& characterIds);
    ~MenuCharacterView();
    MenuCharacterView(const MenuCharacterView&) = delete;

private:
    const FieldContext& _context;
};

} // namespace game
