using System.Collections;

namespace Keepfall.Game;

/// <summary>Waits until a getter of player data returns non-null. The getter's argument says whether it may return null rather than fail.</summary>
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

    /// <summary>A routine that requests the data from the server if it is missing.</summary>
    public static IEnumerator Wait(Func<bool, object?> method, Func<QelRequest> getServerData)
    {
        if (method(true) is null) yield return getServerData();
    }

    public static void Wait(Func<bool, object?> method, Func<QelRequest> getServerData, Action<object?>? callBack) =>
        ZUserData.instance!.StartRoutine(WaitTask(method, getServerData, callBack));

    /// <summary>Requests the data if it is missing, then passes it to the callback.</summary>
    public static IEnumerator WaitTask(Func<bool, object?> method, Func<QelRequest> getServerData, Action<object?>? callBack)
    {
        if (method(true) is null) yield return getServerData();
        callBack?.Invoke(method(false));
    }
}
