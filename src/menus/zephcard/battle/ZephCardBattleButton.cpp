/*
 * Builds a captioned button with a fixed size and look, so that callers choose only the parent and
 * the caption. The caller owns the result.
 */
#include "menus/zephcard/battle/ZephCardBattleButton.h"

#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"

namespace game {

std::unique_ptr<LegacyUIRawImageButton> MakeZephCardBattleButton(const ZephCardBattleContext& context,
                                                                 engine::RectTransform& parent, std::int32_t caption) {
    auto button = std::make_unique<LegacyUIRawImageButton>(*context.fieldContext.uiCreator);
    button->SetParent(parent);
    button->baseImage.SetPart(UIPreset::GetCommonTexture(), 584, 400, 56, 48);
    // Of the part's 56 pixels in width, 24 are kept at each side, which leaves 8 in the middle to
    // stretch.
    button->baseImage.SetNinePatchBorder(24, 0, 24, 0);
    button->SetSizeAndColliderSize(128, 64);
    // The caption is the ID of a card message, not the text itself.
    button->SetText(context.fieldContext.messageResource->zephCardMessage.GetMessage(caption));
    button->SetFontSize(32);
    button->SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    button->SetTextOutlineEnabled(true);
    button->SetTextOutlineColor(engine::Color32(180, 68, 1, 255));
    return button;
}

} // namespace game
