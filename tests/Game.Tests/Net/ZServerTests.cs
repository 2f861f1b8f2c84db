/*
 * Checks what the player sees of a server call in each calling form: the waiting mask, the toast
 * and the logged error. The scripted server picks its answer by method name, and
 * ZWaitingMask.OPEN_COUNT, Toasts and Errors show the effect once Run has delivered the reply.
 */
namespace Keepfall.Game.Tests;

public class ZServerTests : HubTest
{
    public ZServerTests()
    {
        Connect();
        // A code of 0 is success and others are refusals, while a null answer leaves the call
        // open, as for "Never".
        Server.Answer = (method, _) => method switch
        {
            "Fail" => (3, "x"),
            "FailSilently" => (3, null),
            "Auth" => (1, "no"),
            "Never" => null,
            _ => (0, "ok"),
        };
    }

    /// <summary>
    /// The mask has to be up as soon as the call is made, before a frame runs, and down after the
    /// reply. The callback gets its reply in each case, even where a failure is neither shown nor
    /// logged.
    /// </summary>
    [Theory]
    [InlineData("Call", "Good", "", 1, "")]
    [InlineData("Call", "Fail", "x", 1, "调用Fail失败 3    x")]
    [InlineData("CallWithoutMask", "Fail", "x", 0, "调用Fail失败 3\n\"x\"")]
    [InlineData("CallWithoutMask", "FailSilently", "", 0, "调用FailSilently失败 3\nnull")]
    [InlineData("CallWithoutDialog", "Fail", null, 0, null)]
    public void Each_form_shows_what_it_should(string form, string method, string? toast, int masks, string? error)
    {
        (int, object?)? reply = null;
        void Keep(int code, object? value) => reply = (code, value);
        switch (form)
        {
            case "Call": Facade.Call(method, Keep); break;
            case "CallWithoutMask": Facade.CallWithoutMask(method, Keep); break;
            default: Facade.CallWithoutDialog(method, Keep); break;
        }
        Assert.Equal(masks, ZWaitingMask.OPEN_COUNT);
        Run(0.1);
        Assert.Equal(0, ZWaitingMask.OPEN_COUNT);
        Assert.NotNull(reply);
        // Null and empty differ here: null expects no toast, but the empty text of "FailSilently"
        // expects one toast without words.
        Assert.Equal(toast is null || method == "Good" ? [] : [toast], Toasts);
        Assert.Equal(error ?? "", string.Concat(Errors));
    }

    [Fact]
    public void Overlapping_calls_keep_the_mask_until_the_last_reply()
    {
        Facade.Call("Never", null);
        Facade.Call("Good", null);
        Run(0.1);
        Assert.Equal(1, ZWaitingMask.OPEN_COUNT);
        // Delivers by hand the reply that "Never" held back, which lets the count fall from 1 to
        // 0.
        Server.Say("C_Never1", 0);
        Run(0.1);
        Assert.Equal(0, ZWaitingMask.OPEN_COUNT);
    }

    /// <summary>
    /// The throwing callback must still give back its share of the mask, and Close must release the
    /// unanswered call at once, as no frame runs before the check.
    /// </summary>
    [Fact]
    public void The_mask_goes_when_the_connection_is_closed_or_a_callback_fails()
    {
        Facade.Call("Never", null);
        Facade.Call("Good", (_, _) => throw new InvalidOperationException());
        Run(0.1);
        Manager.Close();
        Assert.Equal(0, ZWaitingMask.OPEN_COUNT);
    }

    /// <summary>
    /// Invok opens no mask and leaves code and data on the returned object for its caller. In test
    /// mode a failed Call stays without a toast, whereas CallWithoutMask still shows one.
    /// </summary>
    [Fact]
    public void A_refused_login_shows_nothing_here_and_test_mode_shows_little()
    {
        var auth = Facade.Invok("Auth");
        Assert.Equal(0, ZWaitingMask.OPEN_COUNT);
        Facade.isTest = true;
        Facade.Call("Fail", null);
        Run(0.1);
        Assert.Equal((1, (object?)"no"), (auth.code, auth.data));
        Assert.Empty(Toasts);
        Facade.CallWithoutMask("Fail", null);
        Run(0.1);
        Assert.Equal(["x"], Toasts);
    }
}
