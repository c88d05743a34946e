/*
 * Drives a small window that lists a point cost next to the points available. The window and the
 * item list inside it are opened, closed and destroyed together, with the list's input control
 * following the window's open state. SetCurrency rebuilds the list for one currency and then
 * writes the amounts to show.
 */
#include "menus/guild/hideout/LegacyUIBondSupportInformation.h"

#include "field/FieldContext.h"

namespace game {
namespace {

constexpr std::int32_t visibleCurrencies = 4;

} // namespace

LegacyUIBondSupportInformation::LegacyUIBondSupportInformation(UICanvas& canvas, const FieldContext& fieldContext)
    : _fieldContext(fieldContext),
      _window(canvas, "BondSupportInformation", 48, *fieldContext.uiCreator),
      _materialItemList(_window.GetTransform(), *fieldContext.messageResource, visibleCurrencies,
                        *fieldContext.uiCreator) {
    _materialItemList.SetPosition(0, -72);
}

// The list was built on the window's transform, so it is destroyed before the window.
void LegacyUIBondSupportInformation::Destroy() {
    _materialItemList.Destroy();
    _window.Destroy();
}

void LegacyUIBondSupportInformation::SetCurrency(std::int32_t cost, std::int32_t exist, MaterialType type) {
    // The 1 only makes the chosen currency part of the list; the real amounts are written
    // afterwards. With cost 0 and exist 50, the list is built for a cost of 1, then SetCurrency
    // puts 0 and 50 into it. A type other than BondHideoutPoint selects the solo points.
    UINpcShopItemData points;
    (type == MaterialType::BondHideoutPoint ? points.costBondHideoutPoint : points.costBondHideoutSoloPoint) = 1;
    _materialItemList.UpdateItemList(points, *_fieldContext.masterDatas);
    _materialItemList.SetCurrency(cost, exist, type); // also shows costs of 0
}

void LegacyUIBondSupportInformation::Open() {
    // A repeated call returns early, so the opening animation isn't started again.
    if (_window.IsOpen())
        return;
    _window.StartOpenAnimation();
    _materialItemList.SetEnableControl(true);
}

void LegacyUIBondSupportInformation::Close() {
    if (!_window.IsOpen())
        return;
    _window.StartCloseAnimation();
    _materialItemList.SetEnableControl(false);
}

} // namespace game
