/*
 * Imports a widget from JSON, places a copy on the canvas and checks its layout, its pixels and
 * the reference from its scroll area to its content. The texture that the JSON names comes from
 * `assets`, so it's registered before the import.
 */
#include "engine/assets/AssetFixture.h"
#include "engine/canvas/CanvasFixture.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/canvas/Text.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/Template.h"

namespace engine {
namespace {

class CanvasTemplates : public CanvasFixture {
protected:
    KnownAssets assets;
};

TEST_F(CanvasTemplates, CreateWidgets) {
    const std::uint8_t green[] = {0, 255, 0, 255};
    assets.assets["skin"] = std::make_shared<Texture2D>(1, 1, TextureFormat::Rgba32, green);
    const auto list = std::dynamic_pointer_cast<Template>(assets.Import("list.template", R"({
        "layer": 5, "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "size": [-40, -20]},
        "components": [{"type": "RectMask"}, {"type": "BoxCollider2D", "size": [600, 340]},
                       {"type": "ScrollRect", "content": "Content", "movement": 2, "horizontal": false}],
        "children": [{"name": "Content", "layer": 5,
            "rect": {"anchorMin": [0, 1], "anchorMax": [1, 1], "pivot": [0.5, 1], "size": [0, 1000]},
            "components": [{"type": "Image", "sprite": {"texture": "skin"}}],
            "children": [{"name": "Title", "rect": {"size": [200, 40]},
                          "components": [{"type": "Text", "text": "題", "fontSize": 30, "anchor": 4}]}]}]
    })"));
    ASSERT_TRUE(list);
    SceneObject& copy = SceneObject::Instantiate(*list, &root);
    auto& content = static_cast<RectTransform&>(*copy.GetTransform().Find("Content"));
    driver.Frames(1);
    // The name in the JSON has to lead to the child of this copy.
    EXPECT_EQ(copy.GetComponent<ScrollRect>()->content.Get(), &content);
    // The copy is 640 - 40 = 600 wide. Its content takes the full width, and as the pivot is at
    // the top, the rectangle extends down from 0 to -1000.
    EXPECT_EQ(content.GetRect(), (Rect{-300, -1000, 600, 1000}));
    // The content's upper left corner is at (-300, 170), so this pixel is just inside and the next
    // one just outside.
    EXPECT_EQ(GetPixel({-299, 169}), Color32(0, 255, 0, 255));
    EXPECT_EQ(GetPixel({-301, 169}), Color32(0, 0, 0, 255));
    const Text* title = content.Find("Title")->GetObject().GetComponent<Text>();
    EXPECT_EQ(title->GetText(), "題");
    EXPECT_EQ(title->GetSettings().fontSize, 30);
    EXPECT_EQ(title->GetPreferredWidth(), 30);
}

} // namespace
} // namespace engine
