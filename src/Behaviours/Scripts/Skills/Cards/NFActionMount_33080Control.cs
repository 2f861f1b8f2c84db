/*
 * Keeps the parasol up until health falls to half. Whether MainUmbrellaObj is active is the shared
 * state: Begin turns it on, Shield reads it for each harm, and ListenBloodTask turns it off once
 * and then ends. Flinches run in a separate task that OnHarm starts.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The parasol puppet. The parasol takes the share "伞面减伤" off shots. At half health she loses it and raises "CreateAnimServant".</summary>
[Needs("DieRange", "伞面减伤")]
public sealed class NFActionMount_33080Control : UnitScript<NFServant>
{
    /// <summary>Seconds between two flinches.</summary>
    const float HarmPause = 1;

    public StateAnimator AnimObj = null!;
    public SceneObject MainUmbrellaObj = null!;

    Routine? _harmTask;

    protected override void Wake() => unit.OnHarm += _ =>
    {
        if (Life.Alive && _harmTask is not { Running: true }) _harmTask = RunFrames(HarmTask());
    };

    protected override void Begin()
    {
        MainUmbrellaObj.Active = true;
        unit.SetP("DieRange", false);
        While(unit, () => unit.OnReadyHarmRate += Shield, () => unit.OnReadyHarmRate -= Shield);
        RunFrames(ListenBloodTask());
    }

    protected override void Die(NFDestroyEvent? e) => Links.Play(EffectNamed("Over"), unit.heart!.Position);

    void Shield(NFHarmEvent harm)
    {
        // With a share of .3, a shot of 100 becomes 70. Healing and harm without the arrow tag
        // pass unchanged.
        if (MainUmbrellaObj.Active && harm.value > 0 && harm.tags.HasTag(NFArrow.MY_TAG)) harm.value *= 1 - Need<float>("伞面减伤");
    }

    IEnumerator ListenBloodTask()
    {
        yield return null;
        var half = unit.maxHp / 2;
        do yield return null;
        while (unit.hp > half);
        MainUmbrellaObj.Active = false;
        unit.NoticeToTreeEvent("CreateAnimServant", null);
    }

    IEnumerator HarmTask()
    {
        yield return null;
        if (Need<bool>("DieRange") || unit.hp <= 0) yield break;
        AnimObj.Fire("Harm");
        // The task counts as running through this pause, which is what keeps further harm from
        // starting another flinch.
        yield return new WaitSeconds(HarmPause);
    }
}
