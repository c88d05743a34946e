#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/UIMoneyHeaderItem.h"

namespace game {

class CasinoUIResourceCache;
struct FieldContext;

// How many medals the player has, in the upper right corner. It slides in and out by itself. While a game shows what it
// has won or lost, the number may differ from what the player really has.
class LegacyUICasinoMedalHeader final : public LegacyUIAnimationObjectNew {
public:
    explicit LegacyUICasinoMedalHeader(const FieldContext& context);

    void RefleshCasinoMedalNum(); // shows what the player really has
    void SetMedalNum(std::int32_t medalNum);
    // Shows what is left after a stake.
    void SetUseMedalNum(std::int32_t medalNum) { SetMedalNum(_medalNum - medalNum); }
    std::int32_t GetDisPlayMedalNum() const { return _medalNum; }
    void SetColorByIndex(std::int32_t index, const CasinoUIResourceCache& resources); // the colour of the player's seat
    void LocateObjects();                                                             // whenever the screen has changed

private:
    const FieldContext& _context;
    UIMoneyHeaderItem _medals;
    std::int32_t _medalNum = 0;
};

} // namespace game
