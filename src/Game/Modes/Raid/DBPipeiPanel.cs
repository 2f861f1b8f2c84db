using System.Collections;

namespace Keepfall.Game;

/// <summary>The search for somebody to raid with. The server says when it has found one.</summary>
public sealed class DBPipeiPanel : DBPanelBase
{
    static readonly WaitSeconds second = new(1);

    public Button btn_cancle = null!;
    public Label text_tip = null!, text_timer = null!;
    public PersonView self = null!;

    Routine? counting;

    public override void Open()
    {
        base.Open();
        self.Load(ZUserData.instance?.GetUser());
        text_timer.Text = "";
        StopRoutine(counting);
        counting = StartRoutine(TimeTask());
        var request = VServer.current!.manager.Invok("Matching", GamePara.FIGHT_TYPE_DoubleCooperation_PVE);
        request.OnComplate += (code, data) =>
        {
            if (code == 0) text_timer.Text = $"预计匹配时间:{(data as Hashtable).GetVal("need_time", 0)}秒";
        };
    }

    /// <summary>Only the button ends the search.</summary>
    public override void Close() { }

    /// <summary>Ends the search; also when it has succeeded.</summary>
    public void Cancle()
    {
        if (!Object.Active) return;
        base.Close();
        StopRoutine(counting);
        VServer.current!.manager.Invok("CancelMatching", GamePara.FIGHT_TYPE_DoubleCooperation_PVE);
    }

    protected override void OnWake()
    {
        base.OnWake();
        btn_cancle.Clicked += Cancle;
    }

    IEnumerator TimeTask()
    {
        for (var seconds = 0; ; seconds++)
        {
            text_tip.Text = $"匹配中,已匹配{seconds}秒";
            yield return second;
        }
    }
}
