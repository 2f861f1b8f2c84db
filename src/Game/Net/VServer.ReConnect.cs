/*
 * HandleReConnects hands the connection its handlers, and the connection drives what follows a
 * loss. The two login handlers return a QelRequest at once and complete it later, one with the
 * address from the login server, the other after "Auth" and then "ConfirmEndFight" have succeeded.
 * A failed call ends the attempt with that call's code.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Handles a lost game connection: logs in again and ends a fight that was decided meanwhile, or returns to the login screen.</summary>
public sealed partial class VServer
{
    const string ReConnectMask = "VServer.ReConnect";

    Routine? reConnTask;
    ZGameDialog? badNetDialog;

    void HandleReConnects(QelNetManager connection)
    {
        // Keep these names in step with the calls in ReConnectComplete_Task.
        connection.LoginCalls = ["Auth", "ConfirmEndFight"];
        connection.HandleLoss(
            begun: InReConnect_Handle, before: ReConnectBefore_Handle, login: ReConnectComplete_Handle, over: OutReConnect_Handle, givenUp: BadNet_Handle);
    }

    void InReConnect_Handle(QelNetManager connection)
    {
        Log.Info("进入断线重连状态");
        // No mask opens while a GameWidget exists, yet OutReConnect_Handle closes it by name
        // either way.
        if (GameWidget.instance is null) ZUITool.instance?.OpenWaitingMask(name: ReConnectMask);
    }

    void OutReConnect_Handle(QelNetManager connection)
    {
        Log.Info("脱离断线重连状态");
        ZUITool.instance?.CloseWaitingMask(ReConnectMask);
    }

    /// <summary>Logs in at the login server again, because the address of the game server may have changed.</summary>
    QelRequest ReConnectBefore_Handle()
    {
        Log.Info("断线重连登陆主服务器");
        var request = new QelRequest("ReConnectBefore");
        // ConnectMain stores host and port before it calls back with success; on failure the tuple
        // still holds the former address, so check the code first.
        ConnectMain((code, _) => request.Complate(code, (host, port)));
        return request;
    }

    QelRequest ReConnectComplete_Handle()
    {
        var request = new QelRequest("ReConnectComplete");
        reConnTask?.Stop();
        reConnTask = StartRoutine(ReConnectComplete_Task(request));
        return request;
    }

    IEnumerator ReConnectComplete_Task(QelRequest request)
    {
        Log.Info("建立连接成功");
        // GetAuthParam reads the userId and subid that ConnectMain has stored.
        var auth = ZServer.instance!.Invok("Auth", GetAuthParam());
        yield return auth;
        if (auth.code != SUCCESS)
        {
            request.Complate(auth.code, auth.data);
            yield break;
        }
        Log.Info("调用Auth成功");
        var confirm = ZServer.instance!.Invok("ConfirmEndFight");
        yield return confirm;
        if (confirm.code != SUCCESS)
        {
            request.Complate(confirm.code, confirm.data);
            yield break;
        }
        Log.Info("调用ConfirmEndFight成功");
        // A Hashtable goes out as an "EndFight" push before the request completes; other data
        // pushes nothing.
        if (confirm.data is Hashtable) manager.proto.Push("EndFight", [confirm.data]);
        request.Complate(SUCCESS, null);
    }

    void BadNet_Handle(QelNetManager connection)
    {
        Log.Error("网络崩坏");
        if (badNetDialog.IsLive()) return;
        badNetDialog = ZUITool.instance?.DialogOpen("网络连接失败，请重新登陆", static () => ZUserData.instance?.LogInAgain(), canCancel: false);
    }
}
