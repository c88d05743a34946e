/*
 * Draws translucent, labelled rectangles over parts of the screen. Create builds a hidden root
 * with a fixed pool of image and text pairs, GetShowData translates the settings into
 * descriptions, and Visible assigns these to the pool by index. Without a root, that is before
 * Create or after Delete, Visible does nothing.
 */
#include "camera/activity/CameraSnapControlAreaView.h"

#include "data/player/ConfigData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

// Size of the pool. Visible ignores entries beyond it.
constexpr std::size_t kMaxView = 2;
constexpr engine::Color32 kPlayerAreaColor{255, 0, 0, 80}, kCameraAreaColor{0, 0, 255, 80};

} // namespace

// Adds to _areas without clearing it, so Delete has to come between two calls.
void CameraSnapControlAreaView::Create(UICanvasManager& canvasManager, const LegacyUICreator& uiCreator) {
    _root.emplace(canvasManager.getCanvas(0).getTransform(), ObjectName);
    for (std::size_t i = 0; i < kMaxView; ++i) {
        Area& area = _areas.emplace_back(
            Area{LegacyUIRawImage(LegacyUIRawImage::ImageType::Normal, uiCreator), uiCreator.CreateText()});
        area.image.SetParent(_root->GetTransform());
        area.text->GetRectTransform().SetParent(&_root->GetTransform(), false);
        area.text->SetAlignment(engine::TextAnchor::MiddleCenter);
        area.text->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        area.text->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    }
    _root->SetActive(false);
}

void CameraSnapControlAreaView::Delete() {
    if (_root)
        _root->Destroy();
    _root.reset();
    _areas.clear();
}

void CameraSnapControlAreaView::Visible(const std::vector<ShowData>& showData) {
    if (!_root)
        return;
    _root->SetActive(!showData.empty());
    // Goes through the pool rather than the list, so that areas left over from a longer list are
    // hidden.
    for (std::size_t i = 0; i < _areas.size(); ++i) {
        _areas[i].SetActive(i < showData.size());
        if (i < showData.size())
            _areas[i].Set(showData[i]);
    }
}

std::vector<CameraSnapControlAreaView::ShowData> CameraSnapControlAreaView::GetShowData(const ConfigData& configData) {
    // The setting is a percentage: 60 gives the camera 0.6 of the screen and the player the
    // remaining 0.4, so the two areas meet without overlap.
    const float camera = static_cast<float>(configData.GetCameraAreaValue()) * 0.01f;
    // A split puts the camera area above the player's; otherwise they are side by side. Each
    // orientation has its own setting.
    const bool split = Hardware::IsLandscape() ? configData.IsSplitMoveAndCameraLandscape()
                                               : configData.IsSplitMoveAndCameraPortrait();
    return {{ShowType::PLAYER, split ? LocateType::BOTTOM_HALF : LocateType::LEFT_HALF, "", 1 - camera},
            {ShowType::CAMERA, split ? LocateType::TOP_HALF : LocateType::RIGHT_HALF, "", camera}};
}

void CameraSnapControlAreaView::Area::SetActive(bool active) {
    image.SetActive(active);
    text->SetActive(active);
}

// Positions are relative to the centre of the screen, and an image's position is its own centre.
// Each half changes one axis and keeps the full size on the other.
void CameraSnapControlAreaView::Area::Set(const ShowData& data) {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const engine::Vector2 screen{static_cast<float>(coords.getWidth()), static_cast<float>(coords.getHeight())};
    const engine::Vector2 half = screen / 2;
    engine::Vector2 size = screen, place, textPlace;
    switch (data.locateType) {
        case LocateType::LEFT_HALF:
            // On a screen 1000 wide, a ratio of 0.4 gives a width of 400 and a centre at -300, so
            // the area covers -500 to -100.
            size.x *= data.ratio;
            place.x = size.x / 2 - half.x;
            textPlace = {place.x + coords.getLeftX(), half.y - coords.getTopY() - 60};
            break;
        case LocateType::RIGHT_HALF:
            size.x *= data.ratio;
            // Mirrors the left case: a ratio of 0.6 gives a centre at 200 and covers -100 to 500.
            place.x = half.x - size.x / 2;
            textPlace = {place.x - coords.getRightX(), half.y - coords.getTopY() - 60};
            break;
        case LocateType::TOP_HALF:
            size.y *= data.ratio;
            // With a height of 2000 and a ratio of 0.6, the centre is at 400 and the area reaches
            // from -200 up to 1000.
            place.y = half.y - size.y / 2;
            textPlace.y = half.y - coords.getTopY() - 80;
            break;
        case LocateType::BOTTOM_HALF:
            size.y *= data.ratio;
            place.y = size.y / 2 - half.y;
            // The text is measured from the bottom edge of the screen, not from the area's centre,
            // so the ratio doesn't move it.
            textPlace.y = coords.getBottomY() - half.y + 80;
            break;
        // Keeps the full size and the initial positions.
        case LocateType::ALL:
            break;
    }
    image.SetColor(data.showType == ShowType::PLAYER ? kPlayerAreaColor : kCameraAreaColor);
    image.SetSize(size.x, size.y);
    image.SetPosition(place.x, place.y);
    text->SetPosition(textPlace.x, textPlace.y);
    text->SetText(data.message);
}

} // namespace game
