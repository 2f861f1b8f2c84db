
/*
 * Checks three small components: PassCube shows a camera's picture on a sprite, ParticelOrderSet
 * raises the drawing order of an effect, and Play_anim ties the space key to an animator
 * parameter.
 */
namespace Keepfall.Game.Tests;

public sealed class TrialComponentTests : WorldTest
{
    [Fact]
    public void A_sprite_shows_what_a_camera_sees()
    {
        var camera = new SceneObject("eye").Add<Camera>();
        var cube = new SceneObject("cube").Add<SpriteVisual>();
        cube.Object.Add(new PassCube { useCamera = camera, mr = cube });
        // The camera's target and the sprite's texture must be one object, so that what the camera
        // draws appears without copying.
        Assert.Same(Assert.IsType<CameraTexture>(camera.Target), cube.Sprite?.Texture);
    }

    [Fact]
    public void An_effect_is_lifted_with_all_that_shows_of_it()
    {
        var effect = new SceneObject("effect").Add<ParticelOrderSet>();
        var spark = new SceneObject("spark", effect.Object).Add(new SpriteVisual { Order = 3 });
        var hidden = new SceneObject("hidden", effect.Object).Add<SpriteVisual>();
        hidden.Object.Active = false;
        effect.EditorOrder();
        // The visible spark keeps its own 3 on top of the 10010 added; the inactive sprite is
        // passed over and stays at 0.
        Assert.Equal((10013, 0), (spark.Order, hidden.Order));
    }

    [Fact]
    public void The_space_key_plays_while_it_is_held()
    {
        var anim = new SceneObject("hero").Add(new StateAnimator { Parameters = [new() { Name = "play" }] });
        anim.Object.Add<Play_anim>();
        foreach (var down in new[] { true, false })
        {
            Keys.Report(Key.Space, down);
            // A frame has to run after each report, since the component passes the key on during a
            // frame.
            World.RunFrame(.02);
            Assert.Equal(down, anim.IsSet("play"));
        }
    }
}
