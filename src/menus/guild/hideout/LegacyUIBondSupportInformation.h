/*
 * Pairs an information window with a material item list and forwards the per-frame, layout and
 * animation calls to them. Destroy must be called explicitly, as the class declares no destructor
 * that does it.
 */
#pragma once

#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

namespace game {

struct FieldContext;

// Shows the cost of the selected supports, and the available points.
class LegacyUIBondSupportInformation {
public:
    using MaterialType = UINpcShopMaterialItemData::MaterialType;

    LegacyUIBondSupportInformation(UICanvas& canvas, const FieldContext& fieldContext);
    void Destroy();

    void SetCurrency(std::int32_t cost, std::int32_t exist, MaterialType type);

    void Update() { _materialItemList.Update(); }
    void LocateObject() { _window.LocateObject(); }
    void Open();
    void Close();
    bool IsAnimation() const { return _window.IsAnimation(); }

private:
    const FieldContext& _fieldContext;
    // Must stay declared before the list, whose constructor uses this window's transform.
    LegacyUIInformationWindow _window;
    LegacyUINpcShopMaterialItemList _materialItemList;
};

} // namespace game
