using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Keepfall.Game;

/// <summary>
/// A hash of all classes with their public members. The players of a server must have the same: they get its content, whose templates and trees
/// name classes and fields.
/// </summary>
public static class ProgramFingerprint
{
    public static string Value => field ??= Compute();

    static string Compute()
    {
        var classes =
            from type in typeof(Component).Assembly.GetTypes().Concat(GameCode.Types)
            // Others come from the compiler, and differ between a debug and a release build.
            where type.Namespace?.StartsWith(nameof(Keepfall), StringComparison.Ordinal) == true && !type.FullName!.Contains('<')
            let members = type.GetMembers(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
                .Where(static member => member is FieldInfo or PropertyInfo)
            select $"{type.FullName}: {string.Join(", ", members.Select(static member => member.ToString()).Order(StringComparer.Ordinal))}";
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', classes.Order(StringComparer.Ordinal)))));
    }
}
