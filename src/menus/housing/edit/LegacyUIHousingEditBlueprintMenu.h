#pragma once

#include "menus/housing/edit/LegacyUIRoomBlueprintButton.h"
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <vector>

namespace game {

struct FieldContext;

// Lists the blueprints, each of which furnishes the whole room, and the materials for the selected one beside them.
class LegacyUIHousingEditBlueprintMenu final : private IUIAnimationLoop {
public:
    LegacyUIHousingEditBlueprintMenu(UICanvas& canvas, const FieldContext& context); // initially hidden
    void Destroy();

    void Open(std::vector<UIRoomBlueprintItemData> rows);
    // Returns the selected blueprint, or null if none is selected. When it changes, the owner must call SetNeeds.
    const UIRoomBlueprintItemData* GetSelected();
    void SetNeeds(const UINpcShopItemData& needs, bool canDecide);
    void Close();
    bool GetPushedCancel() const; // whether Cancel was pressed, by touch or key
    bool GetPushedDecide() const;
    void Update();        // call once per frame while the menu is open
    void LocateObjects(); // call it again when the screen is resized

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
