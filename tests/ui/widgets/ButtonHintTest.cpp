/*
 * Checks the row of button hints that menus show: its layout, its texts and its visibility. Tests
 * collect hints with Add, let Apply arrange them, and then read the texts and their places from
 * the children of the list.
 */
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/text/CustomText.h"

#include <string>

namespace game {
namespace {

using engine::Vector2;
using HintType = LegacyUIMenuInputButtonHintType;

class ButtonHints : public WidgetFixture {
protected:
    void Add(HintType type, std::string_view text, bool newLine = false) {
        hints.AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(type), text, newLine);
    }
    // A wrong index isn't caught here: the child and its text component are dereferenced directly.
    const CustomText& GetName(int index) const { // the first child is the background
        return *hints.GetTransform().GetChild(1 + index).GetObject().GetComponent<CustomText>();
    }
    Vector2 GetPlace(int index) const { return GetName(index).GetRectTransform().GetAnchoredPosition(); }

    LegacyUIMenuInputButtonHintList hints{GetLayer().getTransform(), creator};
};

TEST_F(ButtonHints, AreAlignedToTheRight) {
    Add(HintType::MenuConfirm, "Take");
    hints.Apply();
    EXPECT_EQ(GetPlace(0), (Vector2{-44, 14}));
    EXPECT_EQ(hints.GetSize(), (Vector2{56, 28}));

    hints.ClearHint();
    Add(HintType::None, "並べる");
    Add(HintType::MenuConfirm, "Take", true);
    Add(HintType::MenuBack, "Back");
    hints.Apply();
    // The third argument of Add puts "Take" on a new line. The lines are 24 apart and the last one
    // is at the bottom, so the first is at 14 + 24 = 38. Within a line, the last hint is the
    // rightmost.
    EXPECT_EQ(GetPlace(0), (Vector2{-64, 38}));
    EXPECT_EQ(GetPlace(2), (Vector2{-44, 14}));
    EXPECT_EQ(GetPlace(1), (Vector2{-92, 14}));
    // A second line adds 24 to the height of 28, and the second hint adds 48 to the width of 56.
    EXPECT_EQ(hints.GetSize(), (Vector2{104, 52}));
    EXPECT_EQ(LegacyUIMenuInputButtonHintList::CalcHeight(2), 52);

    hints.ClearHint();
    Add(HintType::MenuBack, "Back");
    // Objects of earlier hints stay in the list. Adding a hint reuses the first one, and the
    // others remain hidden.
    EXPECT_TRUE(GetName(0).GetObject().IsActiveSelf() && !GetName(1).GetObject().IsActiveSelf());
}

TEST_F(ButtonHints, NamesAndStateCanChange) {
    Add(HintType::MenuConfirm, "Take");
    Add(HintType::MenuBack, "Back");
    hints.Apply();
    hints.SetHintName(HintType::MenuBack, "Exit");
    hints.SetHintName(HintType::MenuContext1, "Sort"); // there is no such hint
    hints.SetHintEnableColor(HintType::MenuConfirm, false);
    // Names and colours change at once, without another Apply.
    EXPECT_EQ(GetName(0).GetText() + GetName(1).GetText(), "TakeExit");
    EXPECT_EQ(GetName(0).GetColor(), UIGlobal::DISABLED_COLOR);
    EXPECT_EQ(GetName(1).GetColor(), engine::Color::White());
    // Apply arranges the hints but doesn't show them. The opening animation does.
    EXPECT_FALSE(hints.IsActive());
    hints.StartOpenAnimation();
    EXPECT_TRUE(hints.IsActive());
}

} // namespace
} // namespace game
