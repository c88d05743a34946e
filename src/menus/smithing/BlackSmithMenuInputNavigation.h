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

// Receives keyboard and gamepad input in the smithing menu: implemented by the pages, and by the menu for its page
// selection. The side panel handles the key that leaves a page.
class BlackSmithInputListener {
public:
    virtual void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& /*event*/) {}
    virtual void OnInputNavigationSubmit() {}
    // Returns false if it doesn't handle the back key. Only called if neither the side panel nor a window with a back
    // button handles the key.
    virtual bool OnInputNavigationCancel() { return false; }
    virtual void OnInputNavigationContext1() {}
    virtual void OnInputNavigationContext2() {}
    virtual void OnUpdateInputButtonHint() {} // for hints that depend on the page's state

protected:
    ~BlackSmithInputListener() = default;
};

// Manages the cursor and the button hints of the smithing menu. A page takes the input focus when it starts, and
// selects which of its lists receives it; while a popup is open, the page shows other hints:
//
//     _inputNavigation.Start(*this);
//     _inputNavigation.SetInputControlTarget(InputControlTarget::EquipBuildUpSelectEquipList);
//     ...
//     _inputNavigation.SetHints(MenuButtonHints::GetForAnswers());
//     ...
//     _inputNavigation.RestoreInputControlTarget();
//
// Inactive with a touch screen.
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
    void Update(); // call once per frame, while nothing else has the input focus

    void SetInputControlTarget(InputControlTarget target);
    InputControlTarget GetInputControlTarget() const { return _inputControlTarget; }
    void RestoreInputControlTarget() { SetInputControlTarget(_inputControlTarget); } // call after closing a popup
    void SetHints(MenuButtonHints::List hints);
    void UpdateInputButtonHint(); // call when the cursor or the item under it has changed

    // Move the cursor of the item list.
    void SetBlackSmithListDefaultSelectCursorIndex(const UniqueItemData* item = nullptr); // to `item`, or the first row
    void SetBlackSmithListRefreshSelectCursorIndex(); // call when the list may have fewer rows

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
