#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/UIMoneyHeaderItem.h"

namespace game {

class CasinoUIResourceCache;
struct FieldContext;

// Shows the player's medals in the top right corner, with its own slide animation. While a game animates a win or loss,
// the number can differ from the actual balance.
class LegacyUICasinoMedalHeader final : public LegacyUIAnimationObjectNew {
public:
    explicit LegacyUICasinoMedalHeader(const FieldContext& context);

    void RefleshCasinoMedalNum(); // shows the actual balance
    void SetMedalNum(std::int32_t medalNum);
    // Shows the balance after a bet.
    void SetUseMedalNum(std::int32_t medalNum) { SetMedalNum(_medalNum - medalNum); }
    std::int32_t GetDisPlayMedalNum() const { return _medalNum; }
    void SetColorByIndex(std::int32_t index, const CasinoUIResourceCache& resources); // the colour of the player's seat
    void LocateObjects(); // call it when the screen is resized

private:
    const FieldContext& _context;
    UIMoneyHeaderItem _medals;
    std::int32_t _medalNum = 0;
};

} // namespace game
