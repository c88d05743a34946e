#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"

#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/button/LegacyUIButton.h"

namespace game {

void LegacyUICharacterCreateButtons::OnWake() {
    for (int i = 0; i < GetTransform().GetChildCount(); ++i)
        if (auto* button = GetTransform().GetChild(i).GetObject().GetComponent<LegacyUIButton>())
            buttons.emplace_back(*button);
}

void LegacyUICharacterCreateButtons::SetSelectFrame(engine::RawImage& image) { _selectedFrameImage = image; }

void LegacyUICharacterCreateButtons::SetSelectIndex(std::int32_t index) {
    LegacyUIGridView::SetSelectIndex(index);
    if (!_selectedFrameImage)
        return;
    _selectedFrameImage->GetObject().SetActive(index >= 0);
    if (index < 0)
        return;
    _selectedFrameImage->GetRectTransform().SetAnchoredPosition(GetView(index).GetPosition());
    _selectedFrameImage->GetRectTransform().SetSizeDelta(GetView(index).GetSize());
}

} // namespace game
