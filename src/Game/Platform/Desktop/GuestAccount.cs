using System.Security.Cryptography;
using System.Text;

namespace Keepfall.Game;

/// <summary>
/// The player's account on one server, or in his own game. It has a file of its own, so that clearing settings or caches leaves it alone.
/// </summary>
public sealed class GuestAccount
{
    const int IdLength = 32, SecretLength = 64;
    const string Title = "账号文件";

    GuestAccount(string id, string secret) => (Id, Secret) = (id, secret);

    public string Id { get; }

    /// <summary>Opens the account at a server. Never log it.</summary>
    public string Secret { get; }

    public static bool Exists => File.Exists(KeyFile);

    static string KeyFile => Path.Combine(Files.Data, "player.key");

    /// <summary>Reads the account, or creates one.</summary>
    public static GuestAccount Open()
    {
        var file = new BackedUpFile(KeyFile, Title, ownerOnly: true);
        if (file.Read(Parse) is { } known) return known;
        var account = new GuestAccount(RandomNumberGenerator.GetHexString(IdLength), RandomNumberGenerator.GetHexString(SecretLength));
        if (!file.Write(Encoding.UTF8.GetBytes($"{account.Id} {account.Secret}\n"))) PlayerFolder.Tell("账号文件无法保存，请检查磁盘空间和存档文件夹。");
        return account;
    }

    /// <summary>Null when there is no such file.</summary>
    public static GuestAccount? Read(string path) => File.Exists(path) ? new BackedUpFile(path, Title, ownerOnly: true).Read(Parse) : null;

    /// <summary>Shows a server that this account's owner also owns the next one, without telling the secret.</summary>
    public string ProofFor(string next) => Proof(SHA256.HashData(Encoding.UTF8.GetBytes(Secret)), next);

    /// <param name="hash">Of the secret. It is all that a server keeps of it.</param>
    public static string Proof(byte[] hash, string next) => Convert.ToHexString(HMACSHA256.HashData(hash, Encoding.UTF8.GetBytes(next)));

    static GuestAccount? Parse(byte[] bytes)
    {
        var words = Encoding.UTF8.GetString(bytes).Trim().Split(' ');
        return words is [{ Length: IdLength } id, { Length: SecretLength } secret] && (id + secret).All(char.IsAsciiHexDigit) ? new(id, secret) : null;
    }
}
