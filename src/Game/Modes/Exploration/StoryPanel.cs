namespace Keepfall.Game;

/// <summary>A cut-scene of the exploration. It destroys itself when it is over.</summary>
[Placeholder("exploration")]
public sealed class StoryPanel : Component
{
    public void Open(int storyId) => ZUserData.instance?.cgpointStr.Add(storyId);
}
