/*
 * Lets a test make the server push, fail, stay silent, take its time or answer with many bytes,
 * without a login. TestBuy needs a player and changes the inventory, to show what becomes of a
 * purchase when the connection breaks.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>Calls with which tests look at a connection.</summary>
static class TestCalls
{
    /// <summary>
    /// Must be set before TestBuy is called with thenDrop. It is static and so shared between
    /// tests.
    /// </summary>
    public static Action? Drop { get; set; }

    /// <summary>How often <see cref="TestBytes"/> was called.</summary>
    public static int Answers { get; private set; }

    [Call(Anonymous = true, On = Service.All)]
    static void TestPush(Session session, Realm realm, string method, params object?[] values) => session.Push(realm, method, values);

    [Call(Anonymous = true, On = Service.All)]
    static void TestError(int code, string text) => throw new RefusedException(text, code);

    [Call(Anonymous = true, On = Service.All)]
    static object TestSilence() => Session.NoAnswer;

    [Call(Anonymous = true, On = Service.All)]
    static void TestWork(int milliseconds) => Thread.Sleep(milliseconds);

    [Call(Anonymous = true, On = Service.All)]
    static byte[] TestBytes(int length)
    {
        // Never set back, so a test has to compare with an earlier reading.
        Answers++;
        return new byte[length];
    }

    /// <summary>Gives a coupon and answers how many there are.</summary>
    [Call]
    static int TestBuy(Player player, bool thenDrop = false)
    {
        player.Inventory.Grant(ItemId.Coupon, 1);
        // Runs only after the commit, so the coupon stays even if the answer is lost.
        if (thenDrop) player.Realm.AfterCommit(Drop!);
        return player.Inventory.Count(ItemId.Coupon);
    }
}
