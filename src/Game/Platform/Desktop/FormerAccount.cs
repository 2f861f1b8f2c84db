using System.Text;

namespace Keepfall.Game;

/// <summary>
/// The account with which the player joined all servers before each had one of its own. A server that is shown a proof of it can enter it on the others, so
/// only those get one where the player says that he has played.
/// </summary>
public static class FormerAccount
{
    /// <summary>For the joined server, to find the player of the former account; empty where there is none.</summary>
    public static string Proof => Files.ReadKept(ProofFile) is { } bytes ? Encoding.UTF8.GetString(bytes) : "";

    static string ProofFile => Path.Combine(Files.Data, "former.proof");

    /// <summary>
    /// Asks at the first visit to a server, and never again. Call it before anything that the server sends is shown: it could talk the player into the wrong
    /// answer.
    /// </summary>
    public static void Ask()
    {
        if (Files.Home is not { } home || GuestAccount.Exists || GuestAccount.Read(Path.Combine(home, "account.key")) is not { } former) return;
        Question.Ask("更新之前在这台服务器玩过吗？\n选“玩过”会找回你的角色。没来过的服务器请选“第一次来”，否则它的主人能进入你的一个旧账号。", "玩过", "第一次来", hasPlayed =>
        {
            var account = GuestAccount.Open();
            if (hasPlayed) Files.Keep(ProofFile, Encoding.UTF8.GetBytes($"{former.Id}:{former.ProofFor(account.Id)}"), ownerOnly: true);
        });
    }
}
