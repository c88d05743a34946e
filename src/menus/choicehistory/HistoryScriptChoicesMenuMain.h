#pragma once

#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"

#include <memory>
#include <optional>

namespace game {

class HistoryScriptChoicesMenuDataStack;
class LegacyUIScriptChoiceList;
enum class InputControlType;
struct ChoiceData;
struct UIScriptChoiceItemData;

// Lets the player choose from a list for a script. A choice may lead to another list, from which one comes back to the
// same place. A choice that leads to no list ends the menu.
class HistoryScriptChoicesMenuMain final : public SidePanelMenu {
public:
    HistoryScriptChoicesMenuMain();
    ~HistoryScriptChoicesMenuMain() override;

    // Begins at the end of the history, which has one list at least.
    void Start(const FieldContext& fieldContext, std::shared_ptr<HistoryScriptChoicesMenuDataStack> history);
    void Start(const FieldContext& fieldContext, std::shared_ptr<HistoryScriptChoicesMenuDataStack> history,
               InputControlType control);
    const ChoiceData* GetResult() const { return _result; } // null when the player didn't choose

private:
    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    bool GoBackByStep() override;
    void OnPoppedLevel() override { BackMenu(); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    void ShowChoices(); // scrolls to where the player left them
    void OnPointerUpScriptChoiceItem(const UIScriptChoiceItemData& row);
    void BackMenu();
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    std::shared_ptr<HistoryScriptChoicesMenuDataStack> _history;
    const ChoiceData* _result = nullptr;
    std::unique_ptr<LegacyUIScriptChoiceList> _uiChoicesList;
    std::optional<MenuOverlay> _overlay; // for the hints
};

} // namespace game
