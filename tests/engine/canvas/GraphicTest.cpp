/*
 * Renders coloured blocks, images and texts on the fixture's canvas, and checks their order,
 * clipping, batching and rebuilding by pixels, draw calls and mesh builds. Changes show up in the
 * next frame, so tests call `driver.Frames` or `CountDrawCalls`, which runs a frame itself, before
 * they look at the result.
 */
#include "engine/canvas/CanvasFixture.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Shadow.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Graphics.h"

namespace engine {
namespace {

constexpr Color kBlockRed{1, 0, 0, 1}, kBlockGreen{0, 1, 0, 1}, kBlockBlue{0, 0, 1, 1};
constexpr Color32 kBackground{0, 0, 0, 255};

// A rectangle that counts how often its mesh is built.
class Block final : public Graphic {
public:
    int builds = 0;

protected:
    void BuildMesh(CanvasMesh& mesh) override {
        ++builds;
        Graphic::BuildMesh(mesh);
    }
};

class Graphics2D : public CanvasFixture {
protected:
    Block& AddBlock(Vector2 position, Vector2 size, Color color) {
        Block& block = Add<Block>(position, size);
        block.SetColor(color);
        return block;
    }
    // 2 x 2 pixels: red and green at the bottom, blue and white at the top.
    static std::shared_ptr<const Texture> MakeTexture() {
        const std::uint8_t pixels[] = {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 255, 255, 255, 255};
        auto texture = std::make_shared<Texture2D>(2, 2, TextureFormat::Rgba32, pixels);
        // Point filtering keeps the four texels in plain colours when they are enlarged, so pixels
        // can be compared exactly.
        texture->SetFilter(TextureFilter::Point);
        return texture;
    }
    int CountDrawCalls() {
        driver.Frames(1);
        return Graphics::GetStatistics().drawCalls;
    }
};

TEST_F(Graphics2D, AreDrawnInTreeOrderUnlessACanvasOverridesIt) {
    AddBlock({}, {40, 40}, kBlockRed);
    RectTransform& above = AddRect(root, {}, {100, 100});
    auto& layer = above.GetObject().AddComponent<Canvas>();
    AddRect(above, {}, {20, 20}).GetObject().AddComponent<Block>().SetColor(kBlockGreen);
    Block& last = AddBlock({}, {10, 10}, kBlockBlue);
    driver.Frames(1);
    // The red, green and blue blocks reach 20, 10 and 5 units from the centre, so x = 15, 7 and 0
    // lie in one, two and all three of them.
    EXPECT_EQ(GetPixel({15, 0}), Color32(kBlockRed));
    EXPECT_EQ(GetPixel({7, 0}), Color32(kBlockGreen));
    EXPECT_EQ(GetPixel({0, 0}), Color32(kBlockBlue));

    // The nested canvas now leaves the tree order: at 1 its green block covers the blue one that
    // comes later in the tree, and at -1 it lies below the red one that comes earlier.
    layer.SetOverrideSorting(true);
    layer.SetSortingOrder(1);
    driver.Frames(1);
    EXPECT_EQ(GetPixel({0, 0}), Color32(kBlockGreen));
    layer.SetSortingOrder(-1);
    driver.Frames(1);
    EXPECT_EQ(GetPixel({7, 0}), Color32(kBlockRed));

    // Blue is now drawn before red, and green is still below both, so red is on top.
    last.GetTransform().SetSiblingIndex(0);
    driver.Frames(1);
    EXPECT_EQ(GetPixel({0, 0}), Color32(kBlockRed));
}

TEST_F(Graphics2D, RebuildOnlyChangedMeshes) {
    Block& still = AddBlock({-50, 0}, {20, 20}, kBlockRed);
    Block& changing = AddBlock({50, 0}, {20, 20}, kBlockGreen);
    driver.Frames(3);
    EXPECT_EQ(still.builds, 1);
    changing.SetColor(kBlockGreen); // already has this colour, so its mesh isn't rebuilt
    driver.Frames(1);
    EXPECT_EQ(changing.builds, 1);
    changing.GetRectTransform().SetAnchoredPosition({50, 50}); // moved, but with the same shape
    driver.Frames(1);
    EXPECT_EQ(changing.builds, 1);
    EXPECT_EQ(GetPixel({50, 50}), Color32(kBlockGreen));
    changing.GetRectTransform().SetSizeDelta({30, 30});
    changing.SetColor(kBlockBlue);
    driver.Frames(1);
    // Size and colour changed before the same frame, which takes a single rebuild.
    EXPECT_EQ(changing.builds, 2);
    EXPECT_EQ(still.builds, 1);
    // The block now reaches from 35 to 65, while its old size ended at 60.
    EXPECT_EQ(GetPixel({63, 63}), Color32(kBlockBlue));

    changing.GetObject().SetActive(false);
    driver.Frames(1);
    EXPECT_EQ(GetPixel({50, 50}), kBackground);
    changing.GetObject().Destroy();
    driver.Frames(2);
    EXPECT_EQ(GetPixel({-50, 0}), Color32(kBlockRed));
}

TEST_F(Graphics2D, OfManyRowsShareTheirDrawCalls) {
    const std::shared_ptr<const Texture> icons = MakeTexture();
    std::vector<RectTransform*> rows;
    for (int i = 0; i < 8; ++i) {
        RectTransform& row = AddBlock({0, 160.f - 40 * static_cast<float>(i)}, {200, 36}, kBlockRed).GetRectTransform();
        AddRect(row, {-80, 0}, {20, 20}).GetObject().AddComponent<RawImage>().SetTexture(icons);
        AddRect(row, {20, 0}, {150, 30}).GetObject().AddComponent<Text>().SetText("Row");
        rows.push_back(&row);
    }
    // The rows are 36 high and 40 apart, so they don't overlap. One call can draw all blocks, a
    // second all images and a third all texts.
    EXPECT_EQ(CountDrawCalls(), 3);

    // A row that moves over another row has to be drawn after that row's image.
    rows[5]->SetAnchoredPosition(rows[4]->GetAnchoredPosition() + Vector2{-70, 0});
    EXPECT_GT(CountDrawCalls(), 3);
    // This point is inside row 4's icon, which spans x = -90 to -70. Row 5 now covers x = -170 to
    // 30, so its red block has to hide the icon.
    EXPECT_EQ(GetPixel(rows[4]->GetAnchoredPosition() + Vector2{-75, 5}), Color32(kBlockRed));
    // Rows 5 and 7 move to free places. Their order on the screen now differs from the tree, but
    // nothing overlaps.
    rows[5]->SetAnchoredPosition({0, -160});
    rows[7]->SetAnchoredPosition({0, -40});
    driver.Frames(1); // once nothing moves, the rows share their draw calls again
    EXPECT_EQ(CountDrawCalls(), 3);
}

TEST_F(Graphics2D, AreClippedByAllMasksAbove) {
    RectTransform& outer = AddRect(root, {}, {100, 100});
    outer.GetObject().AddComponent<RectMask>();
    RectTransform& inner = AddRect(outer, {50, 0}, {100, 50});
    auto& mask = inner.GetObject().AddComponent<RectMask>();
    AddRect(inner, {}, {300, 300}).GetObject().AddComponent<Block>().SetColor(kBlockRed);
    RectTransform& hidden = AddRect(inner, {200, 0}, {20, 20});
    hidden.GetObject().AddComponent<RawImage>().SetTexture(MakeTexture());
    // Both masks together show x = 0 to 50 and y = -25 to 25. `hidden` is at x = 250, outside of
    // them, and must not cost a draw call.
    EXPECT_EQ(CountDrawCalls(), 1);
    EXPECT_EQ(GetPixel({48, 23}), Color32(kBlockRed));
    EXPECT_EQ(GetPixel({-2, 0}), kBackground); // left of the inner mask
    EXPECT_EQ(GetPixel({52, 0}), kBackground); // right of the outer mask
    EXPECT_EQ(GetPixel({25, 27}), kBackground);

    mask.SetEnabled(false);
    driver.Frames(1);
    EXPECT_EQ(GetPixel({-45, 45}), Color32(kBlockRed));
    EXPECT_EQ(GetPixel({52, 0}), kBackground);
    // The inner rectangle's centre is at x = 50, so this moves the image to x = 0, inside the
    // outer mask.
    hidden.SetAnchoredPosition({-50, 0});
    EXPECT_EQ(CountDrawCalls(), 2);
}

TEST_F(Graphics2D, ShowPartsOfTextures) {
    const std::shared_ptr<const Texture> texture = MakeTexture();
    auto& raw = Add<RawImage>({-100, 0}, {40, 40});
    raw.SetTexture(texture);
    auto& image = Add<Image>({100, 0}, {40, 40});
    // A sprite's rectangle is in texels, here the green one at (1, 0), while `SetUVRect` below
    // takes fractions of the texture.
    image.SetSprite({texture, {1, 0, 1, 1}, {}});
    driver.Frames(1);
    EXPECT_EQ(GetPixel({-110, -10}), Color32(kBlockRed));
    EXPECT_EQ(GetPixel({-90, 10}), Color32(Color::White()));
    EXPECT_EQ(GetPixel({85, 15}), Color32(kBlockGreen));

    raw.SetUVRect({0, 0.5f, 0.5f, 0.5f});
    image.SetOverrideSprite({texture, {0, 1, 1, 1}, {}});
    driver.Frames(1);
    EXPECT_EQ(GetPixel({-90, 10}), Color32(kBlockBlue));
    EXPECT_EQ(GetPixel({85, 15}), Color32(kBlockBlue));

    // The borders of a sliced image keep their size: one pixel of red at the left, and green for the rest.
    image.SetOverrideSprite({});
    // Without the border, the red texel would be stretched over the left half of the image, up to
    // x = 100.
    image.SetSprite({texture, {0, 0, 2, 1}, {1, 0, 0, 0}});
    driver.Frames(1);
    EXPECT_EQ(GetPixel({80, 0}), Color32(kBlockRed));
    EXPECT_EQ(GetPixel({82, 0}), Color32(kBlockGreen));
}

TEST_F(Graphics2D, CastShadows) {
    Block& block = AddBlock({}, {20, 20}, kBlockRed);
    auto& shadow = block.GetObject().AddComponent<Shadow>();
    shadow.SetColor({0, 0, 255, 255});
    shadow.SetOffset({5, -5});
    driver.Frames(1);
    EXPECT_EQ(GetPixel({0, 0}), Color32(kBlockRed));
    // The shadow covers x = -5 to 15 and y = -15 to 5, so it's visible here, beyond the block's
    // corner at (10, -10).
    EXPECT_EQ(GetPixel({13, -13}), Color32(kBlockBlue));
    shadow.SetEnabled(false);
    driver.Frames(1);
    EXPECT_EQ(GetPixel({13, -13}), kBackground);
}

TEST_F(Graphics2D, TextsStaySharpAtFractionalPositions) {
    Text& text = Add<Text>({0, 0}, {100, 40});
    text.SetText("剣");
    driver.Frames(1);
    const std::vector<std::uint8_t> picture = camera.target->Read();
    text.GetRectTransform().SetAnchoredPosition({0.3f, -0.4f});
    driver.Frames(1);
    // Glyphs are placed on whole pixels, so a shift of less than half a pixel leaves the picture
    // unchanged.
    EXPECT_EQ(camera.target->Read(), picture);

    canvas.SetScaleFactor(2);
    driver.Frames(1);
    EXPECT_EQ(text.GetGenerator().GetUsedFontSize(), 2 * text.GetSettings().fontSize);
}

} // namespace
} // namespace engine
