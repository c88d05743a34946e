#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/widgets/icon/LegacyUIEquipItemIconLoadTask.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

class CustomText;
class UIResourceManager;
struct StatusMenuContext;

// The icon of an equipment item, shown once it is loaded.
class UIEquipItemIcon {
public:
    UIEquipItemIcon(LegacyUIRawImage::ImageType type, engine::RectTransform& parent, float size,
                    UIResourceManager& icons, const StatusMenuContext& context);

    void Show(const ItemData* master); // null hides the icon
    void Update();                     // call once per frame

    LegacyUIRawImage image;

private:
    void ShowLoaded();

    const StatusMenuContext& _context;
    LegacyUIEquipItemIconLoadTask _loadingResource;
    bool _isLoading = false;
};

// A square tile for an equipment item: its icon on a background in the colour of its element, with stars and level.
// Without an item, it shows an empty slot with a plus sign. The tile is centred in its parent, which owns it, and can
// be part of a list.
class UIEquipItemTile {
public:
    struct Layout {
        float size, iconSize, selectionSize;
        engine::Vector2 level; // position of the level, from the parent's top right corner
        float firstStar;       // x position of the first star, from the parent's centre
        float starShift = 0;   // distance by which each additional star shifts the row of stars to the left
    };
    UIEquipItemTile(engine::RectTransform& parent, const Layout& layout, UIResourceManager& icons,
                    const StatusMenuContext& context);

    void SetItem(const UniqueItemData* item, const ItemData* master); // both are null for an empty slot
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void Update() { _icon.Update(); } // call once per frame

private:
    void SetLevel(const UniqueItemData* item);

    const StatusMenuContext& _context;
    float _firstStar, _starShift;
    LegacyUIRawImage _baseImage, _addIconImage;
    UIEquipItemIcon _icon;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _lvBaseImage, _selectedImage;
    engine::Ref<CustomText> _lvText;
};

} // namespace game
