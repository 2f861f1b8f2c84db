namespace Keepfall.Game;

/// <summary>The place of a film. The game can't play films yet: it says so, and nobody waits for one.</summary>
[Placeholder("video")]
public sealed class MoviePlayer : QelSingleton<MoviePlayer>
{
    public string movieName = "";

    /// <summary>Says that there is nothing to see.</summary>
    public SceneObject noVideo = null!;

    public bool IsPlaying() => false;

    public void Play()
    {
        Log.Warning("没有影片：Novice/" + movieName);
        noVideo.Active = true;
    }

    public void DisPlay() => noVideo.Active = false;
}
