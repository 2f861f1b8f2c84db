/*
 * Adds two things to what the base class loads: red dots and the picture on the war button. Load
 * refreshes both at once. Afterwards the dots follow a listener that lives from OnWake to
 * OnDestroy, while a routine looks at the state of the war again every second.
 */
using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The tapestry in the guild's hall, with the ways on.</summary>
public sealed class UnionInfoShow : UnionInfoBase
{
    static readonly WaitSeconds second = new(1);

    public Image unionFireBtImage = null!;
    public Sprite unionFireEnable = null!, unionFireDisable = null!;
    public SceneObject achieveRedTip = null!, memeberRedTip = null!, unionFireRedTip = null!;

    /// <summary>Leads to the applications, for those who answer them.</summary>
    public SceneObject applyBT = null!;

    Routine? myTask;

    public override void Load()
    {
        base.Load();
        CheckDots();
        // The hall calls Load again whenever it redraws its members, and ShowWar has no end of its
        // own. Without this stop every call would leave one more loop running.
        myTask?.Stop();
        myTask = StartRoutine(ShowWar());
    }

    public void EnterWar() => ZUITool.instance!.SkipWidget(SystemType.公国, "1");

    public void ReviewApplications() => ZUITool.instance?.Open<NfAuditPanel>()?.Load(userUnionFormation);

    protected override void OnWake()
    {
        base.OnWake();
        JRedPointTools.AddListenter(CheckDots);
    }

    protected override void OnDestroy() => JRedPointTools.RemoveListenter(CheckDots);

    void CheckDots()
    {
        achieveRedTip.Active = JRedPointTools.GetRedPointModule(公国成就红点);
        unionFireRedTip.Active = JRedPointTools.GetRedPointModule(公国战红点);
        // One red point drives both, so the way to the applications is hidden while it is off.
        memeberRedTip.Active = applyBT.Active = JRedPointTools.GetRedPointModule(公国成员加入红点);
    }

    /// <summary>The way to the war is gold while one runs.</summary>
    IEnumerator ShowWar()
    {
        while (true)
        {
            unionFireBtImage.Sprite = GamePara.UnionWarIsStart() ? unionFireEnable : unionFireDisable;
            yield return second;
        }
    }
}
