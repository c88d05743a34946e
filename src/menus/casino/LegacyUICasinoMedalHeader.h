#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/UIMoneyHeaderItem.h"

namespace game {

struct FieldContext;

// How many medals the player has, in the upper right corner. It slides in and out by itself.
class LegacyUICasinoMedalHeader final : public LegacyUIAnimationObjectNew {
public:
    explicit LegacyUICasinoMedalHeader(const FieldContext& context);

    void RefleshCasinoMedalNum(); // whenever it has changed
    void LocateObjects();         // whenever the screen has

private:
    const FieldContext& _context;
    UIMoneyHeaderItem _medals;
};

} // namespace game
