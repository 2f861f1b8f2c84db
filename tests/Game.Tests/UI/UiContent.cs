using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

/// <summary>The game's own screens and dialogs. For a feature that isn't built yet, a bare object with its component stands in.</summary>
static class UiContent
{
    static readonly string[] bare =
    [
        "ui/zwidget/NewUnionWidget", "ui/zwidget/DBWidget",
        "dialog/dialog/InviteWarDialog", "dialog/dialog/GetChallengeDialog", "dialog/dialog/ArenaInviteDialog", "dialog/dialog/MySharePanel",
        "ui/zwidget/SampleScreen", "ui/zwidget/OtherScreen", "ui/zwidget/BesideScreen", "dialog/dialog/SampleDialog",
    ];

    static bool opened;

    /// <summary>Makes the UI manager as the game does.</summary>
    public static ZUITool CreateManager()
    {
        if (!opened) Open();
        opened = true;
        return ZUITool.Create();
    }

    static void Open()
    {
        ClassNames.SearchBeside(typeof(UiContent));
        foreach (var bundle in new[] { "imageatlas", "sounds" }) Assert.Empty(ProjectContent.Open(bundle));

        var (sources, output) = (Path.Combine(ProjectContent.Root, "artifacts", "test-content"), Path.Combine(ProjectContent.Root, "artifacts", "test-bundles"));
        if (Directory.Exists(sources)) Directory.Delete(sources, recursive: true);
        Directory.CreateDirectory(output);
        foreach (var bundle in new[] { "ui", "dialog" })
        {
            foreach (var file in Directory.EnumerateFiles(Path.Combine(ProjectContent.Sources, bundle), "*", SearchOption.AllDirectories))
                Write(Path.GetRelativePath(ProjectContent.Sources, file), File.ReadAllText(file));
            foreach (var template in bare.Where(name => name.StartsWith(bundle, StringComparison.Ordinal)))
                if (!File.Exists(Path.Combine(ProjectContent.Sources, template + ".xml")))
                    Write(template + ".xml", $"""<object name="{Path.GetFileName(template)}" rect="fill"><{Path.GetFileName(template)}/></object>""");
            Assert.Empty(ContentBuild.Build(sources, output, bundle, _ => { }));
            Assets.Open(Path.Combine(output, bundle));
        }

        void Write(string path, string text)
        {
            path = Path.Combine(sources, path);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
    }
}
