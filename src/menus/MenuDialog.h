#pragma once

#include "ui/panel/UICanvasList.h"
#include "ui/panel/popup/UIPopupWindowBackground.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

class UIFieldTrade;
class UIPopupWindow;
enum class TradeType;
struct FieldContext;
struct TradeData;

// Shows a menu's dialogs, one at a time. A dialog closes before its callback runs, so that the callback can open the
// next one:
//
//     _dialog.ShowConfirm(title, text, [this] { Leave(); }, [this] { GoOn(); });
//     ... // once per frame
//     _dialog.Update();
class MenuDialog {
public:
    using Answer = std::function<void()>;
    enum class Captions { NoYes, CancelEnter, CancelOk };

    explicit MenuDialog(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}
    ~MenuDialog(); // closes the open dialog immediately
    MenuDialog(const MenuDialog&) = delete;

    UIPopupWindow& ShowMessage(std::string_view title, std::string_view text, Answer read);
    // Shows a message without buttons until Close is called.
    void ShowMessageUntilClose(std::string_view title, std::string_view text);
    UIPopupWindow& ShowConfirm(std::string_view title, std::string_view text, Answer yes, Answer no,
                               Captions captions = Captions::NoYes);
    // Requests a number from 1 to `most`.
    UIPopupWindow& PromptNumber(std::string_view title, std::string_view text, std::int32_t most,
                                std::function<void(std::int32_t)> enter, Answer cancel = {});
    struct TextField {
        // In half-width characters; a displayLength of 0 shows the whole text.
        std::int32_t length = 0, displayLength = 0;
        std::string text{};        // initial text
        std::string placeholder{}; // shown while the field is empty
    };
    // Prompts the player for a text. The result has no trailing whitespace, and may be empty.
    UIPopupWindow& PromptText(std::string_view title, std::string_view text, const TextField& field,
                              std::function<void(const std::string&)> enter, Answer cancel = {});
    // Shows a custom popup. Its YES button calls `yes`. Closing it in any other way calls `no`.
    UIPopupWindow& ShowConfirm(std::shared_ptr<UIPopupWindow> popup, Answer yes, Answer no);
    UIFieldTrade& ShowTradeConfirm(TradeType type, const TradeData& gained, const TradeData& lost, Answer yes,
                                   Answer no);

    // Offers several choices. The back key selects the last one.
    using Choices = std::vector<std::pair<PopupCommand, Answer>>;
    UIPopupWindow& Choose(std::string_view title, std::string_view text, Choices choices);

    void Update();
    void Close(); // closes the dialog without calling a callback
    bool IsOpen() const { return _uiPopup || _trade; }

    // Canvas layers: messageCanvas for messages and confirmations, entryCanvas for popups with input, selection or
    // trades.
    std::int32_t messageCanvas = UICanvasList::UICANVAS_POPUPWINDOW;
    std::int32_t entryCanvas = UICanvasList::UICANVAS_HALFFULLSCREEN_MENU;

private:
    std::optional<bool> GetAnswer() const; // true for yes; none until the player has responded
    void UpdateChoices();

    const FieldContext& _fieldContext;
    std::shared_ptr<UIPopupWindow> _uiPopup;
    std::shared_ptr<UIFieldTrade> _trade;
    enum class Kind { Question, Number, Text } _kind = Kind::Question;
    Answer _yes, _no;
    Choices _choices; // set by Choose, instead of _yes and _no
};

} // namespace game
