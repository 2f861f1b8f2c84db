namespace Keepfall.Game;

/// <summary>One sorted picture of a <see cref="NFSpriteLayerControl"/>.</summary>
public sealed class NFSpriteLayerElement : Component
{
    /// <summary>Changes of the order up to this size wait for the end of the frame.</summary>
    const int SmallChange = 20;

    int? targetLayer;

    /// <summary>Added to the order that the control gives.</summary>
    public int thisLayer;

    /// <summary>Leaves the order to others until the unit starts again.</summary>
    public bool StopUpdate;

    Visual? _renderer => field ??= Get<Visual>();

    public void UpdateLayer(int parentLayer, bool force)
    {
        var target = parentLayer + thisLayer;
        targetLayer = target;
        if (_renderer is { } visual && (force || Math.Abs(visual.Order - target) > SmallChange)) visual.Order = target;
    }

    public void DebugLayer()
    {
        if (_renderer is not { } visual || targetLayer is not { } target) return;
        Log.Info($"{Object.GetPath()}:{visual.Order},{Object.Layer}");
        visual.Order = target;
    }

    protected override void OnLateFrame()
    {
        if (!StopUpdate && targetLayer is { } target && NFFight.current is not null) _renderer?.Order = target;
    }
}
