namespace Keepfall.Game;

/// <summary>The blank paper over what the player hasn't uncovered.</summary>
public sealed class BigMapFogMask : FogMask
{
    static LatticeMap Map => GamePara.bigmap_lattices;

    /// <summary>Shows the player's map.</summary>
    public void Load()
    {
        Load(new(Map.Width, Map.Height));
        foreach (var cell in ZUserData.instance!.GetBigMapMasks()) Open(cell, anima: false);
        ShowAtOnce();
    }

    public void Open(GridPos cell, bool anima = true) => SetPosAlpha0(cell.X, Map.Height - 1 - cell.Y, anima);
}
