#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUISimpleListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

class CustomText;
class FieldMessageResource;
class ItemHelpDataList;
class MasterDatas;
struct ItemData;
struct ItemHelpChunk;
struct RideCharacterData;
struct SkillData;

// A page that explains an item: its description, and below that its sources and uses in a box each. Items mentioned
// there have a button that opens their own help. Skills and mounts only have a description.
//
// A page reuses the widgets of the previous one, and creates new ones only if it is longer.
class LegacyUIItemHelpItemList final : private LegacyUITableViewListener {
public:
    static constexpr float Width = 540, Height = 540;

    LegacyUIItemHelpItemList(engine::RectTransform& parent, const FieldMessageResource& message,
                             const LegacyUICreator& uiCreator);
    LegacyUIItemHelpItemList(const LegacyUIItemHelpItemList&) = delete;
    void Destroy();

    std::function<void(const ItemData& item)> pointerUpCallBack; // called when the player opens this item's help

    void UpdateItemList(const ItemData& item, const ItemHelpDataList& help, const MasterDatas& masterDatas);
    void UpdateItemListForSkill(const SkillData& skill);
    void UpdateItemListForRide(const RideCharacterData& ride, const MasterDatas& masterDatas);
    using Chapter = std::pair<std::string, std::string>; // title and text
    void ShowChapters(std::span<const Chapter> chapters);

    void Update() { _scrollArea.Update(); }
    bool GetPushedFlagCloseButton() const; // also true for the back key
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void TotalizedEnableStatedChanged(bool enabled);                      // a closed list always stays disabled
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); } // from its anchor, the top right corner
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetSize(float width, float height);
    engine::RectTransform& GetTransform() const { return _animObject.GetTransform(); }

    // Other menus show this page with a different animation direction, or with another way to close it.
    void SetAnimationType(LegacyUIAnimationObjectNew::AnimationType type) { _animObject.SetAnimationType(type); }
    void SetAnchor(RectTransformAnchor anchor) { _animObject.SetAnchor(anchor); }
    LegacyUIRawImageButton& GetCloseButton() { return _closeButton; }

private:
    struct Box {
        LegacyUIRawImage baseImage;
        engine::Ref<CustomText> titleText;
    };
    struct HelpButton {
        LegacyUIRawImage image;
        const ItemData* item = nullptr;
    };
    // A pool of widgets of one type, reused by successive pages. Each page uses as many as it needs, starting with the
    // first.
    template <class Widget>
    struct Pool {
        template <class Make>
        Widget& GetObject(Make make) {
            if (activeCount == list.size())
                list.push_back(make());
            return list[activeCount++];
        }

        std::vector<Widget> list;
        std::size_t activeCount = 0;
    };

    void SetEnableControl(bool enabled);

    void ClearPage();
    void BeginPage(std::string_view name, std::string text, std::string_view detail);
    void EndPage();
    void AddHelp(const ItemHelpChunk& chunk, const MasterDatas& masterDatas);
    void AddPlaces(const ItemHelpChunk& chunk, const MasterDatas& masterDatas);
    void AddItems(const ItemHelpChunk& chunk, const MasterDatas& masterDatas);
    void AddBlueprints(const ItemHelpChunk& chunk, const MasterDatas& masterDatas);
    void AddMethods(const ItemHelpChunk& chunk, const MasterDatas& masterDatas);
    void AddDestinations(const ItemHelpChunk& chunk, const MasterDatas& masterDatas);

    // Boxes are stacked vertically. Add all contents of a box before starting the next one.
    void BeginBox(std::string_view title);
    void EndBox(float height);
    void EndBox(std::string_view text, float lineSpacing, std::int32_t lineCount);
    CustomText& AddText(std::string_view text, float lineSpacing);
    void AddLine(std::string_view text, float x, float y);
    void AddItemRow(std::string_view text, const ItemData& item, float y);
    std::string GetNameAndCount(const ItemData& item, std::int32_t count) const;

    void UpdateItem(std::int32_t /*viewIndex*/, std::int32_t /*dataIndex*/) override {}
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    const FieldMessageResource& _message;
    const LegacyUICreator& _uiCreator;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIRawImage _baseImage, _baseFrameImage;
    LegacyUIRawImageButton _closeButton;
    LegacyUISimpleListBase _scrollArea;
    Pool<Box> _boxes;
    Pool<engine::Ref<CustomText>> _texts;
    Pool<HelpButton> _helpButtons;
    Box* _box = nullptr; // the box being filled
    float _pageHeight = 0;
    bool _enableControl = true;
};

} // namespace game
