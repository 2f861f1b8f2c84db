uniform sampler2D picture;

varying vec2 at;
varying vec4 tint;
varying vec4 light;

void main()
{
    // Colours are multiplied by alpha.
    vec4 c = texture2D(picture, at) * tint;
    float grey = dot(c.rgb, vec3(0.299, 0.587, 0.114));
    c.rgb = mix(c.rgb, vec3(grey), light.a);
    // At full light the shape is all white but for its outlines; what glows has no alpha and takes none.
    float lit = smoothstep(0.0, 0.55, max(c.r, max(c.g, c.b)) / max(c.a, 0.001));
    c.rgb += light.rgb * max(vec3(c.a) - c.rgb, 0.0) * lit;
    gl_FragColor = c;
}
