#pragma once

#include "menus/preview/LegacyUICharacterLoadAndGesture.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <memory>
#include <vector>

namespace game {

struct EquipTemplate2Parameter;
struct StatusMenuContext;

// A copy of the shown character in a saved look, over the darkened menu. The player can turn it. While it loads, the
// menu shows that it waits; then this takes the place of the character, until it is destroyed.
class UIAvatarTemplatePreview {
public:
    // The look's things by EquipsIndex.
    UIAvatarTemplatePreview(const StatusMenuContext& context, const std::vector<EquipTemplate2Parameter>& look);
    ~UIAvatarTemplatePreview();
    UIAvatarTemplatePreview(const UIAvatarTemplatePreview&) = delete;

    bool Load(); // once a frame, until it answers that the copy is seen
    bool IsReady() const { return _isReady; }
    void LocateObjects() { _characterLoadAndGesture.Resize(); }

private:
    const StatusMenuContext& _context;
    LegacyUIRawImage _backImage;
    LegacyUICharacterLoadAndGesture _characterLoadAndGesture;
    std::shared_ptr<Character> _previewCharacter;
    int _loads = 0;
    bool _isReady = false;
};

} // namespace game
