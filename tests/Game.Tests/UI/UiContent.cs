/*
 * Prepares the content bundles that UI tests load from, then creates the UI manager. The first
 * call to CreateManager opens the ready-made bundles, copies the sources of the three UI bundles
 * into a scratch folder with small changes, and builds and opens each in turn. Later calls reuse
 * what is open and just make a new manager.
 */
using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

/// <summary>The game's own screens and dialogs, and some of the tests' own.</summary>
static class UiContent
{
    /// <summary>Bare objects with the component of their name.</summary>
    static readonly string[] bare = ["ui/zwidget/SampleScreen", "ui/zwidget/OtherScreen", "ui/zwidget/BesideScreen", "dialog/dialog/SampleDialog"];

    /// <summary>
    /// Set after Open has returned, so if it throws, the next call tries again.
    /// </summary>
    static bool opened;

    /// <summary>Makes the UI manager as the game does.</summary>
    public static ZUITool CreateManager()
    {
        if (!opened) Open();
        opened = true;
        LoadingWidget.LEVEL_NAME = LoadingWidget.HomeScene;
        return ZUITool.Create();
    }

    static void Open()
    {
        ClassNames.SearchBeside(typeof(UiContent));
        foreach (var bundle in new[] { "imageatlas", "sounds", "_modeltexture", "_particaltexture", "_skeletonasset", "_uitexture", "uieffects" })
            Assert.Empty(ProjectContent.Open(bundle));

        var (sources, output) =
            (Path.Combine(ProjectContent.Root, "artifacts", "test-content"), Path.Combine(ProjectContent.Root, "artifacts", "test-bundles"));
        // Leftovers of an earlier run would be built into the bundles along with the current
        // sources, so the folder is emptied first.
        if (Directory.Exists(sources)) Directory.Delete(sources, recursive: true);
        Directory.CreateDirectory(output);
        foreach (var bundle in new[] { "ui", "dialog", "bossfight" })
        {
            foreach (var file in Directory.EnumerateFiles(Path.Combine(ProjectContent.Sources, bundle), "*", SearchOption.AllDirectories))
                Write(Path.GetRelativePath(ProjectContent.Sources, file), string.Join('\n', File.ReadLines(file).Where(IsKept)));
            // The start of the path picks the bundle: "dialog/dialog/SampleDialog" goes into
            // "dialog". Its last part names both the object and its component, so it must match a
            // component class.
            foreach (var template in bare.Where(name => name.StartsWith(bundle, StringComparison.Ordinal)))
                Write(template + ".xml", $"""<object name="{Path.GetFileName(template)}" rect="fill"><{Path.GetFileName(template)}/></object>""");
            Assert.Empty(ContentBuild.Build(sources, output, bundle, _ => { }));
            Assets.Open(Path.Combine(output, bundle));
        }

        // Share cards show rows that the small tables of these tests lack.
        static bool IsKept(string line) => !line.Contains("kit=\"@ui/share/") || !line.Contains("active=");

        // Paths are relative to the scratch folder, and missing folders are made on the way.
        void Write(string path, string text)
        {
            path = Path.Combine(sources, path);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
    }
}
