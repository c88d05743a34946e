/*
 * Shows two names, one above the other, on a panel that slides in from the left. SetData finds the
 * name for an ID through two master tables and writes it on the matching plate. It doesn't make
 * the panel visible: the constructor leaves it inactive, and activating it is up to the owner.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattleFieldBuff.h"

#include "data/master/MasterDatas.h"
#include "data/master/card/MasterZephCardData.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/zephcard/ZephCardResources.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr engine::Vector2 fieldPlateSize{256, 48};

} // namespace

// The text becomes a child of the image, so image has to stay declared before text in the struct.
LegacyUIZephCardBattleFieldBuff::Plate::Plate(const ZephCardBattleContext& context, engine::RectTransform& parent,
                                              RectTransformAnchor anchor)
    : image(parent, {.type = LegacyUIRawImage::ImageType::NinePatch, .anchor = anchor, .size = fieldPlateSize},
            *context.fieldContext.uiCreator),
      text(CustomTextExtension::Place(context.fieldContext.uiCreator->CreateText(), image.GetRectTransform(),
                                      {.size = fieldPlateSize,
                                       .alignment = engine::TextAnchor::MiddleCenter,
                                       .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    image.SetImage(context.commonResource.GetZephCardCommon2Resource());
    // Selects the plate's part of the shared sheet. The side borders set below, 8 and 64, add up
    // to its full width of 72, leaving no separate middle part between them.
    image.SetUVPixel(376, 0, 72, 80);
    image.SetNinePatchBorder(8, 0, 64, 0);
}

LegacyUIZephCardBattleFieldBuff::LegacyUIZephCardBattleFieldBuff(const ZephCardBattleContext& context)
    : LegacyUIAnimationObjectNew(context.frontCanvas.getTransform(), "FieldBuff"),
      _master(*context.fieldContext.masterDatas),
      _buff(context, GetTransform(), RectTransformAnchor::Top),
      _debuff(context, GetTransform(), RectTransformAnchor::Bottom) {
    SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Middle);
    SetSize(256, 48);
    // 128 is half the width of 256, so the panel's left edge lies on the edge of the canvas. The
    // plates are as high as the panel and centred on its top and bottom edges, so they meet in its
    // middle without overlapping.
    SetPosition(128, -64);
    SetAnimationType(AnimationType::SlideInFromLeft);
    SetActive(false);
}

void LegacyUIZephCardBattleFieldBuff::SetData(std::int32_t buffId, std::int32_t debuffId) {
    Show(buffId, _buff);
    Show(debuffId, _debuff);
}

// Goes from the ID to the field buff's row, from there to the ability effect, and takes the
// effect's name. If either row is missing, the plate's text stays as it was.
void LegacyUIZephCardBattleFieldBuff::Show(std::int32_t id, const Plate& plate) const {
    const ZephCardFieldBuffData* const buff = _master.masterZephCardFieldBuffData->GetById(id);
    if (const ZephCardAbilityEffectData* const effect =
            buff ? _master.masterZephCardAbilityEffectData->GetById(buff->zephCardAbilityId) : nullptr)
        plate.text->SetText(effect->name);
}

} // namespace game
