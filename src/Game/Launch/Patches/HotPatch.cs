using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using HarmonyLib;

namespace Keepfall.Game;

/// <summary>
/// Replaces methods of the running program. A patch file is the publisher's signature, followed by an assembly with patch classes for
/// Harmony. It is only applied if the publisher has signed it for this version and channel.
/// </summary>
public static class HotPatch
{
    const int SignatureLength = 64;

    static Harmony? applied;
    static byte[] appliedFile = [];

    /// <summary>The publisher's public key. Without it no patch is applied. Only the player's own installation names it, never a server.</summary>
    public static string PublicKey { get; set; } = "";

    /// <summary>Applies a patch, which replaces an earlier one. If that fails, no patch stays applied.</summary>
    /// <param name="name">The path in the object store, which is part of what was signed.</param>
    public static bool Apply(byte[] file, string name)
    {
        if (file.AsSpan().SequenceEqual(appliedFile)) return true;
        try
        {
            if (!IsSigned(file, name)) throw new CryptographicException("it isn't signed by the publisher");
            var assembly = Assembly.Load(file[SignatureLength..]);
            Remove();
            applied = new Harmony(assembly.FullName!);
            applied.PatchAll(assembly);
            appliedFile = file;
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"热更文件{name}无效: {e.Message}");
            Remove();
            return false;
        }
    }

    /// <summary>Restores the original code of all methods.</summary>
    public static void Remove()
    {
        // By owner, because the library identifies single patches by their assembly, and the same patch may have been loaded twice.
        foreach (var method in applied?.GetPatchedMethods().ToArray() ?? []) applied!.Unpatch(method, HarmonyPatchType.All, applied.Id);
        applied = null;
        appliedFile = [];
    }

    /// <summary>Signs a patch for a version and channel, with the publisher's private key.</summary>
    public static byte[] Seal(byte[] assembly, string name, ECDsa key) => [.. key.SignData(Signed(assembly, name), HashAlgorithmName.SHA256), .. assembly];

    static bool IsSigned(byte[] file, string name)
    {
        if (PublicKey.Length == 0 || file.Length <= SignatureLength) return false;
        using var key = ECDsa.Create();
        key.ImportSubjectPublicKeyInfo(Convert.FromBase64String(PublicKey), out _);
        return key.VerifyData(Signed(file.AsSpan(SignatureLength), name), file.AsSpan(0, SignatureLength), HashAlgorithmName.SHA256);
    }

    static byte[] Signed(ReadOnlySpan<byte> assembly, string name) => [.. Encoding.UTF8.GetBytes(name), 0, .. assembly];
}
