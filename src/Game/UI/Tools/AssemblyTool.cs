using System.Reflection;

namespace Keepfall.Game;

/// <summary>Finds the game's classes by their names. Those of the platform aren't found: the names come from data.</summary>
public static class AssemblyTool
{
    public static Assembly GetDefaultAssembly() => typeof(AssemblyTool).Assembly;

    public static Type GetType(string typeName) =>
        GetDefaultAssembly().GetType($"{nameof(Keepfall)}.{nameof(Game)}.{typeName}") ?? throw new TypeLoadException("未找到类型:" + typeName);
}
