#pragma once

#include "ui/widgets/window/UIMoneyHeaderItem.h"

namespace game {

struct Inventory;

// Shows the player's gold, ether stones and gems at the upper edge of a menu. Gems can be bought: the menu opens the
// shop when GetPushedFlagGem returns true.
class UIMoneyHeader final : public LegacyUIObjectBase {
public:
    UIMoneyHeader(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const Inventory& inventory);

    void SetStatus(const Inventory& inventory); // call it after the amounts have changed
    void CalledChangedScreenSize();
    bool GetPushedFlagGem() const { return _gem.GetPushedFlag(); }

    void SetEnableControl(bool enabled) override;
    void TotalizedEnableStatedChanged(bool enabled); // false while the menu is locked
    void SetEnableControlColor(bool enabled);

private:
    UIMoneyHeaderItem _zell, _gem, _stone;
};

} // namespace game
