#pragma once

#include "menus/MenuOverlay.h"
#include "menus/recycle/UIEquipRecycleMenu.h"

#include <cstdint>
#include <memory>

namespace game {

class EquipRecycleMenuMain;
struct EquipRecycleEvent;
struct EquipRecycleParameter;
struct ItemUniqueIdWithStackParameter;

// Base class of the pages for the three actions of the recycling menu. The menu updates the open page once per frame,
// except during dialogs, pending requests and animations.
class EquipRecycleState {
public:
    EquipRecycleState(EquipRecycleMenuMain& menu, UIEquipRecycleMenu& ui, MenuOverlay& overlay)
        : _menu(menu), _uiMenu(ui), _overlay(overlay), _context(overlay.GetFieldContext()) {}
    virtual ~EquipRecycleState() = default;
    EquipRecycleState(const EquipRecycleState&) = delete;

    virtual void Begin() = 0; // also called after the equipment list was sorted or filtered
    virtual void Update() {}
    virtual bool GoBack() { return false; } // returns to the previous step; false if there is none
    virtual void OnChangedBag() = 0;        // the server has changed the bag
    virtual void OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) = 0;

protected:
    using ListType = UIEquipRecycleMenu::ListType;

    void SelectEquipment(ListType type, std::int32_t explanation, bool fromTop = true);
    void SelectMaterial(ListType type, const UniqueItemData& piece);
    ItemUniqueIdWithStackParameter GetCost() const; // one unit of the chosen material
    // Sets the abilities of the player's piece of equipment to those sent by the server. Returns the piece, or null if
    // the player no longer has it.
    std::shared_ptr<UniqueItemData> TakeAbilities(const EquipRecycleParameter& piece) const;
    bool IsInBag(const UniqueItemData& item) const;

    EquipRecycleMenuMain& _menu;
    UIEquipRecycleMenu& _uiMenu;
    MenuOverlay& _overlay;
    const FieldContext& _context;
};

} // namespace game
