#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/UIMoneyHeaderItem.h"

namespace game {

class UICanvas;
struct Inventory;

enum class MoneyWindowType : std::int32_t {
    Status = 0, // shows gold
    Shop = 1,   // shows the number of likes instead of gold
};

// Shows the player's currencies in the upper right corner. The window updates its slide animation itself.
class LegacyUIMoneyWindow final : public LegacyUIAnimationObjectNew {
public:
    LegacyUIMoneyWindow(UICanvas& uiCanvas, MoneyWindowType type, const LegacyUICreator& uiCreator,
                        const Inventory& inventory);

    void SetStatus(const Inventory& inventory); // call this after the amounts have changed
    void LocateObject();                        // call this when the screen is resized

private:
    MoneyWindowType moneyWindowType;
    UIMoneyHeaderItem _first, _gem, _stone;
};

} // namespace game
