/*
 * Checks in which order EventSystemBase calls the handlers of a message and how it lets them go.
 * Bus is one shared instance, so each test takes off what it has registered. Dispatched sends the
 * message and returns the letters that A and B have noted.
 */
namespace Keepfall.Game.Tests;

public sealed class MessageTests
{
    const byte Message = 200;

    readonly List<string> calls = [];

    static EventSystemBase Bus => EventSystemBase.Instance;

    void A() => calls.Add("a");

    void B() => calls.Add("b");

    string Dispatched()
    {
        calls.Clear();
        Bus.DispatchEvent(Message);
        return string.Concat(calls);
    }

    [Fact]
    public void Handlers_are_called_in_order_and_the_last_equal_one_goes_first()
    {
        Assert.Equal("", Dispatched());
        Bus.RegiesterMsg(Message, A);
        Bus.RegiesterMsg(Message, B);
        Bus.RegiesterMsg(Message, A);
        Assert.Equal("aba", Dispatched());
        // Takes the later A; without the first one, "ba" would be left.
        Bus.UnRegiesterMsg(Message, A);
        Assert.Equal("ab", Dispatched());
        Bus.UnRegiesterMsg(Message, A);
        // Finds no A any more and changes nothing.
        Bus.UnRegiesterMsg(Message, A);
        Assert.Equal("b", Dispatched());
        Bus.UnRegiesterMsg(Message, B);
        Assert.Equal("", Dispatched());
    }

    [Fact]
    public void One_that_goes_during_a_message_still_gets_it()
    {
        void Remover() => Bus.UnRegiesterMsg(Message, A);

        Bus.RegiesterMsg(Message, Remover);
        Bus.RegiesterMsg(Message, A);
        // Remover runs first, yet A is still called in this round and is missing only from the
        // next.
        Assert.Equal("a", Dispatched());
        Assert.Equal("", Dispatched());
        Bus.UnRegiesterMsg(Message, Remover);
    }
}
