#pragma once

#include "menus/housing/edit/LegacyUIRoomBlueprintButton.h"
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <vector>

namespace game {

struct FieldContext;

// The plans by which the player can furnish the room at once, and beside them the materials for the selected one.
class LegacyUIHousingEditBlueprintMenu final : private IUIAnimationLoop {
public:
    LegacyUIHousingEditBlueprintMenu(UICanvas& canvas, const FieldContext& context); // hidden
    void Destroy();

    void Open(std::vector<UIRoomBlueprintItemData> rows);
    const UIRoomBlueprintItemData* GetSelected(); // null for none. When another one is selected, the owner has to call:
    void SetNeeds(const UINpcShopItemData& needs, bool canDecide);
    void Close();
    bool GetPushedCancel() const; // by a key as well
    bool GetPushedDecide() const;
    void Update();        // once a frame while it is open
    void LocateObjects(); // call it again when the screen has another size

private:
    void UpdateLoopAnimation(float t) override { _needs.UpdateLoopAnimation(t); }
    void SetDecideEnabled(bool enabled);

    const FieldContext& _context;
    LegacyUIListWindow<UIRoomBlueprintItemData, LegacyUIRoomBlueprintButton> _list;
    LegacyUIAnimationObjectNew _info;
    LegacyUIInformationFrame _infoFrame;
    LegacyUINpcShopMaterialItemList _needs;
};

} // namespace game
