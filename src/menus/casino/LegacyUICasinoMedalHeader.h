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

    void RefleshCasinoMedalNum(); // as it really is
    void SetMedalNum(std::int32_t medalNum);
    void SetUseMedalNum(std::int32_t medalNum) { SetMedalNum(_medalNum - medalNum); } // as staked
    std::int32_t GetDisPlayMedalNum() const { return _medalNum; }
    void SetColorByIndex(std::int32_t index, const CasinoUIResourceCache& resources); // of the player at the table
    void LocateObjects();                                                             // whenever the screen has changed

private:
    const FieldContext& _context;
    UIMoneyHeaderItem _medals;
    std::int32_t _medalNum = 0;
};

} // namespace game
