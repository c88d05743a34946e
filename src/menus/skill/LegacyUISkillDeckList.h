#pragma once

#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <array>
#include <functional>
#include <string_view>

namespace game {

class CharacterStatus;
class FieldMessageResource;
class MasterDatas;
class UICanvas;
struct SkillData;

// A slot of a deck, with the card of its skill or an empty one.
class LegacyUISkillDeckButton final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 136, Height = 208;

    LegacyUISkillDeckButton(engine::RectTransform& parent, const FieldMessageResource& message,
                            const LegacyUICreator& uiCreator);

    void SetSkillData(const SkillData* skill, UIResourceManager& icons); // null for an empty slot
    void UpdateIcon(UIResourceManager& icons) { _iconImage.Update(icons); }

    std::int32_t allIndex = 0; // index of the displayed slot

private:
    // In drawing order, back to front.
    LegacyUIRawImage _baseImage;
    LegacyUILoadedImage _iconImage;
    LegacyUILevelImage _costTimeImage;
    engine::Ref<CustomText> _nameText, _blankText;
};

// Shows the skills in a character's deck, with their number, total cost and total attack. The menu must update it once
// per frame, and notify it of every change.
class LegacyUISkillDeckList final : private LegacyUITableViewListener, private IUIAnimationLoop {
public:
    static constexpr std::int32_t ScrollAreaWidth = 544, ScrollAreaHeight = 208;

    LegacyUISkillDeckList(UICanvas& uiCanvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                          const LegacyUICreator& uiCreator);
    LegacyUISkillDeckList(const LegacyUISkillDeckList&) = delete;
    void Destroy();

    std::function<void(std::int32_t skillId)> pointerUpCallBack; // a skill of the deck was tapped

    void UpdateList(const CharacterStatus& status, std::string_view characterName);

    // On older servers, characters can have several decks; these buttons switch between them.
    void SetChangeDeckActive(bool active);
    void SetCurrentDeck(const CharacterStatus& status);
    bool GetLeftDeckChangePushedFlag() const { return _leftButton.GetPushedFlag(); }
    bool GetRightDeckChangePushedFlag() const { return _rightButton.GetPushedFlag(); }

    void Update();
    void SetPosition(float x, float y); // call again when the screen is resized
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void UpdateLoopAnimation(float t) override;

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    UIResourceManager _uiResourceManager{6}; // skill icons

    // In drawing order, back to front.
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIRawImage _backImage;
    std::array<LegacyUIRawImage, 2> _deckBaseImages;
    LegacyUIListBase<const SkillData*, LegacyUISkillDeckButton> _scrollArea;
    LegacyUIRawImageButton _leftButton, _rightButton;
    engine::Ref<CustomText> _cardCountText, _cardMaxText, _totalCostTitleText, _totalCostText, _totalAttackTitleText,
        _totalAttackText, _nameText, _deckNameText;
};

} // namespace game
