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

// All panels of the status menu, and the place of each on the screen. What isn't made here, a screen makes when it
// first needs it, and calls LocateObjects. While it exists, the characters stand in the menu instead of the field.
class StatusMenuUI {
public:
    explicit StatusMenuUI(const StatusMenuContext& context);
    ~StatusMenuUI();
    StatusMenuUI(const StatusMenuUI&) = delete;

    void CreateEquipPanels(); // what the screens of equipment share, if it isn't there
    void LocateObjects();
    void ShowRuneButton(bool show); // with what the shown character wears
    void LockForTutorial();         // what leads away from what is taught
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
    std::unique_ptr<UIAvatarTemplatePreview> uiAvatarTemplatePreview; // over all others
    std::unique_ptr<UIEquipPartsMenu> uiEquipPartsMenu;
    std::unique_ptr<UIEquipSubEquipMenu> uiSubEquipMenu;
    std::unique_ptr<UIEquipStatusMenu> uiEquipStatusMenu;
    std::unique_ptr<UIEquipItemListWindow> uiEquipItemListWindow;
    std::unique_ptr<LegacyUISortFilterItem> uiItemFilterPopup, uiItemSortPopup;
    std::unique_ptr<LegacyUIItemList> uiDyeingItemList;
    std::unique_ptr<UIEquipAdjustWindow> uiEquipAdjustWindow;

private:
    template <class Call>
    void ForEachPanel(Call call); // of those that exist

    const StatusMenuContext& _menuContext;
};

} // namespace game
