/*
 * Extends the scrolling grid with a frame around the selected button and with vertical scroll
 * indicators. OnWake creates the indicators, so it has to run before arrows or a scroll bar are
 * added and before the first update. Each frame updates the grid first and then the indicators.
 */
#include "ui/widgets/list/LegacyUIScrollButtons.h"

#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/list/LegacyUIScrollViewScrollbar.h"

namespace game {

void LegacyUIScrollButtons::OnWake() {
    // The base class creates _scrollRect, which the indicators need in the next line.
    LegacyUIScrollView::OnWake();
    _marks.emplace(*_scrollRect, true);
}

void LegacyUIScrollButtons::OnUpdate() {
    LegacyUIScrollView::OnUpdate();
    _marks->Update();
}

void LegacyUIScrollButtons::SetSelectIndex(std::int32_t index) {
    LegacyUIScrollView::SetSelectIndex(index);
    if (!_selectedFrameImage)
        return;
    // A negative index means that nothing is selected. The frame is then hidden, and no view is
    // looked up.
    _selectedFrameImage->GetObject().SetActive(index >= 0);
    if (index < 0)
        return;
    // The frame and the buttons are children of the content with the same anchor, so the position
    // can be copied without conversion, and the frame scrolls along with its button.
    _selectedFrameImage->GetRectTransform().SetAnchoredPosition(GetView(index).GetPosition());
    _selectedFrameImage->GetRectTransform().SetSizeDelta(GetView(index).GetSize());
}

void LegacyUIScrollButtons::SetSelectFrame(engine::RawImage& image) {
    _selectedFrameImage = image;
    RectTransformExtension::SetAnchor(image.GetRectTransform(), RectTransformAnchor::Top);
    image.GetTransform().SetParent(&GetContentRectTransform(), false);
}

void LegacyUIScrollButtons::CreateScrollArrows(const std::shared_ptr<const engine::Asset>& texture,
                                               const LegacyUICreator& uiCreator) {
    const auto create = [&](bool isFirst) {
        LegacyUIRawImage arrow(LegacyUIRawImage::ImageType::Normal, uiCreator);
        arrow.SetParent(GetTransform());
        arrow.SetImage(texture);
        arrow.SetUVPixel(328, 192, 40, 16);
        arrow.SetSize(40, 16);
        arrow.SetRotation(isFirst ? 0 : 180);
        arrow.SetAnchor(isFirst ? RectTransformAnchor::Top : RectTransformAnchor::Bottom);
        arrow.SetPosition(-8, isFirst ? 16 : -16);
        // The arrow stays hidden until the first update has compared the content with the view.
        arrow.SetActive(false);
        return arrow;
    };
    // The order matters: the update treats the first arrow as the one at the start of the content.
    _marks->arrows = {create(true), create(false)};
}

void LegacyUIScrollButtons::CreateScrollbar(const std::shared_ptr<const engine::Asset>& texture,
                                            const LegacyUICreator& uiCreator) {
    _marks->SetBar(std::make_unique<LegacyUIScrollViewScrollbar>(*GetRectTransform(), texture, uiCreator));
}

void LegacyUIScrollButtons::InitList() {
    if (!_marks->bar)
        return;
    _marks->bar->SetSize(UIGlobal::SCROLLBAR_WIDTH, GetSize().y);
    // Places the centre of the bar 19 to the right of the list's edge, at the middle of its
    // height.
    _marks->bar->SetPosition(GetSize().x / 2 + 19, 0);
}

} // namespace game
