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

// What a menu asks the player over itself, one question at a time. A question closes before its answer is heard, so
// that the answer may ask the next one:
//
//     _dialog.Ask(title, text, [this] { Leave(); }, [this] { GoOn(); });
//     ... // once a frame
//     _dialog.Update();
class MenuDialog {
public:
    using Answer = std::function<void()>;
    enum class Captions { NoYes, CancelEnter, CancelOk };

    explicit MenuDialog(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}
    ~MenuDialog(); // closes what is open, at once
    MenuDialog(const MenuDialog&) = delete;

    UIPopupWindow& Tell(std::string_view title, std::string_view text, Answer read);
    void TellUntilClose(std::string_view title, std::string_view text); // the player can't answer
    UIPopupWindow& Ask(std::string_view title, std::string_view text, Answer yes, Answer no,
                       Captions captions = Captions::NoYes);
    // Asks for a number from 1 to the most.
    UIPopupWindow& AskNumber(std::string_view title, std::string_view text, std::int32_t most,
                             std::function<void(std::int32_t)> enter, Answer cancel = {});
    struct TextField {
        std::int32_t length = 0, displayLength = 0; // in half-width characters; 0 shows all of it
        std::string text{};                         // what the field begins with
        std::string placeholder{};                  // seen while the field is empty
    };
    // Asks for a text. It comes without blanks at its end, and may be empty.
    UIPopupWindow& AskText(std::string_view title, std::string_view text, const TextField& field,
                           std::function<void(const std::string&)> enter, Answer cancel = {});
    // Shows a popup of the menu's own. Its button YES answers yes, and any other way to close it no.
    UIPopupWindow& Ask(std::shared_ptr<UIPopupWindow> popup, Answer yes, Answer no);
    UIFieldTrade& AskTrade(TradeType type, const TradeData& gained, const TradeData& lost, Answer yes, Answer no);

    // Asks for one of several choices. The key that leads back stands for the last one.
    using Choices = std::vector<std::pair<PopupCommand, Answer>>;
    UIPopupWindow& Choose(std::string_view title, std::string_view text, Choices choices);

    void Update();
    void Close(); // without an answer
    bool IsOpen() const { return _uiPopup || _trade; }

    // The layers: of popups that only tell or ask, and of those where something is entered, chosen or exchanged.
    std::int32_t questionCanvas = UICanvasList::UICANVAS_POPUPWINDOW;
    std::int32_t entryCanvas = UICanvasList::UICANVAS_HALFFULLSCREEN_MENU;

private:
    std::optional<bool> GetAnswer() const; // true for yes; none until the player has answered
    void UpdateChoices();

    const FieldContext& _fieldContext;
    std::shared_ptr<UIPopupWindow> _uiPopup;
    std::shared_ptr<UIFieldTrade> _trade;
    enum class Kind { Question, Number, Text } _kind = Kind::Question;
    Answer _yes, _no;
    Choices _choices; // of Choose, in place of _yes and _no
};

} // namespace game
