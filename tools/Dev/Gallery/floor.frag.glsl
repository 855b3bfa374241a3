in vec3 at;

out vec4 colour;

vec2 stray(vec2 cell)
{
    vec2 p = vec2(dot(cell, vec2(127.1, 311.7)), dot(cell, vec2(269.5, 183.3)));
    return fract(sin(p) * 43758.5453);
}

void main()
{
    // Stones are the cells around strayed points; joints run where two are equally near.
    vec2 stone = at.xz / 1.3, cell = floor(stone), own = vec2(0.0);
    float nearest = 9.0, next = 9.0;
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
        {
            vec2 other = cell + vec2(x, y);
            float far = distance(stone, other + 0.15 + 0.7 * stray(other));
            if (far < nearest) { next = nearest; nearest = far; own = other; }
            else next = min(next, far);
        }
    float shade = stray(own).x;
    vec3 slab = mix(vec3(0.66, 0.60, 0.50), vec3(0.74, 0.69, 0.58), shade);
    colour = vec4(mix(vec3(0.42, 0.43, 0.33), slab, smoothstep(0.03, 0.12, next - nearest)), 1.0);
}
