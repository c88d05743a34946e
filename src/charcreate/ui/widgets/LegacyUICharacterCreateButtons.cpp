/*
 * Collects the buttons among its direct children when it wakes, in child order; children without a
 * button are skipped and take no index.
 */
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"

#include "engine/scene/SceneObject.h"
#include "ui/widgets/button/LegacyUIButton.h"

namespace game {

void LegacyUICharacterCreateButtons::OnWake() {
    for (int i = 0; i < GetTransform().GetChildCount(); ++i)
        if (auto* button = GetTransform().GetChild(i).GetObject().GetComponent<LegacyUIButton>())
            buttons.emplace_back(*button);
}

} // namespace game
