using System.Net.Sockets;

namespace Keepfall.Game;

/// <summary>Translates exceptions into texts for players.</summary>
public static class PlainWords
{
    /// <summary>The error codes of a full disk: two on Windows, one on Linux and macOS.</summary>
    static readonly int[] diskFull = [unchecked((int)0x80070070), unchecked((int)0x80070027), 28];

    public static string For(Exception e) => e switch
    {
        OperationCanceledException => "网络超时",
        HttpRequestException => "无法连接服务器",
        HttpIOException or SocketException or ObjectDisposedException => "网络连接中断",
        IOException when diskFull.Contains(e.HResult) => "存储空间不足",
        UnauthorizedAccessException => "没有写入权限",
        IOException { InnerException: { } inner } => For(inner),
        _ => e.Message,
    };
}
