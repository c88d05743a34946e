/*
 * Runs the page that moves worn weapons and accessories on the model. Selecting a slot opens the
 * adjustment window for its item. Confirming sends the placement to the server, while leaving the
 * page or choosing another slot goes through CloseAdjustment, which takes unconfirmed changes
 * back. The slots are listed again after a model load, since the adjustable items depend on the
 * model.
 */
#include "menus/equip/StatusMenuStateAdjust.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "menus/equip/UIEquipAdjustWindow.h"
#include "menus/equip/UIEquipPartsMenu.h"
#include "menus/equip/UIEquipStatusMenu.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuMain.h"
#include "menus/status/StatusMenuUI.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"

namespace game {

void StatusMenuStateAdjust::Start() {
    _menuUi.CreateEquipPanels();
    // The window is created on the first visit and reused. Its callback refers to this page, which
    // must therefore outlive it.
    if (!_menuUi.uiEquipAdjustWindow) {
        _menuUi.uiEquipAdjustWindow = std::make_unique<UIEquipAdjustWindow>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), _menuContext);
        _menuUi.uiEquipAdjustWindow->reloadCallBack = [this] { _menuMain.LoadModel(); };
    }
    _menuUi.uiEquipPartsMenu->SetActive(true);
    _menuUi.uiEquipStatusMenu->SetActive(true);
    // The equipment page shares this panel and sets the opposite, so each page sets its own mode
    // on start.
    _menuUi.uiEquipStatusMenu->SetNameOnly(true);
    _menuUi.uiEquipAdjustWindow->SetActive(true);
    ChangeCharacter();
}

void StatusMenuStateAdjust::End() {
    CloseAdjustment();
    _menuUi.uiEquipPartsMenu->SetActive(false);
    _menuUi.uiEquipStatusMenu->SetActive(false);
    _menuUi.uiEquipAdjustWindow->SetActive(false);
}

void StatusMenuStateAdjust::ChangeCharacter() {
    _menuUi.uiEquipPartsMenu->SelectParts(EquipsIndex::None);
    _menuUi.uiEquipStatusMenu->SetEquipItemName("");
    _menuUi.uiEquipPartsMenu->SetData(UIEquipPartsMenu::MenuMode::Adjust);
}

// Only the model knows which items are adjustable.
void StatusMenuStateAdjust::OnLoadedModel() { _menuUi.uiEquipPartsMenu->SetData(UIEquipPartsMenu::MenuMode::Adjust); }

void StatusMenuStateAdjust::OnChangedPossessions() {
    // Refreshed first, so that the comparison below uses the items worn now.
    _menuUi.uiEquipPartsMenu->SetData(UIEquipPartsMenu::MenuMode::Adjust);
    const auto& item = _menuUi.uiEquipAdjustWindow->GetItem();
    if (item && _menuUi.uiEquipPartsMenu->GetItem(_menuUi.uiEquipPartsMenu->GetSelectedPart()) != item)
        CloseAdjustment(); // the item is no longer equipped
}

void StatusMenuStateAdjust::CloseAdjustment() {
    _menuUi.uiEquipAdjustWindow->Close(false);
    _menuUi.uiEquipPartsMenu->SelectParts(EquipsIndex::None);
    _menuUi.uiEquipStatusMenu->SetEquipItemName("");
}

void StatusMenuStateAdjust::Update() {
    _menuUi.uiEquipPartsMenu->Update();
    // A confirmation takes precedence over a slot pushed in the same frame.
    if (_menuUi.uiEquipAdjustWindow->Update())
        return OnPointerUpDecisionButton();
    if (const EquipsIndex part = _menuUi.uiEquipPartsMenu->GetPushedPart(); part != EquipsIndex::None)
        OnPointerUpEquipParts(part);
}

void StatusMenuStateAdjust::OnPointerUpEquipParts(EquipsIndex part) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Takes back an unconfirmed adjustment of the previous item before another one is opened.
    CloseAdjustment();
    _menuUi.uiEquipPartsMenu->SelectParts(part);
    const auto& item = _menuUi.uiEquipPartsMenu->GetItem(part);
    if (!item)
        return;
    _menuUi.uiEquipStatusMenu->SetEquipItemName(_menuContext.GetItemData(item.get())->name);
    _menuUi.uiEquipAdjustWindow->Open(part, item);
}

void StatusMenuStateAdjust::OnPointerUpDecisionButton() {
    UIEquipAdjustWindow& window = *_menuUi.uiEquipAdjustWindow;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // An unchanged placement is neither sent nor reloaded.
    if (window.IsChanged()) {
        _menuContext.fieldContext.sendBuffer->SendCustomize(*window.GetItem());
        _menuMain.LoadModel(); // shows the item's new placement on the character
    }
    // Keeps the new placement. This must come before CloseAdjustment, whose Close(false) would
    // take the changes back.
    window.Close(true);
    CloseAdjustment();
}

} // namespace game
