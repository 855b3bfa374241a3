in vec2 share;
out vec4 pixelColour;

uniform sampler2D world;

vec3 colourAt(vec2 offset) { return textureLod(world, share + offset, 0.).rgb; }

void main()
{
    vec3 colour = colourAt(vec2(0.));
#ifdef BLUR_EDGES
    // The brightness at the pixel's four corners tells whether an edge runs through it, and in which direction.
    const vec3 LUMA = vec3(.3, .59, .11);
    vec2 pixel = 1. / vec2(textureSize(world, 0));
    float rising = dot(colourAt(pixel * .5) - colourAt(pixel * -.5), LUMA);
    float falling = dot(colourAt(pixel * vec2(.5, -.5)) - colourAt(pixel * vec2(-.5, .5)), LUMA);
    vec2 along = vec2(falling - rising, rising + falling);
    float contrast = length(along);
    if (contrast > .07)
    {
        vec2 reach = along / contrast * pixel * .9;
        colour = mix(colour, (colourAt(reach) + colourAt(-reach)) * .5, .7 * smoothstep(.07, .2, contrast));
    }
#endif
    pixelColour = vec4(colour, 1.);
}
