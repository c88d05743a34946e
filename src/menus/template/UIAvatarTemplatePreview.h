#pragma once

#include "menus/preview/LegacyUICharacterLoadAndGesture.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <memory>
#include <vector>

namespace game {

struct EquipTemplate2Parameter;
struct StatusMenuContext;

// A copy of the shown character in a saved look, over the darkened menu. The player can turn it. Once the copy has
// loaded, it replaces the character, until the preview is destroyed.
class UIAvatarTemplatePreview {
public:
    // The look has its items by EquipsIndex.
    UIAvatarTemplatePreview(const StatusMenuContext& context, const std::vector<EquipTemplate2Parameter>& look);
    ~UIAvatarTemplatePreview();
    UIAvatarTemplatePreview(const UIAvatarTemplatePreview&) = delete;

    void Update(); // once a frame
    void LocateObjects() { _characterLoadAndGesture.Resize(); }

private:
    const StatusMenuContext& _context;
    LegacyUIRawImage _backImage;
    LegacyUICharacterLoadAndGesture _characterLoadAndGesture;
    std::shared_ptr<Character> _previewCharacter;
    bool _isReady = false;
};

} // namespace game
