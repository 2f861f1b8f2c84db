/*
 * Plays a film from the "movie" page over running music and checks what the player reports while
 * it runs, after it ends, after a skip and when the film is missing. The constructor starts the
 * music and then clicks play, so each test begins with a film already on.
 */
namespace Keepfall.Game.Tests;

public sealed class MoviePlayerTests : WidgetPageTest
{
    readonly SceneObject page;
    readonly MoviePlayer player;
    Voice? music;

    public MoviePlayerTests()
    {
        page = Open("movie");
        player = MoviePlayer.current!;
        // Subscribed before PlayMusic so that the music's voice is the one caught; ??= keeps the
        // first voice whatever starts later.
        SoundPlayer.Started += voice => music ??= voice;
        ZSoundTool.PlayMusic(ZSoundTool.S_main2);
        Click(page, "play");
    }

    [Fact]
    public void A_film_silences_the_music_and_is_gone_when_it_ends()
    {
        Assert.Equal((true, false), (player.IsPlaying(), music!.Playing));
        World.RunFor(4);
        Assert.True(player.IsPlaying());
        World.RunFor(4);
        Assert.Equal((false, 0), (player.IsPlaying(), player.Object.ChildCount));
    }

    [Fact]
    public void A_film_can_be_skipped_once()
    {
        Click(page, "MovieSkip");
        Assert.Equal((false, 0), (player.IsPlaying(), player.Object.ChildCount));
        Click(page, "play");
        Assert.Null(page.FindBelow<MoviePlayer>()!.Object.Child(0).Child("MovieSkip"));
    }

    [Fact]
    public void Nobody_waits_for_a_film_that_does_not_exist()
    {
        player.DisPlay();
        player.movieName = "lost";
        player.Play();
        Assert.False(player.IsPlaying());
        Assert.Equal(["没有影片：Novice/lost"], Errors);
        // The base class asserts in Dispose that Errors is empty, so the expected message has to
        // be taken out here.
        Errors.Clear();
    }
}
