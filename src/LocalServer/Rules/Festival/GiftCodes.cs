using System.Text.Json;

namespace Keepfall.LocalServer;

/// <summary>
/// The owner's file of codes, read again whenever it changes, and who guesses. Both live in memory, so a refused call can't undo a counted
/// guess. Use it inside a transaction.
/// </summary>
public sealed class GiftCodes(LocalPeersOptions options)
{
    public const string FileName = "codes.json";

    const int Guesses = 10;

    static readonly TimeSpan pause = TimeSpan.FromHours(1);

    /// <summary>By player, his wrong codes, and when they are forgotten.</summary>
    readonly Dictionary<int, (int Count, DateTimeOffset Until)> wrong = [];

    Dictionary<string, GiftCode> codes = [];
    DateTime read;

    /// <summary>Whether any code can be used.</summary>
    public bool Any(DateOnly today) => Current().Values.Any(code => today <= code.Until);

    internal GiftCode Find(string text, Player player)
    {
        foreach (var (id, old) in wrong)
            if (old.Until <= player.Now) wrong.Remove(id);
        var tried = wrong.GetValueOrDefault(player.Id).Count;
        Refuse.If(tried >= Guesses, "输错太多次了，请一小时后再试");
        if (Current().TryGetValue(GiftCode.Plain(text), out var code) && player.Today <= code.Until) return code;
        wrong[player.Id] = (tried + 1, player.Now + pause);
        throw new RefusedException("兑换码不存在或已过期");
    }

    /// <summary>A file that can't be used changes nothing; its owner is told once.</summary>
    Dictionary<string, GiftCode> Current()
    {
        var path = Path.Combine(options.Folder, FileName);
        var changed = File.GetLastWriteTimeUtc(path);
        if (changed == read) return codes;
        read = changed;
        try
        {
            codes = File.Exists(path) ? GiftCode.Read(File.ReadAllText(path)) : [];
        }
        catch (Exception e) when (e is JsonException or FormatException or IOException or UnauthorizedAccessException)
        {
            options.ShowReport?.Invoke($"{FileName} 无法使用，原来的兑换码不变：{e.Message}");
        }
        return codes;
    }
}
