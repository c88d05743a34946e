#pragma once

#include "menus/preview/LegacyUICharacterLoadAndGesture.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <memory>
#include <vector>

namespace game {

struct EquipTemplate2Parameter;
struct StatusMenuContext;

// Previews a saved appearance on a copy of the displayed character, over the dimmed menu. The player can rotate it.
// Once the copy is loaded, it replaces the character, until the preview is destroyed.
class UIAvatarTemplatePreview {
public:
    // `look`: the appearance's items, by EquipsIndex.
    UIAvatarTemplatePreview(const StatusMenuContext& context, const std::vector<EquipTemplate2Parameter>& look);
    ~UIAvatarTemplatePreview();
    UIAvatarTemplatePreview(const UIAvatarTemplatePreview&) = delete;

    void Update(); // call once per frame
    void LocateObjects() { _characterLoadAndGesture.Resize(); }

private:
    const StatusMenuContext& _context;
    LegacyUIRawImage _backImage;
    LegacyUICharacterLoadAndGesture _characterLoadAndGesture;
    std::shared_ptr<Character> _previewCharacter;
    bool _isReady = false;
};

} // namespace game
