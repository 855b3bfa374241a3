layout(location = 0) in vec4 corner; // place on the ground, place on the disc

uniform vec4 area; // lower left corner, 1 / size

out vec2 from;

void main()
{
    from = corner.zw;
    gl_Position = vec4((corner.xy - area.xy) * area.zw * 2. - 1., 0., 1.);
}
