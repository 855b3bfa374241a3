// Lights what was laid: the relief of its heights, and the shade of what stands around.
in vec2 share;

// Colour, and in the fourth: 0 to .5 on dry ground how much sun it gets; above that the water's depth.
out vec4 ground;

uniform sampler2D skin;
uniform sampler2D more; // depth of the water, 1 on top of walls
uniform sampler2D shade;
uniform vec4 inner; // where the patch lies within what was laid: corner and size; the rest is margin
uniform vec3 area; // lower left corner, size
uniform vec4 land; // lower left corner of the shade, 1 / its size
uniform vec4 lamps[4]; // the nearest lanterns: place and reach
uniform float texel; // its size in units

#include light.glsl

void main()
{
    vec2 at = inner.xy + share * inner.zw;
    vec2 one = 1. / vec2(textureSize(skin, 0));
    vec4 here = texture(skin, at);
    float east = texture(skin, at + vec2(one.x, 0.)).a, north = texture(skin, at + vec2(0., one.y)).a;
    vec3 normal = normalize(vec3(here.a - east, texel / .55, here.a - north));
    vec3 colour = here.rgb * clamp(.42 + .58 * dot(normal, sun) / sun.y, .55, 1.35);
    colour = mix(vec3(dot(colour, vec3(.33))), colour, 1.12);

    vec2 water = texture(more, at).rg;
    vec4 dark = 1. - texture(shade, (area.xy + share * area.z - land.xy) * land.zw);
    vec2 lit = mix(dark.rb, dark.ga, water.g);
    colour *= mix(vec3(.43, .47, .70), vec3(1.10, 1.04, .93), lit.x) * (.52 + .48 * lit.y);
    for (int i = 0; i < 4; i++)
    {
        float near = 1. - smoothstep(0., lamps[i].z, distance(area.xy + share * area.z, lamps[i].xy));
        colour += (here.rgb + .12) * vec3(.85, .52, .14) * near * near;
    }

    ground = vec4(grade(colour), water.r > .004 ? .5 + .5 * water.r : .5 * lit.x);
}
