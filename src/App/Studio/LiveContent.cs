using System.Collections.Concurrent;
using Keepfall.ContentBuilder;
using Keepfall.Engine;

namespace Keepfall.Studio;

/// <summary>Watches the content folder, rebuilds the bundles of saved files in the background and opens them in the running window.</summary>
sealed class LiveContent : Component
{
    /// <summary>Seconds without a change before a build begins, because programs write a file in several steps.</summary>
    const float Settled = .05f;

    readonly ConcurrentQueue<string> changed = [];
    readonly HashSet<string> bundles = [];
    Action? stopWatching;
    Task<List<ContentError>>? build;
    float quiet;

    /// <summary>Raised when the new bundles are open, with the mistakes found. A bundle with mistakes is still the old one.</summary>
    public event Action<IReadOnlyCollection<ContentError>>? Built;

    protected override void OnEnable()
    {
        var watcher = new FileSystemWatcher(ProjectContent.Sources) { IncludeSubdirectories = true, EnableRaisingEvents = true };
        watcher.Changed += Note;
        watcher.Created += Note;
        watcher.Deleted += Note;
        watcher.Renamed += Note;
        stopWatching = watcher.Dispose;
    }

    protected override void OnDisable() => stopWatching?.Invoke();

    protected override void OnFrame()
    {
        quiet += Time.UnscaledDelta;
        while (changed.TryDequeue(out var path))
        {
            if (path.Split(Path.DirectorySeparatorChar) is not [var bundle, _, ..]) continue;
            bundles.Add(bundle);
            quiet = 0;
        }
        if (build is { IsCompleted: true }) Show();
        if (build is not null || bundles.Count == 0 || quiet < Settled) return;

        string[] wanted = [.. bundles];
        bundles.Clear();
        build = Task.Run(() => wanted.SelectMany(Build).ToList());

        static IReadOnlyList<ContentError> Build(string bundle) =>
            ContentBuild.Build(ProjectContent.Sources, ProjectContent.Bundles, bundle, Console.WriteLine);
    }

    void Show()
    {
        if (build!.Exception is { } failure) Log.Error(failure.InnerException!.Message);
        var mistakes = build.Exception is null ? build.Result : [];
        build = null;
        Assets.OpenAll(ProjectContent.Bundles);
        mistakes.AddRange(TemplateChecks.Run(ProjectContent.Sources, ProjectContent.Bundles));
        Built?.Invoke(mistakes);
    }

    void Note(object sender, FileSystemEventArgs e) => changed.Enqueue(Path.GetRelativePath(ProjectContent.Sources, e.FullPath));
}
