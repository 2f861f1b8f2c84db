using System.Reflection;

namespace Keepfall.Game;

/// <summary>The unit behind an <see cref="EnemyType"/>.</summary>
/// <param name="resName">The id of its row.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnemyTypeAttribute(string templateName, string resName) : Attribute
{
    public string TemplateName => templateName;
    public string ResName => resName;

    public static EnemyTypeAttribute Of(EnemyType type) => typeof(EnemyType).GetField($"{type}")!.GetCustomAttribute<EnemyTypeAttribute>()!;
}
