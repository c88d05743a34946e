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

// The page with the quests of the stories. The player chooses which one to follow, which the server doesn't need to
// know, and may be led there at once.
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

    // Scrolls to the button that follows this quest; null when the quest isn't listed.
    engine::RectTransform* ShowOrderButton(std::int32_t questId);

protected:
    using Row = UIQuestItemData;
    using ButtonType = Row::ButtonType;

    // What the page of events does in another way.
    virtual std::vector<Row> CreateRows(const QuestRowBuilder& builder) const;
    virtual std::int32_t GetEmptyText() const;
    virtual void CreateFilterText(LegacyUISortFilterQuest& popup) const { popup.CreateQuestFilterText(); }
    virtual void ShowInformation(const Row& row);
    virtual float GetWayUp(std::int32_t index); // how far the row is below the place of the followed quest
    virtual void OnPointerUpButton(const Row& row, float below);
    virtual void ClearActiveQuest() { _activeWindow.StartDeselectEffect(); }

    void UpdateQuestListAndRefreshSelected();
    void SortQuests(std::vector<Row>& rows) const;
    bool OrderQuest(const Row& row); // follows the quest, or stops that; true if another quest is followed now, or none
    bool IsQuestEvent() const;       // whether the player is inside a dungeon that is open for a time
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
