keywords CLEARED
default _Lamp 1 0.66 0.34 0
default _Glow 1.35 1.15 0.85 0
---
uniform vec4 _Lamp, _Glow;
#ifdef CLEARED
// How much what is here hides those who are kept in view: wide before the camera, and as wide as they are at their
// place.
float GetHiding() {
    vec3 way = worldPosition - _CameraPosition.xyz;
    float most = 0.0;
    for (int i = 0; i < int(_CameraPlanes.z); ++i) {
        vec3 line = _KeptInView[i].xyz - _CameraPosition.xyz;
        float part = max(dot(way, line) / max(dot(line, line), 0.01), 0.0);
        if (part >= 1.0)
            continue;
        vec3 off = way - line * part;
        off.y = min(off.y, off.y * 0.3); // with a post goes what it carries
        float aside = length(off) / mix(2.5, _KeptInView[i].w, part);
        most = max(most, (1.0 - smoothstep(0.75, 1.0, aside)) * smoothstep(0.3, 0.8, (1.0 - part) * length(line)));
    }
    return most * smoothstep(0.0, 0.4, worldPosition.y - _CameraPlanes.w);
}
#endif
// In uv stand the lamplight that arrives and what the surface gives off by itself, both for the dark.
vec4 Shade() {
#ifdef CLEARED
    if (color.a > 0.5 && GetHiding() > 0.02 + 0.98 * fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584)))))
        discard;
#endif
    vec3 normal = normalize(worldNormal);
    float dark = max(1.0 - smoothstep(0.3, 0.55, dot(_Ambient[1], vec3(0.33))), _Lamp.a);
    // The sky lights the sides away from the sun, too, so that they keep their shape.
    float fill = 0.85 + 0.3 * dot(normal, normalize(vec3(-_SunDirection.x, 0.7, -_SunDirection.z)));
    vec3 light = GetLight(normal) + GetAmbient(normal) * (fill - 1.0) + _Lamp.rgb * uv.x * dark;
    return vec4(AddFog(color.rgb * mix(light, _Glow.rgb, uv.y * dark)), 1.0);
}
