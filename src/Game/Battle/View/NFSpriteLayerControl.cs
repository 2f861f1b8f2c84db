namespace Keepfall.Game;

/// <summary>Keeps the sorting order of a unit's pictures: a base order plus, for units that move, an offset by their distance from the middle.</summary>
public sealed class NFSpriteLayerControl : Component
{
    const int OrdersPerUnit = 100, MaxOffset = 2000;

    int updateLayer;

    public int baseLayer = -3000;

    /// <summary>Follows the horizontal position every frame.</summary>
    public bool dynamic;

    public NFSpriteLayerElement[] NFSpriteLayerElements = [];

    /// <param name="useDis">Adds the offset for the position: units further from the middle are drawn in front; in the lane mode, those further left.</param>
    public void UpdateLayer(bool useDis)
    {
        var x = useDis ? (int)Math.Clamp(Transform.Position.X * OrdersPerUnit, -MaxOffset, MaxOffset) : 0;
        Apply(baseLayer + (NFFight.current is { fightType: GamePara.FIGHT_TYPE_CASTLE_CORE } ? -x : Math.Abs(x)), force: false);
    }

    /// <summary>Sorts by this order alone, without base or offset.</summary>
    public void UpdateLayer(int order, bool force)
    {
        updateLayer = order;
        Apply(order, force);
    }

    /// <summary>Shifts the order last given to <see cref="UpdateLayer(int, bool)"/>.</summary>
    public void AddLayer(int order, bool force) => UpdateLayer(updateLayer + order, force);

    protected override void OnWake() => Get<NFUnit>()?.OnMyStart += ResumeElements;

    protected override void OnEnable()
    {
        if (dynamic) UpdateLayer(useDis: true);
    }

    protected override void OnFrame()
    {
        if (dynamic && NFFight.current is not null) UpdateLayer(useDis: true);
    }

    void ResumeElements(NFUnit unit)
    {
        foreach (var element in NFSpriteLayerElements) element.StopUpdate = false;
    }

    void Apply(int order, bool force)
    {
        foreach (var element in NFSpriteLayerElements)
        {
            if (element.IsLive()) element.UpdateLayer(order, force);
            else Log.Warning($"NFSpriteLayerControl丢失引用:{Object.GetPath()}");
        }
    }
}
