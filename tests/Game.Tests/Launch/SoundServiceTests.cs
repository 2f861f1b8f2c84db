/*
 * Plays sounds through ZSoundTool without a real device: the test object installs itself as
 * SoundPlayer.Output and notes each voice that starts or stops in one list. The tests step the
 * World by frames, then compare that list, or the callbacks given, with what they expect. The
 * output is static, so Dispose takes it away before the base class cleans up.
 */
using System.Reflection;
using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

public sealed class SoundServiceTests : WorldTest, ISoundOutput
{
    readonly List<string> heard = [];

    public SoundServiceTests()
    {
        // Open gives back a collection that has to be empty, so a bundle that yields anything
        // stops each test here before it begins.
        foreach (var bundle in new[] { "sounds", "fsounds" }) Assert.Empty(ProjectContent.Open(bundle));
        SoundPlayer.Output = this;
        World.RunFrame(1);
    }

    public override void Dispose()
    {
        SoundPlayer.Output = null;
        base.Dispose();
    }

    void ISoundOutput.Start(Voice voice) => heard.Add(voice.Clip.Name);

    void ISoundOutput.Change(Voice voice) { }

    /// <summary>
    /// The minus keeps stops apart from starts, so one list shows both kinds in their order.
    /// </summary>
    void ISoundOutput.Stop(Voice voice) => heard.Add("-" + voice.Clip.Name);

    [Fact]
    public void Every_name_that_code_and_tables_use_can_be_heard()
    {
        GameTables.Load();
        // IsLiteral leaves only constants, as GetRawConstantValue throws for other fields. The
        // cast also demands that each public constant of ZSoundTool is a string.
        var names = typeof(ZSoundTool).GetFields(BindingFlags.Static | BindingFlags.Public).Where(field => field.IsLiteral)
            .Select(field => (string)field.GetRawConstantValue()!);
        Assert.Equal([], names.Concat(GamePara.uiSoundNames.Values).Where(name => ZSoundTool.GetSound(name, ZSoundTool.SoundType.ui, debug: false) is null));
    }

    [Fact]
    public void A_sound_that_began_a_moment_ago_doesnt_begin_again()
    {
        ZSoundTool.PlaySound("toast");
        World.RunFrame(.05);
        ZSoundTool.PlaySound("toast");
        ZSoundTool.PlaySound("toast,toast");
        World.RunFrame(.06);
        ZSoundTool.PlaySound("toast");
        ZUserData.Sound = false;
        ZSoundTool.PlaySound("kaidui");
        Assert.Equal(["toast", "toast", "toast"], heard);
    }

    [Fact]
    public void Music_follows_the_players_switch()
    {
        ZSoundTool.PlayMusic("home");
        ZSoundTool.PlayMusic("home");
        // Switching off stops "home". "fight" is asked for while music is off, so it stays silent,
        // but it is remembered and starts with the switch.
        ZUserData.Music = false;
        ZSoundTool.PlayMusic("fight", ZSoundTool.SoundType.fight);
        ZUserData.Music = true;
        Assert.Equal(["home", "-home", "fight"], heard);
    }

    [Fact]
    public void A_hero_is_interrupted_by_the_next()
    {
        List<string> done = [];
        ZSoundTool.PlayHeroSound("Match_win", callBack: () => done.Add("first"));
        World.RunFrame(.02);
        ZSoundTool.PlayHeroSound("toast", fadeOutTime: .1f, callBack: () => done.Add("second"));
        // The first callback comes as soon as the next hero speaks, before the fade of .1 seconds
        // is over.
        Assert.Equal(["first"], done);
        World.RunFor(.3);
        Assert.Equal(["Match_win", "-Match_win", "toast"], heard[..3]);
        World.RunFor(2);
        Assert.Equal(["first", "second"], done);
    }

    [Fact]
    public void A_line_that_ends_during_its_fade_calls_back_once()
    {
        List<string> done = [];
        ZSoundTool.PlayHeroSound("Match_win", callBack: () => done.Add("first"));
        World.RunFrame(.02);
        // The fade outlasts both the line and the ten seconds run here. The first line has called
        // back on being interrupted, so its end must not add a second "first".
        ZSoundTool.PlayHeroSound("toast", fadeOutTime: 20, callBack: () => done.Add("second"));
        World.RunFor(10);
        Assert.Equal(["first", "second"], done);
    }

    [Fact]
    public void Sounds_of_stories_end_with_their_time_or_their_owner()
    {
        var owner = new SceneObject("owner");
        ZSoundTool.StoryPlaySound("home", ZSoundTool.SoundType.ui, isLoop: true, isWaitTime: false, 0, owner, 1);
        ZSoundTool.StoryPlaySound("main2", ZSoundTool.SoundType.ui, isLoop: true, isWaitTime: true, 0, null, 1);
        World.RunFrame(.02);
        // Both sounds loop, so no clip's end can stop them. One stop is due after a frame, the
        // other only when the owner is gone.
        Assert.Equal(1, heard.Count(name => name[0] == '-'));
        owner.DestroyNow();
        World.RunFrame(.02);
        Assert.Equal(2, heard.Count(name => name[0] == '-'));
    }
}
