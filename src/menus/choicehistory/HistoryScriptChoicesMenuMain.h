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

// Shows a list of choices for a script. A choice can lead to another list, and going back restores the previous
// position. A choice without a list closes the menu.
class HistoryScriptChoicesMenuMain final : public SidePanelMenu {
public:
    HistoryScriptChoicesMenuMain();
    ~HistoryScriptChoicesMenuMain() override;

    // Starts at the end of the history, which must contain at least one list.
    void Start(const FieldContext& fieldContext, std::shared_ptr<HistoryScriptChoicesMenuDataStack> history);
    void Start(const FieldContext& fieldContext, std::shared_ptr<HistoryScriptChoicesMenuDataStack> history,
               InputControlType control);
    const ChoiceData* GetResult() const { return _result; } // null if the player cancelled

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

    void ShowChoices(); // restores the scroll position
    void OnPointerUpScriptChoiceItem(const UIScriptChoiceItemData& row);
    void BackMenu();
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    std::shared_ptr<HistoryScriptChoicesMenuDataStack> _history;
    const ChoiceData* _result = nullptr;
    std::unique_ptr<LegacyUIScriptChoiceList> _uiChoicesList;
    std::optional<MenuOverlay> _overlay; // shows the button hints
};

} // namespace game
