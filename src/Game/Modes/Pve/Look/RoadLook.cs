namespace Keepfall.Game;

/// <summary>Shows the road that belongs to the scenery.</summary>
public sealed class RoadLook : Component
{
    /// <summary>The road of each scenery, in the same order.</summary>
    public Sprite[] roads = [];
    public string[] sceneries = [];

    /// <summary>Backgrounds without a road.</summary>
    public string[] roadless = [];

    protected override void OnWake()
    {
        var scenery = NewPveManager.currentData?.bgName;
        Object.Active = !roadless.Contains(scenery);
        if (Array.IndexOf(sceneries, scenery) is >= 0 and var index) Get<SpriteVisual>()!.Sprite = roads[index];
    }
}
