#pragma once

#include "ui/widgets/window/UIMoneyHeaderItem.h"

namespace game {

struct Inventory;

// Shows the player's gold, ether stones and gems at the upper edge of a menu. Players can buy gems: when
// GetPushedFlagGem returns true, the menu must open the shop.
class UIMoneyHeader final : public LegacyUIObjectBase {
public:
    UIMoneyHeader(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const Inventory& inventory);

    void SetStatus(const Inventory& inventory); // call this after the amounts have changed
    void CalledChangedScreenSize();
    bool GetPushedFlagGem() const { return _gem.GetPushedFlag(); }

    void SetEnableControl(bool enabled) override;
    void TotalizedEnableStatedChanged(bool enabled); // false while the menu is locked by a modal panel
    void SetEnableControlColor(bool enabled);

private:
    UIMoneyHeaderItem _zell, _gem, _stone;
};

} // namespace game
