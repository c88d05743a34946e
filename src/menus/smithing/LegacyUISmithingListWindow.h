/*
 * Adds three fixed buttons to a list window and lets the owner poll whether they were pushed. The
 * constructor is protected, so a derived class has to supply the back button's text and the
 * arguments for its cells. The indexes in WindowButton connect the setup with the getters.
 */
#pragma once

#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

namespace game {

// A list window with filter, sort and back buttons.
template <class DATA, class CELL>
class LegacyUISmithingListWindow : public LegacyUIListWindow<DATA, CELL> {
public:
    // GetWindow belongs to a base class that depends on the template parameters, so it is only
    // found through this->.
    bool GetFilterButtonPushedFlag() const { return this->GetWindow().GetButton(Filter).GetPushedFlag(); }
    bool GetSortButtonPushedFlag() const { return this->GetWindow().GetButton(Sort).GetPushedFlag(); }
    bool GetPushedFlagCloseButton() const { // also true for the back key
        // Hiding the button with SetActiveCloseButton(false) therefore also makes this return
        // false.
        const LegacyUIRawImageButton& button = this->GetWindow().GetButton(Close);
        return button.IsActive() && button.GetPushedFlag();
    }
    void SetActiveCloseButton(bool active) { this->GetWindow().GetButton(Close).SetActive(active); }
    void SetActiveSortFilterButtons(bool active) {
        this->GetWindow().GetButton(Filter).SetActive(active);
        this->GetWindow().GetButton(Sort).SetActive(active);
    }

protected:
    template <class... CellArguments>
    LegacyUISmithingListWindow(UICanvas& canvas, const FieldMessageResource& message, std::string_view backText,
                               const LegacyUICreator& uiCreator, const CellArguments&... cellArguments)
        : LegacyUIListWindow<DATA, CELL>(canvas, uiCreator, message, cellArguments...) {
        this->SetListViewShowSelectCursor(false);
        using Type = LegacyUIMenuWindow::ButtonType;
        LegacyUIMenuWindow& window = this->GetWindow();
        // The buttons must exist before SetButton can address them by index.
        window.CreateButtons(ButtonMax);
        window.SetButton(Filter, Type::Normal, message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON));
        window.SetButton(Sort, Type::Normal, message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
        window.SetButton(Close, Type::Cancel, backText);
        // Only the first entry names std::pair, as the others take their type from it. Positions
        // 160 apart leave gaps of 8 between buttons 152 wide.
        for (const auto& [button, x] : {std::pair{Filter, 0.f}, {Sort, 160.f}, {Close, -160.f}}) {
            window.SetButtonSize(button, 152);
            window.SetButtonPosition(button, x);
        }
    }

private:
    // ButtonMax is the number of buttons and must stay last.
    enum WindowButton : std::int32_t { Filter = 0, Sort = 1, Close = 2, ButtonMax = 3 };
};

} // namespace game
