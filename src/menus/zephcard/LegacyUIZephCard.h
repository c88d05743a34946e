#pragma once

#include "data/rules/card/ZephCardData.h"
#include "menus/zephcard/ZephCardPictures.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"

#include <array>
#include <cstdint>
#include <span>

namespace game {

class NumberRawImage;
class ZephCardCommonUIResourceCache;

// A card of the card game. It is hidden until its images are loaded. The owner must update it once per frame until
// then, and must call Destroy.
//
//     LegacyUIZephCard card(ZephCardStatusData(row), canvas.getTransform(), creator, pictures, commonResources);
//     card.SetShowMode(LegacyUIZephCard::ShowMode::Detail);
//     card.SetHide(true); // face down
class LegacyUIZephCard {
public:
    static constexpr std::int32_t Width = 164, Height = 256;

    enum class State { None = 0, Loading = 1, Loaded = 2, LoadedUpdate = 3 };
    enum class ShowMode { Simple = 0, Detail = 1 }; // Simple: small, with only the element; Detail: with all values

    LegacyUIZephCard(ZephCardStatusData status, engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                     UIResourceManager& resourceManager, const ZephCardCommonUIResourceCache& commonResources);
    LegacyUIZephCard(const LegacyUIZephCard&) = delete;
    void Destroy();

    void Update();
    bool GetIsLoading() const { return _state == State::Loading; }
    const ZephCardStatusData& GetStatus() const { return _status.GetCardStatusData(); }
    engine::RectTransform& GetTransform() const { return _rootObject.GetTransform(); }

    void SetActive(bool active) { _rootObject.SetActive(active); }
    void SetParent(engine::Transform& parent) { _rootObject.SetParent(parent); }
    void SetAnchor(RectTransformAnchor anchor) { _rootObject.SetAnchor(anchor); }
    void SetScale(float x, float y) { _rootObject.SetScale(x, y); }

    void SetHide(bool hidden); // turns the card face down
    void SetShowMode(ShowMode mode);
    void SetGrayOut(bool gray);
    void SetNewCardData(const ZephCardStatusData& status);                          // displays another card
    void ApplyStatus(std::span<const ZephCardBattleActionEffectParameter> effects); // applies a turn's changes
    // Halves the value of the card's own element, if that element is weak against the opponent's.
    void ApplyOpponentCardElementalType(ZephCardElementalType type) { _status.ApplyOpponentCardElementalType(type); }

private:
    // The plate with the element and the four values.
    class LegacyUIZephCardStatus {
    public:
        LegacyUIZephCardStatus(ZephCardStatusData status, engine::RectTransform& parent,
                               const LegacyUICreator& uiCreator, const ZephCardCommonUIResourceCache& commonResources);

        const ZephCardStatusData& GetCardStatusData() const { return _status; }
        void SetActive(bool active) { _rootObject.SetActive(active); }
        void SetShowMode(ShowMode mode);
        void SetColor(engine::Color color);
        void SetNewStatusData(const ZephCardStatusData& status);
        void ApplyStatus(const ZephCardBattleActionEffectParameter& effect);
        void ApplyOpponentCardElementalType(ZephCardElementalType type);

    private:
        void ShowValue(ZephCardElementalType type);
        void ShowAllValues();

        ZephCardStatusData _status;
        LegacyUIObjectBase _rootObject;
        LegacyUIRawImage _base, _elementalImage;
        std::array<engine::Ref<NumberRawImage>, 4> _values; // fire, water, earth, wind
    };

    LegacyUIRawImage CreateImage(const LegacyUICreator& uiCreator) const;
    void StartLoad();
    void LoadEnd();
    void ShowSide();

    State _state = State::None;
    const ZephCardCommonUIResourceCache& _commonResources;
    UIResourceManager& _resourceManager;
    LegacyUIAnimationObjectNew _rootObject;
    LegacyUIRawImage _backImage, _mainImage, _frame;
    LegacyUIRarity _rarity;
    LegacyUIZephCardStatus _status;
    ZephCardPictures _pictures;
    bool _isHide = false;
};

} // namespace game
