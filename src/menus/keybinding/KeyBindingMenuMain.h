#pragma once

#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/keybinding/UIKeyBindingMenuItemDataList.h"

#include <memory>
#include <optional>

namespace game {

class LegacyUIKeyBindingMenuItemList;
class SharedPopups;
enum class InputControlType;

// Configures the key bindings. The changes are applied and saved when the player leaves the menu.
class KeyBindingMenuMain final : public SidePanelMenu {
public:
    KeyBindingMenuMain();
    ~KeyBindingMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    bool IsClose() const { return IsAllClosed(); } // whether the player has closed all menus, not only this one

private:
    enum class StateId { Update, ResetConfirm, WaitInput, AlreadyKeyAssignedConfirm };

    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    const std::string& GetText(std::int32_t number) const;
    void InitInputControlTarget();
    void SetHintsForList();
    void AskToReset();
    void OnPointerUpKey(UIKeyBindingMenuItemData& data);
    void UpdateWaitInput();
    void OnPressedKey(engine::KeyCode key);
    void UpdateConfirm();
    void ReturnToList();

    StateId _state = StateId::Update;
    UIKeyBindingMenuItemDataList _keyBindingDataList;
    UIKeyBindingMenuItemData* _selectedKeyBindingData = nullptr;
    engine::KeyCode _inputKeyCode{};
    bool _isNewSelection = false; // the key that selected the row is still reported as pressed
    std::unique_ptr<LegacyUIKeyBindingMenuItemList> _uiKeyBindingMenuItemList;
    std::unique_ptr<SharedPopups> _popups;
    std::optional<MenuOverlay> _overlay; // shows the button hints
    bool _isTouch = true;
};

} // namespace game
