#pragma once

#include "menus/equip/UIEquipItemDetailsMenu.h"
#include "menus/equip/UIEquipItemListMenu.h"
#include "ui/panel/UIResourceManager.h"

namespace game {

enum class EquipInventoryType;

// The list of equippable items, and the details of the selected one over it. This class only displays them and reports
// taps. The page handles the actions.
class UIEquipItemListWindow final : private IUIAnimationLoop {
public:
    UIEquipItemListWindow(engine::RectTransform& parent, const StatusMenuContext& context);
    void Destroy();
    void Update();
    void SetSize(float width, float height);
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void SetActive(bool active);
    bool IsActive() const { return _animObject.IsActive(); }
    bool IsAnimation() const { return _detailsMenu.IsAnimation(); }
    void TotalizedEnableStatedChanged(bool enabled);

    // Lists items from the inventory or the warehouse, or from the character's wardrobe while its tab is selected.
    void UpdateList(bool keepsScrollPosition);
    void SetTargetInventoryType(EquipInventoryType type);
    EquipInventoryType GetTargetInventoryType() const { return _targetInventoryType; }

    void OpenDetail(); // shows the details of the selected item
    void CloseDetail();
    bool IsDetailOpen() const { return _detailsMenu.IsOpen(); }
    UIEquipItemDetailsMenu& GetDetails() { return _detailsMenu; }
    UIEquipItemListMenu& GetList() { return _itemListMenu; }

private:
    void UpdateLoopAnimation(float t) override { _itemListMenu.UpdateLoopAnimation(t); }

    const StatusMenuContext& _context;
    UIResourceManager _uiResourceManager{100};
    LegacyUIAnimationObjectNew _animObject;
    UIEquipItemListMenu _itemListMenu;
    UIEquipItemDetailsMenu _detailsMenu;
    EquipInventoryType _targetInventoryType{};
    bool _enableControl = true;
};

} // namespace game
