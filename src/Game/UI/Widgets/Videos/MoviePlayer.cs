namespace Keepfall.Game;

/// <summary>Where a film would play. The game has none, so it shows a notice that can be skipped, and nobody waits for it.</summary>
public sealed class MoviePlayer : QelSingleton<MoviePlayer>
{
    public string movieName = "";

    public SceneObject noVideo = null!;

    public bool IsPlaying() => false;

    public void Play()
    {
        Log.Warning("没有影片：Novice/" + movieName);
        noVideo.Active = true;
    }

    public void DisPlay() => noVideo.Active = false;
}
