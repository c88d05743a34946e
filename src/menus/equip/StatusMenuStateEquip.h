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

// The two screens on which the player dresses a character: with real equipment, or with what is only there for the
// look. Whatever is chosen from the list is tried on at once; a button puts it on for good. The sets that the player
// has saved can be listed instead.
class StatusMenuStateEquip final : public StatusMenuState {
public:
    explicit StatusMenuStateEquip(StatusMenuMain& menu);

    void Start() override;
    void End() override;
    void Update() override;
    void TakeBackChanges() override { _dyeing.Close(); }
    void ChangeCharacter() override;
    void OnChangedStatus() override { ShowRuneButton(); } // another rune may be worn now
    void OnChangedPossessions() override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void UpdateTutorial(); // points to where the tutorial's item is put on

private:
    using Tab = UIEquipItemListMenu::ItemListTabType;

    bool IsAvatar() const; // which of the screens it is
    StatusMenuEquipment& GetEquipment() const;

    // Places
    void CreatePanels();
    void ShowEquipped();
    void ShowRuneButton();
    void ChangeTab(Tab tab);
    void SelectTab(Tab tab);
    void ListFrom(Tab tab);
    void SelectParts(EquipsIndex part);
    void SelectSubSlot(std::int32_t slot);
    void ChangeInventory();

    // Saved sets
    StatusMenuTemplate& GetTemplates();
    void ToggleTemplates();
    void CloseTemplates();
    void UpdateTemplates();

    // Things for the chosen place
    void UpdateItemList(bool keepsScrollPosition);
    void TryOn(const UIEquipListItemData* row);
    void OnPointerUpEquipButton(UIEquipListItemData row);
    void ChangeEquip(const UIEquipListItemData& row, bool attach);
    std::string GetOverwriteText(const UIEquipListItemData& row, bool losesAvatarWeapon) const;
    void ConfirmHeadAvatar();
    void UpdateDetails();
    void UpdateTaughtButtons();

    // The order of these things
    void OpenFilter();
    void OpenSort();
    bool UpdateSortFilter(LegacyUISortFilterItem* popup, bool isSort); // whether it is open

    // The wardrobe, locked items, and hats that are hidden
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
    StatusMenuTemplate* _templates = nullptr; // the owner's saved sets that are open; null for none
    MergingDresserDividedTransEvent mergingDresserBuffer;
    bool _isWaitingForDresser = false;
    std::shared_ptr<UniqueItemData> _lockingItem; // null unless the server has to answer about its lock
};

} // namespace game
