#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class CharacterStatus;
class LegacyUIFullScreenMenuBG;
class LegacyUIHaveSkillList;
class LegacyUIJobInformation;
class LegacyUIJobList;
class LegacyUISkillDeckList;
class LegacyUISkillInformation;
class LegacyUISortFilterJob;
class LegacyUISortFilterSkill;
class UIWrapEffect;
enum class InputControlType;
enum class SkillListType : std::int32_t;
struct InventoryUpdateEvent;
struct JobListEvent;
struct UIJobListData;
struct UISkillListData;

// Shows the skills of the player's two characters, and lets the player edit decks and raise skill levels. Also lists
// combos, and the skills that jobs teach. Deck changes are made in the player's local data, and sent to the server once
// the deck has enough skills. The player can't leave the page while a deck has too few.
//
// Source files: SkillMenuMain.cpp (pages), SkillMenuLevelUp.cpp (raising levels), SkillMenuNavigation.cpp (keyboard and
// gamepad).
class SkillMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    SkillMenuMain();
    ~SkillMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    enum class MenuType : std::int32_t {
        None = 0,
        EditPlayerDeck = 1,
        EditPartnerDeck = 2,
        SkillLevelUp = 3,
        SkillComboList = 4,
        JobSkillList = 5,
        Root = 6, // page selection, for keyboard and gamepad
    };

    // The data that the skill list was created from. When they change, the list is updated.
    struct Shown {
        bool operator==(const Shown&) const = default;

        const CharacterStatus* status = nullptr; // only compared, never dereferenced
        std::uint32_t statusRevision = 0, bagRevision = 0;
        std::int32_t gold = 0;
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
    void UpdateClosing() override;
    void OnRecvEvent(const EventPacketBase& event) override;

    const std::string& GetText(std::int32_t number) const; // returns one of this menu's messages
    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context);
    CharacterStatus& GetStatus() const; // status of the displayed character; the server can replace it at any time
    Shown GetShown() const;

    // Pages
    void SelectMenu(MenuType menuType);
    bool IsEditing() const { return _menuType == MenuType::EditPlayerDeck || _menuType == MenuType::EditPartnerDeck; }
    SkillListType GetListType() const;
    void OpenSkillList();
    void RefreshSkillList();
    void SelectDefault(); // for keyboard and gamepad: selects the first row of the open list
    void OnSelectedSkill(const UISkillListData* row, bool isTapped);
    void OnPointerUpHaveSkillListButton(const UISkillListData& row, std::int32_t button);
    void UpdateJobList();
    void OpenJobList();
    void OnSelectedJob(const UIJobListData* row, bool isTapped);
    void OnRecvJobListEvent(const JobListEvent& event);
    void UpdateButtons();
    void UpdateWidgets();

    // Deck
    void ChangeDeck(const UISkillListData& row);
    void UpdateDeckList();
    bool CheckDeckCount() const;
    void ShowDeckCountMessage();
    void SendSkillDeck();
    void OnPointerUpChangeCurrentDeck(std::int32_t step);

    // Sorting and filtering
    void OnPointerUpSortButton();
    void OnPointerUpFilterButton();
    void OnPointerUpJobFilterButton();

    // Raising a skill's level
    void StartSkillLevelUp(const UISkillListData& row);
    void ConfirmSkillLevelUp(std::int32_t count);
    void ShowTradeWindow(std::int32_t count);
    void SkillLevelUpInventory();
    void OnRecvInventoryUpdateEventForSkillLevelUp(const InventoryUpdateEvent& event);
    void RaiseSkill(std::int32_t characterId, std::int32_t skillId, std::int32_t levels) const;
    void CelebrateSkillLevelUp();

    // Keyboard and gamepad
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;

    MenuType _menuType = MenuType::None;
    bool _isTouch = true;
    bool _changeDeckEnabled = false; // only on older servers: a character can have several decks
    std::int32_t _characterId = 0;   // the character whose skills are shown
    Shown _shown;
    // The pending level-up request.
    std::int32_t _levelUpSkillId = 0, _levelUpLevel = 0, _requestSkillLevelUpCount = 0;

    std::unique_ptr<LegacyUIFullScreenMenuBG> _uiFullScreenBG;
    std::unique_ptr<LegacyUIHaveSkillList> _uiHaveSkillList;
    std::unique_ptr<LegacyUISkillInformation> _uiSkillInfo;
    std::unique_ptr<LegacyUISkillDeckList> _uiSkillDeckList;
    std::shared_ptr<UIWrapEffect> _uiSuccessEffect;
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIJobList> _uiJobList; // this and the following are created on first use
    std::unique_ptr<LegacyUIJobInformation> _uiJobInfo;
    std::unique_ptr<LegacyUISortFilterSkill> _uiSkillSortPopup, _uiSkillFilterPopup;
    std::unique_ptr<LegacyUISortFilterJob> _uiJobFilterPopup;
};

} // namespace game
