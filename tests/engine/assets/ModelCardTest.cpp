/*
 * Renders the cells of kCells side by side in one frame and compares the middle of each quarter
 * with the expected colour. The fixture sets up a camera that shows exactly the grid of cells and
 * one sun that shines along the view. The test imports and places the models, renders once, reads
 * the screen back and then checks the pixels, so one wrong cell doesn't hide the others.
 */
#include "engine/app/Time.h"
#include "engine/assets/AssetFixture.h"
#include "engine/assets/ModelCard.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

#include <cstdlib>

namespace engine {
namespace {

constexpr int kColumns = 6, kRows = 4, kPixels = 24; // `kPixels`: size of a cell
// The loops below use the same numbers for kCells and the grid, so a new cell needs a free place
// or another row.
static_assert(std::size(kCells) == kColumns * kRows);

class ModelCard : public testing::Test {
protected:
    ModelCard() {
        Time::Reset(false); // so that new shaders are compiled immediately
        Graphics::Initialize(kColumns * kPixels, kRows * kPixels);
        SceneTree::Initialize();
        Lighting::Get() = {};
        Lighting::Get().ambient = Color::Black();
        Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
        camera.orthographic = true;
        camera.orthographicSize = kRows;
        camera.background = Color::Black();
        // A cell is 2 units wide and high, and its neighbours lie towards negative x and y. With 6
        // columns and 4 rows, the centres span 0 to -10 and 0 to -6, so the middle is (-5, -3).
        // The orthographic size of 4 is half of the height of 8.
        camera.GetTransform().SetPosition({1 - kColumns, 1 - kRows, 10});
        camera.GetTransform().SetRotation(Quaternion::Euler({0, 180, 0}));
        SceneObject::Create("Sun").AddComponent<Light>().GetTransform().SetRotation(Quaternion::Euler({0, 180, 0}));
    }
    ~ModelCard() override {
        Lighting::Get() = {};
        SceneTree::Terminate();
        Graphics::Terminate();
    }

    KnownAssets known;
};

Color32 GetCardColor(char letter) {
    switch (letter) {
        case 'R':
            return {255, 0, 0, 255};
        case 'G':
            return {0, 255, 0, 255};
        case 'B':
            return {0, 0, 255, 255};
        case 'H':
            // Half of the linear light is about 188 when encoded as sRGB, not 128.
            return {188, 188, 188, 255};
        case 'S':
            // 255 times the cosine of 45 degrees is 180.3.
            return {180, 180, 180, 255};
        case 'W':
            return {255, 255, 255, 255};
        default:
            return {0, 0, 0, 255};
    }
}

TEST_F(ModelCard, RendersGltfFeaturesAsSpecified) {
    for (int i = 0; i < kColumns * kRows; ++i) {
        // Import has already reported a failure if it returns null; the other cells are still
        // rendered.
        const auto model = std::dynamic_pointer_cast<Template>(known.Import("cell.glb", MakeCellFile(kCells[i])));
        if (!model)
            continue;
        SceneObject& cell = SceneObject::Instantiate(*model);
        cell.GetTransform().SetPosition(
            {static_cast<float>(i % kColumns) * -2, static_cast<float>(i / kColumns) * -2, 0});
        for (Renderer* renderer : cell.GetComponentsInChildren<Renderer>())
            renderer->instanced = kCells[i].instanced;
    }
    Graphics::RenderFrame();
    if (const char* folder = std::getenv("BRIGHTMERE_PICTURES"))
        Graphics::SavePicture(std::string(folder) + "/model_card.png");
    const std::vector<std::uint8_t> picture = Graphics::GetScreen()->Read();
    for (int i = 0; i < kColumns * kRows; ++i)
        for (int quarter = 0; quarter < 4; ++quarter) {
            // Samples the centre of a quarter, away from edges. Rows of the picture count from the
            // bottom: for cell 7, quarter 3, x is 24 + 6 + 12 = 42 and y is 2 * 24 + 6 + 0 = 54.
            const int x = (i % kColumns) * kPixels + kPixels / 4 + quarter % 2 * kPixels / 2;
            const int y = (kRows - 1 - i / kColumns) * kPixels + kPixels / 4 + (1 - quarter / 2) * kPixels / 2;
            const std::uint8_t* pixel = &picture[static_cast<std::size_t>((y * kColumns * kPixels + x) * 4)];
            const Color32 expected = GetCardColor(kCells[i].seen[quarter]);
            // Allows a difference of 2 in each channel for rounding.
            const bool same = std::abs(pixel[0] - expected.r) < 3 && std::abs(pixel[1] - expected.g) < 3 &&
                              std::abs(pixel[2] - expected.b) < 3;
            EXPECT_TRUE(same) << kCells[i].rule << ", quarter " << quarter << ": " << int{pixel[0]} << ' '
                              << int{pixel[1]} << ' ' << int{pixel[2]} << ", not " << kCells[i].seen[quarter];
        }
}

} // namespace
} // namespace engine
