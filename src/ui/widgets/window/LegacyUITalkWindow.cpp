#include "ui/widgets/window/LegacyUITalkWindow.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIPreset.h"

namespace game {

LegacyUITalkWindow::LegacyUITalkWindow(UICanvas& uiCanvas, const LegacyUICreator& uiCreator)
    : LegacyUIObjectBase(uiCanvas.getTransform(), "UITalkWindow"), TalkWindowImageButton(uiCreator) {
    TalkWindowImageButton.SetParent(GetTransform());
    TalkWindowImageButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 912, 760, 112, 200);
    TalkWindowImageButton.baseImage.SetNinePatchBorder(52, 0, 52, 0);
    TalkWindowImageButton.SetTextColor(engine::Color32(43, 31, 26, 255));
    TalkWindowImageButton.SetFontSize(29);
    TalkWindowImageButton.SetTextLineSpacing(1.85f);
    TalkWindowImageButton.SetTextAlignment(engine::TextAnchor::MiddleLeft);
    TalkWindowImageButton.SetTextPosition({50, 0});
}

} // namespace game
