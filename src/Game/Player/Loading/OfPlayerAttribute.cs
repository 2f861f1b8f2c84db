using System.Reflection;

namespace Keepfall.Game;

/// <summary>Marks a static field about the player who is logged in. A logout gives it the value that it had when the game started.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class OfPlayerAttribute : Attribute
{
    const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static IEnumerable<FieldInfo> Fields() =>
        GameCode.Types.SelectMany(static type => type.GetFields(Own)).Where(static marked => marked.IsDefined(typeof(OfPlayerAttribute)));
}
