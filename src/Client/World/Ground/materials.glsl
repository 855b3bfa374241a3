// What the ground is made of. Each material gives its colour and its height, from which the relief comes.
struct Skin
{
    vec3 colour;
    float height;
};

Skin blend(Skin under, Skin over, float share)
{
    return Skin(mix(under.colour, over.colour, share), mix(under.height, over.height, share));
}

// Shared by all materials of one spot.
struct Spot
{
    vec2 at;
    float broad, middle, fine; // noise of three sizes
};

Spot spot(vec2 p) { return Spot(p, clouds(p * .35), clouds(p * 1.3 + 5.), clouds(p * 4. + 1.)); }

// Three cool greens laid in dabs, with bare earth between.
Skin forest(Spot s)
{
    vec3 dab = cells(s.at * vec2(1.1, 1.7) + s.middle * 1.2, 1., 0.), small = cells(s.at * vec2(3.1, 4.3) + s.fine, 1., 0.);
    float tone = s.broad * .75 + dab.y * .22 + small.y * .16 - .06;
    vec3 colour = mix(vec3(.075, .18, .20), vec3(.135, .30, .25), smoothstep(.25, .55, tone));
    colour = mix(colour, vec3(.27, .42, .25), smoothstep(.58, .85, tone) * .8);
    colour = mix(colour, vec3(.30, .25, .24), smoothstep(.62, .75, clouds(s.at * .6 + 20.)) * .6);
    return Skin(colour, small.x * .10 + s.fine * .12 + s.broad * .3);
}

// Sand with pebbles.
Skin sand(Spot s)
{
    vec3 pebble = cells(s.at * 5.2, 1., 0.);
    vec3 colour = mix(vec3(.42, .39, .35), vec3(.61, .55, .45), s.middle * .7 + pebble.z * .35);
    float stone = step(.80, pebble.y);
    colour = mix(colour, vec3(.66, .63, .58) * (.7 + .5 * pebble.z), stone * smoothstep(.08, .2, pebble.x));
    return Skin(colour, s.fine * .10 + stone * smoothstep(.05, .3, pebble.x) * .16);
}

// Pale flagstones, cleaner and barer where many feet pass. Also returns the stone's random value, for the lane's ragged edge.
Skin flagstones(Spot s, float worn, out float stone)
{
    vec2 p = mat2(.955, -.296, .296, .955) * s.at + vec2(s.middle - .5, s.broad - .5) * .35;
    vec3 flag = cells(p * vec2(.70, .88), .62, .72);
    stone = flag.y;
    vec3 colour = mix(vec3(.47, .49, .53), vec3(.76, .73, .67), flag.z * (.50 - .26 * worn) + s.middle * .30 + worn * .42) * (.95 + .08 * flag.y);
    colour = mix(colour, vec3(.40, .50, .36), smoothstep(.58, .78, clouds(s.at * .9 + 40.)) * (.62 - worn * .45));
    float crack = (1. - smoothstep(0., .05, cells(p * 1.1 + s.middle * .6, 1., 0.).x)) * step(.78, flag.y);
    colour *= 1. - .20 * crack;
    vec3 joint = mix(vec3(.43, .41, .40), vec3(.31, .41, .32), smoothstep(.4, .6, s.broad));
    joint = mix(joint, colour * .86, .15 + worn * .72);
    return Skin(
        mix(joint, colour, smoothstep(.035, .10, flag.x)),
        (smoothstep(.02, .20, flag.x) * .24 + flag.y * .08) * (1. - .78 * worn) + s.fine * .05 - crack * .05);
}

// The floor of the drowned halls: large slabs, many sunken or lost, with the rests of a mosaic.
Skin hall(Spot s)
{
    vec2 p = mat2(.8, -.6, .6, .8) * s.at + vec2(s.broad - .5, s.middle - .5) * .25;
    vec3 slab = cells(p * .62, .34, .9);
    vec3 colour = mix(vec3(.44, .44, .48), vec3(.64, .59, .53), slab.z * .6 + s.middle * .45);
    vec3 tile = cells(p * 5.1, .5, .8);
    float mosaic = smoothstep(.60, .66, clouds(s.at * .31 + 70.)) * smoothstep(.04, .12, slab.x);
    vec3 glaze = mix(mix(vec3(.20, .42, .47), vec3(.66, .58, .42), step(.55, tile.y)), vec3(.56, .29, .26), step(.86, tile.y));
    colour = mix(colour, glaze * (.75 + .4 * tile.z), mosaic * smoothstep(.05, .15, tile.x) * .8);
    float lost = smoothstep(.70, .76, slab.y + s.middle * .25);
    colour = mix(colour, mix(vec3(.42, .37, .33), vec3(.36, .42, .33), s.fine), lost * .85);
    return Skin(
        mix(mix(vec3(.33, .34, .34), vec3(.31, .39, .32), s.middle), colour, smoothstep(.02, .07, slab.x)),
        smoothstep(.01, .10, slab.x) * (.26 - lost * .2) + slab.y * .12 + s.fine * .07 + mosaic * .02);
}

// Stones in rings around the middle of a court.
vec3 ringStones(vec2 offset, float width, float length_)
{
    float ring = length(offset) / width, row = floor(ring);
    float count = max(4., floor(6.2832 * (row + .5) * width / length_));
    float turn = (atan(offset.x, offset.y) / 6.2832 + .5 + hash(vec2(row, 3.)) * .5) * count;
    float edge = min(min(fract(ring), 1. - fract(ring)) * width, min(fract(turn), 1. - fract(turn)) * length_);
    vec2 stone = vec2(row, mod(floor(turn), count));
    return vec3(edge, hash(stone + 11.), hash(stone * 1.7 + 5.));
}

// Below 0 within a star of so many points.
float star(vec2 offset, float points, float inner, float outer)
{
    float spike = abs(fract(atan(offset.x, offset.y) / 6.2832 * points) - .5) * 2.;
    return length(offset) - inner * outer / mix(outer, inner, spike);
}

// Above 0 in the channels of a Keep: a moat round the Nexus, and four rills that the tide fills it by.
float keepChannel(vec2 offset)
{
    float radius = length(offset);
    float rill = min(.30 - min(abs(offset.x), abs(offset.y)), min(radius - 4.2, 12.6 - radius));
    return max(max(.62 - abs(radius - 4.2), rill), 1. - length(vec2(max(abs(offset.x), abs(offset.y)) - 12.4, min(abs(offset.x), abs(offset.y)))));
}

// The wide court round a Nexus: a compass rose in the glaze of its side, and a band of waves. The sea has left weed on it.
Skin keep(Spot s, vec2 offset, vec3 side)
{
    float radius = length(offset);
    vec3 stone = ringStones(offset + vec2(s.middle - .5) * .12, 1.45, 1.9), tile = cells(s.at * 4.2, .5, .8);
    vec3 colour = mix(vec3(.50, .52, .56), vec3(.74, .72, .66), stone.z * .45 + s.middle * .45);
    colour *= mix(.80, 1., smoothstep(.02, .07, stone.x));
    float height = smoothstep(.01, .12, stone.x) * .12 + stone.y * .04;

    float rose = star(mat2(.707, -.707, .707, .707) * offset, 8., 5.6, 10.2);
    float wave = abs(radius - 11.1 - .32 * sin(atan(offset.x, offset.y) * 28.));
    float inlay = max(step(rose, 0.), step(abs(radius - 11.1), .8)) * (1. - smoothstep(.66, .72, clouds(s.at * .45 + 9.)));
    vec3 glaze = mix(vec3(.17, .24, .31), side * .62 + .08, .30 + .34 * step(0., sin(atan(offset.x, offset.y) * 8.)) * step(rose, 0.));
    glaze = mix(glaze, vec3(.78, .64, .36), max(step(abs(rose + .14), .14), step(wave, .14)));
    colour = mix(colour, glaze * (.85 + .3 * tile.z) * mix(.8, 1., smoothstep(.03, .12, tile.x)), inlay);
    height = mix(height, tile.x * .05, inlay);

    float channel = keepChannel(offset);
    colour = mix(colour, vec3(.80, .77, .68), smoothstep(-.30, -.24, channel));
    colour = mix(colour, vec3(.20, .36, .40), smoothstep(-.03, .03, channel));
    height += .12 * smoothstep(-.32, -.2, channel) - .3 * smoothstep(-.06, .06, channel);
    float weed = smoothstep(.52, .72, clouds(s.at * .7 + 30.) + .012 * (radius - 10.));
    return Skin(mix(colour, vec3(.25, .38, .30) * (.8 + .4 * s.fine), weed * .6), height + s.fine * .05);
}

// Red sand over ringed stones, raked by something heavy.
Skin pit(Spot s, vec2 offset)
{
    vec3 stone = ringStones(offset, 1.9, 2.6);
    vec3 colour = mix(vec3(.42, .27, .24), vec3(.66, .46, .34), s.middle * .7 + stone.z * .35);
    float bare = smoothstep(.45, .62, clouds(s.at * .5 + 13.));
    colour = mix(colour, mix(vec3(.50, .42, .40), vec3(.70, .58, .48), stone.y), bare * smoothstep(.02, .08, stone.x) * .8);
    float scratch = (1. - smoothstep(0., .06, abs(fract(length(offset + (s.broad - .5) * 5.) * .55) - .5))) * (1. - bare) * .5;
    return Skin(colour * (1. - scratch * .18), smoothstep(.01, .12, stone.x) * .2 * bare + s.fine * .12 - scratch * .06);
}

// The terrace of the fountain: a great scallop in mother-of-pearl, within a border in the colour of its side.
Skin spring(Spot s, vec2 offset, vec3 side)
{
    float radius = length(offset), rib = abs(fract(atan(offset.x, offset.y) / 6.2832 * 16.) - .5) * 2.;
    float lip = radius - 5.7 - .9 * sqrt(1. - rib * rib);
    vec3 stone = ringStones(offset, .9, 1.2);
    vec3 border = mix(vec3(.30, .40, .46), side * .6 + .12, .35 + .2 * stone.z) * mix(.75, 1., smoothstep(.02, .06, stone.x));
    vec3 shell = mix(vec3(.42, .66, .68), vec3(.84, .88, .82), radius / 6.6 * (1. - .55 * rib * rib) + (s.middle - .5) * .25);
    vec3 colour = mix(shell, border, smoothstep(-.03, .03, lip));
    colour = mix(colour, vec3(.82, .68, .38), 1. - smoothstep(.10, .16, abs(lip)));
    return Skin(colour, mix((1. - rib * rib) * radius * .07, smoothstep(.01, .10, stone.x) * .12, step(0., lip)));
}

// The tops of ruined walls: blocks in rows, overgrown from the middle, and darker than any floor.
Skin masonry(Spot s, float inside, float broad)
{
    vec2 p = mat2(.94, -.34, .34, .94) * s.at;
    p.x += floor(p.y * 1.05) * .5;
    vec3 block = cells(p * vec2(.62, 1.05), .16, 1.);
    vec3 colour = mix(vec3(.14, .18, .24), vec3(.27, .31, .34), block.z * .5 + s.middle * .5);
    Skin stones = Skin(mix(vec3(.09, .14, .15), colour, smoothstep(.02, .08, block.x)), smoothstep(.01, .14, block.x) * .30 + block.y * .14 + s.fine * .06);
    Skin grass = forest(s);
    grass.colour = mix(grass.colour, vec3(.16, .27, .21), .35);
    return blend(stones, grass, smoothstep(.42, .62, s.broad * .6 + s.middle * .35 + min(inside, 3.) * .06) * step(0., broad));
}
