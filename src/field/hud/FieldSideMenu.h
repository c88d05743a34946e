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

// A level of the side panel whose buttons open other menus or another level. The first level has the shop's banner next
// to it.
class FieldSideMenu final : private ISidePanelMenu, private IOverSidePanelListener {
public:
    struct Entry {
        SideMenuIcon icon = SideMenuIcon::General;
        std::string text;
        std::function<void()> open;
        std::function<bool()> isEnabled = {}; // null: always enabled
        bool isTaught = false;                // highlighted by a tutorial, which disables all other entries
    };

    explicit FieldSideMenu(FieldMain& field) : _field(field) {}
    FieldSideMenu(const FieldSideMenu&) = delete;

    void Open(std::vector<Entry> entries);                      // at most six entries
    void UpdateEnabled();                                       // updates its buttons if this is the visible level
    engine::RectTransform* GetButton(std::int32_t entry) const; // null while the level isn't visible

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
