namespace Keepfall.LocalServer;

/// <summary>The local server has no register to ask. It checks only a number's form: 17 digits and a check character (ISO 7064, MOD 11-2).</summary>
static class IdentityNumber
{
    public static void Check(string number) => Refuse.Unless(
        number.Length == 18 && number[..17].All(char.IsAsciiDigit)
        && char.ToUpperInvariant(number[17]) == "10X98765432"[number[..17].Aggregate(0, (sum, digit) => (sum + digit - '0') * 2 % 11)],
        "身份证号码不正确");
}
