using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Loads the configuration of a version into <see cref="GamePara"/>. One file has all tables, the other the parameters. Each comes from the
/// program's own copy, from the cache of an earlier start, or from the content server. Damaged cache files are deleted. If a version can't
/// be loaded, the game uses the program's own copy.
/// </summary>
public static partial class ConfigFile
{
    /// <summary>The setting that holds the version of the split main file.</summary>
    public const string CONFIG_VERSION_KEY3 = "para_version3";

    static readonly ConfigKind tables = new("config", "para_version1", "加载配置文件", "skilltemp");
    static readonly ConfigKind parameters = new("gamepara", "para_version2", "加载参数文件", "gamepara");

    /// <summary>The tables are newer than the program, so they come from <see cref="PATH"/> instead of its own copy.</summary>
    public static bool configUpdated;

    /// <summary>Loads a file into <see cref="GamePara"/>. The callback gets 0 and the data, or -1 and the error; isDone stays false after a failure.</summary>
    public static MyLoadAsync LoadConfigs(string version, Action<int, object?>? callback, bool isPara)
    {
        var load = new ConfigLoad(isPara ? parameters : tables);
        return Start(load, isPara ? LoadParameters(load, version) : LoadTables(load, version), callback, data => GamePara.LoadConfigsCallBack(data, isPara));
    }

    /// <summary>Loads a file without filling <see cref="GamePara"/> from it.</summary>
    public static MyLoadAsync LoadOriginalConfigs(string version, Action<int, object?>? callback, bool isPara)
    {
        var load = new ConfigLoad(isPara ? parameters : tables);
        return Start(load, LoadOriginal(load, version), callback, null);
    }

    /// <summary>Deletes everything that earlier starts have cached, and the logs.</summary>
    public static void ClearFile()
    {
        tables.Forget();
        parameters.Forget();
        Settings.Set(CONFIG_VERSION_KEY3, "");
        Settings.Save();
        foreach (var folder in (string[])[PATH, Path.Combine(Files.Data, "log")])
            foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder) : [])
            {
                File.Delete(file);
                Log.Info("删除:" + file);
            }
    }

    static MyLoadAsync Start(ConfigLoad load, IEnumerator steps, Action<int, object?>? callback, Action<Hashtable>? take)
    {
        VLaunch.instance!.StartRoutine(Run());
        return load.State;

        IEnumerator Run()
        {
            yield return steps;
            if (load.Data is not { } data)
            {
                load.State.msg = load.Error;
                callback?.Invoke(-1, load.Error);
                yield break;
            }
            take?.Invoke(data);
            callback?.Invoke(0, data);
            load.State.progress = 1;
            load.State.isDone = true;
        }
    }

    static IEnumerator LoadParameters(ConfigLoad load, string version)
    {
        yield return LoadOriginal(load, version);
        if (load.Data is null && version != Device.Version) yield return LoadOriginal(load, Device.Version);
    }

    static IEnumerator LoadTables(ConfigLoad load, string version)
    {
        if (configUpdated)
        {
            if (SplitServes(version))
            {
                yield return LoadBytes(load, OpenFile(PATH + MAIN_FILE));
                if (load.Data is null) Settings.Set(CONFIG_VERSION_KEY3, "");
            }
            else
            {
                yield return LoadOriginal(load, version);
                if (load.Data is not null) yield return SpliteConfigTask(load, version);
            }
            if (load.Data is not null) yield break;
            configUpdated = false;
        }
        yield return LoadBytes(load, BuiltIn(SPLIT_FOLDER, MAIN_FILE));
    }

    /// <summary>Loads an unsplit file from the program, the cache or the content server, in this order.</summary>
    static IEnumerator LoadOriginal(ConfigLoad load, string version)
    {
        if (version == Device.Version)
        {
            yield return LoadBytes(load, BuiltIn(WHOLE_FOLDER, load.Kind.Name));
            if (load.Data is null) Log.Error("从streaming读取配置信息失败:" + load.Error);
            yield break;
        }
        if (load.Kind.Serves(version))
        {
            yield return LoadBytes(load, OpenFile(load.Kind.Path));
            if (load.Data is not null) yield break;
            load.Kind.Forget();
        }
        yield return LoadFromCDN(load, version);
    }

    static IEnumerator LoadFromCDN(ConfigLoad load, string version)
    {
        var isPara = load.Kind == parameters;
        Report("900003");
        var request = OVD_DateBase.current!.GetAllConfigByCDN(version, isPara);
        yield return request;
        if (request.data is not byte[] bytes)
        {
            load.Error = request.data as string;
            yield break;
        }
        yield return LoadBytes(load, new QelStreamReader(bytes, 0, StringType.Point));
        // A damaged download must not get into the cache.
        if (load.Data is null) yield break;
        load.Kind.Keep(bytes, version);
        Report("900004");

        void Report(string step) => ZLog.LogEvent("pre_Login", new() { ["step"] = step, ["ispara"] = isPara.ToString() });
    }

    /// <summary>Decodes a file on a background thread.</summary>
    static IEnumerator LoadBytes(ConfigLoad load, QelStreamReader? reader)
    {
        load.Data = null;
        if (reader is null)
        {
            load.Error = $"{load.Kind.Name}: there is no such file";
            yield break;
        }
        load.State.msg = load.Kind.Message;
        var read = reader.ReadObjectSync();
        while (!read.isDone)
        {
            load.State.progress = read.Progress;
            yield return null;
        }
        reader.Dispose();
        load.Take(read);
    }

    static QelStreamReader? BuiltIn(string folder, string name) =>
        Assets.Load<DataFile>(BUNDLE, folder, name, canNull: true) is { } file ? ReaderOf(file) : null;

    static QelStreamReader? OpenFile(string path)
    {
        try
        {
            return new QelStreamReader(File.OpenRead(path), StringType.Point);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path}: {e.Message}");
            return null;
        }
    }
}
