queue 2900
blend alpha
depth read
cull off
default _Glitter 0
---
uniform float _Glitter; // the brightness of the path of light below a low sun or the moon
// Small crossing waves that reflect the sky. The colour's alpha is the depth of the water.
vec4 Shade() {
    vec2 place = worldPosition.xz;
    vec2 waves = texture(_MainTex, place * 0.11 + _Time.x * vec2(0.011, 0.017)).rg +
                 texture(_MainTex, place.yx * 0.17 - _Time.x * vec2(0.019, 0.008)).rg - 1.0;
    vec3 view = normalize(_CameraPosition.xyz - worldPosition);
    float near = clamp(1.0 - distance(_CameraPosition.xyz, worldPosition) * 0.008, 0.25, 1.0);
    vec3 normal = normalize(vec3(waves.x * 0.5 * near, 1.0, waves.y * 0.5 * near));
    float flat2 = 1.0 - max(dot(normal, view), 0.0);
    flat2 *= flat2;
    float mirror = 0.08 + 0.92 * flat2 * flat2;
    vec3 light = GetLight(vec3(0.0, 1.0, 0.0));
    vec3 water = mix(color.rgb * light, _FogColor.rgb * 1.05, mirror * 0.8);
    // The reflection of the sun or the moon.
    float toSun = max(dot(reflect(-view, normal), _SunDirection.xyz), 0.0);
    toSun *= toSun;
    toSun *= toSun;
    toSun *= toSun;             // to the power of 8
    float wide = toSun * toSun * toSun, sharp = wide * wide * wide; // 24 and 72
    water += _SunColor.rgb * (sharp * sharp * sharp * 1.6 + wide * 0.22);
    if (_Glitter > 0.0) {
        // Waves that lean towards the light reflect it far beyond its mirror image, up to the horizon.
        vec2 sun = _SunDirection.xz;
        float ahead = max(-dot(view.xz, sun) * inversesqrt(dot(view.xz, view.xz) * dot(sun, sun)), 0.0); // cosine
        float path = clamp((ahead - 0.955) * 22.0, 0.0, 1.0);
        water += _SunColor.rgb * (_Glitter * path * path * (0.16 + clamp(waves.x * 4.0 + waves.y * 2.0 - 0.2, 0.0, 1.0)));
    }
    float deep = color.a;
    float foam = smoothstep(0.42, 0.6, texture(_MainTex, place * 0.3 + _Time.x * 0.02).b +
                                           0.5 * sin(deep * 26.0 - _Time.x * 1.1)) * (1.0 - smoothstep(0.05, 0.3, deep));
    water = mix(water, light * 0.95, foam * 0.55);
    return vec4(AddFog(water), smoothstep(0.0, 0.35, deep) * 0.92 + foam * 0.2);
}
