float hash(vec2 p)
{
    p = fract(p * vec2(123.34, 456.21));
    p += dot(p, p + 45.32);
    return fract(p.x * p.y);
}

vec2 hash2(vec2 p) { return vec2(hash(p), hash(p + 17.7)); }

float noise(vec2 p)
{
    vec2 cell = floor(p), at = fract(p);
    at *= at * (3. - 2. * at);
    return mix(
        mix(hash(cell), hash(cell + vec2(1, 0)), at.x),
        mix(hash(cell + vec2(0, 1)), hash(cell + vec2(1, 1)), at.x), at.y);
}

// Noise of four sizes, 0 to 1.
float clouds(vec2 p) { return noise(p) * .5 + noise(p * 2.03 + 7.) * .27 + noise(p * 4.1 + 3.) * .15 + noise(p * 8.3) * .08; }

// Voronoi cells: the distance to their edge, and two random values of the cell. Stray jitters the centres,
// square turns round cells into blocks.
vec3 cells(vec2 p, float stray, float square)
{
    vec2 cell = floor(p), at = fract(p), nearest = cell;
    float first = 9., second = 9.;
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
        {
            vec2 other = vec2(x, y);
            vec2 offset = other + .5 + (hash2(cell + other) - .5) * stray - at;
            float far = mix(length(offset), max(abs(offset.x), abs(offset.y)), square);
            if (far < first) { second = first; first = far; nearest = cell + other; }
            else second = min(second, far);
        }
    return vec3(second - first, hash(nearest * 1.37 + 3.1), hash(nearest * 2.11 + 9.7));
}
