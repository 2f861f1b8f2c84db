using System.Collections;

namespace Keepfall.Game;

/// <summary>Downloads configuration files from the content server.</summary>
public sealed class OVD_DateBase : QelSingleton<OVD_DateBase>
{
    const float Timeout = 60;

    /// <summary>The content server's base address; it ends in a slash.</summary>
    public static string CDN_PATH = "";

    /// <summary>The connection text of the configuration's database, for developers' tools. The game doesn't use it.</summary>
    public static string SQLCONN = "";

    /// <summary>Logs each download.</summary>
    public bool isDebug = true;

    /// <summary>Downloads the file of a version. The request completes with 0 and its bytes, or with -1 and the error.</summary>
    public QelRequest GetAllConfigByCDN(string version, bool isPara)
    {
        var request = new QelRequest(nameof(GetAllConfigByCDN));
        StartRoutine(GetAllConfigByCDNTask(request, $"{CDN_PATH}{(isPara ? "gamepara" : "config")}{version}.vyr"));
        return request;
    }

    IEnumerator GetAllConfigByCDNTask(QelRequest request, string address)
    {
        var answer = Web.Get(address, Timeout);
        yield return answer;
        if (answer.Error is { } error)
        {
            Log.Error($"{address}\n{error}");
            request.Complate(-1, error);
            yield break;
        }
        if (isDebug) Log.Info($"从CDN读取原始配置文件:{address} Length:{answer.Bytes.Length}");
        request.Complate(0, answer.Bytes);
    }
}
