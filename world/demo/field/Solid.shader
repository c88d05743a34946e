keywords CLEARED
default _Lamp 1 0.66 0.34 0
default _Glow 1.35 1.15 0.85 0
default _Outside 0
default _Indoors 0
---
uniform vec4 _Lamp, _Glow;
uniform float _Outside; // 1 for objects outside a window, which are lit by the time of day instead of the room's lamps
uniform float _Indoors; // 1 for objects in a room, which the sun doesn't reach where its shadows end
#ifdef CLEARED
// Returns how much this point hides characters who are kept in view. The hidden area is a cone from the camera, which
// narrows to the character's width. Separate objects are faded out as a whole: uv1 is their position, and the alpha of
// their colour is a quarter of their width.
float GetHiding() {
    bool isWhole = uv1 != vec2(0.0);
    float size = isWhole ? color.a * 4.0 : 0.0;
    vec3 way = (isWhole ? vec3(uv1.x, worldPosition.y, uv1.y) : worldPosition) - _CameraPosition.xyz;
    float most = 0.0;
    for (int i = 0; i < int(_CameraPlanes.z); ++i) {
        vec3 line = _KeptInView[i].xyz - _CameraPosition.xyz;
        float part = max(dot(way, line) / max(dot(line, line), 0.01), 0.0);
        float ahead = (1.0 - part) * length(line) + size * 0.7;
        part = min(part, 1.0);
        vec3 off = way - line * part;
        off.y = min(off.y, off.y * 0.3); // also fades out objects above a wall
        float wide = mix(_CameraPosition.w, _KeptInView[i].w, part);
        float aside = isWhole ? length(off.xz) / (wide * 0.5 + size) : length(off) / wide;
        most = max(most, (1.0 - smoothstep(0.75, 1.0, aside)) * smoothstep(0.3, 0.8, ahead));
    }
    return isWhole ? most : most * smoothstep(0.0, 0.4, worldPosition.y - _CameraPlanes.w);
}
#endif
// uv.x is the lamplight that the surface receives in the dark, uv.y its own emission. Above 1, the surface is the glass
// of a lamp, which is grey by day. Below 0, it selects a pattern of the texture: leaves (red) for -1, plaster (green) for
// -2, bark (blue) for -3. Patterns fade with the distance, where they would flicker.
vec4 Shade() {
#ifdef CLEARED
    if (color.a > 0.0 && GetHiding() > 0.02 + 0.98 * fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584)))))
        discard;
#endif
    vec3 normal = normalize(worldNormal);
    float dark = max(1.0 - smoothstep(0.3, 0.55, dot(_Ambient[1], vec3(0.33))), _Lamp.a);
    // The sky also lights surfaces that face away from the sun, so that their shape stays visible.
    float fill = 0.85 + 0.3 * dot(normal, normalize(vec3(-_SunDirection.x, 0.7, -_SunDirection.z)));
    float sun = GetSunlight() * (1.0 - _Indoors * smoothstep(6.0, 10.0, distance(worldPosition, _CameraPosition.xyz)));
    vec3 light = GetAmbient(normal) * fill + _SunColor.rgb * (max(dot(normal, _SunDirection.xyz), 0.0) * sun) +
                 _Lamp.rgb * uv.x * dark;
    light *= mix(vec3(1.0), sqrt(_FogColor.rgb / vec3(0.72, 0.85, 0.93)), _Outside);
    vec3 paint = mix(color.rgb, vec3(0.5, 0.57, 0.6), max(uv.y - 1.0, 0.0) * (1.0 - dark));
    if (uv.y < 0.0) {
        vec3 facing = abs(normal);
        vec2 place = facing.y > 0.7 ? worldPosition.xz : facing.x > facing.z * 1.05 ? worldPosition.zy : worldPosition.xy;
        vec3 patterns = texture(_MainTex, place * 0.45).rgb;
        float detail = uv.y > -1.5 ? patterns.r : uv.y > -2.5 ? patterns.g : patterns.b;
        paint *= 1.0 + (detail * 2.0 - 1.0) * clamp(1.25 - 0.03 * distance(worldPosition, _CameraPosition.xyz), 0.2, 1.0);
    }
    return vec4(AddFog(paint * mix(light, _Glow.rgb, clamp(uv.y, 0.0, 1.0) * dark)), 1.0);
}
