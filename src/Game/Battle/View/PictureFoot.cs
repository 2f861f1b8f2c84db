namespace Keepfall.Game;

/// <summary>Lets a layer of the scenery lie at the lower edge of the picture, under the controls, also in tall windows, which show more ground.</summary>
public sealed class PictureFoot : Component
{
    const float UsualFoot = -NFCamera.SHOW_H / 2f / NFCamera.BG_PRE_UNIT;

    float moved;

    protected override void OnLateFrame()
    {
        if (NFCamera.current is not { cameraRange.Min.Y: var foot }) return;
        var shift = MathF.Min(0, foot - UsualFoot);
        if (shift == moved) return;
        Transform.Position += new System.Numerics.Vector3(0, shift - moved, 0);
        moved = shift;
    }
}
