#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"

namespace game {

struct StatusMenuContext;

// One of the pages of the profile window, about the shown character.
class UIProfilePage : public LegacyUIObjectBase {
public:
    UIProfilePage(engine::RectTransform& parent, std::string_view name, const StatusMenuContext& context)
        : LegacyUIObjectBase(parent, name), _context(context) {}

    virtual void SetStatus() = 0; // call it whenever something has changed
    virtual void Update() = 0;    // once a frame while it is seen
    virtual void UpdateLoopAnimation(float /*t*/) {}

protected:
    // The footer leaves room for the page's buttons.
    static constexpr float ScrollAreaWidth = 490, HeaderSize = 5, FooterSize = 75;

    const StatusMenuContext& _context;
};

} // namespace game
