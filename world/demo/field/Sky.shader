queue 2400
cull off
depth read
default _Zenith 0.3 0.6 0.9 0
default _CloudShade 0.84 0.88 0.96 1
default _CloudLight 1 0.99 0.96 1
default _Glow 0 0 0 0
default _Stars 0
---
// Rendered after all opaque objects, because it is expensive and mostly hidden.
// _Glow: the colour around the sun or the moon, whose size is its alpha. _Stars: the brightness of the stars.
uniform vec4 _Zenith, _CloudShade, _CloudLight, _Glow;
uniform float _Stars;

float Hash(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }
float Noise(vec2 p) {
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(Hash(i), Hash(i + vec2(1.0, 0.0)), f.x), mix(Hash(i + vec2(0.0, 1.0)), Hash(i + vec2(1.0)), f.x), f.y);
}

float GetStars(vec3 way) {
    vec2 place = way.xz / (way.y + 0.6) * 55.0, cell = floor(place);
    float chance = Hash(cell);
    vec2 from = fract(place) - 0.25 - 0.5 * vec2(Hash(cell + 3.1), Hash(cell + 7.7));
    float size = 0.03 + 0.09 * fract(chance * 91.0);
    return step(0.9, chance) * smoothstep(size, 0.0, length(from)) * (0.75 + 0.25 * sin(_Time.x * 2.0 + chance * 400.0));
}

// The sky gets paler towards the horizon, and has small moving clouds.
vec4 Shade() {
    vec3 way = normalize(worldPosition - _CameraPosition.xyz);
    float up = max(way.y, 0.0);
    vec3 sky = mix(_FogColor.rgb, _Zenith.rgb, smoothstep(0.0, 0.5, up));
    float toSun = max(dot(way, _SunDirection.xyz), 0.0);
    sky += _Glow.rgb * (0.45 * pow(toSun, 6.0) + 0.5 * pow(toSun, 60.0));
    if (_Stars > 0.0)
        sky += vec3(0.9, 0.95, 1.0) * GetStars(way) * _Stars * smoothstep(0.03, 0.3, up);
    sky = mix(sky, _CloudLight.rgb * 1.2, step(0.001, _Glow.a) * smoothstep(1.0 - _Glow.a, 1.0 - _Glow.a * 0.9, toSun));
    vec2 place = way.xz / (up + 0.18) * 1.6 + _Time.x * 0.01;
    float cloud = Noise(place) * 0.5 + Noise(place * 2.1 + 7.0) * 0.28 + Noise(place * 4.3) * 0.15 + Noise(place * 9.0) * 0.07;
    float cover = smoothstep(0.5, 0.68, cloud) * smoothstep(0.02, 0.16, up);
    vec3 white = mix(_CloudShade.rgb, _CloudLight.rgb, smoothstep(0.52, 0.8, cloud));
    return vec4(mix(sky, white, cover * 0.9 * _CloudShade.a), 1.0);
}
