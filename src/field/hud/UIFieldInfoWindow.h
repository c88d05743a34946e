#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <string_view>

namespace game {

class UIMessageWindow;

// Base of the small windows at the upper left of the screen that show a waiting time. Each subclass sets the content
// once a frame.
class UIFieldInfoWindow : public UIBase {
public:
    void CalledChangedScreenSize() override { LocateObjects(); }

protected:
    explicit UIFieldInfoWindow(UICanvas& canvas);

    virtual void ChangeText() = 0;
    void SetText(std::string_view text);

    void createObjects() override;
    void updateNormal() override { ChangeText(); }

private:
    void LocateObjects();

    std::shared_ptr<UIMessageWindow> _uiMessageWindow;
};

} // namespace game
