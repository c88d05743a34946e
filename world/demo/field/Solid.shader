---
// In uv stand the lamplight that arrives and what the surface gives off by itself, both for the dark.
vec4 Shade() {
    float dark = 1.0 - smoothstep(0.22, 0.5, dot(_Ambient[1], vec3(0.33)));
    vec3 light = GetLight(normalize(worldNormal)) + vec3(1.0, 0.66, 0.34) * uv.x * dark;
    return vec4(AddFog(color.rgb * mix(light, vec3(1.35, 1.15, 0.85), uv.y * dark)), 1.0);
}
