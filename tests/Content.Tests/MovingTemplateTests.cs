
/*
 * Checks that skeletons, clips, state machines, particles and bone followers can be written in XML
 * templates, and that wrong names in them are found by the build. Write lays down a small rig, a
 * sprite and one template around the given elements. One test then builds, loads the template and
 * runs frames of the world it gets from WorldTest; the other reads the single error of the build.
 */
namespace Keepfall.Content.Tests;

public sealed class MovingTemplateTests : WorldTest
{
    /// <summary>
    /// The head sits 50 above the root and the point "top" 9 above the head. "nod" turns the head
    /// by -90 degrees in one second, which the test of movement counts on.
    /// </summary>
    const string Rig = """
        {
          "bones": [{"name": "root"}, {"name": "head", "parent": "root", "at": [0, -50]}], "attachments": {}, "slots": [], "points": {"top": {"bone": "head", "at": [0, -9]}},
          "skins": {"man": {"files": []}}, "animations": {"nod": {"duration": 1, "bones": {"head": {"rotate": [[0, 0], [1, -90]]}}}}
        }
        """;

    readonly ContentFolder content = new();

    /// <summary>
    /// The check for logged errors comes last, so that errors raised while the world is torn down
    /// count too, and a failure there doesn't keep the folder from being disposed.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        content.Dispose();
        Assert.Empty(Errors);
    }

    string Write(string elements)
    {
        content.WriteSvg("art/rigs/parts/man.svg", "<g id=\"hat\" data-box=\"0 0 9 9\"/>");
        content.Write("art/rigs/man.json", Rig);
        return content.Write("ui/test/it.xml", $"<object name=\"it\">\n{elements}\n</object>");
    }

    [Fact]
    public void Everything_that_moves_can_be_written_in_templates()
    {
        Write("""
            <Skeleton rig="@art/rigs/man" skinName="man"/>
            <ClipPlayer playOnEnable="rise"><clips><clip name="rise" wrap="loop"><tracks><track target="#hat" property="localY" curve="0:0 1:8"/></tracks></clip></clips></ClipPlayer>
            <StateAnimator><parameters><parameter name="Nod" kind="trigger"/></parameters></StateAnimator>
            <Particles burst="2..3" life="1" startColor="#ff0000 | #00ff00" colorOverLife="0:#ffffff 1:#ffffff00" sizeOverLife="0:0 1:1"/>
            <object name="Idle"><AnimatorState loop="true" duration="1"><next><change to="Nodding" when="Nod"/></next></AnimatorState></object>
            <object name="Nodding"><AnimatorState animation="nod"/></object>
            <object name="hat"><BoneFollower point="top"/></object>
            <object name="boat"><Bob by="0,3" phase="0.5"/></object>
            """);
        Assert.Empty(content.Build());
        var it = Assets.Load<Template>("ui", "test", "it").Create().Copy();

        // The trigger is the condition for going from Idle to Nodding; one short frame is enough
        // for the change to happen and the animation to start.
        it.Get<StateAnimator>()!.Fire("Nod");
        World.RunFrame(.02);
        Assert.Equal("nod", it.Get<Skeleton>()!.Playing(0)!.Name);
        World.RunFor(1);
        // The nod is over after 1.02 seconds. The head has turned by a quarter, so the point 9
        // above it now lies 9 to the left. The clip "rise" moves the hat's localY alone and
        // doesn't disturb X.
        Assert.Equal(-9, it.Child("hat")!.Transform.LocalPosition.X, .1f);
    }

    [Theory]
    [InlineData("<Skeleton rig='@art/rigs/man' skinName='woman'/>", "rig man has no skin woman, only man")]
    [InlineData("<Skeleton rig='@art/rigs/man' animation='nods'/>", "rig man has no animation nods, only nod")]
    [InlineData("<object name='man'><Skeleton rig='@art/rigs/man'/><object name='hat'><BoneFollower bone='tail'/></object></object>",
        "rig man has no bone tail, only root, head")]
    [InlineData("<ClipPlayer playOnEnable='fall'/>", "there is no clip fall")]
    [InlineData("<ClipPlayer><clips><clip><tracks><track target='#it' property='alpha'/></tracks></clip></clips></ClipPlayer>",
        "a Transform has no number alpha to animate")]
    [InlineData("<AutoTween property='height' to='1'/>", "a Transform has no number height to animate")]
    [InlineData("<object name='a'><StateAnimator/><object name='Idle'><AnimatorState><next><change to='Run'/></next></AnimatorState></object></object>",
        "there is no state Run, only Idle")]
    [InlineData("<object name='a'><StateAnimator/><object name='Idle'><AnimatorState><next><change to='Idle' when='!Fall'/></next></AnimatorState></object></object>",
        "there is no parameter Fall")]
    [InlineData("<Particles burst='two'/>", "'two' is no NumberRange")]
    public void Wrong_names_are_found_when_content_is_built(string element, string message)
    {
        var file = Write(element);
        // One wrong name must give exactly one error, without others that follow from it.
        var error = Assert.Single(content.Build());
        Assert.Equal((file, 2), (error.File, error.Line));
        Assert.StartsWith(message, error.Message);
    }
}
