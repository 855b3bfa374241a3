in vec3 at;

out vec4 pixelColour;

uniform sampler2D ground;
uniform sampler2D waves; // height, and the net of light under it
uniform vec3 area; // what the ground's picture covers: lower left corner, size
uniform float time;
uniform sampler2D veil; // shadows of figures, and how well the place is seen
uniform vec4 veilArea; // lower left corner, 1 / size

#include light.glsl

// Only some of a pixel's neighbours are wet: the steps to them must be taken before, for textures to know their mip level.
vec3 wet(vec3 bed, float depth, vec2 right, vec2 up)
{
    vec2 one = textureGrad(waves, at.xz * .085 + time * vec2(.013, .009), right * .085, up * .085).rg;
    vec2 two = textureGrad(waves, at.xz * .13 + time * vec2(-.011, .016), right * .13, up * .13).rg;
    float deep = smoothstep(.03, .75, depth);

    // The bed wavers, loses itself in the depth, and carries a moving net of light.
    vec4 seen = textureGrad(ground, (at.xz - area.xy + (one + two - 1.) * depth * .64) / area.z, right / area.z, up / area.z);
    vec3 colour = mix(bed, seen.rgb, step(.5, seen.a)) * mix(vec3(1.), vec3(.72, .98, .98), deep);
    colour = mix(colour, mix(vec3(.21, .63, .62), vec3(.055, .30, .43), smoothstep(.2, .95, depth)), deep * .80);
    colour += vec3(.42, .66, .58) * smoothstep(.50, .78, min(one.g, two.g)) * (.24 - .12 * deep);

    float foam = smoothstep(.72, .92, .5 + .5 * sin(depth * 52. - time * 1.6 + one.r * 6. + two.g * 2.));
    foam *= (1. - smoothstep(.05, .22, depth)) * smoothstep(.03, .06, depth);
    colour = mix(colour, vec3(.90, .97, .93), foam * .40 * (.5 + two.r));

    const vec2 STRETCH = vec2(.27, .62);
    float glint = smoothstep(.78, .90, textureGrad(waves, at.xz * STRETCH + time * vec2(.03, -.02), right * STRETCH, up * STRETCH).r);
    return colour + vec3(.80, .76, .64) * glint * smoothstep(.52, .75, (one.r + two.r) * .6) * deep;
}

void main()
{
    vec4 here = texture(ground, (at.xz - area.xy) / area.z);
    vec3 colour = here.rgb;
#ifdef WATER
    float depth = here.a * 2. - 1.;
    vec2 right = dFdx(at.xz), up = dFdy(at.xz);
    if (depth > .02) colour = wet(colour, depth, right, up);
#endif
    vec2 over = texture(veil, (at.xz - veilArea.xy) * veilArea.zw).ra;
    colour *= mix(vec3(1.), vec3(.36, .41, .68), over.x * step(at.y, .01) * min(here.a * 2., 1.));
    pixelColour = vec4(atmosphere(colour, at, over.y), 1.);
}
