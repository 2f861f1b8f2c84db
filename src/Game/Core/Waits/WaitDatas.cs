using System.Collections;

namespace Keepfall.Game;

/// <summary>Waits until the player's data has something. The getter is asked whether it may give null; without that leave it fails instead.</summary>
public sealed class WaitDatas(Func<bool, object?> method, string methodName) : IWait
{
    const float ReportEvery = 20;

    float waitTime;

    public bool KeepWaiting
    {
        get
        {
            waitTime += Time.Delta;
            if (waitTime > ReportEvery)
            {
                Log.Error($"[{methodName}]获取数据超时");
                waitTime = 0;
            }
            return method(true) is null;
        }
    }

    /// <summary>A routine that asks the server for what isn't there yet.</summary>
    public static IEnumerator Wait(Func<bool, object?> method, Func<QelRequest> getServerData)
    {
        if (method(true) is null) yield return getServerData();
    }

    public static void Wait(Func<bool, object?> method, Func<QelRequest> getServerData, Action<object?>? callBack) =>
        ZUserData.instance!.StartRoutine(WaitTask(method, getServerData, callBack));

    /// <summary>The same, and then hands the data on.</summary>
    public static IEnumerator WaitTask(Func<bool, object?> method, Func<QelRequest> getServerData, Action<object?>? callBack)
    {
        if (method(true) is null) yield return getServerData();
        callBack?.Invoke(method(false));
    }
}
