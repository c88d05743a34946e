/*
 * Bundles the interface shown around the slot machine: medal header, data counter, exit button,
 * fade and help page. The constructor leaves the controls hidden until SetActive(true). The help
 * page has its own life cycle: CreateWebView opens it, UpdateWebView is polled while it's open,
 * and CloseWebView or the destructor removes it.
 */
#include "menus/casino/slot/UISlotMenu.h"

#include "data/master/MasterDatas.h"
#include "data/master/casino/MasterCasinoSlotData.h"
#include "data/player/GameConfigData.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/media/UIWebView.h"
#include "ui/panel/menu/UIFade.h"

#include <utility>

namespace game {

UISlotMenu::UISlotMenu(const FieldContext& context, const SlotDataCounter& counter)
    : medalHeader(context),
      dataCounter(context, counter),
      fade(UIGlobal::uiManager->instantiateAndAdd(
          std::make_shared<UIFade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_FIELDSYSTEM)))),
      _context(context),
      _exitButton(context, UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU)) {
    fade->ForceFadeIn();
    SetActive(false);
}

UISlotMenu::~UISlotMenu() {
    CloseWebView();
    fade->setDestroyImmediately();
    medalHeader.Destroy();
    _exitButton.Destroy();
}

// The fade and the help page aren't affected, so they can be visible while the controls are
// hidden.
void UISlotMenu::SetActive(bool active) {
    medalHeader.SetActive(active);
    dataCounter.SetActive(active);
    _exitButton.SetActive(active);
}

// The medal header is left out, as only the data counter and the exit button are switched here.
void UISlotMenu::SetEnableControl(bool enabled) {
    dataCounter.SetEnableControl(enabled);
    _exitButton.SetEnableControl(enabled);
}

void UISlotMenu::LocateObjects() {
    medalHeader.LocateObjects();
    dataCounter.LocateObjects();
    _exitButton.LocateObjects();
}

bool UISlotMenu::GetExitButtonPushedFlag() const { return _exitButton.GetPushedFlag(); }

// The ID must exist in the master data, since the entry is used without a null check.
void UISlotMenu::CreateWebView(std::int32_t slotId) {
    const CasinoSlotData* const slot = _context.masterDatas->masterCasinoSlotData->GetById(slotId);
    _webView = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIWebView>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_WEBVIEW)));
    // The page is set up while suspended and resumes only after its title and address are set.
    _webView->setSuspendImmediately();
    _webView->setVisible(true);
    _webView->setOpenCloseAnimation(UIBase::FADE);
    _webView->setTitle(slot->name);
    _webView->loadURL(
        GameConfigData::SetWebShopUrlRequireQuery(_context.gameConfigData->GetCasinoSlotHelpURL(slot->infomationId)));
    _webView->resume();
}

// Returns true while the page stays open, and false once the player has closed it. Call it only
// between CreateWebView and that false, as it needs an existing page.
bool UISlotMenu::UpdateWebView() {
    if (!_webView->getPushedCloseButton())
        return true;
    CloseWebView();
    return false;
}

void UISlotMenu::CloseWebView() {
    // The member is cleared before the page is destroyed, and nothing happens if no page is open.
    // The destructor relies on that.
    if (const auto page = std::exchange(_webView, nullptr))
        page->setDestroyImmediately();
}

} // namespace game
