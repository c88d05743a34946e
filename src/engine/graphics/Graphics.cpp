/*
 * Renders each frame: RenderFrame sorts the enabled cameras by depth, and State::Draw fills the
 * queue for each one and draws it, either directly or through its passes. The result collects in
 * the screen texture, which Show copies to the window and SavePicture writes to a file. All of
 * this shares one State, which lives from Initialize to Terminate; apart from IsRunning, the
 * functions rely on it. Temporary textures come from a pool that recognises free entries by their
 * reference count.
 */
#include "engine/graphics/Graphics.h"

#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Geometry.h"
#include "engine/graphics/GlContext.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/MultisampleTarget.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/SceneRenderers.h"
#include "engine/graphics/ShadowMap.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <vector>

#include <SDL.h>
#include <epoxy/gl.h>
#include <png.h>

namespace engine {
namespace {

const std::int32_t kBlitTextureId = GetPropertyId("_MainTex");

struct PixelRect {
    std::int32_t x, y, width, height;
};

// Turns the normalised viewport into pixels of the picture: x 0.5 and width 0.5 on a picture 800
// wide give x 400 and width 400. The size is at least 1, so that temporary textures and the GL
// viewport never become empty.
PixelRect GetViewportPixels(const Camera& camera, const Texture& picture) {
    return {static_cast<std::int32_t>(std::lround(camera.viewport.x * static_cast<float>(picture.GetWidth()))),
            static_cast<std::int32_t>(std::lround(camera.viewport.y * static_cast<float>(picture.GetHeight()))),
            std::max(camera.GetPixelWidth(), 1), std::max(camera.GetPixelHeight(), 1)};
}

void ClearPicture(const Camera& camera, const PixelRect& area) {
    if (camera.clear == CameraClear::Nothing)
        return;
    // glClear ignores the viewport and obeys only the scissor rectangle. Without it, a camera with
    // a small viewport would wipe what other cameras have drawn around it.
    glEnable(GL_SCISSOR_TEST);
    glScissor(area.x, area.y, area.width, area.height);
    glClearColor(camera.background.r, camera.background.g, camera.background.b, camera.background.a);
    // Skybox clears the colours too, just like Color; Depth keeps them, so the camera draws over
    // the earlier image.
    glClear(camera.clear == CameraClear::Depth ? GL_DEPTH_BUFFER_BIT : GL_DEPTH_BUFFER_BIT | GL_COLOR_BUFFER_BIT);
    glDisable(GL_SCISSOR_TEST);
}

// Copies colours only, not depth. Leaves both framebuffers bound, so callers must bind their own
// before they draw.
void CopyPixels(const RenderTexture& from, const PixelRect& source, const RenderTexture& to, const PixelRect& target) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.GetFramebuffer());
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to.GetFramebuffer());
    glBlitFramebuffer(source.x, source.y, source.x + source.width, source.y + source.height, target.x, target.y,
                      target.x + target.width, target.y + target.height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

// Gathers the values that are the same for everything a camera draws. Several vectors carry an
// unrelated number in a spare component, such as clearedWidth in the w of the camera position.
FrameValues GetFrameValues(const Camera& camera) {
    const Lighting& lighting = Lighting::Get();
    FrameValues frame;
    frame.viewProjection = camera.GetProjection() * camera.GetWorldToCamera();
    const Vector3 eye = camera.GetTransform().GetPosition();
    frame.cameraPosition = {eye.x, eye.y, eye.z, camera.clearedWidth};
    // Positions beyond the capacity of the frame's array are dropped. The number actually copied
    // goes into cameraPlanes.z.
    const std::size_t kept = std::min(camera.keptInView.size(), frame.keptInView.size());
    std::copy_n(camera.keptInView.begin(), kept, frame.keptInView.begin());
    frame.cameraPlanes = {camera.nearPlane, camera.farPlane, static_cast<float>(kept), camera.clearedAbove};
    if (const Light* light = Light::GetMain()) {
        // The sun direction points from the scene to the light, hence the minus. Without a main
        // light, both sun values keep their defaults.
        const Vector3 towards = -light->GetTransform().GetForward();
        frame.sunDirection = {towards.x, towards.y, towards.z, 0};
        frame.sunColor = Vector4{light->color.r, light->color.g, light->color.b, 0} * light->intensity;
    }
    // The alpha of the fog colour is a switch: 1 with fog, 0 if the scene has none or this camera
    // doesn't see it.
    frame.fogColor = {lighting.fogColor.r, lighting.fogColor.g, lighting.fogColor.b,
                      lighting.fog && camera.seesFog ? 1.f : 0.f};
    // Stores the inverse of the fog's length: fog from 20 to 70 gives 20 and 1 / 50 = 0.02. The
    // minimum avoids a division by zero when start and end coincide.
    frame.fogRange = {lighting.fogStart, 1 / std::max(lighting.fogEnd - lighting.fogStart, 0.001f), 0, 0};
    frame.time = {Time::Get(), 0, 0, 0};
    return frame;
}

} // namespace

struct Graphics::State {
    struct Pooled {
        std::shared_ptr<RenderTexture> texture;
        std::int32_t idleFrames = 0;
    };

    // Declared first and therefore destroyed last, so the context outlives the members that hold
    // graphics resources.
    std::optional<GlContext> context; // unless the window has created one
    std::vector<RenderSource*> sources;
    std::vector<Pooled> pool;
    std::vector<Camera*> cameras; // of this frame, in rendering order
    std::shared_ptr<RenderTexture> screen;
    std::optional<Painter> painter;
    std::optional<ShadowMap> shadowMap;
    std::optional<MultisampleTarget> multisample; // for anti-aliasing
    std::int32_t samples = 0;
    bool screenSeen = true, minimised = false;
    std::optional<Geometry> quad; // covers the whole target
    std::optional<Material> copy;
    RenderQueue queue, quadQueue;
    PropertyBlock quadOverrides;
    FrameStatistics statistics;

    void Draw(Camera& camera);
    void DrawScene(const Camera& camera, const RenderTexture& picture, const PixelRect& area);
    void DrawWithPasses(const Camera& camera, const std::shared_ptr<RenderTexture>& picture, const PixelRect& area);
};
std::unique_ptr<Graphics::State> Graphics::_state;

void Graphics::Initialize(std::int32_t width, std::int32_t height) {
    _state = std::make_unique<State>();
    Lighting::Get() = {};
    // A context must be current before the painter, the shadow map and the other members below
    // create their resources.
    if (!SDL_GL_GetCurrentContext()) // the window may have created a context
        _state->context.emplace();
    _state->painter.emplace();
    _state->shadowMap.emplace();
    _state->copy.emplace("Copy");
    _state->quad.emplace();
    // The corners span -1 to 1, the full range of clip coordinates, with UVs from 0 to 1. Blit
    // relies on the six indices.
    const DrawVertex corners[] = {{{-1, -1, 0}, {}, {0, 0}, {}},
                                  {{-1, 1, 0}, {}, {0, 1}, {}},
                                  {{1, 1, 0}, {}, {1, 1}, {}},
                                  {{1, -1, 0}, {}, {1, 0}, {}}};
    const std::uint32_t indices[] = {0, 1, 2, 0, 2, 3};
    _state->quad->Set(corners, indices);
    Resize(width, height);
}

void Graphics::Terminate() {
    Shader::ForgetAll();
    // Free the remaining graphics resources while IsRunning() is still true.
    _state->pool.clear();
    _state->screen.reset();
    _state->quadOverrides.Clear();
    _state->painter.reset();
    _state->shadowMap.reset();
    _state->multisample.reset();
    _state->quad.reset();
    _state->copy.reset();
    // A unique_ptr becomes null before it destroys its object, so IsRunning() is already false in
    // here, and a Geometry still alive would skip deleting its buffers.
    _state.reset();
}
bool Graphics::IsRunning() { return _state != nullptr; }

void Graphics::AddSource(RenderSource& source) { _state->sources.push_back(&source); }
void Graphics::RemoveSource(RenderSource& source) { std::erase(_state->sources, &source); }
void Graphics::SetScreenSeen(bool seen) { _state->screenSeen = seen; }
void Graphics::SetMinimised(bool minimised) { _state->minimised = minimised; }
bool Graphics::IsScreenSeen() { return _state->screenSeen; }
const FrameStatistics& Graphics::GetStatistics() { return _state->statistics; }
const std::shared_ptr<RenderTexture>& Graphics::GetScreen() { return _state->screen; }

// Replaces the screen only if the size changes. Anyone still holding the old pointer keeps the old
// texture, so fetch GetScreen() anew after a resize.
void Graphics::Resize(std::int32_t width, std::int32_t height) {
    width = std::max(width, 1);
    height = std::max(height, 1);
    if (!_state->screen || _state->screen->GetWidth() != width || _state->screen->GetHeight() != height)
        _state->screen = std::make_shared<RenderTexture>(width, height);
}

void Graphics::SetAntiAliasing(std::int32_t samples) {
    // DrawScene creates the multisample target when a camera first needs it, and replaces it if
    // the sample count no longer fits.
    _state->samples = samples;
    if (samples <= 0)
        _state->multisample.reset();
    else
        _state->screen->isWindow = false; // the window can't be used directly for anti-aliasing
}

// Returns a pooled texture of exactly this size and kind, or adds one. The caller must hold the
// pointer for as long as it uses the texture, and release it to make it available again. The
// contents are left over from earlier use, so draw or clear before reading.
std::shared_ptr<RenderTexture> Graphics::GetTemporary(std::int32_t width, std::int32_t height, bool depth) {
    width = std::max(width, 1);
    height = std::max(height, 1);
    for (State::Pooled& pooled : _state->pool) {
        const RenderTexture& texture = *pooled.texture;
        // A count of 1 means that only the pool itself still refers to the texture.
        if (pooled.texture.use_count() == 1 && texture.GetWidth() == width && texture.GetHeight() == height &&
            (texture.GetDepthHandle() != 0) == depth) {
            pooled.idleFrames = 0;
            return pooled.texture;
        }
    }
    return _state->pool.emplace_back(State::Pooled{std::make_shared<RenderTexture>(width, height, depth)}).texture;
}

// Draws the source over the whole target with a material, by default a plain copy. A null target
// means the screen.
void Graphics::Blit(const std::shared_ptr<const Texture>& source, const std::shared_ptr<RenderTexture>& target,
                    const Material* material, std::int32_t pass) {
    const std::shared_ptr<RenderTexture>& to = target ? target : _state->screen;
    std::shared_ptr<const Texture> from = source;
    if (from == to) { // a texture can't be read while rendering to it
        const std::shared_ptr<RenderTexture> copy = GetTemporary(to->GetWidth(), to->GetHeight());
        const PixelRect all{0, 0, to->GetWidth(), to->GetHeight()};
        CopyPixels(*to, all, *copy, all);
        from = copy;
    }
    // Static, because the queued item refers to the matrix by pointer.
    static const Matrix4x4 identity;
    RenderItem item;
    item.vertexArray = _state->quad->GetHandle();
    item.indexCount = 6;
    item.localToWorld = &identity;
    item.material = material ? material : &*_state->copy;
    _state->quadOverrides.SetTexture(kBlitTextureId, from);
    item.overrides = &_state->quadOverrides;
    _state->quadQueue.Clear();
    _state->quadQueue.Add(item);
    _state->quadQueue.Sort();
    glBindFramebuffer(GL_FRAMEBUFFER, to->GetFramebuffer());
    glViewport(0, 0, to->GetWidth(), to->GetHeight());
    _state->painter->Draw({}, _state->quadQueue, nullptr, pass);
    // Leaves no source in the overrides after the draw, since a reference held there would keep a
    // pooled texture from being reused.
    _state->quadOverrides.SetTexture(kBlitTextureId, nullptr);
}

void Graphics::DrawOver(const Texture& picture, const Rect& area) {
    // The picture is a plain texture without a framebuffer of its own, so a temporary one makes it
    // readable for the blit.
    std::uint32_t framebuffer = 0;
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture.GetHandle(), 0);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, _state->screen->GetFramebuffer());
    const auto pixel = [](float value) { return static_cast<GLint>(std::lround(value)); };
    const GLint left = pixel(area.x), bottom = pixel(area.y);
    // Rounds the edges rather than the size, so adjoining areas meet without a gap: x 10.4 and
    // width 20.3 give 10 to 31.
    const GLint right = pixel(area.x + area.width), top = pixel(area.y + area.height);
    const bool same = right - left == picture.GetWidth() && top - bottom == picture.GetHeight();
    // A blit doesn't blend: the picture replaces the pixels beneath it, whatever its alpha.
    glBlitFramebuffer(0, 0, picture.GetWidth(), picture.GetHeight(), left, bottom, right, top, GL_COLOR_BUFFER_BIT,
                      same ? GL_NEAREST : GL_LINEAR);
    glDeleteFramebuffers(1, &framebuffer);
}

void Graphics::RenderFrame() {
    State& state = *_state;
    state.painter->BeginFrame();
    // Frees textures that have gone unused for more than 60 frames. The counter advances only
    // while nobody else holds the texture, and GetTemporary sets it back to 0.
    std::erase_if(state.pool,
                  [](State::Pooled& pooled) { return pooled.texture.use_count() == 1 && ++pooled.idleFrames > 60; });
    SceneRenderers::BeginFrame();
    // Sorts a copy, so the list of enabled cameras keeps its order. Cameras of equal depth render
    // in the order in which they were enabled.
    state.cameras = Camera::GetEnabled();
    // Insertion sort is stable and needs no memory.
    for (std::size_t i = 1; i < state.cameras.size(); ++i)
        for (std::size_t k = i; k > 0 && state.cameras[k]->depth < state.cameras[k - 1]->depth; --k)
            std::swap(state.cameras[k], state.cameras[k - 1]);
    for (Camera* camera : state.cameras)
        state.Draw(*camera);
    state.statistics = state.painter->statistics;
}

// Renders one camera. Queue and view are shared by all cameras, so they are set up anew each time.
void Graphics::State::Draw(Camera& camera) {
    const std::shared_ptr<RenderTexture> picture = camera.target ? camera.target : screen;
    const PixelRect area = GetViewportPixels(camera, *picture);
    // Cameras with their own target render even while the screen is hidden, since their texture
    // may be used elsewhere.
    const bool isSeen = camera.target || (screenSeen && !minimised);
    queue.Clear();
    queue.view = camera.GetTransform().GetRotation();
    // Runs for unseen cameras as well, but with a null queue, so nothing is gathered for drawing.
    SceneRenderers::Collect(camera, isSeen ? &queue : nullptr);
    if (!isSeen)
        return;
    for (RenderSource* source : sources)
        source->Collect(camera, queue);
    queue.Sort();
    if (camera.passes.empty())
        DrawScene(camera, *picture, area);
    else
        DrawWithPasses(camera, picture, area);
}

void Graphics::State::DrawScene(const Camera& camera, const RenderTexture& picture, const PixelRect& area) {
    FrameValues frame = GetFrameValues(camera);
    painter->mayWait = true;
    // Comes before the framebuffer and viewport are set, so that whatever the shadow map binds
    // can't affect the main draw.
    painter->shadowMap = shadowMap->Draw(camera, *painter, frame);
    // Cameras that don't clear the colours must render directly to the previous image.
    const bool smooth = samples > 0 && !camera.orthographic && picture.GetDepthHandle() != 0 &&
                        (camera.clear == CameraClear::Skybox || camera.clear == CameraClear::Color);
    // One multisample target is shared by all cameras and kept between frames while it fits, so
    // alternating between unlike pictures recreates it each time.
    if (smooth && (!multisample || !multisample->Fits(picture, samples)))
        multisample.emplace(picture, samples);
    glBindFramebuffer(GL_FRAMEBUFFER, smooth ? multisample->GetFramebuffer() : picture.GetFramebuffer());
    glViewport(area.x, area.y, area.width, area.height);
    ClearPicture(camera, area);
    painter->Draw(frame, queue);
    // Blit uses the same painter, so the settings for scenes are taken back before any pass can
    // run.
    painter->shadowMap = 0;
    painter->mayWait = false;
    // Resolves only the camera's own area and leaves the rest of the picture as it was.
    if (smooth)
        multisample->Resolve(picture, area.x, area.y, area.width, area.height);
}

// Renders the scene to a temporary texture, applies all passes, and puts the result into the viewport.
void Graphics::State::DrawWithPasses(const Camera& camera, const std::shared_ptr<RenderTexture>& picture,
                                     const PixelRect& area) {
    // The temporary textures are only as large as the viewport, so the area starts at 0, 0 in
    // them.
    const PixelRect all{0, 0, area.width, area.height};
    std::shared_ptr<RenderTexture> source = Graphics::GetTemporary(area.width, area.height, true);
    const std::shared_ptr<RenderTexture> scene = source; // its depth is needed until the last pass
    // These cameras draw over the existing colours, which must therefore be in the temporary
    // texture first.
    if (camera.clear == CameraClear::Depth || camera.clear == CameraClear::Nothing)
        CopyPixels(*picture, area, *source, all);
    DrawScene(camera, *source, all);
    // Makes the scene's depth available to the passes, whose own targets are different textures.
    painter->cameraDepth = scene->GetDepthHandle();
    const bool whole = area.width == picture->GetWidth() && area.height == picture->GetHeight();
    const std::size_t count = camera.passes.size();
    // Each pass reads what the previous one wrote, and the last writes straight to the picture if
    // the sizes match. Four passes that keep no textures need just two temporaries besides the
    // scene: scene to A, A to B, B to A, A to picture. A is free again for the third pass because
    // `source` has moved on to B.
    for (std::size_t i = 0; i < count; ++i) {
        const std::shared_ptr<RenderTexture> target =
            i + 1 == count && whole ? picture : Graphics::GetTemporary(area.width, area.height);
        camera.passes[i]->Render(source, target);
        source = target;
    }
    painter->cameraDepth = 0;
    if (!whole)
        CopyPixels(*source, all, *picture, area);
}

// Copies the screen texture to the window, which is framebuffer 0, scaling smoothly if the sizes
// differ.
void Graphics::Show(std::int32_t width, std::int32_t height, bool keeps) {
    RenderTexture& screen = *_state->screen;
    if (screen.isWindow)
        return;
    const bool same = width == screen.GetWidth() && height == screen.GetHeight();
    glBindFramebuffer(GL_READ_FRAMEBUFFER, screen.GetFramebuffer());
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, screen.GetWidth(), screen.GetHeight(), 0, 0, width, height, GL_COLOR_BUFFER_BIT,
                      same ? GL_NEAREST : GL_LINEAR);
    // Once the window can stand in for the screen texture, later calls return early without a
    // copy. That needs equal sizes and no anti-aliasing.
    screen.isWindow = keeps && same && _state->samples <= 0;
}

bool Graphics::SavePicture(const std::string& path) {
    if (!_state->screenSeen) { // the last frame wasn't rendered
        _state->screenSeen = true;
        RenderFrame();
        _state->screenSeen = false;
    }
    std::vector<std::uint8_t> pixels = _state->screen->Read();
    // Packs four bytes per pixel into three within the same vector. Going forwards is essential:
    // pixel 2 moves from bytes 8-10 to 6-8, and a write never reaches a pixel that is still to be
    // read.
    for (std::size_t i = 0; i < pixels.size() / 4; ++i) // drop the alpha channel
        std::copy_n(&pixels[i * 4], 3, &pixels[i * 3]);
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<std::uint32_t>(_state->screen->GetWidth());
    image.height = static_cast<std::uint32_t>(_state->screen->GetHeight());
    image.format = PNG_FORMAT_RGB;
    // OpenGL stores the bottom row first, PNG the top row. The negative row stride makes libpng
    // flip the picture: a width of 100 gives -300. Returns false if the file can't be written.
    return png_image_write_to_file(&image, path.c_str(), 0, pixels.data(), -static_cast<png_int_32>(image.width * 3),
                                   nullptr) != 0;
}

} // namespace engine
