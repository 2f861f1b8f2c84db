namespace Keepfall.Game;

/// <summary>
/// Calls the game server for screens and player data, and shows the player the waiting mask and error messages.
/// It is a component on the hub's object.
/// </summary>
public sealed class ZServer : Component
{
    static ZServer? _instance;

    readonly List<string> openMasks = [];
    VServer hub = null!;

    /// <summary>Logs the name of every call.</summary>
    public bool isDebug;

    /// <summary>Keeps <see cref="Call"/> from showing anything.</summary>
    public bool isTest;

    public static ZServer? instance => _instance.Live();

    /// <summary>Shows the waiting mask until the reply, and an error message if the call fails.</summary>
    public void Call(string methodName, Action<int, object?>? callback, params object?[] parameters)
    {
        Note(nameof(Call), methodName);
        var mask = "ZServer.Call:" + methodName;
        if (!isTest)
        {
            openMasks.Add(mask);
            ZUITool.instance?.OpenWaitingMask(name: mask);
        }
        hub.manager.Call(methodName, (code, data) =>
        {
            try
            {
                if (code != 0)
                {
                    Log.Error($"调用{methodName}失败 {code}    {data}");
                    if (!isTest) ZUITool.instance?.ShowMessage(data?.ToString() ?? "");
                }
                callback?.Invoke(code, data);
            }
            finally
            {
                if (openMasks.Remove(mask)) ZUITool.instance?.CloseWaitingMask(mask);
            }
        }, parameters);
    }

    /// <summary>Shows nothing.</summary>
    public void CallWithoutDialog(string methodName, Action<int, object?>? callback, params object?[] parameters)
    {
        Note(nameof(CallWithoutDialog), methodName);
        hub.manager.Call(methodName, callback ?? Ignore, parameters);
    }

    /// <summary>Shows only an error message if the call fails.</summary>
    public void CallWithoutMask(string methodName, Action<int, object?>? callback, params object?[] parameters)
    {
        Note(nameof(CallWithoutMask), methodName);
        hub.manager.Call(methodName, (code, data) =>
        {
            if (code != 0)
            {
                Log.Error($"调用{methodName}失败 {code}\n{HashtableTool.ToJson(data, 0)}");
                ZUITool.instance?.ShowMessage(data?.ToString() ?? "");
            }
            callback?.Invoke(code, data);
        }, parameters);
    }

    /// <summary><see cref="Call"/> for a routine that waits for the reply. "Auth", the first call of a connection, shows nothing.</summary>
    public QelRequest Invok(string method, params object?[] parameters) => Invok(method == "Auth" ? CallWithoutDialog : Call, method, parameters);

    public QelRequest InvokWithoutDialog(string method, params object?[] parameters) => Invok(CallWithoutDialog, method, parameters);

    public QelRequest InvokWithoutMask(string method, params object?[] parameters) => Invok(CallWithoutMask, method, parameters);

    protected override void OnWake()
    {
        _instance = this;
        hub = Get<VServer>()!;
    }

    protected override void OnStart() => hub.manager.OnDropCalls += _ => CloseMasks();

    static QelRequest Invok(Action<string, Action<int, object?>?, object?[]> call, string method, object?[] parameters)
    {
        var request = new QelRequest(method);
        call(method, request.Complate, parameters);
        return request;
    }

    static void Ignore(int code, object? data) { }

    /// <summary>The connection has closed, so no reply will close the masks.</summary>
    void CloseMasks()
    {
        foreach (var mask in openMasks) ZUITool.instance?.CloseWaitingMask(mask);
        openMasks.Clear();
    }

    void Note(string form, string methodName)
    {
        if (isDebug) Log.Info($"{form}:{methodName}");
    }
}
