#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/UIMoneyHeaderItem.h"

namespace game {

class UICanvas;
struct Inventory;

enum class MoneyWindowType : std::int32_t {
    Status = 0, // shows gold
    Shop = 1,   // also shows like points
};

// What the player can pay with, in the upper right corner. It slides in and out by itself.
class LegacyUIMoneyWindow final : public LegacyUIAnimationObjectNew {
public:
    LegacyUIMoneyWindow(UICanvas& uiCanvas, MoneyWindowType type, const LegacyUICreator& uiCreator,
                        const Inventory& inventory);

    void SetStatus(const Inventory& inventory); // to be called after changes of the amounts
    void LocateObject();                        // to be called when the screen has another size

private:
    MoneyWindowType moneyWindowType;
    UIMoneyHeaderItem _first, _gem, _stone;
};

} // namespace game
