#pragma once

#include "menus/MenuButtonHints.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <cstdint>
#include <memory>

namespace game {

class BlackSmithUI;
enum class InputControlType;
struct FieldContext;
struct UniqueItemData;

// Who hears what keys and pads do in the smithing menu: the page that is open, or the list of pages. The side panel
// hears the key that leads out of a page.
class BlackSmithInputListener {
public:
    virtual void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& /*event*/) {}
    virtual void OnInputNavigationSubmit() {}
    // Only what the side panel and windows with a back button don't hear.
    virtual bool OnInputNavigationCancel() { return false; }
    virtual void OnInputNavigationContext1() {}
    virtual void OnInputNavigationContext2() {}
    virtual void OnUpdateInputButtonHint() {} // the hints may need more than the navigation knows

protected:
    ~BlackSmithInputListener() = default;
};

// The cursor and the button hints of the smithing menu. A page takes the keys when it starts, and says which of its
// lists has them; while a popup is open, it shows other hints:
//
//     _inputNavigation.Start(*this);
//     _inputNavigation.SetInputControlTarget(InputControlTarget::EquipBuildUpSelectEquipList);
//     ...
//     _inputNavigation.SetHints(MenuButtonHints::GetForAnswers(true));
//     ...
//     _inputNavigation.RestoreInputControlTarget();
//
// With a touch screen there is none of it.
class BlackSmithMenuInputNavigation final {
public:
    enum class InputControlTarget : std::int32_t {
        None = 0,
        EquipBuildUpSelectEquipList = 1,
        EquipBuildUpSelectItemList = 2,
        EquipBuildUpEffect = 3,
        EquipLimitBreakSelectEquipList = 4,
        EquipLimitBreakSelectItemList = 5,
        EquipLimitBreakEffect = 6,
        EquipSlotExpandEquipList = 7,
        EquipSlotExpandToolList = 8,
        EquipSlotSetEquipList = 9,
        EquipSlotSetSlotList = 10,
        EquipSlotSetCoreList = 11,
        EquipSlotSetCoreAttachedItemList = 12,
        EquipSlotCoreLevelUpList = 13,
        EquipAwakenSelectEquipList = 14,
        EquipAwakenSelectItemList = 15,
        EquipAwakenEffect = 16,
        EquipDerivationSelectEquipList = 17,
        EquipDerivationSelectItemList = 18,
        RootMenuList = 19,
        SubMenuList = 20,
    };

    BlackSmithMenuInputNavigation(BlackSmithUI& menuUI, const FieldContext& fieldContext, InputControlType control);
    BlackSmithMenuInputNavigation(const BlackSmithMenuInputNavigation&) = delete;

    bool IsInputControlForTouchscreen() const { return _isTouch; }
    void Start(BlackSmithInputListener& listener);
    void Update(); // once a frame, while nothing else has the keys

    void SetInputControlTarget(InputControlTarget target);
    InputControlTarget GetInputControlTarget() const { return _inputControlTarget; }
    void RestoreInputControlTarget() { SetInputControlTarget(_inputControlTarget); } // after a popup
    void SetHints(MenuButtonHints::List hints);
    void UpdateInputButtonHint(); // whenever the cursor or what it is on has changed

    // The cursor of the list of items.
    void SetBlackSmithListDefaultSelectCursorIndex(const UniqueItemData* item = nullptr); // to that, or the first
    void SetBlackSmithListRefreshSelectCursorIndex(); // when there are fewer rows now

private:
    void SetListViewShowSelectCursor();
    void UpdateItemListHint(bool isDerivation);

    BlackSmithUI& _menuUI;
    const FieldContext& _fieldContext;
    const bool _isTouch;
    LegacyUIGeneralMenuInputNavigation _inputNavigation;
    BlackSmithInputListener* _listener = nullptr;
    InputControlTarget _inputControlTarget = InputControlTarget::None;
};

} // namespace game
