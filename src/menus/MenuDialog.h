#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string_view>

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
    enum class Captions { NoYes, CancelEnter };

    explicit MenuDialog(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}
    ~MenuDialog(); // closes what is open, at once
    MenuDialog(const MenuDialog&) = delete;

    void Tell(std::string_view title, std::string_view text, Answer read);
    UIPopupWindow& Ask(std::string_view title, std::string_view text, Answer yes, Answer no,
                       Captions captions = Captions::NoYes);
    // From 1 to the most.
    UIPopupWindow& AskNumber(std::string_view title, std::string_view text, std::int32_t most,
                             std::function<void(std::int32_t)> enter, Answer cancel);
    UIFieldTrade& AskTrade(TradeType type, const TradeData& gained, const TradeData& lost, Answer yes, Answer no);

    void Update();
    bool IsOpen() const { return _popup || _trade; }

private:
    UIPopupWindow& Show(std::shared_ptr<UIPopupWindow> popup, Answer yes, Answer no);
    std::optional<bool> GetAnswer() const; // whether it is yes; none yet

    const FieldContext& _fieldContext;
    std::shared_ptr<UIPopupWindow> _popup;
    std::shared_ptr<UIFieldTrade> _trade;
    bool _isNumber = false;
    Answer _yes, _no;
};

} // namespace game
