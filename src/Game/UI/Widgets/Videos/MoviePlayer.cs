namespace Keepfall.Game;

/// <summary>Placeholder for video playback: it shows a notice and never reports playing.</summary>
[Placeholder("video")]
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
