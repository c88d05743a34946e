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

// One of the three things that the recycling menu does with equipment. The menu updates it once a frame while nothing
// is over it.
class EquipRecycleState {
public:
    EquipRecycleState(EquipRecycleMenuMain& menu, UIEquipRecycleMenu& ui, MenuOverlay& overlay)
        : _menu(menu), _uiMenu(ui), _overlay(overlay), _context(overlay.GetFieldContext()) {}
    virtual ~EquipRecycleState() = default;
    EquipRecycleState(const EquipRecycleState&) = delete;

    virtual void Begin() = 0; // and anew, once the equipment is sorted or filtered in another way
    virtual void Update() {}
    virtual bool GoBack() { return false; } // by a step; false at the first one
    virtual void OnChangedBag() = 0;        // by whatever goes on meanwhile
    virtual void OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) = 0;

protected:
    using ListType = UIEquipRecycleMenu::ListType;

    void SelectEquipment(ListType type, std::int32_t explanation, bool fromTop = true);
    void SelectMaterial(ListType type, const UniqueItemData& piece);
    ItemUniqueIdWithStackParameter GetCost() const; // one of the chosen material
    // Gives the player's equipment the abilities that the server says; null when it is gone.
    std::shared_ptr<UniqueItemData> TakeAbilities(const EquipRecycleParameter& piece) const;
    bool IsInBag(const UniqueItemData& item) const;

    EquipRecycleMenuMain& _menu;
    UIEquipRecycleMenu& _uiMenu;
    MenuOverlay& _overlay;
    const FieldContext& _context;
};

} // namespace game
