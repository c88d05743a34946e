#pragma once

#include <cstdint>

namespace game {

struct LegacyUIMenuInputNavigationMoveEvent;
struct QuestMenuStartInfo;

// A page of the quest menu, with a list of its own at the left. The menu makes it when the player first goes there, and
// runs it while nothing else is shown over it.
class QuestMenuPage {
public:
    virtual ~QuestMenuPage() = default;

    virtual void Start(const QuestMenuStartInfo& startInfo) = 0; // opens it anew
    virtual void Close() = 0;
    virtual void Update() = 0;
    virtual bool IsAnimation() const = 0;
    virtual void LocateObjects(float bottom) = 0; // so far above the edge
    virtual void SetWidgetsEnabled(bool enabled) = 0;
    virtual void ReceiveEvents() {}                      // once a frame, also while the menu waits for the server
    virtual void OnPushedButton(std::int32_t /*tag*/) {} // of its own level of the side panel

    // Keys and pads. Going back is the menu's affair.
    virtual void ShowHints() = 0;
    virtual void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) = 0;
    virtual void OnInputNavigationSubmit() = 0;
    virtual void OnInputNavigationContext1() = 0;
    virtual void OnInputNavigationContext2() = 0;
    virtual bool GoBack() { return false; }         // within the page, if there is a way back
    virtual void OnClosedSubMenu() { ShowHints(); } // without a choice
};

} // namespace game
