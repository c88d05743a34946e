#include "app/GlobalData.h"
#include "app/const/BattleTypes.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemSortType.h"
#include "field/FieldMessageResource.h"
#include "ui/menuwidgets/sortfilter/ItemFilterType.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/PanelFixture.h"

namespace game {
namespace {

using engine::KeyCode;
using Pushed = LegacyUISortFilterPopup::PushedButtonType;

class SortFilter : public PanelFixture {
protected:
    SortFilter() { LoadForField(); }

    // Until it answers.
    Pushed Run(LegacyUISortFilterPopup& popup, int frames = 30) {
        for (int i = 0; i < frames; ++i) {
            driver->Frames(1);
            const Pushed pushed = popup.GetPushedButtonType();
            popup.Update();
            if (pushed != Pushed::None)
                return pushed;
        }
        return Pushed::None;
    }
    void Tap(std::string_view text) {
        const auto place = driver->FindText(text);
        ASSERT_TRUE(place) << text;
        driver->Tap(*place);
    }
    static std::vector<std::int32_t> GetTypes(const LegacyUISortFilterPopup& popup) {
        std::vector<std::int32_t> types;
        for (const SortFilterTypeData& data : popup.GetFilterData())
            types.push_back(data.type);
        return types;
    }

    const FieldMessageResource& message = *GlobalData::messageResource;
    LegacyUISortFilterItem filter{SortFilterTypeCategory::Filter, GetLayer(), message, main->GetUICreator()};
    LegacyUISortFilterItem sort{SortFilterTypeCategory::Sort, GetLayer(), message, main->GetUICreator()};
};

TEST_F(SortFilter, Looks) {
    filter.CreateUseItemFilterText();
    filter.Open();
    filter.SetInputControlTarget(true);
    Run(filter);
    Tap("レア");
    Run(filter, 2);
    driver->Picture("/tmp/filter.png");
}

} // namespace
} // namespace game
