#pragma once

#include "menus/MenuCharacterView.h"
#include "menus/rune/LegacyUIRuneButton.h"
#include "menus/status/UICharacterSelectMenu.h"
#include "ui/widgets/window/UIMoneyHeader.h"

#include <memory>

namespace game {

class LegacyUIItemList;
class LegacyUIJobList;
class LegacyUISortFilterItem;
class LegacyUISortFilterStatus;
class LegacyUIEquipTemplateDetailItemList;
class UIAvatarTemplatePreview;
class UIDividedEquipTemplateMenu;
class UIEquipAdjustWindow;
class UIEquipItemListWindow;
class UIEquipPartsMenu;
class UIEquipStatusMenu;
class UIEquipSubEquipMenu;
class UIProfileWindow;

// All panels of the status menu, and their layout. The screens create further panels lazily, and then call
// LocateObjects. While this object exists, the characters are shown in the menu instead of the field.
class StatusMenuUI {
public:
    explicit StatusMenuUI(const StatusMenuContext& context);
    ~StatusMenuUI();
    StatusMenuUI(const StatusMenuUI&) = delete;

    void CreateEquipPanels(); // creates the panels shared by the equipment screens, unless they exist
    void LocateObjects();
    void ShowRuneButton(bool show); // shows or hides the button with the displayed character's rune
    void LockForTutorial();         // disables the buttons that the tutorial doesn't use
    void TotalizedEnableStatedChanged(bool enabled);

    MenuCharacterView characterLoadAndGesture;
    UICharacterSelectMenu uiCharacterSelect;
    UIMoneyHeader uiMoneyHeader;
    LegacyUIRawImageButton visibleHeadButton, templateButton;
    LegacyUIRuneButton runeButton;
    std::unique_ptr<UIProfileWindow> uiProfileWindow;
    std::unique_ptr<LegacyUIJobList> uiJobListMenu;
    std::unique_ptr<LegacyUISortFilterStatus> uiStatusFilterPopup;
    std::unique_ptr<UIDividedEquipTemplateMenu> uiEquipTemplateMenu, uiAvatarTemplateMenu;
    std::unique_ptr<LegacyUIEquipTemplateDetailItemList> uiEquipTemplateDetail;
    std::unique_ptr<UIAvatarTemplatePreview> uiAvatarTemplatePreview; // covers all other panels
    std::unique_ptr<UIEquipPartsMenu> uiEquipPartsMenu;
    std::unique_ptr<UIEquipSubEquipMenu> uiSubEquipMenu;
    std::unique_ptr<UIEquipStatusMenu> uiEquipStatusMenu;
    std::unique_ptr<UIEquipItemListWindow> uiEquipItemListWindow;
    std::unique_ptr<LegacyUISortFilterItem> uiItemFilterPopup, uiItemSortPopup;
    std::unique_ptr<LegacyUIItemList> uiDyeingItemList;
    std::unique_ptr<UIEquipAdjustWindow> uiEquipAdjustWindow;

private:
    template <class Call>
    void ForEachPanel(Call call); // calls `call` with each existing panel

    const StatusMenuContext& _menuContext;
};

} // namespace game
