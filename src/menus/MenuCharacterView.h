#pragma once

#include "menus/preview/LegacyUICharacterLoadAndGesture.h"

#include <cstdint>
#include <vector>

namespace game {

class UICanvas;
struct FieldContext;

// The player's own characters in a menu that covers the field, where they can be turned and zoomed. When the menu is
// done with them, they go back to where they stood.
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
