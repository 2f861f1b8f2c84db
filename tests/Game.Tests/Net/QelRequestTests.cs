/*
 * Drives the request of a call by hand, without a connection: the tests complete it with a code
 * and value, then look at its state, its listeners and a routine that yields it.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class QelRequestTests : WorldTest
{
    class Owner : Component;

    [Theory]
    [InlineData(5, true, "null")]
    [InlineData(0, true, null)]
    [InlineData(5, false, null)]
    public void A_failed_call_always_has_something_to_show(int code, bool call, string? data)
    {
        var request = new QelRequest("Buy");
        // A failure without data gets the text "null" here; code 0, or completion through
        // ComplateNoError, leaves the data null.
        if (call) request.Complate(code, null);
        else request.ComplateNoError(code, null);
        Assert.Equal((true, code, data), (request.complate, request.code, (string?)request.data));
    }

    [Fact]
    public void Listeners_hear_every_completion_and_one_can_replace_them_all()
    {
        var request = new QelRequest("Buy");
        List<string> heard = [];
        request.OnComplate += (code, _) => heard.Add("a" + code);
        request.OnComplate += (code, _) => heard.Add("b" + code);
        request.Complate(1, null);
        request.Reset();
        Assert.True(request.KeepWaiting);
        // This drops the handlers subscribed before, so code 2 is heard once, as "c2".
        request.AddListener((code, _) => heard.Add("c" + code));
        request.Complate(2, null);
        Assert.Equal(["a1", "b1", "c2"], heard);
    }

    [Fact]
    public void A_routine_waits_for_it()
    {
        var request = new QelRequest("Buy");
        object? got = null;
        new SceneObject("owner").Add<Owner>().StartRoutine(Wait());
        // A full virtual second must leave the routine parked at its yield; one frame after
        // completion resumes it.
        World.RunFor(1);
        Assert.Null(got);
        request.Complate(0, "ok");
        World.RunFrame(0.02);
        Assert.Equal("ok", got);

        IEnumerator Wait()
        {
            yield return request;
            got = request.data;
        }
    }
}
