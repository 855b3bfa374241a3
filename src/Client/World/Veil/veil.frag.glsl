in vec2 share;

out vec4 veil;

uniform vec4 area; // lower left corner, 1 / size
uniform sampler2D fog;
uniform float fogSpan;
#ifdef SHADOWS
uniform sampler2D shadows;
uniform float reach;
#endif

void main()
{
    float seen = texture(fog, (area.xy + share / area.zw) / fogSpan).r;
    float shadow = 0.;
#ifdef SHADOWS
    for (int i = -1; i <= 1; i += 2)
        shadow += .25 * (texture(shadows, share + reach * vec2(i, i * .5)).r + texture(shadows, share + reach * vec2(i * -.5, i)).r);
#endif
    veil = vec4(shadow, seen * seen * (3. - 2. * seen), 0., 1.);
}
