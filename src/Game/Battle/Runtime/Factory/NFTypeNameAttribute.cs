namespace Keepfall.Game;

/// <summary>A parameter that names a type, for <see cref="HashtableTool.StringToType"/>.</summary>
public sealed class NFTypeNameAttribute : NFParamAttribute
{
    public static Type Find(string? name) => HashtableTool.StringToType(name ?? "") ?? throw new QelException("没有这个类型:" + name);
}
