/*
 * Builds a toolbar button from two layers cut from one texture: a face that shows the selection,
 * and an icon on top that stays the same.
 */
#include "field/hud/snap/UICameraSnapMenuButton.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIResource.h"

namespace game {
namespace {

constexpr std::int32_t cellSize = 72;
constexpr std::int32_t faceX = 608, selectedFaceX = 680, faceY = 880;
constexpr struct {
    std::int32_t x, y;
} iconCells[] = {{752, 952}, {680, 952}, {824, 880}, {752, 880}, {824, 952}, {608, 952}}; // by IconType

} // namespace

UICameraSnapMenuButton::UICameraSnapMenuButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                               IconType icon)
    : Button(LegacyUIRawImage::ImageType::Normal, uiCreator), Icon(LegacyUIRawImage::ImageType::Normal, uiCreator) {
    Button.SetParent(parent);
    Button.baseImage.SetImage(UIResource::getResource(UIResource::COMMON_LOCALIZE_2));
    Button.SetSizeAndColliderSize(ButtonSizeX, ButtonSizeY);
    SetSelected(false);
    // The icon is used as an unchecked index, so iconCells needs an entry for each IconType, in
    // the same order.
    const auto& cell = iconCells[static_cast<std::size_t>(icon)];
    Icon.SetParent(Button.GetTransform());
    Icon.SetPart(UIResource::COMMON_LOCALIZE_2, cell.x, cell.y, cellSize, cellSize);
}

void UICameraSnapMenuButton::SetSelected(bool selected) {
    // Only the face's source cell moves, from x 608 to 680, one cell of 72 to the right.
    Button.baseImage.SetUVPixel(selected ? selectedFaceX : faceX, faceY, cellSize, cellSize);
}

} // namespace game
