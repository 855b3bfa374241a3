uniform vec3 sun;
uniform vec3 eye;
uniform vec3 ahead;
uniform float grey; // how much colour the world has lost, for those who are dead

// Warm lights, blue darks; never quite black or white.
vec3 grade(vec3 colour)
{
    float bright = dot(colour, vec3(.3, .59, .11));
    colour = mix(vec3(bright), colour, 1.10);
    colour += mix(vec3(-.012, .0, .022), vec3(.022, .008, -.018), smoothstep(.15, .8, bright));
    colour /= 1. + .48 * max(colour - .75, 0.);
    return clamp(colour, vec3(.018, .025, .04), vec3(.985));
}

// What nobody of one's own side sees keeps its shape, but loses light and colour.
vec3 fog(vec3 colour, float seen)
{
    return mix(mix(colour, vec3(dot(colour, vec3(.33))), .65) * vec3(.36, .42, .56), colour, seen);
}

// Air between the eye and what is far ahead, thicker near the ground.
vec3 haze(vec3 colour, vec3 at)
{
    float far = dot(at - eye, ahead);
    float air = .20 * smoothstep(14., 54., far) + .10 * exp(-1.6 * max(at.y, 0.)) * smoothstep(10., 40., far);
    colour = mix(colour, vec3(.62, .74, .80), air);
    return mix(colour, vec3(dot(colour, vec3(.3, .59, .11))) * vec3(.80, .84, .92), grey);
}
