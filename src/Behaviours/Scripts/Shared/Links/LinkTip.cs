namespace Keepfall.Game;

/// <summary>Keeps a picture on the far end of a stretched link without stretching it.</summary>
public sealed class LinkTip : Component
{
    /// <summary>A child of the stretched part.</summary>
    public Transform end = null!;

    protected override void OnLateFrame()
    {
        Get<Visual>()!.Enabled = end.Object.ActiveInScene;
        Transform.Position = end.Position;
        Transform.Rotation = end.Rotation;
    }
}
