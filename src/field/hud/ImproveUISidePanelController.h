#pragma once

#include "field/hud/ImproveUISidePanel.h"

#include <array>
#include <cstddef>
#include <functional>
#include <vector>

namespace game {

class UICanvas;

// Manages the stack of menu levels at the left edge of the field's screen. A menu pushes a level while it is open, and
// pops it when it closes; only the top level accepts input.
//
//   sidePanel.PushPanel(_panelData)->SetEnableControl(false);
//   ... // until !sidePanel.IsAnimation(), and the menu is ready
//   sidePanel.GetCurrentSidePanel()->SetEnableControl(true);
//
// OnPointerUpMenuBackButton asks the menu to close. The menu then calls PopPanel, which closes all levels if the player
// pressed the button for that.
class ImproveUISidePanelController {
public:
    static constexpr std::size_t PanelDataMax = 10;

    ImproveUISidePanelController(UICanvas& canvas, const FieldMessageResource& message,
                                 const LegacyUICreator& uiCreator);
    void Destroy() { _animObject.Destroy(); }

    // Called after a level was pushed, and after levels were popped, so that widgets around the panel can make room for
    // it.
    std::function<void()> onPush, onPop;

    // Returns the panel that shows the new level, or null without any effect if there are too many levels.
    ImproveUISidePanel* PushPanel(SidePanelData& data);
    ImproveUISidePanel* PushPanelImmediate(SidePanelData& data); // without sliding in
    void PopPanel();
    void PopPanelImmediate();
    void PopAll();
    void SetAllClose(bool allClose = true) { _allClose = allClose; } // the next pop closes all levels

    std::size_t GetPanelCount() const { return _panelDataList.size(); }
    ImproveUISidePanel* GetCurrentSidePanel(); // null while there is no level
    bool IsCurrentPanel(const SidePanelData& data) const {
        return !_panelDataList.empty() && _panelDataList.back() == &data;
    }
    bool IsAnimation() const;
    bool IsActive() const { return _animObject.IsActive(); }
    void SetActive(bool active) { _animObject.SetActive(active); }
    void SetEnableControl(bool enabled);
    void TotalizedEnableStatedChanged(bool enabled);

    void CalledChangedScreenSize();
    void Update(); // once a frame

private:
    void Pop(bool all);

    LegacyUIAnimationObjectNew _animObject; // holds both panels
    // The lower panel, which is static, and the sliding one.
    std::array<ImproveUISidePanel, 2> _panelList;
    std::vector<SidePanelData*> _panelDataList; // root first
    std::size_t _currentIndex = 0;
    bool _allClose = false;
};

} // namespace game
