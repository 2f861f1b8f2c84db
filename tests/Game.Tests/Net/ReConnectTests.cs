/*
 * Tests how the manager connects, notices a dead connection and reconnects, against a scripted
 * server in virtual time. The manager's events and the calls made through Call write into one
 * list, so its order shows whether a call finished before or after the reconnect ended.
 * Server.Came shows what was sent and in which order. A reconnect waits for the request from
 * ReConnectBefore, which may bring a new address, then connects, then waits for the one from
 * ReConnectComplate, which stands for the login.
 */
namespace Keepfall.Game.Tests;

public class ReConnectTests : ManagerTest
{
    readonly List<string> heard = [];

    public ReConnectTests()
    {
        Manager.InReConnect += _ => heard.Add("in");
        Manager.OutReConnect += _ => heard.Add("out");
        Manager.BadNet += _ => heard.Add("bad");
    }

    /// <summary>
    /// Completion is noted as method, code and value; a null value leaves a trailing space, as in
    /// "Buy 0 ".
    /// </summary>
    QelRequest Call(string method)
    {
        var request = Manager.Invok(method);
        request.OnComplate += (code, value) => heard.Add($"{method} {code} {value}");
        return request;
    }

    [Fact]
    public void A_second_attempt_may_succeed_and_a_third_is_not_made()
    {
        Server.Accepts.Enqueue(false);
        var second = Manager.Connect2("server", 1, -1);
        Run(1);
        Assert.Equal((0, (object?)1, false), (second.code, second.data, Manager.closed));

        Manager.Close();
        // Both attempts are refused. The queue is then empty and a third would succeed, so the
        // failure proves that none was made.
        Server.Accepts.Enqueue(false);
        Server.Accepts.Enqueue(false);
        var failed = Manager.Connect2("server", 1, -1);
        Run(1);
        Assert.Equal((-1, (object?)"连接服务失败", true), (failed.code, failed.data, Manager.closed));
        Assert.Equal((-1, (object?)"无服务器地址"), (Manager.Connect2("", 1, -1) is var none ? none.code : 0, none.data));
    }

    [Fact]
    public void A_late_call_fails_once_while_the_server_still_speaks()
    {
        Connect();
        // The Test probe is answered, so the connection counts as alive and only the silent call
        // fails.
        Server.Answer = (method, _) => method == "Silent" ? null : (0, null);
        Call("Silent");
        Run(9);
        Assert.Empty(heard);
        Run(40);
        // The reply name joins the method and a running number, hence C_Silent1 for the first
        // call.
        Assert.Equal(["Silent -99 调用协议[C_Silent1]超时"], heard);
        Assert.Equal(["Silent", "Test"], Server.Came);
        Assert.Equal(1, Server.Connections);
    }

    [Fact]
    public void A_silent_server_is_probed_then_connected_anew_and_the_call_sent_again()
    {
        Connect();
        // The first connection answers nothing, not even the probe, which forces a reconnect; the
        // second answers everything.
        Server.Answer = (_, _) => Server.Connections == 1 ? null : (0, "done");
        Call("Buy");
        Run(30);
        Assert.Contains("[game]判定掉线，原因:有超时协议【C_Buy1】", Errors);
        Assert.Equal(["in", "out", "Buy 0 done"], heard);
        Assert.Equal(["Buy", "Test", "Buy", "Test"], Server.Came);
        Run(60);
        Assert.Equal(2, Server.Connections);
    }

    [Fact]
    public void A_dropped_connection_comes_back_with_a_new_address_and_login()
    {
        Connect();
        var login = new QelRequest("login");
        Manager.ReConnectBefore += () => Done(0, ("elsewhere", 2));
        Manager.ReConnectComplate += () => login;
        // Before stays unanswered on the first connection only, so it is still pending at the drop
        // and has to be sent again.
        Server.Answer = (method, _) => method == "Before" && Server.Connections == 1 ? null : (0, "ok");
        Call("Before");
        Run(0.1);
        Server.Drop();
        Run(4);
        Assert.Equal(("elsewhere", 2, 2), (Server.host, Server.port, Server.Connections));
        // A new call passes while the login is pending, but the resending of Before waits for the
        // login.
        Call("Meanwhile");
        Run(0.1);
        Assert.Equal(["in", "Meanwhile 0 ok"], heard);
        login.Complate(0, null);
        Run(0.2);
        Assert.Equal(["in", "Meanwhile 0 ok", "out", "Before 0 ok"], heard);
        Assert.Equal(["Before", "Meanwhile", "Before"], Server.Came);
    }

    [Fact]
    public void A_call_that_is_sent_late_does_not_overtake_the_login_of_a_reconnect()
    {
        Connect();
        // Login is named here so that it may leave during the reconnect, while Buy has to wait
        // behind it.
        Manager.LoginCalls = ["Login"];
        Manager.ReConnectComplate += () => Manager.Invok("Login");
        using var started = new ManualResetEventSlim();
        using var sending = new ManualResetEventSlim();
        // The sender is held inside Slow: started tells that it got there, sending lets it go. Buy
        // is thus queued but not yet sent when the reconnect begins.
        Server.Answer = (method, _) =>
        {
            if (method != "Slow") return (0, null);
            started.Set();
            sending.Wait();
            return (0, null);
        };
        Manager.Call("Slow");
        started.Wait(TestContext.Current.CancellationToken);
        Call("Buy");
        Manager.ReConnect();
        for (var frame = 0; frame < 10; frame++) World.RunFrame(0.05);
        sending.Set();
        Run(0.2);
        Assert.Equal(["Slow", "Login", "Buy"], Server.Came);
        Assert.Equal(["in", "out", "Buy 0 "], heard);
    }

    /// <summary>
    /// The digit in the text names the failed step: 0 before connecting, 1 connecting, 2 the login.
    /// A positive code is a refusal and ends the reconnect with -2.
    /// </summary>
    [Theory]
    [InlineData(4, 0, "建立连接失败0", -2)]
    [InlineData(0, 5, "建立连接失败2", -2)]
    public void A_refusal_gives_the_connection_up(int before, int complete, string text, int code)
    {
        Connect();
        Manager.ReConnectBefore += () => Done(before, ("server", 1));
        Manager.ReConnectComplate += () => Done(complete, null);
        var request = Manager.ReConnect();
        // Asking again during a reconnect joins the running one.
        Assert.Same(request, Manager.ReConnect());
        Run(1);
        Assert.Equal((code, (object?)text, true), (request.code, request.data, Manager.closed));
        Assert.Equal(["in", "out", "bad"], heard);
    }

    [Fact]
    public void An_unreachable_server_is_given_up_after_some_attempts()
    {
        Connect();
        // More refusals than there are attempts; with an empty queue the server would accept.
        for (var i = 0; i < 20; i++) Server.Accepts.Enqueue(false);
        var request = Manager.ReConnect();
        Run(25);
        Assert.Equal(["in"], heard);
        Run(30);
        Assert.Equal((-1, (object?)"建立连接失败1"), (request.code, request.data));
        Assert.Equal(["in", "out", "bad"], heard);
    }

    [Fact]
    public void A_login_that_is_never_answered_does_not_hold_the_game_forever()
    {
        Connect();
        Manager.ReConnectComplate += () => new QelRequest("never");
        Manager.ReConnect();
        Run(45);
        Assert.Equal(["in", "out", "bad"], heard);
        // The count includes the first connection, so the reconnect connected three times before
        // it gave up.
        Assert.Equal(4, Server.Connections);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reconnect_begins_again_when_the_connection_is_lost_before_the_login_is_done(bool drops)
    {
        Connect();
        Manager.LoginCalls = ["Login"];
        var asked = 0;
        // The login server can't be reached at first.
        Manager.ReConnectBefore += () => Done(asked++ == 0 ? -1 : 0, ("server", 1));
        Manager.ReConnectComplate += () => Manager.Invok("Login");
        // The second connection leaves the login unanswered, and the third answers it.
        Server.Answer = (method, _) => method == "Login" && Server.Connections == 2 ? null : (0, "done");
        Manager.ReConnect();
        Call("Buy");
        Run(3);
        // Without the drop, the loss has to be noticed from the silence alone. Both cases must
        // show a single "in" and "out".
        if (drops) Server.Drop();
        Run(20);
        Assert.Equal(["in", "out", "Buy 0 done"], heard);
        Assert.Equal(["Login", "Login", "Buy"], Server.Came);
    }

    [Fact]
    public void Closing_ends_a_reconnect_and_counts_calls_from_one_again()
    {
        Connect();
        Manager.ReConnectBefore += () => new QelRequest("never");
        var request = Manager.ReConnect();
        Manager.Close();
        Assert.Equal((true, -1), (request.complate, request.code));
        // The abandoned reconnect must not wake up later and connect.
        Run(5);
        Assert.Equal(1, Server.Connections);
        Assert.False(Server.closed);
        Connect();
        Server.Answer = (_, _) => null;
        Call("First");
        Run(15);
        // The reply is sent by hand under number 1, so it only finds its call if Close has reset
        // the counter.
        Server.Say("C_First1", 0, "found");
        Run(0.1);
        Assert.Equal(["in", "out", "First 0 found"], heard);
    }

    [Fact]
    public void Closing_while_connecting_leaves_the_manager_closed()
    {
        var request = Manager.Connect2("server", 1, -1);
        Manager.Close();
        Run(1);
        Assert.Equal((true, -1, true), (request.complate, request.code, Manager.closed));
    }

    /// <summary>
    /// The request is complete before the reconnect sees it, so that step takes no waiting.
    /// </summary>
    static QelRequest Done(int code, object? value)
    {
        var request = new QelRequest("step");
        request.Complate(code, value);
        return request;
    }
}
