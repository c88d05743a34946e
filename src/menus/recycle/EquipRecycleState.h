#pragma once

#include "menus/recycle/UIEquipRecycleMenu.h"

#include <cstdint>
#include <memory>

namespace game {

class EquipRecycleMenuMain;
struct EquipRecycleEvent;
struct EquipRecycleParameter;
struct ItemUniqueIdWithStackParameter;

// One of the three things that the recycling menu does with equipment. The menu asks, tells and waits for it, and
// updates it once a frame while none of that goes on.
class EquipRecycleState {
public:
    EquipRecycleState(EquipRecycleMenuMain& menu, UIEquipRecycleMenu& ui, const FieldContext& context)
        : _menu(menu), _uiMenu(ui), _context(context) {}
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
    const FieldContext& _context;
};

} // namespace game
