
/*
 * Checks the two pools for scene objects: QelPool, which queues objects by name, and
 * ComponentPool, which is itself a component. NewPool builds a QelPool whose callbacks switch
 * objects on and off and count returns in retrieved. With a timeout the pool disposes of idle
 * objects as the world's time passes, so those tests run frames between the calls.
 */
namespace Keepfall.Game.Tests;

public class QelPoolTests : WorldTest
{
    sealed class Owner : Component;

    sealed class Lines : ComponentPool<Owner>
    {
        protected override void OnWake() => Prepare(() => new SceneObject("line").Add<Owner>());
    }

    /// <summary>
    /// Made on first use and then kept, so the pool and the test act on the same owner.
    /// </summary>
    Owner Parent => field ??= new SceneObject("owner").Add<Owner>();
    int retrieved;

    QelPool<SceneObject> NewPool(float timeOut = 0) => new(
        name => new SceneObject(name),
        (_, item) => item.Active = true,
        (_, item) =>
        {
            item.Active = false;
            retrieved++;
        },
        timeOut,
        Parent);

    [Fact]
    public void An_object_returned_twice_is_queued_once()
    {
        var pool = NewPool();
        var spark = pool.Get("spark")!;
        pool.MyDestory(spark, "spark");
        pool.MyDestory(spark, "spark");
        Assert.False(spark.Active);
        // The callback runs for the second return too; just the queue refuses the duplicate, as
        // the last line shows.
        Assert.Equal(2, retrieved);
        Assert.Same(spark, pool.Get("spark"));
        Assert.True(spark.Active);
        Assert.NotSame(spark, pool.Get("spark"));
    }

    [Fact]
    public void Objects_destroyed_while_waiting_are_passed_over()
    {
        var pool = NewPool();
        pool.PreLoad("spark", 2);
        var (first, second) = (pool.GetQueue("spark").First(), pool.GetQueue("spark").Last());
        first.DestroyNow();
        Assert.Same(second, pool.Get("spark"));
        // The queue is empty by now, so this one is newly made.
        Assert.True(pool.Get("spark").IsLive());
    }

    [Fact]
    public void A_name_nobody_asks_for_is_disposed_of()
    {
        var pool = NewPool(timeOut: 10);
        var (idle, used) = (pool.Get("a")!, pool.Get("a")!);
        pool.MyDestory(idle, "a");
        // Stays a second short of the timeout. Asking for "b" must not renew the time of "a",
        // which runs out in the next 3 seconds.
        World.RunFor(9, .1);
        pool.Get("b");
        World.RunFor(3, .1);
        Assert.True(idle.Destroyed);
        // An object in use is not the pool's to destroy, and it can still be returned after its
        // name was disposed of.
        Assert.True(used.IsLive());
        pool.MyDestory(used, "a");
        Assert.Same(used, pool.Get("a"));
    }

    [Fact]
    public void A_pool_of_a_unit_that_is_used_again_goes_on_disposing()
    {
        var pool = NewPool(timeOut: 10);
        // Switching the owner off for a frame must not end the disposal for good; otherwise the
        // idle object would outlive its 10 seconds.
        Parent.Object.Active = false;
        World.RunFrame(.1);
        Parent.Object.Active = true;
        var idle = pool.Get("a")!;
        pool.MyDestory(idle, "a");
        World.RunFor(12, .1);
        Assert.True(idle.Destroyed);
    }

    [Fact]
    public void Components_wait_switched_off_and_go_with_their_pool()
    {
        var pool = new SceneObject("lightning").Add<Lines>();
        var (a, b) = (pool.Pop(), pool.Pop());
        pool.Push(a);
        Assert.False(a.Object.Active);
        Assert.Same(a, pool.Pop());
        pool.Push(a);
        pool.Push(b);
        // Destroyed while it waits and then pushed once more: neither entry may be handed out, so
        // the next Pop gives a.
        b.Object.DestroyNow();
        pool.Push(b);
        Assert.Same(a, pool.Pop());
        // Back in the pool, so that it goes when the pool is destroyed. The frame that follows
        // gives the destruction time to happen.
        pool.Push(a);
        pool.Object.DestroyNow();
        World.RunFrame(.02);
        Assert.True(a.Destroyed);
    }
}
