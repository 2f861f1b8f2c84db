using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

/// <summary>The files of the work tree, for tests that hold its code against its content.</summary>
static class ProjectFiles
{
    public static string[] In(string folder, string kind) =>
        Directory.GetFiles(Path.Combine(ProjectContent.Root, folder), kind, SearchOption.AllDirectories);
}
