namespace Keepfall.Game;

/// <summary>Shows the road that belongs to the scenery.</summary>
public sealed class RoadLook : Component
{
    /// <summary>The road of each scenery, in the same order.</summary>
    public Sprite[] roads = [];
    public string[] sceneries = [];

    protected override void OnWake()
    {
        var index = Array.IndexOf(sceneries, NewPveManager.currentData?.bgName);
        if (index >= 0) Get<SpriteVisual>()!.Sprite = roads[index];
    }
}
