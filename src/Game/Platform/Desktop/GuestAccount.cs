using System.Security.Cryptography;
using System.Text;

namespace Keepfall.Game;

/// <summary>The account of this player's folder. It has a file of its own, so that clearing settings or caches leaves it alone.</summary>
public sealed class GuestAccount
{
    const int IdLength = 32, SecretLength = 64;

    GuestAccount(string id, string secret) => (Id, Secret) = (id, secret);

    public string Id { get; }

    /// <summary>Opens the account at a server. Never log it.</summary>
    public string Secret { get; }

    /// <summary>Reads the account, or creates one.</summary>
    public static GuestAccount Open()
    {
        var file = new BackedUpFile(Path.Combine(Files.Data, "account.key"), "账号文件", ownerOnly: true);
        if (file.Read(Parse) is { } known) return known;
        var account = new GuestAccount(RandomNumberGenerator.GetHexString(IdLength), RandomNumberGenerator.GetHexString(SecretLength));
        if (!file.Write(Encoding.UTF8.GetBytes($"{account.Id} {account.Secret}\n"))) PlayerFolder.Tell("账号文件无法保存，请检查磁盘空间和存档文件夹。");
        return account;
    }

    static GuestAccount? Parse(byte[] bytes)
    {
        var words = Encoding.UTF8.GetString(bytes).Trim().Split(' ');
        return words is [{ Length: IdLength } id, { Length: SecretLength } secret] && (id + secret).All(char.IsAsciiHexDigit) ? new(id, secret) : null;
    }
}
