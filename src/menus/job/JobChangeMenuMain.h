#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class HelpMenuMain;
class LegacyUIJobInformation;
class LegacyUIJobList;
class UISimpleButtonListMenu;
enum class InputControlType;
struct JobListEvent;
struct LevelUpEvent;
struct PossibleJobQuestListEvent;
struct QuestOperationEvent;
struct UIJobListData;

// Changes the job of the player's character to another learned one, or offers a quest to learn a new job. The effects
// of a change are applied before the menu receives the event. Then the menu closes.
class JobChangeMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    JobChangeMenuMain();
    ~JobChangeMenuMain() override;

    // With `anywhere`, the menu only changes jobs, and offers no quests.
    void Start(const FieldContext& fieldContext, bool anywhere);
    void Start(const FieldContext& fieldContext, bool anywhere, InputControlType control);

private:
    enum class MenuType : std::int32_t {
        None = 0,
        JobChangeList = 1,
        JobQuest = 2,
        Job1Rank = 3,
        Job2Rank = 4,
        Job3Rank = 5,
        Root = 6, // Root and RootJobRank: selection of a page or a rank, for keyboard and gamepad
        RootJobRank = 7,
    };
    enum class StateId {
        Update,
        FirstJobChangeHelp,
        WaitJobChangeQuests, // this and the following states wait for the server
        WaitReceiveJobQuest,
        WaitAvailableJob,
        WaitChangeJob,
    };

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    const std::string& GetText(std::int32_t number) const; // returns one of this menu's messages
    std::vector<SideMenuButtonData> MakeRootButtons(const FieldContext& context) const;
    std::vector<SideMenuButtonData> MakeRankButtons(const FieldContext& context) const;
    void Connect(StateId state);
    void EndConnection();
    void ShowMessage(const std::string& text, MenuDialog::Answer read);

    // Pages
    void SelectMenu(MenuType menuType);
    void OpenList();
    void CloseList();
    void OnSelectedJob(const UIJobListData* row, bool isTapped);
    void OnPointerUpJobList(const UIJobListData& row);
    bool NeedsFirstJobChangeHelp() const;
    void OpenFirstJobChangeHelp();
    void CloseFirstJobChangeHelp();

    // Changing jobs
    void OnRecvJobListEvent(const JobListEvent& event);
    void SelectJobItem(const UIJobListData& row);
    void TryJobChange(std::int32_t jobId, bool unsetDualWeapon);
    void OnRecvLevelUpEvent(const LevelUpEvent& event);

    // Job quests
    void OnRecvPossibleJobQuestListEvent(const PossibleJobQuestListEvent& event);
    void SelectJobQuestItem(const UIJobListData& row);
    void OnRecvQuestOperationEvent(const QuestOperationEvent& event);
    void ShowOfferMessage(bool isTaken);

    // Keyboard and gamepad
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;
    void OpenRootMenu(UISimpleButtonListMenu*& list, std::vector<SideMenuButtonData> buttons, MenuType selected);

    StateId _state = StateId::Update;
    MenuType _menuType = MenuType::None;
    bool _isTouch = true;
    bool _anywhere = false;
    std::int32_t _selectedOfferQuestId = 0; // the last quest that the player has chosen to accept

    std::unique_ptr<LegacyUIJobList> _uiJobList;
    std::unique_ptr<LegacyUIJobInformation> _uiJobInfo;
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<HelpMenuMain> _firstJobChangeHelp; // null while hidden

    UISimpleButtonListMenu *_uiRootMenuList = nullptr, *_uiRankMenuList = nullptr; // null with a touch screen
};

} // namespace game
