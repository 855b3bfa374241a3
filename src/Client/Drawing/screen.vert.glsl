// Covers whatever the viewport covers.
layout(location = 0) in vec2 corner;

out vec2 share;

void main()
{
    share = corner;
    gl_Position = vec4(corner * 2. - 1., 0., 1.);
}
