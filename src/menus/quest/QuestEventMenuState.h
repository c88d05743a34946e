#pragma once

#include "menus/quest/QuestMenuState.h"

namespace game {

// The page with event quests, and with dungeons that are open for a limited time, which the player can enter or leave
// here.
class QuestEventMenuState final : public QuestMenuState {
public:
    using QuestMenuState::QuestMenuState;

private:
    std::vector<Row> CreateRows(const QuestRowBuilder& builder) const override;
    std::int32_t GetEmptyText() const override;
    void CreateFilterText(LegacyUISortFilterQuest& popup) const override { popup.CreateQuestEventFilterText(); }
    void ShowInformation(const Row& row) override;
    float GetWayUp(std::int32_t) override { return 50; }
    void OnPointerUpButton(const Row& row, float below) override;
    void ClearActiveQuest() override { _activeWindow.SetData(std::nullopt, false); }

    void OnPointerUpDungeonButton(const Row& row);
    void Depart(const Row& row);
};

} // namespace game
