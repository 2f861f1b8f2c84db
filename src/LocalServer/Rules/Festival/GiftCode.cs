using System.Globalization;
using System.Text.Json;

namespace Keepfall.LocalServer;

/// <summary>A code that the server's owner gives to players.</summary>
/// <param name="Uses">How many players can use it; 0 for any number.</param>
sealed record GiftCode(string Code, Prizes Prize, DateOnly Until, int Uses)
{
    /// <summary>Reads the owner's file. An error names the entry and what is wrong with it.</summary>
    public static Dictionary<string, GiftCode> Read(string json)
    {
        Dictionary<string, GiftCode> codes = [];
        foreach (var (index, entry) in (JsonSerializer.Deserialize<Entry[]>(json, JsonSerializerOptions.Web) ?? []).Index())
        {
            try
            {
                var code = entry.ToCode();
                if (!codes.TryAdd(code.Code, code)) throw new FormatException("the code is there twice");
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                throw new FormatException($"entry {index + 1} ({entry.Code}): {e.Message}", e);
            }
        }
        return codes;
    }

    /// <summary>Upper and lower case and spaces don't matter.</summary>
    public static string Plain(string code) => string.Concat(code.Where(static letter => !char.IsWhiteSpace(letter))).ToUpperInvariant();

    sealed record Entry(string? Code, string? Prize, string? Until, int Uses)
    {
        public GiftCode ToCode()
        {
            var code = Plain(Code ?? "");
            if (code.Length == 0) throw new FormatException("\"code\" is missing");
            var prizes = Prizes.Parse(Prize ?? "");
            if (prizes.Count == 0) throw new FormatException("\"prize\" is missing");
            foreach (var (item, count) in prizes)
                if (count <= 0 || !ItemKind.Exists(item)) throw new FormatException($"\"prize\": there is no {item},{count}");
            var until = DateOnly.MaxValue;
            if (Until is not null && !DateOnly.TryParseExact(Until, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out until))
                throw new FormatException($"\"until\": {Until} is no date such as 2027-02-01");
            return Uses >= 0 ? new(code, prizes, until, Uses) : throw new FormatException("\"uses\" is below 0");
        }
    }
}
