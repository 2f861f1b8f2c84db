/*
 * Gives a shade two attacks that exclude each other through isJHing. Live counts next down and
 * fires a double shot when it runs out. BeginSkill_JH raises the flag, which freezes that count,
 * and starts the volley. The flag falls when the volley has run to its end or when EndSkill_JH
 * breaks it off.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A shade of the mirage fox: shoots twice every few seconds, and volleys when the fox orders it.</summary>
public sealed class PVEEnemy45135Action : FoxScript
{
    const string Shot = "JS_45130", VolleyShot = "JS_45131";

    /// <summary>Seconds from one double shot to the next.</summary>
    const float ELF_TIME = 5;

    const float BetweenShots = .15f, Recovery = .4f, AfterVolley = 1;

    /// <summary>Seconds from its appearance to the first double shot.</summary>
    public float elf_time = 2;

    float next;
    bool isJHing;

    public void BeginSkill_JH(int waveCount, int innerCount, int shootCount, float waveInterval, float innerInterval, float shootAngle)
    {
        isJHing = true;
        Cast(Volley(waveCount, innerCount, shootCount, waveInterval, innerInterval, shootAngle));
    }

    public void EndSkill_JH()
    {
        // A volley that is cut off doesn't reach its own last line, so the flag is cleared here
        // too; otherwise the double shots would stay off.
        StopSkill();
        isJHing = false;
    }

    protected override void Begin()
    {
        (next, isJHing) = (elf_time, false);
        rig?.Play(IdleTrack, "Standby", loop: true);
        base.Begin();
    }

    protected override IEnumerator Live()
    {
        while (IsAlive)
        {
            yield return null;
            if (!IsRunning || isJHing || (next -= Time.Delta) >= 0) continue;
            yield return Use(DoubleShot());
            next = ELF_TIME;
        }
    }

    IEnumerator DoubleShot()
    {
        Swing();
        yield return null;
        if (Hero is not { } hero) yield break;
        // Taken once for both shots, so the second follows the line of the first even if the hero
        // has moved.
        var (start, target) = (unit.AttPos.Position, hero.heart!.Position);
        Flash();
        StageShots.Fan(unit, Shot, 1, 0, start, target);
        yield return Seconds(BetweenShots);
        Swing();
        StageShots.Fan(unit, Shot, 1, 0, start, target);
        yield return SecondsOfLife(Recovery);
    }

    IEnumerator Volley(int waveCount, int innerCount, int shootCount, float waveInterval, float innerInterval, float shootAngle)
    {
        for (var wave = 0; wave < waveCount; wave++)
        {
            if (wave > 0) yield return Seconds(waveInterval);
            // Leaves only the loop: the closing pause and the clearing of the flag must still
            // follow.
            if (Hero is not { } hero) break;
            // Each wave aims anew, but its fans share that aim: 2 waves of 3 fans with 5 shots
            // make 30 shots along 2 aims.
            var (start, target) = (unit.AttPos.Position, hero.heart!.Position);
            for (var shot = 0; shot < innerCount; shot++)
            {
                if (shot > 0) yield return Seconds(innerInterval);
                while (!IsRunning) yield return null;
                Swing();
                StageShots.Fan(unit, VolleyShot, shootCount, shootAngle, start, target, ahead: 0);
            }
        }
        yield return Seconds(AfterVolley);
        isJHing = false;
    }
}
