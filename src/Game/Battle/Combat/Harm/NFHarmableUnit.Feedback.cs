using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>What players see and hear of a hit: effects, sounds, numbers and the white flash.</summary>
public abstract partial class NFHarmableUnit
{
    /// <summary>Shortest pauses between two hit effects and between two flashes, in seconds of fight time.</summary>
    const float MinEffectTime = .1f, MinFlashTime = .3f;

    /// <summary>The flash grows with the damage: up to the first amount it is at its weakest, from the second on at its strongest.</summary>
    const float WeakFlashDamage = 40, StrongFlashDamage = 160;

    /// <summary>1 is the strongest.</summary>
    const float WeakestFlash = .5f;

    /// <summary>Targets that count hits: every number is 1, or at least 1.</summary>
    const string ShowsOnes = "YP_49010", ShowsAtLeastOne = "YP_49020";

    float lastEffectTime, lastFlashTime;
    DamageNumbers? numbers;
    HitFlash? flash;

    [RunTime] public AddColorControl? addColorControl { get; private set; }

    /// <summary>Null while the unit shows no numbers.</summary>
    DamageNumbers? Numbers { get; set; }

    public void PlayEffect(NFHarmEvent harm)
    {
        if (QelFixedUpdateManager.time - lastEffectTime < MinEffectTime) return;
        lastEffectTime = QelFixedUpdateManager.time;
        if (harm.from is not { } from) return;

        var attacker = from.unit.Live();
        PlaySounds(this, NFResType.Harm, harm.tags);
        if (attacker is not null)
        {
            if (from is { destroyed: false, hidden: false }) PlaySounds(attacker, NFResType.Hit, tags);
            ShowEffects(attacker, NFResType.Hit, tags, attacker.topPos!);
        }
        ShowEffects(this, NFResType.Harm, harm.tags, heart!);
    }

    /// <summary>Queues a number. In a match of four, only healing and what concerns the local player is shown.</summary>
    public void AddShowHarmQueue(HarmNumber harmInfo, NFUnitInfo? from, NFUnitInfo? target)
    {
        if (ZUserData.instance?.matchType != GamePara.FIGHT_TYPE_2V2 || harmInfo.Amount < 0 || IsPlayers(from) || IsPlayers(target)) Numbers?.Enqueue(harmInfo);

        static bool IsPlayers(NFUnitInfo? unit) => NFController.HeroOf(unit?.createrBase) is not null;
    }

    public void StartFlashWhite(float harm)
    {
        if (QelFixedUpdateManager.time - lastFlashTime < MinFlashTime) return;
        lastFlashTime = QelFixedUpdateManager.time;
        // Heroes flash in their own way, whatever their template says.
        if (!Object.Active || !useFlashWhite && this is not NFRole) return;
        var share = Math.Clamp((harm - WeakFlashDamage) / (StrongFlashDamage - WeakFlashDamage), 0, 1);
        (flash ??= Object.Add<HitFlash>()).Play(this, float.Lerp(WeakestFlash, 1, share));
    }

    /// <param name="rate">0 is the usual colour, 1 white.</param>
    public virtual void FlashWhiteRate(float rate)
    {
        if (useFlashWhite) addColorControl?.SetFlashWhiteRate(rate);
    }

    void StartNumbers()
    {
        numbers?.Stop();
        Numbers = harmPos is { Object.Active: true } ? numbers ??= new(this) : null;
        Numbers?.Begin(Runner);
    }

    void StopNumbers()
    {
        Numbers?.End(showRest: !ComponentDestroyed);
        Numbers = null;
    }

    void QueueNumbers(NFHarmEvent harm, float main)
    {
        if (Numbers is null) return;
        var kind = harm.target?.templateId;
        var level = harm.from?.level ?? 1;
        if (kind is ShowsOnes or ShowsAtLeastOne || main > 0 && (!harm.IsSelfHarm || Curses.IsOn(harm.from))) Queue(main, harm.isCrit);
        else if (main < 0) Queue(main, false);
        foreach (var extra in CollectionsMarshal.AsSpan(harm.additionHarms)) Queue(extra, false);

        void Queue(float amount, bool crit) =>
            AddShowHarmQueue(new(kind switch { ShowsOnes => 1, ShowsAtLeastOne => MathF.Max(amount, 1), _ => amount }, crit, level), harm.from, harm.target);
    }

    static void PlaySounds(NFUnit unit, NFResType occasion, NFTag? tags) =>
        ForNames(unit.sounds, occasion, tags, 0, static (name, _) => ZSoundTool.PlaySound(name, ZSoundTool.SoundType.fight));

    static void ShowEffects(NFUnit unit, NFResType occasion, NFTag? tags, Transform place) =>
        ForNames(unit.effects, occasion, tags, (place, skin: unit.createUnitParam?.skinSuffix ?? ""), static (name, at) =>
            EffectManager.current?.CreateEffectNoRet(name, at.place.Position, at.place.Rotation, NFFight.current?.Transform, suffix: at.skin));

    /// <summary>Visits the names that <see cref="NFUnit.GetEffect"/> would list, without making the list.</summary>
    static void ForNames<T>(Dictionary<NFResType, Dictionary<string, string>>? all, NFResType occasion, NFTag? tags, T state, Action<string, T> visit)
    {
        if (all is null || !all.TryGetValue(occasion, out var names)) return;
        var found = false;
        foreach (var (tag, name) in names)
        {
            if (tags?.HasTag(tag) != true) continue;
            found = true;
            visit(name, state);
        }
        if (!found && names.TryGetValue("default", out var fallback)) visit(fallback, state);
    }
}
