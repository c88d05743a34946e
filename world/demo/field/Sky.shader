queue 1000
cull off
depth off
---
float Hash(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }
float Noise(vec2 p) {
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(Hash(i), Hash(i + vec2(1.0, 0.0)), f.x), mix(Hash(i + vec2(0.0, 1.0)), Hash(i + vec2(1.0)), f.x), f.y);
}

// A clear sky that pales towards the horizon, with small clouds that drift along.
vec4 Shade() {
    vec3 way = normalize(worldPosition - _CameraPosition.xyz);
    float up = max(way.y, 0.0);
    vec3 sky = mix(_FogColor.rgb, vec3(0.3, 0.6, 0.9), smoothstep(0.0, 0.5, up));
    vec2 place = way.xz / (up + 0.18) * 1.6 + _Time.x * 0.01;
    float cloud = Noise(place) * 0.5 + Noise(place * 2.1 + 7.0) * 0.28 + Noise(place * 4.3) * 0.15 + Noise(place * 9.0) * 0.07;
    float cover = smoothstep(0.5, 0.68, cloud) * smoothstep(0.02, 0.16, up);
    vec3 white = mix(vec3(0.84, 0.88, 0.96), vec3(1.0, 0.99, 0.96), smoothstep(0.52, 0.8, cloud));
    return vec4(mix(sky, white, cover * 0.9), 1.0);
}
