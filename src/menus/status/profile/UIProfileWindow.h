#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUITabWindow.h"

#include <array>
#include <memory>

namespace game {

class UIPassiveMenu;
class UIProfileMenu;
class UIProfilePage;
struct StatusMenuContext;

// The window about the status menu's displayed character, with three pages: the profile, the status values, and the
// passive effects. Pages are created when they are first opened, and keep their state when the player leaves them.
class UIProfileWindow final : private IUIAnimationLoop {
public:
    enum class TabType : std::int32_t { Profile = 0, Status = 1, Passive = 2, Max = 3 };

    UIProfileWindow(engine::RectTransform& parent, const StatusMenuContext& context);
    ~UIProfileWindow() override;
    UIProfileWindow(const UIProfileWindow&) = delete;
    void Destroy();

    void SetSize(float width, float height);
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void StartOpenAnimation(); // opens the profile page
    void StartCloseAnimation() { _animObject.CloseImmediate(); }
    void SetEnableControl(bool enabled);
    void TotalizedEnableStatedChanged(bool enabled); // individually disabled elements stay disabled
    void Update();
    void SetProfile(); // call when the character's data have changed
    void ChangeTab(TabType tabType);
    TabType GetTabType() const { return _tabType; }
    UIProfileMenu& GetProfileMenu() const;
    UIPassiveMenu* GetPassiveMenu() const; // null until first opened

private:
    std::unique_ptr<UIProfilePage>& GetPage(TabType type) { return _pages[static_cast<std::size_t>(type)]; }
    void SetPageSize(UIProfilePage& page) const;
    void UpdateLoopAnimation(float t) override;

    const StatusMenuContext& _context;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUITabWindow _tabWindow;
    std::array<std::unique_ptr<UIProfilePage>, static_cast<std::size_t>(TabType::Max)> _pages;
    TabType _tabType = TabType::Profile;
    bool _enableControl = true;
};

} // namespace game
