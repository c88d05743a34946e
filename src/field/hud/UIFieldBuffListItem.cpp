/*
 * Displays one effect of a buff in a reusable row. SetData binds the row to an effect and fills in
 * everything, while UpdateBuffValue rewrites only the remaining time, which it reads through the
 * stored pointer. The buff must therefore outlive its binding to the row.
 */
#include "field/hud/UIFieldBuffListItem.h"

#include "data/master/MasterAbilityEffect.h"
#include "data/player/status/TimedBuff.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/hud/LegacyUIFieldBuff.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

// The low opacity lets the background of the list show through.
constexpr engine::Color kEvenRowColor{0, 0, 0, 0.25f}, kOddRowColor{0.15f, 0.15f, 0.15f, 0.25f};

LegacyUIRawImage CreateBuffRowImage(engine::RectTransform& parent, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::ClipRect, uiCreator);
    image.SetParent(parent);
    return image;
}

} // namespace

// Name and time can't overlap: the name covers 64 to 284 from the left, and the time, with its
// pivot at the right end, covers 300 to 460 of the 480 units.
UIFieldBuffListItem::UIFieldBuffListItem(engine::RectTransform& parent, const FieldMessageResource& messages,
                                         const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _messages(messages),
      _baseImage(CreateBuffRowImage(*rectTransform, uiCreator)),
      _iconImage(CreateBuffRowImage(*rectTransform, uiCreator)),
      _nameText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = RectTransformAnchor::Left,
                                            .position = {64, 0},
                                            .size = {220, 22},
                                            .pivot = {0, 0.5f},
                                            .alignment = engine::TextAnchor::MiddleLeft,
                                            .fontSize = 20})),
      _timeText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = RectTransformAnchor::Left,
                                            .position = {460, 0},
                                            .size = {160, 20},
                                            .pivot = {1, 0.5f},
                                            .alignment = engine::TextAnchor::MiddleRight,
                                            .fontSize = 20})) {
    SetSize(Width, Height);
    _baseImage.SetSize(Width, Height);
    _iconImage.SetAnchor(RectTransformAnchor::Left);
    _iconImage.SetPosition(32, 0);
}

// Both pointers in data must be set. As a cell may have shown another row before, everything that
// depends on the row is replaced here.
void UIFieldBuffListItem::SetData(const UIFieldBuffData& data, std::int32_t index) {
    _data = data;
    const AbilityEffectData& effect = *data.abilityEffect;
    const FieldBuffIconType icon = LegacyUIFieldBuff::GetIconType(effect.targetParam);
    // The colour follows the index of the row and not the cell, so the stripes keep alternating
    // when cells are reused.
    _baseImage.SetColor(index % 2 == 0 ? kEvenRowColor : kOddRowColor);
    LegacyUIFieldBuff::SetIcon(_iconImage, icon);
    _nameText->SetText(LegacyUIFieldBuff::GetBuffName(icon, effect.targetTerm, effect.mul1, effect.add2, _messages));
    // Has to follow SetText, because the scale depends on the width of the new name.
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    UpdateBuffValue();
}

// Requires an earlier SetData; until then the buff pointer is null.
void UIFieldBuffListItem::UpdateBuffValue() {
    LegacyUIFieldBuff::SetRemainingTime(*_timeText, _data.buff->remainingTimeSec, _messages.fieldMessage);
}

} // namespace game
