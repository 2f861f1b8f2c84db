
/*
 * Checks three kinds of singletons: QelSingleton follows the component added last, Singleton makes
 * its own object on the first read of Instance, and PymSingleton builds a plain object through a
 * non-public constructor. The scene tests clear the world to see which instances survive.
 */
namespace Keepfall.Game.Tests;

public class SingletonTests : WorldTest
{
    sealed class Fight : QelSingleton<Fight>;

    sealed class Toasts : Singleton<Toasts>;

    sealed class Hidden : PymSingleton<Hidden>
    {
        /// <summary>
        /// Without this line C# would supply a public constructor, and PymSingleton looks for a
        /// non-public one.
        /// </summary>
        Hidden() { }
    }

    sealed class Needy : PymSingleton<Needy>
    {
        public Needy(int _) { }
    }

    [Fact]
    public void The_newest_component_is_current_until_it_is_destroyed()
    {
        var a = new SceneObject("a").Add<Fight>();
        var b = new SceneObject("b").Add<Fight>();
        // Destroying the older component must not clear current, which already points to the newer
        // one.
        a.Object.DestroyNow();
        Assert.Same(b, Fight.current);
        b.Object.DestroyNow();
        Assert.Null(Fight.current);
    }

    [Fact]
    public void One_instance_is_made_when_asked_for_and_outlives_scenes()
    {
        var toasts = Toasts.Instance;
        Assert.Equal("Toasts", toasts.Object.Name);
        var second = new SceneObject("second");
        // A second component doesn't take over: its object is gone after the clear, while the
        // first instance lives on.
        second.Add<Toasts>();
        World.RunFrame(.02);
        World.ClearScene();
        Assert.True(second.Destroyed);
        Assert.Same(toasts, Toasts.Instance);
        Assert.True(toasts.IsLive());
    }

    [Fact]
    public void One_that_hangs_under_a_parent_goes_with_its_scene()
    {
        // Under a parent the instance isn't kept across scenes, so the next read of Instance gives
        // a new one.
        var toasts = new SceneObject("toasts", new SceneObject("canvas")).Add<Toasts>();
        Assert.Same(toasts, Toasts.Instance);
        World.ClearScene();
        Assert.NotSame(toasts, Toasts.Instance);
    }

    [Fact]
    public void A_plain_singleton_needs_a_constructor_without_arguments()
    {
        Assert.Same(Hidden.Instance, Hidden.Instance);
        Assert.Equal("Non-public ctor() not found!", Assert.Throws<InvalidOperationException>(() => Needy.Instance).Message);
    }
}
