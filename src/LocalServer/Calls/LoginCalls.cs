/*
 * Answers the calls with which a client enters the game and stays in it; each method takes untyped
 * arguments and checks what it needs of them. Auth has to come first, because it ties the session
 * to a player, and MLogin and GetUserData take session.Player to be set.
 */
using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>Entering the game and staying in it.</summary>
static class LoginCalls
{
    const int NotLoggedIn = -401;

    /// <summary>The client shows what the login server gave it.</summary>
    public static object? Auth(Session session, object?[] arguments)
    {
        // Anything but a single table counts as an empty one, whose lookups give their defaults.
        var shown = arguments is [Hashtable table] ? table : [];
        var player = session.Peers.Accounts.Find(HashtableTool.GetVal(shown, "uid", 0));
        // A wrong id, sub id or token gives the same refusal, so the answer doesn't tell which of
        // them failed.
        if (player?.Ticket is not { } ticket || ticket.SubId != HashtableTool.GetVal(shown, "subid", 0) || !Same(ticket.Token, HashtableTool.GetVal(shown, "token", "")))
            throw new RefusedException(NotLoggedIn, "登录已失效，请重新登录");
        session.Enter(player);
        if (player.Registered) return "OK_LOGIN";
        // Set at the first entry only; later ones return above and save nothing.
        player.Registered = true;
        session.Save();
        return "OK_REGISTER";
    }

    public static object? MLogin(Session session, object?[] arguments) => arguments is [int id] && id == session.Player!.Id
        ? session.Player.Record
        : throw new RefusedException(NotLoggedIn, "玩家不符");

    public static object? GetUserData(Session session, object?[] arguments) => session.Player!.Record;

    public static object? Heart(Session session, object?[] arguments) => new Hashtable
    {
        ["timestamp"] = DateTimeOffset.UtcNow.ToUnixTimeSeconds(),
        ["new_mail"] = false,
        ["all_close_tb"] = Features.CloseTable,
    };

    /// <summary>The result of a fight that ended while the client was away; there is none to tell.</summary>
    public static object? ConfirmEndFight(Session session, object?[] arguments) => null;

    /// <summary>
    /// The time taken doesn't depend on where the bytes differ. Texts of unequal length are simply
    /// not the same.
    /// </summary>
    static bool Same(string known, string shown) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(known), Encoding.UTF8.GetBytes(shown));
}
