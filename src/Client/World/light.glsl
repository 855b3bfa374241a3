uniform vec3 sun;
uniform vec3 eye;
uniform vec3 ahead;
uniform vec2 focus; // where the camera looks, on the ground
uniform vec3 hero; // where the player's hero is on the ground, and how much colour the world has lost to his death

// Warm lights, blue darks; never quite black or white.
vec3 grade(vec3 colour)
{
    float bright = dot(colour, vec3(.3, .59, .11));
    colour = mix(vec3(bright), colour, 1.10);
    colour += mix(vec3(-.012, .0, .022), vec3(.022, .008, -.018), smoothstep(.15, .8, bright));
    colour /= 1. + .48 * max(colour - .75, 0.);
    return clamp(colour, vec3(.018, .025, .04), vec3(.985));
}

// The last step of every surface: fog of war, haze, the vignette, and the grey of death.
vec3 atmosphere(vec3 colour, vec3 at, float seen)
{
    // A fallen hero lies in a pool of light, even where his side no longer sees.
    vec2 fromHero = at.xz - hero.xy;
    float pool = hero.z * (1. - smoothstep(4., 26., dot(fromHero, fromHero)));
    float bright = dot(colour, vec3(.3, .59, .11));
    vec3 fogged = mix(colour, vec3(bright), .65) * vec3(.40, .46, .60);
    colour = mix(fogged, colour, max(seen, max(pool, .55 * hero.z)));
    colour = mix(colour, vec3(dot(colour, vec3(.3, .59, .11))) * vec3(.72, .78, .90), hero.z * (1. - pool));
    colour *= 1. + pool * vec3(.55, .38, .10);

    // Warm in the middle of the picture, cool and hazy towards its edges.
    vec2 fromFocus = at.xz - focus;
    float edge = min(dot(fromFocus, fromFocus) / 420., 1.);
    colour *= mix(vec3(1.06, 1.03, .98), vec3(.72, .78, .86), edge);
    return mix(colour, vec3(.50, .64, .72), clamp(.02 + .006 * dot(fromFocus, ahead.xz), 0., .16));
}
