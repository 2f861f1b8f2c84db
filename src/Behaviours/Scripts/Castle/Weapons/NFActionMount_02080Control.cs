/*
 * WatchSalvo polls the attack flag at every step and draws against "概率" after each second of
 * attack. Fail ends the salvo by clearing that flag, while the notices "start" and "stop" only
 * drive the animation. PlayIdle and IdleAgain call each other in turn, which keeps the idle going
 * with a pause between.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The cannon: each second of its salvo it may misfire, which ends the salvo.</summary>
[Needs("概率", Attacking, Misfire)]
public sealed class NFActionMount_02080Control : MachineScript
{
    const string Attacking = "开始攻击", Misfire = "哑火";

    /// <summary>Seconds between two idles.</summary>
    const float IdlePause = 5;

    protected override (int Hit, int Attack, int Death) Tracks => (3, ActionTrack, 4);

    protected override void Begin()
    {
        sa?.ClearAll();
        PlayIdle();
        Run(WatchSalvo());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        if (name == "start") sa?.Play(ActionTrack, "attack", loop: true);
        else if (name == "stop") sa?.Clear(ActionTrack);
    }

    void PlayIdle() => sa?.Play(IdleTrack, "Standby")?.Passed += _ => RunFrames(IdleAgain());

    IEnumerator IdleAgain()
    {
        yield return new WaitSeconds(IdlePause);
        PlayIdle();
    }

    IEnumerator WatchSalvo()
    {
        var last = false;
        var timer = 0f;
        while (true)
        {
            yield return null;
            var attacking = Need<bool>(Attacking);
            // Fail clears the attack flag itself, so the next pass sees a change here and takes
            // the misfire flag back.
            if (attacking != last)
            {
                timer = 0;
                unit.SetP(Misfire, false);
            }
            last = attacking;
            // The timer grows only during an attack, because the first test cuts the addition off.
            if (!attacking || (timer += QelFixedUpdateManager.deltaTime) <= 1) continue;
            timer = 0;
            if (Decides && Rng.Range(0f, 1f) < Need<float>("概率")) Fail();
        }
    }

    void Fail()
    {
        unit.SetP(Misfire, true);
        unit.SetP(Attacking, false);
        // Without a canvas only the text is left out; the misfire already counts.
        if (NFCamera.current?.canvas is not { } canvas) return;
        var at = TrasformTool.WorldPostionToCanvas(unit.heart!.Position, canvas);
        HarmNumberManager.current?.ShowNums(Misfire, canvas.Transform, at, NumColor.gray, hitType: HarmHitType.None);
    }
}
