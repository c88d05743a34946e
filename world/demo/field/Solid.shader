---
// In uv stand the lamplight that arrives and what the surface gives off by itself, both for the dark.
vec4 Shade() {
    vec3 normal = normalize(worldNormal);
    float dark = 1.0 - smoothstep(0.22, 0.5, dot(_Ambient[1], vec3(0.33)));
    // The sky lights the sides away from the sun, too, so that they keep their shape.
    float fill = 0.85 + 0.3 * dot(normal, normalize(vec3(-_SunDirection.x, 0.7, -_SunDirection.z)));
    vec3 light = GetLight(normal) + GetAmbient(normal) * (fill - 1.0) + vec3(1.0, 0.66, 0.34) * uv.x * dark;
    return vec4(AddFog(color.rgb * mix(light, vec3(1.35, 1.15, 0.85), uv.y * dark)), 1.0);
}
