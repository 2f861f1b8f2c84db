using System.Collections;
using System.Text;

namespace Keepfall.Game;

/// <summary>
/// Keeps the code patch up to date: checks the object store for a new patch for this version and channel, downloads and applies it.
/// After any failure the game continues without the patch.
/// </summary>
public sealed class HotFixManager : Component
{
    /// <summary>The setting that overrides <see cref="channelStr"/>.</summary>
    public const string HOTFIX_KEY = "hotfix_key";

    const string PatchFile = "Keepfall.Game.Android.patch.bytes";
    const float Timeout = 5;
    const float Pause = 3;
    const int Attempts = 4;

    static HotFixManager? _instance;

    /// <summary>The release channel.</summary>
    public string channelStr = "default";

    /// <summary>0 while a check runs, 1 or more afterwards.</summary>
    public float process;

    public bool useHotFix = true;

    public int targetFrameRate = 60;

    Routine? check;

    public static HotFixManager? instance => _instance.Live();

    /// <summary>Checks again while the game runs.</summary>
    public void StartHotFixTask() => StartCheck(first: false);

    /// <summary>The path of a patch in the object store.</summary>
    public static string NameOf(string version, string channel) => $"{version}/{channel}/{PatchFile}";

    protected override void OnWake()
    {
        if (Settings.Text(HOTFIX_KEY) is { Length: > 0 } channel)
        {
            Log.Info("检测到覆盖的channelStr:" + channel);
            channelStr = channel;
        }
        _instance = this;
        StartCheck(first: true);
    }

    protected override void OnFrame() => App.TargetFrameRate = targetFrameRate;

    void StartCheck(bool first)
    {
        check?.Stop();
        process = 0;
        if (useHotFix && HotPatch.PublicKey.Length > 0 && ObjectStore.Address.Length > 0) check = StartRoutine(LoadDataTask(first));
        else process = 1.1f;
    }

    IEnumerator LoadDataTask(bool first)
    {
        Settings.Set("HotFixTime", GamePara.TimeToTimeStamp(Device.Now).ToString());
        Settings.Save();
        var name = NameOf(Device.Version, channelStr);
        var remote = $"{ObjectStore.Address}/{name}";
        var path = ZAssetBundle.GetAssetBundlePath() + PatchFile;

        Log.Info("开始读取CDN文件的MD5信息:" + remote);
        var head = new Retried();
        yield return head.Run(() => Web.Head(remote, Timeout));
        if (head.Answer is { Error: null } found)
        {
            var hash = found.Header("Content-MD5") ?? "";
            var isKnown = hash.Length > 0 && Files.ReadKept(path + ".md5") is { } known && Encoding.UTF8.GetString(known) == hash;
            var file = isKnown ? Files.ReadKept(path) : null;
            if (file is null)
            {
                Report("900001", "开始下载热更文件///" + hash);
                if (!first && LoginWidget.instance is null) ZUITool.instance?.ShowStatusMask("正在获取最新配置");
                var body = new Retried();
                yield return body.Run(() => Web.Get(remote, Timeout));
                if (body.Answer is { Error: null } came)
                {
                    file = came.Bytes;
                    if (Files.Keep(path, file)) Files.Keep(path + ".md5", Encoding.UTF8.GetBytes(hash));
                    Report("900002", "热更文件MD5校验写入本地完成");
                }
            }
            if (file is not null && HotPatch.Apply(file, name)) Log.Info("本地热更文件加载完成");
        }
        process = 1.1f;

        void Report(string step, string line)
        {
            Log.Info(line);
            if (first) ZLog.LogEvent("pre_Login", new() { ["step"] = step });
        }
    }

    /// <summary>A request that is repeated a few times if no answer comes.</summary>
    sealed class Retried
    {
        public WebAnswer? Answer { get; private set; }

        public IEnumerator Run(Func<WebAnswer> send)
        {
            for (var attempt = 1; ; attempt++)
            {
                yield return Answer = send();
                if (Answer.Status != 0 || attempt == Attempts) break;
                Log.Error("网络故障,准备重新拉取:\n" + Answer.Error);
                yield return new WaitRealSeconds(Pause);
            }
            if (Answer.Error is { } error) Log.Info("不存在指定网络路径,无法读取文件:" + error);
        }
    }
}
