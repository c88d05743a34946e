keywords CLEARED
default _Lamp 1 0.66 0.34 0
default _Glow 1.35 1.15 0.85 0
---
uniform vec4 _Lamp, _Glow;
// In uv stand the lamplight that arrives and what the surface gives off by itself, both for the dark.
vec4 Shade() {
#ifdef CLEARED
    // Grains that grow fewer towards the camera.
    float grain = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584))));
    if (worldPosition.y > _CameraPlanes.w && distance(worldPosition, _CameraPosition.xyz) < _CameraPlanes.z - grain * 1.5)
        discard;
#endif
    vec3 normal = normalize(worldNormal);
    float dark = max(1.0 - smoothstep(0.3, 0.55, dot(_Ambient[1], vec3(0.33))), _Lamp.a);
    // The sky lights the sides away from the sun, too, so that they keep their shape.
    float fill = 0.85 + 0.3 * dot(normal, normalize(vec3(-_SunDirection.x, 0.7, -_SunDirection.z)));
    vec3 light = GetLight(normal) + GetAmbient(normal) * (fill - 1.0) + _Lamp.rgb * uv.x * dark;
    return vec4(AddFog(color.rgb * mix(light, _Glow.rgb, uv.y * dark)), 1.0);
}
