#pragma once

#include "menus/MenuPage.h"
#include "menus/hideout/LegacyUIBondHideoutOpenFurnitureItem.h"
#include "menus/hideout/LegacyUIBondHideoutOpenFurnitureItemInformation.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <cstdint>
#include <vector>

namespace game {

class UIBondMenu;

// Menu page that lists the furniture that the hideout can still unlock. Members contribute the materials step by step,
// and then the furniture is built.
class BondHideoutMenuStateBondHideoutOpenFurniture final : public MenuPage {
public:
    explicit BondHideoutMenuStateBondHideoutOpenFurniture(UIBondMenu& menuUI);
    ~BondHideoutMenuStateBondHideoutOpenFurniture() override;

    void Start();        // opens once the server has sent the furniture
    bool GoBackByStep(); // with keyboard or gamepad: from the materials back to the list
    void UpdateButtons();
    void OnRecvBondHideoutEvent(const BondHideoutEvent& event);
    // Shows contributions by other members. Returns false if the event is a response to a different request.
    bool TakeRefresh(const BondHideoutEvent& event);

    void Close() override;
    void Update() override;
    bool IsAnimation() const override;
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override;

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override;
    void OnInputNavigationContext1() override;

private:
    using Material = UIBondHideoutOpenFurnitureMaterialItemData;

    using Cost = BondHideoutMissionParameter; // MissionId identifies the furniture, and RewardId one of its materials

    void ShowFurniture();
    void Choose(std::int32_t furnitureId);
    void ShowMaterials();
    Material MakeMaterial(const Cost& cost) const;
    void Use(const Material& row);
    void AskToUse(std::int32_t itemId, std::int32_t count);
    void AskToCreate();

    UIBondMenu& _menuUI;
    std::vector<Cost> _costs;      // materials for all furniture that isn't complete yet
    std::int32_t _furnitureId = 0; // the selected furniture; 0 if none is left
    bool _isInMaterials = false;   // whether the cursor is in the material list
    bool _isRefreshing = false;    // true while a refresh of the list is pending
    float _refreshTime = 0;        // seconds until the next refresh
    LegacyUIListWindow<UIBondHideoutOpenFurnitureItemData, LegacyUIBondHideoutOpenFurnitureItem> _furnitureList;
    LegacyUIBondHideoutOpenFurnitureItemInformation _information;
};

} // namespace game
