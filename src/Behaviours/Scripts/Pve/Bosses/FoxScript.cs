using System.Collections;

namespace Keepfall.Game;

/// <summary>What the mirage fox and its shades have in common.</summary>
public abstract class FoxScript : StageEnemyScript
{
    protected const int IdleTrack = 1, ActionTrack = 2;

    const string MuzzleFlash = "JS_20000_show";

    Routine? mainTask, skillTask;

    /// <summary>While this is false its timers stand still.</summary>
    [RunTime] public virtual bool IsRunning { get; set; } = true;

    protected bool IsBusy => skillTask is { Running: true };

    protected abstract IEnumerator Live();

    protected override void Begin()
    {
        skillTask?.Stop();
        Act(ref mainTask, Live());
    }

    /// <summary>Runs a skill in place of the one under way.</summary>
    protected void Cast(IEnumerator skill) => Act(ref skillTask, skill);

    /// <summary>Runs a skill and waits for its end.</summary>
    protected IEnumerator Use(IEnumerator skill)
    {
        Cast(skill);
        while (IsBusy) yield return null;
    }

    protected void StopSkill() => skillTask?.Stop();

    protected void Swing() => rig?.Overlay(ActionTrack, "attack1");

    protected void Flash()
    {
        if (ShowEffect(MuzzleFlash, unit.AttPos.Position).Value is { } flash) flash.Transform.Right = unit.AttPos.Right;
    }
}
