layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour; // a: glow
layout(location = 3) in vec2 joint;
layout(location = 4) in vec4 traits; // the second joint's share, shine, team, 1 on the outline's hull

#include figure.glsl
uniform mat4 viewProjection;
uniform vec3 eye;
uniform vec2 pixel; // its size in clip space

#ifdef SHADOW
uniform vec4 area; // lower left corner of the picture, 1 / its size
uniform vec2 fall; // how far a shadow reaches for each unit of height
#endif

out vec3 at;
out vec3 facing;
out vec4 paint;
out vec3 trait; // shine, team, hull

void main()
{
    int a = JOINTS + 3 * int(joint.x), b = JOINTS + 3 * int(joint.y);
    vec4 x = mix(figure[a], figure[b], traits.x);
    vec4 y = mix(figure[a + 1], figure[b + 1], traits.x);
    vec4 z = mix(figure[a + 2], figure[b + 2], traits.x);
    vec4 p = vec4(position, 1.);
    at = vec3(dot(x, p), dot(y, p), dot(z, p));
#ifdef SHADOW
    gl_Position = vec4((at.xz - fall * max(at.y, 0.) - area.xy) * area.zw * 2. - 1., 0., 1.);
    return;
#endif
    facing = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
    paint = colour;
    trait = traits.yzw;
    vec3 drawn = at + normalize(eye - at) * DEPTH_BIAS;
    gl_Position = viewProjection * vec4(drawn, 1.);

    if (traits.w > 0.)
    {
        // The hull stands out by the same number of pixels near and far.
        vec4 beside = viewProjection * vec4(drawn + normalize(facing) * .05, 1.);
        vec2 offset = (beside.xy / beside.w - gl_Position.xy / gl_Position.w) / pixel;
        gl_Position.xy += offset / max(length(offset), 1e-4) * pixel * OUTLINE_WIDTH * gl_Position.w;
        gl_Position.z += .000008 * gl_Position.w;
    }
}
