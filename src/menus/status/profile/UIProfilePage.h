#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"

namespace game {

struct StatusMenuContext;

// Base class of the profile window's pages about the displayed character.
class UIProfilePage : public LegacyUIObjectBase {
public:
    UIProfilePage(engine::RectTransform& parent, std::string_view name, const StatusMenuContext& context)
        : LegacyUIObjectBase(parent, name), _context(context) {}

    virtual void SetStatus() = 0; // call when the character's data have changed
    virtual void Update() = 0;    // call once per frame while it is visible
    virtual void UpdateLoopAnimation(float /*t*/) {}

protected:
    // The footer leaves space for the page's buttons.
    static constexpr float ScrollAreaWidth = 490, HeaderSize = 5, FooterSize = 75;

    const StatusMenuContext& _context;
};

} // namespace game
