#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class BondAutoRecruitmentMenu;
class LegacyUINoticeBoard;
class NoticeBoardRecruitBond;
class RankingParentWindow;
class UISimpleButtonListMenu;
enum class InputControlType;
struct NoticeBoardData;

// The menu of a notice board: its notices, the recruitment posts of guilds, automatic joining of one of these guilds,
// and the rankings.
class NoticeBoardMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    NoticeBoardMain();
    ~NoticeBoardMain() override;

    void Start(const FieldContext& fieldContext, std::int32_t noticeBoardId);
    void Start(const FieldContext& fieldContext, std::int32_t noticeBoardId, InputControlType control);
    bool IsNextWebShop() const { return _nextWebShop; } // whether the player wants to buy slots for more guilds

private:
    enum class MenuType : std::int32_t { // also the tags of the buttons
        None = 0,
        NoticeBoard = 1,
        PointRanking = 2,
        RecruitBond = 99,
        BondAutoRecruitment = 100,
        Root = 101, // page selection, for keyboard and gamepad
    };

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override { SelectMenu(MenuType::Root); }
    bool CanGoBack() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& fieldContext);
    void SelectMenu(MenuType menu);
    void ClosePage();
    void OpenRootMenu();

    // Keyboard and gamepad
    void InitInputNavigation();
    void UpdateInputButtonHint() override;

    const NoticeBoardData* _noticeBoardData = nullptr;
    MenuType _menuType = MenuType::None, _prevMenuType = MenuType::None;
    bool _isTouch = true, _nextWebShop = false;
    std::optional<MenuOverlay> _overlay;
    // Each page is created again when it opens. Until then the old one is kept, because it still slides out.
    std::unique_ptr<LegacyUINoticeBoard> _uiNoticeBoardTalk;
    std::unique_ptr<RankingParentWindow> _rankingParentView;
    std::unique_ptr<NoticeBoardRecruitBond> _noticeBoardRecruitBond;
    std::unique_ptr<BondAutoRecruitmentMenu> _bondAutoRecruitmentMenu;

    UISimpleButtonListMenu* _uiRootMenuList = nullptr; // null with a touch screen
};

} // namespace game
