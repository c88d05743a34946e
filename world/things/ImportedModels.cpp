/*
 * Photographs imported models with the engine and turns the result into icons. Draw hands the
 * files of a folder to an asset catalog, places the loaded template in the scene that Studio has
 * set up and lets Photograph render it. It then finds the visible pixels and scales them into a
 * Picture. The engine's graphics, scene and lighting are global, so a Studio has to exist before
 * anything is loaded or rendered, and it must outlive the catalog.
 */
#include "world/things/ImportedModels.h"

#include "engine/assets/AssetCatalog.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <vector>

namespace world {
namespace {

constexpr int side = 448; // width and height of the rendered image

// Sets up the engine to render a single image.
struct Studio {
    // Lighting is global, so it is reset first; otherwise settings from earlier use would change
    // the colours of the icons.
    Studio() {
        engine::Graphics::Initialize(side, side);
        engine::SceneTree::Initialize();
        engine::Lighting::Get() = {};
        engine::Lighting::Get().ambient = {0.6f, 0.6f, 0.63f, 1};
        engine::Light& sun = engine::SceneObject::Create("Sun").AddComponent<engine::Light>();
        sun.intensity = 0.6f;
        sun.GetTransform().SetRotation(engine::Quaternion::Euler({40, 150, 0}));
    }
    // Shuts down in the reverse order of the constructor, so the scene's objects go while the
    // graphics still exist.
    ~Studio() {
        engine::SceneTree::Terminate();
        engine::Graphics::Terminate();
    }
};

// Renders the object with transparency, by comparing it on black and on white: opaque pixels have the same colour on
// both.
std::vector<Color> Photograph(engine::SceneObject& object) {
    std::vector<engine::Renderer*> renderers = object.GetComponentsInChildren<engine::Renderer>(false);
    if (renderers.empty())
        return {};
    Vector3 middle;
    float reach = 0;
    for (engine::Renderer* renderer : renderers) {
        if (auto* skinned = dynamic_cast<engine::SkinnedMeshRenderer*>(renderer))
            skinned->updateWhenOffscreen = true;
        middle += renderer->GetBounds().center * (1 / static_cast<float>(renderers.size()));
    }
    // The reach is the radius of a sphere around the middle that holds the bounds of every
    // renderer: the distance to a box's centre plus half its diagonal. A centre 0.5 away with
    // extents of length 1 gives 1.5.
    for (const engine::Renderer* renderer : renderers)
        reach = std::max(reach, Length(renderer->GetBounds().center - middle) + Length(renderer->GetBounds().extents));
    auto& camera = engine::SceneObject::Create("Camera").AddComponent<engine::Camera>();
    camera.orthographic = true;
    camera.orthographicSize = reach;
    camera.nearPlane = 0;
    camera.farPlane = reach * 4;
    // The camera stands at twice the reach and looks back along z, so the object lies between one
    // and three times the reach, well within the far plane at four.
    camera.GetTransform().SetPosition(middle + Vector3{0, 0, reach * 2});
    camera.GetTransform().SetRotation(engine::Quaternion::Euler({0, 180, 0}));
    const auto take = [&](Color background) {
        camera.background = background;
        engine::Graphics::RenderFrame();
        return engine::Graphics::GetScreen()->Read();
    };
    const std::vector<std::uint8_t> dark = take(Color::Black()), bright = take(Color::White());
    std::vector<Color> pixels;
    for (std::size_t i = 0; i < dark.size(); i += 4) {
        // On black a pixel shows colour times cover, on white the same plus the uncovered part, so
        // the difference is the transparency. Green values of 100 and 151 differ by 51, which
        // gives a cover of 0.8 and a green of 100 / 255 / 0.8 = 0.49.
        const float cover = 1 - static_cast<float>(bright[i + 1] - dark[i + 1]) / 255;
        const auto get = [&](std::size_t part) {
            // Dividing by the cover undoes the darkening by the black background. Rounding can
            // push the result above 1, and an empty pixel must not divide by 0.
            return cover > 0 ? std::min(static_cast<float>(dark[i + part]) / 255 / cover, 1.f) : 0;
        };
        pixels.push_back({get(0), get(1), get(2), cover});
    }
    return pixels;
}

} // namespace

bool ImportedModels::Has(std::string_view folder) const {
    // The slash keeps sword_1 from matching the files of sword_10.
    const std::string start = std::string(folder) + '/';
    // The paths are sorted, so if the first one that is not below the prefix does not start with
    // it, none does.
    const auto first = _files.GetAll().lower_bound(start);
    return first != _files.GetAll().end() && first->first.starts_with(start);
}

Picture ImportedModels::Draw(const std::string& folder, engine::Quaternion turn, int size) const {
    // The folder's own files must come first, because the first path is loaded as the main model.
    // Shaders from elsewhere follow, so that its materials can find them. Check with Has
    // beforehand that the folder has files.
    std::vector<std::string> paths;
    for (const auto& [path, bytes] : _files.GetAll())
        if (path.starts_with(folder + '/'))
            paths.push_back(path);
    for (const auto& [path, bytes] : _files.GetAll())
        if (path.ends_with(".shader") && !path.starts_with(folder + '/'))
            paths.push_back(path);
    const Studio studio;
    // The pixels outlive the block below, while the catalog ends with it, before the studio shuts
    // the engine down.
    std::vector<Color> pixels;
    {
        engine::AssetCatalog catalog(
            paths, [&](std::size_t file) { return _files.GetAll().at(paths[file]); }, nullptr);
        if (const auto model = std::dynamic_pointer_cast<engine::Template>(catalog.Load(paths.at(0)))) {
            engine::SceneObject& object = engine::SceneObject::Instantiate(*model);
            object.GetTransform().SetRotation(turn);
            pixels = Photograph(object);
        }
    }
    // The edges start inverted, so without a visible pixel left stays above right and the check
    // below throws. That also covers a first file that is no template. Right and top are
    // exclusive: a single pixel at x 10 gives 10 and 11.
    int left = side, right = 0, bottom = side, top = 0;
    for (int i = 0; i < static_cast<int>(pixels.size()); ++i)
        if (pixels[static_cast<std::size_t>(i)].a > 0) {
            left = std::min(left, i % side);
            right = std::max(right, i % side + 1);
            bottom = std::min(bottom, i / side);
            top = std::max(top, i / side + 1);
        }
    if (left >= right)
        throw std::runtime_error("world/maps/" + paths.at(0) +
                                 " shows nothing, although it is the main model of its folder");
    Picture picture(size, size);
    // The crop is a square around the longer side, so the model keeps its proportions: 100 by 200
    // pixels give a width of 216.
    const float width = 1.08f * static_cast<float>(std::max(right - left, top - bottom)); // with space for the outline
    const Vector2 middle{static_cast<float>(left + right) / 2, static_cast<float>(bottom + top) / 2};
    picture.Paint(
        {0, 0, 1, 1},
        [&](Vector2 at) {
            const Vector2 place = middle + (at - Vector2{0.5f, 0.5f}) * width;
            const int x = static_cast<int>(std::floor(place.x)), y = static_cast<int>(std::floor(place.y));
            // The square can reach beyond the rendered image, where there is nothing to read.
            return x < 0 || y < 0 || x >= side || y >= side ? Color{0, 0, 0, 0}
                                                            : pixels[static_cast<std::size_t>(y * side + x)];
        },
        4);
    picture.AddEdge(static_cast<float>(size) / 50);
    return picture;
}

} // namespace world
