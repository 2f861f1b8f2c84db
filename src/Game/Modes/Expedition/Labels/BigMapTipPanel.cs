namespace Keepfall.Game;

/// <summary>The castles, chests and monsters in view. Each gets its label when it is first seen, and keeps it while the map is open.</summary>
public sealed class BigMapTipPanel : Component
{
    public BigMapCastleTip bigMapCastleTipTemplate = null!;
    public BigMapMonsterTip bigMapMonsterTipTemplate = null!;
    public BigMapOtherTip bigMapOtherTipTemplate = null!;

    /// <summary>Castles that the player hasn't reached yet show above the paper.</summary>
    public SceneObject aboveFog = null!;

    readonly Dictionary<LatticeMapData, BigMapTipTemplateBase> labels = [];
    LatticeMapData[] things = [];

    /// <summary>The label of something in view.</summary>
    public BigMapTipTemplateBase? TipOf(LatticeMapData thing) => labels.GetValueOrDefault(thing) is { Object.Active: true } label ? label : null;

    /// <summary>Shows what is there in an area of cells, and nothing else.</summary>
    public void Flush(GridPos from, GridPos to)
    {
        foreach (var thing in things)
        {
            var isInView = thing.latticeX <= to.X && thing.latticeX + thing.sizeX > from.X && thing.latticeY <= to.Y && thing.latticeY + thing.sizeY > from.Y;
            var isShown = isInView && IsVisible(thing);
            if (labels.TryGetValue(thing, out var label)) label.Object.Active = isShown;
            else if (isShown) Show(thing);
        }
    }

    /// <summary>Shows a thing as it is now, such as a castle that was just reached or taken.</summary>
    public void Reload(LatticeMapData thing)
    {
        if (labels.ContainsKey(thing)) Show(thing);
    }

    /// <summary>Shows everything in view as it is now.</summary>
    public void ReloadAll()
    {
        foreach (var (thing, label) in labels)
            if (label.Object.Active) Show(thing);
    }

    protected override void OnWake() => things = [.. GamePara.bigmap_lattices.Things.Where(static thing =>
        thing.latticeMapType is LatticeMapType.Castle or LatticeMapType.Box or LatticeMapType.Monster)];

    static bool IsVisible(LatticeMapData thing) =>
        thing.latticeMapType == LatticeMapType.Castle ? BigMapCastleTip.IsVisible(thing) : BigMapWidgetTools.IsThere(thing);

    void Show(LatticeMapData thing)
    {
        if (!labels.TryGetValue(thing, out var label))
            labels[thing] = label = thing.latticeMapType switch
            {
                LatticeMapType.Castle => bigMapCastleTipTemplate.Copy(Object),
                LatticeMapType.Monster => bigMapMonsterTipTemplate.Copy(Object),
                _ => bigMapOtherTipTemplate.Copy(Object),
            };
        label.Object.Active = true;
        label.Show(thing);
        Place(label);
    }

    /// <summary>Puts a label behind those that stand further down.</summary>
    void Place(BigMapTipTemplateBase label)
    {
        var layer = label.currentData.isMain || BigMapWidgetTools.IsOpen(label.currentData.GetPos()) ? Object : aboveFog;
        label.Object.SetParent(layer);
        label.Object.MoveLast();
        for (var i = 0; i < layer.ChildCount; i++)
        {
            if (layer.Child(i).Get<BigMapTipTemplateBase>() is not { Object.Active: true } other || other.Foot <= label.Foot) continue;
            label.Object.Index = i;
            return;
        }
    }
}
