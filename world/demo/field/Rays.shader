queue 2950
blend add
depth read
cull off
---
// A sunbeam with soft edges and ends, which is nearly invisible at night.
vec4 Shade() {
    float side = sin(uv.x * 3.14159), dust = 0.75 + 0.25 * sin(_Time.x * 0.4 + worldPosition.x * 1.3 + worldPosition.z);
    float near = smoothstep(1.0, 5.0, distance(worldPosition, _CameraPosition.xyz));
    float strength = side * side * smoothstep(0.0, 0.35, uv.y) * smoothstep(1.0, 0.6, uv.y) * dust * near;
    return vec4(_SunColor.rgb * strength * 0.2, 1.0);
}
