using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>
/// One server connection. Calls are serialized and sent on a background thread. On the main thread, replies go to the callbacks of their
/// calls, and pushes to the handlers of <see cref="proto"/>.
/// </summary>
public sealed partial class QelNetManager : Component
{
    const string SendFailed = "QelNetManager SendData_Thread Error:";

    /// <summary>For how long <see cref="WaitWithinFrame"/> may wait for one reply, and for all of a frame.</summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromMilliseconds(12), LongestWaits = TimeSpan.FromMilliseconds(60);

    readonly SendQueue<Outgoing> sendData;
    readonly List<NetPacket> leaving = [];
    readonly ConcurrentQueue<Hashtable> reciveData = [];
    readonly PendingCalls calls = new();
    readonly DelayReport delays = new();
    readonly Stopwatch waiting = new();
    long waitingFrame = -1;

    /// <summary>A reply of this frame was too slow. Others will be, too.</summary>
    bool isFar;

    /// <summary>The number of received messages.</summary>
    int recived;

    /// <summary>The transport in use.</summary>
    public QelNetClient client = null!;

    /// <summary>Replaces <see cref="client"/> when the login server asks for TCP.</summary>
    public QelNetClient? tcpClient;

    /// <summary>The message keys and the handlers of pushes. Connections may share one.</summary>
    public QelProtocol proto = null!;

    /// <summary>Logs all traffic.</summary>
    public bool debug;

    /// <summary>Messages in both directions are compressed unless this is 0.</summary>
    public int zipLv;

    /// <summary>Answers some calls without the server.</summary>
    public QelNetHook? netHook;

    /// <summary>Raised for every message with a code other than 0, with the code and the first value.</summary>
    public event QelEvent<QelNetManager, int, object?>? OnError;

    public QelNetManager() => sendData = new SendQueue<Outgoing>(Send);

    /// <summary>Bytes received since the last connect.</summary>
    public int recLen { get; private set; }

    public int sendLen { get; private set; }

    /// <summary>No call waits to be sent.</summary>
    public bool AllSent => sendData.Idle;

    /// <summary>A call waits for its reply, and no received message is queued for the next frame.</summary>
    public bool AwaitsReply => calls.Count > 0 && reciveData.IsEmpty;

    /// <summary>A connection is being made or restored, with all that belongs to it.</summary>
    public bool IsConnecting => connecting is { complate: false } || reconnecting is { complate: false };

    /// <summary>Calls a method of the server. The callback gets the code and the reply's first value.</summary>
    public int Call(string method, Action<int, object?>? callback, params object?[] parameters)
    {
        if (netHook?.Answers.GetValueOrDefault(method) is { } answer)
        {
            StartRoutine(AnswerHere(method, answer, callback, parameters));
            return 0;
        }
        var (number, call) = calls.Add(method, callback);
        var message = new Hashtable
        {
            [proto.method] = method,
            [proto.parameters] = parameters,
            [proto.callback] = call?.method,
            [proto.timestamp] = number,
        };
        if (debug && method is not ("ES" or "Auth" or "")) Log.Info($"[{Name} Req]:{call?.method}\n{HashtableTool.ToJson(message, 0)}");
        if (closed && call is not null) Fail(call, "未连接服务器");
        else if (MustWaitForLogin(method)) heldBack.Add(new Outgoing(message, method, call, connection));
        else sendData.Add(new Outgoing(message, method, call, connection));
        return 0;
    }

    /// <summary>Calls a method that isn't expected to answer.</summary>
    public int Call(string method, params object?[] parameters) => Call(method, null, parameters);

    /// <summary>Calls a method; a routine can wait for the request.</summary>
    public QelRequest Invok(string method, params object?[] parameters)
    {
        var request = new QelRequest(method);
        Call(method, request.Complate, parameters);
        return request;
    }

    /// <summary>Calls a method. The result is the reply's code and value, or the code -9 after 5 s without a reply.</summary>
    public Task<(int Code, object? Value)> CallAsync(string method, params object?[] parameters)
    {
        var result = new TaskCompletionSource<(int, object?)>(TaskCreationOptions.RunContinuationsAsynchronously);
        Call(method, (code, value) => result.TrySetResult((code, value)), parameters);
        StartRoutine(Limit());
        return result.Task;

        IEnumerator Limit()
        {
            yield return new WaitRealSeconds(5);
            if (result.TrySetResult((-9, null))) Log.Info($"调用{method}超时");
        }
    }

    /// <summary>
    /// Dispatches replies as they arrive until the request is complete or takes too long. A chain of calls to a near server then takes one or two
    /// frames instead of a frame for each call. Without a window it does nothing: frames cost no time there, and their number must not depend on
    /// the machine.
    /// </summary>
    public void WaitWithinFrame(QelRequest request)
    {
        if (Pictures.Output is null) return;
        if (waitingFrame != Time.Frame)
        {
            (waitingFrame, isFar) = (Time.Frame, false);
            waiting.Restart();
        }
        if (isFar) return;
        var end = waiting.Elapsed + LongestWait;
        if (end > LongestWaits) end = LongestWaits;
        while (!request.complate && end - waiting.Elapsed is { Ticks: > 0 } left && SpinWait.SpinUntil(() => !reciveData.IsEmpty, left)) OnFrame();
        isFar = !request.complate;
    }

    /// <summary>For a routine to yield instead of the request: it continues in the same frame if <see cref="WaitWithinFrame"/> gets the reply.</summary>
    public IEnumerator Hurry(QelRequest request)
    {
        WaitWithinFrame(request);
        if (!request.complate) yield return request;
    }

    protected override void OnStart()
    {
        Bind(client);
        StartRoutine(TimeOutTask());
        StartRoutine(ReportTask());
        sendData.Start();
    }

    protected override void OnFrame()
    {
        while (reciveData.TryDequeue(out var message)) Dispatch(message);
    }

    protected override void OnDestroy()
    {
        sendData.Stop();
        Close();
    }

    IEnumerator AnswerHere(string method, Func<object?[], object?> answer, Action<int, object?>? callback, object?[] parameters)
    {
        if (debug) Log.Info($"[{Name} Req NetHook]:{method}\n{HashtableTool.ToJson(parameters, 0)}");
        var value = answer(parameters);
        yield return new WaitSeconds(0.1f);
        if (debug) Log.Info($"[{Name} Res NetHook]:{method}\n{HashtableTool.ToJson(value, 0)}");
        callback?.Invoke(0, value);
    }

    IEnumerator ReportTask()
    {
        var minute = new WaitSeconds(60);
        while (true)
        {
            yield return minute;
            delays.Send();
        }
    }

    void Send(List<Outgoing> batch)
    {
        foreach (var outgoing in batch)
        {
            try
            {
                var packet = Write(outgoing);
                // Queued just before a reconnect, it would arrive ahead of the login. The reconnect sends it again.
                if (!MustWaitForLogin(outgoing.Method)) leaving.Add(packet);
            }
            catch (Exception e)
            {
                Log.Error($"{outgoing.Method}\r\n{HashtableTool.ToJson(outgoing.Message?[proto.parameters], 0)}\r\n{SendFailed}{e}");
                if (outgoing.Call is { } call) Fail(call, e.Message);
            }
        }
        try
        {
            client.Send(CollectionsMarshal.AsSpan(leaving));
        }
        catch (Exception e)
        {
            Log.Error($"[{Name}]{SendFailed}{e}");
        }
        leaving.Clear();
    }

    NetPacket Write(Outgoing outgoing)
    {
        var (message, method, call, madeOn) = outgoing;
        var bytes = call?.sendDatas;
        if (message is not null)
        {
            using var writer = new QelStreamWriter(zipLv);
            bytes = writer.ObjectToBytes(message);
        }
        if (bytes!.Length > client.LargestMessage) throw new InvalidDataException($"消息过长:{bytes.Length}");
        call?.Sending(bytes, madeOn);
        sendLen += bytes.Length;
        return new NetPacket(bytes, NetPacket.ChannelOf(method));
    }

    /// <summary>Queues an error as the reply to a call.</summary>
    void Fail(CallBackInfo call, string text) => reciveData.Enqueue(new Hashtable
    {
        [proto.method] = call.method,
        [proto.error] = NoReply,
        [proto.parameters] = new object?[] { text },
    });

    /// <summary>Parses a message, on the transport's thread. A malformed one is logged and dropped.</summary>
    void Recive(QelNetClient from, byte[] bytes)
    {
        recLen += bytes.Length;
        Interlocked.Increment(ref recived);
        try
        {
            using var reader = zipLv == 0
                ? new QelStreamReader(bytes, initPos: from.MessageStart)
                : new QelStreamReader(bytes[from.MessageStart..], zipLv);
            if (reader.ReadObject() is { } value) reciveData.Enqueue((Hashtable)value);
        }
        catch (Exception e)
        {
            var head = QelZipHelper.Bytes2Str(bytes.AsSpan(0, Math.Min(bytes.Length, 256)));
            Log.Error($"[{host}:{port}]数据解析错误:{head}\nQelNetManager ReciveData_Thread Error:{e}");
        }
    }

    void Dispatch(Hashtable message)
    {
        if (message.Count == 0) return;
        var id = HashtableTool.GetVal(message, proto.method, proto.defaultMrthod);
        var code = HashtableTool.GetVal(message, proto.error, 1);
        var values = HashtableTool.GetVal<object?[]>(message, proto.parameters);
        var value = values is [var first, ..] ? first : null;
        if (calls.Take(id) is { } call) Reply(call, code, value, message);
        else Push(id, values, message);
        if (code != 0) OnError?.Invoke(this, code, value);
    }

    void Reply(CallBackInfo call, int code, object? value, Hashtable message)
    {
        var cost = (float)Stopwatch.GetElapsedTime(call.sendTime).TotalMilliseconds;
        if (code != NoReply) delays.Add(cost, call.call_method);
        if (debug) Log.Info($"[{Name} Res](cost:{cost})(sendCount:{call.sendCount}):{call.method}\n{HashtableTool.ToJson(message, 0)}");
        try
        {
            call.callback(code, value);
        }
        catch (Exception e)
        {
            Log.Error($"{HashtableTool.ToJson(message, 0)}\n{e}");
        }
    }

    void Push(string name, object?[]? values, Hashtable message)
    {
        if (debug) Log.Info($"[{Name} Call]:{name}\n{HashtableTool.ToJson(message, 0)}");
        try
        {
            proto.Push(name, values);
        }
        catch (Exception e)
        {
            Log.Error($"QelNetManager反射调用函数({name})时出现错误:{proto}:{proto.SignatureOf(name)}:参数:{HashtableTool.ToJson(values, 0)}\r\n{e}");
        }
    }

    /// <param name="Message">Null resends the serialized message of <paramref name="Call"/>.</param>
    /// <param name="Connection">The number of the connection for which it was queued.</param>
    readonly record struct Outgoing(Hashtable? Message, string Method, CallBackInfo? Call, int Connection);
}
