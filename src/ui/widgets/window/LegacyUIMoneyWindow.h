#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/UIMoneyHeaderItem.h"

namespace game {

class UICanvas;
struct Inventory;

enum class MoneyWindowType : std::int32_t {
    Status = 0, // with gold
    Shop = 1,   // with like points
};

// What the player can pay with, in the upper right corner. It slides in and out by itself.
class LegacyUIMoneyWindow final : public LegacyUIAnimationObjectNew {
public:
    LegacyUIMoneyWindow(UICanvas& uiCanvas, MoneyWindowType type, const LegacyUICreator& uiCreator,
                        const Inventory& inventory);

    void SetStatus(const Inventory& inventory); // whenever the amounts have changed
    void LocateObject();                        // whenever the screen has

private:
    MoneyWindowType moneyWindowType;
    UIMoneyHeaderItem _first, _gem, _stone;
};

} // namespace game
