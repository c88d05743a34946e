#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

class UICanvas;

// A speech window beside a menu, such as that of a shop clerk. The whole window is one button.
class LegacyUITalkWindow final : public LegacyUIObjectBase {
public:
    LegacyUITalkWindow(UICanvas& uiCanvas, const LegacyUICreator& uiCreator);

    void SetBackgroundImageSize(float width, float height) {
        TalkWindowImageButton.SetSizeAndColliderSize(width, height);
    }
    void SetTextLineSpacing(float spacing) { TalkWindowImageButton.SetTextLineSpacing(spacing); }
    void SetContentText(std::string_view text) { TalkWindowImageButton.SetText(text); }

    LegacyUIRawImageButton TalkWindowImageButton;
};

} // namespace game
