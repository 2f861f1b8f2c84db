using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A rush drum. While it beats, the monsters and shots on the road before it are faster, also those that walk out of its reach.</summary>
[Needs("加速比率")]
public sealed class CastleCoreSceneItem1 : SceneItemScript
{
    const float Reach = 36, FadeTime = .5f, StepTime = .2f;

    /// <summary>What takes the bonus from each unit again.</summary>
    readonly Dictionary<NFUnitInfo, Action> currentCheckUnit = [];

    /// <summary>The signs on the road, which appear one after the other.</summary>
    public Transform[] signs = [];

    AddColorControl addColorControl = null!;
    Routine? showHiddenTask;

    public override void InitSceneItem()
    {
        addColorControl.SetAlpha(0);
        foreach (var sign in signs) sign.LocalScale = default;
    }

    protected override void Wake()
    {
        base.Wake();
        addColorControl = unit.addColorControl!;
    }

    protected override void Switched(bool on)
    {
        if (!on) Calm();
        showHiddenTask?.Stop();
        showHiddenTask = RunFrames(Show(on));
    }

    protected override void Work(CastleCoreController.RoadType road)
    {
        var rate = Need<float>("加速比率");
        foreach (var passer in PassersBy(road, X - Reach, X, unit.team!.type))
            if (!currentCheckUnit.ContainsKey(passer)) currentCheckUnit[passer] = Raise(passer.unit!, NFUnit.StatusType.SPEEDRATE, rate);
        foreach (var record in currentCheckUnit.Keys)
            if (NFUnitInfoTools.CheckNoneOrDes(record)) currentCheckUnit.Remove(record);
    }

    protected override void End()
    {
        base.End();
        currentCheckUnit.Clear();
    }

    void Calm()
    {
        foreach (var undo in currentCheckUnit.Values.ToArray()) undo();
        currentCheckUnit.Clear();
    }

    IEnumerator Show(bool on)
    {
        for (var passed = 0f; passed < FadeTime; passed += Time.Delta)
        {
            addColorControl.SetAlpha(on ? passed / FadeTime : 1 - passed / FadeTime);
            yield return null;
        }
        addColorControl.SetAlpha(on ? 1 : 0);
        foreach (var sign in signs)
        {
            sign.Tween(Prop.Scale, on ? Vector3.One : default, FadeTime);
            yield return new WaitSeconds(StepTime);
        }
    }
}
