// Lays the ground of one patch.
in vec2 share;

layout(location = 0) out vec4 skin; // colour, height
layout(location = 1) out vec4 more; // depth of the water, 1 on top of walls

uniform vec3 area; // lower left corner, size
uniform vec4 land; // lower left corner of the fields, 1 / their size
uniform sampler2D fields; // lane, water, sea, hall
uniform sampler2D walls; // ruins, cliffs, trees, piers
uniform vec4 courts[8]; // middle, radius, kind
uniform vec4 courtColours[8]; // of the side that each belongs to

#include noise.glsl
#include materials.glsl

void main()
{
    vec2 p = area.xy + share * area.z;
    vec2 place = (p - land.xy) * land.zw;
    vec4 field = texture(fields, place), wall = texture(walls, place) * 8. - 4.;
    Spot s = spot(p);
    float ragged = (s.broad - .5) * 1.6 + (s.middle - .5) * 1.1;

    float lane = field.x * 12.;
    float bank = field.y * 8. - 4. + (s.broad - .5) * 1.4 + (s.middle - .5) * .8; // below 0 in the river
    float sea = field.z * 16. - 8.;

    // The natural ground, and gravel where it meets the lanes.
    Skin ground = blend(forest(s), hall(s), smoothstep(.35, .65, field.w + (s.middle - .5) * .3));
    float off = lane + ragged - 4.4;
    ground = blend(ground, sand(s), 1. - smoothstep(.3, 1.6, off + (cells(p * vec2(3.1, 4.3) + s.fine, 1., 0.).y - .5) * .7));

    float stone;
    float worn = 1. - smoothstep(1.4, 4.4, abs(lane + (s.broad - .5) * 1.5));
    Skin flags = flagstones(s, worn, stone);
    float paved = 1. - smoothstep(-.9, .5, off + (stone - .5) * 2.2);
    ground = blend(ground, flags, paved);

    float pool = 0.; // the depth of water that stands in a court
    for (int i = 0; i < 8; i++)
    {
        vec2 offset = p - courts[i].xy;
        float inside = courts[i].z - length(offset) + (stone - .5) * .8;
        if (courts[i].z <= 0. || inside < -1.) continue;
        Skin floor_ = courts[i].w < .5 ? keep(s, offset, courtColours[i].rgb) : courts[i].w < 1.5 ? spring(s, offset, courtColours[i].rgb) : pit(s, offset);
        float share_ = smoothstep(-.2, .4, inside);
        ground = blend(ground, floor_, share_);
        paved = max(paved, share_);
        if (courts[i].w < .5) pool = max(pool, .42 * smoothstep(0., .1, keepChannel(offset)));
        else if (courts[i].w < 1.5) pool = max(pool, .34 * (1. - smoothstep(3., 6., length(offset))));
    }

    // Far from the lanes the light fails.
    ground.colour *= mix(vec3(1.), vec3(.80, .85, .92), smoothstep(5., 11., lane) * (1. - paved));

    // Feet of walls gather earth; their tops have a ground of their own.
    float foot = min(min(min(wall.x, wall.w), wall.y), min(wall.z, -sea));
    ground.colour *= mix(vec3(.60, .64, .74), vec3(1.), smoothstep(-.1, 1.8, foot + (s.middle - .5) * .8));
    Skin litter = forest(s);
    litter.colour *= vec3(.72, .74, .72);
    ground = blend(ground, litter, 1. - smoothstep(-.5, .5, min(wall.z, wall.y) + ragged * .3));

    // The river's bed and banks. Lanes run on under a hand of water.
    float depth = (1. - smoothstep(-3.2, .35, bank)) * mix(.38, 1., smoothstep(-1.5, 1.2, off));
    vec3 pebbles = cells(p * 2.6 + s.middle, 1., 0.);
    vec3 bed = mix(vec3(.62, .58, .44), vec3(.36, .50, .46), smoothstep(0., .7, depth)) * (.82 + .3 * pebbles.y * smoothstep(.02, .12, pebbles.x) + .08 * s.fine);
    ground.colour = mix(ground.colour, mix(vec3(.47, .42, .36), vec3(.60, .53, .41), s.middle), (1. - smoothstep(.1, 1.5, bank)) * (1. - paved * .75) * .85);
    ground.colour = mix(ground.colour, mix(bed, ground.colour * .82, paved * .8), 1. - smoothstep(-.3, .3, bank));
    ground.colour *= 1. - .22 * (1. - smoothstep(.05, .7, bank)) * smoothstep(-.5, .05, bank);

    // Beyond the rim: rocks awash, then the deep.
    float out_ = sea - 1.3 + ragged * .8;
    vec3 rock = mix(vec3(.28, .32, .36), vec3(.50, .52, .50), pebbles.z * .6 + s.middle * .4);
    ground = blend(ground, Skin(rock, pebbles.x * .3 + s.fine * .1), smoothstep(-.6, .0, out_));
    depth = max(depth * step(sea, .0), smoothstep(.1, 4.5, out_));

    // On top of ruins, piers and the sea wall.
    float top = max(1. - smoothstep(-.04, .04, min(wall.x, wall.w)), smoothstep(-.04, .04, sea) * (1. - smoothstep(1.2, 1.3, sea)));
    ground = blend(ground, masonry(s, max(-wall.x, 0.), -wall.x), top);
    depth = max(depth, pool) * (1. - top);

    skin = vec4(ground.colour, ground.height - depth * .25);
    more = vec4(depth, top, 0., 1.);
}
