/*
 * Keeps a stack of pointers to menu levels and shows it with just two panels. A push redraws the
 * covered level in the lower panel with its buttons disabled, while the new level slides in on the
 * higher one. A pop slides the old level out on the higher panel and makes the lower one, which
 * shows the level beneath, current. Since the stack stores pointers, a SidePanelData must stay
 * alive until its level is popped.
 */
#include "field/hud/ImproveUISidePanelController.h"

#include "engine/scene/SceneObject.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace game {
namespace {

constexpr std::size_t lower = 0, higher = 1;

} // namespace

ImproveUISidePanelController::ImproveUISidePanelController(UICanvas& canvas, const FieldMessageResource& message,
                                                           const LegacyUICreator& uiCreator)
    : _animObject(canvas.getTransform(), "SidePanelController"),
      _panelList{{{_animObject.GetTransform(), message, uiCreator, *this},
                  {_animObject.GetTransform(), message, uiCreator, *this}}} {
    _animObject.SetAnchor(RectTransformAnchor::Left);
    _panelList[higher].SetPriority(-10);
    CalledChangedScreenSize();
}

void ImproveUISidePanelController::CalledChangedScreenSize() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // With a left X of 44.5, for example, the width is floor(44.5) + 160 = 204 and the x position
    // 102.
    const float width = std::floor(coords.getLeftX()) + 160;
    _animObject.SetSize(width, static_cast<float>(coords.getHeight()) + 1);
    _animObject.SetPosition(width / 2, 0);
    for (ImproveUISidePanel& panel : _panelList)
        panel.LocateObjects();
}

// After the last level is popped this is null at once, even though its panel may still be sliding
// out.
ImproveUISidePanel* ImproveUISidePanelController::GetCurrentSidePanel() {
    return _panelDataList.empty() ? nullptr : &_panelList[_currentIndex];
}

bool ImproveUISidePanelController::IsAnimation() const {
    return std::ranges::any_of(_panelList, &ImproveUISidePanel::IsAnimation);
}

void ImproveUISidePanelController::SetEnableControl(bool enabled) {
    for (ImproveUISidePanel& panel : _panelList)
        panel.SetEnableControl(enabled);
}
void ImproveUISidePanelController::TotalizedEnableStatedChanged(bool enabled) {
    for (ImproveUISidePanel& panel : _panelList)
        panel.TotalizedEnableStatedChanged(enabled);
}

ImproveUISidePanel* ImproveUISidePanelController::PushPanel(SidePanelData& data) {
    if (_panelDataList.size() == PanelDataMax)
        return nullptr;
    _allClose = false; // a new panel cancels a pending request to close all panels
    // Must be read before the push below, while the list holds only the levels beneath.
    data.isRoot = _panelDataList.empty();
    if (!data.isRoot) {
        SidePanelData& covered = *_panelDataList.back();
        if (covered.overPanelListener)
            covered.overPanelListener->PushOverPanel();
        _panelList[lower].SetPanelData(covered);
        _panelList[lower].OpenImmediate();
        // The panel may still hold a disabled setting from an earlier level. Enabling control
        // first means that TotalizedEnableStatedChanged(true) later restores usable buttons; until
        // then the next call blocks them.
        _panelList[lower].SetEnableControl(true);
        _panelList[lower].TotalizedEnableStatedChanged(false);
    }
    _panelDataList.push_back(&data);
    data.listener.Open(_animObject.gameObject.Get());
    ImproveUISidePanel& panel = _panelList[higher];
    panel.SetPanelData(data);
    panel.SetEnableControl(true);
    panel.StartOpenAnimation();
    _currentIndex = higher;
    // Called last, so that the callback already sees the new level as the current one.
    if (onPush)
        onPush();
    return &panel;
}

ImproveUISidePanel* ImproveUISidePanelController::PushPanelImmediate(SidePanelData& data) {
    ImproveUISidePanel* panel = PushPanel(data);
    // PushPanel has started the slide and called onPush by now; this only moves the panel to its
    // open state.
    if (panel)
        panel->OpenImmediate();
    return panel;
}

void ImproveUISidePanelController::PopPanel() {
    // Cleared even if there is no level, so that a request to close everything can't carry over to
    // a later menu.
    const bool all = std::exchange(_allClose, false);
    if (_panelDataList.empty())
        return;
    Pop(all);
    if (onPop)
        onPop();
}

void ImproveUISidePanelController::Pop(bool all) {
    _currentIndex = lower;
    if (all) {
        // Listeners are told from the root up, while the list is still filled. The
        // overPanelListeners aren't called, as no level is uncovered.
        for (SidePanelData* const level : _panelDataList)
            level->listener.Close();
        _panelDataList.clear();
        for (ImproveUISidePanel& panel : _panelList)
            if (panel.IsActive())
                panel.StartCloseAnimation();
        return;
    }
    // The higher panel may hold an older level. After popping C from A, B, C, the lower panel
    // shows B; popping B must load B into the higher panel so that it can slide away from A.
    _panelList[higher].SetPanelData(*_panelDataList.back());
    _panelList[higher].StartCloseAnimation();
    _panelDataList.back()->listener.Close();
    _panelDataList.pop_back();
    if (_panelDataList.empty())
        return _panelList[lower].CloseImmediate();
    SidePanelData& uncovered = *_panelDataList.back();
    _panelList[lower].SetPanelData(uncovered);
    _panelList[lower].OpenImmediate();
    // Told only after the closed level has left the list, so IsCurrentPanel is already true for
    // the uncovered one.
    if (uncovered.overPanelListener)
        uncovered.overPanelListener->PopOverPanel();
}

void ImproveUISidePanelController::PopPanelImmediate() {
    // Read first, because PopPanel resets the flag.
    const bool all = _allClose;
    if (_panelDataList.empty())
        return;
    PopPanel();
    if (!all)
        _panelList[higher].CloseImmediate();
}

void ImproveUISidePanelController::PopAll() {
    SetAllClose();
    PopPanel();
}

void ImproveUISidePanelController::Update() {
    if (_panelDataList.empty() || IsAnimation() || !IsActive())
        return;
    // Waits for the end of the animation, as the covered level has to stay visible while the new
    // one slides over it.
    if (_currentIndex == higher && _panelList[lower].IsActive())
        _panelList[lower].CloseImmediate(); // two panels would darken the field twice
    GetCurrentSidePanel()->Update();
}

} // namespace game
