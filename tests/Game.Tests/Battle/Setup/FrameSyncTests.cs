/*
 * Checks how `FrameSync` takes in numbered frames and how time in the fight follows them. The loop
 * is attached to the fight's object, and each test starts the relay through `MyStart`: standalone
 * fights make their own frames, the others receive them through `ReciveSyncFrame`. The tests cover
 * a backlog, a return to a running fight, frame rate and a lost connection.
 */
namespace Keepfall.Game.Tests;

public sealed class FrameSyncTests : BattleTest
{
    readonly FrameSync loop;

    public FrameSyncTests() => loop = Fight.Object.Add<FrameSync>();

    static NFFightSync Relay => NFFightSync.current!;

    [Fact]
    public void A_backlog_of_frames_is_applied_one_every_third_step()
    {
        Relay.MyStart(standalone: false);
        for (var number = 10; number < 13; number++) loop.ReciveSyncFrame(new() { [FrameSync.FRAMEID] = number });
        // The first frame shows at the third step, the next at the sixth and the ninth. Until then
        // the countdown keeps its starting 1.
        Assert.Equal([1, 1, 10, 10, 10, 11, 11, 11, 12, 12], Enumerable.Range(0, 10).Select(_ =>
        {
            Step();
            return Relay.startCountdown;
        }));
    }

    [Fact]
    public void Who_comes_back_while_the_other_client_is_cut_off_learns_the_time_from_the_next_frame()
    {
        new SceneObject("player").Add<ZUserData>();
        Relay.MyStart(standalone: false);
        Relay.StartRoutine(NFFightQuickly.StartQuickly());
        World.RunFor(.4);
        loop.ReciveSyncFrame(new() { [FrameSync.FRAMEID] = 12 });
        World.RunFor(.4);
        // Less than a second has been run, so a time above 11 can only come from frame 12.
        Assert.InRange(QelFixedUpdateManager.time, 11, 11.5f);
    }

    /// <summary>
    /// In 5.5 seconds full speed gives 5 frames, half speed 2 (2.75 seconds' worth), and a stopped
    /// clock none.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 5)]
    [InlineData(.5f, 1, 2)]
    [InlineData(1, 0, 0)]
    public void A_standalone_fight_makes_a_frame_each_second(float loopRate, float clockRate, int frames)
    {
        Fight.fightType = GamePara.FIGHT_TYPE_Test;
        Relay.MyStart(standalone: true);
        loop.newGuiderTimeScale = loopRate;
        Clock.newGuiderTimeScale = clockRate;
        var made = 0;
        loop.OnSyncFrameUpdate += _ => made++;
        World.RunFor(5.5);
        // Frames still waiting in the queue count too, since they were made but not yet applied.
        Assert.Equal(frames, made + loop.syncFramesCount);
    }

    [Fact]
    public void Online_five_silent_seconds_after_the_first_frame_count_as_a_lost_connection()
    {
        var home = new SceneObject("server");
        var server = home.Add<QelNetManager>();
        server.client = home.Add<ScriptedServer>();
        server.proto = home.Add<VNETProtocol>();
        var hub = new SceneObject("hub").Add<VServer>();
        hub.manager = hub.fightServer = server;
        World.RunFrame(0);
        server.Connect2("server", 1, -1);
        var losses = 0;
        server.InReConnect += _ => losses++;
        Relay.MyStart(standalone: false);
        World.RunFor(8);
        // The eight silent seconds before this frame must not count. The watch starts here: 4.9
        // seconds pass without a loss, and 5.2 bring exactly one.
        loop.ReciveSyncFrame([]);
        World.RunFor(4.9);
        Assert.Equal(0, losses);
        World.RunFor(.3);
        Assert.Equal(1, losses);
        // The player has been asked to log in again.
        server.Close();
        // Another 20 silent seconds on a closed connection must not report a second loss.
        World.RunFor(20);
        Assert.Equal(1, losses);
    }
}
