using System.Collections;

namespace Keepfall.Game;

/// <summary>Plays films: templates of ui/novice that move and sound by their effect "播放", and are gone when it ends.</summary>
public sealed class MoviePlayer : QelSingleton<MoviePlayer>
{
    /// <summary>The film's template.</summary>
    public string movieName = "";

    /// <summary>Offers a button that ends the film, once.</summary>
    public bool canSkipBtn;

    /// <summary>A picture for that button, in place of the usual face.</summary>
    public Sprite? texture;

    SceneObject? film;
    Routine? running;

    public bool IsPlaying() => running is { Running: true };

    public void Play()
    {
        if (Assets.Load<Template>("ui", "novice", movieName, canNull: true) is not { } template)
        {
            Log.Error("没有影片：Novice/" + movieName);
            return;
        }
        DisPlay();
        ZSoundTool.StopMusic();
        film = template.Create(Object);
        if (canSkipBtn) OfferSkip(film);
        running = StartRoutine(Run(film.Get<VEffectController>()!));
    }

    /// <summary>Ends the film and takes it away.</summary>
    public void DisPlay()
    {
        running?.Stop();
        film.Live()?.Destroy();
        film = null;
    }

    protected override void OnWake()
    {
        base.OnWake();
        Object.SurviveScenes();
    }

    IEnumerator Run(VEffectController effects)
    {
        yield return effects.Play("播放");
        DisPlay();
    }

    void OfferSkip(SceneObject over)
    {
        var skip = Assets.Load<Template>("ui", "novice", "MovieSkip").Create(over);
        if (texture is not null)
        {
            skip.Get<Image>()!.Sprite = texture;
            skip.Child("contents")!.Active = false;
        }
        skip.Get<Button>()!.Clicked += () =>
        {
            DisPlay();
            canSkipBtn = false;
        };
    }
}
