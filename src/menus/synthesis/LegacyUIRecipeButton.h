#pragma once

#include "menus/synthesis/UIRecipeListData.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <memory>

namespace game {

class CustomText;
class FieldMessageResource;
class LegacyUIIconLoadTask;
class SaveData;
class UIResourceManager;

// A list row with a recipe and its product. The colour shows how many of the materials the player has.
class LegacyUIRecipeButton final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Help = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIRecipeButton(engine::RectTransform& parent, UIResourceManager& uiResourceManager,
                         const LegacyUICreator& uiCreator);
    ~LegacyUIRecipeButton() override;

    void SetRecipeData(const UIRecipeListData& row, const FieldMessageResource& message, const MasterDatas& masterDatas,
                       const SaveData& saveData);
    void Update(); // call once per frame, until the image is loaded
    // With checkNum, the row's colour shows how many of the materials the player has. Without it, the row is greyed out
    // if any of them are lacking.
    void SetColor(bool checkNum, bool showCursor);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    UIRecipeListData recipeData;
    std::int32_t allIndex = 0; // index of the displayed row

private:
    void LoadIcon(const MasterDatas& masterDatas, const SaveData& saveData);
    void SetIconImage();

    UIResourceManager& _uiResourceManager;
    std::unique_ptr<LegacyUIIconLoadTask> _loadingResource; // null when nothing is loading

    // In drawing order, back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _iconImage, _helpButton, _finishedIconImage, _elementalIconImage, _selectedImage;
    engine::Ref<CustomText> _itemName, _itemExplanation;
};

} // namespace game
