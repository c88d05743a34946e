#pragma once

#include "ui/panel/UIBase.h"

#include <memory>
#include <string_view>

namespace game {

class UIMessageWindow;

// A small window at the screen's upper left that tells how long the player has to wait. Each kind says what is in it,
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
