#pragma once

#include "menus/equip/StatusMenuDyeing.h"
#include "menus/equip/UIEquipItemListMenu.h"
#include "menus/status/StatusMenuState.h"
#include "menus/template/StatusMenuTemplate.h"
#include "net/MergingDividedTransEvents.h"

#include <cstdint>
#include <memory>

namespace game {

class LegacyUISortFilterItem;
class StatusMenuEquipment;
struct ItemPropertyEvent;

// The two pages to equip a character: with real equipment, or with cosmetic items. Selecting an item previews it, and a
// button equips it. The player's saved templates can be listed instead.
class StatusMenuStateEquip final : public StatusMenuState {
public:
    explicit StatusMenuStateEquip(StatusMenuMain& menu);

    void Start() override;
    void End() override;
    void Update() override;
    void TakeBackChanges() override { _dyeing.Close(); }
    void ChangeCharacter() override;
    void OnChangedStatus() override { ShowRuneButton(); } // another rune may be equipped
    void OnChangedPossessions() override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void UpdateTutorial(); // points to the button that equips the tutorial's item

private:
    using Tab = UIEquipItemListMenu::ItemListTabType;

    bool IsAvatar() const; // whether this is the page for cosmetic items
    StatusMenuEquipment& GetEquipment() const;

    // Panels, slots and tabs
    void CreatePanels();
    void ShowEquipped();
    void ShowRuneButton();
    void ChangeTab(Tab tab);
    void SelectTab(Tab tab);
    void ListFrom(Tab tab);
    void SelectParts(EquipsIndex part);
    void SelectSubSlot(std::int32_t slot);
    void ChangeInventory();

    // Equipment templates
    StatusMenuTemplate& GetTemplates();
    void ToggleTemplates();
    void CloseTemplates();
    void UpdateTemplates();

    // Items for the selected slot
    void UpdateItemList(bool keepsScrollPosition);
    void TryOn(const UIEquipListItemData* row);
    void OnPointerUpEquipButton(UIEquipListItemData row);
    void ChangeEquip(const UIEquipListItemData& row, bool attach);
    std::string GetOverwriteText(const UIEquipListItemData& row, bool losesAvatarWeapon) const;
    void ConfirmHeadAvatar();
    void UpdateDetails();
    void UpdateTaughtButtons();

    // Sorting and filtering
    void OpenFilter();
    void OpenSort();
    bool UpdateSortFilter(LegacyUISortFilterItem* popup, bool isSort); // returns whether the popup is open

    // Wardrobe, item locks and hidden headgear
    void SendDresserItemListReq();
    void UpdateDresserItemList();
    void OnRecvDresserDividedTransEvent(const DresserDividedTransEvent& event);
    void OnRecvItemDresserListDividedTransEvent(const ItemDresserListDividedTransEvent& event);
    void OnPointerUpItemLockedButton(const std::shared_ptr<UniqueItemData>& item);
    void OnRecvItemPropertyEvent(const ItemPropertyEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void ChangeHeadAvatarVisibleType();
    void ShowHeadAvatar();

    StatusMenuDyeing _dyeing;
    StatusMenuTemplate _equipTemplates, _avatarTemplates;
    StatusMenuTemplate* _templates = nullptr; // points to the list that is open; null if none
    MergingDresserDividedTransEvent mergingDresserBuffer;
    bool _isWaitingForDresser = false;
    std::shared_ptr<UniqueItemData> _lockingItem; // null unless a lock request is pending
};

} // namespace game
