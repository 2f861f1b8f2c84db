using System.Security.Cryptography;

namespace Keepfall.LocalServer;

/// <summary>The codes that are out. They live in memory, so a refused call can't undo a counted guess. Use it inside a transaction.</summary>
sealed class PhoneCodes(LocalPeersOptions options)
{
    const int PauseSeconds = 60, Guesses = 5, Range = 1_000_000;

    static readonly TimeSpan life = TimeSpan.FromMinutes(5);

    readonly Dictionary<string, Code> codes = [];
    readonly Random? seeded = options.Seed is { } seed ? new(seed) : null;

    /// <summary>Shows a new code to whoever runs the server. Returns the seconds until the next one.</summary>
    public int Send(string phone, int scene, DateTimeOffset now)
    {
        Refuse.Unless(phone.Length is >= 5 and <= 15 && phone.All(char.IsAsciiDigit), "手机号格式不正确");
        foreach (var (number, old) in codes)
            if (now - old.Sent > life) codes.Remove(number);
        Refuse.If(codes.TryGetValue(phone, out var last) && (now - last.Sent).TotalSeconds < PauseSeconds, "验证码已经发出，请稍后再试");
        var digits = (seeded?.Next(Range) ?? RandomNumberGenerator.GetInt32(Range)).ToString("D6");
        codes[phone] = new(digits, scene, now, Guesses);
        options.ShowPhoneCode?.Invoke($"本机服务器无法发送短信。\n{phone} 的验证码是 {digits}");
        return PauseSeconds;
    }

    /// <summary>A code works once, and only for what it was asked for.</summary>
    public void Redeem(string phone, int scene, string digits, DateTimeOffset now)
    {
        Refuse.Unless(codes.TryGetValue(phone, out var code) && code.Scene == scene && code.GuessesLeft > 0 && now - code.Sent <= life, "验证码已失效，请重新获取");
        codes[phone] = code with { GuessesLeft = code.GuessesLeft - 1 };
        Refuse.Unless(code.Digits == digits, "验证码不正确");
        codes.Remove(phone);
    }

    readonly record struct Code(string Digits, int Scene, DateTimeOffset Sent, int GuessesLeft);
}
