using System.Numerics;

namespace Keepfall.Game;

/// <summary>A tree, a house or a piece of land: only to look at.</summary>
public sealed class PveOrnament : PvePosBase
{
    public string spName = "";

    /// <summary>Degrees about each axis.</summary>
    public Vector3 rotate;

    /// <summary>Its tint; clear stands for none.</summary>
    public Color color;

    Sprite? sprite;

    public Sprite GetSprite() => sprite ??= Assets.Load<Sprite>("newpve", "ornament", Path.GetFileNameWithoutExtension(spName));

    public override void CloneFrom(PvePosBase target)
    {
        base.CloneFrom(target);
        if (target is PveOrnament ornament) (spName, rotate, color) = (ornament.spName, ornament.rotate, ornament.color);
    }
}
