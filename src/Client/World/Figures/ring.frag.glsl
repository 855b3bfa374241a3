in vec2 at;          // to the right and ahead of the hero, in radii
flat in vec4 shape;  // x: 0 friend, 1 foe, 2 the player's own
flat in vec4 color;

out vec4 result;

void main()
{
    float radius = length(at), outer = 1., inner = .87;
    if (shape.x > 1.5)
    {
        inner = .84;
        outer += step(0., at.y) * max(0., .36 - abs(at.x) * 1.25);
    }
    else if (shape.x > .5) outer += .22 * max(0., 1. - 4. * abs(fract(atan(at.x, at.y) * 1.2732) - .5));

    // Below 0 on the band. A dark seam holds it together on pale stone.
    float edge = max(radius - outer, inner - radius);
    float band = clamp(.5 - edge / (fwidth(radius) * 1.3), 0., 1.);
    float fill = .26 * smoothstep(.3, inner, radius) * step(radius, inner);
    float seam = .45 * (1. - smoothstep(.02, .09, edge));
    float alpha = max(band, fill);
    result = vec4(color.rgb * alpha, max(alpha, seam)) * color.a;
}
