using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The castle gate, through which the player leaves for the expedition once it stands.</summary>
public sealed class ExpeditionGate : Component
{
    const float CloudTime = 1;
    const string Mask = "ExpeditionGate.Leave";

    public void Load() => Object.Active = MWTargetSystemContrller.BuildUnlockStatus(MainSystemType.Door);

    public void Enter()
    {
        if (!Ui.CheckMatchStateTips()) StartRoutine(Leave());
    }

    protected override void OnDestroy() => ZUITool.instance?.CloseWaitingMask(Mask);

    static IEnumerator Leave()
    {
        Ui.OpenWaitingMask(hiddenCycle: true, Mask);
        Ui.OpenCloudMask();
        // A new day may have brought a token.
        var map = Player.FlushBigMapDatas();
        yield return new WaitSeconds(CloudTime);
        yield return map;
        BigMapWidget.IS_MAIN = true;
        Ui.OpenWidget<BigMapWidget>(showMask: false);
    }
}
