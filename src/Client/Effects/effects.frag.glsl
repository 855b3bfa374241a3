in vec2 uv;
in vec3 dark;
in vec3 main_;
in float melt;
in float alpha;
in float cover;

// Red is the tone from dark to light, green the order in which the shape melts, blue what it covers.
uniform sampler2D atlas;

out vec4 colour;

void main()
{
    vec3 drawn = texture(atlas, uv).rgb;
    float edge = drawn.g - (melt * 1.16 - 0.10);
    float a = drawn.b * smoothstep(-0.04, 0.05, edge) * alpha;

    // Where it melts, the edge glows.
    float tone = drawn.r + step(0.01, melt) * 0.35 * (1.0 - smoothstep(0.0, 0.2, edge));
    vec3 hot = 1.0 - (1.0 - main_) * vec3(0.10, 0.26, 0.50);
    vec3 paint = tone < 0.5 ? mix(dark, main_, tone * 2.0) : mix(main_, hot, min(1.0, tone * 2.0 - 1.0));

    // Premultiplied: cover 0 adds light, 1 hides what lies behind.
    colour = vec4(paint * a, a * cover);
}
