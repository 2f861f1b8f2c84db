namespace Keepfall.LocalServer;

/// <summary>Six letters and digits that stand for a player's id. Neighbours' codes look different, and none has a character that is easily misread.</summary>
static class InviteCode
{
    const string Digits = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
    const int Length = 6, BitsADigit = 5;
    const ulong All = (1UL << (Length * BitsADigit)) - 1;

    /// <summary>The product of the two is 1 in the bits of a code.</summary>
    const ulong Mix = 747796405, Unmix = 204209821;

    public static string Of(int player)
    {
        var mixed = (ulong)player * Mix & All;
        return string.Create(Length, mixed, static (code, mixed) =>
        {
            foreach (ref var digit in code)
            {
                digit = Digits[(int)(mixed % (ulong)Digits.Length)];
                mixed /= (ulong)Digits.Length;
            }
        });
    }

    /// <summary>The player, or 0 for what can't be a code. Case and spaces don't matter.</summary>
    public static int Read(string code)
    {
        var mixed = 0UL;
        var plain = GiftCode.Plain(code);
        if (plain.Length != Length) return 0;
        foreach (var letter in plain.Reverse())
        {
            var digit = Digits.IndexOf(letter);
            if (digit < 0) return 0;
            mixed = mixed << BitsADigit | (uint)digit;
        }
        return (int)(mixed * Unmix & All);
    }
}
