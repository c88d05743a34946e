#pragma once

#include "ui/panel/wrap/UIWrapImage.h"

namespace game {

// A full-screen image that darkens everything behind a window.
class UIAlertBack final : public UIWrapImage {
public:
    explicit UIAlertBack(UICanvas& canvas);
    void CalledChangedScreenSize() override;
};

} // namespace game
