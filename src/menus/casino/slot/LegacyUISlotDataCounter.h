#pragma once

#include "menus/casino/slot/LegacyUISlotSlumpGraph.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <array>
#include <optional>
#include <string_view>

namespace game {

class SlotDataCounter;
struct FieldContext;

// The data counter of a slot machine, at the top left of the screen. It cycles through statistics since the player sat
// down.
class LegacyUISlotDataCounter {
public:
    enum class Mode { Mini = 0, Summary = 1, Detail = 2, Slump = 3, Num = 4 };

    // A number with its title.
    class UISlotCountItem {
    public:
        enum class Type { Text = 0, Image = 1 }; // only Text supports negative numbers
        struct Layout {
            Type type;
            std::int32_t title; // message ID
            engine::Vector2 position;
            float width, titleWidth, titleX;
        };

        UISlotCountItem(engine::RectTransform& parent, const Layout& layout, const FieldContext& context);
        void SetCount(std::int32_t value);
        void SetActive(bool active) { _baseImage.SetActive(active); }

    private:
        LegacyUIRawImage _baseImage;
        engine::Ref<CustomText> _countText;    // null unless the type is Text
        std::optional<SlotNumber> _countImage; // none unless the type is Image
    };

    // A bar whose height shows the number of games before a bonus.
    class UISlotHistoryItem {
    public:
        UISlotHistoryItem(engine::RectTransform& parent, std::int32_t number, const LegacyUICreator& uiCreator);
        void SetHistory(std::int32_t count);
        void SetFlagColor(engine::Color color) { _flag.SetColor(color); } // indicates the type of bonus
        void SetActive(bool active) { _baseImage.SetActive(active); }

    private:
        static constexpr float Width = 32, Height = 120;

        LegacyUIRawImage _baseImage, _history, _flag;
    };

    LegacyUISlotDataCounter(const FieldContext& context, const SlotDataCounter& counter);
    ~LegacyUISlotDataCounter() { _animObject.Destroy(); }

    void SetMode(Mode mode);
    void SetNextMode();
    Mode GetMode() const { return _mode; }
    void RefleshOnStart(); // call it when a game starts
    void RefleshOnResult();
    void SetActive(bool active) { _animObject.SetActive(active); }
    void SetEnableControl(bool enabled);
    bool GetNextButtonPushedFlag() const;
    bool GetHelpButtonPushedFlag() const { return _helpButton.GetEnableControl() && _helpButton.GetPushedFlag(); }
    void LocateObjects();

private:
    void CreateButton(LegacyUIRawImageButton& button, std::int32_t caption, RectTransformAnchor side, float x,
                      float width, float touchWidth);
    void SetWindowSize(float width, float height);
    void RefleshTotals();
    void RefleshHistroy();

    const FieldContext& _context;
    const SlotDataCounter& _counter;
    Mode _mode = Mode::Mini;
    LegacyUIAnimationObjectNew _animObject;
    // In drawing order, from back to front.
    LegacyUIRawImage _windowCenterImage, _windowTopImage, _windowBottomImage, _windowImage;
    LegacyUIRawImageButton _nextButton, _helpButton;
    UISlotCountItem _diff, _win, _throw, _payout, _start, _count, _bb, _rb;
    UISlotHistoryItem _current;
    std::array<UISlotHistoryItem, 6> _history;
    LegacyUISlotSlumpGraph _slumpGraph;
};

} // namespace game
