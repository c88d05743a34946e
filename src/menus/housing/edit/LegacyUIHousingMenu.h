#pragma once

#include "data/master/HousingObjectShapeData.h"
#include "menus/housing/edit/LegacyUICurrentHousingBlockButton.h"
#include "menus/housing/edit/LegacyUIHousingContinuousLocateMenu.h"
#include "menus/housing/edit/LegacyUIHousingHeightSlider.h"
#include "menus/housing/edit/LegacyUIHousingLocateCounter.h"
#include "menus/housing/edit/LegacyUIHousingMenuButtons.h"
#include "menus/housing/edit/LegacyUIHousingSelectMenu.h"
#include "menus/housing/edit/LegacyUIHousingUndoRedoButton.h"

#include <memory>
#include <optional>

namespace game {

class LegacyUIHousingBlockListMenu;
class LegacyUIHousingBlockSettingMenu;
class LegacyUIHousingBlockSettingsAdjustWindow;
class LegacyUIHousingDeleteMenu;
class LegacyUIHousingEditBlueprintMenu;
class LegacyUIHousingExteriorMenu;
class LegacyUIHousingRoomSizeChanger;
class LegacyUIHousingTargetMenu;
class TargetMenuField;
class UICanvas;
struct FieldContext;
struct HousingGeneralParameter;

// PreviewEdit shows the room without the menu.
enum class HousingEditMenuMode { Walk = 0, Edit = 1, PreviewEdit = 2 };

// Shows the overlay of the room editor. The owner must call Update once per frame, which refreshes all displays. The
// editor's states poll the buttons, and open the windows:
//
//     LegacyUIHousingMenu menu(room, field);
//     menu.heightSlider.valueChanged = [&](std::int32_t layer) { ... };
//     menu.SetMenuType(HousingEditMenuMode::Edit);
//     ... // once per frame
//     menu.Update();
//     if (menu.buttons.GetPushedButtonType() == LegacyUIHousingMenuButtons::MenuButton::Save)
//         Save();
class LegacyUIHousingMenu {
public:
    LegacyUIHousingMenu(const HousingGeneralParameter& room, const TargetMenuField& field);
    ~LegacyUIHousingMenu(); // removes all widgets
    LegacyUIHousingMenu(const LegacyUIHousingMenu&) = delete;

    void SetMenuType(HousingEditMenuMode mode);
    void Update();
    void SetEnableControl(bool enabled); // affects the HUD, but not windows such as blockListMenu
    void LocateObjects();                // call it again when the screen is resized

private:
    LegacyUIHousingMenu(const HousingGeneralParameter& room, const TargetMenuField& field, const FieldContext& context,
                        const LegacyUICreator& uiCreator, const Message& texts, engine::RectTransform& hud,
                        UICanvas& windows);

    const HousingGeneralParameter& _room;

public:
    LegacyUIHousingMenuButtons buttons;
    LegacyUIHousingHeightSlider heightSlider;
    LegacyUIHousingSelectMenu selectMenu;
    LegacyUICurrentHousingBlockButton currentBlockButton;
    LegacyUIHousingLocateCounter locateCounterMenu;
    LegacyUIHousingContinuousLocateMenu continuousToggle;
    LegacyUIHousingUndoRedoButton undoRedoButton;
    // Windows. Each is opened, updated and closed by the editor state that uses it.
    const std::unique_ptr<LegacyUIHousingBlockListMenu> blockListMenu;
    const std::unique_ptr<LegacyUIHousingBlockSettingMenu> blockSettingMenu;
    const std::unique_ptr<LegacyUIHousingBlockSettingsAdjustWindow> blockAdjustWindow;
    const std::unique_ptr<LegacyUIHousingExteriorMenu> exteriorMenu;
    const std::unique_ptr<LegacyUIHousingRoomSizeChanger> roomSizeMenu;
    const std::unique_ptr<LegacyUIHousingDeleteMenu> deleteMenu;
    const std::unique_ptr<LegacyUIHousingEditBlueprintMenu> blueprintMenu;
    const std::unique_ptr<LegacyUIHousingTargetMenu> targetMenu; // only shown in Walk mode

private:
    void ShowRoom(); // updates the object counts, and the state of the controls
    void ShowGridPosition();

    engine::Ref<CustomText> _gridPositionText;
    std::optional<HousingGridPosition> _shownGridPosition; // the selected cell, as displayed
};

} // namespace game
