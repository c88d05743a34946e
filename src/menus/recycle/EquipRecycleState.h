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

// One of the three things that the recycling menu does with equipment. The menu updates it once a frame, unless
// something lies over it.
class EquipRecycleState {
public:
    EquipRecycleState(EquipRecycleMenuMain& menu, UIEquipRecycleMenu& ui, MenuOverlay& overlay)
        : _menu(menu), _uiMenu(ui), _overlay(overlay), _context(overlay.GetFieldContext()) {}
    virtual ~EquipRecycleState() = default;
    EquipRecycleState(const EquipRecycleState&) = delete;

    virtual void Begin() = 0; // also called when the list of equipment is sorted or filtered anew
    virtual void Update() {}
    virtual bool GoBack() { return false; } // by a step; false at the first one
    virtual void OnChangedBag() = 0;        // the server has changed the bag
    virtual void OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) = 0;

protected:
    using ListType = UIEquipRecycleMenu::ListType;

    void SelectEquipment(ListType type, std::int32_t explanation, bool fromTop = true);
    void SelectMaterial(ListType type, const UniqueItemData& piece);
    ItemUniqueIdWithStackParameter GetCost() const; // one piece of the chosen material
    // Gives the player's piece of equipment the abilities that the server has told. Returns it; null if the player
    // doesn't have it any more.
    std::shared_ptr<UniqueItemData> TakeAbilities(const EquipRecycleParameter& piece) const;
    bool IsInBag(const UniqueItemData& item) const;

    EquipRecycleMenuMain& _menu;
    UIEquipRecycleMenu& _uiMenu;
    MenuOverlay& _overlay;
    const FieldContext& _context;
};

} // namespace game
