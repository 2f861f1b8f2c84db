namespace Keepfall.Game;

/// <summary>Shows the road that belongs to the scenery.</summary>
public sealed class RoadLook : Component
{
    /// <summary>The road of each scenery, in the same order.</summary>
    public Sprite[] roads = [];
    public string[] sceneries = [];

    /// <summary>Backgrounds without a road.</summary>
    public string[] roadless = [];

    /// <summary>World height of the road's surface in this fight; none without a road.</summary>
    public static float? Surface { get; private set; }

    protected override void OnEnable() => Surface = Transform.Position.Y;

    protected override void OnDisable() => Surface = null;

    protected override void OnWake()
    {
        var scenery = NewPveManager.currentData?.bgName;
        Object.Active = !roadless.Contains(scenery);
        if (Array.IndexOf(sceneries, scenery) is >= 0 and var index) Get<SpriteVisual>()!.Sprite = roads[index];
    }
}
