namespace Keepfall.Game;

/// <summary>A chest, or a place where something grows again.</summary>
public sealed class PveAsset : PveFind
{
    /// <summary>The prism that the tasks point at. It blocks no way and isn't among the things left to find.</summary>
    public const string Prism = "50";

    /// <summary>The "type" of a chest.</summary>
    public const int Chest = 1;

    public string boxIcon = "", boxName = "";
    public int type;

    public override void CloneFrom(PvePosBase target)
    {
        base.CloneFrom(target);
        if (target is PveAsset asset) (boxIcon, boxName, type) = (asset.boxIcon, asset.boxName, asset.type);
    }

    public override string ToString() =>
        $"{base.ToString()}\ncostTiLi:{costTiLi}\nprize:{prize}\ngodId:{godId}\n"
        + $"flushTime:{flushTime}\ngodRate:{godRate}\nboxIcon:{boxIcon}\nboxName:{boxName}\ntype:{type}";
}
