/*
 * Leads through the children of targets with a finger, a darkened screen and help panels. Point
 * and Light keep separate positions, so using one does not move the other. OnStart gives the
 * finger its text before playing its animation, and OnDestroy clears the UI canvas.
 */
namespace Keepfall.Game;

/// <summary>Lets the studio's guides point at three targets, one after the other.</summary>
public sealed class GuideSamples : Component
{
    const int AboveAll = 30000;

    public SceneObject targets = null!;
    public FingerEffect finger = null!;
    public HoleController dark = null!;
    public HelpPanel help = null!;

    int pointed, lit, hint;

    /// <summary>After the last target the finger goes.</summary>
    public void Point()
    {
        // With three targets, calls one to three point at them in order, the fourth closes the
        // finger and resets, and the fifth starts over.
        if (pointed < targets.ChildCount) ZUITool.instance!.Open<FingerDialog>()?.Open(targets.Child(pointed++).Transform, AboveAll);
        else
        {
            FingerDialog.current?.Close();
            pointed = 0;
        }
    }

    /// <summary>
    /// The text is built before hint is raised, so it counts from 1, while the second argument
    /// cycles through -1, 0 and 1.
    /// </summary>
    public void Hint() => finger.LoadContent($"第 {hint + 1} 个提示", hint++ % 3 - 1);

    public void Light() => dark.enableTarget = lit < targets.ChildCount ? targets.Child(lit++) : null;

    public void Pictures() => ZUITool.instance!.Open<NewGuideUI>()?.Load(1, targets.Child(0).Rect.GetCenterPos());

    public void Text() => help.Open("战塔由组件搭成。先放底座，再往上加墙、炮台和旗帜；最高的那一块被击落，战塔就会倒下。");

    protected override void OnStart()
    {
        finger.LoadContent("点击这里", 1);
        finger.PlayAnim();
    }

    protected override void OnDestroy() => ZUITool.instance?.ClearSCanvas();
}
