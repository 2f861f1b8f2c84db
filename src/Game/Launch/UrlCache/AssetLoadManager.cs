using System.Collections;
using System.Globalization;
using System.Text;

namespace Keepfall.Game;

/// <summary>
/// Loads files from the web and caches them on the disk, until they expire or change on the server. In memory, each file is loaded once
/// and shared by all callers.
/// </summary>
public sealed class AssetLoadManager
{
    const string InfoEnding = ".loadinfo", DataEnding = ".loaddata";
    const string NetworkFailed = "文件获取失败,网络故障";
    const string Removed = "获取文件失败,文件已被移除";
    const float Timeout = 30;

    /// <summary>Headers that identify the version of a file. The first one present is used.</summary>
    static readonly string[] MD5Keys = ["Content-MD5", "X-NWS-LOG-UUID", "SINA-TS", "x-request-id", "X-Reqid"];

    /// <summary>By type, creates the asset from a file's path and bytes.</summary>
    static readonly Dictionary<Type, Func<string, byte[], object?>> kinds = new()
    {
        [typeof(string)] = static (_, bytes) => Encoding.UTF8.GetString(bytes),
        [typeof(byte[])] = static (_, bytes) => bytes,
        [typeof(Texture)] = static (path, bytes) => PictureFile.Read(path, bytes)?.Texture,
        [typeof(AssetBundle)] = static (path, _) => new AssetBundle(path),
    };

    static AssetLoadManager? _Instance;

    /// <summary>The loaded assets; null while one is loading.</summary>
    readonly Dictionary<string, object?> cacheDic = [];
    readonly Component runner;
    string basePath = "";

    AssetLoadManager()
    {
        runner = new SceneObject(nameof(AssetLoadManager)).Add<LoadTask>();
        runner.Object.SurviveScenes();
        InitPath("default");
    }

    /// <summary>Created on first use.</summary>
    public static AssetLoadManager Instance => _Instance is { runner.Destroyed: false } ? _Instance : _Instance = new();

    /// <summary>Sets the folder for cached files, and deletes the expired ones in it.</summary>
    public void InitPath(string directoryName)
    {
        basePath = Directory.CreateDirectory(Path.Combine(Files.Data, "LoadCache", directoryName)).FullName;
        CheckTimeOver();
    }

    /// <summary>Loads a text, bytes, a texture or a bundle.</summary>
    /// <param name="url">Or a path on this machine. What a server names is loaded by <see cref="ZResTool.GetSpriteByURL"/>, which takes no path.</param>
    /// <param name="minutes">The file expires so long after it was last requested; null keeps it forever.</param>
    public LoadRequestYield<T> LoadFile<T>(string url, int? minutes = null) where T : class
    {
        var request = new LoadRequestYield<T>();
        runner.StartRoutine(LoadFileTask(request, url, minutes));
        return request;
    }

    /// <summary>Deletes expired files.</summary>
    public void CheckTimeOver()
    {
        foreach (var info in Directory.GetFiles(basePath, "*" + InfoEnding))
        {
            if (!long.TryParse(File.ReadAllText(info).Split('|')[^1], CultureInfo.InvariantCulture, out var end) || end >= DateTime.UtcNow.Ticks) continue;
            File.Delete(Path.ChangeExtension(info, DataEnding));
            File.Delete(info);
        }
    }

    IEnumerator LoadFileTask<T>(LoadRequestYield<T> request, string url, int? minutes) where T : class
    {
        yield return null;
        if (!kinds.TryGetValue(typeof(T), out var make))
        {
            request.Complete(1, null, "不支持的类型" + typeof(T).Name);
            yield break;
        }
        var key = url.GetMD5() + typeof(T).Name;
        if (cacheDic.ContainsKey(key))
        {
            while (cacheDic.TryGetValue(key, out var coming) && coming is null) yield return null;
            var there = cacheDic.GetValueOrDefault(key) as T;
            request.Complete(there is null ? 1 : 0, there, there is null ? Removed : "");
            yield break;
        }
        cacheDic[key] = null;
        var (info, path) = (Path.Combine(basePath, url.GetMD5() + InfoEnding), Path.Combine(basePath, url.GetMD5() + DataEnding));

        var isLocal = File.Exists(url);
        var head = isLocal ? null : Web.Head(url, Timeout);
        yield return head;
        var tag = isLocal ? url.GetMD5() : head!.Error is null ? MD5Keys.Select(head.Header).FirstOrDefault(value => value is not null) : null;
        if (tag is null)
        {
            Fail(Removed);
            yield break;
        }
        var bytes = Files.ReadKept(info) is { } known && Encoding.UTF8.GetString(known).Split('|')[0] == tag ? Files.ReadKept(path) : null;
        if (bytes is null)
        {
            var answer = isLocal ? null : Web.Get(url, Timeout);
            while (answer is { KeepWaiting: true })
            {
                request.Update(answer.Progress);
                yield return null;
            }
            bytes = isLocal ? Files.ReadKept(url) : answer!.Error is null ? answer.Bytes : null;
            if (bytes is null)
            {
                Fail(NetworkFailed);
                yield break;
            }
            Files.Keep(path, bytes);
        }
        if (Make(make, path, bytes) is not T made)
        {
            File.Delete(path);
            Fail(NetworkFailed);
            yield break;
        }
        Files.Keep(info, Encoding.UTF8.GetBytes($"{tag}|{(minutes is { } limit ? DateTime.UtcNow.AddMinutes(limit) : DateTime.MaxValue).Ticks}"));
        cacheDic[key] = made;
        request.bytes = bytes;
        request.Complete(0, made, "");

        void Fail(string message)
        {
            cacheDic.Remove(key);
            request.Complete(1, null, message);
        }
    }

    static object? Make(Func<string, byte[], object?> make, string path, byte[] bytes)
    {
        try
        {
            return make(path, bytes);
        }
        catch (AssetException e)
        {
            Log.Error(e.Message);
            return null;
        }
    }

    /// <summary>Runs the routines, and survives changes of scene.</summary>
    sealed class LoadTask : Component;
}
