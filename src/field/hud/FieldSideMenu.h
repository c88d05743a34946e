#pragma once

#include "field/hud/SidePanelData.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {
class RectTransform;
}

namespace game {

class FieldMain;

// A level of the side panel from which the player opens other menus, or another level. The shop's banner stands beside
// the first one.
class FieldSideMenu final : private ISidePanelMenu, private IOverSidePanelListener {
public:
    struct Entry {
        SideMenuIcon icon = SideMenuIcon::General;
        std::string text;
        std::function<void()> open;
        std::function<bool()> isEnabled = {}; // always without it
        bool isTaught = false;                // by a tutorial, which lets the player choose nothing else
    };

    explicit FieldSideMenu(FieldMain& field) : _field(field) {}
    FieldSideMenu(const FieldSideMenu&) = delete;

    void Open(std::vector<Entry> entries);                      // six at most
    void UpdateEnabled();                                       // of its buttons, while it is the level that is seen
    engine::RectTransform* GetButton(std::int32_t entry) const; // null while the level isn't seen

private:
    void OnPointerUpMenuButton(ImproveUISidePanel& panel, std::int32_t tag) override;
    void OnPointerUpMenuBackButton(bool close) override;
    void PushOverPanel() override;
    void PopOverPanel() override;
    void ShowBanner();
    void PointTo(std::int32_t tag);

    FieldMain& _field;
    std::vector<Entry> _entries;
    SidePanelData _level{*this};
};

} // namespace game
