using System.Numerics;

namespace Keepfall.Game;

/// <summary>A model of two rigs: the intact one shows cracks below 80 % health, the broken one takes over below 50 % and shatters at the death.</summary>
/// <param name="size">The word with which the model's animation names end.</param>
public abstract class CrackingAnim(string size) : NFDestoryAnim<NFHarmableUnit>
{
    enum Wear
    {
        Intact,
        Cracked,
        Broken,
    }

    const int Track = 2;
    const float CrackedBelow = .8f, BrokenBelow = .5f, ShatterSeconds = 2;

    /// <summary>By <see cref="Wear"/>.</summary>
    readonly string[] attacks = [$"attack{size}", $"attack{size}2", $"attack_{size}"], idles = [$"Standby{size}", $"Standby{size}2", $"Idel_{size}"];

    readonly string shatter = $"suilieby{size}";

    public Skeleton initAnim = null!, hurtAnim = null!;

    Wear wear;

    protected override void Wake() => unit.OnPlayAnim += PlayAnim;

    protected override void Begin()
    {
        wear = Wear.Intact;
        hurtAnim.Clear(Track);
        ShowBroken(false);
    }

    protected override void OnFrame()
    {
        if (!Life.Alive) return;
        var health = unit.hp / unit.maxHp;
        if (wear == Wear.Intact && health < CrackedBelow) initAnim.Play(Track, idles[(int)(wear = Wear.Cracked)]);
        if (wear != Wear.Cracked || health >= BrokenBelow) return;
        wear = Wear.Broken;
        ShowBroken(true);
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        Shatter();
        HoldFor(ShatterSeconds);
    }

    void PlayAnim(string name, Vector3 angle, bool isLoop, bool isStop, float speed)
    {
        var mapped = name == attacks[0] ? attacks[(int)wear] : name == idles[0] ? idles[(int)wear] : name;
        if (name == shatter) Shatter();
        else (wear == Wear.Broken ? hurtAnim : initAnim).Play(Track, mapped, isLoop);
    }

    void Shatter()
    {
        ShowBroken(true);
        hurtAnim.Play(Track, shatter);
    }

    void ShowBroken(bool broken)
    {
        // The script may share an object with one of the rigs, so only their pictures are switched.
        initAnim.Object.Active = hurtAnim.Object.Active = true;
        initAnim.Get<Visual>()?.Enabled = !broken;
        hurtAnim.Get<Visual>()?.Enabled = broken;
    }
}
