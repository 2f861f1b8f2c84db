namespace Keepfall.Game;

/// <summary>Resizes an object in the studio, to show others adapting to its size.</summary>
public sealed class FollowSample : Component
{
    public UiRect leader = null!;

    public void Width(float width) => leader.SetSize(leader.Size with { X = width });

    public void Height(float height) => leader.SetSize(leader.Size with { Y = height });
}
