using System.Numerics;

namespace Keepfall.Game;

public static class QuaternionTool
{
    /// <summary>The rotation with its angle about y replaced, in degrees.</summary>
    public static Quaternion SetY(this Quaternion q, float y) => Angles.FromEuler(Angles.ToEuler(q) with { Y = y });

    public static Quaternion SetZ(this Quaternion q, float z) => Angles.FromEuler(Angles.ToEuler(q) with { Z = z });

    /// <summary>Mirrors the camera's picture left to right; a second call mirrors it back.</summary>
    public static void MirrorFlipCamera(this Camera camera) => camera.Mirrored = !camera.Mirrored;
}
