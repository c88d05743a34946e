#pragma once

#include <memory>
#include <string_view>

namespace game {

class FieldMain;
class UIPopupWindow;

// An alert of the field with one button, drawn on top of everything, including fades. The destructor closes it.
class FieldAlert {
public:
    FieldAlert() = default;
    ~FieldAlert();
    FieldAlert(const FieldAlert&) = delete;

    void Show(FieldMain& field, std::string_view title, std::string_view text);
    void SetTitle(std::string_view title);
    bool IsAnswered() const;
    void Hide();

private:
    std::shared_ptr<UIPopupWindow> _window; // null until it is first shown
};

} // namespace game
