using Keepfall.ContentBuilder;

namespace Keepfall.Content.Tests;

/// <summary>A content folder of a test's own, with its output beside it.</summary>
public sealed class ContentFolder : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("keepfall-").FullName;

    // Other tests leave the project's own content open.
    public ContentFolder() => Assets.CloseAll();

    public string Output => Path.Combine(root, "built");
    public List<string> Log { get; } = [];

    public string Write(string path, string text)
    {
        var full = Path.Combine(root, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
        return full;
    }

    /// <summary>A drawing on three lines: the groups stand on the second.</summary>
    public string WriteSvg(string path, string groups) =>
        Write(path, $"<svg xmlns=\"http://www.w3.org/2000/svg\" data-density=\"2\">\n{groups}\n</svg>");

    /// <param name="afterBundle">Runs during the build, after each bundle that it makes.</param>
    public IReadOnlyList<ContentError> Build(Action? afterBundle = null)
    {
        Log.Clear();
        return ContentBuild.Run(Path.Combine(root, "content"), Output, text =>
        {
            Log.Add(text);
            afterBundle?.Invoke();
        });
    }

    public AssetBundle Open(string bundle)
    {
        Assert.Empty(Build());
        return new AssetBundle(Path.Combine(Output, bundle));
    }

    public void Dispose()
    {
        Assets.CloseAll();
        Directory.Delete(root, recursive: true);
    }
}
