in vec3 at;
in vec3 facing;
in vec4 paint;
in vec3 trait; // shine, team, hull

out vec4 pixelColour;

#include figure.glsl
#include light.glsl
uniform vec3 rimLight;

void main()
{
    vec3 colour = mix(paint.rgb, SIDE_COLOUR * (.55 + .6 * dot(paint.rgb, vec3(.33))), trait.y);
    if (trait.z > 0.)
    {
        vec3 dark = colour * colour * vec3(.20, .19, .30) + vec3(.022, .024, .05);
        pixelColour = vec4(atmosphere(mix(dark, OUTLINE.rgb, OUTLINE.a), at, SEEN), 1.) * min(SHOWN * 2., 1.);
        return;
    }

    // Three steps of light, then a little sky from above.
    vec3 normal = normalize(facing), view = normalize(eye - at);
    float toSun = dot(normal, sun);
    float light = (.55 * smoothstep(-.08, .10, toSun) + .45 * smoothstep(.42, .60, toSun)) * mix(.25, 1., LIT);
    vec3 shaded = mix(mix(colour * vec3(.46, .47, .70), colour, .25), colour * vec3(1.12, 1.05, .93), light);
    shaded += colour * vec3(.05, .09, .15) * max(normal.y, 0.);

    float rim = smoothstep(.62, .80, 1. - max(dot(normal, view), 0.)) * smoothstep(-.25, .5, dot(normal, rimLight));
    shaded += (vec3(.36, .34, .30) + colour * .35) * rim * RIM * mix(.4, 1., LIT);

    float mirror = dot(normal, normalize(sun + view));
    vec3 glint = smoothstep(.90, .96, mirror) * vec3(.55, .52, .44) + .16 * smoothstep(.55, .9, mirror) * colour;
    shaded += trait.x * mix(.3, 1., LIT) * glint;

    shaded = mix(shaded, colour * (1.15 + .25 * pow(max(dot(normal, view), 0.), 2.)), paint.a);
    shaded = mix(shaded, WASH.rgb * (.34 + .95 * dot(shaded, vec3(.3, .59, .11))), WASH.a);
    shaded = mix(shaded, vec3(1., .96, .9), FLASH);
    pixelColour = vec4(atmosphere(grade(shaded), at, SEEN), 1.) * SHOWN;
}
