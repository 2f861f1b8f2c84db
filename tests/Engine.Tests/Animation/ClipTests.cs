
/*
 * Plays keyed clips and picture sequences in frames of .02 seconds and checks where they stand
 * after a counted number of them. MakePlayer builds a box with one clip and notes its calls and
 * its end in told, so a test can compare what happened and in which order.
 */
namespace Keepfall.Engine.Tests;

public class ClipTests : WorldTest
{
    readonly List<string> told = [];

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) World.RunFrame(.02);
    }

    ClipPlayer MakePlayer(ClipWrap wrap)
    {
        var player = new ClipPlayer();
        var box = new SceneObject("box");
        // The curve climbs evenly from 0 to 2 within .2 seconds, so the height is ten times the
        // clip's time, and the call named half comes midway.
        player.Clips.Add(new()
        {
            Name = "rise", Wrap = wrap, Calls = [new() { Time = 0, Name = "start" }, new() { Time = .1f, Name = "half" }],
            Tracks = [new() { Target = box.Transform, Property = "localY", Curve = KeyedCurve.Parse("0,0,0,10,0,0.2,2,10,0,0") }],
        });
        player.Happened += told.Add;
        player.Ended += clip => told.Add($"{clip.Name} over");
        return box.Add(player);
    }

    [Theory]
    [InlineData(ClipWrap.Once, 2f, "start half rise over")]
    [InlineData(ClipWrap.Loop, 1f, "start half start half")]
    [InlineData(ClipWrap.Swing, 1f, "start half start half")]
    public void A_clip_moves_its_targets_and_calls_at_its_times(ClipWrap wrap, float height, string calls)
    {
        var player = MakePlayer(wrap);
        Assert.True(player.Play("rise"));
        // An unknown name is refused and leaves the clip that is playing alone.
        Assert.False(player.Play("fall"));
        // That makes .3 seconds, half a length past the end. Once rests at 2, Loop is halfway up
        // again, and Swing is halfway down, yet it makes its calls in the same order as on the way
        // up.
        Frames(15);
        Assert.Equal(height, player.Transform.LocalPosition.Y, .001f);
        Assert.Equal(calls, string.Join(' ', told));
    }

    [Fact]
    public void It_plays_backwards_from_its_end()
    {
        var player = MakePlayer(ClipWrap.Once);
        player.Speed = -1;
        player.Play("rise");
        // Play puts the box at the end of the clip at once, before a frame has run.
        Assert.Equal(2, player.Transform.LocalPosition.Y);
        Frames(5);
        Assert.Equal(1, player.Transform.LocalPosition.Y, .001f);
        Frames(5);
        Assert.Equal(0, player.Transform.LocalPosition.Y, .001f);
        Assert.False(player.Playing);
    }

    /// <summary>
    /// The animation shows its frames through a sprite holder on the same object, and this is the
    /// least that will do.
    /// </summary>
    class Picture : Component, ISpriteHolder
    {
        public Sprite? Sprite { get; set; }
    }

    sealed class NoTexture : Texture
    {
        public override string Name => "none";
        public override int Width => 1;
        public override int Height => 1;
    }

    [Fact]
    public void Frames_follow_each_other_24_a_second()
    {
        var picture = new SceneObject("picture").Add<Picture>();
        var frames = picture.Object.Add(new FrameAnimation
        {
            PlayOnEnable = false, Loop = false,
            Frames = [.. Enumerable.Range(0, 12).Select(i =>
                new Sprite { Name = $"{i}", Texture = new NoTexture(), X = 0, Y = 0, Width = 1, Height = 1, Box = default, Drawn = default })],
        });
        frames.Ended += () => told.Add("over");
        frames.Play();
        Assert.Equal("0", picture.Sprite!.Name);
        // 13 frames are .26 seconds, and 24 times that is 6.24, so picture 6 is showing.
        Frames(13);
        Assert.Equal("6", picture.Sprite!.Name);
        // By now .66 seconds have passed, while 12 pictures last only .5. The last one stays, and
        // the end is told once.
        Frames(20);
        Assert.Equal("11", picture.Sprite!.Name);
        Assert.Equal(["over"], told);
    }
}
