#pragma once

#include "menus/quest/LegacyUIActiveQuestWindow.h"
#include "menus/quest/QuestMenuPage.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/menuwidgets/sortfilter/MenuSortFilters.h"

#include <memory>
#include <string_view>
#include <vector>

namespace game {

class QuestMenuMain;
class QuestRowBuilder;
class UIQuestMenu;

using LegacyUIQuestList = LegacyUIListWindow<UIQuestItemData, LegacyUIQuestListItem>;

// The page with the story quests. The player selects the quest to track, which isn't sent to the server, and can
// auto-run to its objective.
class QuestMenuState : public QuestMenuPage {
public:
    QuestMenuState(QuestMenuMain& context, UIQuestMenu& menuUI);
    ~QuestMenuState() override;

    void Start(const QuestMenuStartInfo& startInfo) override;
    void Close() override;
    void Update() override;
    bool IsAnimation() const override { return _uiQuestList.IsAnimation(); }
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override;
    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override { _uiQuestList.InputNavigationSubmit(); }
    void OnInputNavigationContext1() override;
    void OnInputNavigationContext2() override;

    // Scrolls to the button that tracks this quest; null if the quest isn't listed.
    engine::RectTransform* ShowOrderButton(std::int32_t questId);

protected:
    using Row = UIQuestItemData;
    using ButtonType = Row::ButtonType;

    // Overridden by the event page.
    virtual std::vector<Row> CreateRows(const QuestRowBuilder& builder) const;
    virtual std::int32_t GetEmptyText() const;
    virtual void CreateFilterText(LegacyUISortFilterQuest& popup) const { popup.CreateQuestFilterText(); }
    virtual void ShowInformation(const Row& row);
    // Returns the distance from the tracked quest's window down to the row. When the player tracks the quest, its entry
    // moves up into the window by this distance.
    virtual float GetWayUp(std::int32_t index);
    virtual void OnPointerUpButton(const Row& row, float below);
    virtual void ClearActiveQuest() { _activeWindow.StartDeselectEffect(); }

    void UpdateQuestListAndRefreshSelected();
    void SortQuests(std::vector<Row>& rows) const;
    bool OrderQuest(const Row& row); // tracks or untracks the quest; true if the tracked quest has changed
    bool IsQuestEvent() const;       // whether the player is inside a time-limited dungeon
    bool HasPartner() const;

    QuestMenuMain& _context;
    UIQuestMenu& _menuUI;
    LegacyUIQuestList _uiQuestList;
    LegacyUIActiveQuestWindow _activeWindow;
    std::vector<SortFilterTypeData> _filterList;

private:
    void UpdateItemList();
    void UpdateQuestListAndDefaultSelected();
    void OnSelectQuestItem(const Row* row, bool isTapped);

    bool IsAutoRunEnabled(std::int32_t questId) const;
    void OnPointerUpAutoRun();
    void OnPointerUpQuestWarp();
    void OnPointerUpSortButton();
    void OnPointerUpFilterButton();

    QuestSortType _sortType = QuestSortType::IdAsc;
    std::unique_ptr<LegacyUISortFilterQuest> _uiSortPopup, _uiFilterPopup; // created on first use
};

} // namespace game
