using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using HarmonyLib;

namespace Keepfall.Game;

/// <summary>
/// Puts other code in the place of methods of the running program: an assembly of patch classes in the patch library's form, behind
/// the publisher's signature. Nothing runs that the publisher hasn't signed for this very version and channel.
/// </summary>
public static class HotPatch
{
    const int SignatureLength = 64;

    static Harmony? applied;
    static byte[] appliedFile = [];

    /// <summary>The publisher's public key. Without one there are no patches.</summary>
    public static string PublicKey => Settings.Text("patch_key");

    /// <summary>Applies a patch in the place of an earlier one. A wrong signature, or a patch that fails, changes nothing.</summary>
    /// <param name="name">What the patch is for; the signature covers it.</param>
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

    /// <summary>Gives all methods their own code back.</summary>
    public static void Remove()
    {
        // By owner: the library finds single patches again by their assembly's id, and the same patch may have been loaded twice.
        foreach (var method in applied?.GetPatchedMethods().ToArray() ?? []) applied!.Unpatch(method, HarmonyPatchType.All, applied.Id);
        (applied, appliedFile) = (null, []);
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
