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
constexpr float kCasterReach = 50; // how far in front of what is seen something may stand that casts a shadow on it

float GetRadius(float shadowDistance) { return shadowDistance * 0.6f; }
float GetPixel(float shadowDistance) { return GetRadius(shadowDistance) * 2 / kShadowMapSize; }

// Around the first part of what the camera sees, in steps of whole pixels, so that edges don't crawl when it moves, and
// nothing changes while it hardly does.
Matrix4x4 GetShadowProjection(const Camera& camera, const Light& light, float distance) {
    const Transform& eye = camera.GetTransform();
    const Matrix4x4 toLight = Inverse(Matrix4x4::TRS({}, light.GetTransform().GetRotation(), Vector3::One()));
    const float radius = GetRadius(distance), pixel = GetPixel(distance);
    Vector3 center = toLight.MultiplyPoint3x4(eye.GetPosition() + eye.GetForward() * (distance * 0.5f));
    center.x = std::floor(center.x / pixel) * pixel;
    center.y = std::floor(center.y / pixel) * pixel;
    center.z = std::floor(center.z / pixel) * pixel;
    return Matrix4x4::Orthographic(center.x - radius, center.x + radius, center.y - radius, center.y + radius,
                                   center.z - radius - kCasterReach, center.z + radius) *
           toLight;
}

// Tells things apart by their shapes and places.
std::uint64_t GetNumber(const RenderItem& item) {
    std::uint64_t result = item.shape + (std::uint64_t{static_cast<std::uint32_t>(item.firstIndex)} << 32);
    for (const std::uint64_t part : std::bit_cast<std::array<std::uint64_t, 8>>(*item.localToWorld)) {
        result = (result ^ part) * 0x9E3779B97F4A7C15;
        result ^= result >> 32;
    }
    return result;
}

} // namespace

ShadowMap::ShadowMap() : _shader(Shader::Find("Shadow")) {}

ShadowMap::DepthMap::~DepthMap() {
    glDeleteFramebuffers(1, &framebuffer);
    glDeleteTextures(1, &texture);
}

void ShadowMap::DepthMap::Bind() {
    if (!texture) {
        glGenTextures(1, &texture);
        glActiveTexture(GL_TEXTURE15);
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT24, kShadowMapSize, kShadowMapSize, 0, GL_DEPTH_COMPONENT,
                     GL_UNSIGNED_INT, nullptr);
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
}

// Moves what has stood there since the last frame into _still. The sum of its numbers tells it from other things.
std::uint64_t ShadowMap::PartStill(const Matrix4x4& projection) {
    std::uint64_t sum = 0;
    _still.Clear();
    _newThings.clear();
    if (std::exchange(_projection, projection) != projection) {
        _keptSum = 0;
    } else {
        _queue.MoveTo(_still, [&](const RenderItem& item) {
            if (item.firstBone >= 0 || !item.shape)
                return false;
            const std::uint64_t thing = _newThings.emplace_back(GetNumber(item));
            const bool stands = std::ranges::binary_search(_things, thing);
            sum += stands ? thing : 0;
            return stands;
        });
        std::ranges::sort(_newThings);
    }
    _things.swap(_newThings);
    return sum;
}

std::uint32_t ShadowMap::Draw(const Camera& camera, Painter& painter, FrameValues& frame) {
    const Light* light = Light::GetMain();
    const float distance = Lighting::Get().shadowDistance;
    if (!light || !light->shadows || distance <= 0 || camera.orthographic)
        return 0;
    FrameValues seenByLight = frame;
    seenByLight.viewProjection = GetShadowProjection(camera, *light, distance);
    _queue.Clear();
    const Vector3 way = light->GetTransform().GetForward() * (GetRadius(distance) * 2 + kCasterReach);
    SceneRenderers::CollectShadows(camera, Frustum(seenByLight.viewProjection), way, GetPixel(distance), _queue);
    const std::uint64_t sum = PartStill(seenByLight.viewProjection);
    const bool keeps = std::exchange(_lastSum, sum) == sum && sum;
    if (!keeps)
        _still.MoveTo(_queue, [](const RenderItem&) { return true; });

    const auto draw = [&](RenderQueue& queue) {
        queue.Sort();
        painter.Draw(seenByLight, queue, _shader.get());
    };
    glViewport(0, 0, kShadowMapSize, kShadowMapSize);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(2, 4);
    if (keeps && sum != _keptSum) {
        const std::int32_t waiting = painter.statistics.waiting;
        _keptMap.Bind();
        glClear(GL_DEPTH_BUFFER_BIT);
        draw(_still);
        _keptSum = painter.statistics.waiting == waiting ? sum : 0; // what was left out comes with the next frame
    }
    _map.Bind();
    if (keeps) {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, _keptMap.framebuffer);
        glBlitFramebuffer(0, 0, kShadowMapSize, kShadowMapSize, 0, 0, kShadowMapSize, kShadowMapSize,
                          GL_DEPTH_BUFFER_BIT, GL_NEAREST);
    } else {
        glClear(GL_DEPTH_BUFFER_BIT);
    }
    draw(_queue);
    glDisable(GL_POLYGON_OFFSET_FILL);
    frame.shadowMatrix = seenByLight.viewProjection;
    frame.sunDirection.w = 1;
    return _map.texture;
}

} // namespace engine
