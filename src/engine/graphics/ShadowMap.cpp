#include "engine/graphics/ShadowMap.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/SceneRenderers.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <utility>

#include <epoxy/gl.h>

namespace engine {
namespace {

constexpr std::int32_t kShadowMapSize = 1024;
constexpr std::int32_t kMargin = 128; // camera movement, in shadow map pixels, after which the cached map is rebuilt
constexpr float kCasterReach = 50;    // maximum distance of shadow casters from the visible area, towards the light

// Returns a hash of shape and transform, which identifies the object.
std::uint64_t GetNumber(const RenderItem& item) {
    std::uint64_t result = item.shape + (std::uint64_t{static_cast<std::uint32_t>(item.firstIndex)} << 32);
    for (const std::uint64_t part : std::bit_cast<std::array<std::uint64_t, 8>>(*item.localToWorld)) {
        result = (result ^ part) * 0x9E3779B97F4A7C15;
        result ^= result >> 32;
    }
    return result;
}

} // namespace

ShadowMap::ShadowMap()
    : _shader(Shader::Find("Shadow")), _map{kShadowMapSize}, _keptMap{kShadowMapSize + 2 * kMargin} {}

ShadowMap::DepthMap::~DepthMap() {
    glDeleteFramebuffers(1, &framebuffer);
    glDeleteTextures(1, &texture);
}

void ShadowMap::DepthMap::Bind() {
    if (!texture) {
        glGenTextures(1, &texture);
        glActiveTexture(GL_TEXTURE15);
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT24, size, size, 0, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT,
                     nullptr);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
        glGenFramebuffers(1, &framebuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, texture, 0);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, size, size);
}

// Returns the area that covers the near part of the camera's view. It is aligned to whole pixels, so that shadow edges
// don't shimmer when the camera moves.
ShadowMap::Area ShadowMap::Area::Find(const Camera& camera, const Light& light, float distance) {
    const Matrix4x4 toSun = Inverse(Matrix4x4::TRS({}, light.GetTransform().GetRotation(), Vector3::One()));
    const float pixel = distance * 1.2f / kShadowMapSize;
    const Transform& eye = camera.GetTransform();
    const Vector3 center = toSun.MultiplyPoint3x4(eye.GetPosition() + eye.GetForward() * (distance * 0.5f)) / pixel;
    const auto round = [](float value) { return static_cast<std::int32_t>(std::floor(value)); };
    return {toSun, pixel, {round(center.x), round(center.y), round(center.z)}};
}

bool ShadowMap::Area::IsNear(const Area& other) const {
    for (std::size_t i = 0; i < center.size(); ++i)
        if (std::abs(center[i] - other.center[i]) > kMargin)
            return false;
    return toSun == other.toSun && pixel == other.pixel;
}

Matrix4x4 ShadowMap::Area::GetProjection(std::int32_t size, std::int32_t depth) const {
    const auto place = [this](std::int32_t pixels) { return static_cast<float>(pixels) * pixel; };
    const auto [x, y, z] = center;
    return Matrix4x4::Orthographic(place(x - size / 2), place(x + size / 2), place(y - size / 2), place(y + size / 2),
                                   place(z - depth / 2) - kCasterReach, place(z + depth / 2)) *
           toSun;
}

// Moves objects that haven't changed since the last frame from the queue to the cached map, unless they are already in
// it.
void ShadowMap::KeepStill(Painter& painter, FrameValues frame) {
    _still.Clear();
    _lastThings.swap(_things);
    _things.clear();
    _lastKept.swap(_kept);
    _kept.clear();
    _queue.MoveTo(_still, [this](const RenderItem& item) {
        if (item.posed || !item.shape)
            return false;
        const std::uint64_t thing = _things.emplace_back(GetNumber(item));
        const bool stands = std::ranges::binary_search(_lastThings, thing);
        if (stands)
            _kept.push_back(thing);
        return stands;
    });
    std::ranges::sort(_things);
    std::ranges::sort(_kept);
    if (!_kept.empty() && _kept == _lastKept)
        return;

    _keptMap.Bind();
    if (_lastKept.empty() || !std::ranges::includes(_kept, _lastKept)) // an object has moved or been removed
        glClear(GL_DEPTH_BUFFER_BIT);
    else
        _still.Remove(
            [this](const RenderItem& item) { return std::ranges::binary_search(_lastKept, GetNumber(item)); });
    _still.Sort();
    const std::int32_t waiting = painter.statistics.waiting;
    frame.viewProjection = _keptArea.GetProjection(_keptMap.size, _keptMap.size);
    painter.Draw(frame, _still, _shader.get());
    if (painter.statistics.waiting != waiting) // some draw calls were skipped, so repeat this in the next frame
        _kept.clear();
}

std::uint32_t ShadowMap::Draw(const Camera& camera, Painter& painter, FrameValues& frame) {
    const Light* light = Light::GetMain();
    const float distance = Lighting::Get().shadowDistance;
    if (!light || !light->shadows || distance <= 0 || camera.orthographic)
        return 0;
    Area area = Area::Find(camera, *light, distance);
    const bool keeps = area.IsNear(_keptArea);
    if (!keeps) {
        _keptArea = area;
        _kept.clear();
    }
    area.center[2] = _keptArea.center[2]; // the cached map must have the same depth range
    frame.shadowMatrix = area.GetProjection(_map.size, _keptMap.size);
    // To limit the work per frame, the cached map is filled in two frames: first with the objects that are needed
    // immediately, then with the rest.
    const bool isWide = keeps && !_kept.empty();
    const Frustum seen(isWide ? _keptArea.GetProjection(_keptMap.size, _keptMap.size) : frame.shadowMatrix);
    const Vector3 way = light->GetTransform().GetForward() * (area.pixel * kShadowMapSize + kCasterReach);
    _queue.Clear();
    SceneRenderers::CollectShadows(camera, seen, way, area.pixel, keeps, _queue);

    FrameValues seenByLight = frame;
    seenByLight.viewProjection = frame.shadowMatrix;
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(2, 4);
    if (keeps) {
        KeepStill(painter, seenByLight);
        _map.Bind();
        const std::int32_t x = area.center[0] - _keptArea.center[0] + kMargin;
        const std::int32_t y = area.center[1] - _keptArea.center[1] + kMargin;
        glBindFramebuffer(GL_READ_FRAMEBUFFER, _keptMap.framebuffer);
        glBlitFramebuffer(x, y, x + _map.size, y + _map.size, 0, 0, _map.size, _map.size, GL_DEPTH_BUFFER_BIT,
                          GL_NEAREST);
    } else {
        _map.Bind();
        glClear(GL_DEPTH_BUFFER_BIT);
    }
    _queue.Sort();
    painter.Draw(seenByLight, _queue, _shader.get());
    glDisable(GL_POLYGON_OFFSET_FILL);
    return _map.texture;
}

} // namespace engine
