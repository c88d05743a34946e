#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/widgets/icon/LegacyUIEquipItemIconLoadTask.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

class CustomText;
class UIResourceManager;
struct StatusMenuContext;

// A piece of equipment as a square: its picture on the colour of its element, its stars and its level. Without one it
// is an empty place with a plus. It belongs to the rectangle that it fills the middle of, and may lie in a list.
class UIEquipItemTile {
public:
    UIEquipItemTile(engine::RectTransform& parent, float size, UIResourceManager& icons,
                    const StatusMenuContext& context);

    void SetItem(const UniqueItemData* item, const ItemData* master); // null for an empty place, the second too
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void Update(); // once a frame, for its picture

private:
    void SetLevel(const UniqueItemData* item);
    void ShowIcon(); // if it is loaded

    const StatusMenuContext& _context;
    float _size;
    LegacyUIRawImage _baseImage, _addIconImage, _iconImage;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _lvBaseImage, _selectedImage;
    engine::Ref<CustomText> _lvText;
    LegacyUIEquipItemIconLoadTask _loadingResource;
    bool _isLoading = false;
};

} // namespace game
