/*
 * Builds the bar's background, ornaments and labels, then positions them for the page's name, the
 * orientation and the safe area. CreateObjects has to run first, because ResizeText and Resize
 * dereference the objects it makes. The ornaments' position is shared work: ResizeText sets x and
 * Resize sets y, each keeping the other coordinate, so the two can run in either order.
 */
#include "charcreate/ui/widgets/LegacyUICharacterCreateTitle.h"

#include "core/text/CharCode.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

void LegacyUICharacterCreateTitle::CreateObjects(const LegacyUICreator& uiCreator) {
    using Anchor = RectTransformAnchor;
    background = uiCreator.CreateNinePatchRawImage();
    background->GetTransform().SetParent(&GetTransform(), false);
    RectTransformExtension::SetAnchor(background->GetRectTransform(), Anchor::Bottom | Anchor::StretchWidth);
    background->GetRectTransform().SetSizeDelta({0, 72});
    for (auto& decoration : decorations) {
        decoration = uiCreator.CreateRawImage();
        decoration->GetTransform().SetParent(&GetTransform(), false);
        RectTransformExtension::SetAnchor(decoration->GetRectTransform(), Anchor::Bottom);
        decoration->GetRectTransform().SetSizeDelta({72, 40});
    }
    constexpr engine::Color grey = engine::Color32(183, 183, 183, 255);
    // In the order of `texts`: current, previous and next page. The side labels leave the font
    // size at LabelLayout's default.
    const LabelLayout layouts[SideTextNum] = {
        {.anchor = Anchor::Bottom,
         .alignment = engine::TextAnchor::MiddleCenter,
         .fontSize = 50,
         .color = engine::Color32(246, 246, 246, 255)},
        {.anchor = Anchor::Left | Anchor::Bottom, .alignment = engine::TextAnchor::MiddleLeft, .color = grey},
        {.anchor = Anchor::Right | Anchor::Bottom, .alignment = engine::TextAnchor::MiddleRight, .color = grey}};
    for (std::size_t i = 0; i < SideTextNum; ++i) {
        texts[i] = CustomTextExtension::Place(uiCreator.CreateText(), *GetRectTransform(), layouts[i]);
        texts[i]->SetShadowColor({50, 50, 50, 255});
        texts[i]->SetShadowOffset({3, -3});
        texts[i]->SetShadowEnabled(true);
    }
}

void LegacyUICharacterCreateTitle::SetOffset(float leftX, float rightX, float bottomY) {
    offsetLeftX = leftX;
    offsetRightX = rightX;
    offsetBottomY = bottomY;
}

void LegacyUICharacterCreateTitle::ResizeText() {
    const auto length = static_cast<float>(CharCode::GetStringLengthByte(texts[0]->GetText()));
    // Half the name's estimated width at 25 units per counted byte, then half an ornament's width
    // of 72 and a gap of 20. A length of 8 gives 100 + 56 = 156, so the ornaments go to -156 and
    // 156.
    const float x = length * 25 * 0.5f + 36 + 20;
    for (std::size_t i = 0; i < DecorationNum; ++i) {
        engine::RectTransform& decoration = decorations[i]->GetRectTransform();
        decoration.SetAnchoredPosition({i == 0 ? -x : x, decoration.GetAnchoredPosition().y});
    }
}

void LegacyUICharacterCreateTitle::Resize(bool isLandScape) {
    // In portrait with a bottom inset of 34, the height is 144 + 34 = 178 and the background's y
    // is 89.
    const float height = (isLandScape ? 72 : 144) + offsetBottomY;
    background->GetRectTransform().SetSizeDelta({0, height});
    background->GetRectTransform().SetAnchoredPosition({0, height / 2});
    const float lift = offsetBottomY + (isLandScape ? 0 : 60); // above the names of the other pages
    texts[0]->SetPosition(0, lift + 41);
    texts[1]->SetPosition(offsetLeftX + 120, offsetBottomY + 37);
    // Negative because this label is anchored at the right: a larger inset moves it further left,
    // towards the middle.
    texts[2]->SetPosition(-120 - offsetRightX, offsetBottomY + 37);
    for (const auto& decoration : decorations)
        decoration->GetRectTransform().SetAnchoredPosition(
            {decoration->GetRectTransform().GetAnchoredPosition().x, lift + 36});
}

} // namespace game
