#pragma once

#include "field/hud/UIFieldBuffListItem.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <array>
#include <cstdint>
#include <span>

namespace game {

class CustomText;
class FieldMessageResource;
class MasterDatas;
class UICanvas;
class UserData;
struct FieldContext;

// The player's buffs, at the upper right: a bar with the totals of the buffs on battle rewards, or a list of all buffs
// with their remaining time. The field shows it, and switches between the two views when its button is pressed.
class UIFieldBuffList final : private LegacyUITableViewListener {
public:
    UIFieldBuffList(UICanvas& canvas, const LegacyUICreator& uiCreator, const FieldMessageResource& messages,
                    const MasterDatas& masterDatas);
    UIFieldBuffList(const UIFieldBuffList&) = delete;
    void Destroy() { _animationObject.Destroy(); }

    void UpdateFieldBuffList(const UserData& userData); // call when the buffs have changed; hides an empty list
    bool IsAnyBuff() const { return _scrollArea.GetDataCount() > 0; }
    // Returns whether the other widgets at the upper right must leave space for the list.
    static bool NeedsRoom(const FieldContext& context);

    void SetActive(bool active); // activating restores the last view (simple or detailed)
    bool IsActive() const { return _animationObject.IsActive(); }
    bool IsMaximized() const { return _state == State::Detail; }
    void Maximize();
    void Minimize();
    bool GetButtonPushedFlag() const { return _buttonImage.GetPushedFlag(); }

    void Update(); // once a frame while it is active
    void LocateObjects();

private:
    enum class State { None, Simple, Detail };
    // The total of one type of reward buff, with its icon.
    struct SimpleItem {
        LegacyUIRawImage icon;
        engine::Ref<CustomText> text;
        bool isShown = false; // false for unused items: totals of 0 aren't displayed
    };

    SimpleItem CreateSimpleItem(float x, const LegacyUICreator& uiCreator);
    void AddRows(std::int32_t buffId, const TimedBuff& buff);
    void UpdateSimpleItems();
    void SetState(State state);
    void ShowSimple();
    void ShowDetail();
    void SetFrame(float width, float height, float baseHeight);
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent&, std::int32_t) override {}

    const UICanvas& _uiCanvas;
    const FieldMessageResource& _messages;
    const MasterDatas& _masterDatas;
    LegacyUIAnimationObjectNew _animationObject; // parent of all other widgets
    LegacyUIRawImage _baseImage, _titleBaseLeft, _titleBaseRight;
    engine::Ref<CustomText> _titleText;
    LegacyUIRawImageButton _buttonImage;
    std::array<SimpleItem, 3> _simpleBuffItems;
    LegacyUIListBase<UIFieldBuffData, UIFieldBuffListItem> _scrollArea;
    State _state = State::None, _prevState = State::None;
};

} // namespace game
