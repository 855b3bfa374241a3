in vec2 at;          // to the right and ahead of the mark's object, in world units
flat in vec4 shape;  // kind (0 ring, 1 lane, 2 cone), length, width
flat in vec4 color;

uniform float time;

out vec4 result;

const float LINE = 0.11, HALO = 0.16;

// Inside is below 0.
float edgeOf(int kind)
{
    if (kind == 0) return length(at) - shape.y;
    if (kind == 1)
    {
        // The far end is an arrow's head.
        float tip = min(shape.z * 0.5, shape.y * 0.3);
        float side = abs(at.x) - shape.z * 0.5;
        float end = (at.y - shape.y + tip * abs(at.x) / max(shape.z * 0.5, 0.01)) * 0.75;
        return max(max(side, end), -at.y);
    }
    float angle = atan(shape.z * 0.5, shape.y);
    float side = dot(vec2(abs(at.x), at.y), vec2(cos(angle), -sin(angle)));
    return max(side, length(at) - shape.y);
}

void main()
{
    int kind = int(shape.x + 0.5);
    float edge = edgeOf(kind);
    float soft = fwidth(edge) + 0.001;
    float inside = clamp(0.5 - edge / soft, 0.0, 1.0);
    float line = inside * clamp(0.5 + (edge + LINE) / soft, 0.0, 1.0);
    // Fainter towards the hero, so that the ground stays to be seen.
    float far = kind == 0 ? smoothstep(0.55, 1.0, length(at) / shape.y) : smoothstep(0.0, 1.0, at.y / shape.y);
    float fill = inside * (kind == 0 ? 0.04 + 0.2 * far : 0.2 + 0.26 * far);
    // Waves run to where the skill goes.
    float wave = kind == 0 ? 0.0 : inside * 0.22 * far * smoothstep(0.75, 1.0, fract(at.y * 0.35 + abs(at.x) * 0.25 - time * 1.3));
    float alpha = clamp(line * 0.95 + fill + wave, 0.0, 1.0) * color.a;
    // A dark seam holds the line together on light stone.
    float halo = (1.0 - inside) * clamp(1.0 - edge / HALO, 0.0, 1.0) * 0.5 * color.a;
    // Whitened, or it would be lost on the water.
    result = vec4(mix(color.rgb, vec3(1), 0.2 + line * 0.45) * alpha, alpha * 0.8 + halo);
}
