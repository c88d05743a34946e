#include "engine/graphics/ShadowMap.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/SceneRenderers.h"
#include "engine/scene/Transform.h"

#include <cmath>

#include <epoxy/gl.h>

namespace engine {
namespace {

constexpr std::int32_t kShadowMapSize = 1024;
constexpr float kCasterReach = 50; // how far in front of what is seen something may stand that casts a shadow on it

float GetRadius(float shadowDistance) { return shadowDistance * 0.6f; }
float GetPixel(float shadowDistance) { return GetRadius(shadowDistance) * 2 / kShadowMapSize; }

// Around the first part of what the camera sees, in steps of whole pixels, so that edges don't crawl when it moves.
Matrix4x4 GetShadowProjection(const Camera& camera, const Light& light, float distance) {
    const Transform& eye = camera.GetTransform();
    const Matrix4x4 toLight = Inverse(Matrix4x4::TRS({}, light.GetTransform().GetRotation(), Vector3::One()));
    const float radius = GetRadius(distance), pixel = GetPixel(distance);
    Vector3 center = toLight.MultiplyPoint3x4(eye.GetPosition() + eye.GetForward() * (distance * 0.5f));
    center.x = std::floor(center.x / pixel) * pixel;
    center.y = std::floor(center.y / pixel) * pixel;
    return Matrix4x4::Orthographic(center.x - radius, center.x + radius, center.y - radius, center.y + radius,
                                   center.z - radius - kCasterReach, center.z + radius) *
           toLight;
}

} // namespace

ShadowMap::ShadowMap() : _shader(Shader::Find("Shadow")) {}

ShadowMap::~ShadowMap() {
    glDeleteFramebuffers(1, &_framebuffer);
    glDeleteTextures(1, &_texture);
}

std::uint32_t ShadowMap::Draw(const Camera& camera, Painter& painter, FrameValues& frame) {
    const Light* light = Light::GetMain();
    const float distance = Lighting::Get().shadowDistance;
    if (!light || !light->shadows || distance <= 0 || camera.orthographic)
        return 0;
    if (!_texture) {
        glGenTextures(1, &_texture);
        glActiveTexture(GL_TEXTURE15);
        glBindTexture(GL_TEXTURE_2D, _texture);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT24, kShadowMapSize, kShadowMapSize, 0, GL_DEPTH_COMPONENT,
                     GL_UNSIGNED_INT, nullptr);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
        glGenFramebuffers(1, &_framebuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, _texture, 0);
    }
    FrameValues seenByLight = frame;
    seenByLight.viewProjection = GetShadowProjection(camera, *light, distance);
    _queue.Clear();
    const Vector3 way = light->GetTransform().GetForward() * (GetRadius(distance) * 2 + kCasterReach);
    SceneRenderers::CollectShadows(camera, Frustum(seenByLight.viewProjection), way, GetPixel(distance), _queue);
    _queue.Sort();
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    glViewport(0, 0, kShadowMapSize, kShadowMapSize);
    glClear(GL_DEPTH_BUFFER_BIT);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(2, 4);
    painter.Draw(seenByLight, _queue, _shader.get());
    glDisable(GL_POLYGON_OFFSET_FILL);
    frame.shadowMatrix = seenByLight.viewProjection;
    frame.sunDirection.w = 1;
    return _texture;
}

} // namespace engine
