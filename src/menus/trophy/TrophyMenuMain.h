#pragma once

#include "menus/MenuOverlay.h"
#include "menus/growth/LegacyUIGrowthItem.h"
#include "menus/status/StatusSubMenu.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

template <class Data, class Cell>
class LegacyUIListWindow;
class LegacyUIPresentBoxPageControl;
enum class InputControlType;
struct AchieveData;
struct AchievementMidListEvent;
struct AchievementParameter;
struct TrophyData;
struct TrophyEvent;

// Lists all titles, and how to earn them. The player can select an owned title, which other players see next to the
// player's name. The selection is sent to the server when the menu closes.
class TrophyMenuMain final : public StatusSubMenu {
public:
    TrophyMenuMain();
    ~TrophyMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    // The achievement to open next; null if none.
    const AchieveData* GetResult() const { return _achieve; }

private:
    static constexpr std::int32_t ViewPageItemMax = 20;

    bool IsReady() override;
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::Trophy || code == EventCode::AchievementMidList || SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    bool StaysOpen() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvTrophyEvent(const TrophyEvent& event);
    void OnRecvAchievementMidListEvent(const AchievementMidListEvent& event);

    void AddRow(const TrophyData& trophy, const std::vector<AchievementParameter>& achievements);
    void ShowPage(std::int32_t page);
    void TurnPage(std::int32_t page);
    void OnPushedRow(const UIGrowthItemData& row);
    void ShowDisplayed(UIGrowthItemData& row) const;
    const std::string& GetText(std::int32_t number) const; // returns one of the status menu's messages

    // Keyboard and gamepad
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    std::unique_ptr<LegacyUIListWindow<UIGrowthItemData, LegacyUIGrowthItem>> _uiTrophyList;
    std::unique_ptr<LegacyUIPresentBoxPageControl> _pageControl;
    std::vector<UIGrowthItemData> _rows; // rows of all pages
    const AchieveData* _achieve = nullptr;
    bool _hasAchievements = false; // the player's progress has arrived
    std::int32_t _selectedId = 0;  // selected title; 0 for none
    std::optional<MenuOverlay> _overlay;
};

} // namespace game
