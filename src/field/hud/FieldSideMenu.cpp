/*
 * Shows a list of entries as one level of the side panel and runs the function of the pressed
 * entry. An entry's index serves as its button's tag, so a press leads straight back to the entry.
 * The shop banner follows the level: it opens only while the panel holds a single level and no
 * group battle is active.
 */
#include "field/hud/FieldSideMenu.h"

#include "camera/CameraManager.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/LegacyUIShopBanner.h"
#include "field/hud/UIField.h"
#include "field/tutorial/FieldTutorialContext.h"

#include <algorithm>

namespace game {

void FieldSideMenu::Open(std::vector<Entry> entries) {
    _entries = std::move(entries);
    _level.overPanelListener = this;
    _level.buttons.clear();
    for (std::size_t i = 0; i < _entries.size(); ++i)
        _level.PushButtonData(static_cast<std::int32_t>(i), _entries[i].icon, _entries[i].text);
    // If the push is refused, the current panel needn't show this level, so its buttons must not
    // be touched.
    if (!_field.uiField->uiImproveSidePanel->PushPanel(_level))
        return;
    // Has to run before PointTo, which disables the whole panel except the taught button. In the
    // reverse order, a condition that holds would enable another entry again.
    UpdateEnabled();
    if (const auto taught = std::ranges::find(_entries, true, &Entry::isTaught); taught != _entries.end())
        PointTo(static_cast<std::int32_t>(taught - _entries.begin()));
    ShowBanner();
}

void FieldSideMenu::PointTo(std::int32_t tag) {
    ImproveUISidePanel& panel = *_field.uiField->uiImproveSidePanel->GetCurrentSidePanel();
    ImproveUISideMenuButton& button = *panel.GetMenuButtonByTag(tag);
    panel.SetEnableControl(false);
    button.SetEanbleControl(true);
    if (_field.fieldContext.tutorialContext)
        _field.fieldContext.tutorialContext->AttachGuideByTransform(button.GetTransform());
}

engine::RectTransform* FieldSideMenu::GetButton(std::int32_t entry) const {
    ImproveUISidePanelController& sidePanel = *_field.uiField->uiImproveSidePanel;
    return sidePanel.IsCurrentPanel(_level)
               ? &sidePanel.GetCurrentSidePanel()->GetMenuButtonByTag(entry)->GetTransform()
               : nullptr;
}

void FieldSideMenu::UpdateEnabled() {
    ImproveUISidePanelController& sidePanel = *_field.uiField->uiImproveSidePanel;
    if (!sidePanel.IsCurrentPanel(_level))
        return;
    // Entries without a condition are skipped and keep the state that their button already has.
    for (std::size_t i = 0; i < _entries.size(); ++i)
        if (_entries[i].isEnabled)
            sidePanel.GetCurrentSidePanel()
                ->GetMenuButtonByTag(static_cast<std::int32_t>(i))
                ->SetEanbleControl(_entries[i].isEnabled());
}

void FieldSideMenu::ShowBanner() {
    if (_field.uiField->uiImproveSidePanel->GetPanelCount() == 1 && !_field.fieldContext.groupBattleInfo.IsActive())
        _field.uiField->uiShopBanner->StartOpenAnimation();
}

void FieldSideMenu::OnPointerUpMenuButton(ImproveUISidePanel& panel, std::int32_t tag) {
    if (!_field.IsUIFieldControlEnabled())
        return;
    const FieldState state = _field.GetState();
    // Blocks further presses before the entry runs, since it may start a scene or push another
    // level.
    panel.TotalizedEnableStatedChanged(false);
    _field.uiField->uiShopBanner->StartCloseAnimation();
    // Copy the function, since it may refill this menu.
    const std::function<void()> open = _entries[static_cast<std::size_t>(tag)].open;
    open();
    // A new field state or another level on top means that the entry has opened something. The
    // panel then stays disabled and the banner closed.
    if (_field.GetState() != state || !_field.uiField->uiImproveSidePanel->IsCurrentPanel(_level))
        return;
    panel.TotalizedEnableStatedChanged(true); // the chosen entry hasn't opened anything
    ShowBanner();
}

void FieldSideMenu::OnPointerUpMenuBackButton(bool) {
    if (CameraManager::IsSnapCamera())
        return;
    ImproveUISidePanelController& sidePanel = *_field.uiField->uiImproveSidePanel;
    _field.uiField->uiShopBanner->StartCloseAnimation();
    sidePanel.PopPanel();
    sidePanel.TotalizedEnableStatedChanged(true);
}

void FieldSideMenu::PushOverPanel() { _field.uiField->uiShopBanner->StartCloseAnimation(); }
void FieldSideMenu::PopOverPanel() {
    UpdateEnabled();
    ShowBanner();
}

} // namespace game
