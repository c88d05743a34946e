#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/widgets/icon/LegacyUIEquipItemIconLoadTask.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

class CustomText;
class UIResourceManager;
struct StatusMenuContext;

// The picture of a piece of equipment, which is there as soon as it is loaded.
class UIEquipItemIcon {
public:
    UIEquipItemIcon(LegacyUIRawImage::ImageType type, engine::RectTransform& parent, float size,
                    UIResourceManager& icons, const StatusMenuContext& context);

    void Show(const ItemData* master); // null for none
    void Update();                     // once a frame

    LegacyUIRawImage image;

private:
    void ShowLoaded();

    const StatusMenuContext& _context;
    LegacyUIEquipItemIconLoadTask _loadingResource;
    bool _isLoading = false;
};

// A piece of equipment as a square: its picture on the colour of its element, its stars and its level. Without one it
// is an empty place with a plus. It belongs to the rectangle that it fills the middle of, and may lie in a list.
class UIEquipItemTile {
public:
    struct Layout {
        float size, iconSize, selectionSize;
        engine::Vector2 level; // from the parent's upper right corner
        float firstStar;       // from the middle of the parent's lower edge
        float starShift = 0;   // how far each further star moves them to the left
    };
    UIEquipItemTile(engine::RectTransform& parent, const Layout& layout, UIResourceManager& icons,
                    const StatusMenuContext& context);

    void SetItem(const UniqueItemData* item, const ItemData* master); // both are null for an empty place
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void Update() { _icon.Update(); } // once a frame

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
