using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    const int MustLogOut = 0, MustGiveRealName = 3;

    /// <summary>The server ends the connection, and says why.</summary>
    static void CloseCon(string message)
    {
        Log.Error("收到服务器主动要求断开连接:" + message);
        ZUserData.instance?.BackToLoginWidget(message);
    }

    /// <summary>The rules for minors demand that the player logs out or gives a real name.</summary>
    void AuthNeedRealName(Hashtable notice) => FreeMoment.Await(this, ByItself.RealName, () =>
    {
        var message = notice.GetVal("msg", "");
        switch (notice.GetVal("code", -1))
        {
            case MustLogOut:
                ZUITool.instance?.DialogOpen(message, static () => ZUserData.instance?.BackToLoginWidget(), canCancel: false);
                break;
            case MustGiveRealName:
                ZUITool.instance?.DialogOpen(
                    message, static () => ZUITool.instance?.OpenRealNameDialog(true), static () => LoginWidget.instance?.OnClickXuanZhuan(),
                    cancelBtn: true, affirmText: "去实名认证", cancelText: "切换账号");
                break;
        }
    });
}
