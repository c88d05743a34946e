/*
 * Checks that the length of a gauge bar is its full width times value over maximum, by setting a
 * series of pairs on one bar.
 */
#include "ui/panel/UIResource.h"
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/image/UIGaugeBar.h"

namespace game {
namespace {

class GaugeBar : public WidgetFixture {};

TEST_F(GaugeBar, LengthFollowsItsValue) {
    UIGaugeBar bar(GetLayer().getTransform(), UIResource::IMPROVE_COMMON, creator);
    bar.SetUVPixel(0, 196, 40, 40);
    bar.SetNinePatchBorder(19, 19, 19, 19);
    bar.SetBarSize(340, 40);
    // Half of 10000 gives 340 / 2 = 170. A value above the maximum isn't limited, so twice the
    // maximum gives 680. A maximum of zero or a negative value gives no length.
    const struct {
        std::int32_t maximum, value;
        float length;
    } cases[] = {{0, 5, 0}, {10000, 0, 0}, {10000, 5000, 170}, {10000, 10000, 340}, {10000, 20000, 680}, {100, -3, 0}};
    for (const auto& [maximum, value, length] : cases) {
        bar.SetMaxValue(maximum);
        bar.SetValue(value);
        EXPECT_FLOAT_EQ(bar.GetSize().x, length) << value << " of " << maximum;
    }
    bar.Destroy();
}

} // namespace
} // namespace game
