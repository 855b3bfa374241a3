layout(location = 0) in vec3 position;
layout(location = 1) in vec4 colour; // a: how far the wind takes it

uniform mat4 viewProjection;
uniform float time;
uniform sampler2D veil; // green: how well the place is seen
uniform vec4 veilArea; // lower left corner, 1 / size

#include light.glsl

out vec3 lit;

void main()
{
    vec3 at = position;
    at.xz += colour.a * .09 * vec2(sin(time * 1.3 + at.x * .6 + at.z * .4), cos(time * 1.1 + at.z * .7));

    // Reeds and grass part for the player's hero.
    vec2 away = at.xz - hero.xy;
    float bend = (1. - smoothstep(.6, 7., dot(away, away))) * min(colour.a * 2., 1.) * step(at.y, 2.2);
    at.xz += away * inversesqrt(dot(away, away) + .05) * bend * .75;
    at.y *= 1. - .6 * bend;

    lit = atmosphere(colour.rgb, at, texture(veil, (at.xz - veilArea.xy) * veilArea.zw).a);
    gl_Position = viewProjection * vec4(at, 1.);
}
