/*
 * Drives a network manager against a scripted server: Server.Answer decides the reply to a call,
 * Server.Say pushes a message nobody asked for, and Server.Came records what arrived. Replies and
 * pushes are handled while Run lets frames pass, so a test queues its traffic, runs, and then
 * compares what was heard or logged.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class CallTests : ManagerTest
{
    readonly List<string> heard = [];

    public CallTests() => Connect();

    Action<int, object?> Hear(string name) => (code, value) => heard.Add($"{name} {code} {value ?? "-"}");

    [Fact]
    public void Each_reply_reaches_its_own_callback()
    {
        Server.Answer = (method, arguments) => method switch
        {
            "Double" => (0, (int)arguments[0]! * 2),
            "Fail" => (7, "nope"),
            _ => (0, null),
        };
        // OnError comes in addition to the call's own callback and after it, so the failed call is
        // heard twice.
        Manager.OnError += (_, code, value) => heard.Add($"error {code} {value}");
        Manager.Call("Double", Hear("a"), 1);
        Manager.Call("Double", Hear("b"), 2);
        Manager.Call("Fail", Hear("c"));
        Manager.Call("Empty", Hear("d"));
        // No callback may run inside Call itself.
        Assert.Empty(heard);
        Run(0.1);
        Assert.Equal(["a 0 2", "b 0 4", "c 7 nope", "error 7 nope", "d 0 -"], heard);
    }

    [Fact]
    public void Some_calls_have_channels_of_their_own()
    {
        foreach (var method in new[] { "ES", "UserDie", "UpLoad", "Other" }) Manager.Call(method);
        Run(0.1);
        // The number after @ is the channel; a call without one of its own is listed by its bare
        // name.
        Assert.Equal(["ES@150", "UserDie@1", "UpLoad@2", "Other"], Server.Came);
    }

    [Fact]
    public void A_message_without_a_method_is_a_frame_sync_and_an_array_becomes_a_table()
    {
        Manager.proto.OnSyncCallBack += table => heard.Add($"{table[0]} {table[1]} {table["k"]}");
        // The array's items get the keys 0 and 1, so "k" is missing and the line ends in a space.
        // The cast keeps the array one argument instead of spreading it.
        Server.Say(null, 0, (object)new object?[] { 7, "a" });
        Server.Say("SyncCallBack", 0, new Hashtable { ["k"] = 1 });
        Run(0.1);
        Assert.Equal(["7 a ", "  1"], heard);
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_does_not_fit_is_logged_and_the_rest_goes_on()
    {
        Manager.proto.OnEventSyncCallBack += batch => heard.Add((string)batch!);
        Manager.Call("Test", (_, _) => throw new InvalidOperationException("callback"));
        Server.SayBytes(2, 255, 255, 255, 255);
        Server.SayBytes(250);
        Server.Say("ES", 0, 1); // one value where two belong
        Server.Say("ES", 0, "no number", "x");
        Server.Say("NobodyKnowsThis", 0, 1);
        Server.Say("C_Test1", 0, "a second reply");
        // The one well-formed event comes last, so hearing it proves that nothing before it
        // stopped the queue.
        Server.Say("ES", 0, 1, "good");
        Run(0.1);
        Assert.Equal(["good"], heard);
        Assert.Equal(5, Errors.Count);
    }

    [Fact]
    public void While_catching_up_fight_events_are_kept_for_later()
    {
        var player = new SceneObject("player").Add<ZUserData>();
        player.isQuickly = true;
        // The list is static and may hold events of an earlier test.
        NFFightQuickly.saveDatas.Clear();
        Manager.proto.OnEventSyncCallBack += _ => heard.Add("raised");
        // The tables are kept in order and the 5 between them is passed over; a batch that is not
        // an array is logged instead.
        Server.Say("ES", 0, 1, new object?[] { new Hashtable { ["n"] = 1 }, 5, new Hashtable { ["n"] = 2 } });
        Server.Say("ES", 0, 1, "text");
        Run(0.1);
        Assert.Equal([1, 2], NFFightQuickly.saveDatas.Select(e => e["n"]));
        Assert.Contains("ReciveEvent Error Type:text", Errors);
        player.isQuickly = false;
        // This flag alone also keeps a fight event from being raised, though the player is no
        // longer catching up.
        player.isAllEnemyIsAI = true;
        Server.Say("ES", 0, 1, "x");
        Run(0.1);
        Assert.Empty(heard);
    }

    [Fact]
    public void A_hook_answers_on_this_device()
    {
        // The answer is found although the call spells its name "add", and nothing goes to the
        // server.
        Manager.netHook = new QelNetHook { Answers = { ["Add"] = arguments => (int)arguments[0]! + 1 } };
        Manager.Call("add", Hear("a"), 1);
        Run(0.2);
        Assert.Equal(["a 0 2"], heard);
        Assert.Empty(Server.Came);
    }

    [Fact]
    public void A_call_that_cannot_be_written_or_sent_fails_at_once()
    {
        // A thread cannot be serialized, so this call fails while being written; the later one
        // fails because the connection is closed.
        Manager.Call("Bad", Hear("a"), new Thread(() => { }));
        Run(0.1);
        Manager.Close();
        Manager.Call("Late", Hear("b"));
        Run(0.1);
        // Five characters hold the name and the code and cut off the message behind them.
        Assert.Equal(["a -99", "b -99"], heard.Select(line => line[..5]));
    }

    [Fact]
    public async Task A_task_gives_up_after_five_seconds()
    {
        // A null answer means that the server stays silent.
        Server.Answer = (method, _) => method == "Silent" ? null : (0, 5);
        var silent = Manager.CallAsync("Silent");
        var answered = Manager.CallAsync("Other");
        Run(4.5);
        Assert.False(silent.IsCompleted);
        // Brings the time to 5.5 seconds, just past the limit; the silent call then ends with -9
        // instead of an exception.
        Run(1);
        Assert.Equal((-9, (object?)null), await silent);
        Assert.Equal((0, (object?)5), await answered);
    }

    [Fact]
    public void Analytics_hears_each_minute_how_long_replies_took()
    {
        List<IReadOnlyDictionary<string, object>> reports = [];
        void Keep(string name, IReadOnlyDictionary<string, object> properties) => reports.Add(properties);
        ZLog.Event += Keep;
        foreach (var method in new[] { "A", "B", "B" }) Manager.Call(method, Hear(""));
        // Spans two full minutes, yet one report is expected: a minute without replies sends none.
        Run(130);
        // ZLog.Event is static, so the handler is removed before an assertion can end the test.
        ZLog.Event -= Keep;
        var report = Assert.Single(reports);
        Assert.Equal((3, 2, "B"), (report["sum_count"], report["max_count"], report["max_count_method"]));
    }
}
