// Corners come placed: from (-1, -1), lower left, to (1, 1).
attribute vec4 corner;
attribute vec4 uv;
attribute vec4 color;
attribute vec4 add;

// Turns pictures that are drawn into textures upside down; set by the library.
uniform vec4 posFixup;

varying vec2 at;
varying vec4 tint;
varying vec4 light;

void main()
{
    gl_Position = vec4(corner.x + posFixup.z, corner.y * posFixup.y + posFixup.w, 0.0, 1.0);
    at = uv.xy;
    tint = color;
    light = add;
}
